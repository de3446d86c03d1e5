/*
 * Opens the battle result scene with made-up scores and follows it through count-ups, bonus,
 * verdict and the ways out. OpenBattleResult takes the player's result and the rival's. The tests
 * then either wait the animation out or press the skip buttons, and PassBattleResult gets them
 * past the verdict. From there Back or BtnBattle leads on to the rank change, the next battle or
 * the lobby. Clock times, view fields and the analytics file serve as evidence.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Battle.MusicBattleResultScene;

namespace Glimmerix.Tests;

/// <summary>The result of a battle, from its count-ups to the ways out.</summary>
public sealed class BattleResultJourneys
{
    /// <summary>
    /// good is left out and stays 0, which is why the note counts further down read 200, 50, 0, 9.
    /// </summary>
    static PVPResultInfo Played(int score, int bonus = 0) =>
        new() { sperfect = 200, perfect = 50, miss = 9, score = score, bonusScore = bonus };

    /// <summary>
    /// Enough only for results without a bonus: a bonus brings a second animation with its own
    /// button, BtnSkipB.
    /// </summary>
    static void SkipToTheEnd(GameRun game)
    {
        game.Touch("BtnSkipA");
        game.PassBattleResult();
    }

    [Fact]
    public void ABonusTakesTheCrownAndTheWinPassesSomebody()
    {
        using var game = GameRun.Seasoned();
        long points = UserControl.RhythmPoint;
        // The player trails by 100,000 until the bonus makes it 1,100,000 against 1,000,000, so
        // the lead changes during the scene.
        MusicBattleResultView view =
            game.OpenBattleResult(Played(900_000, bonus: 200_000), new() { good = 4, miss = 255, score = 1_000_000 });
        double opened = Clock.Time;
        game.Wait(3.5);
        // Back must not cut the count-up short: the score is still only about half way to 900,000.
        game.Back();
        Assert.InRange(int.Parse(view.leftInfoView.topScore.Text.Replace(",", "")), 430_000, 490_000);

        game.WaitForBattleResult(STATE.SumScoreAnim);
        // The stages add up to 12.7 seconds. Arriving between 12.6 and 13 shows that none was
        // skipped or drawn out.
        Assert.InRange(Clock.Time - opened, 2 + 4 + 2.5 + 3 + 1.2 - 0.1, 13);
        Assert.Equal((23_050u, 0u), (view.leftInfoView.totalSkillScore.number.Value, view.rightInfoView.totalSkillScore.number.Value));
        // The crown is first on the right, for the higher score without bonus, and moves to the
        // left once the bonus is added.
        foreach (bool leads in new[] { false, true })
        {
            game.Wait(1.2);
            Assert.Equal((leads, !leads), (view.leftInfoView.crown.Active, view.rightInfoView.crown.Active));
        }

        Popup verdict = game.WaitForPopup<MusicBattleJudgmentPopup>();
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_VERDICT_WIN);
        // The verdict ignores Back as well, and the full total stays visible behind it.
        game.Back();
        Assert.True(verdict.IsOpened && game.Shows("1,100,000"));
        game.PassBattleResult();
        Assert.Equal(points + 1500, UserControl.RhythmPoint);

        game.Back();
        Popup passing = game.WaitForPopup<MusicBattleReversalPopup>();
        // OK becomes usable before or after the rows move, so both are awaited before touching it.
        game.WaitUntil(() => passing.BtnOkEnable && game.Shows("56 won"), "the rows to have changed places");
        game.Touch("BtnOk");
        game.ReachLobby();
        Assert.False(MusicBattleControl.IsRankUp);
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// The verdict compares totals including the bonus: 400 + 100 against 500 is a draw, 400 + 101
    /// against 500 is lost by a single point. A draw reports drawScoreUnder at 0 and
    /// drawScoreMoreThan at 500.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 500, 0, "500 500", "both", LocaleCodes.MUSIC_BATTLE_VERDICT_DRAW, "drawScoreMoreThan")]
    [InlineData(0, 0, 0, 0, "0 0", "both", LocaleCodes.MUSIC_BATTLE_VERDICT_DRAW, "drawScoreUnder")]
    [InlineData(400, 100, 500, 0, "500 500", "both", LocaleCodes.MUSIC_BATTLE_VERDICT_DRAW, "drawScoreMoreThan")]
    [InlineData(500, 0, 400, 101, "500 501", "right", LocaleCodes.MUSIC_BATTLE_VERDICT_LOSE, null)]
    [InlineData(500, 10, 400, 20, "510 400", "left", LocaleCodes.MUSIC_BATTLE_VERDICT_WIN, null)]
    public void SkippingEndsOnTheSameFigures(
        int own, int ownBonus, int other, int otherBonus, string scores, string lit, int verdict, string? report)
    {
        using var game = GameRun.Seasoned();
        AnalyticsLog.Connect("key");
        // Emptying the file after connecting keeps events from the start of the game out of the
        // count below.
        File.WriteAllText(AnalyticsLog.FilePath, "");
        MusicBattleResultView view = game.OpenBattleResult(Played(own, ownBonus), Played(other, otherBonus));
        game.Touch("BtnSkipA");
        if (ownBonus + otherBonus > 0)
            game.Touch("BtnSkipB");
        game.Step(10);

        (MusicBattleResultInfoView left, MusicBattleResultInfoView right) = (view.leftInfoView, view.rightInfoView);
        Assert.Equal(((int)STATE.EndAnim, scores), (SceneInstance!.State, $"{left.topScore.Text} {right.topScore.Text}"));
        Assert.Equal([200u, 50u, 0u, 9u], right.noteCounts.Select(static count => count.number.Value));
        // A draw lights both frames but gives nobody the crown.
        Assert.Equal((lit != "right", lit != "left"), (left.winFrame[0].Active, right.winFrame[0].Active));
        Assert.Equal((lit == "left", lit == "right"), (left.crown.Active, right.crown.Active));
        game.WaitFor(verdict);
        string[] draws = [.. File.ReadLines(AnalyticsLog.FilePath).Where(static line => line.Contains("musicbattle_result"))];
        // The lists are compared whole, so a draw must write exactly one matching line and a
        // decided battle none.
        Assert.Equal(report == null ? [] : [true], draws.Select(line => line.Contains($"{report}")));
    }

    [Fact]
    public void TheNextBattleOpensOverTheResultAndLeavingItLeadsToTheLobby()
    {
        using var game = GameRun.Seasoned();
        // Cleared beforehand, so that the next check can only pass if opening the result sets the
        // season again.
        MusicBattleControl.SetCurrentRewardSeasonCode(MusicBattleControl.NoSeason);
        game.OpenBattleResult(Played(1), Played(2));
        Assert.Equal(MusicBattleControl.CurrentSeasonCode, MusicBattleControl.CurrentRewardSeasonCode);
        SkipToTheEnd(game);
        game.Touch("BtnBattle");
        game.ReachPopup<MusicBattlePopup>();
        game.WaitFor("29");
        game.Touch("BtnX");
        game.WaitFor(SCENE_TYPE.Lobby);
    }

    [Fact]
    public void AfterTheSeasonsLastBattleTheLobbyTellsItsResult()
    {
        using var game = GameRun.Seasoned();
        game.OpenBattleResult(Played(1), Played(2));
        SkipToTheEnd(game);
        // The result is already on screen when the season runs out. Two more seconds carry the
        // clock past the end, so BtnBattle meets a closed season.
        game.Sleep(MusicBattleSeasonControl.Find(MusicBattleControl.CurrentSeasonCode)!.DisplayTerm.EndAt - TimeControl.CurrentTime);
        game.Wait(2);
        game.Touch("BtnBattle");
        game.WaitFor(LocalePopupControl.Find(PopupCodes.MUSIC_BATTLE_END_SEASON_POPUP)!.GetMessage(0));
        Assert.Contains(game.ReachLobby(), static said => said.Contains("Encore Cup is over."));
    }

    [Fact]
    public void WithoutResultsThereIsANoticeAndThenTheLobby()
    {
        using var game = GameRun.Seasoned();
        // A missing result for the rival is enough to replace the whole scene with a notice.
        game.OpenBattleResult(Played(1), other: null);
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_RESULT_MISSING);
        game.Touch("BtnOk");
        game.WaitFor(SCENE_TYPE.Lobby);
    }
}
