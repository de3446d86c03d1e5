using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Goods before they are given. The comments in `Goods` say what the code means.</summary>
sealed record Reward(Goods Goods, int Quantity = 1, int Code = 0)
{
    /// <summary>The grade of a card, a ticket or a choice. Cards without one have theirs drawn.</summary>
    public CardGrade? Grade { get; init; }

    public int Level { get; init; } = 1;

    /// <summary>
    /// As tables write it: the kind, then any of a quantity, a #code, and a grade with or without a level.
    /// "FreeDiamond 30", "PremiumPack 10", "Background #3", "CardTicket S", "SpecialCard A3 #10011".
    /// </summary>
    public static Reward Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is [] || !Enum.TryParse<Goods>(words[0], out Goods goods))
            throw new ContentException($"'{text}' names no goods.");
        return words.Skip(1).Aggregate(new Reward(goods), (reward, word) => word switch
        {
            _ when int.TryParse(word, out int quantity) => reward with { Quantity = quantity },
            ['#', .. var digits] when int.TryParse(digits, out int code) => reward with { Code = code },
            ['C' or 'B' or 'A' or 'S' or 'R', .. var digits] when int.TryParse(digits is "" ? "1" : digits, out int level) =>
                reward with { Grade = Enum.Parse<CardGrade>(word[..1]), Level = level },
            _ => throw new ContentException($"'{word}' in '{text}' is no quantity, code or grade."),
        });
    }

    /// <summary>Some tables number the currencies in a way of their own.</summary>
    public static Reward OfProvidable(int item, int quantity) => new(
        item switch
        {
            1 => Goods.Diamond,
            2 => Goods.FreeDiamond,
            3 => Goods.RhythmPoint,
            4 => Goods.FreeRhythmPoint,
            5 => Goods.Headphone,
            6 => Goods.FreeHeadphone,
            65 => Goods.QuorvaCoin,
            66 => Goods.FreeQuorvaCoin,
            _ => throw new ContentException($"{item} is no currency that can be given."),
        },
        quantity);
}

static class RewardCells
{
    /// <summary>A cell with any number of rewards, and commas between them.</summary>
    public static Reward[] Rewards(this JsonObject row, string column) =>
        [.. $"{row.Cell(column)}".Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Reward.Parse)];

    /// <summary>What a row shows as icon1 and quantity1, icon2 and quantity2, and so on.</summary>
    public static IEnumerable<Reward> RewardsShown(
        this Catalogue catalogue, JsonObject row, string icon = "icon", string quantity = "quantity")
    {
        // The last of the columns may be filled, too. Has would refuse to look for one more.
        for (int item = 1; row.ContainsKey($"{icon}{item}"); item++)
            yield return catalogue.RewardOfIcon(row.Number($"{icon}{item}"), row.Number($"{quantity}{item}"));
    }

    /// <summary>An icon stands for the goods that ExtraResourceData names beside it.</summary>
    public static Reward RewardOfIcon(this Catalogue catalogue, int icon, int quantity) =>
        catalogue.Row("ExtraResourceData", icon)?.Rewards("~goods") is [var reward]
            ? reward with { Quantity = quantity }
            : throw new ContentException($"The icon {icon} stands for no goods.");
}
