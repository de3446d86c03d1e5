using System.Text;

namespace Glimmerix.Engine;

/// <summary>
/// One request to a web server, or for a local file with a file:// address. It runs on a worker. Network errors are not thrown: the main
/// thread checks <see cref="IsDone"/> and then reads the result.
/// </summary>
public sealed class WebRequest : IAwaited, IDisposable
{
    const int Running = 0, Done = 1, Aborted = 2;
    const int MostSilentSeconds = 20;

    readonly CancellationTokenSource stop = new(Timeout.InfiniteTimeSpan, Workers.Clock);
    readonly WebTransfer transfer;
    int state;
    bool sent;

    WebRequest(HttpMethod method, string? url, byte[]? body) => transfer = new WebTransfer(method, url ?? "", body ?? []);

    public static WebRequest Get(string? url) => new(HttpMethod.Get, url, body: null);
    public static WebRequest Post(string? url, byte[]? body) => new(HttpMethod.Post, url, body);

    public string Url => transfer.Url;

    /// <summary>The bytes that a POST sends.</summary>
    public byte[] Body => transfer.Body;

    /// <summary>
    /// How long the whole request may take, in seconds. Below 1 there is no limit, but the request ends if nothing arrives for
    /// <see cref="MostSilentSeconds"/>.
    /// </summary>
    public int TimeoutSeconds { get; set; }

    /// <summary>If set, the answer is saved as this file instead of in <see cref="Data"/>. The file appears once it is complete.</summary>
    public string? FilePath
    {
        get => transfer.FilePath;
        set => transfer.FilePath = value;
    }

    /// <summary>
    /// Whether an interrupted download can be continued by a later request for the same address. The file then grows under its own name.
    /// </summary>
    public bool IsResumed
    {
        get => transfer.IsResumed;
        set => transfer.IsResumed = value;
    }

    public bool IsDone => Volatile.Read(ref state) != Running;
    public bool IsSuccess => IsDone && Error == WebError.None;
    public WebError Error => Volatile.Read(ref state) switch { Running => WebError.None, Done => transfer.Error, _ => WebError.Aborted };

    /// <summary>Whether no complete answer has arrived.</summary>
    public bool IsNetworkError => Error is WebError.Connection or WebError.Timeout or WebError.Aborted;

    /// <summary>What went wrong, for logs; empty when nothing did. After a time-out it holds the word "timeout".</summary>
    public string ErrorText => Error switch { WebError.None => "", WebError.Aborted => "Request aborted", _ => transfer.ErrorText };

    /// <summary>The HTTP status, 0 when no answer arrived.</summary>
    public long ResponseCode => IsFinished ? transfer.Code : 0;

    /// <summary>The body of the answer. If the connection broke, the part that has arrived.</summary>
    public byte[] Data => IsFinished ? transfer.Data : [];

    public string Text => Encoding.UTF8.GetString(Data);

    /// <summary>How much of the answer has come, 0 to 1. It stays 0 while the length is unknown.</summary>
    public float Progress => IsDone ? 1 : transfer.Progress;

    bool IsFinished => Volatile.Read(ref state) == Done;

    public void SetHeader(string name, string value) => transfer.Headers[name] = value;
    public string? GetHeader(string name) => transfer.Headers.GetValueOrDefault(name);

    public WebRequest Send()
    {
        if (sent)
            throw new InvalidOperationException($"A request is sent only once: {Url}");

        sent = true;
        if (TimeoutSeconds > 0)
            stop.CancelAfter(TimeSpan.FromSeconds(TimeoutSeconds));
        else
            (transfer.Heard = () => stop.CancelAfter(TimeSpan.FromSeconds(MostSilentSeconds)))();
        Workers.Run(async () =>
        {
            await transfer.RunAsync(stop.Token);
            Interlocked.CompareExchange(ref state, Done, Running);
        });
        return this;
    }

    /// <summary>Ends the request at once. One that is done stays as it is.</summary>
    public void Abort()
    {
        if (Interlocked.CompareExchange(ref state, Aborted, Running) == Running)
            stop.Cancel();
    }

    /// <summary>Aborts a request that still runs, and frees the received data.</summary>
    public void Dispose()
    {
        Abort();
        if (IsFinished)
            transfer.Data = [];
    }
}
