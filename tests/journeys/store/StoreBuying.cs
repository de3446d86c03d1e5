/*
 * Buys products through the game's own screens and checks what the purchase leaves behind. A test
 * starts a GameRun with a prepared player, opens a menu by its code, presses a product's button
 * and compares balances, labels or the open menu. Holdings come from static state such as
 * UserControl and InventoryControl, so a value to compare with must be read before the purchase.
 * Several tests end with AssertInStepWithServer, and some set the server's answer first to force a
 * refusal.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Server;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Tests.GameRun;
using ResponseCode = Glimmerix.Net.ResponseCode;
using TYPE = Glimmerix.Stores.StorePopup.TYPE;

namespace Glimmerix.Tests;

/// <summary>From a product's button to its goods, and back to the store.</summary>
public sealed class StoreBuying
{
    /// <summary>
    /// Reads the client's state anew at every call, so a copy in a local is a snapshot. The five
    /// numbers stand in the same order as the changes in the sales table.
    /// </summary>
    static (int Diamonds, int Points, int Coins, int Headphones, int Cards) Holdings =>
        (UserControl.Diamond, UserControl.RhythmPoint, UserControl.QuorvaCoin, UserControl.Headphone, InventoryControl.CardMapCount);

    [Fact]
    public void EveryShelfSellsForItsPrice()
    {
        using var game = GameRun.Seasoned(static call => call.Give("", new Reward(Goods.FreeQuorvaCoin, 100)));
        game.ForgetReports();
        game.OpenStore();
        (short Menu, short Code, (int, int, int, int, int) Change)[] sales =
        [
            (3000, 2, (200, 0, 0, 0, 0)),
            (3001, 2, (-80, 21_000, 0, 0, 0)),
            (3002, 2, (-40, 0, 0, 11, 0)),
            (2000, 4, (-240, 0, 0, 0, 5)),
            (2000, ThisMonth + 2, (-300, 0, 0, 0, 5)),
            (2001, 6, (0, -2000, 0, 0, 1)),
            (4000, 1, (0, 0, -30, 0, 0)),
            (4000, 4, (-20, 0, -5, 0, 1)),
            (100, 4, (0, -3000, 2, 3, 0)),
        ];
        // The rows are sold in order to one player, so a new row has to fit the balance left at
        // its place. Over all nine the player loses 480 diamonds and 33 coins, and gains 16,000
        // points, 14 headphones and 12 cards.
        foreach ((short menu, short code, (int, int, int, int, int) change) in sales)
        {
            (int Diamonds, int Points, int Coins, int Headphones, int Cards) was = Holdings;
            game.TouchStoreMenu(menu);
            game.Buy(code);
            (int Diamonds, int Points, int Coins, int Headphones, int Cards) now = Holdings;
            // Only differences are compared, so the starting balance doesn't matter. The menu is
            // in the tuple because a sale must leave the store where it was made, and a failure
            // then names the row's menu.
            Assert.Equal(
                (menu, change),
                (GameRun.StoreScreen.CurrentMenu.Code,
                    (now.Diamonds - was.Diamonds, now.Points - was.Points, now.Coins - was.Coins,
                        now.Headphones - was.Headphones, now.Cards - was.Cards)));
            Assert.True(game.Shows($"{now.Diamonds:N0}") && game.Shows($"{now.Points:N0}"));
            game.AssertInStepWithServer();
        }

        game.AssertReported(
            "earnDia quantity PAID_IAP FREE_IAP", "useDia quantity points_20000", "earnHP quantity PAID_PopupStore FREE_PopupStore",
            "useRP quantity pack_6", "useQuorvaCoin quantity special_1", "earnHP quantity FREE_Product");
    }

    [Fact]
    public void LimitsAreCountedOutliveARestartAndThoseOfADayEndAtMidnight()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(3000);
        int diamonds = UserControl.Diamond;
        game.Buy(3);
        Assert.False(game.Shows("330 diamonds + 330"));
        game.Buy(3);
        // The first purchase brings 330 + 330 and the second, with the bonus gone from the label,
        // 330: together 990.
        Assert.Equal(diamonds + 990, UserControl.Diamond);

        // The price of 99.5 goes up, and the package that is linked to this one appears.
        game.TouchStoreMenu(100);
        Assert.False(game.Shows("Encore kit"));
        game.Buy(2);
        // The 100 diamonds of the rounded price come off the 990 gained so far, which leaves 890.
        Assert.Equal(diamonds + 890, UserControl.Diamond);
        game.Product(3);
        game.Buy(4);

        // The number of tickets stays beside the stamp.
        game.TouchStoreMenu(4000);
        for (int i = 0; i < 3; i++)
            game.Buy(3);
        StoreItem ticket = game.Product(3);
        Assert.True(ticket.objSoldOut.Active);
        Assert.False(Sight.AreaOf(ticket.objSoldOut).Overlaps(Sight.AreaOf(ticket.Transform.Find("Owned")!.Object)));

        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        // Comes back 50 seconds before midnight on the game's clock. The store must be reached
        // within that time, or product 4 would no longer be sold out at the check below.
        game.ComeBackAfter(midnight - TimeControl.CurrentTime - TimeSpan.FromSeconds(50));
        game.ReachLobby();
        GameRun.RunAhead();
        game.OpenStore(100);
        Assert.Equal(("Bought 1/5", "Bought 0/1"), (game.Product(2).RemainTxt.Text, game.Product(3).RemainTxt.Text));
        Assert.True(game.Product(4) is { objSoldOut.Active: true, storebutton.Interactable: false });

        // Product 4 was sold out until now, so buying it works only if its count has ended with
        // the day. The extra second keeps clear of the boundary.
        game.WaitUntil(() => TimeControl.CurrentTime > midnight.AddSeconds(1), "Midnight");
        game.WaitForStore();
        game.Buy(4);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AStockIsSharedAndItsBuyerIsToldOfTheirOwnLimit()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(101);
        game.Buy(ThisWeek + 5);
        // The label counts the shared stock: 3 - 1 = 2. The next touch is refused although two are
        // left, because the player's own limit is already reached.
        Assert.Equal("2 of 3 left", game.Product(ThisWeek + 5).RemainTxt.Text);
        game.Touch(game.Product(ThisWeek + 5).storebutton);
        game.WaitFor(Storage.LocaleControl.GetString(Storage.PopupCodes.LIMITED_PRODUCT_DONE, Net.LocaleType.Message, 0));
        Assert.Single(game.BackToStore());
    }

    [Theory]
    [InlineData(Currency.Diamond, 3002, 1, TYPE.Diamond)]
    [InlineData(Currency.Diamond, 9000, 6, TYPE.Diamond)]
    [InlineData(Currency.Diamond, 101, ThisWeek + 7, TYPE.Diamond)]
    [InlineData(Currency.RhythmPoint, 2001, 6, TYPE.RhythmPoint)]
    [InlineData(Currency.RhythmPoint, 4001, 9, TYPE.RhythmPoint)]
    [InlineData(Currency.QuorvaCoin, 4000, 4, TYPE.Special)]
    public void AShortageIsToldBeforehandAndLeadsToItsCurrencyWithoutACall(object lacking, short menu, short code, TYPE then)
    {
        using var game = GameRun.Seasoned(call => call.Spend((Currency)lacking));
        game.OpenStore(menu);
        string name = game.Product(code).infoText_Title.Text;
        // Opening the store makes calls too. They are cleared so that the last check sees only
        // what the touch has caused.
        game.Server.Calls.Clear();
        game.Touch(game.Product(code).storebutton);
        StoreBuyPopup.Params question = game.WaitForPopup<StoreBuyPopup>().Shown;
        game.Settle();
        Assert.Equal((false, true), (game.Shows(name), game.Shows(question.payShortageData!.PayShortageTxt)));
        Assert.Equal([nameof(StoreBuyPopup)], game.BackToStore());
        Assert.Equal(then, GameRun.StoreScreen.mType);
        Assert.DoesNotContain(game.Server.Calls, static call => call.StartsWith("Store.buy"));
    }

    /// <summary>
    /// The server refuses the named call. The message in told must appear, with 0 for none to wait
    /// for, and then is the menu type where the refusal ends. That may be another menu: too few
    /// diamonds for a product of 3001 lead to the diamond menu.
    /// </summary>
    [Theory]
    [InlineData("buyCardPack", 2000, 3, ResponseCode.NOT_AVAILABLE_PRODUCT, STORE_BUY_FAILED_POP_MSG_ITEM_UPDATE, TYPE.CardPack)]
    [InlineData("buyHeadphone", 3002, 1, ResponseCode.EXCEED_PURCHASE_PACKAGE_ITEM, STORE_BUY_EXCEEDED_NUMBER_POP_MSG, TYPE.Headphone)]
    [InlineData("buyRhythmPoint", 3001, 1, ResponseCode.NOT_ENOUGH_DIAMOND, 0, TYPE.Diamond)]
    [InlineData("buyInvenExpand", 9000, 6, ResponseCode.NOT_EXIST_PRODUCT, STORE_BUY_FAILED_POP_MSG_INVEN_EXPAND_OVER, TYPE.InvenExpand)]
    [InlineData("checkDuplicateItem", 100, 2, ResponseCode.NOT_AVAILABLE_PRODUCT, STORE_BUY_FAILED_POP_MSG_ITEM_UPDATE, TYPE.Recommend)]
    public void ARefusalCostsNothingAndEndsInTheStore(string method, short menu, short code, ResponseCode answer, int told, TYPE then)
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(menu);
        (int Diamonds, int Points, int Coins, int Headphones, int Cards) was = Holdings;
        string count = game.Product(code).RemainTxt.Text;
        game.Server.Answer($"Store.{method}", answer);
        game.Touch(game.Product(code).storebutton);
        game.Touch("BtnOk");
        if (told != 0)
            game.WaitFor(told);
        game.BackToStore();
        Assert.Equal((then, was), (GameRun.StoreScreen.mType, Holdings));
        // The refusal may have moved the store to another menu, so the product's own is opened
        // again before its count is read.
        game.TouchStoreMenu(menu);
        Assert.Equal(count, game.Product(code).RemainTxt.Text);
    }

    [Fact]
    public void APackThatFindsNoRoomLeadsToMoreRoomUntilThereIsNoMore()
    {
        using var game = GameRun.Seasoned(static call => call.Give("", new Reward(Goods.FreeDiamond, 2000)));
        // Leaves room for one card. Pack 6 holds one, so the first purchase fills the inventory
        // and the second finds no room.
        UserControl.CardInvenMaxCount = InventoryControl.CardMapCount + 1;
        game.OpenStore(2001);
        game.Buy(6);
        int full = InventoryControl.CardMapCount;
        Assert.Equal(UserControl.CardInvenMaxCount, full);
        game.Buy(6);
        Assert.Equal((TYPE.InvenExpand, full), (GameRun.StoreScreen.mType, InventoryControl.CardMapCount));

        game.Restart();
        game.OpenStore(9000);
        int most = UserControl.GetMaxExtendedInvenCount;
        // Find looks up the step for the number of expansions so far, and null ends the loop.
        // Every purchase must raise that number, or the same step would be found again without
        // end.
        while (CardInvenExpandStoreControl.Find(UserControl.CardInvenExpandCount) is { } step)
            game.Buy(step.Code);
        Assert.False(game.Product(1).storebutton.Interactable);
        game.AssertInStepWithServer();
        game.Restart();
        Assert.Equal(most, UserControl.CardInvenMaxCount);
    }

    [Fact]
    public void APackageWarnsOfWhatThePlayerHasAlready()
    {
        using var game = GameRun.NewPlayer(static call =>
            call.Give("", Reward.Parse("Background #4"), Reward.Parse("LiveThemeCard #1"), Reward.Parse("FreeDiamond 500")));
        game.OpenStore(101);
        int diamonds = UserControl.Diamond;
        foreach (short code in (short[])[ThisWeek + 6, ThisWeek + 7])
        {
            game.Touch(game.Product(code).storebutton);
            game.Touch("BtnOk");
            // Waits for a popup that has finished opening and is neither the store nor the
            // question. Going back from it has to cancel the purchase, which is why the diamonds
            // are compared afterwards.
            game.WaitUntil(static () => Popup.Focused is { IsOpened: true } and not (StorePopup or StoreBuyPopup), "The warning");
            game.Settle();
            game.Back();
            game.WaitForStore();
            Assert.Equal(diamonds, UserControl.Diamond);
        }

        game.Buy(ThisWeek + 6);
        game.Buy(ThisWeek + 7);
        Assert.True(MyLobbyControl.IsHaveBgState(5) && RecommendStoreControl.Find(ThisWeek + 6)!.IsAllHave);
        game.AssertInStepWithServer();
    }

    /// <summary>The price of a package for money or points says nothing about diamonds.</summary>
    [Fact]
    public void APackageWithDuplicatesIsSoldForPointsToAPlayerWithoutDiamonds()
    {
        using var game = GameRun.Seasoned(static call => call.Spend(Currency.Diamond));
        // This answer reports background 2 as a duplicate, whatever the player owns. Product 4
        // costs 3000 points, so the lack of diamonds must not stop the sale.
        game.Server.Pretend("Store.checkDuplicateItem", new { isAvailableToPurchase = false, items = new[] { new { bgCode = 2 } } });
        game.OpenStore(100);
        game.Buy(4);
        Assert.Equal((TYPE.Recommend, 1), (GameRun.StoreScreen.mType, StoreControl.FindCount(4)));
    }

    /// <summary>
    /// The membership runs for seven days. Four days on, 7 - 4 = 3 are left; three days later it
    /// has ended, the lobby's button is gone and the product can be bought again.
    /// </summary>
    [Fact]
    public void AMembershipPostsItsFirstGiftCountsItsDaysAndIsSoldAgainAtItsEnd()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(102);
        game.Touch(game.Product(10).storebutton);
        game.ClosePopupsUntil(static () => Popup.Focused is Messages.MessageListPopup);
        game.WaitUntil(static () => GameRun.MessageRow("Fan club, 7 days") != null, "The first gift");
        game.Settle();
        game.Back();
        game.WaitForStore();
        Assert.False(game.Product(10).storebutton.Interactable);

        game.ComeBackAfter(TimeSpan.FromDays(4));
        game.ReachLobby();
        game.Go("BtnMembership");
        game.WaitForPopup<MembershipPopup>();
        game.WaitFor(LocaleText.Fill(MEMBERSHIP_POP_REMAIN, 3));

        game.ComeBackAfter(TimeSpan.FromDays(3));
        game.ReachLobby();
        Assert.False(game.CanTouch("BtnMembership"));
        game.OpenStore(102);
        Assert.True(game.Product(10).storebutton.Interactable);
    }

    [Fact]
    public void ANewMemberIsBackInTheStoreWhenThePostCannotBeFetched()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(102);
        game.Server.Answer("PostBox.getMessageList", (ResponseCode)(-11001), times: 9);
        game.Buy(10);
        Assert.False(game.Product(10).storebutton.Interactable);
        // Without this check the test would also pass if the post was never asked for.
        Assert.Contains("PostBox.getMessageList", game.Server.Calls);
    }

    [Fact]
    public void AnAdvertPaysForAPackOnceInItsHours()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(2001);
        (int Diamonds, int Points, int Coins, int Headphones, int Cards) was = Holdings;
        game.Touch(game.Product(900).storebutton);
        game.WatchAdvert();
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The pack");
        game.BackToStore();
        // The copy differs from the earlier snapshot in the cards alone, so a pack that cost any
        // currency would fail here.
        Assert.Equal(was with { Cards = was.Cards + 1 }, Holdings);
        Assert.False(game.Product(900).storebutton.Interactable || StoreMenuControl.Find(2001)!.IsFree);
        Assert.Equal(900, CardStoreControl.DisplayList.Last(static pack => pack.StoreMenuID == 2001).Code);

        StoreVisits.LetAdvertCoolFor(Net.ADType.NormalCardPack, TimeSpan.FromSeconds(4));
        game.TouchStoreMenu(2000);
        game.TouchStoreMenu(2001);
        Assert.Contains("00:01", game.Product(900).RemainTxt.Text);
        game.WaitUntil(() => game.Product(900).storebutton.Interactable, "The next advert", 5);
    }

    [Theory]
    [InlineData(4, null, TYPE.BGStore)]
    [InlineData(11, null, TYPE.BGStore)]
    [InlineData(4, Currency.RhythmPoint, TYPE.RhythmPoint)]
    [InlineData(5, Currency.Diamond, TYPE.Diamond)]
    [InlineData(6, Currency.QuorvaCoin, TYPE.BGStore)]
    public void ABackgroundIsBoughtOnItsShelf(short code, object? lacking, TYPE then)
    {
        // Spend needs a currency even when none is to be short. Headphones serve then, as no row
        // tests them.
        using var game = GameRun.NewPlayer(call => call.Spend(lacking as Currency? ?? Currency.Headphone));
        game.OpenStore(7000);
        MyLobbyStoreDetailPopup detail = game.OpenBackground(LobbyBgDataControl.Find(code)!.model.analyticsData!);
        game.Touch("BtnBuy");
        game.WaitForPopup<StoreBuyPopup>();
        // There are two ways to end: the detail popup has closed, or it is in front again with its
        // buy button ready. Only in the second case does the test have to close it itself.
        game.ClosePopupsUntil(() => !detail.IsOpened || Popup.Focused == detail && game.CanTouch("BtnBuy"));
        if (detail.IsOpened)
            game.Back();

        Assert.Equal((then, lacking == null), (game.WaitForStore().mType, MyLobbyControl.IsHaveBgState(code)));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AFailedPaymentForABackgroundLeadsBackToIt()
    {
        using var game = GameRun.NewPlayer();
        game.OpenStore(7000);
        MyLobbyStoreDetailPopup detail = game.OpenBackground("Pepperwisp on Stage");
        game.Touch("BtnBuy");
        game.Touch("BtnOk");
        game.Touch("BtnFail");
        // At least one popup must have come between the failed payment and the return to the
        // detail popup.
        Assert.NotEmpty(game.ClosePopupsUntil(() => Popup.Focused == detail && game.CanTouch("BtnBuy")));
        game.Touch("BtnX");
        game.WaitForStore();
        Assert.False(MyLobbyControl.IsHaveBgState(11));
    }
}
