using System.Text.Json;
using System.Threading.Channels;
using SocketIO.Core;
using SocketIOClient;
using SocketIOClient.Transport;
using Client = SocketIOClient.SocketIO;

namespace Glimmerix.Battle;

/// <summary>
/// A single socket.io connection. It waits in the background, and reports events in order on the main thread, until it is closed.
/// </summary>
sealed class SocketLink
{
    static readonly TimeSpan longestConnect = TimeSpan.FromSeconds(10), longestGoodbye = TimeSpan.FromSeconds(2);

    readonly Channel<(string Name, string Text)> outgoing = Channel.CreateUnbounded<(string, string)>();
    readonly TaskCompletionSource settled = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly CancellationTokenSource closing = new();

    /// <summary>Ends the connection when the server has been silent for too long. The library doesn't notice that.</summary>
    ITimer watch = null!;

    TimeSpan longestSilence = longestConnect;
    volatile bool hasEnded;
    int sent, received;

    public required Action Connected { get; init; }
    public required Action<string, Dictionary<string, object?>?> Heard { get; init; }

    /// <summary>Called when the connection has ended, with the error. The error is null if the connection was just lost.</summary>
    public required Action<string?> Ended { get; init; }

    /// <summary>The id that the server has given to the connection. Null until it is open.</summary>
    public string? Id { get; private set; }

    public bool IsOpen => Id != null && !hasEnded;

    /// <summary>How many events were sent and received. A caller that steps frames by hand waits until the server has as many.</summary>
    public (int Sent, int Received) Events => (sent, Volatile.Read(ref received));

    public void Open(string address)
    {
        watch = Workers.Clock.CreateTimer(_ => End("The server doesn't answer"), null, longestConnect, Timeout.InfiniteTimeSpan);
        _ = Task.Run(() => Run(address));
        Workers.Run(() => settled.Task);
    }

    public void Send(string name, string text)
    {
        if (outgoing.Writer.TryWrite((name, text)))
            sent++;
    }

    /// <summary>Closes the connection after sending what is waiting. If it isn't open yet, connecting is stopped.</summary>
    public void Close()
    {
        closing.Cancel();
        End(error: null);
    }

    async Task Run(string address)
    {
        try
        {
            // The address must have no path. The library adds its own, and takes any other one for a namespace.
            using var wire = new SocketWire(Listen, End);
            var options = new SocketIOOptions { EIO = EngineIO.V4, Reconnection = false, Transport = TransportProtocol.WebSocket };
            using var io = new Client(address, options) { ClientWebSocketProvider = () => wire };
            io.OnConnected += (_, _) =>
            {
                Id = io.Id;
                Tell(Connected);
                settled.TrySetResult();
            };
            io.OnError += (_, error) => End(error ?? "");
            io.OnDisconnected += (_, _) => End(error: null);
            io.OnAny(Receive);

            await io.ConnectAsync().WaitAsync(closing.Token);
            await foreach ((string name, string text) in outgoing.Reader.ReadAllAsync())
                await io.EmitAsync(name, text).WaitAsync(longestConnect);
            await io.DisconnectAsync().WaitAsync(longestGoodbye);
        }
        catch (Exception failure)
        {
            End(failure.GetBaseException().Message);
        }
    }

    /// <summary>Restarts the timer at each packet. The first packet says how long the server may be silent.</summary>
    void Listen(string packet)
    {
        if (packet.StartsWith('0') && Read(packet[1..]) is { } terms
            && terms.GetValueOrDefault("pingInterval") is long interval && terms.GetValueOrDefault("pingTimeout") is long timeout)
            longestSilence = TimeSpan.FromMilliseconds(Math.Clamp(interval + timeout, 0, int.MaxValue));

        lock (outgoing)
            if (!hasEnded)
                watch.Change(longestSilence, Timeout.InfiniteTimeSpan);
    }

    void Receive(string name, SocketIOResponse arguments)
    {
        Dictionary<string, object?>? payload = JsonSerializer.Deserialize<JsonElement[]>(arguments.ToString()) is [var first, ..]
            ? Plain(first) as Dictionary<string, object?>
            : null;
        Tell(() => Heard(name, payload));
        Interlocked.Increment(ref received);
    }

    void End(string? error)
    {
        lock (outgoing)
        {
            if (!outgoing.Writer.TryComplete())
                return;

            Tell(() => Ended(error));
            hasEnded = true;
            watch.Dispose();
        }

        settled.TrySetResult();
    }

    void Tell(Action news)
    {
        if (!hasEnded)
            MainThread.Post(() =>
            {
                if (!closing.IsCancellationRequested)
                    news();
            });
    }

    /// <summary>Reads a JSON object. Returns null for anything else.</summary>
    public static Dictionary<string, object?>? Read(string json)
    {
        try
        {
            return Plain(JsonSerializer.Deserialize<JsonElement>(json)) as Dictionary<string, object?>;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static object? Plain(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => value.EnumerateObject().DistinctBy(static member => member.Name)
            .ToDictionary(static member => member.Name, static member => Plain(member.Value)),
        JsonValueKind.Array => value.EnumerateArray().Select(Plain).ToList(),
        JsonValueKind.Number => value.TryGetInt64(out long whole) ? whole
            : value.GetDouble() is var fraction && double.IsFinite(fraction) ? (object)fraction : null,
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
        _ => null,
    };
}
