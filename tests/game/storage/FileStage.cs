using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Files;

/// <summary>A game with an empty home of its own, and a content server that holds what the test puts there.</summary>
public abstract class FileStage : IDisposable
{
    readonly HttpListener server = new();
    double now;

    protected FileStage()
    {
        AppPaths.UseHome(Directory.CreateDirectory(Path.Combine(TestProcess.Folder, Guid.NewGuid().ToString("N"))).FullName);
        World.Reset();
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        WWWFile.LoadVersionInfo();
        AssetSharedUrlMapControl.Open();
        Log.ToConsole = false;
        Log.Written += Note;

        ServerUrl = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(ServerUrl);
        server.Start();
        _ = ServeAsync();
    }

    protected string ServerUrl { get; }

    /// <summary>What the server answers, by path.</summary>
    protected ConcurrentDictionary<string, byte[]> Remote { get; } = new();

    /// <summary>The paths asked of the server, in order.</summary>
    protected ConcurrentQueue<string> Asked { get; } = new();

    /// <summary>Whether the server keeps whoever asks for a path waiting.</summary>
    protected Predicate<string> Holds { get; set; } = _ => false;

    protected ConcurrentQueue<string> Complaints { get; } = new();

    protected static string LocalPath(string name) => AssetPathControl.PATH_FOLDER_IMAGE + name;

    /// <summary>The names of all files in the game's content folder.</summary>
    protected static string[] LocalFiles() => Directory.Exists(AssetPathControl.PATH_FOLDER_DOCUMENT)
        ? [.. from path in Directory.GetFiles(AssetPathControl.PATH_FOLDER_DOCUMENT, "*", SearchOption.AllDirectories) select Path.GetFileName(path)]
        : [];

    protected void Put(string path, string text) => Remote[path] = Encoding.UTF8.GetBytes(text);

    protected WWWFile.Location Net(string path, bool isLastVersion = true, bool noSave = false) => new(ServerUrl + path, isLastVersion, noSave);

    protected WWWFile.Data Ended(WWWFile.Result load)
    {
        RunUntil(() => load.Value!.IsDone);
        return load.Value!;
    }

    protected void RunUntil(Func<bool> condition)
    {
        for (long deadline = Environment.TickCount64 + 20_000; !condition(); Step())
            Assert.True(Environment.TickCount64 < deadline, "Waited in vain. " + string.Join('\n', Complaints));
    }

    protected void Step()
    {
        Frame.Step(now += 1.0 / Frame.PerSecond);
        WWWFile.Update();
        Thread.Sleep(1);
    }

    public virtual void Dispose()
    {
        server.Close();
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

    async Task ServeAsync()
    {
        try
        {
            while (true)
            {
                HttpListenerContext request = await server.GetContextAsync();
                Asked.Enqueue(request.Request.Url!.PathAndQuery[1..]);
                _ = AnswerAsync(request);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }

    async Task AnswerAsync(HttpListenerContext request)
    {
        string path = request.Request.Url!.PathAndQuery[1..];
        while (Holds(path))
            await Task.Delay(5);
        bool isThere = Remote.TryGetValue(path, out byte[]? content);
        request.Response.StatusCode = isThere ? 200 : 404;
        request.Response.Close(content ?? [], willBlock: false);
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
