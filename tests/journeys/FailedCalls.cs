/*
 * Calls to the server are made to fail, lag or hit damaged storage while a seasoned player uses
 * the lobby, and the tests check what the screen says and whether it can still be touched. A test
 * first tells game.Server how to behave, then triggers a call by a button or directly, and then
 * waits for a message, popup or scene. Many go on to lift the trouble and check that the game
 * carries on.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

public sealed class FailedCalls
{
    /// <summary>
    /// The call is refused once and tried again from the popup. The second try must block the
    /// buttons if the loading indicator was up when the first one failed, and leave them free if
    /// not.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACallThatIsTriedAgainHoldsTheScreenOnlyIfItDidBefore(bool holds)
    {
        using var game = GameRun.Seasoned();
        game.Server.Refuse("Platform.getTimestamp");
        if (holds)
            LoadingIndicator.Active();

        bool isAnswered = false;
        Platform.getTimestamp((_, _) =>
        {
            isAnswered = true;
            if (holds)
                LoadingIndicator.Complete();
        }, isIgnoreAsset: false);
        Popup question = game.WaitForPopup<Popup>();
        // The delay keeps the second try unanswered while the button is checked one second later.
        game.Server.Delay("Platform.getTimestamp", 3);
        game.Touch(question.btnOk!.gameObject!);
        game.Wait(1);
        Assert.Equal(!holds, game.CanTouch("BtnReady"));
        game.Settle();
        Assert.True(isAnswered);
    }

    [Fact]
    public void WhoeverWaitsLongForTheServerReadsThatItGoesOnByItself()
    {
        using var game = GameRun.Seasoned();
        game.Server.Delay("Store.getStoreCardPackPoint", 30);
        game.Touch("BtnStore");
        game.Wait(3);
        Assert.False(game.Shows(LocaleCodes.NET_WAITING_MSG));
        // Five seconds have now passed in all, and the notice is due; after three it was not.
        game.Wait(2);
        Assert.True(game.Shows(LocaleCodes.NET_WAITING_MSG));
        game.WaitFor(LocaleCodes.NET_FAILED_POP_MSG);
        game.Settle(0.4);
        Assert.False(game.Shows(LocaleCodes.NET_WAITING_MSG));
        game.Agree<Popup>();
        game.WaitForStore();
        game.Back();
        // This answer takes two seconds, less than the notice needs. Seeing none after 1.5 shows
        // that the earlier long wait is not counted in.
        game.Server.Delay("Store.getStoreCardPackPoint", 2);
        game.Touch("BtnStore");
        game.Wait(1.5);
        Assert.False(game.Shows(LocaleCodes.NET_WAITING_MSG));
    }

    [Fact]
    public void AListWhosePicturesDontComeOpensWithoutThemAndSaysSo()
    {
        using var game = GameRun.Seasoned();
        // The pictures have to be gone from both disk and memory, or the list would open without
        // asking the silent media server.
        foreach (EventManagementControl.Data running in EventManagementControl.DisplayList)
            File.Delete(Path.Combine(AppPaths.Persistent, running.EventMainPath!.FilePath!));
        WWWFile.RemoveRamCacheAll();
        game.Server.SilenceMedia(600);
        game.Touch("BtnMission");
        game.WaitFor(LocaleCodes.NET_WAITING_MSG);
        game.WaitFor(LocaleCodes.NET_PICTURES_MISSING_MSG);
        game.WaitForPopup<MissionPopup>();
        Assert.NotEmpty(Absences.Take());

        // Once the server answers again the pictures can arrive, so opening the same list anew
        // must bring no notice.
        game.Server.Behave();
        game.Settle(4);
        game.Back();
        game.Touch("BtnMission");
        game.WaitForPopup<MissionPopup>();
        Assert.False(game.Shows(LocaleCodes.NET_PICTURES_MISSING_MSG));

        // The title has pictures, too, but no downloaded texts yet.
        File.Delete(EmblemInfo.OrderList[0].DownloadPath.FilePath!);
        game.Server.SilenceMedia(600);
        game.RestartToLogos();
        game.WaitFor(SceneControl.SCENE_TYPE.Title);
        game.WaitFor(LocaleCodes.NET_PICTURES_MISSING_MSG);
        Assert.NotEmpty(Absences.Take());
    }

    [Fact]
    public void ACallThatTheServersDiskHasNoRoomForSaysSoAndGoesOnOnceThereIsRoom()
    {
        using var game = GameRun.Seasoned();
        game.Server.SetReadOnly(true);
        game.Touch("BtnReady");
        game.WaitFor(LocaleCodes.NET_FAILED_STORAGE_POP_TITLE);
        game.Server.SetReadOnly(false);
        // Refusing this call gives the title a question of its own, which the back key can then
        // answer.
        game.Server.Refuse("Platform.checkAssetBundle");
        game.Touch("BtnCancel");
        game.WaitFor(SceneControl.SCENE_TYPE.Title);

        // The title takes no back key yet, but its questions do.
        game.WaitFor(LocaleCodes.NET_FAILED_POP_MSG);
        game.Back();
        game.WaitUntil(static () => Popup.Focused == null, "The next try");

        game.ReachLobby();
        game.Server.SetReadOnly(true);
        game.Touch("BtnReady");
        game.WaitFor(LocaleCodes.NET_FAILED_STORAGE_POP_TITLE);
        game.Server.SetReadOnly(false);
        // Here the back key goes on to the music selection once there is room again, whereas the
        // cancel button above led to the title.
        game.Back();
        game.WaitFor(SceneControl.SCENE_TYPE.SelectMusic);
        game.Settle();
    }

    [Fact]
    public void WhileAnotherProgramUsesThePlayersTheGameSaysSoAndThenGoesOnByItself()
    {
        using var game = GameRun.Seasoned();
        // The players are released at the end of this block. The scene must then change without
        // another touch, and no popup may remain.
        using (game.Server.HoldPlayers())
        {
            game.Touch("BtnReady");
            game.WaitFor(LocaleCodes.SERVER_HELD_MSG);
        }
        game.WaitFor(SceneControl.SCENE_TYPE.SelectMusic);
        game.Settle();
        Assert.Null(Popup.Focused);
    }

    /// <summary>
    /// Real damage to the table stops the player with a message. A corruption error that is only
    /// reported while the data is intact must be overcome without one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DamageToThePlayersIsToldUnlessItCanBeMended(bool isLost)
    {
        using var game = GameRun.Seasoned();
        if (isLost)
            game.Server.DamagePlayers("answers");
        else
            game.Server.FillDisk("answers", SQLitePCL.raw.SQLITE_CORRUPT);
        game.Touch("BtnReady");
        if (isLost)
            game.WaitFor(LocaleCodes.PLAYERS_DAMAGED_MSG);
        else
            game.WaitFor(SceneControl.SCENE_TYPE.SelectMusic);
        game.Settle();
        Assert.Equal(isLost, Popup.Focused != null);
    }

    [Fact]
    public void AServerThatCantBeReplacedBecauseOfDamageIsNoLostConnection()
    {
        using var game = GameRun.Seasoned();
        // Ready is a failed task that carries the damage, and the server refuses all calls. The
        // damage has to win over the usual message about a failed connection.
        ServiceSettings.Ready = Task.FromException(new PlayersDamagedException("folder"));
        game.Server.Refuse("*");
        game.Touch("BtnReady");
        game.WaitFor(LocaleCodes.PLAYERS_DAMAGED_MSG);
    }

    [Fact]
    public void TheQuestionCanBeAnsweredAlthoughALaterCallHoldsTheScreen()
    {
        using var game = GameRun.Seasoned();
        game.Server.Refuse("StarPass.getPassStatus");
        // Runs three times with different causes: a refused call ends back in the lobby, while new
        // content and an unknown player both lead to the title.
        Answer();
        game.Settle();
        Assert.True(game.CanTouch("BtnReady"));

        // There is new content; then the server no longer knows who plays.
        game.Server.Answer("StarPass.getPassStatus", ResponseCode.REQUIRED_UPDATE_ASSET_DATA);
        Answer();
        game.WaitFor(SceneControl.SCENE_TYPE.Title);
        game.ReachLobby();
        game.Server.Answer("StarPass.getPassStatus", ResponseCode.ACCESSTOKEN_EXPIRED);
        game.Server.Answer("Account.login", ResponseCode.NOT_EXIST_AUTH_INFO);
        Answer();
        game.WaitFor(SceneControl.SCENE_TYPE.Title);

        void Answer()
        {
            Net.StarPass.getPassStatus(static (_, _) => { });
            Popup question = game.WaitForPopup<Popup>();
            // The indicator goes up after the question has opened and stays until the later call
            // is answered. The touch on the question's button has to work in between.
            LoadingIndicator.Active();
            Platform.getTimestamp(static (_, _) => LoadingIndicator.Complete(), isIgnoreAsset: false);
            game.Touch(question.btnOk!.gameObject!);
        }
    }

    [Fact]
    public void ACallThatFailsDuringAChangeOfScenesDoesNotHoldTheNextScene()
    {
        using var game = GameRun.Seasoned();
        game.Server.Refuse("Platform.getTimestamp");
        LoadingIndicator.Active();
        Platform.getTimestamp(static (_, _) => { }, isIgnoreAsset: false);
        Popup question = game.WaitForPopup<Popup>();
        // The call failed while the indicator was up, but the hold ends here, before the second
        // try. That try must not bring the hold back, or the buttons would stay blocked.
        LoadingIndicator.Complete();

        game.Touch(question.btnOk!.gameObject!);
        game.Settle();
        Assert.True(game.CanTouch("BtnReady"));
    }
}
