/*
 * Drives a simulated game through the arena: who may enter, what entering costs, how ranks are
 * numbered, and how rewards and the daily microphone arrive. Each test starts a GameRun first,
 * since the static controls it reads and changes belong to the running game. StagedArena then
 * supplies tables or results, and the test touches buttons or calls the arena code directly. The
 * checks read the static controls, the visible texts and, where money moves, the server's calls
 * and the reported events.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Tests;

/// <summary>The arena, closed as it is and opened with made-up tables.</summary>
public sealed class ArenaJourneys
{
    /// <summary>
    /// The steps build on each other and nothing is reset between them, so their order is part of
    /// the test. Each later code has to win over the conditions left behind by earlier steps.
    /// </summary>
    [Fact]
    public void TheCheckNamesTheFirstReasonAgainstEntering()
    {
        using var game = GameRun.Seasoned();
        // This has to come before the first step, which opens the arena and would remove the
        // notice.
        LobbyScene.OnArenaToggleJoin();
        game.WaitUntil(() =>
            game.Texts.Any(static text => text.StartsWith("The arena is closed", StringComparison.Ordinal)), "the notice");

        (Action Change, ResponseCode Code)[] steps =
        [
            (static () => StagedArena.Open(), OK),
            (static () => ArenaControl.EndTime = TimeControl.CurrentTime.AddMinutes(30), OK),
            (static () => ArenaControl.IsAvailableJoinArena = false, ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN),
            (static () => ArenaControl.LastLeagueWeeklyTotalScore = 12_500_000, ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN),
            (static () => ArenaControl.LastLeagueWeeklyTotalScore--, ARENA_LOW_ENTRY_SCORE),
            (static () => ArenaControl.LastLeagueWeeklyClass = null, ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN),
            (static () => ArenaControl.EndTime -= TimeSpan.FromSeconds(1), ARENA_CAN_NOT_ENTER_TIME),
            (static () => StagedArena.Open(StagedArena.Row(0, -7, 0), StagedArena.Row(1, 1, 7)), ARENA_IS_NOT_PROGRESS),
        ];
        // The boundaries lie one unit apart: with exactly 30 minutes left entry is OK, one second
        // less gives ARENA_CAN_NOT_ENTER_TIME. A score of 12,500,000 still fails on the grade,
        // while 12,499,999 fails on the score.
        foreach ((Action change, ResponseCode code) in steps)
        {
            change();
            Assert.Equal(code, ArenaJoinAssist.CheckArenaJoinResponseCode());
        }
    }

    [Fact]
    public void TheNextArenaIsTheLeaguesOwnAndHasYetToBegin()
    {
        using var game = GameRun.Seasoned();
        // Row 3, beginning at 5, must be chosen. Row 0 begins later, at 9, row 1 begins sooner but
        // belongs to CLASS_M1, and row 2 began at -3.
        StagedArena.Open(
            StagedArena.Row(0, 9, 12), StagedArena.Row(1, 1, 2, LeagueWeeklyClass.CLASS_M1), StagedArena.Row(2, -3, -1),
            StagedArena.Row(3, 5, 8));
        Assert.Equal(ArenaInfoControl.Find(3)!.ArenaStartTime, ArenaInfoControl.FindNextArenaTime(ArenaControl.EntryLeague));
        // DateTime.MaxValue stands for "no arena to come" in a league without rows.
        Assert.Equal(DateTime.MaxValue, ArenaInfoControl.FindNextArenaTime(LeagueWeeklyClass.CLASS_M2));
        // Ranks count from 0, and a tier covers a span: 3 and 7 both give code 3, 8 and 900 both
        // give code 4.
        Assert.Equal(
            [0, 1, 3, 3, 4, 4], new[] { 0, 1, 3, 7, 8, 900 }.Select(static rank => (int)ArenaRewardControl.FindDetailInfo(rank)!.Code));
    }

    [Fact]
    public void EnteringAsksForWhatIsLackingAndThenTakesBothFees()
    {
        using var game = GameRun.Seasoned();
        ArenaInfoData row = StagedArena.Row(0, -1, 4);
        int diamonds = UserControl.Diamond;
        long points = UserControl.RhythmPoint;
        // One diamond more than the player owns is the smallest shortage there can be.
        row.entryFeeValue1 = diamonds + 1;
        StagedArena.Open(row);
        List<(int, ArenaWeeklyClass?)> answers = [];
        new ArenaJoinAssist((_, code, arena) => answers.Add((code, arena))).OpenArenaJoinPopup();

        game.Touch("BtnOk");
        game.WaitUntil(() => game.Texts.Any(static text => text.Contains("can't pay the entry fee for the Masters arena")), "the shortage");
        // The staged row is changed in place while the shortage is showing, so the reopened popup
        // meets a fee that takes exactly all the diamonds.
        row.entryFeeValue1 = diamonds;
        game.Touch("BtnCancel");
        game.WaitForPopup<ArenaJoinPopup>();
        // The shortage has to be found before any request goes out.
        Assert.DoesNotContain("Arena.enterArena", game.Server.Calls);

        // The pretended reply is an empty object and carries no balances, so the amounts checked
        // below can't come from it.
        game.Server.Pretend("Arena.enterArena", new { });
        game.Touch("BtnOk");
        game.WaitUntil(() => answers.Count > 0, "the answer");
        // Comparing the whole list also proves that the callback ran just once.
        Assert.Equal([((int)OK, ArenaWeeklyClass.CLASS_M)], answers);
        Assert.Equal((0, points - StagedArena.Points), (UserControl.Diamond, UserControl.RhythmPoint));
        game.AssertReported("useDia quantity ARENA_join", "useRP quantity ARENA_join");
    }

    /// <summary>
    /// own is the player's index among the rows, or -1 when absent. The week holds its first row
    /// apart, so its list begins at 17 - (4 - 1) = 14. The final ranking puts 0 1 2 in front, so
    /// the rest begins at 17 - (4 - 3) = 16. Without the player both counts start from 0.
    /// </summary>
    [Theory]
    [InlineData(4, 17, 14, "0 1 2 16 17 18 19 20 21 22")]
    [InlineData(0, 0, 1, "0 1 2 3 4 5 6 7 8 9")]
    [InlineData(-1, 17, 0, "0 1 2 0 1 2 3 4 5 6")]
    public void APartOfTheRankingIsNumberedAroundThePlayer(int own, int myRank, int weekBegins, string finalRanks)
    {
        using var game = GameRun.Seasoned();
        StagedArena.SetWeek(own, myRank);
        Assert.Equal(Enumerable.Range(weekBegins, 9), ArenaControl.RankingList.Select(static entry => entry.Rank));
        // ListIndex runs against the rank: the best rank in the list has 9, the last has 1.
        Assert.Equal(Enumerable.Range(1, 9).Reverse(), ArenaControl.RankingList.Select(static entry => entry.ListIndex));
        Assert.Equal(own < 0 ? null : myRank, ArenaControl.MyRanking?.Rank);
        // Seven slots have a song, and the two beyond them answer -1 instead of failing.
        Assert.Equal([501, 201, 101, 102, 301, 401, 601, -1, -1],
            Enumerable.Range(0, 9).Select(slot => (int)ArenaControl.RankingFirst!.GetRecordMusic(slot)));
        Assert.NotNull(ArenaControl.RankingFirst!.CardItem);

        ArenaControl.Reward ended = StagedArena.FinalRanking(own, myRank);
        Assert.Equal(finalRanks, string.Join(' ', ended.RankingList.Select(static entry => entry.Rank)));
        Assert.Equal(own < 0 ? null : myRank, ended.MyRanking?.Rank);
    }

    [Fact]
    public void FirstPlaceIsHeldForItsFanfareAndThenPaid()
    {
        using var game = GameRun.Seasoned();
        StagedArena.Open();
        int ends = 0;
        // The reward is fetched from the server first, so that the final balance can be compared
        // with the server's.
        ArenaRewardAssist.OpenRankingPopup(
            StagedArena.FinalRanking(0, 0, [.. game.Fetch("FreeDiamond 30", GrantTags.Arena)]), () => ends++);
        Popup ranking = game.WaitForPopup<ArenaRankingPopup>();
        game.Wait(1);
        // Back is refused while the fanfare plays. The X button's appearance marks the moment from
        // which it works.
        ranking.OnBack();
        Assert.True(ranking.IsOpened);

        game.WaitUntil(() => ranking.BtnXVisible, "the end of the fanfare");
        game.Back();
        game.TakeRewards();
        Assert.Equal(1, ends);
        game.AssertInStepWithServer();
        game.AssertReported("earnDia quantity FREE_arenaRankingReward");
    }

    [Fact]
    public void TheMicrophoneComesWithEachNewDayUntilChargingEnds()
    {
        using var game = GameRun.Seasoned();
        ArenaView page = StagedArena.ShowPage(game);
        // The page reads both times through functions, so assigning now moves its clock without
        // waiting. It starts at 23:00 on the day the microphone was taken.
        DateTime taken = new(2027, 3, 31, 9, 0, 0), now = taken.AddHours(14);
        List<bool> told = [];
        page.BindEvent(ArenaView.EVENT.UseReceiveMic, (_, isDue) => told.Add((bool)isDue!));
        page.Refresh(new()
        {
            isArenaMyEnterState = true, timeFunc = () => now, micRefreshTimeFunc = () => taken,
            Impossible_micRefreshTime = taken.AddDays(2), leagueEndTime = now + new TimeSpan(3, 2, 3, 4),
        });
        Assert.Equal("03:02:03:04", page.remainingTime.remainingTime.Text);

        // One hour on it is midnight, a new day, and the microphone is due. At exactly two days
        // after taken charging has ended, so it no longer is, though the league still runs.
        foreach ((DateTime time, bool isDue) in new[] { (now, false), (now.AddHours(1), true), (taken.AddDays(2), false) })
        {
            now = time;
            game.Step(2);
            Assert.Equal((isDue, isDue), (page.btnMic.Interactable, page.newMarkMic.Active));
        }
        // The event tells the first state and then each change, and is not repeated on frames in
        // between.
        Assert.Equal([false, true, false], told);
    }

    [Theory]
    [InlineData("BtnOk", GameControl.LEAGUE_TYPE.Arena)]
    [InlineData("BtnCancel", GameControl.LEAGUE_TYPE.Weekly)]
    public void OnlyOkKeepsTheChoiceOfTheArena(string button, GameControl.LEAGUE_TYPE kept)
    {
        using var game = GameRun.Seasoned();
        string ok = LocaleControl.GetString(LocaleCodes.COMMON_OK);
        ViewControl.OpenPopup<ArenaSelectMusicPopup>(new ArenaSelectMusicPopup.Params { btnOkText = ok, btnCancelText = ok });
        Popup choice = game.WaitForPopup<ArenaSelectMusicPopup>();
        game.Settle();
        // OK stays disabled until something is chosen, so the touch on ArenaSelect must come
        // before the button.
        Assert.False(choice.BtnOkEnable);
        game.Touch("ArenaSelect");
        game.Touch(button);
        game.Settle();
        Assert.Equal((false, kept), (choice.IsOpened, GameControl.LeagueMode));
    }
}
