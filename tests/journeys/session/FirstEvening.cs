using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Settings;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Session.IngameTutorial.STATE;

namespace Glimmerix.Tests;

/// <summary>A new player, from the first start to the first reward.</summary>
public sealed class FirstEvening
{
    [Fact]
    public void ANewPlayerLearnsGetsCardsPlaysASongAndIsPaid()
    {
        using var game = GameRun.FirstStart();
        game.StartTutorial();
        List<(IngameTutorial.STATE, double)> steps = [];
        game.PlaySong(until: () =>
        {
            if (steps.Count == 0 || steps[^1].Item1 != GameRun.Tutorial.State)
                steps.Add((GameRun.Tutorial.State, Math.Round(game.Track.Sequencer!.Measure, 1)));
            return false;
        });
        Assert.Equal([0, 1, 6.5, 11, 14.5, 19, 22.5, 27, 30.5], steps.Take(9).Select(static step => step.Item2));
        Assert.Equal(game.Track.PlayNoteCount, game.Track.JudgementCount[(int)Note.JUDGEMENT.SuperPerfect]);
        game.Touch("done");

        game.ReachGroupChoice();
        game.ChooseFirstGroup();
        game.TakeRewards();
        game.Touch("Let's go");
        game.ReachLobby();
        Assert.Equal((true, true, 30), (TutorialControl.InGameTutorialDone, TutorialControl.IsCompleted, InventoryControl.CardMap.Count));

        (int headphones, long points) = (UserControl.Headphone, UserControl.RhythmPoint);
        game.StartSong(101);
        game.PlaySong();
        List<string> popups = game.PassResult();
        Assert.Equal(("NewRecordPopup", "RewardPopup"), (popups[0], popups[^1]));
        Assert.Contains("CardGetPopup", popups);
        Assert.Equal((headphones - 1, 31), (UserControl.Headphone, InventoryControl.CardMap.Count));
        Assert.True(
            UserControl.RhythmPoint >= points + GameControl.ResultsInstance!.GameMoney + GameControl.ResultsInstance.GameMoneyLevelBonus);

        game.LeaveResult("BtnLobby");
        game.ReachLobby();
        game.AssertInStepWithServer();
        int score = GameControl.ResultsInstance.TotalScore;
        game.Restart();
        Assert.Equal((score, 3), (GameControl.GetRecord(101)!.highscore, GameControl.GetMusicStarCount(101, Difficult.EASY)));
        Assert.True(GameControl.IsAllSuperPerfectCleared(MusicControl.GetData(101), Difficult.EASY));
    }

    [Fact]
    public void TheGuidedSongGoesOnWhenASkipIsTakenBackAndEndsWhenItIsNot()
    {
        using var game = GameRun.FirstStart();
        game.StartTutorial();
        game.PlaySong(until: static () => GameRun.Tutorial.State == Step2_1_TouchNote);
        game.Touch("skip");
        float paused = game.Track.Sequencer!.Sec;
        game.Touch("Cancel");
        game.Wait(2);
        Assert.Equal(paused, game.Track.Sequencer.Sec);

        game.PlaySong(until: static () => GameRun.Tutorial.State == Step2_2_TouchNoteEnd);
        game.Touch("skip");
        game.Touch("OK");
        game.Sleep(TimeSpan.FromSeconds(5));
        game.Wait(1);
        Assert.Equal((Step6_Congratulations, false), (GameRun.Tutorial.State, game.Track.Sequencer.IsPlaying));
        game.Touch("done");
        game.WaitFor(SCENE_TYPE.Title);
        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains("learn by playing"));
    }
}
