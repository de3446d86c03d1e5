using System.Collections.Concurrent;
using Dapper;
using Glimmerix.Server;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;
using static SQLitePCL.raw;

namespace Glimmerix.Tests;

/// <summary>The real server with the sample world, inside this program and on its clock. One serves all runs of the game.</summary>
sealed class TestServer
{
    const string BodyKey = "0123456789abcdef0123456789abcdef";

    readonly ServerLog log = new(LogLevel.Warning);
    readonly GameServer server = null!;
    readonly Saved empty = null!;

    TestServer()
    {
        if (Elsewhere != null)
            return;

        string folder = Directory.CreateDirectory(Path.Combine(Workplace.Folder, "server")).FullName;
        foreach (string file in Directory.GetFiles(folder, "players.db*"))
            File.Delete(file);

        var settings = new ServerSettings
        {
            DataFolder = folder, PictureFolder = TestProcess.Media, BodyKey = BodyKey, Clock = TestTime.Date, Log = log,
        };
        server = Task.Run(() => Start(settings)).Result;
        server.Database.Use(static database => database.Execute("PRAGMA synchronous = OFF"));
        server.Misbehaviour.Clock = TestTime.Running;
        server.Misbehaviour.Called += Calls.Enqueue;
        empty = Save();
    }

    public static TestServer Shared => field ??= new TestServer();

    /// <summary>The address of another program's server. If it is set, this program starts none, and its game uses that one.</summary>
    public static Uri? Elsewhere { get; set; }

    /// <summary>All players and the date, as they were at one moment.</summary>
    public sealed record Saved(SqliteConnection Players, DateTimeOffset Date);

    /// <summary>The names of the calls that came, in order, since the players were last set back.</summary>
    public ConcurrentQueue<string> Calls { get; } = [];

    public static IEnumerable<string> CallsAnswered =>
        Services.All.SelectMany(static table => table.Open.Keys.Concat(table.SignedIn.Keys).Select(method => $"{table.Service}.{method}"));

    /// <summary>What the server has warned of: a call that nobody answers, unfit arguments, an exception.</summary>
    public ConcurrentQueue<string> Complaints => log.Complaints;

    /// <summary>How many answers wait for game time to pass.</summary>
    public int Held => Elsewhere is null ? server.Misbehaviour.Held : 0;

    public Uri Address => Elsewhere ?? server.Address;
    public BattleHall Battles => server.Battles;

    public T Do<T>(long player, Func<Call, T> work) => server.Desk.Do(player, work);
    public void Do(long player, Action<Call> work) => server.Desk.Do(player, work);

    /// <summary>The next calls of this name, as "Store.buy" or "*" for every name, fail without being carried out.</summary>
    public void Refuse(string call, int times = 1) => server.Misbehaviour.Order(new(call, Mishap.Refuse, Times: times));

    /// <summary>The next calls of this name are carried out, but their reply is lost.</summary>
    public void Drop(string call, int times = 1) => server.Misbehaviour.Order(new(call, Mishap.Drop, Times: times));

    /// <summary>The next calls of this name are carried out, but their reply can't be read.</summary>
    public void Garble(string call, int times = 1) => server.Misbehaviour.Order(new(call, Mishap.Garble, Times: times));

    /// <summary>The next calls of this name are carried out, and their reply comes so many seconds of game time later.</summary>
    public void Delay(string call, double seconds, int times = 1) =>
        server.Misbehaviour.Order(new(call, Mishap.Delay, (int)(seconds * 1000), Times: times));

    /// <summary>The next calls of this name are answered with this code without being carried out.</summary>
    public void Answer(string call, Net.ResponseCode code, int times = 1, object? result = null) =>
        server.Misbehaviour.Order(new(call, Mishap.Code, Code: (int)code, Times: times, Result: result));

    /// <summary>From its next start on, the game is in a region that streams songs.</summary>
    public void Stream() => server.Misbehaviour.Order(
        new("Platform.getRegion", Mishap.Result, Times: int.MaxValue, Result: new { region = "KR", isStreaming = true }));

    /// <summary>The next calls of this name are not carried out, and succeed with this result.</summary>
    public void Pretend(string call, object result, int times = 1) =>
        server.Misbehaviour.Order(new(call, Mishap.Result, Times: times, Result: result));

    /// <summary>From its next start on, the game finds the server in maintenance.</summary>
    public void BeginMaintenance() => server.Misbehaviour.IsInMaintenance = true;

    /// <summary>The queue before the sign-in now takes so long.</summary>
    public void KeepWaiting(double seconds) => server.Misbehaviour.LoginWait = TimeSpan.FromSeconds(seconds);

    public void RefuseMedia() => server.Misbehaviour.RefusesMedia = true;

