using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The connection to one of the battle's two servers. A lost connection isn't restored.</summary>
sealed class ClientSocketIO(string name)
{
    Action? connectCallback, disconnectCallback;
    Action<string>? errorCallback;

    public SocketLink? socketManager { get; private set; }
    public bool IsActive { get; private set; }
    public string? URL { get; private set; }

    /// <summary>Connects to a server. If a connection is open, it stays, with its old address and event handlers.</summary>
    public void Connect(
        string inURL, IReadOnlyDictionary<string, Action<BattleMessage>> inOnEventDic, Action connectCallback, Action disconnectCallback,
        Action<string> errorCallback)
    {
        this.connectCallback = connectCallback;
        this.disconnectCallback = disconnectCallback;
        this.errorCallback = errorCallback;
        if (CheckConnect())
        {
            OnConnect();
            return;
        }

        socketManager?.Close();
        (URL, IsActive) = (inURL, false);
        socketManager = new SocketLink
        {
            Connected = OnConnect,
            Heard = (happened, payload) => inOnEventDic.GetValueOrDefault(happened)?.Invoke(new BattleMessage(happened, payload ?? [])),
            Ended = error =>
            {
                if (error != null)
                    OnError(error);
                Disconnect();
            },
        };
        socketManager.Open(inURL);
    }

    public bool CheckConnect() => socketManager is { IsOpen: true } && NetworkStatusCheck.CheckStatus();

    /// <summary>Closes the connection, or stops connecting.</summary>
    public void Disconnect()
    {
        IsActive = false;
        socketManager?.Close();
        OnDisconnect();
    }

    public void Destroy()
    {
        socketManager = null;
        connectCallback = null;
        disconnectCallback = null;
        errorCallback = null;
    }

    /// <summary>Sends an event. Its only argument is a string that contains JSON.</summary>
    public void Request(string inProtocolName, JsonObject inData) => socketManager?.Send(inProtocolName, inData.ToJsonString());

    /// <summary>Makes a reject record, the form in which the screens get every failure of a connection.</summary>
    public static Dictionary<string, object?> CreateClientRejectData(
        PVPResponseCode code, string eventName, bool disconnect, string message) => new()
        {
            ["code"] = (int)code, ["event"] = eventName, ["disconnect"] = disconnect, ["message"] = message,
            ["customMessage"] = ApiExceptControl.Except_SocketIO((int)code),
        };

    void OnConnect()
    {
        IsActive = true;
        connectCallback?.Invoke();
    }

    void OnDisconnect()
    {
        disconnectCallback?.Invoke();
        Destroy();
    }

    void OnError(string error)
    {
        DebugX.Log($"{name} at {URL}: {error}");
        errorCallback?.Invoke(error);
    }
}
