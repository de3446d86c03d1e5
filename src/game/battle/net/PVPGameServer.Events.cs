/*
 * Turns the game server's events into the battle state that this class keeps and into broadcasts
 * for the screens. Connect hands a fresh handler table to the connection, which adds the reject
 * handler and turns an Unreadable thrown here into a disconnecting reject. The players event has
 * to come first, since the play, item and leave handlers compare owners with MyInfo and EnemyInfo.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Battle;

/// <summary>Handles the events that the server sends.</summary>
public static partial class PVPGameServer
{
    internal static Dictionary<string, Action<BattleMessage>> Handlers() => new()
    {
        ["players"] = static message =>
            (MyInfo, EnemyInfo) = MineFirst(message.Records<PVPPlayerInfo>("players", "player", 2), static player => player.owner),
        ["loading"] = static message =>
            BroadcastTunnel<string, Dictionary<string, object?>>.Notify(BroadcastKey.GameServerLoading, message.Data),
        ["start"] = OnStart,
        ["play"] = OnPlay,
        ["itemStatus"] = OnItemStatus,
        ["result"] = OnResult,
        ["leavePlayer"] = OnLeavePlayer,
    };

    /// <summary>
    /// Checks only the first record's owner, so the list must hold two; callers have Records
    /// enforce that count.
    /// </summary>
    static (T Mine, T Other) MineFirst<T>(List<T> two, Func<T, long> owner) =>
        owner(two[0]) == UserControl.ObjectID ? (two[0], two[1]) : (two[1], two[0]);

    /// <summary>
    /// Before the players event MyInfo is null, so nothing counts as an echo.
    /// </summary>
    static bool IsEcho(BattleMessage message) => message.Read<long>("owner", quotes: false) == MyInfo?.owner;

    static void OnStart(BattleMessage message)
    {
        // The start of the year 9999 in UTC, exclusive, which keeps the conversion within
        // DateTime's range.
        const long LastDateMs = 253_370_764_800_000;
        StartTime = message.Read<long>("startTime") is >= 0 and < LastDateMs and long time
            ? TimeControl.UnixMsToDateTime(time)
            : throw message.Fault("startTime is invalid");
    }

    static void OnPlay(BattleMessage message)
    {
        if (!IsEcho(message))
            TellScore(message.Read<bool>("missed"), message.Read<int>("score"));
    }

    static void TellScore(bool missed, int score) =>
        BroadcastTunnel<string, (bool, int)>.Notify(BroadcastKey.GameServerPlay, (missed, score));

    static void OnItemStatus(BattleMessage message)
    {
        if (!IsEcho(message) && message.Read<int>("status") == BattleItems.Used)
            BroadcastTunnel<string, (int, int)>.Notify(BroadcastKey.GameServerUse, (message.Read<int>("code"), message.Read<int>("level")));
    }

    /// <summary>If the message is invalid, the values that were read before the error are kept.</summary>
    static void OnResult(BattleMessage message)
    {
        if (resultOn)
            return;

        // Set before anything is read, so even an invalid result stops further requests, and the
        // reject it causes doesn't replace the results with empty ones.
        resultOn = true;
        (MyResult, EnemyResult) = MineFirst(message.Records<PVPResultInfo>("result", "result", 2), static result => result.owner);
        TellScore(missed: false, EnemyResult.score);

        // Reset first: if the winner can't be read, the last battle's outcome must not stay.
        WinState = WIN_STATE.Lose;
        // One of the two ids is enough: with a null winner and loser 7, player 5 wins; with both
        // null it's a draw.
        if (message.IsNull("winner") && message.IsNull("loser"))
            WinState = WIN_STATE.Draw;
        else if (message.IsNull("winner") ? message.Read<long>("loser") != UserControl.ObjectID
            : message.Read<long>("winner") == UserControl.ObjectID)
            WinState = WIN_STATE.Win;

        if (!message.IsNull("changeRankUsers"))
            (MyRankInfo, NextRankInfo) =
                MineFirst(message.Records<PVPShortUserInfo>("changeRankUsers", "changeRankUsers", 2), static user => user.owner);
        // An unreadable reward list thus leaves an empty list, not null.
        ResultRewards = [];
        ResultRewards = message.Records<PVPRewardInfo>("rewards", "reward");
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.GameServerResult, WinState == WIN_STATE.Win);
    }

    static void OnLeavePlayer(BattleMessage message)
    {
        long owner = message.Read<long>("owner");
        if (owner == MyInfo?.owner)
        {
            // This reject is marked as disconnecting, so leaving after the start but before a
            // result counts as a loss.
            Connection.Reject(PVPResponseCode.CLIENT_LEAVE_PLAYER_ME, "client_leavePlayer");
        }
        else if (owner == EnemyInfo?.owner)
        {
            LeaveEnemy = true;
            TrackingControl.TrackEvent("musicbattle_in_game", "leaveBattle", 1);
        }
    }
}
