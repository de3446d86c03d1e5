using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Net;

/// <summary>A game that has just started, and a game server that answers over a real socket as the test tells it.</summary>
public abstract class ServerStage : IDisposable
{
    const string BodyKey = "0123456789abcdefghijklmnopqrstuv";

    readonly string? keyBefore = Environment.GetEnvironmentVariable("GLIMMERIX_BODY_KEY");
    readonly RawServer server;
    double now;
    volatile bool keepsWaiting;

    protected ServerStage()
    {
        Statics.SetBack();
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", BodyKey);
        SystemBridgeCS.Open();
        GXNative.Setup();

        // As if the game were starting over already: a failure that leads to a restart ends there.
        Restart.Open();
        World.Reset();
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        Preferences.DeleteAll();
        Client.Reset();
        Log.Written += Note;
        Log.ToConsole = false;
        Workers.Ended += StopKeeping;
        server = new RawServer(request =>
        {
            keepsWaiting = true;
            string? answer = AnswerTo(request);
            keepsWaiting = answer is null;
            return answer;
        });
        Client.endpoint = server.Url;
    }

    /// <summary>The calls that reached the server, in order.</summary>
    protected List<Call> Calls { get; } = [];

    /// <summary>Warnings and errors since the test began.</summary>
    protected List<string> Complaints { get; } = [];

    /// <summary>The server's whole answer to a call; none keeps the client waiting.</summary>
    protected Func<Call, string?> Answer { get; set; } = _ => Reply();

    /// <summary>The server's whole answer to whoever loads a file, by its path.</summary>
    protected Func<string, string?> File { get; set; } = _ => Http("", "404 Not Found");

    protected string ServerUrl => server.Url;

    protected static string Reply(string result = "null", string invoke = "[]", int code = 1000) =>
        Http($$"""{"code":{{code}},"result":{{result}},"invoke":{{invoke}}}""");

    protected static string Http(string body, string status = "200 OK") =>
        $"HTTP/1.1 {status}\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}";

    /// <summary>
    /// Runs the game until something is true, and fails when it does not become true. Time stands while a request is on its way, so that
    /// requests run out of time only if the server keeps them waiting.
    /// </summary>
    protected void RunUntil(Func<bool> condition) => Patiently.Until(condition, () =>
    {
        if (Workers.Busy == 0 || keepsWaiting)
            Step();
    }, () => string.Join('\n', Complaints));

    protected void Step(int frames = 1, double length = 1.0 / Frame.PerSecond)
    {
        for (int i = 0; i < frames; i++)
        {
            Frame.Step(now += length);
            Thread.Sleep(1);
        }
    }

    string? AnswerTo(string request)
    {
        if (request.StartsWith("GET "))
            return File(request.Split(' ')[1]);

        Call call = new(request);
        lock (Calls)
            Calls.Add(call);
        return Answer(call);
    }

    void StopKeeping() => keepsWaiting = false;

    void Note(LogLevel level, string message, string? stack)
    {
        if (level != LogLevel.Info)
            Complaints.Add(message);
    }

    public virtual void Dispose()
    {
        server.Dispose();
        Workers.Ended -= StopKeeping;
        Log.Written -= Note;
        Log.ToConsole = true;
        Client.Reset();
        Cipher.close();
        WWWFile.Terminate();
        World.Reset();
        Restart.Complete();
        SystemBridgeCS.Close();
        Environment.SetEnvironmentVariable("GLIMMERIX_BODY_KEY", keyBefore);
        GC.SuppressFinalize(this);
    }

    /// <summary>A call as the server sees it.</summary>
    protected sealed class Call
    {
        public Call(string request)
        {
            string[] parts = request.Split("\r\n\r\n", 2);
            Headers = parts[0].Split("\r\n").Skip(1).Select(line => line.Split(": ", 2)).ToDictionary(pair => pair[0], pair => pair[1]);
            Body = parts[1];
            using var aes = Aes.Create();
            aes.Key = Encoding.ASCII.GetBytes(BodyKey);
            Json = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(Body), Encoding.ASCII.GetBytes(Vector)));
            JsonNode call = JsonNode.Parse(Json)!;
            Name = $"{call["class"]}.{call["method"]}";
            Params = call["params"]!.ToJsonString();
        }

        public Dictionary<string, string> Headers { get; }
        public string Vector => Headers["X-Glimmerix-AES-IV"];
        public string Body { get; }
        public string Json { get; }
        public string Name { get; }
        public string Params { get; }
    }
}
