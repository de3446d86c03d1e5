/*
 * Runs a server with a movable clock and checks that what a player has earned can still be
 * claimed, or comes by post, after absences and after wrong dates. Each entry of a table pairs an
 * action that earns something with a function that claims it. The first two tests let a new player
 * earn, note what an undone claim would give, move the clock, sign in, and compare both the claim
 * and the post with that promise. Players who earned nothing sign in as well, and their letters
 * are subtracted, so that ordinary sign-in gifts don't pass for the promised ones. The last test
 * instead compares the post of players who saw wrong dates with that of players who didn't.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>
/// Everything that a player can have earned and not yet taken. After an absence it is where it was, or in the post. Only things whose own
/// page says how long they last may be gone.
/// </summary>
public sealed class EarnedTests
{
    /// <summary>
    /// Must be the code of a row in MusicData, since `SetRecord` looks it up there and relies on
    /// finding it.
    /// </summary>
    const int Song = 101;

    /// <summary>
    /// In days and in ascending order, because the clock is only moved on by the difference between
    /// neighbours. The position of a number here is also the position of its word in `Fate`.
    /// </summary>
    static readonly int[] absences = [1, 8, 40, 400];

    /// <summary>`Fate` says where the thing is after each absence. All absences begin on a Saturday at noon in Seoul.</summary>
    sealed record Thing(string Name, string End, string Fate, Action<Call> Earn, Func<Call, object?> Claim);

    /// <summary>
    /// `Fate` needs one word for each entry of `absences`, parted by single spaces. "waits waits
    /// post post" means that the claim still works after 1 and 8 days, and that the post has the
    /// thing after 40 and 400.
    /// </summary>
    static readonly Thing[] things =
    [
        new("a daily mission", "at two in the morning", "post post post post", Work, Missions(MissionCategory.Daily)),
        new("a weekly mission", "on Monday", "waits post post post", Work, Missions(MissionCategory.Weekly)),
        new("an event's mission", "with the event", "waits waits post post", Work, Missions(MissionCategory.Event)),
        new("a newcomer's mission", "after two weeks", "waits waits post post", Work, Missions(MissionCategory.Newcomer)),
        new("a comeback mission", "never", "waits waits waits waits", Returned(Work), Missions(MissionCategory.Comeback)),

        new("a pass's first tier", "with the season", "waits waits post post", LookAtThePass, Tiers),
        new("a pass's free tiers", "with the season", "waits waits post post", call => Collect(call, 450), Tiers),
        new("a pass's premium tiers", "with the season", "waits waits post post", Premium, Tiers),
        new("a pass's daily missions", "at midnight, with their points", "waits waits post post", WorkNearATier,
            call => new[] { Missions(MissionCategory.PassDaily)(call), Tiers(call) }),

        new("an event sheet's gift", "with its round", "waits waits post post", Sheet(0, 1), call => Sheets.Take(call, 0, 1, 1)),
        new("a newcomer's gift", "after two weeks", "waits waits post post", Sheet(1, 3), call => Sheets.Take(call, 1, 3, 1)),
        new("a comeback gift", "after two weeks", "waits waits post post", Returned(Sheet(2, 4)), call => Sheets.Take(call, 2, 4, 1)),
        new("a gift for play time", "at midnight", "post post post post", call => PlayTimes.Report(call, 1, 2),
            call => PlayTimes.Take(call, 1, 1)),

        new("a week in the league", "a week later", "waits post post post", Ago(7, PlayInTheLeague), LeagueResults.Take),
        new("a league week begun in front of the last result", "a week later", "waits post post post",
            Ago(14, PlayInTheLeague) + Ago(7, SeeTheResult) + Ago(7, PlayInTheLeague), LeagueResults.Take),
        new("a week in the star league", "with the Monday after it", "post post post post",
            Ago(7, PlayInTheStarLeague), StarRanking.TakeReward),
        new("a headphone for being passed", "with the next league week", "waits waits post post", BePassed, LeagueScores.TakeGifts),
        new("the first evening of a pass, which begins while they play", "with the season", "waits waits post post", PlayAndWork,
            call => new[] { Missions(MissionCategory.PassWeekly)(call), Passes.Take(call, Pass(call)) }),
        new("a month's records", "never", "post post post post", Ago(15, SetRecord), Nothing),
        new("a season's world records", "never", "post post post post", Ago(100, SetRecord), Nothing),
        new("a battle season", "never", "post post post post", WinBattles, Nothing),

        new("a full purchase gauge", "never", "post post post post", call => PointRewards.Add(call, 2, 60), Nothing),
        new("a membership's days", "never", "post post post post",
            call => Memberships.Start(call, call.Catalogue.Row("RecommendStoreData", 8)!), Nothing),
        new("the card of a first clear", "with the next play", "post post post post", call => CardOffers.Make(call, Song), Nothing),
        new("a friend's gift", "never", "post post post post",
            call => call.Post(Letter.Gift("Pico", "", new Reward(Goods.FreeDiamond, 7))), Nothing),
        new("a step of the card book", "never", "waits waits waits waits", FillTheBook,
            call => Ladders.Take(call, Ladders.Next(call, Ladder.Cards)!.Code(), Ladder.Cards)),
        new("a ticket for a card", "never", "waits waits waits waits", Get("CardTicket A"), Spend(Goods.CardTicket, 2)),
        new("a ticket for a class", "never", "waits waits waits waits", Get("JumpUpTicket"), Spend(Goods.JumpUpTicket)),
        new("an advert's free play", "never", "waits waits waits waits", WatchAnAdvert, FreePlays),
        new("a collect event's tickets", "with the event, as its page says", "waits waits gone gone", CollectEvents.Season, OpenABox),
    ];

    /// <summary>
    /// For things that no claim fetches. The promise is then empty, so such a thing can't be found
    /// to wait, and any letter with goods beyond those of the idle player counts as its arrival.
    /// </summary>
    static object? Nothing(Call call) => null;

    /// <summary>
    /// Earns in the past by handing on a copy of the call with an earlier `Now`, while the clock
    /// itself stays. Actions joined with + run from left to right, so an entry can play 14 days
    /// ago, then take the result and play again 7 days ago.
    /// </summary>
    static Action<Call> Ago(int days, Action<Call> earn) => call => earn(call with { Now = call.Now.AddDays(-days) });

    /// <summary>
    /// Makes an old account with a gap in its visits: one look sixty days ago, then one now. The
    /// older look has to come first, and both before the earning, so that the player is already
    /// back when the work or the visit to the sheet is counted.
    /// </summary>
    static Action<Call> Returned(Action<Call> earn) => call =>
    {
        call.Database.Execute("UPDATE players SET createdAt = createdAt - 10000000000 WHERE id = @Player", new { call.Player });
        PlayTimes.Show(call with { Now = call.Now.AddDays(-60) });
        PlayTimes.Show(call);
        earn(call);
    };

    /// <summary>
    /// Reports the same three deeds for whichever missions are tested. `Missions` picks out those
    /// that were finished by them.
    /// </summary>
    static void Work(Call call)
    {
        foreach (DeedKind kind in (DeedKind[])[DeedKind.SongCleared, DeedKind.CardUpgraded, DeedKind.CardGot])
            call.Report(new Deed(kind, 20));
    }

    /// <summary>
    /// The play is begun first and not ended, so the deeds are reported while it is still open.
    /// </summary>
    static void PlayAndWork(Call call)
    {
        Plays.Begin(call, PlayKind.Ordinary, Song, 0);
        Work(call);
    }

    /// <summary>
    /// Claims each mission that is finished now, and answers with the list of what the claims gave.
    /// The list is complete before the first claim, so claiming can't disturb the listing. Without
    /// finished missions the answer is an empty list, which holds no promise.
    /// </summary>
    static Func<Call, object?> Missions(MissionCategory category) => call =>
        Quests.Show(call, category).Cast<Quest.Shown>().Where(mission => mission.status == MissionStatus.Finished).ToList()
            .ConvertAll(mission => Quests.Claim(call, mission.progressId));

    /// <summary>
    /// The lowest code among the passes that run at the call's time. `Min` throws if none runs.
    /// After a long absence this may be another season, which is why `Tiers` reads the player's
    /// first pass from the database instead.
    /// </summary>
    static int Pass(Call call) => Passes.Running(call).Min(Row.Code);

    // As the game does at each start.
    static void LookAtThePass(Call call) => Passes.Show(call, Pass(call));

    /// <summary>
    /// The points carry the code of the pass, so they count to that season and not to another one.
    /// </summary>
    static void Collect(Call call, int points)
    {
        LookAtThePass(call);
        call.Give("", new Reward(Goods.PassPoints, points, Pass(call)));
    }

    /// <summary>
    /// An UPDATE changes only rows that exist, so this has to come after the pass was shown and the
    /// points were given.
    /// </summary>
    static void Premium(Call call)
    {
        Collect(call, 450);
        call.Database.Execute("UPDATE passes SET isPremium = 1 WHERE player = @Player", new { call.Player });
    }

    /// <summary>
    /// Stops at 390 points, so that the points of the daily missions can lift the player to a
    /// further tier. The claim therefore takes the missions first and the tiers after them.
    /// </summary>
    static void WorkNearATier(Call call)
    {
        Collect(call, 390);
        Work(call);
    }

    /// <summary>Takes the tier rewards of the first season that the player was in.</summary>
    static object? Tiers(Call call) =>
        Passes.Take(call, call.Database.ExecuteScalar<int>("SELECT MIN(pass) FROM passes WHERE player = @Player", new { call.Player }));

    /// <summary>
    /// One visit counts one day, which is why the claims in the table ask for the gift of day 1.
    /// </summary>
    static Action<Call> Sheet(int kind, int group) => call => Sheets.Visit(call, kind, group);

    /// <summary>
    /// The seat is taken before the score is entered. Under `Ago` both use the same shifted call,
    /// so seat and score belong to the same past week.
    /// </summary>
    static void PlayInTheLeague(Call call)
    {
        LeagueSeat.Take(call, 3);
        LeagueScores.Enter(call, Song, 900_000, leader: null);
    }

    /// <summary>
    /// Takes the result of the week before, so that only the week begun after it is still to be
    /// paid. The answer is dropped, because this is a step of earning and not a claim.
    /// </summary>
    static void SeeTheResult(Call call) => LeagueResults.Take(call);

    /// <summary>
    /// Changes only the score, its time and the number of plays in today's entry, and keeps the
    /// rest as `Today` gives it.
    /// </summary>
    static void PlayInTheStarLeague(Call call) =>
        StarDays.Save(call, StarDays.Today(call) with { Score = 900_000, At = call.NowMs, Plays = 1 });

    /// <summary>
    /// Writes the gift straight into the table, with the player as their own sender, which spares a
    /// second player who would have to overtake them.
    /// </summary>
    static void BePassed(Call call)
    {
        LeagueSeat.Take(call, 0);
        call.Database.Execute("INSERT INTO leagueGifts (player, sender) VALUES (@Player, @Player)", new { call.Player });
    }

    static void SetRecord(Call call) => SetRecord(call, Song);

    /// <summary>
    /// Enters the result of a play as if it had just been finished, without beginning one on the
    /// server. The start is the time of the call, so `Ago(15, SetRecord)` makes a record that is
    /// fifteen days old.
    /// </summary>
    static void SetRecord(Call call, int song) => SongRecords.Enter(
        call,
        new Outcome(new Play { Song = song, StartedAt = call.NowMs }, call.Catalogue.Row("MusicData", song)!, 9_000_000, 0, 0, 0, 1),
        []);

    /// <summary>
    /// Counts ten wins for the season that ended last, so that its result is already due at the
    /// next sign-in. At least one season must have ended by the call's time.
    /// </summary>
    static void WinBattles(Call call)
    {
        BattleSeason last = BattleSeason.All(call.Catalogue).Where(season => season.End <= call.Now).MaxBy(season => season.End)!;
        for (int win = 0; win < 10; win++)
            Standings.Count(call, last, BattleOutcome.Win);
    }

    /// <summary>
    /// Gives each card of the catalogue once and registers afterwards, so that the next step of the
    /// card ladder can be taken.
    /// </summary>
    static void FillTheBook(Call call)
    {
        foreach (MasterCard card in MasterCard.All(call.Catalogue).Values)
            Cards.Give(call, call.Player, card.Code, CardGrade.C);
        MadeUp.Register(call);
    }

    /// <summary>
    /// The text is parsed only when the action runs, not when the table is built.
    /// </summary>
    static Action<Call> Get(string reward) => call => call.Give("", Reward.Parse(reward));

    /// <summary>
    /// Claims a ticket by spending it. The returned grant names the ticket itself, so that
    /// `GoodsIn` counts it like a reward, and null says that there was none to spend. The code has
    /// to fit the ticket that `Get` gave.
    /// </summary>
    static Func<Call, object?> Spend(Goods ticket, int code = 0) => call => call.TryTake(ticket, 1, code) ? new Grant("", ticket, 1) : null;

    /// <summary>
    /// Fills the free headphones up to their limit first, so that recharging during an absence
    /// can't be mistaken for the advert's play.
    /// </summary>
    static void WatchAnAdvert(Call call)
    {
        call.Give("", new Reward(Goods.FreeHeadphone, call.Catalogue.Config("MAX_RECHARGABBLE_HEADPHONE")));
        Plays.PayByAdvert(call);
    }

    /// <summary>
    /// Counts only what goes beyond the full stock. With a limit of 5, a stock recharged to 5 and
    /// the advert's play still there, this is 1 + 5 - 5 = 1. Without the advert's play it is 0,
    /// which `Holds` doesn't accept.
    /// </summary>
    static object FreePlays(Call call) => new Grant("", Goods.FreeHeadphone,
        (Plays.TakeAdvert(call) ? 1 : 0) + Headphones.Recharge(call) - call.Catalogue.Config("MAX_RECHARGABBLE_HEADPHONE"));

    /// <summary>
    /// Draws with a fixed seed, since the box is opened once for the promise and again after the
    /// absence, and both must give the same goods to be comparable.
    /// </summary>
    static object OpenABox(Call call) => CollectEvents.OpenBox(
        call with { Random = new Random(7) }, call.Catalogue.Rows("CollectEventData").Select(Row.Code).First(), 5);

    /// <summary>All that a call's answer gives.</summary>
    static IEnumerable<(Goods Goods, int Quantity)> GoodsIn(JsonNode? answer) => answer switch
    {
        JsonArray list => list.SelectMany(GoodsIn),
        JsonObject grant when (grant["item"] ?? grant["provideItem"]) is { } goods => [((Goods)(int)goods, (int)grant["quantity"]!)],
        JsonObject parts => parts.SelectMany(part => GoodsIn(part.Value)),
        _ => [],
    };

    /// <summary>
    /// Compares sums for each kind of goods, so letters may be joined or split: a promise of 5 and
    /// 3 is held by one letter of 8, but not by one of 7. More than promised is enough.
    /// </summary>
    static bool Holds(IEnumerable<(Goods Goods, int Quantity)> found, List<(Goods Goods, int Quantity)> promised)
    {
        // A lookup answers an unknown key with an empty group, so goods that weren't found sum to
        // 0 and need no check of their own.
        ILookup<Goods, int> sums = found.ToLookup(one => one.Goods, one => one.Quantity);
        // Something must have been found at all. Otherwise an empty promise would be held by an
        // empty post.
        return sums.Any(one => one.Sum() > 0)
            && promised.GroupBy(one => one.Goods, one => one.Quantity).All(one => sums[one.Key].Sum() >= one.Sum());
    }

    /// <summary>
    /// Each pair of thing and absence has a player of its own, because a sign-in changes what waits
    /// and would end the longer absences.
    /// </summary>
    [Fact]
    public async Task NothingEarnedIsLostByStayingAway()
    {
        await using RunningServer server = await RunningServer.Start();
        long Join() => server.Desk.Do(0, call => MadeUp.Player(call, "Away", TimeSpan.Zero));
        // The list must be made at once. `Join` creates a player, so enumerating the query again
        // would create others who have earned nothing.
        var tries = things.SelectMany(_ => absences, (thing, days) => (Thing: thing, Days: days, Player: Join())).ToList();
        // One idle player for each absence, so that their letters come from an absence of the same
        // length.
        Dictionary<int, long> idle = absences.ToDictionary(days => days, _ => Join());
        tries.ForEach(one => server.Desk.Do(one.Player, one.Thing.Earn));
        // Noted before the clock moves. The claims are undone, so the things are still there to be
        // lost.
        var promised = tries.ToDictionary(one => one.Player, one => Claim(server, one.Player, one.Thing.Claim));

        List<string> fates = [];
        // Pairs each absence with the one before it: 0 and 1, 1 and 8, 8 and 40, 40 and 400. The
        // clock moves on by 1, 7, 32 and 360 days.
        foreach ((int before, int days) in absences.Prepend(0).Zip(absences))
        {
            server.Clock.Advance(TimeSpan.FromDays(days - before));
            List<(Goods, int)> usual = SignIn(server, idle[days]);
            foreach ((Thing thing, int _, long player) in tries.Where(one => one.Days == days))
            {
                // The sign-in comes before the claim, as it does for a player who returns. What it
                // moves to the post must no longer be counted as waiting.
                List<(Goods, int)> post = SignIn(server, player);
                // Takes away one equal entry for each usual letter, so a second letter with the
                // same goods and quantity stays and counts.
                usual.ForEach(letter => post.Remove(letter));
                string fate = Holds(Claim(server, player, thing.Claim), promised[player]) ? "waits"
                    : Holds(post, promised[player]) ? "post"
                    : "gone";
                fates.Add($"{thing.Name} after {days} days: {fate}");
            }
        }

        // The expected lines are built with the days outside and the things inside, in the order
        // in which the loops above add theirs.
        Assert.Equal(
            absences.SelectMany((days, which) => things.Select(thing => $"{thing.Name} after {days} days: {thing.Fate.Split(' ')[which]}")),
            fates);
    }

    /// <summary>The machine's date is far ahead or far back until somebody sets it right, and then a day passes.</summary>
    [Theory]
    [InlineData(400)]
    [InlineData(-700)]
    public async Task NothingEarnedIsLostByADayWithAWrongDate(int daysOff)
    {
        await using RunningServer server = await RunningServer.Start();
        var wrong = TimeSpan.FromDays(daysOff);
        long Join() => server.Desk.Do(0, call => MadeUp.Player(call, "Early", TimeSpan.Zero));
        long idle = Join();
        var tries = things.Select(thing => (Thing: thing, Player: Join())).ToList();
        tries.ForEach(one => server.Desk.Do(one.Player, one.Thing.Earn));
        var promised = tries.ToDictionary(one => one.Player, one => Claim(server, one.Player, one.Thing.Claim));
        // `Set` moves the clock by a span. The players thus start on the right date, on the wrong
        // one, and on the right one again.
        foreach (TimeSpan onBy in new[] { TimeSpan.Zero, wrong, -wrong })
        {
            server.Clock.Set(onBy);
            tries.ForEach(one => SignIn(server, one.Player));
            SignIn(server, idle);
        }
        server.Clock.Advance(TimeSpan.FromDays(1));

        List<(Goods, int)> usual = SignIn(server, idle);
        Assert.Equal(
            tries.Select(one => $"{one.Thing.Name}: once"), tries.Select(one => $"{one.Thing.Name}: {Fate(one.Thing, one.Player)}"));

        // Asks the claim and the post separately. If both hold the promise, the player could have
        // the thing two times, which is as wrong as not at all.
        string Fate(Thing thing, long player)
        {
            List<(Goods, int)> post = SignIn(server, player);
            usual.ForEach(letter => post.Remove(letter));
            return (Holds(Claim(server, player, thing.Claim), promised[player]), Holds(post, promised[player])) switch
            {
                (true, true) => "twice",
                (false, false) => "gone",
                _ => "once",
            };
        }
    }

    /// <summary>
    /// The machine's date is ahead for a start after a first result, and again after better ones. In the end the players have had what
    /// others have who never saw such a date.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(120)]
    public async Task AResultAfterADateThatWasAheadIsPaidWholeAndNothingTwice(int daysAhead)
    {
        (string Name, Action<Call, int> Achieve)[] results =
        [
            ("records", static (call, best) =>
            {
                // The second round enters the first song again with the same score and adds three
                // new ones.
                foreach (JsonObject song in SongScore.OpenSongs(call.Catalogue).Take(best))
                    SetRecord(call, song.Code());
            }),
            ("the star league", static (call, best) =>
                StarDays.Save(call, StarDays.Today(call) with { Score = best * 900_000, At = call.NowMs, Plays = 1 })),
            ("battles", static (call, best) =>
            {
                // Wins add up over the rounds: one in the first and four more in the second make
                // five.
                for (int win = 0; win < best; win++)
                    Standings.Count(call, BattleSeason.Present(call), BattleOutcome.Win);
            }),
        ];
        await using RunningServer server = await RunningServer.Start();
        // One player for each kind of result, in the order of `results`, so that a place in the
        // array tells what its player achieves.
        long[] Join() => [.. results.Select(_ => server.Desk.Do(0, call => MadeUp.Player(call, "Early", TimeSpan.FromDays(90))))];
        (long[] early, long[] others) = (Join(), Join());
        long[] all = [.. early, .. others];
        foreach (int best in (int[])[1, 4])
        {
            // `all` holds both groups one after the other. With three kinds of results, places 1
            // and 4 both play in the star league, once early and once not.
            foreach ((int place, long player) in all.Index())
                server.Desk.Do(player, call => results[place % results.Length].Achieve(call, best));
            // Only the early players start while the date is ahead. All of them start after it is
            // right again.
            server.Clock.Set(TimeSpan.FromDays(daysAhead));
            Array.ForEach(early, Come);
            server.Clock.Set(TimeSpan.FromDays(-daysAhead));
            Array.ForEach(all, Come);
        }

        // Twenty weeks are 140 days, which is beyond the larger lead of 120, so what was dated
        // ahead comes due within the test as well.
        for (int week = 0; week < 20; week++)
        {
            server.Clock.Advance(TimeSpan.FromDays(7));
            Array.ForEach(all, Come);
        }
        Assert.Equal(others.Select(Post), early.Select(Post));

        void Come(long player)
        {
            // In the weekly league nobody has played, and their places say nothing.
            server.Desk.Do(player, call =>
            {
                call.Database.Execute("DELETE FROM leagueWeeks WHERE player = @Player", new { call.Player });
            });
            SignIn(server, player);
        }

        // Sums the goods of all letters that don't expire, so it doesn't matter in how many
        // letters something was paid. Nobody takes the letters in this test, so the sums cover all
        // of its weeks.
        string Post(long player, int place) => $"{results[place].Name}: " + server.Desk.Do(player, call => string.Join(", ",
            Messages.Fetch(call).Where(letter => letter is { Goods: not null, ExpiresAt: null })
                .GroupBy(letter => letter.Goods, letter => letter.Quantity).OrderBy(goods => goods.Key)
                .Select(goods => $"{(Goods)goods.Key!} {goods.Sum()}")));
    }

    // Signs in, and asks for everything that the game asks for at each start.
    static List<(Goods, int)> SignIn(RunningServer server, long player) => server.Desk.Do(player, call =>
    {
        Account.SignIn(call, new Identity { Player = player, UserId = "", PasswordHash = "" });
        PointRewards.Show(call with { Arguments = [JsonSerializer.SerializeToElement(true)] });
        Memberships.Show(call);
        call.Give("", Quests.TakeUnclaimed(call, mission => mission.Pass != 0));
        // A result that is awaited for the season still running is left alone. If no season runs,
        // `Code` is null, which differs from each number, and the result is taken.
        if (BattleSeasonResults.Awaited(call) is { } season && season != BattleSeason.Running(call)?.Code)
            BattleSeasonResults.Take(call);
        // Read last, so that letters written by the steps above are included.
        return Messages.Fetch(call).Where(letter => letter.Goods is not null)
            .Select(letter => ((Goods)letter.Goods!, letter.Quantity)).ToList();
    });

    /// <summary>Undoes the claim after seeing what it gives.</summary>
    static List<(Goods, int)> Claim(RunningServer server, long player, Func<Call, object?> claim)
    {
        // Filled inside the call and read after it. The exception makes the desk undo what the
        // claim wrote, but this variable keeps its value.
        List<(Goods, int)> given = [];
        Assert.Throws<Refusal>(() => server.Desk.Do(player, call =>
        {
            // Turning the answer into JSON lets `GoodsIn` walk through claims of different shapes.
            // Pass points are left out, because they are no reward in themselves and show in the
            // tiers that they reach.
            given = [.. GoodsIn(JsonSerializer.SerializeToNode(claim(call))).Where(one => one.Goods != Goods.PassPoints)];
            throw new Refusal(ResponseCode.Unexpected);
        }));
        return given;
    }
}
