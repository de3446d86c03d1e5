/*
 * Covers the battle season's screen, from opening it to the request for a rival, and the lobby's
 * season messages. Most tests run a simulated game against a server whose answers, delays and
 * stored plays they control, and move time to reach a boundary such as midnight or the season's
 * end. MusicBattleAssist.Instance exists while the flow runs and must be null once it has ended.
 * The last two tests need no game and check pure calculations: opening hours and the layout of
 * reward tiers.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Server;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Storage.PopupCodes;
using Code = Glimmerix.Net.ResponseCode;

namespace Glimmerix.Tests;

/// <summary>The season's screen up to the search, and what the lobby says when a season begins or ends.</summary>
public sealed class BattleSeasonJourneys
{
    const string GetRank = "MusicBattle.getRank", Search = "MusicBattle.startSearch", Result = "MusicBattle.getMyRankAndReward";

    /// <summary>
    /// Looked up anew at each use, so it follows the current season code. It can't be used when
    /// that code has no season.
    /// </summary>
    static MusicBattleSeasonControl.Data Season => MusicBattleSeasonControl.Find(MusicBattleControl.CurrentSeasonCode)!;

    static string Notice(int popup) => LocalePopupControl.Find(popup)!.GetMessage(0);

    /// <summary>
    /// Waiting for the text first makes sure that OK belongs to the expected notice, and settling
    /// lets it close before the next touch.
    /// </summary>
    static void Acknowledge(GameRun game, string notice)
    {
        game.WaitFor(notice);
        game.Touch("BtnOk");
        game.Settle();
    }

    /// <summary>
    /// Writes into the season's own row, so the running screen sees the new hours. Only the first
    /// window is replaced.
    /// </summary>
    static void SetHours(string from, string to) =>
        (Season.model.playableTimeStart01, Season.model.playableTimeEnd01) = (from, to);

    [Fact]
    public void TheScreenShowsTheSeasonAndComesBackFromWhereverItLeads()
    {
        using var game = GameRun.Seasoned();
        UriExecuteControl.OpenUri("gx://musicbattle", external: false);
        MusicBattlePopup popup = game.ReachPopup<MusicBattlePopup>();
        game.WaitFor("#6");
        Assert.All(["Top 19.4%", "10/10", "Daily\n00:00:00–23:59:59"], text => Assert.True(game.Shows(text), text));
        // The ranking has a fixed 100 rows, of which 31 are filled and the others are marked
        // empty.
        Assert.Equal((100, 31), (MusicBattleControl.MusicBattleCurrentData!.Ranking.Count,
            MusicBattleControl.MusicBattleCurrentData.Ranking.Count(static row => !row.isEmpty)));

        // Without a rank or a number of players there are dashes, not a percentage.
        Assert.Equal(("#-", "Top -%"), MusicBattleAssist.Standing(0, 0));
        game.Touch("BtnReward");
        game.WaitFor("30 ~ 59 won");

        // A tier that is alone in its row stays on the right.
        MusicBattleRewardPopup rewards = game.WaitForPopup<MusicBattleRewardPopup>();
        List<(MusicBattleRewardItemView.Params? Left, MusicBattleRewardItemView.Params Right)> rows =
            rewards.Shown.rows;
        rows[2] = (null, rows[2].Right);
        // The list was changed behind the view's back, and shows it only after a reload.
        rewards.list.Scroller.Reload();
        game.Settle();
        Assert.False(game.Shows("30 ~ 59 won"));
        Assert.Equal(PlaceOf("15 ~ 29 won"), PlaceOf("0 ~ 4 won"));
        game.Touch("BtnHelp");
        Acknowledge(game, Notice(MUSIC_BATTLE_REWARD_INFO_POPUP));
        game.Touch("BtnX");
        game.Touch("BtnDiamond");
        game.WaitForStore();
        game.Back();
        game.Touch("BtnHelp");
        // The guide is recognised by being a front popup other than the season's own.
        game.WaitUntil(() => Sight.FrontPopup is { } front && front != popup, "the guide");
        game.Settle();
        game.Back();

        game.Touch("BtnMusicList");
        game.WaitFor("Rock Paper Thunder");
        // Leaves one headphone, below the maximum, so the time until the next one has to replace
        // the "max" mark.
        UserControl.DecreaseHeadphone(UserControl.Headphone - 1);
        game.Step(10);
        Assert.Equal(("1", true, false), (popup.headphone.Text, popup.hdRemainingTime.Object.Active, popup.headphoneMax.Object.Active));
        game.Back();
        game.ReachLobby();
        Assert.Null(MusicBattleAssist.Instance);

        // Single also fails when a text is shown twice, so a position is never read from an
        // ambiguous match.
        static double PlaceOf(string text) => Assert.Single(Sight.Saying(text)).Transform.Position.X;
    }

    [Fact]
    public void TheStartButtonSaysWhyNotAndNeverSearchesInVain()
    {
        using var game = GameRun.Seasoned();
        // Arrives at 21:00 two days before the date of the season's end, which leaves two
        // midnights to cross before the season closes.
        game.ComeBackAfter(Season.DisplayTerm.EndAt.Date.AddDays(-2).AddHours(21) - TimeControl.CurrentTime);
        game.ReachLobby();
        // The plays are spent on the server before the screen opens, so the record it fetches
        // already says that none are left.
        game.OnServer(SpendAllPlays);
        MusicBattlePopup popup = game.OpenBattleSeason();
        game.Touch("BtnStart");
        Acknowledge(game, Notice(MUSIC_BATTLE_EXCEED_PLAY_COUNT_POPUP));

        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        // At 22:00 the window that closed at 21:30 opens again at 00:00, hence a countdown of just
        // under two hours.
        SetHours("00:00:00", "21:30:00");
        game.StayUntil(midnight.AddHours(-2));
        game.Touch("BtnStart");
        Acknowledge(game, Notice(MUSIC_BATTLE_NOT_PLAY_TIME_POPUP));
        game.WaitUntil(() => !popup.infoView.btnStart.Interactable, "the countdown");
        Assert.StartsWith("00:01:59:", popup.infoView.btnStartText.Text);

        // The countdown ends at midnight, and fetches the new day's plays by itself.
        game.StayUntil(midnight);
        game.WaitFor("10/10");

        // In a day's first seconds the server may still tell of yesterday's plays, and its answer may come late.
        game.StayUntil(midnight.AddDays(1).AddMinutes(-1));
        game.Back();
        game.Settle();
        game.OnServer(SpendAllPlays);
        GameRun.RunAhead();
        game.WaitUntil(() => TimeControl.CurrentTime > midnight.AddDays(1), "Midnight", 60);
        // The late answer keeps the old 0/10 on screen after the date has changed. Start must then
        // refuse for the day, not for the plays, and the new day's 10/10 follows.
        game.Server.Delay(GetRank, 8);
        popup = game.OpenBattleSeason();
        Assert.True(game.Shows("0/10"));
        game.WaitPast(midnight.AddDays(1));
        game.Touch("BtnStart");
        Acknowledge(game, Notice(MUSIC_BATTLE_NOT_MATCH_DAY_POPUP));
        game.WaitFor("10/10");

        // One second past the end the remaining time stays at zero and doesn't go negative, and
        // Start closes the flow.
        game.StayUntil(Season.DisplayTerm.EndAt.AddSeconds(1));
        Assert.Equal("00:00:00:00", popup.infoView.seasonRemaining.remainingTime.Text);
        game.Touch("BtnStart");
        Acknowledge(game, Notice(MUSIC_BATTLE_NOT_OPEN_POPUP));
        Assert.Null(MusicBattleAssist.Instance);
        // Holds for the whole test: none of the refusals above has cost a search request.
        Assert.DoesNotContain(Search, game.Server.Calls);
        game.ReachLobby();
        Assert.False(game.CanTouch("BtnBattle"));

        static void SpendAllPlays(Server.Call call)
        {
            for (int play = 0; play < 10; play++)
                Standings.SpendPlay(call);
        }
    }

    /// <summary>
    /// The last case accepts the first record and refuses the one fetched when the hours begin. The
    /// others refuse the very first.
    /// </summary>
    [Theory]
    [InlineData(Code.NOT_MUSIC_BATTLE_SEASON, MUSIC_BATTLE_NOT_OPEN_POPUP, false)]
    [InlineData(Code.NEED_TO_CALC_LAST_SEASON, MUSIC_BATTLE_GET_INFO_FAILED_POPUP, false)]
    [InlineData(Code.NOT_MUSIC_BATTLE_SEASON, MUSIC_BATTLE_NOT_OPEN_POPUP, true)]
    public void ARefusedRecordEndsTheFlowOnce(Code code, int notice, bool isRefresh)
    {
        using var game = GameRun.Seasoned();
        int ends = 0;
        if (!isRefresh)
            game.Server.Answer(GetRank, code);
        SetHours("14:30:00", "15:00:00");
        MusicBattleAssist.Open(() => ends++, closeCallback: null, isAutoOpenLobby: false);
        if (isRefresh)
        {
            game.ReachPopup<MusicBattlePopup>();
            game.Settle();
            // Set only after the screen has opened, or the refusal would hit the first request
            // instead of the refresh.
            game.Server.Answer(GetRank, code);
            game.StayUntil(Season.GetNextOpenTime());
        }

        Acknowledge(game, Notice(notice));
        // One callback, no flow and no popup left: a refusal must neither end the flow twice nor
        // leave the screen standing.
        Assert.Equal((1, null, null), (ends, MusicBattleAssist.Instance, Sight.FrontPopup));
    }

    [Fact]
    public void SongsAreFetchedWithThePlayersLeaveAndASecondTryAsksOnlyForTheRest()
    {
        using var game = GameRun.Seasoned();
        game.OpenBattleSeason();
        List<Music.MusicControl.Data> songs = MusicBattleControl.MusicBattleCurrentData!.Songs;
        game.Touch("BtnStart");
        Assert.Equal(4, game.WaitForPopup<MusicBattleDownloadPopup>().Shown.musicParams.Count);
        game.Touch("BtnCancel");

        WWWFile.DownloadPath chart = songs[^1].SeqDownloadPathMusicBattle;
        string url = chart.Url;
        // Only the last song's chart is made unreachable, so the other three songs can be
        // installed on the first try.
        chart.SetUrl(url.Replace("battle.seq", "gone.seq"), chart.Version);
        game.Touch("BtnStart");
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.FAILED_INSTALL_POP_TITLE);
        Assert.Contains("gone.seq", Assert.Single(Absences.Take()));
        // The address is put right before OK, which starts the second try.
        chart.SetUrl(url, chart.Version);
        game.Touch("BtnOk");
        MusicBattleDownloadPopup.Params rest = game.WaitForPopup<MusicBattleDownloadPopup>().Shown;
        // The rest is a single chart, so small that its size is shown as 0.0 MB.
        Assert.Equal((songs[^1].MusicName, "0.0 MB"), (Assert.Single(rest.musicParams).title, rest.downloadSize));
        Assert.DoesNotContain(Search, game.Server.Calls);

        // A refused search ends the test's flow at a known notice and shows that the search does
        // follow a complete download.
        game.Server.Answer(Search, Code.JOIN_DENIED);
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.SUCCEED_INSTALL_POP_TITLE);
        game.Touch("BtnOk");
        Acknowledge(game, LocaleControl.GetString(LocaleCodes.MUSIC_BATTLE_JOIN_DENIED));
        Assert.True(songs.All(static song => song.IsInstalledMusicBattle) && game.CanTouch("BtnStart"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhereSongsAreStreamedNobodyIsAskedAndAFailureClosesTheScreen(bool fails)
    {
        using var game = GameRun.Seasoned();
        game.Server.Stream();
        // The restart makes the game start over with the server's streaming setting.
        game.Restart();
        MusicBattlePopup popup = game.OpenBattleSeason();
        WWWFile.DownloadPath chart = MusicBattleControl.MusicBattleCurrentData!.Songs[0].SeqDownloadPathMusicBattle;
        if (fails)
            chart.SetUrl(chart.Url.Replace("battle.seq", "gone.seq"), chart.Version);
        // Prepared in both cases, but with a missing chart the download's notice has to come
        // first.
        game.Server.Answer(Search, Code.JOIN_DENIED);
        game.Touch("BtnStart");
        Acknowledge(game, LocaleControl.GetString(fails ? LocaleCodes.NET_DOWNLOAD_FAILED_POP_MSG : LocaleCodes.MUSIC_BATTLE_JOIN_DENIED));
        // A refused search leaves the screen open, a failed download closes it and records one
        // absence.
        Assert.Equal((!fails, fails ? 1 : 0), (popup.IsOpened, Absences.Take().Count));
    }

    [Fact]
    public void ASeasonsEndAndTheNextOnesStartAreEachToldOnce()
    {
        using var game = GameRun.Seasoned();
        // Each call passes through the lobby's popups, so it counts what is said on that visit
        // alone.
        int Told(string words) => game.ReachLobby().Count(said => said.Contains(words));

        // The first request for the old season's result is refused as not yet calculated. The new
        // season is announced all the same, and the result waits for the next visit.
        game.Server.Answer(Result, Code.NEED_TO_CALC_LAST_SEASON);
        game.ComeBackAfter(TimeSpan.FromDays(13));
        List<string> said = game.ReachLobby();
        Assert.Single(said, static popup => popup.Contains("Spotlight Cup"));
        Assert.DoesNotContain(said, static popup => popup.Contains("is over"));

        OpenScene(SCENE_TYPE.Lobby);
        game.Step(5);
        Assert.Equal(1, Told("Encore Cup is over."));
        Assert.False(MusicBattleControl.IsSeasonResult || MusicBattleControl.IsReqeustReward);

        game.RestartToLogos();
        // Neither cup may be mentioned after a restart, so what was told is remembered beyond the
        // session.
        Assert.Equal(0, Told(" Cup"));
        game.OpenPost();
        game.WaitFor("Your battle season reward");
    }

    /// <summary>
    /// opens is null when the time lies within a window. 22:00 to 02:00 runs over midnight, so
    /// 23:30 and 01:00 are both open. A window's last second counts, as 12:00:00 shows, and the
    /// windows needn't be in order. 1.10:00:00 means 10:00 tomorrow.
    /// </summary>
    [Theory]
    [InlineData("22:00:00-02:00:00", "23:30:00", null)]
    [InlineData("22:00:00-02:00:00", "01:00:00", null)]
    [InlineData("22:00:00-02:00:00", "12:00:00", "22:00:00")]
    [InlineData("18:00:00-20:00:00 10:00:00-12:00:00", "12:00:00", null)]
    [InlineData("18:00:00-20:00:00 10:00:00-12:00:00", "09:00:00", "10:00:00")]
    [InlineData("10:00:00-12:00:00 18:00:00-20:00:00", "13:00:00", "18:00:00")]
    [InlineData("10:00:00-12:00:00 18:00:00-20:00:00", "21:00:00", "1.10:00:00")]
    [InlineData("08:00:00-09:00:00 22:00:00-02:00:00", "10:00:00", "22:00:00")]
    public void GameAndServerAgreeOnTheHours(string hours, string time, string? opens)
    {
        var row = new System.Text.Json.Nodes.JsonObject();
        // A window such as 22:00:00-02:00:00 is cut by position: eight characters, the hyphen,
        // then the end. The number in the key counts from 1.
        foreach ((int index, string window) in hours.Split(' ').Index())
            (row[$"playableTimeStart0{index + 1}"], row[$"playableTimeEnd0{index + 1}"]) = (window[..8], window[9..]);
        var season = new MusicBattleSeasonControl.Data(new MusicBattleSeasonData
        {
            playableTimeStart01 = row.Text("playableTimeStart01"), playableTimeEnd01 = row.Text("playableTimeEnd01"),
            playableTimeStart02 = row.Text("playableTimeStart02"), playableTimeEnd02 = row.Text("playableTimeEnd02"),
        });
        DateTime day = new(2027, 3, 31), now = day + TimeSpan.Parse(time);

        // DateTime.MaxValue is the game's answer when it is open already. The server's calculation
        // gets the same row and the same time, in Seoul's offset, and must agree.
        Assert.Equal(opens == null ? DateTime.MaxValue : day + TimeSpan.Parse(opens), season.GetNextOpenTime(now));
        Assert.Equal(opens == null, new BattleSeason(row).IsOpenAt(new DateTimeOffset(now, Call.Seoul)));
    }

    /// <summary>
    /// The left column takes half, rounded down: of five, a and b go left and c, d and e right. The
    /// odd one has no left neighbour, written here as a space.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("a", " a")]
    [InlineData("abcd", "ac bd")]
    [InlineData("abcde", "ac bd  e")]
    public void TiersFillTheLeftColumnFirst(string tiers, string rows) => Assert.Equal(rows, string.Join(' ',
        MusicBattleRewardAssist.InColumns([.. tiers.Select(static tier => $"{tier}")])
            .Select(static row => (row.Left ?? " ") + row.Right)));
}
