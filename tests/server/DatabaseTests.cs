/*
 * Damages the players' SQLite file on purpose and checks what opening it through Database does:
 * mend it, or refuse and leave the files as they are. A typical test fills the file through Fail,
 * closes the Database, reads the bytes into an array, changes some of them with Page and RootOf,
 * writes them back and opens the file again. The order counts, since RootOf opens the file too and
 * so has to run before the damaged bytes are written. Failures then counts the rows that are left.
 */
using System.Buffers.Binary;
using System.Runtime.Versioning;
using Dapper;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Glimmerix.Tests;

public sealed class DatabaseTests : IDisposable
{
    /// <summary>
    /// xUnit makes an instance for each test, so each has an empty folder of its own, which Dispose
    /// removes with all that is left in it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("glimmerix-server-").FullName;

    string Players => Path.Combine(folder, "players.db");
    string Log => Players + "-wal";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AnOlderFileBesideTheLogOfAPowerCutIsDamagedAndBothStayAsTheyAre()
    {
        byte[] older, log;
        using (var players = new Database(folder))
            Fail(players, 1);
        older = File.ReadAllBytes(Players);
        using (var players = new Database(folder))
        {
            // Older versions kept a log.
            players.Use(static all => all.Execute("PRAGMA journal_mode = WAL"));
            Fail(players, 5000);
            // The checkpoint moves the 5000 rows into the file and empties the log, so that the
            // log read below holds only what came after. It's read while the file is still open,
            // because SQLite removes the log when the last connection closes.
            players.Use(static all => all.Execute("PRAGMA wal_checkpoint(TRUNCATE)"));
            Fail(players, 500);
            log = File.ReadAllBytes(Log);
        }
        File.WriteAllBytes(Players, older);
        File.WriteAllBytes(Log, log);

        // The second start must be refused like the first, so the first can't have altered or
        // removed anything.
        for (int start = 0; start < 2; start++)
            Assert.Contains("damaged", Assert.Throws<SettingException>(() => new Database(folder)).Message);
        Assert.Equal(older, File.ReadAllBytes(Players));
        Assert.Equal(log, File.ReadAllBytes(Log));

        File.Delete(Log);
        using var restored = new Database(folder);
        Assert.Equal(1, Failures(restored));
    }

    /// <summary>
    /// Either a song's number in the index becomes another one, which could be the true one, or the index is gone, and with it what it
    /// knew of lost rows. So the players are told all the same.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ADamagedIndexIsMadeAnewAndLosesNothing(bool isGone)
    {
        using (var players = new Database(folder))
        {
            players.Use(static all => all.Execute("CREATE INDEX failuresOfSong ON failures (song)"));
            Fail(players, 8);
            players.Use(static all => all.Execute("DELETE FROM failures WHERE id = 8; ANALYZE"));
        }
        byte[] file = File.ReadAllBytes(Players);
        Span<byte> entries = Page(file, RootOf("failuresOfSong"));
        // Clearing the page leaves no index to read. Otherwise the last byte 101 in it, a song's
        // number, becomes 102, so that the index disagrees with its table.
        if (isGone)
            entries.Clear();
        else
            entries[entries.LastIndexOf((byte)101)] = 102;
        File.WriteAllBytes(Players, file);

        bool isTold = false;
        using var mended = new Database(folder, tell: (_, _) => isTold = true);
        Assert.True(isTold);
        Assert.Equal(7, Failures(mended));
        Assert.Equal(file, File.ReadAllBytes(Players + ".damaged"));
        Fail(mended, 1);
        // The new row gets 9, not 8: the last of the eight rows was deleted before the damage, and
        // its number isn't given out again after the mending.
        Assert.Equal(9, mended.Use(static all => all.QuerySingle<int>("SELECT MAX(id) FROM failures WHERE song = 101")));
    }

