/*
 * Plays the game inside the test process from its first scene to the lobby, and checks what must
 * survive the way: the account, the downloads, the clock and the music. The tests take a GameRun
 * for a new or a seasoned player, disturb the start through its server, the test clock, sleep or a
 * paused window, and then let ReachLobby go on. ReachLobby returns the messages met on the way,
 * which tell whether the player was told of a mishap. Clock, network reach and the readiness of
 * the service are static, so they are set only once the run exists.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>From the program's start to the lobby, against the real server.</summary>
public sealed class RoadToTheLobby
{
    const string Nickname = "Lumivane";

    /// <summary>When every downloaded file was written. The records of their versions are the game's own.</summary>
    static Dictionary<string, DateTime> Downloads =>
        Directory.EnumerateFiles(Path.Combine(AppPaths.Persistent, GameRun.DownloadFolder), "*", SearchOption.AllDirectories)
            .Where(static file => !Path.GetFileName(file).StartsWith("url_", StringComparison.Ordinal))
            .ToDictionary(static file => file, File.GetLastWriteTimeUtc);

    static void AssertNothingCameSince(Dictionary<string, DateTime> before)
    {
        // Pairs are compared by path and write time together, so a new file and a rewritten one
        // both count. A rewritten one is listed with "again"; a file that has vanished is not
        // noticed.
        string[] anew = [.. Downloads.Except(before).Select(file => $"{file.Key}{(before.ContainsKey(file.Key) ? " again" : "")}")];
        Assert.True(anew.Length == 0, $"Downloaded: {string.Join(", ", anew)}");
    }

    [Fact]
    public void ANewPlayerGetsANameAndIsNeverAskedAgain()
    {
        using var game = GameRun.FirstStart(hasDownloads: false);
        // Must be set before the download is offered. On a mobile network the player is warned
        // first and asked about music and pictures second, hence the two touches of Download.
        Device.Network = NetworkReach.Mobile;
        game.Touch("TermsPage");
        Assert.Contains("<h1>Terms</h1>", game.WaitForPage().Read());
        game.Touch("BtnPageClose");
        game.Touch("agree to the terms");
        game.Touch("agree to the privacy");
        game.Touch("Agree and start");
        game.Touch("Skip");
        game.WaitFor("You're not on Wi-Fi");
        game.Touch("Download");
        game.WaitFor("music and pictures?");
        game.Touch("Download");
        game.WaitUntil(static () => AssetControl.State == AssetControl.STATE.Download, "The download");
        TitleView title = World.FindAll<TitleView>().Single();
        Assert.Equal((true, false), (title.loadingGauge.Object.Active, title.tip.Object.Active));
        // The whole download takes longer than a usual step, so it gets ten times the patience.
        game.WaitUntil(() => game.CanTouch("Press to start"), "The end of the download", 10 * GameRun.Patience);
        game.Touch("Press to start");
        game.Touch("Start");
        game.Touch("Pick a name");
        game.Touch("2 to 12 letters");
        game.Type(Nickname);
        game.PressTwice(Key.Return);
        game.Touch("That's me");
        game.ReachLobby();
        game.WaitFor(Nickname);

        Dictionary<string, DateTime> downloads = Downloads;
        Assert.NotEmpty(downloads);
        // Nothing is touched after this restart. Arriving in the lobby anyway shows that neither
        // terms, name nor download is asked for again.
        game.RestartToLogos();
        game.WaitFor(SCENE_TYPE.Lobby);
        game.WaitFor(Nickname);
        AssertNothingCameSince(downloads);
    }

    [Theory]
    [InlineData("Refuse")]
    [InlineData("Drop")]
    [InlineData("Garble")]
    [InlineData("Delay")]
    public void WhenCallsGoWrongOnceThePlayerTriesAgainAndKeepsTheAccount(string mishap)
    {
        using var game = GameRun.FirstStart();
        // The first pass creates the account and the second, after a restart, signs in to it.
        // Equal ids show that repeating a failed call has not made a second player.
        long account = Enter();
        Dictionary<string, DateTime> downloads = Downloads;
        game.RestartToLogos();
        Assert.Equal(account, Enter());
        AssertNothingCameSince(downloads);

        long Enter()
        {
            // Set anew in each pass, so that both the creation and the later sign-in meet the
            // mishap. The delay is given to named calls, the other mishaps to whichever call
            // comes.
            if (mishap == "Refuse")
                game.Server.Refuse("*");
            else if (mishap == "Drop")
                game.Server.Drop("*");
            else if (mishap == "Garble")
                game.Server.Garble("*");
            else
                foreach (string call in (string[])
                    ["Platform.checkAssetBundle", "Account.createAuthentication", "Account.createAccount", "Account.login",
                        "Game.getStageStatus"])
                    game.Server.Delay(call, 30);

            // Without this a mishap that never reached the player would pass unnoticed.
            Assert.Contains(game.ReachLobby(Nickname), static said => said.Contains("try again", StringComparison.OrdinalIgnoreCase));
            game.WaitFor(Nickname);
            return UserControl.ObjectID;
        }
    }

    [Fact]
    public void ADownloadOfWhichNothingComesIsGivenUpAndTriedAgain()
    {
        using var game = GameRun.FirstStart(hasDownloads: false);
        game.Server.SilenceMedia(600);
        // Agreeing to the popup starts the next attempt. The second round shows that a retry can
        // fail in the same way, and the count that no load of the failed attempt is still queued.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            game.GoOnUntil(() => game.Shows("The download stopped"), Nickname);
            game.Wait(2);
            Assert.Equal(0, WWWFile.GetLoadWaitCount());
            game.Agree<Popup>();
        }
        game.Server.Behave();
        game.ReachLobby(Nickname);
        Assert.NotEmpty(Absences.Take());
    }

    [Fact]
    public void AClockThatALateAnswerHasSetIsSetAgainEvenIfThatFailsOnce()
    {
        using var game = GameRun.NewPlayer();
        // Ordered during the restart, so that the timestamp call of the new start is the one
        // delayed.
        game.RestartToLogos(() => game.Server.Delay("Platform.getTimestamp", 8));
        game.WaitUntil(static () => NetworkControl.IsDone, "The late answer");
        game.Server.Refuse("Platform.getTimestamp");
        Assert.Contains(game.ReachLobby(), static said => said.Contains("try again", StringComparison.OrdinalIgnoreCase));
        // Test time minus game time: a game 0.3 seconds behind passes, one a second behind or
        // slightly ahead fails. The limit is too narrow for a clock still set by the late answer.
        Assert.InRange((TestTime.Date.GetUtcNow() - DateTimeOffset.FromUnixTimeMilliseconds(TimeControl.RealTimeMs)).TotalSeconds, 0, 0.5);
    }

    [Fact]
    public void TheGamesOwnServerMayTakeLongToStartAndToStartAnew()
    {
        using var game = GameRun.NewPlayer();
        var start = new TaskCompletionSource();
        // The server counts as not ready until the source is completed, so the test decides how
        // long the start takes.
        game.RestartToLogos(() => ServiceSettings.Ready = start.Task);
        WaitInVain();
        start.SetResult();
        game.ReachLobby();

        // A completed source can't be used again, so the second start needs its own. The
        // assignment keeps it in start, where SetResult finds it.
        ServiceSettings.Ready = (start = new TaskCompletionSource()).Task;
        game.Touch("BtnPost");
        WaitInVain();
        start.SetResult();
        game.WaitForPopup<Popup>();

        // Waiting must show its notice yet raise no popup, however long it lasts; an error would
        // take the focus.
        void WaitInVain()
        {
            game.WaitFor("Still waiting for an answer");
            game.Wait(60);
            Assert.Null(Popup.Focused);
        }
    }

    [Fact]
    public void ASignInThatCantBeFinishedIsGivenUpForGood()
    {
        using var game = GameRun.NewPlayer();

        // As left by a game that ended between a Google player's account and the sign-in to it.
        SocialPlatform.Google.Step = LinkStep.SignsInNext;
        game.Restart();
        game.RestartToLogos();
        // Only the usual greetings may appear. A message about the sign-in would mean that the
        // first restart had not given it up for good.
        Assert.All(game.ReachLobby(), static said => Assert.Matches("^(News|A gift for joining) ", said));
    }

    [Fact]
    public void TheSeasonedPlayerHasWhatTheServerKnowsAlsoAfterANightsSleep()
    {
        using var game = GameRun.Seasoned();
        game.AssertInStepWithServer();
        // So long a sleep sends the game back to the title. The check before it makes sure that a
        // difference found afterwards comes from the sleep.
        game.Sleep(TimeSpan.FromHours(14));
        game.WaitFor(SCENE_TYPE.Title);
        game.ReachLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ADateThatIsSetBackOrForthChangesTheDayButNoRecord()
    {
        using var game = GameRun.Seasoned();
        // The shifts add up: half a minute on, ten minutes back, then 2880 minutes back, which
        // leaves the clock about 2889.5 minutes behind. Only the last is large enough to start the
        // game anew.
        foreach ((double minutes, bool restarts) in ((double, bool)[])[(0.5, false), (-10, false), (-2 * 24 * 60, true)])
        {
            TestTime.Date.AdjustTime(TestTime.Date.GetUtcNow().AddMinutes(minutes));
            // The game gets one frame to notice the new date before anything is expected of it.
            game.Step();
            if (restarts)
                game.WaitFor(SCENE_TYPE.Title);
            game.ReachLobby();
            game.OpenSongs();
            game.BackToLobby();
            Assert.InRange(TimeControl.CurrentTime - Clock(), TimeSpan.FromSeconds(-2), TimeSpan.FromSeconds(2));
            Assert.NotEqual(0, Lobby.RecordControl.AchievementMusicCount);
            // The next change of day has to follow the clock back as well: on 8 March it must lie
            // on 9 March.
            Assert.Equal(TimeControl.CurrentTime.Date.AddDays(1), Events.EventAttendanceControl.ChangeDayTime.Date);
            game.AssertInStepWithServer();
        }

        // The game's day is nine hours ahead of UTC: 16:00 UTC on the 1st is 01:00 on the 2nd.
        static DateTime Clock() => TestTime.Date.GetUtcNow().UtcDateTime.AddHours(9);
    }

    [Fact]
    public void ADateThatIsSetBackDuringASignInOrASongStartsTheGameAnewAfterwards()
    {
        using var game = GameRun.Seasoned();
        game.RestartToLogos();
        game.WaitUntil(static () => SceneInstance is TitleScene { State: (int)TitleScene.STATE.LoadingDone }, "The sign-in");
        SetBack();
        // The lobby comes first and the title after it: the restart waits until the sign-in has
        // run its course.
        game.WaitUntil(static () => SceneId == SCENE_TYPE.Lobby, "The way to the lobby");
        game.WaitFor(SCENE_TYPE.Title);
        game.ReachLobby();

        game.StartSong(101);
        // The same holds within a song. Play and result go on to their end, and only leaving for
        // the lobby leads to the title.
        SetBack();
        game.PlaySong();
        game.PassResult();
        game.LeaveResult("BtnLobby");
        game.WaitFor(SCENE_TYPE.Title);
        game.ReachLobby();
        game.AssertInStepWithServer();

        static void SetBack() => TestTime.Date.AdjustTime(TestTime.Date.GetUtcNow().AddDays(-2));
    }

    [Fact]
    public void AMachineThatSleepsAgainWhileTheGameStartsAnewStillGetsThere()
    {
        using var game = GameRun.Seasoned();
        foreach (int frames in (int[])[1, 12, 20, 40])
        {
            game.Sleep(TimeSpan.FromHours(1));
            // Places the second sleep in the frame named: for 12, eleven frames pass after the
            // first sleep; for 1, none.
            game.Step(frames - 1);
            game.Sleep(TimeSpan.FromHours(1));
            game.WaitUntil(static () => GameRun.IsIn(SCENE_TYPE.Title), $"The title, after a second sleep in frame {frames},");
            game.ReachLobby();
        }
    }

    [Fact]
    public void WhoeverMinimisesTheWindowOnTheWayComesBackToMusic()
    {
        using var game = GameRun.Seasoned();
        game.RestartToLogos();

        // A scene rests while nobody looks, but a sign-in that has begun goes on.
        game.WaitUntil(static () => SceneInstance is TitleScene { State: (int)TitleScene.STATE.LoadingDone }, "The sign-in");
        MinimiseUntil(static () => SceneId == SCENE_TYPE.Lobby);
        game.ReachLobby();
        Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, StateOf(AssetControl.BGM_MAIN));

        game.Touch("BtnStore");
        MinimiseUntil(static () => StoreAssist.IsViewingStore);
        game.Wait(1);
        Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, StateOf(AssetControl.BGM_SHOP));
        game.BackToLobby();
        Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, StateOf(AssetControl.BGM_MAIN));

        game.OpenSongs();
        game.ChooseSong(101);
        game.Touch("BtnStart");
        game.Touch("BtnOk");
        game.WaitUntil(() => game.CanTouch("BtnOk"), "The downloaded song");
        game.Touch("BtnOk");
        MinimiseUntil(static () => SceneId == SCENE_TYPE.IngameLoading);
        // A combo above zero proves that the song has begun, so its track has audio to ask about.
        game.PlaySong(until: () => game.Track.ComboCount > 0);
        Assert.Equal(MiniAudioCS.MINA_STATE_PLAYING, MiniAudioCS.GetState(game.Track.AudioHandle));

        // Resumes only after the awaited scene has come and some more time has passed, so the
        // arrival itself, with the start of its music, happens while paused.
        void MinimiseUntil(Func<bool> isSo)
        {
            AppEvents.Pause(true);
            game.WaitUntil(isSo, "What comes while nobody looks");
            game.Wait(5);
            AppEvents.Pause(false);
        }

        // A tune without a player is asked for as handle -1, so that it shows in the comparison
        // and not as a null reference.
        static int StateOf(string music) => MiniAudioCS.GetState(BgmPlayer.GetAt(BgmPlayer.FindIndex(music))?.Handle ?? -1);
    }
}
