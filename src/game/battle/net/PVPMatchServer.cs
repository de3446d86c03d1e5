using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Session;

namespace Glimmerix.Battle;

/// <summary>The client of the server that finds an opponent, and chooses the song and the game server.</summary>
public static class PVPMatchServer
{
    internal static BattleConnection Connection { get; } = new("PVP MatchServer", BroadcastKey.MatchServerConnected,
        static reject => BroadcastTunnel<string, Dictionary<string, object?>>.Notify(BroadcastKey.MatchServerReject, reject));

    /// <summary>The token of the search. Both servers ask for it.</summary>
    public static string MatchToken { get; private set; } = "";

    /// <summary>The server's address, until a battle's result is shown. A search that finds one here waits before it connects.</summary>
    public static string MatchServer { get; private set; } = "";

    public static bool IsActive => Connection.IsActive;

    public static void Connect(string inToken, string inServerURL)
    {
        (MatchToken, MatchServer) = (inToken, inServerURL);
        Connection.Connect(inServerURL, new() { ["matched"] = OnMatched });
    }

    public static void HeartBeat() => Connection.Request("heartbeat", new JsonObject { ["time"] = TimeControl.CurrentTimeUnixMs });

    public static void Disconnect() => Connection.Disconnect();

    public static void ClearValue() => MatchToken = MatchServer = "";

    internal static void OnMatched(BattleMessage message)
    {
        GameControl.SelectedPVPMusicCode = message.Read<short>("musicCode");
        BroadcastTunnel<string, string>.Notify(BroadcastKey.MatchServerMatched, message.Read<string>("serverAddress"));
    }
}
