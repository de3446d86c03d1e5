/*
 * Makes the test server hold sign-ins back for a given number of seconds, then follows the popups
 * and recorded calls to see whether the game waits or gives up.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>The sign-in at a server that is crowded.</summary>
public sealed class LoginQueueJourneys
{
    static GameRun Queueing(double seconds)
    {
        var game = GameRun.Seasoned();
        game.Server.KeepWaiting(seconds);
        // Emptying the record during the restart keeps earlier sign-ins from answering the checks
        // on Account.login.
        game.RestartToLogos(game.Server.Calls.Clear);
        return game;
    }

    [Fact]
    public void TheWaitIsCountedDownAndCannotBeSkipped()
    {
        using GameRun game = Queueing(12);
        game.GoOnUntil(static () => Popup.Focused is SequentialLoginPopup, GameRun.NewName);
        double since = TestTime.Seconds;
        game.WaitFor(LocaleText.Fill(LocaleCodes.SEQUENTIAL_REMAINING_SECOND_TEXT, 9));
        game.Back();
        game.WaitUntil(() => game.Server.Calls.Contains("Account.login"), "The sign-in");
        // Back is pressed with nine of twelve seconds left, so a skipped wait would end after
        // about three.
        Assert.InRange(TestTime.Seconds - since, 11, 14);
        game.ReachLobby();
        Assert.False(SystemControl.ForcedRestart);
    }

    [Fact]
    public void AWaitOfOverHalfAnHourIsNotBegun()
    {
        using GameRun game = Queueing(1801);
        // 1801 seconds is one more than thirty minutes.
        game.GoOnUntil(static () => Popup.Focused != null, GameRun.NewName);
        game.WaitFor(LocalePopupControl.Find(PopupCodes.SEQUENTIAL_LOGIN_NOT_WAIT_POPUP)!.GetMessage(0));
        game.Touch("BtnOk");
        game.WaitUntil(static () => AppEvents.IsQuitting, "The end");
        Assert.DoesNotContain("Account.login", game.Server.Calls);
    }
}
