using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// The cards from which a message's owner can choose. For a ticket, `CardTickets` knows them. Otherwise a row can narrow them by ~groups,
/// ~themes, ~artists and ~cards. Limited themes are only included if they, or their cards, are named.
/// </summary>
sealed class Choice(Call call, Reward reward)
{
    readonly CardGrade grade = reward.Grade ?? CardGrade.C;

    JsonObject Terms => field ??= reward.Goods switch
    {
        Goods.CardTicket => CardTickets.Product(call, Goods.CardTicket, grade),
        Goods.PointChoice => call.Catalogue.Row("PointRewardData", reward.Code),
        _ => call.Catalogue.Row("EventSelectCardData", reward.Code),
    } ?? [];

    public static bool IsOne(Goods goods) => goods is Goods.CardTicket or Goods.PointChoice or Goods.EventChoice;

    /// <summary>
    /// Tells the client which cards there are. A ticket counts its grades from the best one down, the others from the lowest one up.
    /// </summary>
    public void Offer()
    {
        MasterCard[] cards = Cards();
        string[]? themeList = Texts(cards.Select(static card => card.Theme));
        if (reward.Goods == Goods.CardTicket)
            call.Push("selectCardAvailable", new { itemCode = reward.Goods, code = Belongings.TicketCode(grade) });
        else if (reward.Goods == Goods.PointChoice)
            call.Push("limitedSelectCard", new { grade, themeList, isLimited = false });
        else
            call.Push("eventSelectCard", new
            {
                grade, themeList, groupList = Texts(cards.Select(static card => card.Group)), itemCode = reward.Code,
                cardList = Texts(Terms.Numbers("~cards")), artist = Texts(Terms.Numbers("~artists")),
                groupLimited = cards.Any(static card => card.IsLimited),
            });
    }

    public Grant Give(string tag, int code)
    {
        if (!Cards().Any(card => card.Code == code))
            throw new Refusal(ResponseCode.NotOnOffer);

        Goods goods = reward.Goods switch
        {
            Goods.CardTicket => Goods.ChosenCard,
            Goods.PointChoice => Goods.ChosenPointCard,
            _ => Goods.EventCard,
        };
        return call.GiveCards(tag, goods, [new DrawnCard(code, grade, Math.Max(reward.Level, Terms.Number("level")))]);
    }

    MasterCard[] Cards()
    {
        if (reward.Goods == Goods.CardTicket)
            return CardTickets.OnOffer(call, Terms);

        int[] groups = Terms.Numbers("~groups");
        int[] themes = Terms.Numbers("~themes");
        int[] artists = Terms.Numbers("~artists");
        int[] cards = Terms.Numbers("~cards");
        return
        [
            .. MasterCard.All(call.Catalogue).Values.Where(card => card.IsOutAt(call.Now))
                .Where(card => !card.IsLimited || themes is not [] || cards is not [])
                .Where(card => Allows(groups, card.Group) && Allows(themes, card.Theme))
                .Where(card => Allows(artists, card.Artist) && Allows(cards, card.Code)),
        ];

        static bool Allows(int[] list, int code) => list is [] || list.Contains(code);
    }

    /// <summary>Null for an empty list, which doesn't narrow the choice.</summary>
    static string[]? Texts(IEnumerable<int> codes) =>
        codes.Distinct().Select(static code => $"{code}").ToArray() is [_, ..] texts ? texts : null;
}
