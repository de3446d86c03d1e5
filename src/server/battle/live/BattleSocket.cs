using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace Glimmerix.Server;

/// <summary>
/// A client's WebSocket with the protocol of socket.io 3 or 4: the handshake, the pings, and events in the default namespace. All of it but
/// `Run` is used only while <see cref="BattleHall"/> has its turn.
/// </summary>
sealed class BattleSocket(DateTimeOffset openedAt)
{
    const int LargestMessage = 1 << 16, LongestBacklog = 1024;
    const string Connect = "40", Disconnect = "41", Event = "42", Ping = "2", Pong = "3", EngineClose = "1";

    /// <summary>The two together are how long a line may be silent. Either side then gives the other up.</summary>
    static readonly TimeSpan pingInterval = TimeSpan.FromSeconds(3), pingTimeout = BattleHall.LongestSilence - pingInterval;
    static readonly TimeSpan longestGoodbye = TimeSpan.FromSeconds(2);

    /// <summary>
    /// A client that sends more events than this within `countedSpan` is cut off. A game sends two a second, and after a stall those of
    /// some seconds at once. Events are passed on, so a flood would fill the opponent's queue and cut off the opponent.
    /// </summary>
    const int MostEventsInSpan = 100;
    static readonly TimeSpan countedSpan = TimeSpan.FromSeconds(5);

    readonly Channel<string> outgoing = Channel.CreateBounded<string>(LongestBacklog);
    readonly CancellationTokenSource cut = new();
    DateTimeOffset pingedAt = openedAt;
    (DateTimeOffset Since, int Events) counted = (openedAt, 0);
    bool isConnected;

    public string Id { get; } = Guid.NewGuid().ToString("N");
    public bool AwaitsPong { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>Whether the server has closed the connection because nothing can be written. The player hasn't left then.</summary>
    public bool IsDropped { get; private set; }

    public bool IsCut => cut.IsCancellationRequested;
    public bool HasJoined { get; set; }
    public DateTimeOffset LastEventAt { get; private set; } = openedAt;

    /// <summary>How many events were received and sent. Tests see by it that none is on its way.</summary>
    public (int Heard, int Told) Events { get; private set; }

    /// <summary>For tests: nothing passes any more, and neither side is told.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>For tests: replaces the argument of an event that is sent. Null drops the event.</summary>
    public Func<string, object, object?>? Tamper { get; set; }

    /// <summary>Sends and receives until either side ends the connection.</summary>
    /// <param name="onPacket">Hears each whole message, one after the other.</param>
    public async Task Run(WebSocket wire, Action<string> onPacket)
    {
        Send("0" + JsonSerializer.Serialize(new
        {
            sid = Id, upgrades = Array.Empty<string>(), maxPayload = LargestMessage,
            pingInterval = (int)pingInterval.TotalMilliseconds, pingTimeout = (int)pingTimeout.TotalMilliseconds,
        }));
        await Task.WhenAll(Quietly(Write(wire)), Quietly(Read(wire, onPacket)));

        async Task Quietly(Task work)
        {
            try
            {
                await work;
            }
            catch (Exception problem) when (problem is WebSocketException or OperationCanceledException or IOException)
            {
                Cut();
            }
        }
    }

    /// <summary>Returns the event that a packet holds. Clients send its argument as a text that contains JSON; an object will do.</summary>
    public (string Name, JsonElement Argument)? Take(string packet, DateTimeOffset now)
    {
        if (IsFrozen || IsClosed)
            return null;

        if (packet == Pong)
            AwaitsPong = false;
        else if (packet is Disconnect or EngineClose)
            Close();
        else if (packet.StartsWith(Connect + '/', StringComparison.Ordinal))
            Send($$"""44{{packet[2..].Split(',')[0]}},{"message":"Invalid namespace"}""");
        else if (packet.StartsWith(Connect, StringComparison.Ordinal))
            isConnected = Send($$"""{{Connect}}{"sid":"{{Id}}"}""");
        else if (isConnected && packet.StartsWith(Event, StringComparison.Ordinal))
        {
            (Events, LastEventAt) = ((Events.Heard + 1, Events.Told), now);
            if (now - counted.Since > countedSpan)
                counted = (now, 0);
            if (++counted.Events > MostEventsInSpan)
                throw new Rejection(RejectCode.UnfairPlay);

            // Before the list there may be a number that asks for an acknowledgement. This server sends none.
            return JsonSerializer.Deserialize<JsonElement[]>(packet.AsSpan(2).TrimStart("0123456789")) switch
            {
                [{ ValueKind: JsonValueKind.String } name, var argument, ..] => (name.Deserialize<string>()!,
                    argument.ValueKind == JsonValueKind.String
                        ? JsonSerializer.Deserialize<JsonElement>(argument.Deserialize<string>()!)
                        : argument),
                _ => throw new Rejection(RejectCode.BadParameters),
            };
        }
        return null;
    }

    public void Emit(string name, object argument)
    {
        if ((Tamper is null ? argument : Tamper(name, argument)) is { } sent
            && Send(Event + JsonSerializer.Serialize<object[]>([name, sent])))
            Events = (Events.Heard, Events.Told + 1);
    }

    public void Reject(Rejection rejection, string name)
    {
        Emit("reject", new { code = (int)rejection.Code, @event = name, disconnect = rejection.Disconnects });
        if (!rejection.Disconnects)
            return;

        IsDropped = rejection.Code == RejectCode.DatabaseError;
        Close();
    }

    /// <summary>Pings, and gives up a client that doesn't answer.</summary>
    public void Tick(DateTimeOffset now)
    {
        if (now - pingedAt < (AwaitsPong ? pingTimeout : pingInterval))
            return;

        if (AwaitsPong)
            Close();
        else
            Send(Ping);
        (AwaitsPong, pingedAt) = (true, now);
    }

    /// <summary>Closes the connection after sending what is still in the queue.</summary>
    public void Close()
    {
        if (IsClosed)
            return;

        IsClosed = true;
        if (IsFrozen)
            return;

        outgoing.Writer.TryWrite(Disconnect);
        outgoing.Writer.TryComplete();
        cut.CancelAfter(longestGoodbye);
    }

    /// <summary>Ends the connection at once, without a closing message.</summary>
    public void Cut() => _ = cut.CancelAsync();

    /// <summary>Returns false if the packet will never be sent. A client that doesn't read its messages is cut off.</summary>
    bool Send(string packet)
    {
        if (IsFrozen || IsClosed)
            return false;
        if (outgoing.Writer.TryWrite(packet))
            return true;

        Cut();
        return false;
    }

    async Task Write(WebSocket wire)
    {
        await foreach (string packet in outgoing.Reader.ReadAllAsync(cut.Token))
            await wire.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, cut.Token);
        await wire.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cut.Token);
    }

    async Task Read(WebSocket wire, Action<string> onPacket)
    {
        byte[] buffer = new byte[LargestMessage];
        for (int length = 0; length < buffer.Length;)
        {
            ValueWebSocketReceiveResult part = await wire.ReceiveAsync(buffer.AsMemory(length), cut.Token);
            if (part.MessageType != WebSocketMessageType.Text)
                break;

            length += part.Count;
            if (!part.EndOfMessage)
                continue;

            onPacket(Encoding.UTF8.GetString(buffer, 0, length));
            length = 0;
        }
        outgoing.Writer.TryComplete();
        cut.CancelAfter(longestGoodbye);
    }
}
