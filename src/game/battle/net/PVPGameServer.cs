using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The server that two players battle on, and all that is known of their battle. It shows nothing: it publishes.</summary>
public static partial class PVPGameServer
{
    public enum WIN_STATE { Win, Draw, Lose }

    /// <summary>A "result" has come. Only the first counts, even if it cannot be read.</summary>
    static bool resultOn;

    internal static BattleConnection Connection { get; } = new("PVP GameServer", BroadcastKey.GameServerConnected, OnReject);

    public static string MatchServer { get; private set; } = "";
    public static PVPPlayerInfo? MyInfo { get; internal set; }
    public static PVPPlayerInfo? EnemyInfo { get; internal set; }

    /// <summary>When the song begins for both, on the server's clock.</summary>
    public static DateTime? StartTime { get; private set; }

    public static PVPResultInfo? MyResult { get; internal set; }
    public static PVPResultInfo? EnemyResult { get; internal set; }

    /// <summary>Means something only while there are results.</summary>
    public static WIN_STATE WinState { get; internal set; }

    public static bool? LeaveEnemy { get; private set; }

    /// <summary>The connection has failed: nothing more is sent.</summary>
    public static bool OnErrorDisconnect { get; private set; }

    /// <summary>The server's last reject says that it can't write. Once the song is over, that means the result.</summary>
    public static bool IsUnkept { get; private set; }

    /// <summary>The player, and whom they have overtaken.</summary>
    public static PVPShortUserInfo? MyRankInfo { get; internal set; }

    public static PVPShortUserInfo? NextRankInfo { get; internal set; }
    public static List<PVPRewardInfo>? ResultRewards { get; internal set; }

    public static bool IsActive => Connection.IsActive;

    public static void Connect(string inServerURL)
    {
        (MatchServer, MyInfo, EnemyInfo) = (inServerURL, null, null);
        ClearValue();
        Connection.Connect(inServerURL, Handlers());
    }

    public static void Disconnect() => Connection.Disconnect();

    public static void ClearValue()
    {
        StartTime = null;
        MyResult = null;
        EnemyResult = null;
        LeaveEnemy = null;
        MyRankInfo = null;
        NextRankInfo = null;
        ResultRewards = null;
        OnErrorDisconnect = false;
        IsUnkept = false;
        resultOn = false;
    }

    /// <summary>Below 0 once the start has passed; 0 while there is none, or no clock to tell it by.</summary>
    public static float GetStartSyncSeconds() =>
        StartTime is { } start && TimeControl.IsSynced ? (float)(start - TimeControl.CurrentTime).TotalSeconds : 0;

    public static void HeartBeat_Waiting() => HeartBeat("waiting", []);

    public static void HeartBeat_Loading(float progress) => HeartBeat("loading", new JsonObject { ["progress"] = progress });

    public static void HeartBeat_Play(List<PVPNoteInfo> inNotes, int inScore) => HeartBeat("play", new JsonObject
    {
        ["notes"] = new JsonArray([.. inNotes.Select(static note => note.ToJObject())]),
        ["score"] = inScore,
        ["missed"] = inNotes.Exists(static note => note.status == (int)Play.Note.JUDGEMENT.Miss),
        ["time"] = TimeControl.CurrentTimeUnixMs,
    });

    public static void HeartBeat_Result(int miss, int good, int perfect, int sperfect, int score) => HeartBeat("result", new JsonObject
    {
        ["miss"] = miss, ["good"] = good, ["perfect"] = perfect, ["sperfect"] = sperfect, ["score"] = score,
        ["time"] = TimeControl.CurrentTimeUnixMs,
    });

    public static void ItemStatus(int index, int code, int level, float gauge, int status, int noteNo) => Request("itemStatus", new()
    {
        ["index"] = index, ["code"] = code, ["level"] = level, ["gauge"] = gauge, ["status"] = status, ["noteNo"] = noteNo,
    });

    static void HeartBeat(string status, JsonObject body) =>
        Request("heartbeat", new JsonObject { ["status"] = status, [status] = body }, $"heartbeat_{status}");

    /// <summary>With its result a battle is over, however early that comes.</summary>
    static void Request(string eventName, JsonObject data, string? checkedAs = null)
    {
        if (!resultOn)
            Connection.Request(eventName, data, checkedAs);
    }

    static void OnReject(Dictionary<string, object?> reject)
    {
        if (BattleMessage.Disconnects(reject))
            CheckErrorSituation();
        IsUnkept = BattleMessageReader.Read<int>(reject, "code", out _) == (int)PVPResponseCode.MYSQL_ERROR;
        BroadcastTunnel<string, Dictionary<string, object?>>.Notify(BroadcastKey.GameServerReject, reject);
    }

    /// <summary>A battle that has started and has no result yet is lost, with nothing counted.</summary>
    static void CheckErrorSituation()
    {
        OnErrorDisconnect = true;
        if (StartTime != null && !resultOn)
            (MyResult, EnemyResult, WinState) = (Empty(MyInfo), Empty(EnemyInfo), WIN_STATE.Lose);

        static PVPResultInfo Empty(PVPPlayerInfo? player) => new() { owner = player?.owner ?? 0, time = TimeControl.CurrentTimeUnixMs };
    }
}
