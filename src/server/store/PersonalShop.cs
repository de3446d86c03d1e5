/*
 * Runs a shop whose offers are drawn for one player and kept in the database. `Show` draws the
 * first stock of a day, `Renew` replaces it for a price, and `Buy` sells from what is stored, so
 * it refuses until one of them has stocked the present day and period. `Today` decides whether a
 * stored shop still counts. Old offers aren't cleared when the day ends, but by the next `Stock`.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Six goods, drawn for one player and kept for the day. A box gives one of its "~goods".</summary>
static class PersonalShop
{
    const string Table = "MyStoreData", Tag = "myStore";
    /// <summary>
    /// `Prices` is the number of the last resetPrice column that `Renew` reads. `FixedCard` and
    /// `Box` are values of the column goodsType.
    /// </summary>
    const int Places = 6, Prices = 5, FixedCard = 0, Box = 2;

    sealed record Shop(long Day, long Period, long Renewals);

    /// <summary>
    /// Filled through properties, so that Dapper can pass over the column player, which `SELECT *`
    /// brings along. `Card` is set only for a `FixedCard`, and `Units` is what is left to buy.
    /// </summary>
    sealed record Offer
    {
        public long Id { get; init; }
        public int Code { get; init; }
        public int? Card { get; init; }
        public int Units { get; init; }
    }

    public static object Show(Call call)
    {
        JsonObject period = Running(call);
        // Only a missing shop is stocked, so opening it again on the same day shows the same
        // offers.
        if (Today(call, period) is null)
            Stock(call, period, renewals: 0);
        return new
        {
            infoDataCode = period.Code(),
            resetCount = Today(call, period)!.Renewals,
            storeList = Offers(call).Select(offer => new
            {
                objectID = offer.Id, cardID = offer.Card, availableCount = offer.Units, myStoreDataCode = offer.Code,
                goodsType = call.Catalogue.Row(Table, offer.Code)?.Number("goodsType"),
            }),
        };
    }

    public static object Renew(Call call)
    {
        JsonObject period = Running(call);
        DateTimeOffset soon = call.Now.AddMinutes(1);
        // Refuses during the last minute of the day or the period, because a new stock would be
        // lost with it: 30 seconds before the end, `soon` already lies past it.
        if (Today(call, period) is not { } shop || soon >= Period.Day(call.Now).End || !period.RunsAt(soon))
            throw new Refusal(ResponseCode.TooLateToRenew);
        // The client sends the number of renewals it has seen. If a call arrives twice with 1, the
        // first makes it 2 and the second is refused instead of being charged again.
        if (call.Int(0) != shop.Renewals)
            throw new Refusal(ResponseCode.WrongRenewal);
        if (shop.Renewals >= period.Number("resetlimited"))
            throw new Refusal(ResponseCode.NoRenewalLeft);

        // The first renewal costs resetPrice1 and the fifth resetPrice5. Later ones stay at that:
        // after 7 renewals, the smaller of 8 and 5 is 5.
        long price = Math.Min(shop.Renewals + 1, Prices);
        Pay(call, period.Number($"resetPaymentType{price}"), period.Number($"resetPrice{price}"));
        Stock(call, period, shop.Renewals + 1);
        return Show(call);
    }

    public static object Buy(Call call)
    {
        // `Offers` reads only the player's own, so the number of another player's offer isn't
        // found. `Today` keeps yesterday's offers, which may still be stored, from being sold.
        if (Today(call, Running(call)) is null || Offers(call).FirstOrDefault(offer => offer.Id == call.Long(0)) is not { } offer
            || call.Catalogue.Row(Table, offer.Code) is not { } row)
            throw new Refusal(ResponseCode.OfferGone);
        if (offer.Units <= 0)
            throw new Refusal(ResponseCode.OfferSoldOut);

        Pay(call, row.Number("paymentType"), row.Number("price"));
        call.Database.Execute("UPDATE personalOffers SET units = units - 1 WHERE id = @Id", new { offer.Id });
        // A fixed card was drawn when the shop was stocked, so the player gets the one that was
        // shown. A box is drawn only now, each of its goods being equally likely.
        return row.Number("goodsType") switch
        {
            FixedCard => [call.GiveCards(Tag, Goods.SpecialCard, [new DrawnCard(offer.Card!.Value, (CardGrade)row.Number("grade"))])],
            Box => call.Give(Tag, WhenFull.Post, call.Random.GetItems(row.Rewards("~goods"), 1)),
            _ => call.Give(Tag, WhenFull.Refuse, row.Rewards("~goods")),
        };
    }

    static void Pay(Call call, int currency, int price) => call.Take(Reward.OfProvidable(currency, price).Goods.CurrencyOf(), price);

    /// <summary>
    /// If several periods run at once, the last in the catalogue counts.
    /// </summary>
    static JsonObject Running(Call call) =>
        call.Catalogue.Rows("MyStoreInfoData").LastOrDefault(row => row.RunsAt(call.Now)) ?? throw new Refusal(ResponseCode.NoPersonalShop);

    /// <summary>
    /// Null when the day or the period has changed. A period that begins in the middle of a day
    /// thus brings a new stock and sets the renewals back to 0.
    /// </summary>
    static Shop? Today(Call call, JsonObject period) => call.Database.QuerySingleOrDefault<Shop>(
        "SELECT day, period, renewals FROM personalShops WHERE player = @Player AND day = @Number AND period = @code",
        new { call.Player, Period.Day(call.Now).Number, code = period.Code() });

    static List<Offer> Offers(Call call) =>
        [.. call.Database.Query<Offer>("SELECT * FROM personalOffers WHERE player = @Player ORDER BY id", new { call.Player })];

    /// <summary>Draws two cards, three items and a box.</summary>
    static void Stock(Call call, JsonObject period, long renewals)
    {
        call.Database.Execute(
            """
            DELETE FROM personalOffers WHERE player = @Player;
            INSERT OR REPLACE INTO personalShops (player, day, period, renewals) VALUES (@Player, @Number, @code, @renewals)
            """,
            new { call.Player, Period.Day(call.Now).Number, code = period.Code(), renewals });

        JsonObject[] goods = [.. call.Catalogue.Rows(Table)];
        // Shuffled before grouping, since groups keep this order and `Take` then picks at random,
        // without drawing a row twice.
        call.Random.Shuffle(goods);
        MasterCard[] cards = Packs.Pool(call, new Reward(Goods.PremiumPack));
        // Takes up to 2 cards, 1 box and 3 of each other goodsType, so a single other type makes
        // six. Kinds with fewer rows leave places empty. Sorting by kind fixes the order of the
        // ids, by which `Offers` lists them.
        foreach (JsonObject row in goods.GroupBy(static row => row.Number("goodsType")).OrderBy(static kind => kind.Key)
            .SelectMany(static kind => kind.Take(kind.Key switch { FixedCard => 2, Box => 1, _ => Places - 3 })))
            call.Database.Execute(
                "INSERT INTO personalOffers (player, code, card, units) VALUES (@Player, @code, @card, @units)",
                new
                {
                    call.Player, code = row.Code(), units = Math.Max(1, row.Number("~units")),
                    card = row.Number("goodsType") == FixedCard
                        ? Packs.Pick(call.Random, cards, static card => card.Weight).Code
                        : (int?)null,
                });
    }
}
