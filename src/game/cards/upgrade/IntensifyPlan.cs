using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>An upgrade before it is sent: a card, those to spend on it, and what that costs and promises under the event's rates.</summary>
public sealed record IntensifyPlan(CardItem Target, CardItem[] Materials, double ProbabilityRate, double PriceRate)
{
    /// <summary>At its top level a card takes its twin and reaches the next grade, for sure.</summary>
    public bool RaisesGrade => Target is { IsMaxLevel: true, IsRCard: false };

    /// <summary>How many cards it takes at once.</summary>
    public int Room => Target.IsMaxLevel ? 1 : MaxMaterial;

    /// <summary>Of each material, before the discount.</summary>
    public List<int> ListPrices =>
        [.. Materials.Select(card => card.IsMaterialCard ? CardIntensifyControl.MaterialIntensifyPrice : Step(card).Price)];

    public int Price => ListPrices.Sum(price => IntensifyEventControl.Discounted(price, PriceRate));

    /// <summary>The materials' chances added up, in percent.</summary>
    public double Chance => Materials.Sum(card =>
    {
        if (card.IsMaterialCard)
            return card.Card.IntensifyPercentage ?? 0;

        // An event lets each card count as more than one try.
        double tries = ProbabilityRate > 1 ? ProbabilityRate * 0.01 : ProbabilityRate;
        return (double)((int)((1 - Math.Pow(1 - Step(card).Rate / 100, tries)) * 10000) / 100f);
    });

    /// <summary>The mean chance in a word, as a locale code; none without materials.</summary>
    public (int? Words, bool IsLow) Wording
    {
        get
        {
            // Only materials that are made to be sure are called so: theirs is a hundred times a hundred.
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

    /// <summary>Whether a card is listed for another's upgrade. The leader is, though it can't be chosen.</summary>
    public static bool CanBeSpent(CardItem card, CardItem target) =>
        !card.IsEquip && !card.IsLock && card.ObjectID != target.ObjectID
        && (!target.IsMaxLevel || !target.IsRCard && AreTwins(card, target));

    static bool AreTwins(CardItem one, CardItem other) =>
        (one.Card.ArtistCode, one.Grade, one.Level) == (other.Card.ArtistCode, other.Grade, other.Level);

    /// <summary>The cards that are missed least come first.</summary>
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
