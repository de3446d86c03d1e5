using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Platforms;

/// <summary>
/// Runs a browser without a window, and with a temporary profile. Commands and answers are JSON messages in a pipe, each with a zero byte
/// at its end, so no port is opened. Answers and events arrive on the thread of the pipe.
/// </summary>
sealed class BrowserPipe : IDisposable
{
    public const string Variable = "GLIMMERIX_BROWSER";

    const int LongestSaying = 1000;

    static readonly string[] programs = ["chromium-headless-shell", "chromium", "chromium-browser"];

    readonly ConcurrentDictionary<int, TaskCompletionSource<JsonNode?>> waiting = [];
    readonly BlockingCollection<byte[]> outgoing = [];

    /// <summary>The browser makes this folder. If it can't, it ends and says so.</summary>
    readonly DirectoryInfo profile = new(Path.Combine(Path.GetTempPath(), $"glimmerix-page{Path.GetRandomFileName()}"));

    readonly Process process;
    readonly Action<string, JsonNode> heard;
    volatile bool hasEnded;
    volatile string said = "";
    int lastId;

    public BrowserPipe(float scale, Action<string, JsonNode> heard)
    {
        this.heard = heard;

        // The browser expects its pipe at the file descriptors 3 and 4. Only a shell can connect those.
        string[] arguments =
        [
            "-c", "exec \"$0\" \"$@\" 3<&0 4>&1 </dev/null >/dev/null", Find() ?? programs[0],
            "--headless", "--remote-debugging-pipe", $"--user-data-dir={profile.FullName}",
            Invariant($"--force-device-scale-factor={scale}"),
            "--no-first-run", "--disable-background-networking", "--disable-component-update", "--disable-sync", "--disable-extensions",
            "--disable-default-apps", "--disable-domain-reliability", "--disable-breakpad", "--no-pings", "--disable-gpu",
            "--disable-dev-shm-usage", .. Environment.IsPrivilegedProcess ? ["--no-sandbox"] : Array.Empty<string>(),
        ];
        process = Process.Start(new ProcessStartInfo("/bin/sh", arguments)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        process.ErrorDataReceived += (_, line) => said = said.Length < LongestSaying ? $"{said}{line.Data}\n" : said;
        process.BeginErrorReadLine();
        new Thread(Read) { IsBackground = true, Name = "Page reader" }.Start();
        new Thread(Write) { IsBackground = true, Name = "Page writer" }.Start();
    }

    public bool HasEnded => hasEnded;

    /// <summary>The beginning of the browser's error output. It usually says why the browser can't start.</summary>
    public string Said => said.TrimEnd();

    /// <summary>Finds the browser: the one that is set in <see cref="Variable"/>, or else one in the PATH. Null if there is none.</summary>
    public static string? Find()
    {
        if (OperatingSystem.IsWindows())
            return null;
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named)
            return File.Exists(named) ? named : null;

        string[] folders = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Where(Path.IsPathRooted).ToArray();
        return programs.SelectMany(name => folders.Select(folder => Path.Combine(folder, name))).FirstOrDefault(File.Exists);
    }

    /// <summary>Sends a command and returns its result. That is null if the browser refuses the command, or has ended.</summary>
    public Task<JsonNode?> Send(string method, object parameters, string? sessionId = null)
    {
        int id = Interlocked.Increment(ref lastId);
        TaskCompletionSource<JsonNode?> answer = waiting[id] =
            new TaskCompletionSource<JsonNode?>(TaskCreationOptions.RunContinuationsAsynchronously);
        var message = new Dictionary<string, object> { ["id"] = id, ["method"] = method, ["params"] = parameters };
        if (sessionId != null)
            message["sessionId"] = sessionId;

        lock (outgoing)
        {
            if (hasEnded)
                answer.TrySetResult(null);
            else
                outgoing.Add([.. JsonSerializer.SerializeToUtf8Bytes(message), 0]);
        }

        return answer.Task;
    }

    /// <summary>Closes the pipe, which ends the browser. That also happens if the game is killed.</summary>
    public void Dispose()
    {
        lock (outgoing)
        {
            hasEnded = true;
            outgoing.CompleteAdding();
        }

        foreach (TaskCompletionSource<JsonNode?> answer in waiting.Values)
            answer.TrySetResult(null);
    }

    void Write()
    {
        try
        {
            using (Stream pipe = process.StandardInput.BaseStream)
                foreach (byte[] message in outgoing.GetConsumingEnumerable())
                    pipe.Write(message);
        }
        catch (IOException)
        {
            // The browser has ended by itself. The reading thread handles that.
        }

        if (!process.WaitForExit(5000))
            process.Kill(entireProcessTree: true);
        try
        {
            profile.Delete(recursive: true);
        }
        catch (IOException)
        {
            // The system will delete the temporary folder.
        }
    }

    void Read()
    {
        using Stream pipe = process.StandardOutput.BaseStream;
        using var message = new MemoryStream();
        byte[] buffer = new byte[1 << 16];
        for (int count; (count = pipe.Read(buffer)) > 0;)
        {
            Span<byte> rest = buffer.AsSpan(0, count);
            for (int end; (end = rest.IndexOf((byte)0)) >= 0; rest = rest[(end + 1)..])
            {
                message.Write(rest[..end]);
                Take(message.GetBuffer().AsSpan(0, (int)message.Length));
                message.SetLength(0);
            }

            message.Write(rest);
        }

        Dispose();
    }

    void Take(ReadOnlySpan<byte> json)
    {
        try
        {
            JsonNode message = JsonNode.Parse(json)!;
            if (message["id"] is { } id && waiting.TryRemove((int)id, out TaskCompletionSource<JsonNode?>? answer))
                answer.TrySetResult(message["result"]);
            else if (message["method"] is { } method && message["params"] is { } facts && !hasEnded)
                heard((string)method!, facts);
        }
        catch (Exception problem) when (problem is JsonException or InvalidOperationException or FormatException)
        {
            // A page can send text with an incomplete character. An exception on this thread would end the game.
            MainThread.Post(() => DebugX.LogWarning($"A message of the browser cannot be read: {problem.Message}"));
        }
    }
}
