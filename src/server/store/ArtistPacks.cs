/*
 * Sells artist packs and puts them to use through the Store calls. A row whose paymentType is in
 * currencies is bought at once by Buy, which takes the price and gives the pack. A row for money
 * goes through Orders instead: one call begins the order, and a later one redeems it. Both ways
 * start with OnSale and end in Give. What a player owns is read from Belongings, while the pack in
 * use is the artistPack column of players.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Packs of a member's voice and autographs: each is owned once, and one at a time is in use.</summary>
static class ArtistPacks
{
    const string Table = "ArtistStoreData", Tag = "buyArtistPack";
    /// <summary>
    /// The currencies have no entry for this value, so Buy refuses such rows and buyArtistPackBegin
    /// takes no others.
    /// </summary>
    const int ForMoney = 0;

    /// <summary>By a row's paymentType.</summary>
    static readonly Dictionary<int, Currency> currencies =
        new() { [1] = Currency.Diamond, [3] = Currency.RhythmPoint, [65] = Currency.QuorvaCoin };

    public static readonly CallTable Calls = new("Store")
    {
        SignedIn =
        {
            ["getMyArtistPack"] = static call => Belongings.Of(call, Goods.ArtistPack)
                .Select(pack => new { owner = call.Player, artistPackCode = pack.Code, createdAt = pack.CreatedAt }),
            ["equipArtistPack"] = Equip,
            ["buyArtistPack"] = Buy,
            ["buyArtistPackBegin"] = static call => OnSale(call) is var row && row.Number("paymentType") == ForMoney
                ? Orders.Begin(call, Table, row)
                : throw new Refusal(ResponseCode.NotOnSale),
            ["buyArtistPackCheck"] = static call => Orders.Delivery(Give(call, Orders.Redeem(call, Table))),
        },
    };

    static object? Equip(Call call)
    {
        int pack = call.Int(0);
        bool isOn = call.Flag(1);
        if (!Owns(call, pack))
            throw new Refusal(ResponseCode.ArtistPackNotOwned);

        // Switching off stores NULL, but even then the pack named must be owned.
        call.Database.Execute(
            "UPDATE players SET artistPack = @pack WHERE id = @Player", new { pack = isOn ? pack : (int?)null, call.Player });
        return null;
    }

    static object Buy(Call call)
    {
        JsonObject row = OnSale(call);
        if (!currencies.TryGetValue(row.Number("paymentType"), out Currency currency))
            throw new Refusal(ResponseCode.NotOnSale);

        call.Take(currency, (int)row.Fraction("price"));
        return Give(call, row);
    }

    static JsonObject OnSale(Call call)
    {
        if (call.Catalogue.Row(Table, call.Int(0)) is not { } row || !row.RunsAt(call.Now) || row.Flag("isNonPurchasable"))
            throw new Refusal(ResponseCode.NotOnSale);
        // The call names a row of the store, while ownership goes by that row's artistPackID.
        return Owns(call, row.Number("artistPackID")) ? throw new Refusal(ResponseCode.ArtistPackOwned) : row;
    }

    /// <summary>Whether there are packs among the goods, and nothing else that the player lacks.</summary>
    public static bool OwnsAll(Call call, Reward[] goods) => goods is [_, ..]
        && Array.TrueForAll(goods, reward => reward.Goods is Goods.ArtistPack or Goods.ArtistPackPackage && Owns(call, reward.Code));

    public static bool Owns(Call call, int pack) => Belongings.Count(call, Goods.ArtistPack, pack) > 0;

    /// <summary>
    /// The reward carries the artistPackID, the code that Owns looks for, and not the number that
    /// the client sent.
    /// </summary>
    static List<Grant> Give(Call call, JsonObject row) => call.Give(Tag, new Reward(Goods.ArtistPack, 1, row.Number("artistPackID")));
}
