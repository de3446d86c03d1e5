using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The part that the clients of both servers share: it joins once connected, and reports failures as reject records.</summary>
/// <param name="onReject">Publishes the reject record of a failure.</param>
sealed class BattleConnection(string name, string connectedKey, Action<Dictionary<string, object?>> onReject)
{
    const string NoEvent = "unknown";

    ClientSocketIO? client;

    public bool IsActive => client is { IsActive: true };
    public SocketLink? Link => client?.socketManager;

    public void Connect(string url, Dictionary<string, Action<BattleMessage>> handlers)
    {
        handlers["reject"] = message => onReject(message.AsReject());
        (client ??= new ClientSocketIO(name)).Connect(
            url, handlers.ToDictionary(static entry => entry.Key, entry => Checked(entry.Value)), OnConnect, () => client = null,
            error => Reject(PVPResponseCode.CLIENT_SOCKET_ERROR, NoEvent, error));
    }

    public void Disconnect() => client?.Disconnect();

    public void Join() => Request("join", new JsonObject { ["token"] = PVPMatchServer.MatchToken });

    /// <param name="checkedAs">The event's name in the reject, should there be no connection.</param>
    public void Request(string eventName, JsonObject data, string? checkedAs = null)
    {
        if (IsActive)
            client!.Request(eventName, data);
        else
            Reject(PVPResponseCode.CLIENT_DISCONNECT, checkedAs ?? eventName);
    }

    public void Reject(PVPResponseCode code, string eventName, string message = "") =>
        onReject(ClientSocketIO.CreateClientRejectData(code, eventName, disconnect: true, message));

    void OnConnect()
    {
        Join();
        BroadcastTunnel<string, object>.Notify(connectedKey);
    }

    Action<BattleMessage> Checked(Action<BattleMessage> handler) => message =>
    {
        try
        {
            handler(message);
        }
        catch (BattleMessage.Unreadable fault)
        {
            Reject(PVPResponseCode.CLIENT_INVALID_RECEIVE, NoEvent, fault.Message);
        }
    };
}
