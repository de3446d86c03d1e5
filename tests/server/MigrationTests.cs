/*
 * Checks that databases left by earlier builds still work once Migrations.Apply has brought them
 * up to date. The tests about players load first-players.sql, in some cases apply the migrations
 * up to a chosen number, and write rows as a build of that number could have left them. Then
 * either a server starts on that folder or Apply runs again with the full list, and the test looks
 * at what the player has or receives. The last test uses made-up migrations to pin down the rules
 * of Apply itself.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;

namespace Glimmerix.Tests;

public class MigrationTests
{
    [Fact]
    public async Task APlayerOfTheFirstBuildStillGetsIn()
    {
        // The callback fills the folder before the server opens its database there, so the server
        // meets an old file and has to migrate it.
        await using RunningServer server = await RunningServer.Start(folder =>
        {
            // Without pooling, disposing of the connection really closes the file, so this test no
            // longer holds it when the server opens it.
            using var first = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
            first.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "fixtures", "first-players.sql")));
        });
        var player = new PlayerClient(server)
        { UserId = "e7a08d569fbeeeeb0ad95832d6d54344", Password = "8ecf3e56b20e963532ecdcd785be53c8" };

        JsonNode user = (await player.SignIn()).Result["user"]!;
        Assert.Equal(("Pico", 10000, 1), ((string)user["nickname"]!, (int)user["freeRhythmPoint"]!, (int)user["myLobbyBg"]!));
        Assert.Equal(6, (await player.Ask("CardInventory.getCardList")).Result.AsArray().Count);
    }

    /// <summary>
    /// A premium pass and a sheet that ended on February 23, a finished mission and a minute's play. Builds from 300 on noted such things,
    /// and posted them after their end, with the next sign-in or call. One note is left whose mission is gone.
    /// </summary>
    [Theory]
    [InlineData(299, "2026-02-20", "2026-02-24", false, "0 5, 1 5, 9 60, 10 12500, 11 16, 15 3")]
    [InlineData(339, "2026-02-20", "2026-02-24", true, "0 5, 1 5, 9 67, 10 12500, 11 16, 15 3")]
    [InlineData(339, "2026-02-20", "2026-02-22", false, "0 5, 1 5, 9 40, 10 12000, 11 16, 15 3")]
    [InlineData(339, "2026-02-20", "2026-02-24", false, "")]
    [InlineData(339, "2026-02-24", "2026-02-24", false, "")]
    public async Task WhatAnEarlierBuildStillOwesIsPaidOnce(int build, string lastLogin, string lastCall, bool hasNotes, string owed)
    {
        // Midnight at UTC+9 in Unix milliseconds, so the dates in the cases are Seoul days.
        static long At(string day) => new DateTimeOffset(DateTime.Parse(day), TimeSpan.FromHours(9)).ToUnixTimeMilliseconds();
        await using RunningServer server = await RunningServer.Start(folder =>
        {
            using var old = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
            old.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "fixtures", "first-players.sql")));
            old.Open();
            // Stops the schema at the given build, so the rows below must fit the tables as they
            // stood then. The later migrations are left to the server's start.
            Migrations.Apply(old, [.. Migrations.All.Where(migration => migration.Number <= build)]);
            // The last call decides along with the last login. At build 339 without notes, a call
            // on February 24 came after the end, so the old build had posted already and nothing
            // is owed; after a last call on February 22 the new build still has to pay.
            old.Execute(
                """
                UPDATE players SET createdAt = @joined, lastLogin = @last;
                INSERT INTO answers VALUES (1, 1, @call);
                INSERT INTO passes (player, pass, isPremium, createdAt) VALUES (1, 2027, 1, @joined), (1, 2026, 1, @joined);
                INSERT INTO belongings (player, goods, code, quantity, createdAt) VALUES (1, 60, 2027, 400, @joined);
                INSERT INTO sheets VALUES (1, 100, @round, 2, 0, 1)
                """,
                new { joined = At("2026-01-27"), last = At(lastLogin), call = At(lastCall), round = At("2026-02-09") });
            // Only the cases of build 299 and those with notes have the finished mission and the
            // play time. They are dated ten in the morning, 36,000,000 ms after midnight.
            if (build < 300 || hasNotes)
                old.Execute(
                    """
                    INSERT INTO missions (player, category, code, period, status, progress, createdAt)
                    VALUES (1, 0, 1, 781, 1, 5, @today);
                    INSERT INTO playTimes VALUES (1, @today, 1, 0)
                    """,
                    new { today = At("2026-02-20") + 36_000_000 });
            if (build > 300)
                old.Execute(
                    "INSERT INTO plays (player, kind, song, difficulty, startedAt, startedUptime) VALUES (1, 0, 101, 0, @played, 1)",
                    new { played = At(lastLogin) });
            // A note names its source in text, put together from the rows above. The one for
            // mission 99 has no such row, yet its 7 must be paid too: goods 9 come to 67 here and
            // to 60 for build 299.
            if (hasNotes)
                old.Execute(
                    """
                    INSERT INTO unclaimed VALUES (1, 'pass 2027 1', 0, 10, 2000, 0, NULL, 1), (1, 'mission 99', 0, 9, 7, 0, NULL, 1);
                    INSERT INTO unclaimed SELECT 1, 'mission ' || id, 0, 9, 30, 0, NULL, 1 FROM missions;
                    INSERT INTO unclaimed SELECT 1, 'sheet 100 ' || since || ' 2', 0, 11, 3, 0, NULL, 1 FROM sheets;
                    INSERT INTO unclaimed SELECT 1, 'play time 781 1', 0, 10, 500, 0, NULL, 1 FROM playTimes
                    """);
        });

        // The second round expects the same letters, so signing in again must not pay anything
        // twice.
        for (int start = 0; start < 2; start++)
        {
            server.Desk.Do(1, call => Account.SignIn(call, new Identity { Player = 1, UserId = "", PasswordHash = "" }));
            // Sorting by the column itself puts 9 before 10. Two letters with the same goods would
            // show as two entries, so the expected text also asks for a single letter for each
            // kind.
            Assert.Equal(owed, string.Join(", ", server.Desk.Do(1, call => call.Database.Query<string>(
                $"SELECT goods || ' ' || quantity FROM messages WHERE subject = 'Locale@{LetterTexts.UnclaimedSubject}' ORDER BY goods"))));
        }
    }

    /// <summary>
    /// The second comeback, with three gifts so far. The new build starts on the day of the old one's last start, whose date may have been
    /// ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(2, 0, true)]
    [InlineData(2, 14, true)]
    [InlineData(2, 24 * 400, true)]
    [InlineData(40, 14, false)]
    public async Task AComebackGoesOnInTheNextBuild(int daysSince, int hoursAhead, bool isUnderWay)
    {
        await using RunningServer server = await RunningServer.Start(folder =>
        {
            using var old = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
            old.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "fixtures", "first-players.sql")));
            old.Open();
            Migrations.Apply(old, [.. Migrations.All.Where(static migration => migration.Number <= 350)]);
            var noon = new DateTimeOffset(2026, 3, 14, 12, 0, 0, Call.Seoul);
            // The old build's last start may lie ahead of noon, while the true comeback lies
            // daysSince days before it.
            long last = noon.AddHours(hoursAhead).ToUnixTimeMilliseconds(), back = noon.AddDays(-daysSince).ToUnixTimeMilliseconds();
            // A start more than 14 days ahead is written as if it had been a comeback itself:
            // returnedAt holds the wrong date and the true one moves to returnedBefore. This is so
            // for 24 * 400 hours, or 400 days. Otherwise returnedBefore is 4,000,000,000 ms, about
            // 46 days, before the true comeback. The three gifts stay tied to the true date in
            // both cases.
            old.Execute(
                """
                UPDATE players SET createdAt = 0, lastLogin = @last, returnedAt = IIF(@seemsBack, @last, @back),
                    returnedBefore = IIF(@seemsBack, @back, @first);
                INSERT INTO playTimes VALUES (1, @last, 1, 0);
                INSERT INTO comebackGifts VALUES (1, @back, 3, 0)
                """,
                new { last, back, first = back - 4_000_000_000, seemsBack = hoursAhead > 24 * 14 });
        });

        // Three gifts are taken, so 4 and 5 must follow, one a day; a count that began again at 1
        // would fail. Forty days after the comeback the player no longer counts as returned.
        for (int gift = 4; gift <= 5; gift++)
        {
            server.Desk.Do(1, call => Account.SignIn(call, new Identity { Player = 1, UserId = "", PasswordHash = "" }));
            Assert.Equal(isUnderWay, server.Desk.Do(1, Standing.Of).Kind == PlayerKind.Returned);
            if (isUnderWay)
                Assert.Contains($"comebackAttendance-{gift}", JsonSerializer.Serialize(server.Desk.Do(1, ComebackGifts.Take)));
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void ALetterOfManyCardsBecomesSeveralThatFitIn()
    {
        using var old = new SqliteConnection("Data Source=:memory:");
        // An in-memory database lasts only while its connection is open. Left to Dapper, which
        // closes what it opened, the tables would be gone after the first command.
        old.Open();
        old.Execute(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "fixtures", "first-players.sql")));
        // The splitting is done by a migration numbered 344 or higher, so the letters have to be
        // written before that one runs.
        Migrations.Apply(old, [.. Migrations.All.Where(static migration => migration.Number < 344)]);
        foreach ((int goods, int quantity) in new[] { (0, 30), (0, 4), (1, 41), (9, 500) })
            old.Execute(
                $"""
                INSERT INTO messages (player, kind, subject, body, goods, quantity, code, level)
                VALUES (1, 3, 'Locale@{LetterTexts.UnclaimedSubject}', '', @goods, @quantity, 0, 1)
                """,
                new { goods, quantity });

        Migrations.Apply(old, Migrations.All);
        // Goods 0 and 1 end up in letters of at most ten: 30 becomes three, 4 stays, and 41
        // becomes four and a rest of 1. The 500 of goods 9 stay whole. The sorting compares text
        // here, which puts "0 10" before "0 4".
        Assert.Equal("0 10, 0 10, 0 10, 0 4, 1 1, 1 10, 1 10, 1 10, 1 10, 9 500", string.Join(", ", old.Query<string>(
            $"SELECT goods || ' ' || quantity FROM messages WHERE subject = 'Locale@{LetterTexts.UnclaimedSubject}' ORDER BY 1")));
    }

    [Fact]
    public void EachRunsOnceWheneverItArrivesAndANewerBuildSDatabaseIsRefused()
    {
        using var database = new SqliteConnection("Data Source=:memory:");
        database.Open();
        // A step writes its own number, so the table shows which steps ran and in what order.
        Migration Step(int number) => new(number, $"{number}-step.sql", $"INSERT INTO steps VALUES ({number})");
        var first = new Migration(1, "001-first.sql", "CREATE TABLE steps (number)");

        // Listed the wrong way round: step 230 needs the table that 001 creates, so Apply has to
        // go by number.
        Migrations.Apply(database, [Step(230), first]);
        // Step 140 turns up after 230 has run and must still run, while 230 and 001 must not run
        // again.
        Migrations.Apply(database, [Step(230), Step(240), Step(140), first]);
        Migration[] all = [first, Step(140), Step(230), Step(240)];
        // Step 250 would succeed but 260 fails. That 250 is absent from the table afterwards shows
        // that the whole run is rolled back.
        Assert.Throws<SqliteException>(
            () => Migrations.Apply(database, [.. all, Step(250), Step(260) with { Sql = "DROP TABLE missing" }]));
        Assert.Equal([230, 140, 240], database.Query<int>("SELECT number FROM steps ORDER BY rowid"));

        // The first three lack step 240, which the database has already run, as if an older build
        // had opened it.
        Assert.Contains("newer build", Assert.Throws<MigrationException>(() => Migrations.Apply(database, all[..3])).Message);
        Assert.Contains("same number", Assert.Throws<MigrationException>(() => Migrations.Apply(database, [.. all, Step(140)])).Message);
    }
}
