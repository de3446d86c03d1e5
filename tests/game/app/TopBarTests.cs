/*
 * Checks the bar at the top of the screen: its counters, its menu, which scenes show it, and the
 * screen lock. The constructor opens the control after the base class has opened SceneControl, and
 * Bar reads the view from the control on each use. The lock and the bar's return depend on waits,
 * loading and popups, so those tests step frames between a change and the look at its result.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Util;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests.App;

public sealed class TopBarTests : SceneStage
{
    readonly TopViewControl control;
    TopView Bar => control.topView!;

    public TopBarTests()
    {
        control = TopViewControl.Instance!;
        control.Open();
    }

    [Fact]
    public void CountersStopAtWhatTheyCanShow()
    {
        // Refreshing a bar that isn't shown leaves its text empty.
        Bar.RefreshDiamond(5, 9_999_999);
        Assert.Equal("", Bar.diamond!.Text);
        Bar.Show();
        Bar.RefreshDiamond(12_345_678, 9_999_999);
        Bar.RefreshHeadphone(100_000, 99_999, isRemaining: true);
        TimeControl.IsSynced = true;
        // 245,000 ms are 4 minutes and 5 seconds, hence 04:05. A time below zero stops at 00:00,
        // and without a synced clock dashes stand in for the number.
        Bar.RefreshRemainingTime(TimeExtension.MsToDateTime(245_000));
        Assert.Equal(("9,999,999", "99,999", "04:05"), (Bar.diamond.Text, Bar.headphone!.Text, Bar.remainingTime!.Text));
        Assert.Equal((true, false), (Bar.remainingTimeBase!.IsActive, Bar.headphoneMax!.Object.Active));

        Bar.RefreshRemainingTime(TimeExtension.MsToDateTime(-5));
        Assert.Equal("00:00", Bar.remainingTime.Text);
        TimeControl.IsSynced = false;
        Bar.RefreshRemainingTime(TimeExtension.MsToDateTime(1_800_000_000_000));
        Assert.Equal("--:--", Bar.remainingTime.Text);
    }

    [Fact]
    public void TheMenuClosesWithWhateverElseIsPressed()
    {
        Bar.Show();
        Bar.moreButton!.Get<Button>()!.Click();
        Assert.True(Bar.openedArea!.Active && Bar.cancelArea!.Active);
        // The cancel area opens together with the menu, and a press on it closes both.
        Bar.cancelArea.Get<Button>()!.Click();
        Assert.False(Bar.openedArea.Active || Bar.cancelArea.Active);
        Bar.moreButton.Get<Button>()!.Click();
        Bar.messageButton!.Get<Button>()!.Click();
        Assert.False(Bar.openedArea.Active);
    }

    [Theory]
    [InlineData(SCENE_TYPE.Inventory, true, true, false)]
    [InlineData(SCENE_TYPE.Result, true, false, true)]
    [InlineData(SCENE_TYPE.CardBook, false, null, null)]
    public void EachSceneHasItsOwnBar(SCENE_TYPE scene, bool isShown, bool? hasMenu, bool? hasShare)
    {
        Go(scene);
        Assert.Equal(isShown, Bar.IsActivate);
        // A scene without a bar has null in its row, as there are no buttons to check.
        if (isShown)
            Assert.Equal((hasMenu, hasShare), (Bar.moreButton!.Active, Bar.shareButton!.Active));
    }

    [Fact]
    public void TheScreenIsLockedWhileAnyoneLocksIt()
    {
        Wait.Data? wait = Wait.Active(60, isUsingLock: true, callback: null);
        LoadingIndicator.Active();
        Assert.True(control.IsScreenLocked);
        // The loading indicator still holds its lock, so ending the wait alone must not free the
        // screen.
        Wait.Stop(wait);
        Step(3);
        Assert.True(control.IsScreenLocked);
        LoadingIndicator.Complete();
        Step(3);
        Assert.False(control.IsScreenLocked);
        // A message under another key is ignored, even though it says locked.
        control.OnScreenLocked(BroadcastKey.LockPopup - 1, true);
        Assert.False(control.IsScreenLocked);
    }

    [Fact]
    public void SpentHeadphonesAreSeenToGoWhileNothingCanBeTouched()
    {
        bool isDone = false;
        Bar.Show();
        control.PlayConsumeTicket(8, 1, () => isDone = true);
        Step(40);
        // Midway the counter already shows 8 - 1 = 7 and the price -1, and the lock holds until
        // the callback has run.
        Assert.Equal(("7", "-1", true), (Bar.headphone!.Text, Bar.minusText!.Text, control.IsScreenLocked));
        Step(60);
        Assert.Equal((true, false), (isDone, control.IsScreenLocked));
    }

    [Fact]
    public void ItIsBackAfterAPopupThatClosesAsItOpens()
    {
        Go(SCENE_TYPE.Inventory);
        SceneInstance!.Capabilities[Scene.CapabilityTopView] = "";
        Popup first = Notice();
        Step(30);
        Assert.False(Bar.IsActivate);
        // Loading covers the time in which the first popup closes and the second comes and goes.
        LoadingIndicator.Active();
        first.OnOk();
        Step(30);
        // The loaded callback presses OK while the popup is still opening, so its hiding and
        // showing of the bar fall close together. The bar must end up active and at full alpha,
        // not stuck halfway.
        Notice(static popup => popup.OnOk());
        Step(30);
        LoadingIndicator.Complete();
        Step(30);
        Assert.Equal((true, 1f), (Bar.IsActivate, Bar.Get<CanvasGroup>()!.Alpha));

        static Popup Notice(Popup.OnLoadedCallback? loaded = null) =>
            ViewControl.OpenPopup("System/Popup_Exception_1Btn", new Popup.Params(), resultCallback: null, loaded)!;
    }
}
