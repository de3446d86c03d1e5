/*
 * Maps the names of the store's calls to the methods that answer them. What costs the game's own
 * currency is sold in one call. Purchases for real money come in pairs: the Begin call checks the
 * sale and returns an order's number, and the Check call brings the receipt and gets the goods.
 * The counts of past purchases come from `Counts`, which asks a `Shelf` about its rows.
 */
namespace Glimmerix.Server;

/// <summary>The calls that sell, and those that tell what has been sold.</summary>
static class Till
{
    /// <summary>
    /// Both calls of the pair must use this name: `Redeem` refuses an order that was opened for
    /// another table.
    /// </summary>
    const string Wallpapers = "LobbyBgStoreData";

    /// <summary>The names under which clients get the counts of each shelf.</summary>
    static readonly (Shelf Shelf, string Name)[] counted =
    [
        (Shelf.Packs, "cardpackStoreCode"), (Shelf.Headphones, "hpStoreCode"), (Shelf.Diamonds, "diamondStoreCode"),
        (Shelf.Points, "rpStoreCode"), (Shelf.Specials, "specialStoreCode"), (Shelf.Packages, "recommendStoreCode"),
    ];

    public static readonly CallTable Calls = new("Store")
    {
        Season = call =>
        {
            // Adds 60 points to the gauge with code 1, or does nothing if no such gauge is shown
            // at present.
            PointRewards.Add(call, 1, 60);
            Wares.AddSlots(call, 50);
        },
        Open =
        {
            ["getLimitedBuyCount"] = static call =>
            {
                // The stocks travel as a push, so the answer itself is empty.
                call.Pushes.Add(Packages.Stocks(call));
                return null;
            },
        },
        SignedIn =
        {
            ["buyRhythmPoint"] = Wares.BuyPoints,
            ["buyHeadphone"] = Wares.BuyHeadphones,
            ["buyCardPack"] = Wares.BuyPack,
            ["buySpecialItem"] = Wares.BuySpecial,
            ["buyInvenExpand"] = Wares.BuySlots,
            ["buyRecommendItem"] = Packages.Buy,

            ["buyDiamondBegin"] = static call => Orders.Begin(call, Shelf.Diamonds.Table, Shelf.Diamonds.OnSale(call, call.Int(0))),
            ["buyDiamondCheck"] = Wares.CheckDiamonds,
            ["buyRecommendItemBegin"] = Packages.Begin,
            ["buyRecommendItemCheck"] = Packages.Check,
            ["buyPopupStoreBegin"] = Packages.BeginOffer,
            ["buyPopupStoreCheck"] = Packages.CheckOffer,
            ["buyLobbyBgItemBegin"] = static call => Orders.Begin(call, Wallpapers, Backgrounds.OnSale(call, call.Int(0))),
            ["buyLobbyBgItemCheck"] = static call => Orders.Delivery(
                call.Give(Wares.Tag, new Reward(Goods.Background, 1, Orders.Redeem(call, Wallpapers).Number("lobbyBgID")))),

            ["getBuyCount"] = static call => counted
                .SelectMany(one => Counts(call, one.Shelf), static (one, count) =>
                    new Dictionary<string, int> { [one.Name] = count.Code, ["buyCnt"] = count.Count })
                .ToList(),
            ["getPurchaseEvent"] = static call =>
                Counts(call, Shelf.Bonuses).Select(static bonus => new { code = bonus.Code, count = bonus.Count }).ToList(),
            ["isAvailablePopupStore"] = Packages.OffersLeft,
            ["checkDuplicateItem"] = Packages.Duplicates,
            ["getMembership"] = Memberships.Show,
            ["getStoreCardPackPoint"] = PointRewards.Show,
            ["getPointReward"] = PointRewards.Claim,

            ["getMyStoreInfo"] = PersonalShop.Show,
            ["resetMyStoreList"] = PersonalShop.Renew,
            ["buyMyStore"] = PersonalShop.Buy,
        },
    };

    /// <summary>
    /// Rows that were not bought are left out, as are purchases whose row is gone from the
    /// catalogue. `Bought` sets the meaning of a count: a one-day row starts at 0 each day, and a
    /// running membership counts as 1.
    /// </summary>
    static IEnumerable<(int Code, int Count)> Counts(Call call, Shelf shelf) =>
        call.Catalogue.Rows(shelf.Table).Select(row => (row.Code(), Count: shelf.Bought(call, row))).Where(static one => one.Count > 0);
}
