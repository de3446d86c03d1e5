using System.Diagnostics;
using System.Net;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>
/// The whole game without a window, with the real server, and a player who reads, touches and types. Time passes frame by frame, as fast as
/// frames can be run, and stands still while a worker or the server is busy: a slow machine changes nothing.
/// </summary>
sealed partial class GameRun : IDisposable
{
    /// <summary>For how many seconds of game time a run waits for something at most.</summary>
    public const double Patience = 60;

    static readonly TimeSpan longestWork = TimeSpan.FromMinutes(5);

    static readonly AutoResetEvent workerEnded = new(false);

    readonly Queue<string> log = [];

    static GameRun() => Workers.Ended += static () => workerEnded.Set();

    GameRun()
    {
        Server.Announce(isThere: true);
        AppPaths.UseHome(Home);
        Statics.SetBack();
        TestTime.Install();
        TestDice.Seed(0);
        MainThread.Enter();
        Preferences.Reload();
        SecureStore.Reload();
        (Device.Network, Device.Country) = (NetworkReach.Local, "KR");
        WebBrowser.Instead = page =>
        {
            Pages.Add(page);
            return HasBrowser;
        };
        MailProgram.Instead = static _ => false;
        DesktopNotifications.Instead = notification =>
        {
            Notifications.Add(notification);
            return true;
        };
        Log.ToConsole = false;
        Log.Written += Note;
    }

    /// <summary>The device's storage.</summary>
    public static string Home { get; } = Path.Combine(Workplace.Folder, "device");

    public TestServer Server => TestServer.Shared;

    /// <summary>What the player's browser and the game's web view were asked to open.</summary>
    public List<Uri> Pages { get; } = [];

    /// <summary>Whether the machine can show these pages.</summary>
    public bool HasBrowser { get; set; } = true;

    /// <summary>Lets time pass no faster than in reality, for work that <see cref="Workers"/> doesn't count, such as a video.</summary>
    public bool KeepsRealTime { get; set; }

    /// <summary>After each frame: the milliseconds that it really took, alone and with the workers that it started.</summary>
    public event Action<double, double>? Timed;

    /// <summary>All that can be read.</summary>
    public IEnumerable<string> Texts => Sight.Labels.Select(static label => label.Text);

    public static float MusicVolume => MathF.Round(MiniAudioCS.GetVolume(BgmPlayer.GetAt(0)!.Handle), 2);

    /// <summary>Whether no scene is on its way, nothing loads, and the game doesn't say that it is busy.</summary>
    public static bool IsIdle =>
        SceneControl.SceneObject.IsAlive() && !SceneControl.IsSceneChanging && !LoadingIndicator.IsActive && !Fade.IsRunning
        && Workers.Busy == 0 && (WWWFile.GetLoadWaitCount() == 0 || SceneControl.SceneId == SceneControl.SCENE_TYPE.Ingame);

    public static bool IsIn(SceneControl.SCENE_TYPE scene) =>
        SceneControl.SceneId == scene && SceneControl.SceneObject.IsAlive() && !SceneControl.IsSceneChanging;

