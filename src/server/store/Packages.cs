/*
 * Sells packages and pop-up offers, either at once for the game's own currencies or through an
 * order that is opened first and redeemed later with a receipt. A package passes `OnSale` before
 * it is paid and `Hand` afterwards, whichever way it is bought. Offers have lighter steps of their
 * own, which also look at the player's standing. Limits and stocks aren't stored as counters: they
 * are counted from the purchases that `Note` writes, so goods given without it would use up
 * nothing.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Recommended packages and pop-up offers. The column "~goods" has their contents.</summary>
static class Packages
{
    /// <summary>The sellType of what is sold for real money.</summary>
    public const int ForCash = 2;

    /// <summary>
    /// `FromStock` is a value of the column sellType, while `OfferShelf` is what clients send as
    /// the first argument of `Duplicates`.
    /// </summary>
    const int FromStock = 1, OfferShelf = 5;

    public static object Buy(Call call)
    {
        JsonObject row = OnSale(call, call.Int(0));
        // Rows for real money must go through `Begin` and `Check`. Without this, their price would
        // be taken in diamonds or points.
        if (row.Number("sellType") == ForCash || row.Text("sku") is not "")
            throw new Refusal(ResponseCode.NotOnSale);

        Currency currency = row.Number("paymentType") is 1 or 2 ? Currency.Diamond : Currency.RhythmPoint;
        // Halves are rounded up, so 2.5 costs 3. `Math.Round` would by default go to the even
        // number and take 2.
        call.Take(currency, (int)Math.Floor(row.Fraction("price") + 0.5));
        return Hand(call, row, WhenFull.Refuse);
    }

    public static object Begin(Call call) => Orders.Begin(call, Shelf.Packages.Table, OnSale(call, call.Int(0)));

    /// <summary>
    /// Limits and stock were checked when the order was opened and aren't checked again here.
    /// `Redeem` throws for a bad or used receipt before anything is handed over. As the player has
    /// paid by now, a full inventory must not refuse the goods, unlike in `Buy`.
    /// </summary>
    public static object Check(Call call) => Orders.Delivery(Hand(call, Orders.Redeem(call, Shelf.Packages.Table), WhenFull.Post));

    public static object BeginOffer(Call call)
    {
        JsonObject row = Shelf.Offers.OnSale(call, call.Int(0));
        return IsMeantFor(call, row) ? Orders.Begin(call, Shelf.Offers.Table, row) : throw new Refusal(ResponseCode.NotOnSale);
    }

    public static object CheckOffer(Call call)
    {
        JsonObject row = Orders.Redeem(call, Shelf.Offers.Table);
        // Noted at the time of the order, so that it counts for the round it was bought in:
        // ordered a minute before the sale ends and redeemed five minutes later, it still lies
        // before timeEndAt.
        Shelf.Offers.Note(Orders.Ordered(call), row);
        return Orders.Delivery(call.Give(Wares.Tag, row.Rewards("~goods")));
    }

    /// <summary>How often the player can buy each of these offers, in the order of the codes.</summary>
    public static object OffersLeft(Call call) => Array.ConvertAll(call.List<int>(0), code =>
    {
        // An offer that can't be had is answered with zeros instead of being left out, which keeps
        // one answer for each code that was asked for. This is stricter than `BeginOffer`: an
        // offer with userCheck 0 is sold to anyone, but shown only to players whose standing is of
        // kind 0.
        if (call.Catalogue.Row(Shelf.Offers.Table, code) is not { } row || !row.RunsAt(call.Now) || !IsOnTheirShelf(call, row)
            || JoinedToday(call))
            return new { storeCode = code, count = 0, endDate = 0L };

        // Offers for a certain standing end when the player's standing does, not with their row.
        // Without an end, clients get 0.
        DateTimeOffset? end = row.Number("userCheck") == 0 ? row.Time("timeEndAt") : Standing.Of(call).Until;
        int left = Math.Max(0, row.Number("buyCount") - Shelf.Offers.Bought(call, row));
        return new { storeCode = code, count = left, endDate = end?.ToUnixTimeMilliseconds() ?? 0 };
    });

    /// <summary>Players get no offers on their first day: offers pop up at every return to the lobby.</summary>
    static bool JoinedToday(Call call) =>
        Call.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(Players.Get(call.Database, call.Player).CreatedAt)) == call.Today;

    /// <summary>Pictures and artist packs in a package that the player already has. Clients check live themes themselves.</summary>
    public static object Duplicates(Call call)
    {
        Shelf shelf = call.Int(0) == OfferShelf ? Shelf.Offers : Shelf.Packages;
        Reward[] goods = call.Catalogue.Row(shelf.Table, call.Int(1))?.Rewards("~goods") ?? [];
        if (ArtistPacks.OwnsAll(call, goods))
            throw new Refusal(ResponseCode.ArtistPackOwned);

        // Each item sets just one of the three codes and leaves the others null. One owned picture
        // in a package of two is enough to make isAvailableToPurchase false, although `OnSale`
        // itself refuses only for artist packs.
        var items = goods
            .Where(reward => reward.Goods switch
            {
                Goods.Background => Backgrounds.Of(call).Contains(reward.Code),
                Goods.Profile => Profiles.IsOwned(call, reward.Code),
                Goods.ArtistPack or Goods.ArtistPackPackage => ArtistPacks.Owns(call, reward.Code),
                _ => false,
            })
            .Select(reward => new
            {
                owner = call.Player,
                bgCode = reward.Goods == Goods.Background ? reward.Code : (int?)null,
                profileCode = reward.Goods == Goods.Profile ? reward.Code : (int?)null,
                artistPackCode = reward.Goods is Goods.ArtistPack or Goods.ArtistPackPackage ? reward.Code : (int?)null,
            })
            .ToList();
        return new { isAvailableToPurchase = items is [], items };
    }

    public static Push Stocks(Call call) => new(
        "limitedRecommendStore",
        [
            .. call.Catalogue.Rows(Shelf.Packages.Table).Where(static row => row.Number("sellType") == FromStock)
                .Select(row => new { storeCode = row.Code(), remainCount = Stock(call, row) }),
        ]);

    /// <summary>
    /// More can be sold than there were, since orders opened before the stock ran out are still
    /// redeemed. With 100 in stock and 102 noted, this gives 0 and not -2.
    /// </summary>
    static int Stock(Call call, JsonObject row) => Math.Max(0, row.Number("totalBuyCount") - Shelf.Packages.BoughtByAll(call, row));

    static bool IsMeantFor(Call call, JsonObject offer) => offer.Number("userCheck") == 0 || IsOnTheirShelf(call, offer);

    /// <summary>Newcomers and those who are back are shown offers of their own, so that each player is greeted by one shelf.</summary>
    static bool IsOnTheirShelf(Call call, JsonObject offer) => offer.Number("userCheck") == (int)Standing.Of(call).Kind;

    static JsonObject OnSale(Call call, int code)
    {
        JsonObject row = Shelf.Packages.OnSale(call, code);
        if (ArtistPacks.OwnsAll(call, row.Rewards("~goods")))
            throw new Refusal(ResponseCode.ArtistPackOwned);
        // A package with links needs one of the linked packages to have been bought, not all of
        // them. Links whose row is gone are passed over, and `Bought` counts only the current
        // round, or a membership that still runs.
        if (row.Numbers("linkData") is [_, ..] links
            && !links.Any(link => call.Catalogue.Row(Shelf.Packages.Table, link) is { } first && Shelf.Packages.Bought(call, first) > 0))
            throw new Refusal(ResponseCode.NotOnSale);
        return row.Number("sellType") == FromStock && Stock(call, row) == 0
            ? throw new Refusal(ResponseCode.LimitReached, Stocks(call))
            : row;
    }

    static List<Grant> Hand(Call call, JsonObject row, WhenFull whenFull)
    {
        // Must come before `Stocks`, which counts the noted purchases: the push then tells 4 left
        // instead of 5.
        Shelf.Packages.Note(call, row);
        PointRewards.Add(call, row.Number("pointReward"), row.Number("getPoint"));
        if (row.Number("sellType") == FromStock)
            call.Pushes.Add(Stocks(call));
        // Posts the goods of the first day at once. The "~goods" below are given on top of them.
        if (row.Has("~days"))
            Memberships.Start(call, row);
        return call.Give(Wares.Tag, whenFull, row.Rewards("~goods"));
    }
}
