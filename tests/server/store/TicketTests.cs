/*
 * Tests tickets that are exchanged for a card, a member or a group of the player's choice. The
 * first test compares the game's tables with each other, and the second spends tickets through
 * Store.selectItem and through a letter's attachment. Its steps share one player and one stock of
 * tickets, so their order matters.
 */
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class TicketTests
{
    /// <summary>
    /// Codes of the items in the store, passed to Store.selectItem.
    /// </summary>
    const int CardTicketA = 6, MemberTicketS = 7, GroupTicketB = 8, ThemeChanger = 1;
    /// <summary>
    /// Cards that exist for the test to be refused, whether the ticket comes from the store or from
    /// a letter.
    /// </summary>
    const int NotForTickets = 110061, Expired = 60014, NotOpenYet = 80013;

    [Fact]
    public async Task EveryTicketThatTheTablesGiveHasAPlaceInTheStoreWhereItIsUsed()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Do(await PlayerClient.Join(server, "Mina"), static call =>
        {
            // The grade is counted down from R: an itemDetailCode of 0 means R itself.
            IEnumerable<(Goods, CardGrade?)> usable = call.Catalogue.Rows("SpecialStoreData")
                .Select(row => ((Goods)row.Number("paymentCategory"), (CardGrade?)(CardGrade.R - row.Number("itemDetailCode"))));
            // Collects the card tickets that any of the five tables hands out. A row's "~goods"
            // column takes precedence over "goods".
            IEnumerable<(Goods Goods, CardGrade? Grade)> given =
                from table in new[] { "Circulars", "Coupons", "ExtraResourceData", "RecommendStoreData", "PopupStoreData" }
                from row in call.Catalogue.Rows(table)
                from reward in row.Rewards(row.ContainsKey("~goods") ? "~goods" : "goods")
                where reward.Goods.IsCardTicket()
                select (reward.Goods, reward.Grade);
            // Without this, an empty list would pass the next check and prove nothing.
            Assert.NotEmpty(given);
            Assert.Empty(given.Except(usable));
            return true;
        });
    }

    [Fact]
    public async Task ATicketIsSpentOnceAndOnlyOnWhatIsOnOffer()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        server.Do(player, call => call.Give("", "CardTicket 2 A,MemberTicket S,GroupTicket B".Split(',').Select(Reward.Parse)));
        long message = server.Do(
            player, call => call.Post(new Letter { Subject = "", Body = "", Attachment = Reward.Parse("CardTicket R") }));

        foreach (int card in (int[])[NotForTickets, Expired, NotOpenYet, 1, 0])
        {
            Assert.Equal((card, NotOnOffer), (card, (await player.Ask("Store.selectItem", CardTicketA, card)).Code));
            Assert.Equal((card, NotOnOffer), (card, (await player.Ask("PostBox.takeAttachmentSelectItem", message, card, false)).Code));
        }

        // One S and one B ticket were given, so the same wish succeeds once and then answers
        // NoTicket. The refused wishes before them must not have spent those tickets.
        foreach ((int item, int wish, ResponseCode code) in new[]
        {
            (ThemeChanger, 10011, NotOnSale), (MemberTicketS, 12, NotOnOffer), (GroupTicketB, 77, NotOnOffer),
            (CardTicketA, 10017, Ok), (MemberTicketS, 3, Ok), (MemberTicketS, 3, NoTicket),
            (GroupTicketB, 8, Ok), (GroupTicketB, 8, NoTicket),
        })
            Assert.Equal((item, wish, code), (item, wish, (await player.Ask("Store.selectItem", item, wish)).Code));

        // Fills exactly the free slots with cards.
        server.Do(
            player, call => call.Give("", new Reward(Goods.NormalPack, Players.CardSlots(call) - Cards.Count(call.Database, call.Player))));
        Assert.Equal(InventoryFull, (await player.Ask("Store.selectItem", CardTicketA, 10011)).Code);
        // Two such tickets were given and 10017 took one. The refusal for lack of room must not
        // take the other.
        Assert.Equal(1, server.Do(player, call => Belongings.Count(call, Goods.CardTicket, 2)));
    }
}
