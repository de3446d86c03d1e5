using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Glimmerix.Engine;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Files;

/// <summary>A game with an empty home of its own, and a content server that holds what the test puts there.</summary>
public abstract class FileStage : IDisposable
{
    readonly LoopbackListener server;
    double now;
    int held;

    protected FileStage()
    {
        AppPaths.UseHome(Directory.CreateDirectory(Path.Combine(TestProcess.Folder, Guid.NewGuid().ToString("N"))).FullName);
        World.Reset();
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        WWWFile.LoadVersionInfo();
        AssetSharedUrlMapControl.Open();
        Log.ToConsole = false;
        Log.Written += Note;

        server = new LoopbackListener(request => _ = AnswerAsync(request));
    }

    protected string ServerUrl => server.Address + "/";

    /// <summary>What the server answers, by path.</summary>
    protected ConcurrentDictionary<string, byte[]> Remote { get; } = new();

    /// <summary>The paths asked of the server, in order.</summary>
    protected ConcurrentQueue<string> Asked { get; } = new();

    /// <summary>Whether the server keeps whoever asks for a path waiting.</summary>
    protected Predicate<string> Holds { get; set; } = _ => false;

    protected ConcurrentQueue<string> Complaints { get; } = new();

    protected static string LocalPath(string name) => AssetPathControl.PATH_FOLDER_IMAGE + name;

    /// <summary>The names of all files in the game's content folder.</summary>
    protected static string[] LocalFiles()
    {
        string folder = AssetPathControl.PATH_FOLDER_DOCUMENT;
        return Directory.Exists(folder)
            ? [.. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(static path => Path.GetFileName(path))]
            : [];
    }

    protected void Put(string path, string text) => Remote[path] = Encoding.UTF8.GetBytes(text);

    protected WWWFile.Location Net(string path, bool isLastVersion = true, bool noSave = false) =>
        new(ServerUrl + path, isLastVersion, noSave);

    protected WWWFile.Data Ended(WWWFile.Result load)
    {
        RunUntil(() => load.Value!.IsDone);
        return load.Value!;
    }

    protected void RunUntil(Func<bool> condition) => Patiently.Until(condition, Step, () => string.Join('\n', Complaints));

    /// <summary>During a play the game doesn't update the file engine by itself.</summary>
    protected bool IsInPlay { get; set; }

    /// <summary>Time stands while a worker is busy, unless the server keeps it waiting: a slow machine changes nothing.</summary>
    protected void Step()
    {
        if (Workers.Busy <= Volatile.Read(ref held))
            now += 1.0 / Frame.PerSecond;
        Frame.Step(now);
        if (!IsInPlay)
            WWWFile.Update();
        Thread.Sleep(1);
    }

    public virtual void Dispose()
    {
        server.Dispose();
        WWWFile.Terminate();
        World.Reset();
        Log.Written -= Note;
        Log.ToConsole = true;
        AppPaths.UseHome(Path.Combine(TestProcess.Folder, "home"));
        WWWFile.LoadVersionInfo();
        AssetSharedUrlMapControl.Open();
    }

    void Note(LogLevel level, string message, string? stack)
    {
        if (level != LogLevel.Info)
            Complaints.Enqueue(message);
    }

    async Task AnswerAsync(HttpListenerContext request)
    {
        string path = request.Request.Url!.PathAndQuery[1..];
        Asked.Enqueue(path);
        Interlocked.Increment(ref held);
        while (Holds(path))
            await Task.Delay(5);
        Interlocked.Decrement(ref held);
        bool isThere = Remote.TryGetValue(path, out byte[]? content);
        request.Response.StatusCode = isThere ? 200 : 404;
        request.Response.Close(content ?? [], willBlock: false);
    }
}
