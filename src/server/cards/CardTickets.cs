using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// Tickets for cards of a fixed grade. With a card ticket the player names the card; with the other two only a group, of which they
/// get one card, or one of each member.
/// </summary>
static class CardTickets
{
    const string Tag = "selectItem";

    /// <summary>Spends a ticket. The arguments are the special item that stands for it, and the chosen card or group.</summary>
    public static Grant[] Spend(Call call)
    {
        JsonObject item = call.Catalogue.Row(Shelf.Specials.Table, call.Int(0)) ?? throw new Refusal(ResponseCode.NotOnSale);
        var ticket = (Goods)item.Number("paymentCategory");
        int code = item.Number("itemDetailCode");
        int wish = call.Int(1);
        if (!ticket.IsCardTicket())
            throw new Refusal(ResponseCode.NotOnSale);

        CardGrade grade = CardGrade.R - code;
        JsonObject product = Product(call, ticket, grade);
        MasterCard[] offered = OnOffer(call, product);
        (Goods goods, int price, MasterCard?[]? cards) = ticket switch
        {
            Goods.CardTicket => (Goods.ChosenCard, 1, new[] { offered.FirstOrDefault(card => card.Code == wish) }),
            Goods.MemberTicket => (Goods.ChosenMemberCard, Price("ARTIST"), [Draw(card => card.Group == wish)]),
            _ => (Goods.ChosenGroupCard, Price("GROUP"), [.. Members(call, wish).Select(member => Draw(card => card.Artist == member))]),
        };
        if (cards is [] || cards.Contains(null))
            throw new Refusal(ResponseCode.NotOnOffer);
        if (!call.TryTake(ticket, price, code))
            throw new Refusal(ResponseCode.NoTicket);
        return [call.GiveCards(Tag, goods, [.. cards.Select(card => new DrawnCard(card!.Code, grade, product.Number("level")))])];

        int Price(string kind) => call.Catalogue.Config($"SPECIAL_STORE_{kind}_SELECT_{grade}");

        // Cards that no pack holds are never drawn. They can only be chosen with a card ticket.
        MasterCard? Draw(Func<MasterCard, bool> fits) =>
            offered.Where(card => fits(card) && card is { IsLimited: false, Weight: > 0 }).ToArray() is [_, ..] pool
                ? Packs.Pick(call.Random, pool, static card => card.Weight)
                : null;
    }

    /// <summary>The ticket's row of SelectCardData. Refused if it doesn't run now.</summary>
    public static JsonObject Product(Call call, Goods ticket, CardGrade grade)
    {
        string kind = ticket switch { Goods.CardTicket => "selectTicket", Goods.GroupTicket => "groupTicket", _ => "artistTicket" };
        JsonObject? row = call.Catalogue.Rows("SelectCardData")
            .FirstOrDefault(row => row.Text("cardData") == kind && row.Number("grade") == (int)grade);
        return row is not null && row.RunsAt(call.Now) ? row : throw new Refusal(ResponseCode.NotOnSale);
    }

    public static MasterCard[] OnOffer(Call call, JsonObject product)
    {
        int[] groups = product.Numbers("groupData");
        return
        [
            .. MasterCard.All(call.Catalogue).Values
                .Where(card => card.IsOutAt(call.Now) && card.Row.Flag("isSelect") && (groups is [] || groups.Contains(card.Group))),
        ];
    }

    static IEnumerable<int> Members(Call call, int group) =>
        MasterCard.All(call.Catalogue).Values.Where(card => card.Group == group && card.CanBeGot)
            .Select(static card => card.Artist).Distinct();
}
