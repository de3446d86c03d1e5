/*
 * Plays songs frame by frame and checks what surrounds the notes: memory, pauses, failed starts
 * and the calibration of the judgement. Most of the control lies in GameRun.PlaySong, which takes
 * either a condition to stop at or a function that says how far off each note is struck. The
 * allocation test runs its own loop instead, so that it measures nothing but the game's frame.
 * Resume, Begin, Leave and InTheLobby are local helpers that check the state as well as change it,
 * so their order within a test matters.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Ui.Kit;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

public sealed class TrackJourneys
{
    /// <summary>The second song has several tempos. In the third an artist speaks of the fevers.</summary>
    [Theory]
    [InlineData(201, Difficult.HARD, false)]
    [InlineData(1101, Difficult.NORMAL, false)]
    [InlineData(201, Difficult.HARD, true)]
    public void FromTheFirstNoteToTheLastNothingIsAllocated(int song, Difficult difficulty, bool hasVoice)
    {
        using var game = GameRun.Seasoned();
        // The voice comes from an artist pack, which has to be downloaded and in use before the
        // song starts.
        if (hasVoice)
        {
            game.OpenArtistPacks();
            game.TouchArtistPack(1, "BtnEquip");
            game.AgreeToDownload();
            game.WaitUntil(static () => Accounts.UserControl.ArtistPackCode == 1, "The pack in use");
            game.WaitForStore();
            game.Touch("BtnX");
        }

        game.StartAnySong(song, difficulty);
        game.WaitForSong();

        // Every fever level, a broken one, good hits and the siren all come up.
        Note[] notes = [.. game.Track.Notes.Where(static note => note.IsPlayNote)];
        // Null leaves a note out, a number strikes it that many seconds off. Notes 121, 132, 143
        // and 154 are left out. Note 136 is struck 0.17 off, as is 187, which 11 divides too but
        // which lies outside the range.
        var hands = new KeyPlayer(
            game.Track, note => note.Id is > 120 and < 160 && note.Id % 11 == 0 ? null : note.Id % 17 == 0 ? 0.17f : 0);
        List<string> allocations = [];
        bool hasSpoken = false;

        // The runtime allocates when it compiles a program's first press.
        KeyPlayer.Report(isDown: true, KeyPosition.Space);
        KeyPlayer.Report(isDown: false, KeyPosition.Space);
        game.WaitUntil(() => notes[0].Pos01 > 0.9f, "The first note");
        int lineBefore = VoiceControl.CurrentPlaySoundID;

        // When a collection ends in the background, the runtime counts the unused rest of this thread's room as allocated. A full one
        // leaves no such rest.
        GC.Collect();
        // Hands and clock move before the count is read, so only what Frame.Step allocates on this
        // thread is measured. Using game.Step here would count the test's own work.
        while (!notes[^1].IsJudged && !game.Track.IsGameOver)
        {
            hands.BeforeFrame();
            TestTime.PassFrame();
            double now = TestTime.Seconds;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(now);
            if (GC.GetAllocatedBytesForCurrentThread() - before is > 0 and long bytes)
                allocations.Add($"{bytes} bytes at {game.Track.Sequencer!.Sec:0.00} s");
            // A line may end before the song does, so one change of the ID is remembered to the
            // end.
            hasSpoken |= VoiceControl.CurrentPlaySoundID != lineBefore;
        }

        Assert.True(allocations.Count == 0, string.Join(", ", allocations.Take(40)));
        Assert.Equal((false, hasVoice), (game.Track.IsGameOver, hasSpoken));
        // The first two judgements must both have come up, or the planned misses and late hits
        // were not tested.
        Assert.DoesNotContain(0, game.Track.JudgementCount[..2]);
    }

    [Fact]
    public void APlayComesBackInStepFromAPauseTheBackgroundAndAStandstill()
    {
        using var game = GameRun.Seasoned();
        game.StartSong(101);
        game.PlaySong(until: () => game.Track.ComboCount == 1);
        // The keys are let go before the pause, so that none is still held while the song stands.
        KeyPlayer.LetGo();
        game.Touch(new System.Numerics.Vector2(1088, 600));
        Resume();

        AppEvents.Pause(true);
        game.Wait(2);
        AppEvents.Pause(false);
        Resume();

        // First only the game stands still, then the whole machine sleeps.
        foreach ((int seconds, Action<TimeSpan> pass) in new (int, Action<TimeSpan>)[]
        {
            (25, TestTime.Running.Advance), (25, TestTime.Sleep), (3600, TestTime.Sleep),
        })
        {
            float before = game.Track.Sequencer!.Sec;
            pass(TimeSpan.FromSeconds(seconds));
            game.Step();
            // The lost time must not move the song, be it 25 seconds or an hour.
            Assert.Equal(before, game.Track.Sequencer.Sec, 0.01);

            // The countdown would end too soon for a player who has just come back.
            game.Back();
            game.Wait(1);
            pass(TimeSpan.FromSeconds(seconds));
            game.Step();
            Resume();
        }

        game.PlaySong();
        Assert.Equal([0, 0, 0, game.Track.PlayNoteCount], game.Track.JudgementCount);
        game.WaitFor(SCENE_TYPE.Result);

        // Needs a paused song. Five seconds change nothing; Back then starts a countdown of three
        // seconds, so the song still stands after 2.9 and runs after 3.05. At the end the sound
        // and the track may differ by 2 ms at most.
        void Resume()
        {
            float stoodAt = game.Track.Sequencer!.Sec;
            game.Wait(5);
            game.Back();
            game.Wait(2.9);
            Assert.Equal((true, stoodAt), (game.Track.IsPaused, game.Track.Sequencer.Sec));
            game.Wait(0.15);
            Assert.False(game.Track.IsPaused);
            Assert.Equal(game.Track.AudioSyncSec, MiniAudioCS.GetSecTime(game.Track.AudioHandle), 0.002);
        }
    }

    [Fact]
    public void AChartThatDoesNotOpenLeadsBackToTheSongs()
    {
        using var game = GameRun.Seasoned();
        game.StartSong(101);
        string chart = Storage.WWWFile.DownloadPath.GetFileInstalledUri(
            GameControl.SelectedMusic!.SeqDownloadPath(Difficult.EASY), isRootSlash: true)!;
        File.WriteAllText(new Uri(chart).LocalPath, "chart 1\ntype 5");
        // The server refuses the files, so the broken chart cannot be replaced by a new download.
        game.Server.RefuseMedia();
        game.WaitForPopup<Popup>();
        Assert.Contains(".seq", Assert.Single(Absences.Take()));
        game.Touch("BtnOk");
        game.WaitForSongs();
        Assert.False(IngameLoadingDatas.IsSucceed(IngameLoadingScene.Datas));
    }

    [Theory]
    [InlineData("Game.stageStart", SCENE_TYPE.SelectMusic)]
    [InlineData("StarLeague.quorvaStageStart", SCENE_TYPE.SelectMusicStar)]
    public void AStartThatFindsNoHeadphoneLeadsBackToTheSongs(string call, SCENE_TYPE songs)
    {
        using var game = GameRun.Seasoned();
        game.Server.Answer(call, ResponseCode.NOT_ENOUGH_HEADPHONE);
        // The star league has its own way to a song, and its start is another call to the server.
        if (songs == SCENE_TYPE.SelectMusicStar)
        {
            game.OpenStarLeagueSongs();
            game.Touch("BtnStart");
            game.WaitForLoading();
        }
        else
        {
            game.StartSong(101);
        }

        game.WaitFor(songs);
        game.WaitFor("enough headphones");
    }

    [Fact]
    public void TheCalibrationRefusesWildTapsAndThenMovesTheJudgement()
    {
        using var game = GameRun.Seasoned();
        // This value differs from 0, to which Begin expects the calibration to be set, so the
        // later checks can tell whether the old one came back.
        Setting.Calibration = 0.1f;
        GameControl.SelectedMusicCode = 301;
        Begin();
        // Half of the notes are left out and the others struck 0.25 off. Such a round must leave
        // the old value.
        game.PlaySong(static note => note.Id % 2 == 0 ? null : 0.25f);
        Leave();
        Assert.Equal(0.1f, Setting.Calibration);

        Begin();
        game.PlaySong(static _ => -0.1f);
        // The round at -0.1 is thrown away. Were it mixed with the next, the result would lie near
        // 0.
        game.Touch("BtnAgain");
        game.PlaySong(static _ => 0.12f);
        // An offer alone changes nothing: the value is still 0 until it is applied, and Back
        // restores 0.1.
        game.PlaceOf("BtnApply");
        Assert.Equal(0, Setting.Calibration);
        game.Back();
        InTheLobby();
        Assert.Equal(0.1f, Setting.Calibration);

        // A player who taps nothing has not tried the new value.
        Begin();
        game.PlaySong(static _ => 0.12f);
        game.Touch("BtnApply");
        game.PlaySong(static _ => null);
        Leave();
        Assert.Equal(0.1f, Setting.Calibration);

        Begin();
        game.PlaySong(static _ => 0.12f);
        game.PlaceOf("BtnApply");
        game.Press(Key.Return);
        Assert.Equal(0.12, Setting.Calibration, 0.012);
        // The note's time moves with the new value: at 0.12 it is due at 4.22.
        Assert.Equal(4.1 + Setting.Calibration, game.Track.Notes[1].SecCali, 0.001);
        game.PlaySong();
        Leave();

        void Begin()
        {
            GameControl.PlayMode = GameControl.PLAYMODE_TYPE.AutoSync;
            PlayRoads.FadeToLoading(0.1f);
            game.WaitFor(SCENE_TYPE.Ingame);
            game.Touch("BtnStart");
            Assert.Equal((0, false), (Setting.Calibration, UICamera.EnableProcessTouch));
        }

        void Leave()
        {
            game.Touch("BtnDone");
            InTheLobby();
        }

        // Besides the scene, the play mode has to be back at Game with the song still chosen, or
        // the next normal play would start as a calibration.
        void InTheLobby()
        {
            game.WaitFor(SCENE_TYPE.Lobby);
            game.ReachLobby();
            Assert.Equal((GameControl.PLAYMODE_TYPE.Game, 301), (GameControl.PlayMode, GameControl.SelectedMusicCode));
        }
    }
}
