/*
 * Runs battles in a BattleRoom directly, with a clock that the tests move, to check results,
 * leaving, failed writes, refused reports and the play of rivals. The nested Duel seats Ada
 * against Ben or a rival, records what the room sends to each socket, and turns the tests' reports
 * into the JSON that the room hears. A battle goes through Start, Pass for the length of the song,
 * and Finish, and reports out of this order are refused. Standings and tickets are read back from
 * the server's database, before and after.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;

namespace Glimmerix.Tests;

/// <summary>Battles without sockets.</summary>
public sealed class DuelTests : IAsyncLifetime
{
    RunningServer server = null!;
    PlayerClient ada = null!, ben = null!;

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        (ada, ben) = (await server.Seasoned(), await server.Seasoned());
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    /// <summary>
    /// The first row is won by a single point. In the second, 90 super perfects make up for 8,000
    /// points, and in the third they don't make up for 89,000, so their bonus lies between the two.
    /// The last row is equal in everything and ends in a draw.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 999, 0, 1)]
    [InlineData(1000, 9, 9000, 0, 1)]
    [InlineData(1000, 9, 90_000, 0, -1)]
    [InlineData(1000, 9, 1000, 9, 0)]
    public void ScoreAndBonusDecideOnceHoweverOftenTheResultIsReported(int score, int sperfect, int otherScore, int otherSperfect, int lead)
    {
        // Among equals, whoever joined later ranks lower: here the first of the two.
        (ada, ben) = (ben, ada);
        var duel = new Duel(this);
        BattleRecord before = Record(ada);
        int notes = duel.Song.Notes.Length;
        duel.Start();
        // A result is refused while the song is still playing, so its whole length passes first.
        duel.Pass(duel.Song.Length.TotalSeconds + 10);
        for (int beat = 0; beat < 3; beat++)
        {
            duel.Finish(0, new Tally(0, notes - 10 * sperfect, 0, 10 * sperfect, score));
            // The first report alone decides nothing. The result comes with the other side's
            // report, and the later rounds must not bring a second one.
            Assert.Equal(beat == 0 ? 0 : 1, duel.Heard(0, "result").Length);
            duel.Finish(1, new Tally(0, notes - 10 * otherSperfect, 0, 10 * otherSperfect, otherScore));
        }

        foreach ((int side, PlayerClient player) in new[] { ada, ben }.Index())
        {
            JsonNode result = Assert.Single(duel.Heard(side, "result"));
            // Lead picks both from this array: 1 gives Ada at index 2 as winner and Ben at index 0
            // as loser, -1 the reverse, and 0 gives null for both.
            long?[] byLead = [ben.Player, null, ada.Player];
            Assert.Equal(5, result.AsObject().Count);
            Assert.Equal((byLead[1 + lead], byLead[1 - lead]), ((long?)result["winner"], (long?)result["loser"]));
            // The places are those after both results.
            if (lead == 0 || result["winner"]!.GetValue<long>() == player.Player)
                Assert.Equal(Record(player).Rank, (int)result["changeRankUsers"]![0]!["rank"]!);
        }
        BattleRecord after = Record(ada);
        // Exactly the count that fits the lead has gone up by one, in spite of three rounds of
        // reports.
        Assert.Equal((lead > 0, lead == 0, lead < 0),
            (after.Win - before.Win == 1, after.Draw - before.Draw == 1, after.Lose - before.Lose == 1));
    }

    /// <summary>
    /// In both cases Ada wins, but Ben's leaving counts as a disconnection just when the battle has
    /// started.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoStaysPlaysOnAndWinsAndWhoLeavesAfterTheStartLoses(bool hasStarted)
    {
        var duel = new Duel(this);
        BattleRecord before = Record(ben);
        // Ada alone has loaded, so the start has to wait for Ben.
        duel.Say(0, "heartbeat", new { status = "loading", loading = new { progress = 1 } });
        Assert.Empty(duel.Heard(0, "start"));
        if (hasStarted)
            duel.Start();
        // A client may try to get out of a lost battle with an event that the server can't take.
        duel.Sockets[1].Reject(new Rejection(RejectCode.ServerError), "heartbeat");
        // The room notices a closed socket when it next moves, and one beat is enough for that.
        duel.Pass(0.1);
        Assert.Equal(ben.Player, (long)Assert.Single(duel.Heard(0, "leavePlayer"))["owner"]!);
        // Ada hears one start in either case. If Ben leaves while loading, the battle starts
        // without him.
        Assert.Single(duel.Heard(0, "start"));
        Assert.Equal(ResponseCode.BattleDenied, (await ben.Ask("MusicBattle.startSearch")).Code);

        // The result stays one note short, and counts after a moment all the same.
        duel.Pass(duel.Song.Length.TotalSeconds + 10);
        // A tally that is one note short is not taken at once. With half a second after each
        // report, there is still no result 1.0 seconds after the first one, but there is one by
        // 1.5 seconds.
        for (int beat = 0; beat < 3; beat++, duel.Pass(0.5))
        {
            Assert.Empty(duel.Heard(0, "result"));
            duel.Finish(0, new Tally(duel.Song.Notes.Length - 1, 0, 0, 0, 0));
        }

        JsonNode result = Assert.Single(duel.Heard(0, "result"));
        // The one who left still has an entry among the results.
        Assert.Equal((ada.Player, 2), ((long)result["winner"]!, result["result"]!.AsArray().Count));
        Assert.Equal(hasStarted ? 1 : 0, Record(ben).Disconnected - before.Disconnected);
    }

    [Fact]
    public void WhatCantBeWrittenStopsNoBattleAndCountsOnceItCanAlsoForWhoHasFinishedAndLeft()
    {
        var duel = new Duel(this);
        BattleRecord before = Record(ada);
        // The start reaches both players although writing Ben's row fails, so the battle doesn't
        // hang on the database.
        WithFullDisk("battleDays", duel.Start);
        Assert.Equal((1, 1), (duel.Heard(0, "start").Length, duel.Heard(1, "start").Length));

        duel.Pass(duel.Song.Length.TotalSeconds + 10);
        var best = new Tally(0, duel.Song.Notes.Length, 0, 0, 1000);
        duel.Finish(0, best);
        // With Ben's report both results are in and the battle could be settled, but his record
        // can't be written. Ada's repeated report tries again and fails the same way.
        WithFullDisk("battleRecords", () => duel.Finish(1, best with { Score = 0 }));
        WithFullDisk("battleRecords", () => duel.Finish(0, best));
        // The clock moves and the room doesn't, so nothing is retried in between. After these five
        // seconds the next report is answered with a rejection for the client in place of the
        // database's exception.
        server.Clock.Advance(TimeSpan.FromSeconds(5));
        Assert.Equal(RejectCode.DatabaseError, Assert.Throws<Rejection>(() => duel.Finish(0, best)).Code);

        // Ada leaves with her result reported but not yet counted. The next beat writes it, and
        // she gets her win and no disconnection.
        duel.Sockets[0].Close();
        Assert.Empty(duel.Heard(1, "result"));
        duel.Pass(0.1);
        Assert.Equal(ada.Player, (long)Assert.Single(duel.Heard(1, "result"))["winner"]!);
        Assert.Equal((before.Win + 1, before.Lose, before.Disconnected), (Record(ada).Win, Record(ada).Lose, Record(ada).Disconnected));
    }

    [Fact]
    public async Task WhoLeavesWhileNothingCanBeWrittenLosesAndMayBattleAgain()
    {
        var duel = new Duel(this);
        int lost = Record(ben).Disconnected;
        // No wire moves Ben's ticket on in this test, so it is set to playing by hand.
        server.Do(ben, static call => BattleTickets.Move(call, TicketStage.Playing));
        duel.Start();
        duel.Sockets[1].Close();
        // The beat that notices Ben's leaving can't write it, and the one after it does. The loss
        // must be counted once for the two attempts.
        WithFullDisk("battleRecords", () => duel.Pass(0.1));
        duel.Pass(0.1);
        // Whoever leaves is barred from searching for this long, so Ben is let in again after it.
        server.Clock.Advance(BattleTickets.Bar);
        (await ben.Ask("MusicBattle.startSearch")).Succeeded();
        Assert.Equal(lost + 1, Record(ben).Disconnected);
    }

    [Fact]
    public async Task WhoWaitsForTheStartIsToldThatTheOpponentsLeaveCantBeWrittenAndIsntTakenForOneWhoLeft()
    {
        var duel = new Duel(this);
        duel.Sockets[1].Close();
        // A ticket is changed and not added when somebody leaves, so here it is the update that
        // has to fail.
        WithFullDisk("battleTickets", () => duel.Pass(0.1), "UPDATE");
        server.Clock.Advance(TimeSpan.FromSeconds(5));
        // Start speaks for Ada first, and the exception ends it there, before it gets to Ben's
        // closed socket.
        Rejection told = Assert.Throws<Rejection>(duel.Start);
        Assert.Equal(RejectCode.DatabaseError, told.Code);
        // Passes the rejection on to Ada's socket, which closes it. She may search again at once,
        // while Ben, who left by himself, is refused.
        duel.Sockets[0].Reject(told, "heartbeat");
        duel.Pass(0.1);
        (await ada.Ask("MusicBattle.startSearch")).Succeeded();
        Assert.Equal(ResponseCode.BattleDenied, (await ben.Ask("MusicBattle.startSearch")).Code);
    }

    [Fact]
    public void WhatNoPlayCouldBringIsNotPassedOn()
    {
        var duel = new Duel(this);
        duel.Start();
        (int first, int notes) = ((int)duel.Heard(0, "players")[0]["players"]![0]!["items"]![0]!["code"]!, duel.Song.Notes.Length);
        // Uses the item with code 104 as often as the rules allow. The first case below is one use
        // more and is refused.
        for (int shield = 0; shield < duel.Song.Rules.Shields; shield++)
            duel.Say(0, "itemStatus", Item(0, 104));
        // The battle has just begun, so neither a result nor the first item can be due. The
        // rivals' test uses the same item successfully later in a song.
        Assert.Equal(RejectCode.WrongStage, Assert.Throws<Rejection>(() => duel.Finish(0, new Tally(0, 0, 0, notes, 1))).Code);
        Assert.Equal(RejectCode.WrongItem, Assert.Throws<Rejection>(() => duel.Say(0, "itemStatus", Item(0, first))).Code);

        // After the whole song the stage no longer stands in the way, so the cases below fail for
        // what they contain: a slot that doesn't exist, the code of another slot, another level,
        // too many points, or a note too many. The miss of -1 shows that a negative count is
        // refused as well.
        duel.Pass(duel.Song.Length.TotalSeconds + 10);
        (Action Report, RejectCode Code)[] cases =
        [
            (() => duel.Say(0, "itemStatus", Item(0, 104)), RejectCode.WrongItem),
            (() => duel.Say(0, "itemStatus", Item(4, first)), RejectCode.NoSuchItem),
            (() => duel.Say(0, "itemStatus", Item(1, first)), RejectCode.WrongItem),
            (() => duel.Say(0, "itemStatus", Item(0, first, level: 2)), RejectCode.WrongItem),
            (() => duel.Say(0, "heartbeat", new { status = "play", play = new { score = 99_000_000, missed = false } }),
                RejectCode.UnfairPlay),
            (() => duel.Finish(0, new Tally(1, 0, 0, notes, 1)), RejectCode.UnfairPlay),
            (() => duel.Finish(0, new Tally(Miss: -1, 0, 0, notes, 1)), RejectCode.UnfairPlay),
            (() => duel.Finish(0, new Tally(0, 0, 0, notes, 99_000_000)), RejectCode.UnfairPlay),
        ];
        foreach ((Action report, RejectCode code) in cases)
            Assert.Equal(code, Assert.Throws<Rejection>(report).Code);
        // The opponent has heard the allowed uses and nothing of the refused reports.
        Assert.Equal((duel.Song.Rules.Shields, 0), (duel.Heard(1, "itemStatus").Length, duel.Heard(1, "play").Length));
    }

    [Fact]
    public void RivalsPlayEveryNoteAsTheirOpponentHasAndAttackAndDefend()
    {
        var seen = new List<(int Misses, int Shields)>();
        foreach (int misses in (int[])[40, 0])
        {
            // A rival's play follows the form of its opponent, so Ada's form is set first: 40
            // misses in 140 notes, and none in 100 in the second round.
            server.Do(ada, call => Form.Note(call, [misses, 20, 20, 60], isBattle: true));
            foreach (Rival rival in server.Do(ada, BattleRanking.Rivals).TakeLast(3))
            {
                var duel = new Duel(this, rival);
                // A rival has no socket and sends no reports. It acts when the room moves, so time
                // has to pass for it even before the start.
                duel.Pass(8);
                duel.Start();
                int first = (int)duel.Heard(0, "players")[0]["players"]![0]!["items"]![0]!["code"]!;
                duel.Pass(12);
                // The attacks lie a fifth of the song apart, which is enough for the item to be
                // ready each time. Together with the 12 seconds before, the song is over when Ada
                // reports.
                for (int attack = 0; attack < 5; attack++)
                {
                    duel.Pass(duel.Song.Length.TotalSeconds / 5);
                    duel.Say(0, "itemStatus", Item(0, first));
                }
                duel.Finish(0, new Tally(misses, 0, 0, duel.Song.Notes.Length - misses, 0));

                // The second seat is the rival's, so its tally is at index 1.
                Tally tally = Assert.Single(duel.Heard(0, "result"))["result"]![1].Deserialize<Tally>(JsonSerializerOptions.Web)!;
                double most = duel.Song.MostScore(server.Desk.Do(rival.Player, duel.Song.DeckOf));
                // Splits the items that the rival has used into shields under true and attacks
                // under false. A lookup gives an empty sequence for a missing key, so a rival
                // without shields counts as 0.
                ILookup<bool, JsonNode> items = duel.Heard(0, "itemStatus")
                    .Where(item => (long)item["owner"]! == rival.Player && (int)item["status"]! == ItemUse.Used)
                    .ToLookup(item => (int)item["code"]! == (int)BattleItem.Shield);
                Assert.Equal(duel.Song.Notes.Length, tally.Counts().Sum());
                // The rival's own deck sets the most that the song can bring, and the score may go
                // over it by 200 at most.
                Assert.InRange(tally.Score, most / 5, most + 200);
                // The last score shown during play has to be the one that is settled.
                Assert.Equal(tally.Score, (int)duel.Heard(0, "play")[^1]["score"]!);
                Assert.InRange(items[false].Count(), 2, 8);
                Assert.InRange(items[true].Count(), 0, duel.Song.Rules.Shields);
                seen.Add((tally.Miss, items[true].Count()));
            }
        }

        // The first three entries come from the round with 40 misses, the others from the round
        // with none.
        Assert.True(seen[..3].Sum(weak => weak.Misses) > 2 * seen[3..].Sum(strong => strong.Misses));
        Assert.Contains(seen, rival => rival.Shields > 0);
    }

    [Fact]
    public void AfterABattleThatNobodyPlayedTheNextRivalPlaysAllTheSame()
    {
        // Both are overwritten in each round, so the check at the end looks at the second battle
        // alone. The first is there to leave a form with nothing but misses behind.
        int missed = 0, notes = 0;
        for (int battle = 0; battle < 2; battle++)
        {
            var duel = new Duel(this, server.Do(ada, BattleRanking.Rivals)[^1]);
            notes = duel.Song.Notes.Length;
            duel.Pass(8);
            duel.Start();
            duel.Pass(duel.Song.Length.TotalSeconds + 11);
            duel.Finish(0, new Tally(notes, 0, 0, 0, 0));
            missed = (int)Assert.Single(duel.Heard(0, "result"))["result"]![1]!["miss"]!;
        }
        Assert.InRange(missed, 0, notes / 2);
    }

    /// <summary>A player whose songs went well and whose battles go like first ones wins about half of the first five.</summary>
    [Fact]
    public async Task AGoodBeginnerWinsAboutHalfOfTheFirstBattles()
    {
        // A set seed makes the draws the same in each run, so the average doesn't change by
        // chance.
        var dice = new Random(1);
        List<int> wins = [];
        for (int beginner = 0; beginner < 8; beginner++)
        {
            // Duel takes its first player from this field, so each beginner takes Ada's place and
            // has fought no battles yet.
            ada = await PlayerClient.Join(server, $"Novice{beginner}");
            server.Do(ada, call =>
            {
                // Form from songs, not battles: 4 misses, 12 goods, 34 perfects and 50 super
                // perfects in 100 notes. The battles below are played worse than that.
                Form.Note(call, [4, 12, 34, 50], isBattle: false);
                foreach (MasterCard[][] themes in MadeUp.Decks(call))
                    MadeUp.Equip(call with { Random = dice }, themes[0], CardGrade.C);
            });
            wins.Add(0);
            for (int battle = 0; battle < 5; battle++)
            {
                // The match number makes Duel choose a rival that fits the player, as a search
                // would, in place of Ben.
                var duel = new Duel(this, match: dice.Next());
                duel.Pass(8);
                duel.Start();
                duel.Pass(duel.Song.Length.TotalSeconds + 11);
                int[] counts = new int[4];
                double score = 0;
                foreach (ChartNote note in duel.Song.Notes)
                {
                    double draw = dice.NextDouble();
                    // The limits add up, so the shares are 8% misses, 18% goods, 38% perfects and
                    // 36% super perfects. A draw of 0.3 is over 0.26 and under 0.64, so it is a
                    // perfect.
                    Judgement judgement = draw < 0.08 ? Judgement.Miss : draw < 0.26 ? Judgement.Good
                        : draw < 0.64 ? Judgement.Perfect : Judgement.SuperPerfect;
                    counts[(int)judgement]++;
                    // The points are added up as fractions and cut to a whole number once, in the
                    // report.
                    score += duel.Song.Score(note, judgement, duel.Deck);
                }
                duel.Finish(0, new Tally(counts[0], counts[1], counts[2], counts[3], (int)score));
                duel.Pass(1);
                JsonNode result = Assert.Single(duel.Heard(0, "result"));
                // A draw has no winner, and null equals no player, so it counts as no win.
                wins[beginner] += (long?)result["winner"] == ada.Player ? 1 : 0;
            }
        }

        // The average is over eight beginners with five battles each, so between 16 and 28 of the
        // 40 battles must be won.
        Assert.InRange(wins.Average(), 2, 3.5);
    }

    /// <summary>
    /// Rows without seqMusicBattle have no chart to count and are left out.
    /// </summary>
    [Fact]
    public void TheServerFindsAsManyNotesInEveryChartAsItsRowSays() => server.Do(ada, call => Assert.All(
        call.Catalogue.Rows("MusicData").Where(row => row.ContainsKey("seqMusicBattle")),
        row => Assert.Equal(row.Number("musicBattlePatternCount"), new BattleSong(call.Catalogue, row.Code()).Notes.Length)));

    static object Item(int index, int code, int level = 0) => new { index, code, level, gauge = 0, status = ItemUse.Used, noteNo = 0 };

    BattleRecord Record(PlayerClient player) => server.Do(player, call => Standings.Of(call, BattleSeason.Present(call)));

    /// <summary>Does some work that must fail, because this table takes no row of the second player.</summary>
    void WithFullDisk(string table, Action work, string write = "INSERT")
    {
        // The condition spares the first player's rows, so a write for both players fails halfway.
        // ABORT reaches the caller as a SqliteException, which the next step demands.
        server.Do(ben, call => call.Database.Execute(
            $"CREATE TEMP TRIGGER full BEFORE {write} ON {table} WHEN NEW.player = {ben.Player} BEGIN SELECT RAISE(ABORT, 'Full'); END"));
        Assert.Throws<SqliteException>(work);
        // The trigger has to go before the battle continues, so that the room's next attempt can
        // succeed and the name is free again.
        server.Do(ben, static call => call.Database.Execute("DROP TRIGGER full"));
    }

    /// <summary>Ada against Ben, or against a rival.</summary>
    sealed class Duel
    {
        /// <summary>
        /// Events of both sides in the order they were sent. Entries stay for the whole duel, so a
        /// count from Heard covers everything since the players joined.
        /// </summary>
        readonly List<(int Side, string Name, JsonNode Argument)> heard = [];
        readonly MovableClock clock;
        readonly BattleRoom room;

        /// <param name="match">Seeds the choice of a rival who fits Ada, as a search makes it.</param>
        public Duel(DuelTests test, Rival? rival = null, int? match = null)
        {
            clock = test.server.Clock;
            // Ben takes part when neither a rival nor a match number is given. Otherwise there is
            // one person, and so one socket.
            long[] people = rival is null && match is null ? [test.ada.Player, test.ben.Player] : [test.ada.Player];
            foreach (long player in people)
                test.server.Desk.Do(player, BattleTickets.StartSearch);
            (Song, room) = test.server.Do(test.ada, call =>
            {
                var season = BattleSeason.Present(call);
                var song = new BattleSong(call.Catalogue, season.Songs[0]);
                var person = new PersonSeat(call, season, song);
                // One source of chance serves both the choice of the rival and its play, so the
                // same number gives the same battle.
                var luck = new Random(match ?? 1);
                if (match != null)
                    rival = Matchmaker.RivalFor(call with { Random = luck }, person, song, static _ => false);
                Seat other = rival is null
                    ? new PersonSeat(call.For(test.ben.Player), season, song)
                    : new RivalSeat(
                        call.For(rival.Player) with { Random = luck }, season, song, rival.Skill, Form.InBattle(call), person.Deck);
                Deck = person.Deck;
                return (song, new BattleRoom(test.server.Desk, season, song, person, other, call.Now));
            });
            // Sockets are in the order of the room's seats, so an index into them is also the
            // side.
            Sockets = [.. people.Select((_, side) => new BattleSocket(clock.GetUtcNow())
            {
                Tamper = (name, argument) =>
                {
                    // Turned into JSON at once, so the record keeps the event as it was when sent,
                    // even if the object changes later.
                    heard.Add((side, name, JsonSerializer.SerializeToNode(argument)!));
                    return null;
                },
            })];
            // Joining already sends events such as "players", so the recording has to be in place
            // by now.
            foreach ((BattleSocket socket, long player) in Sockets.Zip(people))
                room.Join(socket, player);
        }

        public BattleSong Song { get; }
        public OwnedCard[] Deck { get; private set; } = [];
        public BattleSocket[] Sockets { get; }

        public JsonNode[] Heard(int side, string name) =>
            [.. heard.Where(one => (one.Side, one.Name) == (side, name)).Select(one => one.Argument)];

        /// <summary>
        /// Lets the room hear a report and then move at the same time, so what follows from it can
        /// be checked right away. Exceptions from either step reach the test. The argument goes
        /// through JSON with web names, as a client would write it.
        /// </summary>
        public void Say(int side, string name, object argument)
        {
            room.Hear(Sockets[side], name, JsonSerializer.SerializeToElement(argument, JsonSerializerOptions.Web), clock.GetUtcNow());
            room.Move(clock.GetUtcNow());
        }

        public void Start()
        {
            // The side that reports last sets off the start, if the other has loaded as well.
            for (int side = 0; side < Sockets.Length; side++)
                Say(side, "heartbeat", new { status = "loading", loading = new { progress = 1 } });
        }

        public void Finish(int side, Tally result) => Say(side, "heartbeat", new { status = "result", result });

        /// <summary>
        /// Lets time pass in beats of 100 ms and moves the room at each, so 0.1 is one beat and 0.5
        /// is five. A test that advances the clock itself lets time pass without the room noticing.
        /// </summary>
        public void Pass(double seconds)
        {
            for (int beat = 0; beat < seconds * 10; beat++)
            {
                clock.Advance(TimeSpan.FromMilliseconds(100));
                room.Move(clock.GetUtcNow());
            }
        }
    }
}
