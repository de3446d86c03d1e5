/*
 * Plays the weekly league and the star league against a server whose clock the tests move on.
 * EndWeek skips a week and hands over to AnswerTheJump, which goes through the ranking and then
 * the offer to jump; AssertClass closes the path by reaching the lobby and comparing client and
 * server. The league state is static and is replaced as weeks pass, so the tests read the starting
 * class and ticket count before they move the clock. Replies to be faked are set ahead of the step
 * that asks for them.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Server;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>The weeks of the leagues, as the server's clock goes on.</summary>
public sealed class LeagueWeeks
{
    static readonly TimeSpan week = TimeSpan.FromDays(7);

    /// <summary>From the final ranking to the answer to the jump, which is offered to those who neither rise nor fall.</summary>
    static void EndWeek(GameRun game, bool jumps)
    {
        game.ComeBackAfter(week);
        AnswerTheJump(game, jumps);
    }

    /// <summary>
    /// Needs a week that has already ended, with its ranking not yet seen. Declining ends at the
    /// offer, while accepting brings a second popup that has to be confirmed as well.
    /// </summary>
    static void AnswerTheJump(GameRun game, bool jumps)
    {
        Popup ranking = game.ReachPopup<LeagueRankingPopup>();
        // The popup enables its button only when the ranking has been played out, so a touch
        // before that would not count.
        game.WaitUntil(() => ranking.BtnOkEnable, "the end of the show");
        game.Touch("BtnOk");
        game.WaitForPopup<LeagueJumpUpPopup>();
        game.Touch(jumps ? "BtnOk" : "BtnX");
        if (!jumps)
            return;

        game.WaitForPopup<LeagueJumpUpUsePopup>();
        game.Touch("BtnOk");
    }

    /// <summary>
    /// The class is compared only after the lobby is reached, when the ranking and the offer are
    /// behind the player. IsReward must be false by then, or the ended week would still have
    /// something to hand out.
    /// </summary>
    static void AssertClass(GameRun game, LeagueWeeklyClass expected)
    {
        game.ReachLobby();
        Assert.Equal(expected, LeagueControl.LeagueClass);
        Assert.False(LeagueControl.IsReward(TimeControl.CurrentTime));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AWeekThatEndsInTheLobbyTakesItsPlaceAlong()
    {
        using var game = GameRun.Seasoned();
        // Forty seconds leave time to see the place in the lobby before the week runs out under
        // the player's eyes.
        game.ComeBackJustBefore(LeagueControl.EndTime, seconds: 40);
        game.ReachLobby();
        // Rank counts from zero and the label from one, so rank 4 is shown as #5.
        Assert.True(game.Shows($"{LeagueControl.ClassName}, #{LeagueControl.MyRanking!.Rank + 1}"));
        game.WaitPast(LeagueControl.EndTime);
        Assert.True(game.Shows(LeagueControl.ClassName));
        Assert.False(game.Shows($"{LeagueControl.ClassName}, #{LeagueControl.MyRanking!.Rank + 1}"));
        game.OpenSongs();
        // The song list has to drop the place too, and shows a dash for it.
        Assert.Equal("-", Engine.World.FindAll<Music.SelectMusicView>().Single().leagueRankIconNumber!.Text);
    }

    [Fact]
    public void APlayerJumpsUpOnceAndKeepsTheClassWhileAway()
    {
        using var game = GameRun.Seasoned();
        LeagueWeeklyClass start = LeagueControl.LeagueClass;
        long tickets = UserControl.FindJumpUpTicketCount();
        game.ComeBackAfter(week);
        // The game is restarted with the offer still unanswered. AnswerTheJump then expects the
        // ranking and the offer again, and in the end just one class is gained and one ticket
        // spent.
        game.ReachPopup<LeagueJumpUpPopup>();
        game.RestartToLogos();
        AnswerTheJump(game, jumps: true);
        AssertClass(game, start + 1);
        Assert.Equal(tickets - 1, UserControl.FindJumpUpTicketCount());

        // A song is played in the new class so that the following week has a record, which must be
        // the first one of the player's entry.
        game.StartSong(101);
        game.PlayBackToLobby();
        Assert.Equal(101, LeagueControl.MyRanking!.GetRecordMusic(0));
        // Declining must neither raise nor lower the class, so it remains one above the start.
        EndWeek(game, jumps: false);
        AssertClass(game, start + 1);

        // A declined offer isn't made again, and weeks long ago are told of only by letter.
        game.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.DoesNotContain(game.ReachLobby(), static popup => popup.Contains("League"));
        game.ComeBackAfter(3 * week);
        Assert.DoesNotContain(game.ReachLobby(), static popup => popup.Contains("League"));
        AssertClass(game, start + 1);
        game.AssertReported("earnRP quantity FREE_weeklyLeague");
    }

    [Fact]
    public void APlayerWithoutATicketBuysOneOnTheWay()
    {
        // The callback takes the ticket from the player on the server, so confirming the jump
        // can't succeed at once and leads to the store.
        using var game = GameRun.Seasoned(static call => call.TryTake(Goods.JumpUpTicket));
        LeagueWeeklyClass start = LeagueControl.LeagueClass;
        EndWeek(game, jumps: true);
        game.BackToStore();
        game.Buy(GameRun.ThisWeek + 12);
        // Leaving the store brings back the popup that EndWeek had already confirmed once. It
        // needs a second touch, now that there is a ticket to use.
        game.Back();
        game.WaitForPopup<LeagueJumpUpUsePopup>();
        game.Touch("BtnOk");
        AssertClass(game, start + 1);
    }

    [Fact]
    public void AfterAFailedJumpTheWeekEndsWithoutIt()
    {
        using var game = GameRun.Seasoned();
        LeagueWeeklyClass start = LeagueControl.LeagueClass;
        long tickets = UserControl.FindJumpUpTicketCount();
        // The refusal is set before EndWeek, because the jump is requested inside it. A refused
        // jump may cost neither the class nor the ticket.
        game.Server.Answer("LeagueWeekly.jumpUp", Net.ResponseCode.HAVE_REWARD);
        EndWeek(game, jumps: true);
        AssertClass(game, start);
        Assert.Equal(tickets, UserControl.FindJumpUpTicketCount());
    }

    /// <summary>
    /// Each call comes with an absence after which it is made on the way to the lobby: a week for
    /// the reward, three days for the gifts.
    /// </summary>
    [Theory]
    [InlineData("LeagueWeekly.getReward", 7)]
    [InlineData("LeagueWeekly.takeLeagueGiftAll", 3)]
    public void TheLobbyComesThoughACallOnTheWayFails(string call, int days)
    {
        using var game = GameRun.Seasoned();
        game.Server.Answer(call, Net.ResponseCode.MISSION_EXCEPTION);
        // Seasoned may have made the same calls already. With the list emptied, the later check
        // proves that the failing call was made after the absence.
        game.Server.Calls.Clear();
        game.ComeBackAfter(TimeSpan.FromDays(days));
        // The failure is told by its number, so the notices on the way are searched for the
        // numeric value of the response code.
        Assert.Contains(game.ReachLobby(), static notice => notice.Contains($"{(int)Net.ResponseCode.MISSION_EXCEPTION}"));
        Assert.Contains(call, game.Server.Calls);
        Assert.True(game.CanTouch("BtnLeague"));
    }

    [Fact]
    public void AfterTheWeeksEndTheInfoCardKeepsNoBestScoreOfTheLast()
    {
        using var game = GameRun.Seasoned();
        // The player stays in the game over the end of the week instead of coming back after it,
        // so nothing is reloaded by a new start.
        game.StayUntil(LeagueControl.EndTime.AddMinutes(1));
        game.OpenInfoCard();
        game.Settle();
        Assert.NotNull(Lobby.InfoAssist.InfoStatisticsParams!.highScore.Song);
        // Rows whose endAt lies ahead belong to spans that are still running. None of them may be
        // a best song or best card, although the info card itself still names a high score song.
        Assert.DoesNotContain(game.OnServer(static call => call.Database.Query<int>(
            "SELECT figure FROM statistics WHERE player = @Player AND endAt > @NowMs", new { call.Player, call.NowMs }).ToList()),
            static figure => (Figure)figure is Figure.BestSong or Figure.BestCard);
    }

    [Fact]
    public void APlayOfTheStarLeagueCountsForTheDayAndPaysAfterTheWeek()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnMission");
        game.WaitForPopup<Popup>();
        game.Settle();
        game.Touch("TabWeekly");
        // Single throws unless exactly one weekly mission has this link. Its description is the
        // text by which the row is found further down.
        string way = MissionControl.GetDisplayList(MissionControl.EVENT_TYPE.Weekly)!
            .Single(static mission => mission.Link == "gx://glimmerix").Description;
        game.Scroll(game.PlaceOf("BtnGo"), 20);
        game.Settle();
        // More than one row can have a BtnGo, so the button is looked up inside the row with the
        // right label and touched as an object, not by name.
        game.Touch(Popup.Focused!.Object.GetAllInTree<MissionItem>()
            .Single(row => row.Object.GetAllInTree<Label>().Any(label => label.Text == way)).statusObject[0].FindObject("BtnGo")!);
        game.WaitForSongs();
        // Read before the play, since the total must grow by exactly the score that the server
        // then holds for today. A total of 500 and a score of 300 have to give 800.
        double before = GlimmerixLeagueControl.Rank!.TotalScore;
        game.Touch("BtnStart");
        game.WaitForLoading();
        game.PlayBackToLobby();
        game.OpenStarLeagueSongs();
        int score = game.OnServer(static call => StarDays.Today(call).Score);
        Assert.True(score > 0);
        Assert.Equal(before + score, GlimmerixLeagueControl.Rank!.TotalScore);
        LeagueAssist.Open(LeaguePopup.TYPE.GlimmerixLeague, null);
        GlimmerixLeagueView page = game.WaitForPopup<LeaguePopup>().glimmerixLeague;
        // SlotMe - 1 is the entry just ahead of the player's own, and touching its name opens that
        // member's card.
        game.Touch(GlimmerixLeagueControl.Rank.GetRanking(GlimmerixLeagueControl.Rank.SlotMe - 1).Name);
        game.WaitForPopup<LeagueUserInfoPopup>();
        Assert.Equal($"{before + score:N0}", page.totalScore.Text);
        // Building rank data from an empty answer must not disturb the ranking in use, whose own
        // entry still has to be marked as the player's.
        _ = new GlimmerixLeagueControl.RankData(new GlimmerixLeagueRank());
        Assert.True(GlimmerixLeagueControl.Rank.GetMyRanking().IsMe);

        game.ComeBackAfter(TimeSpan.FromDays(5)); // on the Monday
        game.ReachPopup<StarLeagueRankingPopup>();
        game.ReachLobby();
        game.AssertInStepWithServer();
        game.AssertReported("earnQuorvaCoin quantity FREE_glimmerixLeague", "earnDia quantity FREE_glimLeague");
    }

    [Fact]
    public void AGroupHasTwentyPlacesWhateverTheServerAndTheTablesHold()
    {
        using var game = GameRun.Seasoned();
        // Two entries stay in the map, far fewer than the places to fill. ToArray copies the keys
        // first, because the loop removes from the map they come from.
        foreach (short code in NpcControl.Map.Keys.Skip(2).ToArray())
            NpcControl.Map.Remove(code);

        // With one member the other places have to be filled, and each entry still needs a name.
        Open(members: 1);
        Assert.All(LeagueControl.RankingList, static entry => Assert.NotEmpty(entry.Name));
        // OrderByDescending keeps the order of equal scores, so this passes for any list whose
        // scores never rise.
        Assert.Equal(LeagueControl.RankingList.OrderByDescending(static entry => entry.Score), LeagueControl.RankingList);

        // Of two equal scores the earlier one is ahead.
        Open(members: 30);
        // All thirty scores are equal and updatedAt is the member's number, so members 1 to 20
        // stay in that order and 21 to 30 fall out.
        Assert.Equal(Enumerable.Range(1, 20).Select(static number => $"Member{number}"),
            LeagueControl.RankingList.Select(static entry => entry.Name));

        // The members are handed over from the last to the first. A list left in the order of the
        // answer would begin with Member30 and fail the check.
        static void Open(int members) => LeagueControl.Open(new LeagueWeeklyInfo
        {
            ranking =
            [
                .. Enumerable.Range(1, members).Reverse().Select(static number => new LeagueWeeklyInfo.Ranking
                {
                    objectID = 900 + number, nickname = $"Member{number}", music1ID = 101, score1 = 5000, updatedAt = number,
                }),
            ],
        });
    }

    [Fact]
    public void APlayerWhoWasPassedAfterTheLastLookGetsNoShowOfFirstPlace()
    {
        // The score entered for song 101 puts the player first, at rank 0, as far as the client
        // knows before the week ends.
        using var game = GameRun.Seasoned(static call => LeagueScores.Enter(call, 101, 30_000_000, leader: null));
        long me = UserControl.ObjectID;
        Assert.Equal(0, LeagueControl.MyRanking!.Rank);
        game.ComeBackAfter(week);
        // The answer has somebody with 9 ahead of the player's 8. The popup must go by this and
        // not by the rank the client remembers, hence 2nd and no effect for the top.
        game.Server.Pretend("LeagueWeekly.getReward", new
        {
            rankInfo = new[]
            {
                new { objectID = 900L, nickname = "Latecomer", totalScore = 9 },
                new { objectID = me, nickname = "Stella", totalScore = 8 },
            },
        });
        LeagueRankingPopup ranking = game.ReachPopup<LeagueRankingPopup>();
        game.Settle();
        Assert.Equal(("2nd", false), (ranking.place.Text, ranking.rankedTopEffect.Active));

        // Nothing is known of these players' cards, so their emblem is the placeholder. Who stays in the class has no mark.
        Assert.All(ranking.Object.GetAllInTree<WeeklyLeagueCellView>(), static row =>
            Assert.Equal((true, false), (row.item.emblem.Object.IsActiveInTree, row.keep.Active)));
    }
}