    [Fact]
    public async Task WhatAnotherServerWritesWhileAnIndexIsMadeAnewIsKept()
    {
        using (var players = new Database(folder))
        {
            players.Use(static all => all.Execute("CREATE INDEX failuresOfSong ON failures (song)"));
            Fail(players, 1);
        }
        byte[] file = File.ReadAllBytes(Players);
        Page(file, RootOf("failuresOfSong")).Clear();
        File.WriteAllBytes(Players, file);

        using var other = new SqliteConnection($"Data Source={Players};Pooling=False");
        other.Open();
        // BEGIN IMMEDIATE takes the write lock at once, so a mending that starts now can't write
        // before the COMMIT. The delay gives it time to get as far as that lock.
        other.Execute("BEGIN IMMEDIATE; UPDATE failures SET misses = 7");
        Task<Database> mending = Task.Run(() => new Database(folder));
        await Task.Delay(500);
        other.Execute("COMMIT");

        using Database mended = await mending;
        // This connection was open before the mending. If the mending had put a new file in the
        // old one's place, this change would go to the old one and be missed below.
        other.Execute("UPDATE failures SET score = misses");
        Assert.Equal((7, 7), mended.Use(static all => all.QuerySingle<(int, int)>("SELECT misses, score FROM failures WHERE song = 101")));
    }

    /// <summary>The first byte is the number of unused ones between the rows, the others say where free space begins.</summary>
    [Theory, InlineData(7), InlineData(2), InlineData(5)]
    public void WrongNotesAboutATablesFreeSpaceLoseNothing(int place)
    {
        using (var players = new Database(folder))
            players.Use(static all => all.Execute(
                """
                INSERT INTO players (createdAt) VALUES (1);
                INSERT INTO wallets VALUES (1, 1, 5), (1, 2, 5), (1, 3, 5);
                DELETE FROM wallets WHERE goods = 2
                """));
        byte[] file = File.ReadAllBytes(Players);
        // Byte 2 is the low half of the first free block's position and byte 5 the high half of
        // where the rows' content begins, so the flipped bit moves the one by 8 and the other by
        // 2048. Deleting the middle row has made a free block to point at.
        Page(file, RootOf("wallets"))[place] ^= 8;
        File.WriteAllBytes(Players, file);

        using var mended = new Database(folder);
        mended.Use(static all => all.Execute("INSERT INTO wallets VALUES (1, 4, 5)"));
        Assert.Equal([1, 3, 4], mended.Use(static all => all.Query<int>("SELECT goods FROM wallets")));
    }

    /// <summary>
    /// A power cut can undo the writing of a page. If that was a table's first one, the table looks whole. Or a page counts a row less than
    /// it has.
    /// </summary>
    [Theory, InlineData(true, 1), InlineData(false, 5)]
    public void WhereRowsAreGoneWithoutAnotherFaultTheLogNamesACopy(bool isOlder, int left)
    {
        using (var players = new Database(folder))
            Fail(players, 1);
        byte[] before = File.ReadAllBytes(Players);
        using (var players = new Database(folder))
            Fail(players, isOlder ? 5000 : 5);
        byte[] file = File.ReadAllBytes(Players);
        long root = RootOf("failures");
        // The older first page knows a single row, so the others are out of reach and 1 is left.
        // In the other case the page has 6 rows, and byte 4, the low half of its row count, is
        // lowered to 5.
        if (isOlder)
            Page(before, root).CopyTo(Page(file, root));
        else
            Page(file, root)[4]--;
        File.WriteAllBytes(Players, file);

        var log = new ServerLog(LogLevel.Warning);
        string? told = null;
        using var mended = new Database(folder, log, (_, copy) => told = copy);
        Assert.Equal(Players + ".damaged", told);
        Assert.Equal(left, Failures(mended));
        Assert.Equal(file, File.ReadAllBytes(Players + ".damaged"));
        Assert.Contains(Players + ".damaged", Assert.Single(log.Complaints));
    }

