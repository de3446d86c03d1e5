using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The player's season of battles: whether one is on, the record and ranking, the plays left and last season's result.</summary>
public static partial class MusicBattleControl
{
    public const short MaxRankCount = 100;
    public const short NoSeason = -1;

    public static bool IsEnableMusicBattle { get; set; }

    /// <summary>How many players wait for a search.</summary>
    public static int MusicBattleWaitCount { get; set; }

    public static bool IsOpened { get; private set; }

    public static CurrentMusicBattle? MusicBattleCurrentData { get; private set; }

    /// <summary>The time of the last request that the server has answered.</summary>
    public static DateTime LastRequestTime { get; private set; }

    public static MusicBattleResult? SeasonResult { get; private set; }

    /// <summary>The season whose result the player has yet to see.</summary>
    public static int CurrentRewardSeasonCode => UserControl.MusicBattleRewardCode;

    public static bool IsReqeustReward => CurrentRewardSeasonCode != NoSeason && CurrentRewardSeasonCode != CheckCurrentSeasonCode;

    public static bool IsOpenMusicBattle => IsEnableMusicBattle && CheckCurrentSeasonCode != NoSeason;

    /// <summary>The first season that is open, even if battles are switched off.</summary>
    public static short CheckCurrentSeasonCode => !IsOpened ? NoSeason : MusicBattleSeasonControl.FindOpen()?.Code ?? NoSeason;

    /// <summary>The open season, or else the one that ended last: its battles may still be shown.</summary>
    public static short CurrentSeasonCode =>
        (MusicBattleSeasonControl.FindOpen() ?? MusicBattleSeasonControl.FindLastEnded())?.Code ?? NoSeason;

    /// <summary>The battles left today.</summary>
    public static short PlayAvaliableCount
    {
        get => MusicBattleCurrentData?.PlayableCount ?? 0;
        set => MusicBattleCurrentData?.SetPlayCount(value);
    }

    public static bool CheckAvaliablePlayCount => PlayAvaliableCount > 0;

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        MusicBattleCurrentData = null;
        LastRequestTime = DateTime.MinValue;
        ClearSeasonResult();
    }

    public static void GetMusicBattle(Action<int> callback)
    {
        DateTime asked = TimeControl.CurrentTime;
        MusicBattle.getList((handle, info) =>
        {
            if (handle.isSucceed && info?.myPvPRankInfo == null)
            {
                callback((int)ResponseCode.EXCEPT);
                return;
            }
            if (handle.isSucceed)
                SetMusicBattleInfo(info!, asked);
            callback(handle.outcome);
        });
    }

    /// <param name="callback">Gets the code, the token and the match server's address.</param>
    public static void StartSearch(Action<int, string, string> callback) =>
        MusicBattle.startSearch((handle, token, matchServer) => callback(handle.outcome, token, matchServer));

    public static void GetMyRankAndReward(Action<int> callback) => MusicBattle.getMyRankAndReward((handle, result) =>
    {
        if (handle.isSucceed)
            SeasonResult = result;
        callback(handle.outcome);
    });

    /// <param name="asked">When the server was asked: its answer may come on the next day, and is about the day before.</param>
    public static void SetMusicBattleInfo(MusicBattleInfo info, DateTime asked) =>
        (MusicBattleCurrentData, LastRequestTime) = (new CurrentMusicBattle(info), asked);

    /// <summary>Counts a battle as played, so that one fewer is left today.</summary>
    public static void IncreaseMusicBattlePlayCount() => PlayAvaliableCount--;

    public static void ClearSeasonResult() => SeasonResult = null;

    public static void SetCurrentRewardSeasonCode(int code) => UserControl.MusicBattleRewardCode = code;

    /// <summary>Whether this player has seen the season announced.</summary>
    public static bool GetSeasonInfoCompleted(short code) =>
        !IsOpened || (bool.TryParse(UserControl.Prefs.GetString(SeasonInfoKey(code), bool.FalseString), out bool isSeen) && isSeen);

    public static void SetSeasonInfoCompleted(short code, bool value) => UserControl.Prefs.SetString(SeasonInfoKey(code), value.ToString());

    static string SeasonInfoKey(short code) => $"musicbattle_info_{code}";
}
