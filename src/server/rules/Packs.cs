using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A card that is about to be given.</summary>
sealed record DrawnCard(int Card, CardGrade Grade, int Level = 1);

/// <summary>Draws cards: which by their weights in CardData, how good by the kind of pack in the table Packs.</summary>
static class Packs
{
    public static DrawnCard[] Draw(Call call, Reward reward)
    {
        MasterCard[] pool = Pool(call, reward);
        JsonObject chances = Chances(call.Catalogue, reward.Goods);
        return
        [
            .. Enumerable.Range(0, reward.Quantity).Select(_ => new DrawnCard(
                Pick(call.Random, pool, static card => card.Weight).Code,
                reward.Grade ?? Pick(call.Random, Enum.GetValues<CardGrade>(), grade => chances.Fraction($"{grade}")),
                reward.Level)),
        ];
    }

    /// <summary>The cards that a reward can turn out to be. For an ordinary pack they are those of the store's preview.</summary>
    public static MasterCard[] Pool(Call call, Reward reward)
    {
        (Goods goods, int _, int code) = reward;
        IReadOnlyDictionary<int, MasterCard> all = MasterCard.All(call.Catalogue);
        if (!goods.IsPack() && code != 0)
            return [all[code]];
        if (goods == Goods.MaterialCard)
            return [all.Values.Where(static card => card.IsMaterial).MinBy(static card => card.Row.Number("intensifyPercentage"))!];

        int[]? themes = call.Catalogue.Rows("CardPackYearData")
            .FirstOrDefault(row => goods.IsYearPack() && (code > 0 ? row.Code() == code : row.Number("category") == (int)goods))
            ?.Numbers("themeList");
        bool isLimited = goods is Goods.LimitedCard or (>= Goods.LimitedPack and <= Goods.LimitedPack30);
        return
        [
            .. all.Values.Where(card => card.CanBeGot && !card.IsMaterial && card.Row.RunsAt(call.Now))
                // Limited themes have no weight in ordinary packs, and need none in their own.
                .Where(card => isLimited ? card.IsLimited : !card.IsLimited && card.Weight > 0)
                .Where(card => themes?.Contains(card.Theme) ?? true),
        ];
    }

    /// <summary>The weights of the grades, in the columns C to R.</summary>
    public static JsonObject Chances(Catalogue catalogue, Goods goods) => catalogue.Rows("Packs")
        .First(row => row.Rewards("goods").Any(kind => kind.Goods == (goods.IsYearPack() ? Goods.YearPack : goods)));

    /// <summary>Where nothing has a weight, all are equally likely.</summary>
    public static T Pick<T>(Random random, IReadOnlyList<T> choice, Func<T, double> weight)
    {
        if (choice.Count == 0)
            throw new ContentException($"There is no {typeof(T).Name} to draw.");
        double left = random.NextDouble() * choice.Sum(weight);
        foreach (T one in choice)
            if ((left -= weight(one)) < 0)
                return one;
        return choice[random.Next(choice.Count)];
    }
}