    /// <summary>The second player is a rival. At last the post box itself is gone.</summary>
    [Fact]
    public async Task PlayersWhoMayHaveLostSomethingGetOneLetterThatNamesTheCopy()
    {
        using (var players = new Database(folder))
        {
            Fail(players, 5);
            players.Use(static all => all.Execute(
                """
                INSERT INTO players (nickname, language, createdAt) VALUES ('Stella', 0, 1), ('Lumi', 0, 1), ('Bo', 1, 1);
                INSERT INTO rivals VALUES (2, 900, 0.5)
                """));
        }
        // Lumi, the second player, is a rival and gets nothing. That leaves a Korean letter for
        // Stella, with language 0, and an English one for Bo, with language 1. After the restart
        // there must still be just these two.
        await using (RunningServer server = await RunningServer.Start(LoseARow))
            for (int start = 0; start < 2; start++, await server.Restart())
                Assert.Collection(
                    server.Desk.Do(0, static call => call.Database.Query<string>(
                        "SELECT body FROM messages WHERE subject = @subject", new { subject = Letter.Text(LetterTexts.RepairSubject) })),
                    static letter => Assert.Matches("^게임 기록(.*\n){2}.*players.db.damaged$", letter),
                    static letter => Assert.Matches("^The file(.*\n){2}.*players.db.damaged$", letter));

        using (var players = new Database(folder))
            players.Use(static all => all.Execute("DROP TABLE messages"));
        await (await RunningServer.Start(LoseARow)).DisposeAsync();

        // Only the server's file is damaged; the one in the test's folder stays whole, so RootOf
        // can open it again for the next server.
        void LoseARow(string data)
        {
            long root = RootOf("failures");
            byte[] file = File.ReadAllBytes(Players);
            Page(file, root)[4]--;
            File.WriteAllBytes(Path.Combine(data, "players.db"), file);
        }
    }

    [Fact]
    public void ASecondDamageKeepsTheCopyOfTheFirstAndStartsThatCannotMendLeaveNone()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Not everybody can make links there.");
        for (int damage = 0; damage < 2; damage++)
        {
            using (var players = new Database(folder))
                Fail(players, 5);
            long root = RootOf("failures");
            byte[] file = File.ReadAllBytes(Players);
            Page(file, root)[4]--;
            File.WriteAllBytes(Players, file);

            // Without its journal, SQLite writes nothing.
            File.CreateSymbolicLink(Players + "-journal", Path.Combine(folder, "nowhere", "journal"));
            // Neither failed start may leave a copy, so there are as many as damages mended
            // before: none in the first round, one in the second.
            for (int start = 0; start < 2; start++)
                Assert.Throws<SettingException>(() => new Database(folder));
            File.Delete(Players + "-journal");
            Assert.Equal(file, File.ReadAllBytes(Players));
            Assert.Equal(damage, Copies());

            new Database(folder).Dispose();
            Assert.Equal(damage + 1, Copies());
        }

