using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>Talks to the server on which two players battle, and keeps all data of their battle for the screens.</summary>
public static partial class PVPGameServer
{
    public enum WIN_STATE { Win, Draw, Lose }

    /// <summary>Whether a "result" event has come. Only the first one counts, even if it is invalid.</summary>
    static bool resultOn;

    internal static BattleConnection Connection { get; } = new("PVP GameServer", BroadcastKey.GameServerConnected, OnReject);

    public static string MatchServer { get; private set; } = "";
    public static PVPPlayerInfo? MyInfo { get; internal set; }
    public static PVPPlayerInfo? EnemyInfo { get; internal set; }

    /// <summary>When the song begins for both, on the server's clock.</summary>
    public static DateTime? StartTime { get; private set; }

    public static PVPResultInfo? MyResult { get; internal set; }
    public static PVPResultInfo? EnemyResult { get; internal set; }

    /// <summary>The outcome for the player. It is only valid if there are results.</summary>
    public static WIN_STATE WinState { get; internal set; }

    public static bool? LeaveEnemy { get; private set; }

    /// <summary>Whether the connection has failed. Then nothing more is sent.</summary>
    public static bool OnErrorDisconnect { get; private set; }

    /// <summary>Whether the server has said that it can't write. After the song, this means that it can't store the result.</summary>
    public static bool IsUnkept { get; private set; }

    /// <summary>The player's new place in the ranking. <see cref="NextRankInfo"/> is the player who was overtaken.</summary>
    public static PVPShortUserInfo? MyRankInfo { get; internal set; }

    public static PVPShortUserInfo? NextRankInfo { get; internal set; }
    public static List<PVPRewardInfo>? ResultRewards { get; internal set; }

    public static bool IsActive => Connection.IsActive;

    public static void Connect(string inServerURL)
    {
        MatchServer = inServerURL;
        MyInfo = null;
        EnemyInfo = null;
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

    /// <summary>The seconds until the start, below 0 after it. Returns 0 if there is no start or the clock isn't synchronised.</summary>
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

    /// <summary>Sends an event, unless there is a result: then the battle is over, even if the song still plays.</summary>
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

    /// <summary>If the connection fails after the start and before the result, the player has lost, with empty results.</summary>
    static void CheckErrorSituation()
    {
        OnErrorDisconnect = true;
        if (StartTime != null && !resultOn)
        {
            MyResult = Empty(MyInfo);
            EnemyResult = Empty(EnemyInfo);
            WinState = WIN_STATE.Lose;
        }

        static PVPResultInfo Empty(PVPPlayerInfo? player) => new() { owner = player?.owner ?? 0, time = TimeControl.CurrentTimeUnixMs };
    }
}
