using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>An upgrade before it is sent: the card, its materials and the event's rates. It computes price and chance.</summary>
public sealed record IntensifyPlan(CardItem Target, CardItem[] Materials, double ProbabilityRate, double PriceRate)
{
    /// <summary>Whether it raises the grade. At the top level, a second copy of the card does so, and never fails.</summary>
    public bool RaisesGrade => Target is { IsMaxLevel: true, IsRCard: false };

    /// <summary>How many cards can be spent at once.</summary>
    public int Room => Target.IsMaxLevel ? 1 : MaxMaterial;

    /// <summary>The price of each material, before the discount.</summary>
    public List<int> ListPrices =>
        [.. Materials.Select(card => card.IsMaterialCard ? CardIntensifyControl.MaterialIntensifyPrice : Step(card).Price)];

    public int Price => ListPrices.Sum(price => IntensifyEventControl.Discounted(price, PriceRate));

    /// <summary>The sum of the materials' chances, in percent.</summary>
    public double Chance => Materials.Sum(card =>
    {
        if (card.IsMaterialCard)
            return card.Card.IntensifyPercentage ?? 0;

        // An event lets each card count as more than one try.
        double tries = ProbabilityRate > 1 ? ProbabilityRate * 0.01 : ProbabilityRate;
        return (double)((int)((1 - Math.Pow(1 - Step(card).Rate / 100, tries)) * 10000) / 100f);
    });

    /// <summary>A description of the average chance, as a locale code. Null if there are no materials.</summary>
    public (int? Words, bool IsLow) Wording
    {
        get
        {
            // Only for special materials that always succeed, whose chance is 10000 percent.
            const double Sure = 10000;
            if (Materials.Length == 0)
                return (null, !RaisesGrade);

            double mean = Chance / Materials.Length;
            if (RaisesGrade || mean >= Sure && Materials.All(static card => card.IsMaterialCard))
                return (INVENTORY_MATERIAL_TEXT_PROBABILITY_UPGRADE_PERFECT, false);

            return mean <= Intensify_Percent_1 ? (GOTCHA_PERCENT_TEXT_1, true)
                : mean <= Intensify_Percent_2 ? (GOTCHA_PERCENT_TEXT_2, true)
                : mean <= Intensify_Percent_3 ? (GOTCHA_PERCENT_TEXT_3, false)
                : (GOTCHA_PERCENT_TEXT_4, false);
        }
    }

    /// <summary>Whether a card is listed as a material for another one. The leader card is listed, but can't be chosen.</summary>
    public static bool CanBeSpent(CardItem card, CardItem target) =>
        !card.IsEquip && !card.IsLock && card.ObjectID != target.ObjectID
        && (!target.IsMaxLevel || !target.IsRCard && AreTwins(card, target));

    static bool AreTwins(CardItem one, CardItem other) =>
        (one.Card.ArtistCode, one.Grade, one.Level) == (other.Card.ArtistCode, other.Grade, other.Level);

    /// <summary>Puts the least valuable cards first.</summary>
    public static IEnumerable<CardItem> Recommend(List<CardItem> candidates, bool materialsFirst)
    {
        List<CardItem> materials = candidates.FindAll(static card => card.IsMaterialCard);
        List<CardItem> ordinary = candidates.FindAll(static card => !card.IsMaterialCard && !card.IsLeader);
        materials.Sort(CompareWithHighGrade);
        ordinary.Sort(CompareWithLowGrade);
        return materialsFirst ? materials.Concat(ordinary) : ordinary.Concat(materials);
    }

    CardIntensifyControl.Item Step(CardItem spent) => CardIntensifyControl.Find(Target.IntensifyCode, spent.IntensifyCode) ?? default;
}
