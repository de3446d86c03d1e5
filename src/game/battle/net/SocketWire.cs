using System.Net.WebSockets;
using System.Reactive.Linq;
using System.Reactive.Subjects;
using System.Text;
using SocketIOClient.Transport;

namespace Glimmerix.Battle;

/// <summary>
/// The WebSocket under a <see cref="SocketLink"/>. Unlike the library's own, it ends when it is disposed: even while it connects.
/// </summary>
/// <param name="heard">Hears each packet before the library does.</param>
/// <param name="ended">With the error, if it was one.</param>
sealed class SocketWire(Action<string> heard, Action<string?> ended) : IClientWebSocket
{
    const int LargestPacket = 1 << 20;

    readonly ClientWebSocket socket = new();
    readonly Subject<string> packets = new();

    public IObservable<string> TextObservable => packets;

    /// <summary>No event of a battle has bytes.</summary>
    public IObservable<byte[]> BytesObservable => Observable.Never<byte[]>();

    public void AddHeader(string key, string val) => socket.Options.SetRequestHeader(key, val);

    public async Task ConnectAsync(Uri uri, CancellationToken cancellationToken)
    {
        await socket.ConnectAsync(uri, cancellationToken);
        _ = Listen();
    }

    public Task SendAsync(byte[] bytes, TransportMessageType type, bool endOfMessage, CancellationToken cancellationToken) =>
        socket.SendAsync(bytes, WebSocketMessageType.Text, endOfMessage, cancellationToken);

    public Task DisconnectAsync(CancellationToken cancellationToken) =>
        socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cancellationToken);

    public void Dispose()
    {
        socket.Abort();
        socket.Dispose();
    }

    async Task Listen()
    {
        try
        {
            byte[] buffer = new byte[4096];
            for (int length = 0; length < LargestPacket;)
            {
                if (length == buffer.Length)
                    Array.Resize(ref buffer, 2 * length);
                ValueWebSocketReceiveResult part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                if (part.MessageType != WebSocketMessageType.Text)
                    break;

                length += part.Count;
                if (!part.EndOfMessage)
                    continue;

                string packet = Encoding.UTF8.GetString(buffer, 0, length);
                length = 0;
                heard(packet);
                packets.OnNext(packet);
            }

            ended(null);
        }
        catch (Exception failure)
        {
            ended(failure.Message);
        }
    }
}
