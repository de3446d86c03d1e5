using System.Net;
using System.Net.WebSockets;
using System.Text;
using SocketIOClient.Transport;
using SocketIOClient.Transport.WebSockets;
using Received = SocketIOClient.Transport.WebSockets.WebSocketReceiveResult;
using State = SocketIOClient.Transport.WebSockets.WebSocketState;

namespace Glimmerix.Battle;

/// <summary>
/// The WebSocket of a <see cref="SocketLink"/>. Unlike the library's own class, it can be disposed of while it connects, which stops it.
/// </summary>
/// <param name="heard">Gets each packet before the library does.</param>
/// <param name="ended">Called when the connection has ended, with the error if there was one.</param>
sealed class SocketWire(Action<string> heard, Action<string?> ended) : IClientWebSocket
{
    const int LargestPacket = 1 << 20;

    readonly ClientWebSocket socket = new() { Options = { Proxy = new OutwardProxy() } };
    byte[] packet = new byte[4096];

    public State State => (State)socket.State;

    public void AddHeader(string key, string val) => socket.Options.SetRequestHeader(key, val);

    public void SetProxy(IWebProxy proxy) => socket.Options.Proxy = proxy;

    public Task ConnectAsync(Uri uri, CancellationToken cancellationToken) => socket.ConnectAsync(uri, cancellationToken);

    public Task SendAsync(byte[] bytes, TransportMessageType type, bool endOfMessage, CancellationToken cancellationToken) =>
        socket.SendAsync(bytes, WebSocketMessageType.Text, endOfMessage, cancellationToken);

    public Task DisconnectAsync(CancellationToken cancellationToken) =>
        socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cancellationToken);

    public void Dispose()
    {
        socket.Abort();
        socket.Dispose();
    }

    /// <summary>Returns a whole packet. Only text is accepted, since no event of a battle has binary data.</summary>
    public async Task<Received> ReceiveAsync(int bufferSize, CancellationToken cancellationToken)
    {
        try
        {
            for (int length = 0; length < LargestPacket;)
            {
                if (length == packet.Length)
                    Array.Resize(ref packet, 2 * length);
                ValueWebSocketReceiveResult part = await socket.ReceiveAsync(packet.AsMemory(length), cancellationToken);
                if (part.MessageType != WebSocketMessageType.Text)
                    break;

                length += part.Count;
                if (!part.EndOfMessage)
                    continue;

                heard(Encoding.UTF8.GetString(packet, 0, length));
                return new Received { Buffer = packet, Count = length, EndOfMessage = true, MessageType = TransportMessageType.Text };
            }

            ended(null);
        }
        catch (Exception failure)
        {
            ended(failure.Message);
        }

        return new Received { Buffer = [], EndOfMessage = true, MessageType = TransportMessageType.Close };
    }
}
