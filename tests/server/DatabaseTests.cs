using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

public sealed class DatabaseTests : IDisposable
{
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
            players.Use(static all => all.Execute("PRAGMA wal_checkpoint(TRUNCATE)"));
            Fail(players, 500);
            log = File.ReadAllBytes(Log);
        }
        File.WriteAllBytes(Players, older);
        File.WriteAllBytes(Log, log);

        for (int start = 0; start < 2; start++)
            Assert.Contains("damaged", Assert.Throws<SettingException>(() => new Database(folder)).Message);
        Assert.Equal(older, File.ReadAllBytes(Players));
        Assert.Equal(log, File.ReadAllBytes(Log));

        File.Delete(Log);
        using var restored = new Database(folder);
        Assert.Equal(1, Failures(restored));
    }

    [Fact]
    public void ADamagedIndexIsRebuilt()
    {
        long page;
        using (var players = new Database(folder))
        {
            players.Use(static all => all.Execute("CREATE INDEX failuresOfSong ON failures (song)"));
            Fail(players, 7);
            page = players.Use(static all => all.QuerySingle<long>("SELECT rootpage FROM sqlite_schema WHERE name = 'failuresOfSong'"));
        }
        using (FileStream file = File.Open(Players, FileMode.Open))
        {
            // A song's number in the index becomes another one.
            byte[] entries = new byte[4096];
            file.Position = (page - 1) * entries.Length;
            file.ReadExactly(entries);
            file.Position = (page - 1) * entries.Length + entries.LastIndexOf((byte)101);
            file.WriteByte(102);
        }

        using var mended = new Database(folder);
        Assert.Equal(7, Failures(mended));
    }

    static void Fail(Database players, int times) => players.Use(all => all.Execute(
        """
        WITH RECURSIVE time (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM time WHERE n < @times)
        INSERT INTO failures (song, difficulty, halfMinute, misses, score, isGivenUp) SELECT 101, 0, 1, 1, 1, 0 FROM time
        """, new { times }));

    static int Failures(Database players) =>
        players.Use(static all => all.QuerySingle<int>("SELECT COUNT(*) FROM failures WHERE song = 101"));
}
