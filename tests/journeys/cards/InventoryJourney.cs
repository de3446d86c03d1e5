/*
 * Drives the inventory scene through GameRun: Holding grants cards on the server and opens the
 * inventory, then a test presses buttons by name and checks the scene's State, the static maps of
 * InventoryControl and often the server's view. Touching a card leads from the Default state to
 * Main or, where there is something to compare, to Equip; upgrades run in Intensify. Failures are
 * prepared with Server.Answer, Drop or Delay before the press that sends the call. Card references
 * taken early are read again later, since the client updates the same objects while the game isn't
 * restarted.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Net.CardGrade;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;
using STATE = Glimmerix.Cards.InventoryScene.STATE;

namespace Glimmerix.Tests;

public class InventoryJourney
{
    /// <summary>
    /// Code of a card that serves as upgrade material in these tests.
    /// </summary>
    const int SureBoost = 3;

    /// <summary>A failure that the game leaves to the caller.</summary>
    const ResponseCode Refused = ResponseCode.EXCEED_MAX_CARD_INVENTORY;

    /// <summary>
    /// The cast holds only while the inventory is the current scene, so Scene and State can't be
    /// read from the lobby or a card's detail scene.
    /// </summary>
    static InventoryScene Scene => (InventoryScene)SceneControl.SceneInstance!;
    static STATE State => (STATE)Scene.State;

    /// <summary>
    /// The cards are given on the server before the inventory is opened. Without arguments the
    /// player has just the seasoned stock. The client's grade is cast to the server's by number, so
    /// both enums must keep the same values.
    /// </summary>
    static GameRun Holding(params (int Card, CardGrade Grade, int Level)[] cards)
    {
        var game = GameRun.Seasoned(call =>
        {
            foreach ((int card, CardGrade grade, int level) in cards)
                Server.Cards.Give(call, call.Player, card, (Server.CardGrade)grade, level);
        });
        game.OpenInventory();
        return game;
    }

    /// <summary>
    /// The seasoned player may already own copies of a card, so the one with the highest ObjectID
    /// is taken, which is the one granted last. The maximum is worked out anew for each card tested
    /// and so follows changes in CardMap.
    /// </summary>
    static Predicate<CardItem> Newest(int code) => card =>
        card.ObjectID == CardMap.Values.Where(one => one.CardID == code).Max(static one => one.ObjectID);

    [Fact]
    public void DecksArePagedAndDressedAndTheNextStartFindsThemSo()
    {
        using GameRun game = Holding((10023, R, 30));
        int first = GetCurrentGroup(out _, out _);
        game.Go("BtnRight");
        game.Drag("Decks", -600, 0);
        game.Settle();
        game.Scroll("Decks", 1);
        game.Settle();
        // The button, the drag and the scroll each have to turn exactly one page, which makes
        // three.
        Assert.Equal(first + 3, GetCurrentGroup(out _, out _));
        while (GetCurrentGroup(out _, out _) > 0)
            game.Go("BtnLeft");

        // The first page is a major group's. It follows its deck from the first moment on.
        UserControl.Prefs.DeleteKey("select_group_code_9");
        game.Go("BtnAllUnequip", "BtnOk");
        game.WaitFor(LocaleCodes.INVENTORY_TEXT_GRADE_EMPTY);
        game.AssertReported("cardDequip quantity");
        game.Go("BtnAutoEquip", "BtnOk");
        Assert.False(game.Shows(LocaleCodes.INVENTORY_TEXT_GRADE_EMPTY));
        // The deck was filled a moment ago, so a second try finds nothing better and has to say
        // so.
        game.Go("BtnAutoEquip");
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.INVENTORY_NOT_STRONGER);
        game.Go("BtnSubGroup", "Halvora Night", "BtnOk");
        Assert.Equal(10, SelectedGroupCode);
        game.Go("BtnLeft");
        // Going left from page 0 wraps around to the last page: with 12 groups it would be page
        // 11.
        Assert.Equal(DisplayGroupList.Count - 1, GetCurrentGroup(out _, out _));

        CardItem worn = GetEquippedCard(1002)!, better = game.TouchCard(Newest(10023));
        Assert.True(better.IsNew);
        game.Go("Actions/BtnEquip");
        // The comparison shows the gain as a difference of scores, so both cards are noted before
        // the equipping.
        game.WaitFor($"+{better.Score - worn.Score}");
        game.Go("BtnEquip", "Lock", "Leader");
        Assert.True(better is { IsEquip: true, IsLock: true, IsLeader: true } && !worn.IsEquip && State == STATE.Main);

        // The card is locked at this point, so the press asks to unlock it. After the refusal the
        // toggle has to show the lock that the server still holds.
        game.Server.Answer("CardInventory.lock", Refused);
        game.Go("Lock", "BtnOk");
        Assert.True(Sight.Named("Lock").First().Get<Toggle>()!.IsOn);

        game.Go("BtnBack", "BtnSort", "This group", "Newest first");
        Assert.Equal(better, Scene.DisplayCardList[0]);
        Assert.DoesNotContain(Scene.DisplayCardList, static card => !card.IsMaterialCard && card.Card.GroupCode != 1);

        game.Go("BtnSelectTheme");
        game.WaitForPopup<SelectThemePopup>().Scroller.Reload(1);
        game.Server.Answer("CardInventory.multiLock", Refused);
        // Rows are named by their index, so the last theme of group 1 is its count minus one: with
        // 8 themes it would be row 7.
        string flare = $"Container/{CardBookControl.GetGroupItem(CardBookControl.MyInfo!.GroupList, 1)!.ThemeList.Count - 1}";
        // The first press on Lock meets the refusal and its notice, the second one locks the
        // theme's cards.
        game.Go($"{flare}/Lock", "BtnOk", $"{flare}/Lock", $"{flare}/Leader");
        // Copies the deck. Comparing the live list with itself after the refusal would prove
        // nothing.
        CardItem?[] deck = [.. GroupMap[1].CardItemList];
        game.Server.Answer("CardInventory.multiEquip", Refused);
        game.Go($"{flare}/BtnEquipTheme", "BtnOk");
        Assert.Equal(deck, GroupMap[1].CardItemList);
        game.Go($"{flare}/BtnEquipTheme");
        Assert.Equal((101, 101, 3), (UserControl.LeaderTheme, GroupMap[1].ThemeCode, GroupMap[1].ThemeLevel));
        Assert.All(GroupMap[1].CardItemList, static card => Assert.True(card!.IsLock));
        game.AssertInStepWithServer();

        game.Back();
        game.WaitFor(SCENE.Lobby);
        game.Restart();
        // After the restart the leader card, the leader theme and the sort order have to come
        // back, and no card may still be marked as new.
        Assert.Equal(
            (better.ObjectID, 101, CardOrder.SORT_TYPE.Newest), (UserControl.LeaderCard, UserControl.LeaderTheme, CardOrder.SortType));
        Assert.DoesNotContain(CardMap.Values, static card => card.IsNew);
    }

    [Fact]
    public void ACardRisesLevelByLevelAndThenAGradeAlsoFromAComparison()
    {
        using GameRun game = Holding((10034, B, 2), (10035, B, 5), (SureBoost, C, 1), (SureBoost, C, 1), (SureBoost, C, 1));
        game.Go("Member2");
        CardItem card = game.TouchCard(Newest(10034));
        game.Go("BtnIntensify", "BtnSort", "Boosts first", "BtnSort");
        // A chosen card is marked as material and no longer matches, so each round takes another
        // one.
        for (int i = 0; i < 4; i++)
            game.TouchCard(static one => one is { CardID: SureBoost, IsMaterial: false });
        game.Go("BtnTry", "BtnTry");

        // Three of the four cards are enough.
        foreach (string button in (string[])["Next", "Next", "OK"])
        {
            // Each outcome gets its two seconds before its button is pressed. Two times Next and a
            // final OK stand for three levels, from 2 to 5.
            game.Wait(2);
            game.Go(button);
        }

        // Four boosts were chosen and three used, so one is left in the inventory.
        Assert.Equal((5, 1, STATE.Main), (card.Level, GetMaterialCardCount(SureBoost), State));
        game.Go("Grade up", "BtnRecommend", "BtnTry", "BtnTry");
        game.Wait(2);
        game.Back();
        game.Settle();
        // A further popup may follow the upgrade, and it is closed only if there is one.
        if (Popup.Focused != null)
            game.Go("BtnOk");

        // The grade rises from B to A and the level starts again at 1. The 10035 card granted at
        // the start has been spent on it.
        Assert.Equal((A, 1, 0), (card.Grade, card.Level, GetMaterialCardCount(10035)));
        // The card book has to learn of the new grade too, not just the inventory.
        Assert.Equal(A, CardBookControl.GetGroupItem(CardBookControl.MyInfo!.GroupList, 1)!.FindTheme(104)!.CardList[2]!.Grade);
        game.Go("BtnBack");
        // The card was opened as a comparison, so going back returns there and not to the plain
        // list.
        Assert.Equal(STATE.Equip, State);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AnUpgradeThatIsRefusedLeftEarlyOrCutOffLosesNothing()
    {
        using GameRun game = Holding((10034, R, 2));
        game.TouchCard(Newest(10034));
        int held = CardMapCount;
        game.Go("BtnIntensify", "BtnRecommend");

        game.Server.Answer("CardInventory.intensify", Refused);
        game.Go("BtnTry", "BtnTry", "BtnCancel");
        game.Server.Answer("CardInventory.intensify", ResponseCode.NOT_ENOUGH_RHYTHM_POINT);
        game.Go("BtnTry", "BtnTry", "BtnOk");
        // After two refusals the card count is unchanged and the five recommended cards are still
        // chosen, so the player can simply try again.
        Assert.Equal((held, 5), (CardMapCount, CardMap.Values.Count(static card => card.IsMaterial)));

        // The reply is lost and asked for again; then the player leaves at the first outcome.
        game.Server.Drop("CardInventory.intensify");
        game.Go("BtnTry");
        game.Touch("BtnTry");
        // While the upgrade runs there is no way out of the popup, since its outcome is still
        // open.
        Assert.False(game.CanTouch("BtnX") || game.CanTouch("BtnCancel"));
        game.WaitUntil(static () => Popup.Focused is not CardIntensifyPopup, "The failure");
        game.Go("BtnOk");
        game.Wait(2);

        // The card has gained no level, so it is shown as it is.
        Assert.True(((CardIntensifyPopup)Popup.Focused!).NewCard.EffectVisible);
        game.Go("BtnX");
        // Five cards are gone and not ten, although the request went out twice: the repeated call
        // must not spend a second set. With no material chosen, BtnTry can't be pressed.
        Assert.Equal((held - 5, STATE.Intensify, false), (CardMapCount, State, game.CanTouch("BtnTry")));
        game.AssertInStepWithServer();

        game.Go("BtnRecommend", "BtnTry");
        game.Server.Delay("CardInventory.intensify", 5);
        game.Touch("BtnTry");
        // Held above zero means that the server has the call in hand while its answer is kept
        // back. Restarting earlier could cut the request off before it had any effect.
        game.WaitUntil(() => game.Server.Held > 0, "The server's work");
        game.Restart();
        // The second set of five is spent although the client did not hear of it. The restarted
        // client has to load that result.
        Assert.Equal(held - 10, CardMapCount);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ASecondClickPressesNothingThatHasJustComeButGoesBackTwice()
    {
        using GameRun game = Holding((10023, R, 30));
        CardItem chosen = Scene.DisplayCardList[0];
        Twice(game.ScrollToCard(0));
        // The first click opens the card. A second one that counted would press whatever now lies
        // under the pointer and change the state again.
        Assert.True(State == STATE.Main && Scene.DisplayCardList.Count > 0 && !Scene.DisplayCardList.Contains(chosen));

        game.Go("BtnBack");
        game.TouchCard(Newest(10023));
        CardItem other = Scene.DisplayCardList[0];
        Twice(game.ScrollToCard(0));
        Assert.DoesNotContain(other, Scene.DisplayCardList);

        game.Go("BtnBack");
        game.TouchCard(Newest(10023));
        Twice(Sight.Named("Actions/BtnEquip").First());
        // The first click opens the comparison, and the second must not confirm it with the equip
        // button there.
        Assert.Equal((STATE.Equip, null), (State, Popup.Focused));

        game.Go("BtnCancel", "BtnIntensify");
        Twice(Sight.Named("BtnBack").First());
        // Back is the exception: two clicks lead from Intensify by way of Main to Default.
        Assert.Equal(STATE.Default, State);

        // Nor does a second Enter equip the card that the first one has compared.
        game.Go("Member2");
        CardItem? worn = GetEquippedCard(1003);
        // Tab is pressed until the selection sits in a list cell, so that Enter acts on a card and
        // not on a button.
        while (Pointer.Main.Selected?.GetInParents<ListCell>() == null)
            game.Press(Key.Tab);
        game.PressTwice(Key.Return);
        game.Settle();
        Assert.Equal((STATE.Equip, worn), (State, GetEquippedCard(1003)));

        void Twice(SceneObject control)
        {
            game.Settle();
            // Both touches go to the place where the control was at the start, even if the first
            // one has put something else there.
            game.TouchTwice(Sight.AreaOf(control).Center);
            game.Settle();
        }
    }

    [Fact]
    public void AfterMidnightAnUpgradeTakesTheNewDaysPrice()
    {
        using GameRun game = Holding();
        game.TouchCard(static card => card is { Grade: S, Level: < 3 });
        game.Go("BtnIntensify");
        // Stays in the upgrade view until six seconds past the next midnight: from 21:30 the wait
        // ends at 00:00:06. The view was opened the day before, so it has to renew its price.
        game.StayUntil(TimeControl.CurrentTime.Date.AddDays(1).AddSeconds(6));
        game.Settle();
        int held = CardMapCount;
        game.Go("BtnRecommend", "BtnTry", "BtnTry");
        game.Wait(2);
        // A changed count shows that material was spent, so the upgrade went through after the
        // change of day.
        Assert.NotEqual(held, CardMapCount);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void CardsAreSoldAloneAndInBundlesButNotWhileTheyAreGuarded()
    {
        using GameRun game = Holding((20012, A, 3), (20013, C, 1), (10017, C, 1));
        // Drops the reports made so far, so that the check at the end sees those of the sales.
        game.ForgetReports();
        int points = UserControl.RhythmPoint;
        CardItem card = game.TouchCard(Newest(20012));
        // Tries to sell the card while it is locked and again while it is the leader, and lifts
        // each guard afterwards. The second Leader press frees the card for the real sale.
        game.Go("Lock", "BtnSell", "BtnOk", "Lock", "Leader", "BtnSell", "Leader");
        Assert.Contains(card, CardMap.Values);
        game.Go("BtnSell", "BtnOk");
        Assert.Equal((points + 1000, STATE.Default), (UserControl.RhythmPoint, State));

        game.Go("BtnSellBundle", "Up to A", "Any level", "BtnCancel", "BtnSellBundle", "BtnOk");
        game.Server.Drop("CardInventory.sells");
        game.Touch("BtnOk");
        // Both buttons without the bulk title mark the popup about the lost reply, not the sale's
        // own popup, which also has them.
        game.WaitUntil(() => game.CanTouch("BtnOk") && game.CanTouch("BtnCancel") && !game.Shows("Bulk sell"), "The failure");
        game.Go("BtnOk", "BtnOk", "BtnSellBundle", "BtnOk");
        game.WaitFor(LocaleControl.GetString(PopupCodes.CARD_SELL_BUNDLE_NONE, LocaleType.Message, 0));
        // 20013 and 10017 were granted with the same grade and level, but only 10017 is left: the
        // bundle passes it over, and the second bundle finds nothing to sell.
        Assert.Equal([10017], CardMap.Values.Where(static one => one is { Grade: C, Level: 1, IsEquip: false, IsMaterialCard: false })
            .Select(static one => one.CardID));
        game.AssertReported("earnRP quantity FREE_cardSell FREE_quantity", "sellCard A.3", "sellCard C.1");
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AThemeIsExchangedEvenIfTheBookMissesItAndEachRefusalSaysWhy()
    {
        using GameRun game = Holding((90051, C, 1), (100011, C, 1), (110051, C, 1), (10017, C, 1));
        foreach ((int card, int popup) in ((int, int)[])
        [
            (90051, PopupCodes.THEME_EXCHANGE_NO_MORE_THEME), (100011, PopupCodes.THEME_EXCHANGE_NO_AVAILABLE_THEME),
            (110051, PopupCodes.CARD_IS_UNAVAILABLE_POPUP), (10017, PopupCodes.THEME_EXHCHANGE_SPECIAL_QUESTION),
        ])
        {
            game.TouchCard(Newest(card));
            game.Go("BtnExchange");
            game.WaitFor(LocaleControl.GetString(popup, LocaleType.Message, 0));
            // The view behind the popup is expected to be hidden for the unavailable card and
            // shown in the three other cases.
            Assert.Equal(popup == PopupCodes.CARD_IS_UNAVAILABLE_POPUP,
                OrvelExtension.IsHideTransform(GameRun.Inventory.SelectView.Transform.Parent));
            game.Go("BtnX", "BtnBack");
        }

        CardItem old = game.TouchCard(static card => card.IsLeader);
        game.Server.Answer("CardBook.regist", Refused);
        game.Go("BtnExchange", "BtnExchange");
        Assert.False(game.CanTouch("BtnOk"));
        game.Wait(2);
        CardBookControl.GroupItem page = CardBookControl.MyInfo!.Pages.First();
        // Marks a page of the book as risen, so that the grade-up popup has to follow when the
        // result is confirmed.
        page.IsGradeup = true;
        game.Go("BtnOk");
        game.Agree<GradeUpPopup>();

        CardItem drawn = GetEquippedCard(old.Card.ArtistCode)!;
        // The exchange keeps the ObjectID and changes the CardID, so the item stays equipped. As
        // it was the leader, the card shown in the profile has to change with it.
        Assert.True(
            drawn.ObjectID == old.ObjectID && drawn.CardID != old.CardID && drawn.CardID == UserControl.MyInfo!.repCardInfo!.cardID);
        game.WaitFor(drawn.Card.Theme!.Name);
        game.AssertInStepWithServer();

        // With no changer left the exchange has to explain itself. Buying one in the store then
        // has to open the same button's way again.
        UserControl.ThemeChanger = 0;
        game.Go("BtnExchange");
        string notEnough = LocaleControl.GetString(PopupCodes.THEME_EXCHANGE_NOT_ENOUGH, LocaleType.Message, 0);
        game.WaitFor(notEnough);
        game.Give("FreeQuorvaCoin 30");
        game.TakeRewards();
        game.BackToStore();
        game.Buy(1);
        game.Go("BtnX", "BtnExchange");
        Assert.Equal((1, false), (UserControl.ThemeChanger, game.Shows(notEnough)));

        // A player who has closed the result isn't shown more news.
        page.IsGradeup = true;
        game.Go("BtnExchange");
        game.Wait(2);
        game.Go("BtnX");
        // The page was marked again, yet no popup is open after BtnX: the news follows BtnOk
        // alone.
        Assert.Equal((0, null), (UserControl.ThemeChanger, Popup.Focused));
    }

    [Fact]
    public void AfterA3DCardThePlayerIsBackWhereTheyWere()
    {
        using GameRun game = Holding((10031, R, 1));
        // Changes the loaded data so that theme 101 counts as special, which makes a touch on its
        // card open the detail scene.
        Storage<int, ThemeData>.Find(101)!.specialType = 1;
        CardData row = Storage<int, CardData>.Find(10031)!;
        row.cardImageLargeRemove = row.cardImageLarge;
        InstallSpecialTypeCardAssist.Open(10031, R, null);
        game.AgreeToDownload();

        game.Go("Member2");
        game.TouchCard(Newest(10031));
        game.Go("BtnIntensify");
        // Two materials are chosen before the visit, so that a lost choice would show afterwards.
        CardItem[] spent = [game.TouchCard(static card => card.Grade == S), game.TouchCard(static card => card.Grade == B)];
        float scrolled = GameRun.Inventory.CardView.Scroller.ScrollPosition;
        Visit("Selected/Card");
        Assert.Equal((STATE.Intensify, scrolled), (State, GameRun.Inventory.CardView.Scroller.ScrollPosition));
        game.Go("Slot0");
        // Slot0 gives back the S card and the B card stays, which shows that both slots outlived
        // the change of scene.
        Assert.Equal([spent[1]], CardMap.Values.Where(static card => card.IsMaterial));

        game.Go("BtnBack");
        Visit("Candidate/Card");
        Assert.Equal(STATE.Equip, State);

        game.Go("BtnCancel", "BtnBack", "BtnSelectTheme");
        RecyclingList themes = game.WaitForPopup<SelectThemePopup>().Scroller;
        themes.Reload(1);
        scrolled = themes.ScrollPosition;
        // Takes the last row, so that the list is scrolled down and a return to its top would be
        // noticed.
        game.Go($"Container/{themes.EndDataIndex}/Member2");
        Visit("Info/Card");
        game.WaitForPopup<CardInfoPopup>();
        game.Go("BtnOk");
        Assert.Equal(scrolled, game.WaitForPopup<SelectThemePopup>().Scroller.ScrollPosition);
        game.Go("BtnX", "BtnBack");
        game.WaitFor(SCENE.Lobby);

        // Opens the card's detail scene and comes back. The inventory is loaded again on the way,
        // so the callers check that state, scroll position and popup are as before.
        void Visit(string card)
        {
            game.Touch(card);
            game.WaitFor(SCENE.CardDetail);
            Assert.Equal(10031, SelectedSpecialTypeCard.cardCode);
            game.Touch("BtnOk");
            game.WaitFor(SCENE.Inventory);
            game.Settle();
        }
    }
}
