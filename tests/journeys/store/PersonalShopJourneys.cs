/*
 * Plays the personal shop of the store from the player's side: buying goods, renewing the list,
 * and the shop closing, giving way to another or passing midnight. A test starts a GameRun, may
 * alter the shop's schedule or the server's next answer, opens the store at Shop and touches goods
 * by their place. Outcomes are read from static client state such as
 * MyStoreInfoControl.DisplayData and from the server's log of calls. A changed schedule has to be
 * in Storage before MyStoreInfoControl.Open, which comes before OpenStore.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

public sealed class PersonalShopJourneys
{
    /// <summary>
    /// Shop is a menu ID, for OpenStore and storeMenuID; the others are places in the shop's list,
    /// for game.Product, so they depend on which goods the run is stocked with.
    /// </summary>
    const short Shop = 6000, Card = 0, TwoUnits = 2, ForCoins = 3, Ticket = 4, Box = 5;

    static readonly Action<Call> stock = GameRun.PersonalShopWith(2, 6, 8, 10, 14, 19);

    /// <summary>
    /// Stands for the whole list: a renewal brings entries with other IDs, so comparing this value
    /// before and after tells whether the list changed. It throws while no shop is loaded or its
    /// list is empty.
    /// </summary>
    static long FirstEntry => MyStoreInfoControl.DisplayData!.info!.storeList![0].objectID;

    /// <summary>
    /// Buys what is at the place and returns the names of the popups that were closed on the way
    /// back. The store has to be focused, not hidden and idle before the purchase counts as over.
    /// </summary>
    static List<string> Buy(GameRun game, short place)
    {
        game.Touch(game.Product(place).storebutton);
        game.Agree<StoreBuyPopup>();
        game.Wait(0.3);
        List<string> seen = game.ClosePopupsUntil(static () => Popup.Focused is StorePopup { IsHidden: false } && GameRun.IsIdle);
        game.WaitForStore();
        return seen;
    }

    [Fact]
    public void GoodsAreSoldUnitByUnitAndABoxIsOpenedFirst()
    {
        using var game = GameRun.Seasoned(stock);
        MyStoreInfoControl.IsNew = true;
        game.OpenStore(Shop);
        var card = (MyStoreItem.Param)game.Product(Card).paramBuffer!;
        Assert.Equal(CardControl.Find(card.entry.cardID!.Value)!.SmallImagePath, card.card!.photoPath);
        Buy(game, Card);
        Buy(game, TwoUnits);
        // One purchase uses up the card, while the goods with two units stay on sale until the
        // second purchase below.
        Assert.Equal((true, false), (game.Product(Card).objSoldOut.Active, game.Product(TwoUnits).objSoldOut.Active));
        Assert.Equal((false, true), (game.Product(TwoUnits).newObj.Active, game.Product(Box).newObj.Active));
        Buy(game, TwoUnits);
        Assert.False(game.Product(TwoUnits).storebutton.Interactable);

        // The prepared refusal covers a single purchase. The box must not be marked as sold out by
        // it, and buying it again then goes through.
        game.Server.Answer("Store.buyMyStore", (Net.ResponseCode)ResponseCode.OfferGone);
        Buy(game, Box);
        Assert.False(game.Product(Box).objSoldOut.Active);
        // The names of the store and its question are skipped, so the first other popup has to be
        // the opening of the box; anything shown ahead of it fails here.
        Assert.Equal(
            nameof(RandomBoxOpenPopup), Buy(game, Box).First(static popup => popup is not (nameof(StorePopup) or nameof(StoreBuyPopup))));

        // The special store's list is cut down to one category first, so using the ticket must
        // find its way to menu 4001 without the other rows.
        ListOnlyJumpUps();
        game.Touch(game.Product(Ticket).storebutton);
        game.Agree<StoreBuyPopup>();
        game.Touch(game.WaitForPopup<Rewards.RewardPopup>().btnUse.gameObject!);
        game.WaitFor(LocaleCodes.STORE_BUY_SUCCEED_POP_MSG);
        game.Agree<Popup>();
        Assert.Equal(4001, game.WaitForStore().CurrentMenu.Code);
        game.AssertInStepWithServer();
        game.AssertReported("useDia quantity myStore", "earnHP quantity FREE_myStore");

        ListOnlyJumpUps();
        game.Back();
        // The list was narrowed again just before leaving, so a row of another category proves
        // that going back has filled it up again.
        Assert.Contains(SpecialStoreControl.DisplayListAll, static row => row.PaymentCat == Net.PaymentCategory.SELECT_CARD);

        // As a visit for these tickets does when a sale begins or ends meanwhile.
        static void ListOnlyJumpUps() =>
            SpecialStoreControl.UpdateDisplayList(Net.PaymentCategory.JUMPUP_TICKET, small: false, parents: -1);
    }

    [Fact]
    public void ABoxIsSoldWithoutRoomAndSaysWhereItsCardsWent()
    {
        // Adding the delegates runs them in order on one call: the shop is stocked, then the card
        // inventory is filled. Only the last of the goods differs from the usual stock, 20 in
        // place of 19.
        using var game = GameRun.Seasoned(GameRun.PersonalShopWith(2, 6, 8, 10, 14, 20) + GameRun.FillCards);
        game.OpenStore(Shop);
        game.Touch(game.Product(Box).storebutton);
        game.Agree<StoreBuyPopup>();
        game.Touch("BtnTouch");
        game.WaitFor(LocaleCodes.REWARD_INVEN_FULL_POP_MSG);
        game.ClosePopupsUntil(static () => Popup.Focused is StorePopup { IsHidden: false });
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AShopThatClosesInViewSaysSoAndLeavesTheMenuOnceTouched()
    {
        using var game = GameRun.Seasoned();
        // The end is reckoned from the server's clock in milliseconds, so the shop closes 15
        // seconds after this line and has to be in view by then.
        Storage<short, Net.MyStoreInfoData>.Find(0)!.timeEndAt = game.OnServer(static call => call.NowMs) + 15_000;
        MyStoreInfoControl.Open();
        game.OpenStore(Shop);
        game.WaitFor(LocaleCodes.MYSTORE_TIME_END_TEXT);
        game.Touch(game.Product(Card).storebutton);
        game.WaitFor("has closed");
        game.Settle(0.4);
        game.Back();
        // The menu entry goes only after the touch and the notice; the player then lands on the
        // banner shelf.
        Assert.Equal((StorePopup.TYPE.NewBanner, false), (game.WaitForStore().mType, game.Shows(LocaleCodes.STORE_POP_MENU_MYSTORE)));
    }

    [Fact]
    public void AShopThatFollowsAtOnceTakesTheLastOnesPlaceInView()
    {
        using var game = GameRun.Seasoned();
        LetAnotherFollow(game);
        game.OpenStore(Shop);
        // Only the shop's code changes in this answer, as the list sent is the one already
        // displayed. What the test sees is therefore the change of shop and not of goods.
        game.Server.Pretend("Store.getMyStoreInfo", new { infoDataCode = 1, MyStoreInfoControl.DisplayData!.info!.storeList });
        game.WaitFor("Everything in My shop is new");
        game.Agree<Popup>();
        Assert.Equal((StorePopup.TYPE.MyStore, 1), (game.WaitForStore().mType, MyStoreInfoControl.DisplayData!.Code));
    }

    [Fact]
    public void AShopThatFollowsAtOnceIsMarkedInTheLobby()
    {
        using var game = GameRun.Seasoned();
        LetAnotherFollow(game);
        game.OpenStore(Shop);
        game.Back();
        // Clears the marks of the menus one by one, since onlycheck is false. Without this a mark
        // left from before could pass for the one that the second shop brings.
        foreach (StoreMenuControl.Data menu in StoreMenuControl.Map.Values)
            StoreMenuControl.CheckNewMark(menu.Code, onlycheck: false);

        Assert.False(StoreMenuControl.HasNewMark());
        // One second more than the 15 that LetAnotherFollow leaves the first shop, so the second
        // has started by the time the mark is checked.
        game.Settle(16);
        Assert.True(StoreMenuControl.HasNewMark());
    }

    /// <summary>
    /// Lets the shop with code 1 start at the very millisecond at which shop 0 ends, leaving no
    /// gap: with the clock at 1,000,000, both values are 1,015,000. Call it before OpenStore, as it
    /// ends by having the control open the shop anew.
    /// </summary>
    static void LetAnotherFollow(GameRun game)
    {
        Net.MyStoreInfoData first = Storage<short, Net.MyStoreInfoData>.Find(0)!;
        first.timeEndAt = game.OnServer(static call => call.NowMs) + 15_000;
        Storage<short, Net.MyStoreInfoData>.Add(1, new()
        {
            code = 1, storeMenuID = Shop, resetlimited = 5, descLocale = first.descLocale, timeStartAt = first.timeEndAt,
        });
        MyStoreInfoControl.Open();
    }

    [Fact]
    public void WhatIsLackingLeadsToItsShelfWithoutACall()
    {
        using var game = GameRun.NewPlayer(stock + GameRun.FillCards);
        // Lacking coins keeps the player in the shop, lacking room leads to the inventory shelf
        // even with no diamonds left, and lacking diamonds leads to theirs.
        foreach ((short place, StorePopup.TYPE shelf) in (IEnumerable<(short, StorePopup.TYPE)>)
            [(ForCoins, StorePopup.TYPE.MyStore), (Card, StorePopup.TYPE.InvenExpand), (Ticket, StorePopup.TYPE.Diamond)])
        {
            game.OpenStore(Shop);
            UserControl.DecreaseDiamond(UserControl.Diamond);
            Buy(game, place);
            Assert.Equal(shelf, GameRun.StoreScreen.mType);
            game.Back();
        }
        // The calls aren't cleared between the rounds, so this covers all three.
        Assert.DoesNotContain("Store.buyMyStore", game.Server.Calls);
    }

    /// <summary>
    /// The number of renewals decides which money the next one asks for: after the free one it is
    /// rhythm points, after two it is diamonds.
    /// </summary>
    [Theory]
    [InlineData(1, StorePopup.TYPE.RhythmPoint)]
    [InlineData(2, StorePopup.TYPE.Diamond)]
    public void ARenewalWithoutTheMoneyLeadsToItsShelfAndLeavesTheList(int renewals, StorePopup.TYPE shelf)
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(Shop);
        for (int renewal = 0; renewal < renewals; renewal++)
            game.Go("BtnRenew", "BtnOk");

        long list = FirstEntry;
        // Both purses are emptied, so the shelf depends on the price of the renewal alone.
        UserControl.DecreaseDiamond(UserControl.Diamond);
        UserControl.DecreaseRhythmPoint(UserControl.RhythmPoint);
        // The renewals made above are in the log too; without clearing it, the last check would
        // fail.
        game.Server.Calls.Clear();
        game.Go("BtnRenew", "BtnOk", "BtnOk");
        Assert.Equal((shelf, list), (game.WaitForStore().mType, FirstEntry));
        Assert.DoesNotContain("Store.resetMyStoreList", game.Server.Calls);
    }

    [Fact]
    public void TheListIsRenewedForItsPricesUntilTheLimitAndByMidnight()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(Shop);
        for (int renewal = 0; renewal < 5; renewal++)
        {
            long before = FirstEntry;
            // The first question offers a free change; those after it count down, from 4/5 when
            // renewal is 1 to 1/5 when it is 4.
            Renew(renewal == 0 ? "for free" : $"left today: {5 - renewal}/5");
            Assert.NotEqual(before, FirstEntry);
        }
        Renew("the last change today");
        game.AssertInStepWithServer();

        // The marks stay when the player has looked at one of the goods, until they have left the page.
        game.Touch(game.Product(Box).btnDetail);
        game.Agree<RemainTimePopup>();
        game.WaitForStore();
        Assert.True(game.Product(Box).newObj.Active);
        // Going to another menu and back counts as leaving the page, which is what takes the mark
        // off.
        game.TouchStoreMenu(0);
        game.TouchStoreMenu(Shop);
        Assert.False(game.Product(Box).newObj.Active);

        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        game.ComeBackJustBefore(midnight, seconds: 50);
        game.ReachLobby();
        game.OpenStore(Shop);
        Renew("almost here");

        // New goods come while the player is asked about an old one: agreeing buys nothing, and the notice about it is closed.
        long old = FirstEntry;
        game.Touch(game.Product(Box).storebutton);
        game.WaitPast(midnight);
        game.Agree<StoreBuyPopup>();
        game.WaitFor("Everything in My shop is new");
        game.Settle(0.4);
        game.Back();
        game.WaitForStore();
        // The new day brings other goods and the full five renewals. The log is not cleared in
        // this test, so no purchase may have been sent at any point.
        Assert.Equal((true, true, false), (old != FirstEntry, game.Shows("5/5"), game.Server.Calls.Contains("Store.buyMyStore")));

        // Waits for the expected words before agreeing, so a wrong question fails instead of being
        // accepted.
        void Renew(string said)
        {
            game.Touch("BtnRenew");
            game.WaitFor(said);
            game.Agree<Popup>();
            game.WaitForStore();
        }
    }

    /// <summary>
    /// Covers a shop that goes on, with and without an open question about the box, and one that is
    /// gone after midnight.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void MidnightRenewsAShopThatIsInViewOrTakesItAway(bool goesOn, bool isAsking)
    {
        using var game = GameRun.Seasoned();
        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        game.ComeBackJustBefore(midnight, seconds: 40);
        game.ReachLobby();
        GameRun.RunAhead();
        game.OpenStore(Shop);
        long old = FirstEntry;
        // The refusal is prepared nine times over, so that a repeated request doesn't bring the
        // shop back.
        if (!goesOn)
            game.Server.Answer("Store.getMyStoreInfo", (Net.ResponseCode)ResponseCode.NoPersonalShop, times: 9);
        if (isAsking)
            game.Touch(game.Product(Box).storebutton);
        game.WaitPast(midnight);
        // The question has to be closed first, as the notice about the new goods is awaited only
        // after it.
        if (isAsking)
            game.Back();

        if (goesOn)
        {
            game.WaitFor("Everything in My shop is new");
            Assert.NotEqual(old, FirstEntry);
            game.Agree<Popup>();
        }
        Assert.Equal(goesOn ? StorePopup.TYPE.MyStore : StorePopup.TYPE.NewBanner, game.WaitForStore().mType);
        Assert.Equal(goesOn, game.Shows(LocaleCodes.STORE_POP_MENU_MYSTORE));
    }
}
