/*
 * Covers the world records of a song from the popup down to the reward by post. Some tests page
 * through the seasons or let requests and downloads fail in a running game; others build a
 * WorldRecordPage or read a ranking file directly, to check places and bad input without going
 * through the popup. The last one fills the records on the server, notes the reward that the page
 * promises and compares it with what the letter brings after the season.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class WorldRecordJourneys
{
    /// <summary>
    /// Asks the popup anew at each call, since paging changes what is shown. The cast throws for
    /// any other kind of popup.
    /// </summary>
    static WorldRecordPage PageOf(Popup popup) => ((NewWorldRecordPopup)popup).Shown.page();

    [Fact]
    public void SeasonsArePagedThroughAndAFailureKeepsThePage()
    {
        using var game = GameRun.Seasoned();
        NewWorldRecordPopup popup = game.OpenWorldRecords(101);
        WorldRecordPage running = PageOf(popup);
        Assert.False(game.CanTouch("BtnRight"));
        // The rank of the player's own item is also the index of the player's row in the list.
        Assert.Equal(UserControl.Nickname, running.Rows[running.MyRecordItem.rank].nickname);

        // The page to the left has to be requested, and when that fails the same page object must
        // still be shown, not one built again.
        game.Server.Answer("Game.getMyWorldRecords", ResponseCode.MISSION_EXCEPTION);
        game.Touch("BtnLeft");
        game.WaitUntil(() => Popup.Focused != popup, "the notice");
        game.Touch("BtnOk");
        game.Settle();
        Assert.Same(running, PageOf(popup));

        // Spring seasons have one place, and the running one has a hundred again.
        while (PageOf(popup).PlaceRewards?.Count != 1)
        {
            // Goes back one season at a time until one has a single place reward, settling after
            // each touch so that the next check sees the new page.
            game.Touch("BtnLeft");
            game.Settle();
        }
        Assert.Equal(1, popup.ranking.Scroller.Source!.GetNumberOfCells(popup.ranking.Scroller));
        game.Touch("Holder");
        game.WaitForPopup<LeagueUserInfoPopup>();
        game.Touch("BtnOk");
        game.WaitForPopup<NewWorldRecordPopup>();
        // Pages forward until the button can't be touched any more, which is how the running
        // season was recognised at the start.
        for (; game.CanTouch("BtnRight"); game.Settle())
            game.Touch("BtnRight");
        Assert.Equal(100, popup.ranking.Scroller.Source!.GetNumberOfCells(popup.ranking.Scroller));

        game.Touch("BtnAllClose");
        game.Settle();
        Assert.Equal(0, Popup.OpenCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenTheFirstRequestFailsTheSongsOwnRecordsAreBack(bool isFile)
    {
        using var game = GameRun.Seasoned();
        game.OpenSongs();
        // The records can fail to come in two ways, as a refused download or as a failed request.
        // Song 301 is chosen for the first, and its own failure notice is awaited before going on.
        if (isFile)
        {
            game.Server.RefuseMedia();
            game.ChooseSong(301);
            game.WaitFor(LocaleCodes.FAILED_GETDATA_POP_TITLE);
        }
        game.Touch("BtnRecord");
        Popup records = game.WaitForPopup<MyRecordInfoPopup>();
        game.WaitFor("Not played");
        if (!isFile)
            game.Server.Answer("Game.getMyWorldRecords", ResponseCode.MISSION_EXCEPTION);
        game.Touch("BtnWorldRecord");
        game.WaitUntil(() => Popup.Focused != records, "the notice");
        game.Touch("BtnOk");
        game.Settle();
        // Ends the arranged failure, so that the second touch on the same button can open the
        // popup.
        game.Server.Behave();
        // Only the refused download is expected among the absences; a request that was answered
        // with an error leaves none.
        Assert.Equal(isFile, Absences.Take() is not []);
        game.Touch("BtnWorldRecord");
        game.WaitForPopup<NewWorldRecordPopup>();
        game.AssertSounds(game.Back);
        game.Settle();
        // Going back from the world records must end at the song's own records, where the button
        // can be used again.
        Assert.True(game.CanTouch("BtnWorldRecord"));
    }

    [Fact]
    public void ThePlayersBestTakesItsPlaceInAFileThatLacksIt()
    {
        using var game = GameRun.Seasoned();
        short season = WorldRecordControl.GetCurrentWorldRecordSeasonCode();
        // Times are in milliseconds, and a day has 86,400,000 of them. The entries are placed
        // relative to the season's start, so the test holds in whatever season it runs.
        long start = WorldRecordControl.FindSeasonData(season)!.StartAt.DateTimeToUnixTimeMs(), day = 86_400_000;
        // Scores from 2,000 down to 1,010, made on the tenth day; and one from before the season.
        MusicRankingControl.MusicRanking[] file =
            [Entry(0, 9999, start - day), .. Enumerable.Range(1, 100).Select(n => Entry(n, 2010 - 10 * n, start + 9 * day))];

        (int, int, int)[] cases = [(2001, 20, 0), (1990, 8, 1), (1990, 40, 2), (1011, 1, 99), (1010, 1, -1)];
        // The entry of 9,999 is older than the season and doesn't count. So 2001 takes place 0;
        // 1990 on day 8 goes ahead of the rival's 1990 from day 9, at 1, but on day 40 behind it,
        // at 2; 1011 takes the last place, 99; and 1010 gets no row.
        foreach ((int score, int days, int place) in cases)
        {
            var mine = new MyRecord { highscore = score, updatedAt = start + days * day };
            var page = new WorldRecordPage(MusicControl.GetData(101)!, season, file, mine, rank: 250, achievementCount: 0);
            // With a row the rank is the row's index. Without one the rank stays at the 250 that
            // was passed in.
            Assert.Equal((place, place < 0 ? 250 : place), (page.Rows.FindIndex(static row => row.isSelect), page.MyRecordItem.rank));
        }

        // Where nobody has played, all places are free.
        Assert.Equal(
            100, new WorldRecordPage(MusicControl.GetData(101)!, season, [], myRecord: null, rank: -1, achievementCount: 0).Rows.Count);

        static MusicRankingControl.MusicRanking Entry(int number, int score, long time) =>
            new(number, new MusicRank.Item
            {
                objectID = 900_000 + number, nickname = $"Rival{number}", highscore = score,
                updatedAt = time
            });
    }

    /// <summary>
    /// Text that parses as the wrong thing and text that doesn't parse at all are treated alike:
    /// Read returns null and doesn't throw.
    /// </summary>
    [Theory]
    [InlineData("""{"ranking":[]}""")]
    [InlineData("null")]
    [InlineData("[null]")]
    [InlineData("<html>")]
    public void AFileThatIsNoListIsAFailedDownload(string body) => Assert.Null(MusicRankingControl.Read(body, MusicRank.Type.Full));

    [Fact]
    public void ASeasonPaysWhatItsPagePromisedOnceByPostHoweverLateThePlayerComesBack()
    {
        const string Subject = "Your world record reward";
        using var game = GameRun.Seasoned();
        WorldRecordControl.Data season = WorldRecordControl.FindSeasonData(WorldRecordControl.GetCurrentWorldRecordSeasonCode())!;
        // Seasons with Version set have no achievement reward to count towards, and the others
        // count up to the number of songs.
        Assert.All(WorldRecordControl.GetWorldRecordCodes(3).Select(static code => WorldRecordControl.FindSeasonData(code)!),
            static one => Assert.Equal(one.Version ? 0 : MusicControl.MusicCount, one.MaxRewardAchieveCount));

        // Hidden songs are ranked, too, so a player can have more records than the list has songs.
        game.OnServer(call => call.Database.Execute(
            "INSERT OR IGNORE INTO songBests VALUES (@Player, @song, @span, @SeasonCode, 1000000, 0, 3, @NowMs, '[]')",
            MusicControl.Map.Keys.Select(song =>
                new { call.Player, song, span = Server.RecordSpan.Season, season.SeasonCode, call.NowMs }).ToArray()));
        // There is now a record for each song in the map, but the count has to stop at the
        // maximum, and the promised quantity is taken from that full state.
        WorldRecordRewardView.Param reward = PageOf(game.OpenWorldRecords(101)).AchievementReward!;
        Assert.Equal(reward.maxCount, reward.count);
        int promised = reward.availiableRewardQuantity;
        game.Touch("BtnReward");
        game.WaitFor($"{promised}");
        // Clears the post, so that the letters counted and opened below are the ones that come
        // after this point.
        game.OnServer(static call => call.Database.Execute("DELETE FROM messages"));

        // ComeBackAfter takes a span, so the moment 400 days past the season's end is turned into
        // its distance from now.
        game.ComeBackAfter(season.EndAt.AddDays(400) - TimeControl.CurrentTime);
        game.ReachLobby();
        Assert.Equal(season.PeriodText, WorldRecordControl.FindSeasonData(season.SeasonCode)!.PeriodText);
        Assert.Equal(1, Letters());
        int diamonds = UserControl.Diamond;
        game.OpenPost();
        game.ScrollTo(Subject, "Messages");
        game.Touch(GameRun.MessageRow(Subject)!.btnReceipt);
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The reward");
        game.TakeRewards();
        Assert.Equal(diamonds + promised, UserControl.Diamond);

        // The letter was taken before the restart. A count of zero shows that the season isn't
        // paid a second time.
        game.Restart();
        Assert.Equal(0, Letters());

        // Counts on the server and by subject, so other letters that came in the long absence
        // don't matter.
        int Letters() => game.OnServer(static call =>
            Server.Messages.Fetch(call).Count(static letter => letter.Subject == Server.Letter.Text(Server.LetterTexts.SeasonSubject)));
    }
}
