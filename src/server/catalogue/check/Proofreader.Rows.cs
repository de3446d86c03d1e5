/*
 * Looks for contradictions between the cells of one row: its times, its price, its goods and a
 * mission's script. SlipBetween is the entrance, reached from ReadCells once no single cell of the
 * row has a slip. It has Dating work out the formulas, then goes from check to check and gives
 * back the first slip, or null. SlipInMission and SlipInScript serve it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Finds cells that are right by themselves, but contradict each other.</summary>
sealed partial class Proofreader
{
    /// <summary>The day for which formulas are worked out. Any day will do.</summary>
    static readonly Period sample = Period.Numbered(1000, new Stretch(1, 'd'));

    /// <summary>The icons of prices, by paymentType.</summary>
    static readonly Dictionary<int, int> currencyIcons = new() { [1] = 605, [3] = 604 };

    /// <summary>Columns that say what a price is paid with.</summary>
    static readonly string[] payments = ["paymentType", "paymentIcon", "currencyCode"];

    /// <summary>What a mission's script may name, with the table of its codes.</summary>
    static readonly Dictionary<string, string?> scriptParts =
        new() { ["group"] = "GroupData", ["music"] = "MusicData", ["difficult"] = null };

    string? SlipBetween(string table, JsonObject written)
    {
        JsonObject row;
        try
        {
            // MisfitOf lets formulas such as "=..." pass, and Time or Number would throw on such a
            // text, so they are worked out first.
            row = Dating.LayOut(table, [written], sample)[0];
        }
        catch (ContentException problem)
        {
            return problem.Message;
        }

        // A missing time makes the comparison false, so open ends pass. Equal times are a slip,
        // because RunsAt excludes the end.
        if (row.Time("timeStartAt") >= row.Time("timeEndAt"))
            return "timeEndAt: this is no later than timeStartAt.";
        if (row.Has("paymentIcon") && currencyIcons.TryGetValue(row.Number("paymentType"), out int icon)
            && row.Number("paymentIcon") != icon)
            return $"paymentIcon: what paymentType {row.Number("paymentType")} takes is shown by {icon}.";
        if (payments.Any(row.Has) && !row.Has("price"))
            return "price: what is sold needs one.";
        // Unequal truth values are the slip: sold for cash without a sku, or a sku on anything
        // else.
        if (table == Shelf.Packages.Table && (row.Number("sellType") == Packages.ForCash) != row.Has("sku"))
            return $"sku: what is sold for real money (sellType {Packages.ForCash}) has one, and nothing else.";
        if (table == "MissionDetailData" && row.Text("conditionScript") is { Length: > 0 } script)
            return SlipInScript(script) is { } slip ? $"conditionScript: {slip}" : null;
        return row.Has("itemIcon") && row.Has("~goods") ? SlipInMission(row) : null;
    }

    string? SlipInMission(JsonObject row)
    {
        Reward given = row.Rewards("~goods")[0];
        if (row.Number("value") < 1)
            return "value: a mission takes 1 or more.";
        if (row.Number("rewardQuantity") != given.Quantity)
            return $"rewardQuantity: ~goods gives {given.Quantity}.";

        // Compared only if the icon is found and stands for exactly one kind of goods; otherwise
        // the row passes.
        return tables["ExtraResourceData"].Find(icon => icon.Code() == row.Number("itemIcon"))?.Rewards("~goods") is [var shown]
            && shown.Goods != given.Goods
            ? $"itemIcon: this shows {shown.Goods}, and ~goods gives {given.Goods}."
            : null;
    }

    string? SlipInScript(string script)
    {
        try
        {
            // In {"group":1,"difficult":2} the 1 must be a code of GroupData, while the 2 is not
            // looked up, as "difficult" has no table.
            foreach ((string name, JsonNode? code) in JsonNode.Parse(script)!.AsObject())
                if (!scriptParts.TryGetValue(name, out string? table))
                    return $"'{name}' says nothing; {string.Join(", ", scriptParts.Keys)} do.";
                else if (table != null && !codes[table].Contains((int)code!))
                    return $"{table} has no {code}.";
            return null;
        }
        catch (Exception problem) when (problem is JsonException or InvalidOperationException)
        {
            // Text that isn't JSON ends here, and so does JSON that isn't an object, such as [1],
            // on which AsObject throws.
            return $$"""'{{script}}' should read like {"group":1,"difficult":2}.""";
        }
    }
}
