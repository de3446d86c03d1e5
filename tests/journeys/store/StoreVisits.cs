/*
 * Exercises the store's screen apart from most of its sales: how it opens and closes, which menu a
 * touch ends in, and how banners, marks, countdowns and music change with time. The tests drive it
 * through GameRun and read the outcome from static state such as StoreScreen and StoreAssist. To
 * reach a moment in time they bring the game back later, give products new start and end times, or
 * rewrite an advert's cooldown with LetAdvertCoolFor.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Stores;
using TYPE = Glimmerix.Stores.StorePopup.TYPE;

namespace Glimmerix.Tests;

/// <summary>The store's screen: its menus, banners and side buttons, and how it follows the clock.</summary>
public sealed class StoreVisits
{
    /// <summary>
    /// Places the start of a one-hour cooldown so that the given time is left of it. For 4 seconds,
    /// dateTime is 59 minutes 56 seconds ago; for 24.5 hours it lies 23.5 hours ahead, so waits
    /// longer than the fixed hour can be tested too.
    /// </summary>
    internal static void LetAdvertCoolFor(ADType type, TimeSpan time) => ADControl.SetData(
    [
        new ADInfo
        {
            code = (short)type, isEnable = true, coolTimeHour = 1,
            dateTime = TimeControl.CurrentTimeMs + (long)(time - TimeSpan.FromHours(1)).TotalMilliseconds,
        },
    ]);

    [Fact]
    public void BannersTurnUnlessTheyAreHeldAndLeadToTheirMenus()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore();
        // Banner 1 is in front when the store opens, so the round begins with 2 and ends where it
        // started.
        foreach (int banner in (int[])[2, 3, 4, 1])
        {
            Assert.False(game.CanTouch($"Banner{banner}"));
            game.WaitUntil(() => game.CanTouch($"Banner{banner}"), "The next banner", 5.5);
            game.Wait(1);
            if (banner != 3)
                continue;

            game.Touch("BtnAd");
            game.Back();
            game.WaitForStore();
            Assert.True(game.CanTouch("Banner3"));
        }

        // The other banners gave way within 5.5, so one that is held for 7 would have turned if
        // holding didn't stop it. Letting go then leads to its menu, 2000.
        game.Hold("Banner1", 7);
        Assert.Equal(2000, game.WaitForStore().CurrentMenu.Code);

        // A menu's own banner may be there in one language only.
        StoreMenuControl.Map[100].model.bannerContentsKR = "";
        game.TouchStoreMenu(100);
        Assert.Single(Sight.Named("MenuBanner"));
    }

    [Fact]
    public void AMenuIsNewUntilItIsVisitedAndAgainWhenItsWeekGivesWayToTheNext()
    {
        using var game = GameRun.Seasoned();
        // Five days on is a Monday only if the game's clock starts on a Wednesday.
        DateTime monday = TimeControl.CurrentTime.Date.AddDays(5);
        game.ComeBackJustBefore(monday, seconds: 60);
        game.ReachLobby();
        game.OpenStore();
        game.TouchStoreMenu(6000);
        Assert.True(IsMarked());
        game.TouchStoreMenu(101);
        Assert.False(IsMarked());
        game.Buy(GameRun.ThisWeek + 5);
        Assert.Equal("2 of 3 left", game.Product(GameRun.ThisWeek + 5).RemainTxt.Text);
        foreach (short sale in (short[])[GameRun.ThisWeek + 5, GameRun.ThisWeek + 7])
        {
            Assert.Matches(@"^0m \d+s left$", game.Product(sale).textTimeLimit.Text);
            Assert.Equal("Limited time", game.Product(sale).headerTimeLimit.Text);
        }
        Assert.True(game.Product(GameRun.ThisWeek + 5).newBadgeList[^1].Active);

        // While the player looks on, one sale ends and the next begins.
        game.WaitPast(monday);
        game.WaitForStore();
        // The next week's products lie ten codes above this week's: 5 becomes 15, and 7 becomes
        // 17. The one bought before the change must not be missing from the new stock of 3.
        Assert.Equal("3 of 3 left", game.Product(GameRun.ThisWeek + 15).RemainTxt.Text);
        game.Buy(GameRun.ThisWeek + 17);
        Assert.True(game.Shows("20 / 50"));
        game.AssertInStepWithServer();
        game.TouchStoreMenu(100);
        Assert.True(IsMarked());

        static bool IsMarked() =>
            GameRun.StoreScreen.Object.GetAllInTree<Settings.GuideChildMenuItemView>()
                .Single(static entry => entry.code == 101).marks.New.Active;
    }

    [Fact]
    public void AMenuThatRunsEmptyGoesAndComesBackWithItsNextSale()
    {
        using var game = GameRun.Seasoned();
        long now = TimeControl.CurrentTimeMs;
        // Times are in milliseconds. The tickets end 8 seconds from now and product 7 starts after
        // 12, which leaves the menu empty for 4 seconds. Product 7 gets its times after the loop,
        // so an end set there doesn't stay.
        foreach (SpecialStoreControl.Data ticket in SpecialStoreControl.DisplayList.Where(static row => row.StoreMenuID == 4002))
            ticket.model.timeEndAt = now + 8000;
        (SpecialStoreControl.Find(7)!.model.timeStartAt, SpecialStoreControl.Find(7)!.model.timeEndAt) = (now + 12_000, null);
        SpecialStoreControl.Open();
        game.OpenStore(4002);
        game.WaitUntil(static () => GameRun.StoreScreen.mType == TYPE.NewBanner, "The front page", 8);
        game.TouchStoreMenu(4000);
        Assert.False(game.Shows("Group tickets"));

        game.WaitFor("Group tickets");
        game.TouchStoreMenu(4002);
        Assert.True(game.Product(7) is { RemainTxt.Text: "No limit", textPrice.Text: "1", storebutton.Interactable: false });
    }

    [Fact]
    public void TheStoreHasItsOwnMusicAndGivesTheLobbysBack()
    {
        using var game = GameRun.Seasoned();
        StoreAssist.Open(TYPE.NewBanner);
        game.WaitUntil(static () => BgmPlayer.LastPlayData!.LastPlayBgmName == AssetControl.BGM_SHOP, "The store's music");
        // Just after the track has started it must still be quiet, which shows that it fades in. A
        // wait before this check would let the fade go by.
        Assert.True(Volume(AssetControl.BGM_SHOP) < BgmPlayer.BgmSound_volume / 2);
        game.WaitForStore();
        game.Wait(5);
        Assert.True(Volume(AssetControl.BGM_SHOP) >= BgmPlayer.BgmSound_volume);
        Assert.True(Volume(AssetControl.BGM_MAIN) < BgmPlayer.BgmSound_begin_volume);
        game.Back();
        game.Wait(1);
        Assert.True(Volume(AssetControl.BGM_MAIN) >= BgmPlayer.BgmSound_volume && !BgmPlayer.IsPlaying(AssetControl.BGM_SHOP));
        Assert.Equal(AssetControl.BGM_MAIN, BgmPlayer.LastPlayData!.LastPlayBgmName);

        static float Volume(string track) => MiniAudioCS.GetVolume(BgmPlayer.GetAt(BgmPlayer.FindIndex(track))!.Handle);
    }

    [Fact]
    public void AStoreThatCannotOpenSaysSoAndAnswersItsOpener()
    {
        using var game = GameRun.Seasoned();
        int closings = 0;
        game.Server.Answer("Account.getMyLobbyBgList", ResponseCode.LOBBYBG_NOT_EXIST);
        StoreAssist.Open(TYPE.Diamond, () => closings++);
        Assert.Single(game.ClosePopupsUntil(() => closings > 0));
        Assert.False(LoadingIndicator.IsActive || StoreAssist.Instance != null);

        // Without the points for card packs the store opens all the same.
        game.Server.Answer("Store.getStoreCardPackPoint", ResponseCode.NOT_AVAILABLE_PRODUCT);
        StoreAssist.Open(TYPE.Headphone, () => closings++);
        Assert.Equal(TYPE.Headphone, game.WaitForStore().mType);
        game.Back();
        Assert.Equal(2, closings);

        // A copy, so that a change to the list itself would be noticed. The NotEmpty below keeps
        // two empty lists from passing as equal.
        short[] owned = [.. MyLobbyControl.MyLobbyBgList];
        game.Server.Answer("Account.getMyLobbyBgList", ResponseCode.LOBBYBG_NOT_EXIST);
        StoreAssist.Open(TYPE.Diamond, () => closings++);
        game.ClosePopupsUntil(() => closings > 2);
        Assert.NotEmpty(owned);
        Assert.Equal(owned, MyLobbyControl.MyLobbyBgList);

        game.Server.Answer("Account.getMyLobbyBgList", ResponseCode.OK); // without a list
        StoreAssist.Open(TYPE.Diamond);
        game.WaitForStore();
        Assert.Equal(owned, MyLobbyControl.MyLobbyBgList);
        game.Back();

        // Another scene may close the store before anybody has seen it.
        StoreAssist.Open(TYPE.Diamond);
        game.WaitUntil(static () => StoreAssist.IsViewingStore, "The store");
        Popup.Focused!.Abort();
        game.Settle();
        Assert.Null(StoreAssist.Instance);
    }

    [Fact]
    public void AStoreThatIsAskedForTwiceOpensOnceAndAnswersBoth()
    {
        using var game = GameRun.Seasoned();
        int closings = 0;
        StoreAssist.Open(TYPE.Diamond, () => closings++);
        StoreAssist.Open(TYPE.Headphone, () => closings++);
        // The later request decides the menu. One Back then answers both openers, which takes
        // closings from 0 to 2.
        Assert.Equal(TYPE.Headphone, game.WaitForStore().mType);
        game.Back();
        Assert.Equal((2, false), (closings, LoadingIndicator.IsActive));
    }

    [Theory]
    [InlineData("KR", TYPE.FreeDiamond)]
    [InlineData("EN", TYPE.Diamond)]
    public void FreeDiamondsAreAMenuInKoreaAndElsewhereTheOfferwall(string region, TYPE then)
    {
        using var game = GameRun.Seasoned();
        Preferences.SetString("flwjswjdqh", region);
        game.OpenStore(3000);
        game.Touch("3004");
        // With KR, 3004 opens a menu of its own, where product 102 leads on. With EN the touch on
        // 3004 leads on directly, and the store is still on Diamond afterwards.
        if (then == TYPE.FreeDiamond)
            game.Touch(game.Product(102).storebutton);
        game.GiveBirthday("20000615");
        game.WaitForPage();
        game.Settle();
        game.Back();
        Assert.Equal(then, game.WaitForStore().mType);
        Assert.False(StoreMenuControl.CheckNewMark(3004, onlycheck: true));
    }

    [Fact]
    public void TheGiftOfAnAdvertCountsDownToTheNext()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore();
        game.Touch("BtnAd");
        game.WatchAdvert();
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The gift");
        game.BackToStore();
        game.AssertInStepWithServer();

        Assert.True(game.Shows(LocaleText.Fill(Storage.LocaleCodes.ICON_AD_REMAINING_TIME_HOUR, 3)));

        // The label rounds down and stays in hours beyond a day: 24.5 hours read as 24. In the
        // same way 25 minutes, less the moment that has passed, read as 24 below.
        LetAdvertCoolFor(ADType.Lobby, TimeSpan.FromHours(24.5));
        game.WaitUntil(() => game.Shows(LocaleText.Fill(Storage.LocaleCodes.ICON_AD_REMAINING_TIME_HOUR, 24)), "A whole day in hours");

        LetAdvertCoolFor(ADType.Lobby, TimeSpan.FromMinutes(25));
        game.Touch(LocaleText.Fill(Storage.LocaleCodes.ICON_AD_REMAINING_TIME_MINUTE, 24));
        game.WaitForPopup<AdTimePopup>();
        // The cooldown is cut short while the popup is open. Nothing is pressed after this, so the
        // popup has to close by itself.
        LetAdvertCoolFor(ADType.Lobby, TimeSpan.FromSeconds(3));
        game.WaitForStore();
        Assert.True(game.Shows(Storage.LocaleCodes.ICON_AD_ENABLE));
    }

    [Fact]
    public void BackgroundsAreFilteredWithoutUpsettingTheLobbysOwnStoreBehind()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnBackgrounds");
        // The lobby's store and this one share DataList, and the filters shorten it. The count
        // taken here must be back once the store is closed.
        int all = MyLobbyControl.DataList.Count;
        game.Touch("Diamond");
        game.WaitForStore();
        // Without its seen key the help counts as unread, so choosing the menu opens it and hides
        // the store.
        Preferences.DeleteKey(Settings.HelpAssist.SeenKey(Settings.HelpControl.STATE.Store_LobbyBG));
        StoreAssist.SelectMenu(StoreMenuControl.Find(7000)!);
        game.WaitForPopup<Settings.FullHelpPopup>();
        Assert.True(GameRun.StoreScreen.IsHidden);
        game.Agree<Settings.FullHelpPopup>();
        game.WaitForStore();
        game.TouchStoreMenu(7000);
        Assert.True(game.Shows("1/5"));
        game.Touch("BtnSort");
        game.Touch("SortNotHave");
        // Except takes 7, 5 and 11 out of the comparison, whether they are listed or not. What
        // remains must be 4 and 6, in this order.
        Assert.Equal([4, 6], MyLobbyControl.DataList.Select(static product => product.LobbyBgID).Except([7, 5, 11]));
        game.Touch("BtnGroup");
        game.Touch("Lumivane");
        game.WaitFor(Storage.LocaleCodes.MYLOBBY_NOITEM_TITLE);
        game.WaitForStore();
        game.Back();
        game.WaitForPopup<MyLobbyStorePopup>();
        Assert.Equal(all, MyLobbyControl.DataList.Count);
    }
}
