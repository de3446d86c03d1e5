using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>One of the store's catalogue tables, with the times and limits that all of them have.</summary>
sealed record Shelf(string Table)
{
    public static readonly Shelf Diamonds = new("DiamondStoreData"), Bonuses = new("CashPurchaseEventData");
    public static readonly Shelf Points = new("RhythmPointStoreData"), Headphones = new("HeadphoneStoreData");
    public static readonly Shelf Packs = new("CardStoreData"), Specials = new("SpecialStoreData");
    public static readonly Shelf Packages = new("RecommendStoreData"), Offers = new("PopupStoreData");

    /// <summary>Refuses what this player cannot buy now.</summary>
    public JsonObject OnSale(Call call, int code)
    {
        if (call.Catalogue.Row(Table, code) is not { } row || !row.RunsAt(call.Now))
            throw new Refusal(ResponseCode.NotOnSale);
        return row.Number("buyCount") > 0 && Bought(call, row) >= row.Number("buyCount")
            ? throw new Refusal(ResponseCode.LimitReached)
            : row;
    }

    /// <summary>
    /// How often the player has bought the row, for its limit. Counting starts again with a repeated sale, and daily for a one-day row.
    /// </summary>
    public int Bought(Call call, JsonObject row) => row.Has("~days")
        ? Memberships.Runs(call, row) ? 1 : 0
        : Count(call, row, "player = @Player", row.Flag("onedaySell"));

    /// <summary>
    /// How often all players together have bought the row. A stock isn't refilled each day, even if its row has a daily limit.
    /// </summary>
    public int BoughtByAll(Call call, JsonObject row) => Count(call, row, "TRUE", isDaily: false);

    int Count(Call call, JsonObject row, string whose, bool isDaily)
    {
        var day = Period.Day(call.Now);
        (long since, long until) = isDaily ? (day.StartMs, day.EndMs)
            : (row.Time("timeStartAt")?.ToUnixTimeMilliseconds() ?? 0, row.Time("timeEndAt")?.ToUnixTimeMilliseconds() ?? long.MaxValue);
        return call.Database.ExecuteScalar<int>(
            $"SELECT COUNT(*) FROM purchases WHERE {whose} AND shelf = @Table AND code = @code AND at >= @since AND at < @until",
            new { call.Player, Table, code = row.Code(), since, until });
    }

    public void Note(Call call, JsonObject row) => call.Database.Execute(
        "INSERT INTO purchases (player, shelf, code, at) VALUES (@Player, @Table, @code, @NowMs)",
        new { call.Player, Table, code = row.Code(), call.NowMs });
}
