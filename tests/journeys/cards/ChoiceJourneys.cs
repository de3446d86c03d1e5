/*
 * Plays whole scenarios in which a player picks cards: a test starts a GameRun as a seasoned or
 * new player, obtains a ticket, choice or offer, and presses buttons by name as a player would. It
 * then reads the client's static controls, such as InventoryControl and UserControl, and in many
 * cases ends by comparing them with the server. Refusals are scripted with Server.Answer, which
 * has to come before the press that sends the call. GoBackTo clears the popups after a grant, and
 * Newest then finds the cards it brought. Two further tests compare the pack preview with the
 * server's pool and walk through its menu.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Stores;
using SelectCardItem = Glimmerix.CardBooks.SelectCardItem;

namespace Glimmerix.Tests;

/// <summary>Tickets, event choices, a first clear's card and the preview of packs.</summary>
public sealed class ChoiceJourneys
{
    /// <summary>
    /// Item numbers of the tickets in the special store, by which the tests look up the product to
    /// buy or the ticket to use.
    /// </summary>
    const short CardTicketA = 6, MemberTicketS = 7, GroupTicketB = 8;

    /// <summary>Closes the popups that show new cards.</summary>
    static void GoBackTo<T>(GameRun game) where T : Popup
    {
        // Waiting for the card popup first matters: a T that still had the focus before the cards
        // came would end the loop below at once.
        game.WaitForPopup<CardGetPopup>();
        // The condition acts as well as tests: each poll waits 0.3 seconds and may press Back
        // once, so a grant of several cards is closed popup by popup. T itself isn't closed,
        // because the check for it comes first.
        game.WaitUntil(() =>
        {
            game.Wait(0.3);
            if (Popup.Focused is T)
                return GameRun.IsIdle;

            // A popup that is still opening is left for the next poll. With no popup in focus the
            // pattern fails too, so Back can't leave the scene underneath.
            if (Popup.Focused is { IsOpened: true })
                game.Back();
            return false;
        }, typeof(T).Name);
        game.Settle();
    }

    /// <summary>
    /// Takes the highest ObjectIDs in ascending order, which relies on later grants getting higher
    /// numbers. It returns fewer cards than asked if the inventory holds fewer, so Newest(1)[0]
    /// needs a card to be there.
    /// </summary>
    static InventoryControl.CardItem[] Newest(int count) =>
        [.. InventoryControl.CardMap.Values.OrderBy(static card => card.ObjectID).TakeLast(count)];

    static void AcceptRefusal(GameRun game)
    {
        game.WaitFor(LocaleCodes.SELECT_CARD_FAILED_MSG);
        game.Settle();
        game.Touch("BtnOk");
        game.Settle();
    }

    /// <summary>
    /// Leaving the group list with Back must not use up the ticket: BtnReceipt has to open the same
    /// choice again. The refusal further on must likewise leave the card list open, since the
    /// locked slot is read from it afterwards.
    /// </summary>
    [Fact]
    public void ATicketFromThePostOutlastsAChangeOfMindAndARefusalAndALockedCardOpensAtItsTime()
    {
        using var game = GameRun.Seasoned();
        game.TakeFromPost("CardTicket S");
        game.WaitForPopup<ChangeGroupPopup>();
        game.Settle();
        game.Back();
        game.Settle();
        long opening = TimeControl.CurrentTimeMs + 15_000;
        // The time is set before the group is picked, so that the list is built with this card
        // locked. Single also fails the test if the data has no such card or two of them.
        Storage<int, CardData>.Values.Single(static card => card.code32 == 80013).openingTime = opening;
        game.Touch("BtnReceipt");
        game.PickGroup("Mothlamp");
        SelectCardPopup list = game.WaitForPopup<SelectCardPopup>();
        game.Settle();
        SelectCardItem locked = list.Object.GetAllInTree<SelectCardItem>().First(static one => one.Object.Name == "Slot2");
        Assert.False(locked.Object.Get<Button>()!.Interactable);

        // The scripted code replaces one reply, so it is set just before the choice is confirmed.
        game.Server.Answer("PostBox.takeAttachmentSelectItem", Net.ResponseCode.UNABLE_CONFIRMED_THEME);
        game.PickCard(0, 0);
        game.Touch(LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        AcceptRefusal(game);

        // The lock is checked within the last 100 ms and again 200 ms later. If the wait ends 90
        // ms early, the second check comes about 110 ms after the opening. The steps before this
        // must take less than the 15 seconds allowed above.
        game.WaitUntil(() => TimeControl.CurrentTimeMs > opening - 100, "The last moment");
        Assert.False(locked.Object.Get<Button>()!.Interactable);
        game.Wait(0.2);
        Assert.True(locked.Object.Get<Button>()!.Interactable);
    }

    [Fact]
    public void ACardTicketFromThePostBecomesItsCardAndLeavesThePostBox()
    {
        using var game = GameRun.NewPlayer();
        int cards = InventoryControl.CardMapCount;
        game.TakeFromPost("CardTicket A");
        game.PickGroup("Tidekin");
        game.PickCard(0, 0);
        game.Touch(LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        GoBackTo<MessageListPopup>(game);
        // The null is the message row: the message has to be gone once its card is in the
        // inventory.
        Assert.Equal((cards + 1, null), (InventoryControl.CardMapCount, GameRun.MessageRow("For you")));
        Assert.Equal(2, Newest(1)[0].Card.GroupCode);
        game.BackToLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AChoiceThatARestartCutsOffIsNotOpenedByTheNextGift()
    {
        using var game = GameRun.Seasoned();
        game.WalkEach(["CardTicket S", "PointChoice S #1", "EventChoice S #1"], choice =>
        {
            game.TakeFromPost(choice);
            // The kinds of choice open different popups: one starts with the groups, the one for
            // purchase points goes straight to the cards.
            game.WaitUntil(static () => Popup.Focused is ChangeGroupPopup or PointRewardCardSelectPopup, "The choice");
            // The reset comes while the choice is still open. If the client kept it as pending,
            // the plain gift taken next would open it, and the focus would not be back on the
            // message list.
            SystemControl.Reset();
            game.ReachLobby();
            game.TakeFromPost("FreeDiamond 10");
            game.Agree<RewardPopup>();
            game.Settle();
            Assert.IsType<MessageListPopup>(Popup.Focused);
        });
    }

    [Fact]
    public void ATicketIsUsedStraightAfterItWasBought()
    {
        using var game = GameRun.Seasoned();
        long held = UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 2);
        int cards = InventoryControl.CardMapCount;
        game.OpenStore(SpecialStoreControl.Find(CardTicketA)!.StoreMenuID);
        game.Touch(game.Product(CardTicketA).storebutton);
        game.Agree<StoreBuyPopup>();
        game.WaitForPopup<RewardPopup>();
        game.Touch("BtnUse");
        game.PickGroup("Pepperwisp");
        game.PickCard(1, 1);
        game.Touch(LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        GoBackTo<StorePopup>(game);

        // The ticket count is the same as before the purchase, because buying adds one and using
        // it takes one away, while the card count rises by one.
        Assert.Equal((held, cards + 1), (UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 2), InventoryControl.CardMapCount));
        game.BackToLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ACardTicketGivesItsCardAlthoughTheBookRefusesAndIsCountedOffOnce()
    {
        using var game = GameRun.Seasoned();
        // The ticket is granted and collected before the count is read, so the count includes it
        // and has to fall by exactly one.
        game.Give("CardTicket 2 A");
        game.TakeRewards();
        long held = UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 2);
        game.OpenStore();
        game.UseTicket(CardTicketA);
        game.PickGroup("Pepperwisp");
        game.PickCard(1, 1);
        game.Server.Answer("CardBook.regist", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        game.Touch(LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        GoBackTo<StorePopup>(game);

        // Shows that the registration was really tried. Without this check the test would also
        // pass if the client skipped the call and the scripted refusal were not met.
        Assert.Contains("CardBook.regist", game.Server.Calls);
        Assert.Equal((110022, Net.CardGrade.A), (Newest(1)[0].CardID, Newest(1)[0].Grade));
        Assert.Equal(held - 1, UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 2));
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// The grade is the number under which tickets are counted, and the count is how many cards one
    /// ticket brings: one for the member ticket, four for the group ticket.
    /// </summary>
    [Theory]
    [InlineData(MemberTicketS, "MemberTicket S", PaymentCategory.SELECT_ARTIST, 1, 1)]
    [InlineData(GroupTicketB, "GroupTicket B", PaymentCategory.SELECT_GROUP, 3, 4)]
    public void MemberAndGroupTicketsFromThePostBringCardsOfTheGroup(
        short item, string goods, PaymentCategory kind, int grade, int count)
    {
        using var game = GameRun.Seasoned();
        game.TakeFromPost(goods);
        game.Agree<RewardPopup>();
        game.Settle();
        game.BackToLobby();
        long held = UserControl.FindSelectCardCount(kind, grade);
        int cards = InventoryControl.CardMapCount;
        game.OpenStore();
        game.UseTicket(item);
        game.PickGroup("Tidekin");
        Assert.Equal("Notice", game.WaitForPopup<SpecialCardTicketPopup>().TitleString);
        game.Server.Answer("CardBook.regist", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        game.Touch("BtnOk");
        GoBackTo<StorePopup>(game);

        Assert.Equal((held - 1, cards + count), (UserControl.FindSelectCardCount(kind, grade), InventoryControl.CardMapCount));
        // Ticket grades count down from R, so 1 expects the grade just below R and 3 expects the
        // one three steps below. Group code 2 is the Tidekin picked above.
        Assert.All(Newest(count), card => Assert.Equal((2, Net.CardGrade.R - grade), (card.Card.GroupCode, card.Grade)));
        // As many different artists as cards means that the group ticket's four cards belong to
        // four members, with none doubled.
        Assert.Equal(count, Newest(count).DistinctBy(static card => card.Card.ArtistCode).Count());
        game.AssertInStepWithServer();
    }

    [Fact]
    public void WhoHasNoTicketMayLookAndIsToldSoBeforeAnyCall()
    {
        using var game = GameRun.NewPlayer();
        game.OpenStore();
        // Opening the store may send calls of its own, so the record is emptied after it and
        // before the first attempt.
        game.Server.Calls.Clear();
        game.UseTicket(CardTicketA);
        game.PickGroup("Tidekin");
        game.PickCard(0, 0);
        AcceptNotice(LocalePopupControl.Find(PopupCodes.NO_TICKET_SELECT_CARD)!.GetMessage(0));
        foreach (short item in (short[])[MemberTicketS, GroupTicketB])
        {
            game.UseTicket(item);
            game.PickGroup("Tidekin");
            game.Agree<SpecialCardTicketPopup>();
            AcceptNotice(LocaleControl.GetString(LocaleCodes.SELECT_CARD_NO_COUNT_MSG));
        }

        // The search ignores case and covers the three attempts together: the client has to see
        // the missing ticket itself, without asking the server.
        Assert.DoesNotContain(game.Server.Calls, static call => call.Contains("Select", StringComparison.OrdinalIgnoreCase));
        game.BackToLobby();

        // Waits until the store is back after the notice, because the next round starts by using a
        // ticket there.
        void AcceptNotice(string text)
        {
            game.WaitFor(text);
            game.Go("BtnOk");
            game.WaitForStore();
        }
    }

    [Fact]
    public void OfTwoChosenCardsOfAMemberTheBetterIsEquippedAndOneThatBeatsNothingIsNot()
    {
        using var game = GameRun.Seasoned();
        InventoryControl.CardItem? worn = InventoryControl.GetEquippedCard(1002);
        // The first two cards belong to one member and differ by a single level, 99 against 98.
        // The third is a low card for another member, who should keep what is worn.
        List<RecentProvide> granted = game.Fetch("ChosenCard R99 #10011, ChosenCard R98 #10012, ChosenCard C #10021");
        ChosenCards.Receive(ProvideControl.CreateList(granted)!, LocaleCodes.SELECT_CARD_GET_TITLE, "Test", static () => { });
        // Three cards come, but BtnEquip is pressed just once.
        foreach (string button in (string[])["BtnOk", "BtnOk", "BtnEquip", "BtnOk"])
            game.Touch(button);
        game.Settle();

        // Member 1002 is compared with the card noted at the start, which may be null, so the
        // check also holds if nothing was worn.
        Assert.Equal((99, worn), (InventoryControl.GetEquippedCard(1001)!.Level, InventoryControl.GetEquippedCard(1002)));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AFirstClearsCardIsDrawnAgainForAnAdAndOnlyTheLastIsKept()
    {
        using var game = GameRun.NewPlayer();
        int cards = InventoryControl.CardMapCount;
        game.StartSong(201);
        game.PlaySong();
        game.WaitForResult();
        game.ClosePopupsUntil(static () =>
            Popup.Focused is CardGetPopup { Shown.itemType: CardGetPopup.TYPE.CardRefresh });
        Reveal();
        game.Touch("BtnRefresh");
        game.WatchAdvert(isAsked: false);
        // The count changes once the new draw has arrived. Reading FirstClearReward before that
        // could still give the card that was turned down.
        game.WaitUntil(static () => UserControl.CardRefreshControl!.RemainRefreshCardCount == 2, "Another card");
        int offered = UserControl.CardRefreshControl!.FirstClearReward!.CardID;
        Reveal();
        game.Touch("BtnOk");

        Assert.Equal("Keep this card?", game.WaitForPopup<ThreeButtonConfirmPopup>().MessageString);
        game.Touch("BtnCenter");
        // The card joins the inventory only after the confirmation, so the result screen is not
        // left before the count has risen.
        game.WaitUntil(() => InventoryControl.CardMapCount > cards, "The card");
        game.PassResult();

        InventoryControl.CardItem got = Newest(1)[0];
        // Two cards were shown but the count rises by one, and the card that stays is the second
        // offer, already equipped.
        Assert.Equal((cards + 1, offered, true), (InventoryControl.CardMapCount, got.CardID, got.IsEquip));

        // Another draw never brings the same card.
        game.OnServer(static call =>
        {
            // Draws sixty times, since a single pair that differs could be luck.
            for (int draw = 0; draw < 60; draw++)
            {
                // Each round makes a fresh offer, so the redraw is compared with its own first
                // card. QuerySingle throws unless the player has exactly one row, so a redraw that
                // added a second row would fail as well.
                int first = CardOffers.Make(call, 201).Card;
                CardOffers.DrawAgain(call, 201);
                Assert.NotEqual(first, call.Database.QuerySingle<int>(
                    "SELECT card FROM cardOffers WHERE player = @Player", new { call.Player }));
            }
        });

        void Reveal()
        {
            game.WaitForPopup<CardGetPopup>();
            game.Settle();
            // Back does not close this popup; it leads on to the two buttons, which can't be
            // pressed until the card has been revealed.
            game.Back();
            game.WaitUntil(() => game.CanTouch("BtnRefresh") && game.CanTouch("BtnOk"), "The offer");
        }
    }

    [Fact]
    public void AnEventCardIsPutOffLookedAtRefusedAndTaken()
    {
        using var game = GameRun.Seasoned();
        game.TakeFromPost("EventChoice S #1");
        game.PickGroup("Oktavel");
        game.Touch("BtnLater");
        game.Settle();
        // The message is still listed after BtnLater. This time the choice is opened from the
        // message's contents instead of from the list.
        game.Touch(GameRun.MessageRow("For you")!.btnDetail);
        game.Touch(game.WaitForPopup<MessageContentsPopup>().btnReceipt.button!);
        game.PickGroup("Oktavel");
        game.Touch("BtnGroups");
        game.PickGroup("Plumwick");
        game.PickCard(0, 0);
        game.Back();
        game.PickCard(0, 0);
        game.Touch("BtnGroups");
        // With a card chosen, BtnGroups leads back to the card list, so a card can be picked here
        // without picking the group again. From the card list, as earlier in this test, it leads
        // to the groups.
        game.PickCard(1, 2);
        game.Touch("Chosen/BtnDetail");
        game.WaitForPopup<CardPortraitPopup>();
        game.Back();

        game.Server.Answer("PostBox.takeAttachmentSelectItem", Net.ResponseCode.UNABLE_CONFIRMED_THEME);
        game.Touch("BtnUse");
        AcceptRefusal(game);
        // The same button is pressed again without choosing anew: the chosen card has to survive
        // the refusal.
        game.Touch("BtnUse");
        GoBackTo<MessageListPopup>(game);

        Assert.Equal((30032, Net.CardGrade.S), (Newest(1)[0].CardID, Newest(1)[0].Grade));
        // Putting the choice off kept its message, so the list is empty only if taking the card
        // has removed it.
        Assert.Empty(MessageControl.DisplayList);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AChoiceForPurchasePointsIsPutOffAndThenTakenFromThePost()
    {
        using var game = GameRun.Seasoned();
        game.TakeFromPost("PointChoice S #1");
        game.Touch("BtnLater");
        game.Settle();
        game.Touch("BtnReceipt");
        game.PickCard(1, 0);
        game.Touch("BtnUse");
        GoBackTo<MessageListPopup>(game);

        Assert.Equal((20012, Net.CardGrade.S), (Newest(1)[0].CardID, Newest(1)[0].Grade));
        Assert.Empty(MessageControl.DisplayList);
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// The offered and missing columns are theme codes separated by spaces. Choice 2, for instance,
    /// has to list themes 104, 106, 801 and 1001 but not 101, 107 or 201.
    /// </summary>
    [Theory]
    [InlineData(2, "104 106 801 1001", "101 107 201")]
    [InlineData(3, "101 102 103 104 105 106 201 202 203 204 205 206 901 902", "107 301")]
    [InlineData(4, "107 1002", "101 201")]
    public void EventChoicesByThemeMemberAndCardListWhatTheServerOffers(int choice, string offered, string missing)
    {
        using var game = GameRun.Seasoned();
        game.TakeFromPost($"EventChoice S #{choice}");
        game.WaitForPopup<ChangeGroupPopup>();

        CardControl.Data[] listed = [.. EventSelectCardControl.Current!.Cards.SelectMany(static group => group)];
        HashSet<string> themes = [.. listed.Select(static card => $"{card.ThemeCode}")];
        // The first argument is the required subset, so the list may hold further themes. The
        // themes that must stay out are therefore checked on their own below.
        Assert.Superset(offered.Split(' ').ToHashSet(), themes);
        Assert.DoesNotContain(missing.Split(' '), themes.Contains);
        Assert.Distinct(listed.Select(static card => card.Code));
    }

    [Fact]
    public void ThePreviewShowsJustWhatAPackDrawsAndLeadsToItsPurchase()
    {
        using var game = GameRun.Seasoned();
        foreach ((string goods, int family) in new[] { ("PremiumPack", 0), ("YearPack #1", 1), ("YearPack #2", 2) })
        {
            // Both sides are sorted by code and compared as sequences, so a card that is missing,
            // extra or listed twice on one side fails the check. It runs on the server because the
            // pool needs a call.
            game.OnServer(call => Assert.Equal(
                Packs.Pool(call, Reward.Parse(goods)).Select(static card => card.Code).Order(),
                CardPackPreviewAssist.CardsOf(family).Select(static card => card.Code).Order()));
        }

        game.OpenStore(2000);
        game.Touch(game.Product(GameRun.ThisMonth + 2).btnDetail);
        CardPackPreviewPopup preview = game.WaitForPopup<CardPackPreviewPopup>();
        // The themes shown are sorted before the comparison, so ThemeList has to be in ascending
        // order itself.
        Assert.Equal(CardPackYearControl.Find(1)!.ThemeList, preview.Themes.Select(static theme => theme[0].ThemeCode).Order());
        Assert.False(game.CanTouch("RightButton"));
        game.Touch("Menu4");
        // Not sorted here: after Menu4 the popup has to show these two themes in this order.
        Assert.Equal([901, 1001], preview.Themes.Select(static theme => theme[0].ThemeCode));
        game.Touch("BtnOk");
        game.WaitForPopup<StoreBuyPopup>();
    }

    [Fact]
    public void ThePreviewsArrowsBringTheGroupsAtEitherEndIntoReach()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(2000);
        game.Touch(game.Product(1).btnDetail);
        CardPackPreviewPopup preview = game.WaitForPopup<CardPackPreviewPopup>();
        game.Settle();
        // Menu9 lies beyond the right end at first, and after the arrow Menu0 is out of reach on
        // the left. Both directions are thus shown to be needed and to work.
        Assert.False(game.CanTouch("Menu9"));
        game.Go("RightButton", "Menu9");
        Assert.False(game.CanTouch("Menu0"));
        Assert.Single(preview.Themes.DistinctBy(static theme => theme[0].GroupCode));

        game.Go("LeftButton", "Menu0");
        // Menu0 lifts the filter to a single group: the cards of the themes add up to the whole
        // family again.
        Assert.Equal(CardPackPreviewAssist.CardsOf(0).Count, preview.Themes.Sum(static theme => theme.Length));
    }
}