    /// <summary>Downloads now get nothing for so many seconds of game time.</summary>
    public void SilenceMedia(double seconds) => server.Misbehaviour.MediaSilence = TimeSpan.FromSeconds(seconds);

    /// <summary>Makes the server's disk read-only, or writable again.</summary>
    public void SetReadOnly(bool isOn) => server.Database.Use(database => database.Execute($"PRAGMA query_only = {isOn}"));

    /// <summary>The server's disk has no room for this table's rows, or has something else against them. All else goes on.</summary>
    public void FillDisk(string table, int problem = SQLITE_FULL) => server.Database.Use(database =>
    {
        ((SqliteConnection)database).CreateFunction<int>("full", () => throw new SqliteException("The disk is full", problem));
        return database.Execute($"CREATE TEMP TRIGGER full BEFORE INSERT ON {table} BEGIN SELECT full(); END");
    });

    /// <summary>A file that is no database takes the place of the players'. The server notices at this table's next row.</summary>
    public void DamagePlayers(string table)
    {
        FillDisk(table, SQLITE_CORRUPT);
        File.Copy(PlayersFile, WholeFile);
        File.WriteAllText(PlayersFile, "No database at all, and long enough to be looked at");
    }

    /// <summary>Another program uses the players' database until the returned object is disposed of.</summary>
    public IDisposable HoldPlayers()
    {
        // A call waits a real second for the file, in which the game's time stands. So the first two refusals come late by that.
        Delay(Misbehaviour.Any, 5, times: 2);
        server.Database.Use(static players => ((SqliteConnection)players).DefaultTimeout = 1);
        var other = new SqliteConnection($"Data Source={PlayersFile};Pooling=False");
        other.Open();
        other.Execute("BEGIN IMMEDIATE");
        return other;
    }

    static string PlayersFile => Path.Combine(Workplace.Folder, "server", "players.db");
    static string WholeFile => PlayersFile + ".whole";

    public void Behave()
    {
        server.Misbehaviour.Clear();
        if (File.Exists(WholeFile))
            File.Move(WholeFile, PlayersFile, overwrite: true);
        SetReadOnly(false);
        server.Database.Use(static database => database.Execute("DROP TRIGGER IF EXISTS full"));
    }

    public Saved Save()
    {
        var copy = new SqliteConnection("Data Source=:memory:");
        copy.Open();
        Copy(players => players.BackupDatabase(copy));
        return new Saved(copy, TestTime.Date.GetUtcNow());
    }

    /// <summary>Sets everything back to what was saved, or else to a server that nobody has joined.</summary>
    public void SetBack(Saved? saved = null)
    {
        saved ??= empty;
        Behave();
        Battles.Clear();
        server.Desk.Guesses.ForgetNewcomers();
        Copy(saved.Players.BackupDatabase);
        TestTime.Date.AdjustTime(saved.Date);
        Calls.Clear();
        Complaints.Clear();
    }

    /// <summary>Writes the players and the drawn pictures into the data folder of a server that runs on its own.</summary>
    public void HandOver(string folder)
    {
        Workplace.Mirror(TestProcess.Media, Path.Combine(folder, "pictures"));
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=false");
        Copy(players => players.BackupDatabase(file));
    }

    /// <summary>Tells the game the server's addresses, or takes them back.</summary>
    public void Announce(bool isThere)
    {
        Net.ServiceSettings.LeadTo(isThere ? Address : null);
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", isThere ? BodyKey : null);
    }

    /// <summary>After a build, one program has the pictures drawn while the others wait. Otherwise each would draw them all.</summary>
    static async Task<GameServer> Start(ServerSettings settings)
    {
        string drawn = Path.Combine(Workplace.Folder, "..", "drawn");
        DateTime built = new DirectoryInfo(Path.Combine(AppContext.BaseDirectory, "content")).GetFiles("*", SearchOption.AllDirectories)
            .Append(new FileInfo(typeof(GameServer).Assembly.Location)).Max(static file => file.LastWriteTimeUtc);
        for (; File.GetLastWriteTimeUtc(drawn) < built; await Task.Delay(100))
        {
            using FileStream? turn = Workplace.TryLock(drawn + ".turn");
            if (turn is null)
                continue;

            GameServer first = await GameServer.Start(settings);
            using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = Timeout.InfiniteTimeSpan };
            await http.GetByteArrayAsync(new Uri(first.Address, "tables/AssetURLData"));
            await File.WriteAllTextAsync(drawn, $"{DateTime.UtcNow:O}");
            return first;
        }

        return await GameServer.Start(settings);
    }

    void Copy(Action<SqliteConnection> copy) => server.Database.Use(players =>
    {
        copy((SqliteConnection)players);
        return true;
    });
}
