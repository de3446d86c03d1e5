using Glimmerix.Server;
using Microsoft.Extensions.Logging;

namespace Glimmerix.Tests;

/// <summary>A server of a test's own, on a free port and an empty folder, with a clock that the test moves.</summary>
public sealed class RunningServer : IAsyncDisposable
{
    public const string BodyKey = "0123456789abcdef0123456789ABCDEF";

    readonly RunningServer? first;
    readonly string folder;
    readonly ServerLog log;
    GameServer server = null!;

    RunningServer(RunningServer? first = null, LogLevel least = LogLevel.Error) => (this.first, folder, log) =
        (first, first?.folder ?? Directory.CreateTempSubdirectory("glimmerix-server-").FullName, new ServerLog(least));

    internal MovableClock Clock { get; } = new();

    public Uri Address => server.Address;

    internal CallDesk Desk => server.Desk;

    /// <summary>Uses the rules as a call of this player would.</summary>
    internal T Do<T>(PlayerClient player, Func<Call, T> work) => server.Desk.Do(player.Player, work);

    internal void Do(PlayerClient player, Action<Call> work) => server.Desk.Do(player.Player, work);

    /// <summary>Long enough for any song.</summary>
    internal void LetASongPass() => Clock.Advance(TimeSpan.FromMinutes(2));

    /// <summary>The seasoned account, signed in.</summary>
    public async Task<PlayerClient> Seasoned()
    {
        (long _, string userId, string password) = server.Desk.Do(0, Server.Seasoned.Create);
        var player = new PlayerClient(this) { UserId = userId, Password = password };
        await player.SignIn();
        return player;
    }

    /// <param name="prepare">May put something into the data folder first.</param>
    /// <param name="least">What the server logs from this level on fails the test, unless it waits for it.</param>
    public static async Task<RunningServer> Start(Action<string>? prepare = null, LogLevel least = LogLevel.Error)
    {
        var running = new RunningServer(least: least);
        prepare?.Invoke(running.folder);
        await running.Open();
        return running;
    }

    /// <summary>Another server on the same database. It has to be ended before this one.</summary>
    public async Task<RunningServer> StartSecond()
    {
        var second = new RunningServer(this);
        await second.Open();
        return second;
    }

    public async Task Restart()
    {
        await server.DisposeAsync();
        await Open();
    }

    /// <summary>Waits for a failure that is meant, and answers what the log says of it.</summary>
    public async Task<string> Fails()
    {
        string? complaint;
        while (!log.Complaints.TryDequeue(out complaint))
            await Task.Delay(10);
        return complaint;
    }

    async Task Open() => server = await GameServer.Start(new ServerSettings
    {
        DataFolder = folder, PictureFolder = TestProcess.Media, BodyKey = BodyKey, Control = true, Clock = Clock, Log = log,
    });

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        if (first == null)
            Directory.Delete(folder, recursive: true);
        if (!log.Complaints.IsEmpty)
            Assert.Fail($"The server has failed: {string.Join('\n', log.Complaints)}");
    }
}

sealed class MovableClock : TimeProvider
{
    DateTimeOffset now = new(2026, 3, 14, 3, 0, 0, TimeSpan.Zero);
    TimeSpan passed;

    public override DateTimeOffset GetUtcNow() => now;

    /// <summary>So much time passes.</summary>
    public void Advance(TimeSpan time) => (now, passed) = (now + time, passed + time);

    /// <summary>Somebody sets the machine's date.</summary>
    public void Set(TimeSpan onBy) => now += onBy;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => passed.Ticks;
}
