/*
 * Follows the page of special offers: when it opens by itself, how it is put away for the day, how
 * the store's button and links reach it, and what it shows as offers are sold, end or come back.
 * The tests read the page as one text made by Page, and WaitForPage holds them until that text is
 * the expected one. Ask and Buy work on the popup in front, so a test has to wait for the page
 * before using them. Dates are reached by moving the game's clock, and earlier purchases are noted
 * on the server directly.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

public sealed class OfferJourneys
{
    /// <summary>
    /// Yields a text such as "Today's offers: 1 2 3", with the codes sorted so that the order of
    /// the tiles doesn't matter. A page without offers yields its title, a colon and a space; any
    /// other popup, or a page not yet opened, yields an empty text.
    /// </summary>
    static string Page => Popup.Focused is PopupListStorePopup { IsOpened: true, GetParam: { } shown } page
        ? $"{shown.title}: {string.Join(' ', Tiles(page).Select(static tile => tile.paramBuffer!.code).Order())}"
        : "";

    /// <summary>
    /// Tiles that are hidden, themselves or through a parent, don't count as offers.
    /// </summary>
    static IEnumerable<StoreItem> Tiles(Popup page) =>
        page.Object.GetAllInTree<StoreItem>().Where(static tile => tile.Object.IsActiveInTree);

    /// <summary>
    /// The text may be right while the page is still moving, so the game must be idle at the same
    /// moment.
    /// </summary>
    static void WaitForPage(GameRun game, string page)
    {
        game.WaitUntil(() => Page == page && GameRun.IsIdle, page);
        game.Settle(0.4);
    }

    /// <summary>
    /// Stops at the question whether to buy, so that a test can let time pass before it is
    /// answered. First throws if the offer isn't on the page.
    /// </summary>
    static void Ask(GameRun game, short offer) =>
        game.Touch(Tiles(Popup.Focused!).First(tile => tile.paramBuffer!.code == offer).storebutton);

    /// <summary>
    /// Returns once the payment's results are closed; the page may still be changing, so callers
    /// wait for it next.
    /// </summary>
    static void Buy(GameRun game, short offer, PracticeStorePopup.Choice choice = PracticeStorePopup.Choice.Pay)
    {
        Ask(game, offer);
        game.Agree<StoreBuyPopup>();
        game.AnswerTill(choice);
        game.CloseResultsOfPayment();
    }

    [Fact]
    public void ANewcomerIsMetByOnePageAndPutsItAwayForTheDay()
    {
        using var game = GameRun.NewPlayer();
        game.ComeBackAfter(TimeSpan.FromDays(1));
        game.ReachOffers();
        WaitForPage(game, "Welcome offers: 4 5");
        game.Back();
        game.Settle();
        Assert.Equal("Lobby", GameRun.Whereabouts);

        // Back has closed the page without putting it away, so a visit to the songs brings it up
        // again. After BtnToday, the same visit and even a restart don't.
        game.OpenSongs();
        game.Back();
        game.ReachOffers();
        WaitForPage(game, "Welcome offers: 4 5");
        game.Touch("BtnToday");
        game.OpenSongs();
        game.Back();
        Assert.Empty(game.ReachLobby());
        game.RestartToLogos();
        // ReachLobby returns what was said on the way. A fresh start may have other things to say,
        // so this looks for offers alone.
        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains("offers", StringComparison.Ordinal));

        // The store's button shows the offers all the same.
        game.OpenStore();
        game.Touch("BtnPopupStore");
        WaitForPage(game, "Welcome offers: 4 5");
        Assert.False(game.CanTouch("BtnToday"));
        Buy(game, 4, PracticeStorePopup.Choice.Cancel);
        WaitForPage(game, "Welcome offers: 4 5");
        Buy(game, 4);
        WaitForPage(game, "Welcome offers: 5");
        Buy(game, 5);
        // With the last offer sold, the page gives way to this notice, which leads back to the
        // store.
        game.WaitFor("There are no offers right now");
        game.Agree<Popup>();
        game.WaitForStore();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void WhoWasLongAwayHasAPageOfTheirOwnInTheLobbyAndBehindALink()
    {
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(30));
        game.ReachOffers();
        string own = $"{LocaleControl.GetString(LocaleCodes.POPUP_STORE_COMEBACK_PACKAGE)}: 6";
        WaitForPage(game, own);

        // The page came by itself, so Enter doesn't buy its only offer, but goes on.
        game.Press(Key.Return);
        game.ReachLobby();
        // Enter has closed the page without hiding it for the day, so it must come again at this
        // start.
        game.RestartToLogos();
        game.ReachOffers();
        WaitForPage(game, own);
        game.Touch("BtnToday");
        game.ReachLobby();

        // A link shows offers that were hidden for the day, and not the store.
        UriExecuteControl.OpenUri($"{ServiceSettings.PushAddress}site/map", external: false);
        game.WaitForPage().Follow("Special offers");
        WaitForPage(game, own);
        Buy(game, 6);
        game.BackToLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void MidnightBringsTheOfferOfADayBackAndOneThatHasEndedIsNotSold()
    {
        // The week ends with this day.
        using var game = GameRun.Seasoned();
        DateTime end = PopupListStoreControl.Map[2].DisplayTerm.EndAt;
        // The remaining 70 seconds have to suffice for buying offer 1 and opening the question for
        // offer 2.
        game.ComeBackJustBefore(end, seconds: 70);
        game.ReachLobby();
        UriExecuteControl.OpenUri("gx://store?menu=10000", external: false);
        WaitForPage(game, "Today's offers: 1 2 3");
        Buy(game, 1);
        WaitForPage(game, "Today's offers: 2 3");

        Ask(game, 2);
        // Buying offer 1 has left its own calls in this list; cleared here, it shows whether the
        // ended offer still reaches the server.
        game.Server.Calls.Clear();
        game.WaitPast(end);
        game.Agree<StoreBuyPopup>();
        game.WaitFor(LocaleCodes.STORE_BUY_FAILED_POP_MSG_ITEM_UPDATE);
        game.Agree<Popup>();
        // Offer 2 has ended, and offer 1, bought the day before, is on sale again.
        WaitForPage(game, "Today's offers: 1 3");
        Assert.DoesNotContain("Store.buyPopupStoreBegin", game.Server.Calls);
        game.Back();
        game.Settle();
        Assert.False(PopupListStoreControl.IsBuy);
    }

    [Fact]
    public void ThePageAfterAnAttendanceSheetStandsAloneAndStaysWhenItIsSoldOut()
    {
        // Offer 5 is noted as bought beforehand, so of a newcomer's two offers only 4 is left.
        using var game = GameRun.NewPlayer(static call => Server.Shelf.Offers.Note(call, call.Catalogue.Row("PopupStoreData", 5)!));
        game.OpenOffersOfSecondDay();
        WaitForPage(game, "Welcome offers: 4");
        Buy(game, 4);
        // The trailing space belongs to the expected text: the page is open and has no tiles.
        WaitForPage(game, "Welcome offers: ");
        game.Back();
        game.Settle();
        Assert.Null(Popup.Focused);
        game.AssertInStepWithServer();

        // At the next sign-in nobody has asked for offers.
        SystemControl.Reset();
        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains("no offers"));
    }

    [Fact]
    public void AnEventsSheetBehindALinkEndsInTheOffersOnItsLastDayAlone()
    {
        using var game = GameRun.Seasoned();
        game.ReachLobbyOfNextDay();
        foreach ((int day, string goal) in (IEnumerable<(int, string)>)[(6, "Lobby"), (7, nameof(PopupListStorePopup))])
        {
            // Sets the sheet's day and marks each day up to it as taken, one bit a day: day 6
            // gives (1 << 6) - 1 = 63, day 7 gives 127.
            game.OnServer(call => Dapper.SqlMapper.Execute(
                call.Database, "UPDATE sheets SET days = @day, taken = (1 << @day) - 1 WHERE sheet = 100", new { day }));
            UriExecuteControl.OpenUri("gx://attendance?code=100", external: false);
            game.WaitForPopup<Events.EventAttendancePopup>();
            // The pattern is tested before the &&, so the game has to be idle in both cases, with
            // no popup as well as with the offers.
            game.ClosePopupsUntil(static () => Popup.Focused is null or PopupListStorePopup && GameRun.IsIdle);
            game.Settle();
            Assert.Equal(goal, GameRun.Whereabouts);
        }
    }

    [Fact]
    public void TheStoreSaysWhenNoOfferIsLeft()
    {
        using var game = GameRun.Seasoned(static call =>
        {
            // An offer listed several times is noted as bought that often; after these notes none
            // of the three may be left.
            foreach (int offer in (int[])[1, 2, 2, 3, 3, 3])
                Server.Shelf.Offers.Note(call, call.Catalogue.Row("PopupStoreData", offer)!);
        });
        game.OpenStore();
        game.Touch("BtnPopupStore");
        game.WaitFor("no offers right now");
        game.Agree<Popup>();
        game.WaitForStore();
    }
}