        int Copies() => Directory.GetFiles(folder, "*.damaged*").Length;
    }

    /// <summary>Older versions left their files open to everybody, and kept a log.</summary>
    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void OtherUsersOfTheMachineCanReadNeitherThePlayersNorWhatLiesBesideThem()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There, a user's folders are private.");
        const UnixFileMode Open = (UnixFileMode)0b110_100_100, Private = (UnixFileMode)0b110_000_000;
        using (var players = new Database(folder))
        {
            // In this mode SQLite keeps a log and a shared memory file beside the players while
            // they're open, hence three files.
            players.Use(static all => all.Execute("PRAGMA journal_mode = WAL"));
            Fail(players, 5);
            AssertPrivate(3);
        }
        long root = RootOf("failures");
        byte[] file = File.ReadAllBytes(Players);
        Page(file, root)[4]--;
        File.WriteAllBytes(Players, file);
        File.WriteAllBytes(Players + ".damaged", file);
        foreach (string old in Directory.GetFiles(folder))
            File.SetUnixFileMode(old, Open);

        using var mended = new Database(folder);
        AssertPrivate(3);

        void AssertPrivate(int count)
        {
            string[] files = Directory.GetFiles(folder);
            Assert.Equal(count, files.Length);
            Assert.All(files, static path => Assert.Equal(Private, File.GetUnixFileMode(path)));
        }
    }

    [Fact]
    public void ADamagedTableIsToldAndStaysAsItIs()
    {
        using (var players = new Database(folder))
        {
            Fail(players, 7);
            players.Use(static all => all.Execute(
                """
                INSERT INTO players (nicknameKey, createdAt) VALUES ('stella', 1), ('stellb', 1)
                """));
        }
        byte[] whole = File.ReadAllBytes(Players), lastRow = [.. whole], key = [.. whole];
        // The last row gets the number of another one, or a player the name of another one.
        Span<byte> rows = Page(lastRow, RootOf("failures")), names = Page(key, RootOf("players"));
        // Bytes 5 and 6 of the page say where the content begins, which is the row added last, as
        // SQLite fills a page from its end. One byte on, after the row's length, comes its id: 7
        // becomes 3, which another row has.
        rows[BinaryPrimitives.ReadUInt16BigEndian(rows[5..]) + 1] = 3;
        names[names.IndexOf("stellb"u8) + 5] = (byte)'a';

        foreach (byte[] file in new[] { lastRow, key })
        {
            File.WriteAllBytes(Players, file);
            Assert.Contains("damaged", Assert.Throws<SettingException>(() => new Database(folder)).Message);
            Assert.Equal(file, File.ReadAllBytes(Players));
            Assert.Equal([Players], Directory.GetFiles(folder));
        }
    }

    [Fact]
    public void PlayersWhoArePutBackWhileTheServerRunsAreThereAtTheNextCallThatWrites()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Nobody can replace a file there that is in use.");
        using var players = new Database(folder);
        Fail(players, 1);
        File.Copy(Players, Players + ".old");
        Fail(players, 5);

        File.Delete(Players);
        // The write has to fail rather than make a new, empty file in the place where the old one
        // is to be put back.
        Assert.Throws<SqliteException>(() => Fail(players, 1));
        Assert.False(File.Exists(Players));
        File.Move(Players + ".old", Players);
        Fail(players, 1);
        // One row is from the copy and one was written since; the five added after the copy went
        // with the deleted file.
        Assert.Equal(2, Failures(players));
    }

    [Fact]
    public void ADamagedListOfUnusedPagesKeepsNobodyFromPlaying()
    {
        using (var players = new Database(folder))
        {
            Fail(players, 5000);
            players.Use(static all => all.Execute("DELETE FROM failures"));
        }
        byte[] file = File.ReadAllBytes(Players);
        // Bytes 32 to 35 of the file hold the number of the first page in the list of unused ones,
        // which deleting 5000 rows has filled. Writing as many rows again makes SQLite draw on
        // that list.
        Page(file, BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(32)))[..100].Fill(99);
        File.WriteAllBytes(Players, file);

        using var mended = new Database(folder);
        Fail(mended, 5000);
        Assert.Equal(5000, Failures(mended));
    }

    long RootOf(string name)
    {
        using var players = new Database(folder);
        return players.Use(all => all.QuerySingle<long>("SELECT rootpage FROM sqlite_schema WHERE name = @name", new { name }));
    }

    /// <summary>
    /// Pages count from 1 and have 4096 bytes here: page 3 is bytes 8192 to 12287. The span points
    /// into the array, so a change to it is a change to file.
    /// </summary>
    static Span<byte> Page(byte[] file, long number) => file.AsSpan((int)(number - 1) * 4096, 4096);

    /// <summary>
    /// The recursive query counts from 1 up to times and adds a row for each number. Its first step
    /// has no condition, so even 0 times would add one row.
    /// </summary>
    static void Fail(Database players, int times) => players.Use(all => all.Execute(
        """
        WITH RECURSIVE time (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM time WHERE n < @times)
        INSERT INTO failures (song, difficulty, halfMinute, misses, score, isGivenUp) SELECT 101, 0, 1, 1, 1, 0 FROM time
        """, new { times }));

    static int Failures(Database players) =>
        players.Use(static all => all.QuerySingle<int>("SELECT COUNT(*) FROM failures WHERE song = 101"));
}
