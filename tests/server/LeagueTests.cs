/*
 * Plays through the weekly league, the star league and the song seasons on a test server whose
 * clock the tests move by hand. For each test case InitializeAsync sets up a fresh server and the
 * player pico, so no standing or date carries over. Most tests follow one path: Play scores songs,
 * Pass moves the clock and signs in again, LeagueWeekly.getReward settles the week that has ended,
 * and Standing reads the resulting class and place. Where a sign-in would change the outcome, the
 * clock is advanced without one. Wrong dates are played out by shifting the clock and shifting it
 * back.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

/// <summary>The clock starts on a Saturday at noon in Seoul, a day and a half before the week ends.</summary>
public sealed class LeagueTests : IAsyncLifetime
{
    RunningServer server = null!;
    PlayerClient pico = null!;
    int[] songs = [];

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        pico = await PlayerClient.Join(server, "Pico");
        // The tests pick songs by their position in this list, and the season test relies on the
        // first, second and last having different numbers of rivals.
        songs = server.Do(pico, call => SongScore.OpenSongs(call.Catalogue).Select(Row.Code).ToArray());
        GiveGoodCards(pico);
    }

    /// <summary>Gives cards of every group, so that all the scores below can be reached.</summary>
    void GiveGoodCards(PlayerClient player) => server.Do(player, call =>
    {
        // One card per group is enough, so the first one found of each is taken.
        foreach (MasterCard card in MasterCard.All(call.Catalogue).Values.DistinctBy(card => card.Group))
            Cards.Give(call, call.Player, card.Code, CardGrade.R, 8);
    });

    public ValueTask DisposeAsync() => server.DisposeAsync();

    int Notes(int song) => server.Do(pico, call => call.Catalogue.Row("MusicData", song)!.Number("easyPatternCount"));

    /// <summary>
    /// Plays one song from start to end and returns the reply with its rewards. A headphone is
    /// given first, so that a test can play as often as it likes. The clock moves on between start
    /// and completion, which can carry a song over midnight, and the musicID from the start must be
    /// sent back with the score.
    /// </summary>
    async Task<JsonNode> Play(PlayerClient player, int song, int score)
    {
        server.Do(player, call => call.Give("", new Reward(Goods.FreeHeadphone)));
        JsonNode start = (await player.Ask("Game.stageStart", song, 0, 0, false)).Succeeded().Result;
        server.LetASongPass();
        return (await player.Ask(
            "Game.stageComplete", (int)start["musicID"]!, score, 0, 0, 0, Notes(song), 0, 0, false, 0, 0, 0, 0, "[]")).Succeeded().Result;
    }

    /// <summary>
    /// Adds up the quantities under one tag whatever the goods are, and gives 0 if the tag is
    /// absent.
    /// </summary>
    static int Granted(JsonNode reply, string tag) =>
        reply["reward"]!.AsArray().Where(grant => (string)grant!["tag"]! == tag).Sum(grant => (int)grant!["quantity"]!);

    async Task<JsonNode> Ask(string call, params object[] arguments) => (await pico.Ask(call, arguments)).Succeeded().Result;

    /// <summary>
    /// Reads pico's row from the ranking that clients get. Place is the index in that list, so 0 is
    /// first. Single fails if pico is missing or listed twice.
    /// </summary>
    async Task<(int Class, int Place, JsonNode Row)> Standing()
    {
        JsonNode week = await Ask("LeagueWeekly.getRank");
        (int place, JsonNode? row) = week["ranking"]!.AsArray().Index().Single(entry => (long)entry.Item!["objectID"]! == pico.Player);
        return ((int)week["leagueClass"]!, place, row!);
    }

    /// <summary>
    /// Moves the clock and then signs in, returning the user as the client sees it. Pass(0) is
    /// therefore just a new sign-in, as after a restarted game. Use server.Clock.Advance where the
    /// player should stay signed in.
    /// </summary>
    async Task<JsonNode> Pass(double days)
    {
        server.Clock.Advance(TimeSpan.FromDays(days));
        return (await pico.SignIn()).Result["user"]!;
    }

    [Fact]
    public async Task AWeekAddsTheFiveBestSongsAndStaysUntilItsRewardIsTakenOnce()
    {
        // "is var" matches anything and only names the awaited tuple, so default is not reached. A
        // newcomer stands in class 0 at index 16, with -1 for the missing song.
        Assert.Equal((0, 16, -1), await Standing() is var first ? (first.Class, first.Place, (int)first.Row["music1ID"]!) : default);
        const int Step = 300_000;
        // Song 5 is played again with a lower score, which must not replace its best. Song 0 drops
        // out as the sixth best, leaving 6 + 5 + 4 + 3 + 2 = 20 steps.
        foreach ((int song, int steps) in new[] { (0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (5, 6), (5, 1) })
            await Play(pico, songs[song], steps * Step);
        JsonNode row = (await Standing()).Row;
        Assert.Equal([6, 5, 4, 3, 2], Enumerable.Range(1, 5).Select(slot => (int)row[$"score{slot}"]! / Step));
        Assert.Equal(RewardNotDue, (await pico.Ask("LeagueWeekly.getReward")).Code);

        // From Saturday noon to Monday noon, into the next week.
        await Pass(2);
        Assert.Equal(
            DateTimeOffset.Parse("2026-03-16T00:00+09:00").ToUnixTimeMilliseconds(), (long)(await Ask("LeagueWeekly.getRank"))["endAt"]!);
        // Played in the new week before the old result is fetched: it must not leak into that
        // result, and it must survive the change of class further down.
        await Play(pico, songs[0], 777);
        JsonNode result = await Ask("LeagueWeekly.getReward");
        Assert.Equal((0, 1, 1), ((int)result["leagueClass"]!, (int)result["updateClass"]!, (int)result["jumpedClass"]!));
        // First place, and the bonus of the month.
        Assert.Equal((20 * Step, 40), ((int)result["rankInfo"]![0]!["totalScore"]!, Granted(result, "weeklyLeague")));
        // Within one sign-in a second request is refused. After a new sign-in the same result
        // comes again, but without goods.
        Assert.Equal(RewardTaken, (await pico.Ask("LeagueWeekly.getReward")).Code);

        // The game ended before the offer of a jump was answered.
        await Pass(0);
        result = await Ask("LeagueWeekly.getReward");
        Assert.Equal((1, 1, 0), ((int)result["updateClass"]!, (int)result["jumpedClass"]!, Granted(result, "weeklyLeague")));
        Assert.Equal(NoTicket, (await pico.Ask("LeagueWeekly.jumpUp")).Code);
        // Two tickets are given so that the second jump fails because the offer is used up, not
        // for want of a ticket.
        server.Do(pico, call => call.Give("", new Reward(Goods.JumpUpTicket, 2)));
        (await pico.Ask("LeagueWeekly.jumpUp")).Succeeded();
        Assert.Equal((RewardTaken, 2), ((await pico.Ask("LeagueWeekly.jumpUp")).Code, (await Standing()).Class));
        Assert.Equal(777, (int)(await Standing()).Row["score1"]!);
        JsonNode clear = await Play(pico, songs[0], 1000);
        // In class 2 the bonus is 2 percent of the clear reward, rounded to a whole number.
        Assert.Equal((int)Math.Round(Granted(clear, "clearReward") * 0.02), Granted(clear, "leagueBonus"));

        await Pass(7);
        // A best score of 1000 is too little to stay, so the class falls from 2 to 1.
        Assert.Equal(1, (int)(await Ask("LeagueWeekly.getReward"))["updateClass"]!);
        Assert.Equal(1, (await Standing()).Class);
        // Older weeks are told of only by letter.
        await Pass(14);
        // The player was away for the whole of the week that ended last, so nothing is due for it
        // and the class holds. The week in which they last stood is now too old for getReward and
        // comes by letter.
        Assert.Equal((RewardNotDue, 1), ((await pico.Ask("LeagueWeekly.getReward")).Code, (await Standing()).Class));
        Assert.Contains($"Locale@{LetterTexts.LeagueSubject}", (await Ask("PostBox.getMessageList")).ToJsonString());
        // A place pays also without a song.
        await Pass(7);
        Assert.NotEqual(0, Granted(await Ask("LeagueWeekly.getReward"), "weeklyLeague"));

        // A player who reaches the highest class sees an interrupted result again, too. No ticket leads further.
        int highest = server.Do(pico, call =>
        {
            int highest = LeagueGroup.HighestClass(call.Catalogue);
            // Seats pico one class below the top with a winning score, without playing up through
            // the classes.
            LeagueSeat.Take(call, highest - 1);
            LeagueScores.Enter(call, songs[0], int.MaxValue, leader: null);
            return highest;
        });
        foreach (double days in (double[])[7, 0])
        {
            await Pass(days);
            Assert.Equal(highest, (int)(await Ask("LeagueWeekly.getReward"))["updateClass"]!);
        }
        Assert.Equal((RewardTaken, highest), ((await pico.Ask("LeagueWeekly.jumpUp")).Code, (await Standing()).Class));
    }

    /// <summary>Songs over Sunday's midnight begin the new week before the result of the old one.</summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(false, 400)]
    [InlineData(true, 8)]
    [InlineData(true, 40)]
    public async Task AWeekThatWasPlayedIsPaidThoughTheGameEndedAtOrBeforeTheLastResult(bool seesResult, int daysAway)
    {
        const int FirstPlace = 20, BonusOfTheMonth = 20;
        // Saturday noon plus 1.4 days is Sunday at 21:36. The five hours added below lead to
        // Monday at 02:36 without a new sign-in.
        await Pass(1.4);
        await Play(pico, songs[0], 2_000_000);
        server.Clock.Advance(TimeSpan.FromHours(5));
        await Play(pico, songs[0], 2_000_000);
        int paid = seesResult ? Granted(await Ask("LeagueWeekly.getReward"), "weeklyLeague") : 0;

        await Pass(daysAway);
        // Collects what came by post. A first week whose result was not seen arrives this way, and
        // after a long absence so does the second.
        paid += server.Do(pico, call => Messages.Fetch(call).Where(letter => letter.Subject == $"Locale@{LetterTexts.LeagueSubject}")
            .Sum(letter => letter.Quantity));
        // After 8 days the second week is the one that ended last, so getReward pays it. After 40
        // or 400 days it is too old, and Ask would fail on the refusal.
        if (daysAway < 14)
            paid += Granted(await Ask("LeagueWeekly.getReward"), "weeklyLeague");
        // Two first places and a single monthly bonus make 60, and two wins lead from class 0 to
        // 2, whichever way the rewards came.
        Assert.Equal((2 * FirstPlace + BonusOfTheMonth, 2), (paid, (await Standing()).Class));
    }

    [Fact]
    public async Task ASongOverTheWeeksEndCountsForTheWeekOfItsStart()
    {
        const int Score = 2_000_000;
        DateTimeOffset now = server.Clock.GetUtcNow();
        // Stops one minute before the week ends, so that the song started next is completed after
        // midnight.
        await Pass((Period.Week(now).End.AddMinutes(-1) - now).TotalDays);
        JsonNode clear = await Play(pico, songs[0], Score);
        // Without a sign-in since midnight, getRank still shows the old week. Once its result has
        // been fetched, the last line finds the new week with no score.
        Assert.Equal((0, Score), await Standing() is var old ? (old.Place, (int)old.Row["score1"]!) : default);
        // One headphone for each place climbed, from index 16 to 0.
        Assert.Equal(16, Granted(clear, "leagueGiftHeadPhone"));
        JsonNode result = await Ask("LeagueWeekly.getReward");
        Assert.Equal((Score, 1), ((int)result["rankInfo"]![0]!["totalScore"]!, (int)result["updateClass"]!));
        Assert.Equal(0, (int)(await Standing()).Row["score1"]!);
    }

    /// <summary>A machine that has lost its date begins years ago. One whose clock another system has set is hours ahead.</summary>
    [Theory]
    [InlineData(-700)]
    [InlineData(2)]
    [InlineData(70)]
    public async Task AWrongDateCostsNeitherClassNorReward(int daysOff)
    {
        const int Class = 2, FirstPlace = 50;
        server.Do(pico, call => LeagueSeat.Take(call, Class));
        server.Clock.Set(TimeSpan.FromDays(daysOff));
        await Pass(0);
        // With 2 days off the clock reads Monday, so this asks for the result of a week that is
        // really still running. It goes through pico.Ask, because a refusal is acceptable here.
        await pico.Ask("LeagueWeekly.getReward");
        await Play(pico, songs[0], 1000);
        // Set shifts the clock by a span, so the negated span brings the true date back.
        server.Clock.Set(TimeSpan.FromDays(-daysOff));
        await Pass(0);
        Assert.Equal(Class, (await Standing()).Class);

        foreach (int song in songs[..3])
            await Play(pico, song, 2_000_000);
        await Pass(7);
        JsonNode result = await Ask("LeagueWeekly.getReward");
        // The full reward and the step up must still come, even if the week was already settled
        // once under the wrong date.
        Assert.Equal((FirstPlace, Class + 1), (Granted(result, "weeklyLeague"), (int)result["updateClass"]!));
    }

    /// <summary>A start brings next week before the songs, also from a Sunday evening, or a week long ago before their result.</summary>
    [Theory]
    [InlineData(0, 7, 14, 0)]
    [InlineData(1.4, 0.2, 9, 0)]
    [InlineData(0, 0, 7, -21)]
    public async Task AWeekThatOnlyAWrongDateHasBroughtCostsNeitherClassNorReward(
        double firstDay, double daysOffBefore, int daysAway, int daysOffAfter)
    {
        const int Class = 2, FirstPlace = 50;
        await Pass(firstDay);
        server.Do(pico, call => LeagueSeat.Take(call, Class));
        // Visits the wrong date before any song, which can leave a place in a week that has not
        // begun. In the second case 0.2 days are enough, from Sunday evening to Monday morning.
        await Start(daysOffBefore);
        foreach (int song in songs[..3])
            await Play(pico, song, 2_000_000);
        server.Clock.Advance(TimeSpan.FromDays(daysAway));
        await Start(daysOffAfter);

        // The reward may come by letter or through getReward, depending on how long ago the played
        // week ended, so both are added up.
        int posted = server.Do(pico, call => Messages.Fetch(call).Where(letter => letter.Subject == $"Locale@{LetterTexts.LeagueSubject}")
            .Sum(letter => letter.Quantity));
        Reply result = await pico.Ask("LeagueWeekly.getReward");
        // The margin of 10 leaves room for a week without a song, whose place pays too. A first
        // place paid twice would give 100 and fail.
        Assert.InRange(posted + (result.Code == Ok ? Granted(result.Result, "weeklyLeague") : 0), FirstPlace, FirstPlace + 10);
        Assert.Equal(Class + 1, (await Standing()).Class);

        async Task Start(double daysOff)
        {
            server.Clock.Set(TimeSpan.FromDays(daysOff));
            await Pass(0);
            // With the right date this request would take the very reward that the test wants to
            // collect afterwards.
            if (daysOff != 0)
                await pico.Ask("LeagueWeekly.getReward");
            server.Clock.Set(TimeSpan.FromDays(-daysOff));
            await Pass(0);
        }
    }

    /// <summary>The player is away when the week comes for which they have played while the date was ahead.</summary>
    [Fact]
    public async Task AWeekPlayedWhileTheDateWasAheadCostsNoClassThatWasReachedSince()
    {
        const int Class = 5;
        server.Clock.Set(TimeSpan.FromDays(21));
        await Pass(0);
        // Leaves a poor score, made in class 0, in a week three weeks ahead.
        await Play(pico, songs[0], 10);
        server.Clock.Set(TimeSpan.FromDays(-21));
        await Pass(0);
        server.Do(pico, call => LeagueSeat.Take(call, Class));
        // 42 days lead past that week. Settling it now must not bring back the class 0 that it was
        // played in.
        await Pass(42);
        Assert.Equal(Class, (await Standing()).Class);
    }

    /// <summary>
    /// The player is still signed in at midnight, and sees the result again at the next sign-in. After a week away they see that of the
    /// week without a song.
    /// </summary>
    [Theory]
    [InlineData(0.1, 1)]
    [InlineData(7, 2)]
    public async Task AClassLostAtMidnightStaysLostAtTheNextSignIn(double daysAway, int lost)
    {
        const int Class = 5;
        await Pass(1.4);
        server.Do(pico, call => LeagueSeat.Take(call, Class));
        // Crosses midnight without a sign-in. No song was played, so the class drops from 5 to 4.
        server.Clock.Advance(TimeSpan.FromDays(0.2));
        Assert.Equal(Class - 1, await NextClass());
        await Pass(daysAway);
        // After 0.1 days the same result is shown again and must not cost a second class. After 7
        // days another week without a song has ended, and the class is 3.
        Assert.Equal(Class - lost, await NextClass());

        async Task<int> NextClass() => (int)(await Ask("LeagueWeekly.getReward"))["updateClass"]!;
    }

    /// <summary>An update with a new song also changes what the rivals have scored, and so the player's place in past weeks.</summary>
    [Fact]
    public async Task APlaceThatChangesAfterTheResultChangesNoClass()
    {
        await Pass(2);
        await Ask("LeagueWeekly.getReward");
        await Play(pico, songs[0], 1000);
        // Enters a high score for the week already settled, which moves pico up in it after the
        // fact.
        server.Do(pico, call => LeagueScores.Enter(call, songs[0], 2_000_000, leader: null, Period.Week(call.Now).Number - 1));
        await Pass(0);
        Assert.Equal(0, (await Standing()).Class);
    }

    [Fact]
    public async Task PassingIsWorthAHeadphoneToBothAndRivalsPassAsTheWeekGoesOn()
    {
        await Pass(2);
        await Ask("LeagueWeekly.getReward");
        PlayerClient mochi = await PlayerClient.Join(server, "Mochi");
        GiveGoodCards(mochi);
        await Play(pico, songs[0], 300_000);
        // An index plus one counts the rows ahead of pico and pico too, which are the ones Mochi
        // passes on the way to first place.
        int passed = (await Standing()).Place + 1;
        await mochi.Ask("LeagueWeekly.getRank");

        Assert.InRange(Granted(await Play(mochi, songs[0], 2_000_000), "leagueGiftHeadPhone"), passed, 17);
        Assert.Equal([mochi.Player], (await Ask("LeagueWeekly.takeLeagueGiftAll")).AsArray().Select(gift => (long)gift!["senderID"]!));

        // However many rivals have passed a player, one sends a gift, and not before the next play.
        int place = (await Standing()).Place;
        await Pass(4);
        // Pico has not played in these four days, so the loss of at least two places comes from
        // the rivals' growing scores.
        Assert.InRange((await Standing()).Place, place + 2, 19);
        Assert.Empty((await Ask("LeagueWeekly.takeLeagueGiftAll")).AsArray());
        await Play(pico, songs[0], 1000);
        // Pass(0) adds no time, so no headphone refills between the two readings and the
        // difference of one is the gift.
        int headphones = (int)(await Pass(0))["freeHeadphone"]!;
        Assert.Single((await Ask("LeagueWeekly.takeLeagueGiftAll")).AsArray());
        Assert.Equal(headphones + 1, (int)(await Pass(0))["freeHeadphone"]!);
        Assert.Empty((await Ask("LeagueWeekly.takeLeagueGiftAll")).AsArray());

        // A member's card shows what their row does.
        JsonNode rival = (await Ask("LeagueWeekly.getRank"))["ranking"]![1]!;
        Assert.Equal((int)rival["score1"]!, (int)(await Ask("Game.getUserInfo", (long)rival["objectID"]!))["leagueInfo"]!["score1"]!);
        Assert.Equal(NoSuchPlayer, (await pico.Ask("Game.getUserInfo", 999_999)).Code);

        // Earlier servers accepted such scores.
        await mochi.SignIn();
        server.Do(mochi, call =>
        {
            // Two such scores add up to 4,294,967,294, more than an int holds. The total must stop
            // at int.MaxValue instead of turning negative.
            foreach (int song in songs[..2])
                LeagueScores.Enter(call, song, int.MaxValue, leader: null);
        });
        await Play(pico, songs[0], 300_000);
        await Pass(7);
        Assert.Equal(int.MaxValue, (int)(await Ask("LeagueWeekly.getReward"))["rankInfo"]![0]!["totalScore"]!);
    }

    [Fact]
    public async Task TheStarLeagueChargesAsClientsCountAndPaysLastWeekOnce()
    {
        // Plays the star league song of the current day. curday counts from 1, hence the minus one
        // in the list. The player signs in again before the song is completed, even when daysLong
        // is 0, and the raw reply is returned because a test may want to look at it whole.
        async Task<Reply> Star(int score, double daysLong = 0)
        {
            JsonNode week = await Ask("StarLeague.getWeekPlayMusic");
            (int day, int notes) = ((int)week["curday"]!, Notes((int)week["musicList"]![(int)week["curday"]! - 1]!["music"]!));
            JsonNode start = await Ask("StarLeague.quorvaStageStart", day, 0, 0);
            server.LetASongPass();
            await Pass(daysLong);
            return await pico.Ask(
                "StarLeague.quorvaStageComplete", (int)start["musicID"]!, score, 0, 0, 0, notes, 0, 0, 1, 1, 1, 90, 0, 0, 0);
        }

        server.Do(pico, call => call.Give("", new Reward(Goods.FreeHeadphone, 5)));
        Assert.Single((await Ask("StarLeague.getRank"))["rankList"]!.AsArray());
        Assert.Equal(WrongStarDay, (await pico.Ask("StarLeague.quorvaStageStart", 5, 0, 0)).Code);
        // Saturday is day 6, found at index 5. For the same reason day 5 was refused just above.
        int song = (int)(await Ask("StarLeague.getWeekPlayMusic"))["musicList"]![5]!["music"]!;
        await Star(900_000);
        JsonNode changed = await Ask("StarLeague.changeMusic");
        // A changed song sets the day's score back to 0, so the 900,000 no longer counts.
        Assert.Equal((6, 1, 0), ((int)changed["day"]!, (int)changed["count"]!, (int)changed["score"]!));
        Assert.NotEqual(song, (int)changed["music"]!);
        await Star(800_000);
        await Star(700_000);
        // Midnight comes during this one.
        Assert.Empty((await Star(1_500_000, daysLong: 0.6)).Result.AsArray());
        await Star(600_000);

        (JsonNode user, JsonNode rank) = (await Pass(0), await Ask("StarLeague.getRank"));
        // Three charges come off the 100 starting diamonds, and the four songs that counted earn 5
        // coins each. The total is the best of Saturday's new song, 800,000, plus Sunday's
        // 600,000; the song over midnight adds nothing.
        Assert.Equal(
            (100 - 5 - 5 - 10, 4 * 5, 1_400_000), ((int)user["freeDiamond"]!, (int)user["freeQuorvaCoin"]!, (int)rank["totalScore"]!));
        int[] places = rank["rankList"]!.AsArray().Select(row => (int)row!["rank"]!).ToArray();
        // The list holds first place and then jumps to the row ten places above the player.
        Assert.Equal((0, (int)rank["rank"]! - 10), (places[0], places[1]));

        await Pass(1);
        // isReceived is true here before the reward has been fetched, so it cannot be read as
        // "already taken".
        Assert.True((bool)(await Ask("StarLeague.getRank"))["isReceived"]!);
        Assert.Equal(12, Granted(await Ask("StarLeague.getQuorvaStageReword"), "glimLeague"));
        Assert.Equal(RewardTaken, (await pico.Ask("StarLeague.getQuorvaStageReword")).Code);
    }

    [Fact]
    public async Task ASeasonRanksPlayersAmongRivalsAndPostsItsRewardOnce()
    {
        int season = server.Do(pico, call => SongRecords.SeasonOf(call.Catalogue, call.Now));
        async Task<JsonArray> File(int song, string name = "latest") =>
            JsonNode.Parse(await pico.Download($"rank/{season}/{song}/{name}.json"))!.AsArray();
        // Quantities of the letters that bring item 9, the free diamonds, in the order of the post
        // box.
        async Task<int[]> Posted() =>
            [.. (await Ask("PostBox.getMessageList")).AsArray().Where(letter => (int?)letter!["provideItem"] == 9)
                .Select(letter => (int)letter!["quantity"]!)];

        Assert.Equal((120, 6, 0), ((await File(songs[0])).Count, (await File(songs[1])).Count, (await File(songs[^1])).Count));
        await Play(pico, songs[0], 1000);
        await Play(pico, songs[1], 400_000);
        await Play(pico, songs[^1], 5);
        Assert.Equal("Pico", (string)(await File(songs[1], "latest_first")).Single()!["nickname"]!);
        JsonNode own = await Ask("Game.getMyWorldRecords", songs[0], season);
        // With 1000 points pico is behind all 120 rivals, and rank counts from 0. The play count
        // includes pico.
        Assert.Equal((120, 121, 2), ((int)own["rank"]!, (int)own["musicPlayCount"]!, (int)own["achievementCount"]!));

        int[] before = await Posted();
        // Two sign-ins a day apart, to show that the season's reward is not posted again.
        await Pass(20);
        await Pass(1);
        // Pico leads two songs, the second by score and the last for want of rivals. Both are paid
        // in one letter of 30.
        Assert.Equal(before.Append(2 * 15), await Posted());
    }
}