    /// <summary>Runs frames. An exception in one of them, or on the server, fails at once.</summary>
    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            TestTime.PassFrame();
            long start = Stopwatch.GetTimestamp();
            Frame.Step(TestTime.Seconds);
            TimeSpan own = Stopwatch.GetElapsedTime(start);
            AwaitWorkers();
            Timed?.Invoke(own.TotalMilliseconds, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            afterFrame?.Invoke();
            AwaitSockets();
            if (KeepsRealTime)
                Thread.Sleep(1000 / Frame.PerSecond);

            LoggedExceptions.Check();
            if (Server.Complaints.TryDequeue(out string? complaint))
                Fail($"The server says: {complaint}");
        }
    }

    public void Wait(double seconds) => Step((int)Math.Ceiling(seconds * Frame.PerSecond));

    public void WaitUntil(Func<bool> isSo, string what, double seconds = Patience)
    {
        for (double end = TestTime.Seconds + seconds; !isSo(); Step())
            if (TestTime.Seconds > end)
                Fail($"{what} didn't come.");
    }

    /// <summary>Waits for a label that holds this text.</summary>
    public void WaitFor(string text) => WaitUntil(() => Shows(text), $"\"{text}\"");
    public void WaitFor(int localeCode) => WaitFor(TextOf(localeCode));
    public void WaitFor(SceneControl.SCENE_TYPE scene, double seconds = Patience) =>
        WaitUntil(() => IsIn(scene), $"The scene {scene}", seconds);

    /// <summary>Waits until a popup of this class is open in front.</summary>
    public T WaitForPopup<T>() where T : Popup
    {
        WaitUntil(static () => Popup.Focused is T { IsOpened: true }, $"A {typeof(T).Name}");
        return (T)Popup.Focused!;
    }

    /// <summary>Whether a text can be read.</summary>
    public bool Shows(string text) => Sight.Saying(text).Any();
    public bool Shows(int localeCode) => Shows(TextOf(localeCode));

    /// <summary>Waits until the game has been idle for long enough that whatever opens has come to rest.</summary>
    public void Settle(double seconds = 1)
    {
        int quiet = 0;
        WaitUntil(() => (quiet = IsIdle ? quiet + 1 : 0) > seconds * Frame.PerSecond, "Rest", Patience + seconds);
    }

    /// <summary>The machine sleeps so long, and the server's clock goes on. Outside a song the game notices more than a minute.</summary>
    public void Sleep(TimeSpan time)
    {
        TestTime.Sleep(time);
        Step();
    }

    /// <summary>Fails with what is on the screen and what the log said last.</summary>
    [System.Diagnostics.CodeAnalysis.DoesNotReturn]
    public void Fail(string why)
    {
        string[] lines;
        lock (log)
            lines = [.. log];

        Assert.Fail($"""
            {why}
            Scene {SceneControl.SceneId}, popup {Popup.Focused?.Object.Name ?? "none"}{(LoadingIndicator.IsActive ? ", busy" : "")}.
            It says: {string.Join(" | ", Texts.Take(80)).ReplaceLineEndings(" ")}
            A finger reaches: {string.Join(", ", Sight.Controls.Take(60).Select(static spot => spot.Control.Name))}
            The last calls: {string.Join(", ", Server.Calls.TakeLast(8))}
            The log ends with:
            {string.Join('\n', lines)}
            """);
    }

    public void Dispose()
    {
        second?.Dispose();
        End();
        Log.Written -= Note;
        Log.ToConsole = true;
        WebBrowser.Instead = null;
        TestProcess.HideBrowser();
        DesktopNotifications.Instead = null;
        Server.Announce(isThere: false);
        TestTime.Uninstall();
    }

    void Begin()
    {
        World.Reset();
        Screen.Set(Canvas.DesignSize);
        Platforms.WebViewObject.Instead = _ => page = new FakePage(Pages);
        HttpClient.DefaultProxy = new WebProxy("127.0.0.1:9"); // It answers nobody, so whoever asks it for the server's address fails.
        Startup.Begin();
    }

    /// <summary>Ends the game as when its window is closed.</summary>
    void End()
    {
        AppEvents.Quit();
        SystemControl.Abandon();
        World.Reset();
        Preferences.Save();
        AppEvents.Reset();
        Util.BroadcastTunnel.Reset();

        // What is still on its way must not arrive in the next run.
        while (Server.Held > 0)
            TestTime.Running.Advance(TimeSpan.FromSeconds(1));
        AwaitWorkers();
        AwaitSockets();
        MainThread.Forget();
        Statics.SetBack();
        TestTime.Install();
        Preferences.Reload();
        SecureStore.Reload();
    }

    void AwaitWorkers()
    {
        long start = Stopwatch.GetTimestamp();
        for (; Workers.Busy > Server.Held; workerEnded.WaitOne(5))
            if (Stopwatch.GetElapsedTime(start) > longestWork)
                Fail("A worker doesn't end.");
    }

    static string TextOf(int localeCode) => Sight.FixedPart(LocaleControl.GetString(localeCode)) is { Length: > 0 } text
        ? text
        : throw new ArgumentException($"There is no text {localeCode}");

    void Note(LogLevel level, string message, string? stack)
    {
        lock (log)
        {
            log.Enqueue($"{Clock.Unscaled:0.00} {level}: {message}");
            if (log.Count > 12)
                log.Dequeue();
        }
    }
}
