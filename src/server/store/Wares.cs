/*
 * Answers the store's calls for goods. Points, headphones and packs go through `Sell`, which reads
 * the ware's code from argument 0 and, for a gift, the receiver and greeting from 1 and 2. The
 * caller supplies only the terms: currency and rewards. Special items and card slots have paths of
 * their own, and diamonds come from an order that `Orders` redeems instead of a price taken here.
 * A null from `Sell` means that the goods went out by post; otherwise it returns what the buyer
 * was given.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// The plain goods: diamonds for money; points, headphones, packs, card slots and special items for the game's own currencies.
/// </summary>
static class Wares
{
    public const string Tag = "store";

    const int LongestGreeting = 50, ForAdvertNormal = 900, ForAdvertPremium = 901;

    public static object CheckDiamonds(Call call)
    {
        JsonObject row = Orders.Redeem(call, Shelf.Diamonds.Table);
        Call ordered = Orders.Ordered(call);
        // The spread runs the query at once, so the notes, the rewards and the reply share one
        // list. A lazy query would be checked again after the purchases are noted. With a buyCount
        // of 1, a player who has bought 0 gets the bonus and one who has bought 1 doesn't.
        JsonObject[] bonuses =
        [
            .. ordered.Catalogue.Rows(Shelf.Bonuses.Table).Where(bonus => bonus.Number("diamondStoreCode") == row.Code()
                && bonus.RunsAt(ordered.Now) && Shelf.Bonuses.Bought(ordered, bonus) < bonus.Number("buyCount")),
        ];
        Shelf.Diamonds.Note(ordered, row);
        foreach (JsonObject bonus in bonuses)
            Shelf.Bonuses.Note(ordered, bonus);

        IEnumerable<Reward> extras = bonuses.SelectMany(static bonus => bonus.Rewards("~goods"));
        List<Grant> grants = call.Give(Tag, WithBonus(row, Goods.Diamond, Goods.FreeDiamond).Concat(extras));
        return Orders.Delivery(grants, bonuses.Select(static bonus => bonus.Code()));
    }

    public static object? BuyPoints(Call call) =>
        Sell(call, Shelf.Points, static row => (Currency.Diamond, WithBonus(row, Goods.RhythmPoint, Goods.FreeRhythmPoint)));

    public static object? BuyHeadphones(Call call) =>
        Sell(call, Shelf.Headphones, static row => (Currency.Diamond, WithBonus(row, Goods.Headphone, Goods.FreeHeadphone)));

    public static object? BuyPack(Call call)
    {
        if (call.Int(0) is ForAdvertNormal or ForAdvertPremium)
            throw new Refusal(ResponseCode.NotOnSale);

        List<Grant>? grants = Sell(call, Shelf.Packs, static row =>
        {
            var pack = new Reward((Goods)row.Number("paymentCategory"), Quantity(row), row.Number("cardPackCode"));
            // Goods that are no pack, and the normal packs, cost points; other packs cost
            // diamonds. As `Sell` refuses gifts in any other currency than diamonds, this also
            // decides which packs can be given away.
            bool isPlain = !pack.Goods.IsPack() || pack.Goods is Goods.NormalPack or (>= Goods.NormalPack1 and <= Goods.NormalPack3);
            return (isPlain ? Currency.RhythmPoint : Currency.Diamond, [pack]);
        });
        // Null means a gift, which doesn't count as a pack bought by this player.
        if (grants is not null)
            call.Report(new Deed(DeedKind.PackBought));
        return grants;
    }

    public static object BuySpecial(Call call)
    {
        JsonObject row = Shelf.Specials.OnSale(call, call.Int(0));
        var goods = (Goods)row.Number("paymentCategory");
        int detail = row.Number("itemDetailCode");

        // These tickets are on the shelf to be used, not to be bought.
        if (goods is Goods.MemberTicket or Goods.GroupTicket)
            throw new Refusal(ResponseCode.NotOnSale);
        // A row may name two prices, and both are taken. A price counts only if its payment and
        // its amount are both there.
        foreach (int price in (int[])[1, 2])
            if (row.Has($"payment{price}") && row.Has($"price{price}"))
                call.Take(((Goods)row.Number($"payment{price}")).CurrencyOf(), row.Number($"price{price}"));

        Shelf.Specials.Note(call, row);
        // For card tickets the detail counts grades down from R, so 0 is R itself. For other goods
        // it is passed on as the reward's detail.
        Reward reward = goods.IsCardTicket()
            ? new Reward(goods, Quantity(row)) { Grade = CardGrade.R - detail }
            : new(goods, Quantity(row), detail);
        return call.Give(Tag, WhenFull.Refuse, reward);
    }

    public static object? BuySlots(Call call)
    {
        int bought = Players.Get(call.Database, call.Player).SlotsBought;
        // Steps are found by the exact number of slots bought so far. If the step at 0 adds 5, the
        // next one must stand at 5, or the sale ends with NoMoreSlots.
        JsonObject step = call.Catalogue.Rows("CardInvenExpandStoreData").FirstOrDefault(row => row.Number("currentExpandCount") == bought)
            ?? throw new Refusal(ResponseCode.NoMoreSlots);
        call.Take(Currency.Diamond, step.Number("price"));
        AddSlots(call, Quantity(step));
        return null;
    }

    public static void AddSlots(Call call, int quantity)
    {
        call.Give(Tag, new Reward(Goods.CardSlots, quantity));
        // `BuySlots` finds its next step by this count. Without it the same step would be sold
        // again.
        call.Database.Execute("UPDATE players SET slotsBought = slotsBought + @quantity WHERE id = @Player", new { quantity, call.Player });
    }

    /// <summary>Sells goods. With a player and a greeting after the code they are a gift: for diamonds only, and by post.</summary>
    static List<Grant>? Sell(Call call, Shelf shelf, Func<JsonObject, (Currency, Reward[])> terms)
    {
        JsonObject row = shelf.OnSale(call, call.Int(0));
        (Currency currency, Reward[] goods) = terms(row);
        bool isGift = call.Has(1);
        if (isGift && (currency != Currency.Diamond || call.Long(1) == call.Player))
            throw new Refusal(ResponseCode.NotOnSale);

        call.Take(currency, row.Number("price"));
        shelf.Note(call, row);
        if (!isGift)
            return call.Give(Tag, WhenFull.Refuse, goods);

        if (Players.Get(call.Database, call.Long(1)).Nickname is null)
            throw new Refusal(ResponseCode.NoSuchPlayer);
        // An unfit greeting doesn't stop the gift: 50 characters may pass, while 51 or indecent
        // words leave it empty.
        string greeting = call.Text(2) is { Length: <= LongestGreeting } text && Words.AreDecent(call.Catalogue, text) ? text : "";
        // Each reward is a letter of its own. `WithBonus` adds a free part even when that is 0,
        // and this keeps it from becoming an empty letter.
        foreach (Reward reward in goods.Where(static reward => reward.Quantity > 0))
            call.For(call.Long(1)).Post(Letter.Gift(Players.Get(call.Database, call.Player).Nickname!, greeting, reward));
        return null;
    }

    static int Quantity(JsonObject row) => row.Number("quantity") + row.Number("bonusQuantity");

    static Reward[] WithBonus(JsonObject row, Goods paid, Goods free) =>
        [new(paid, row.Number("quantity")), new(free, row.Number("bonusQuantity"))];
}
