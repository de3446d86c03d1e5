using System.Data;
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The lobby backgrounds that a player has, and those that the lobby shows in turn. Some are everybody's.</summary>
static class Backgrounds
{
    const int FromEvent = 2, Free = 3;

    public static IEnumerable<int> Of(Call call) => call.Database
        .Query<int>("SELECT code FROM backgrounds WHERE player = @Player", new { call.Player })
        .Union(Everybodys(call.Catalogue));

    /// <summary>False when the player has it already.</summary>
    public static bool Add(Call call, int code) => !Of(call).Contains(code)
        && call.Database.Execute("INSERT INTO backgrounds (player, code) VALUES (@Player, @code)", new { call.Player, code }) > 0;

    public static IReadOnlyList<int> Shown(IDbConnection database, long player) =>
        [.. database.Query<int>("SELECT code FROM backgrounds WHERE player = @player AND isShown", new { player })];

    public static object? ShowOnly(Call call, int code)
    {
        call.Database.Execute("UPDATE backgrounds SET isShown = 0 WHERE player = @Player", new { call.Player });
        return Show(call, code, true);
    }

    public static object? Show(Call call, int code, bool isShown)
    {
        // A background that has left the game can still be taken down, but not put up.
        if (isShown && !Of(call).Contains(code))
            throw new Refusal(ResponseCode.BackgroundNotOwned);
        if (isShown && Shown(call.Database, call.Player).Count(other => other != code) >= call.Catalogue.Config("LOBBY_BG_SLIDE_MAX_COUNT"))
            throw new Refusal(ResponseCode.TooManyBackgrounds);

        var background = new { call.Player, code, isShown };
        if (isShown)
            call.Database.Execute("INSERT OR IGNORE INTO backgrounds (player, code) VALUES (@Player, @code)", background);
        call.Database.Execute("UPDATE backgrounds SET isShown = @isShown WHERE player = @Player AND code = @code", background);
        return null;
    }

    /// <summary>For game money or for nothing. `product` is a row of LobbyBgStoreData.</summary>
    public static object? Buy(Call call, int product)
    {
        JsonObject row = OnSale(call, product);
        if (row.Has("sku"))
            throw new Refusal(ResponseCode.NotOnSale);

        if (row.Number("sellType") != Free)
            call.Take(((Goods)row.Number("paymentCategory")).CurrencyOf(), (int)row.Fraction("price"));
        Add(call, row.Number("lobbyBgID"));
        return null;
    }

    /// <summary>Refuses a product that this player cannot buy now.</summary>
    public static JsonObject OnSale(Call call, int product)
    {
        JsonObject row = call.Catalogue.Row("LobbyBgStoreData", product) ?? throw new Refusal(ResponseCode.NoSuchBackground);
        if (Of(call).Contains(row.Number("lobbyBgID")))
            throw new Refusal(ResponseCode.BackgroundOwned);
        bool isSold = row.Number("sellType") == Free || (row.Number("sellType") != FromEvent && row.Has("price"));
        return isSold && !row.Flag("isNonPurchasable") && row.RunsAt(call.Now) ? row : throw new Refusal(ResponseCode.NotOnSale);
    }

    static int[] Everybodys(Catalogue catalogue) => catalogue.ConfigRow("DEFAULT_BG_LIST").Numbers("stringValue");
}
