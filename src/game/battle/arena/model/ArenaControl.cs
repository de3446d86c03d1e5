using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>
/// The weekly arena of the highest league class. No arena takes place: nothing opens this class or its tables, and nothing asks the server
/// for the week, so all values are empty.
/// </summary>
public static partial class ArenaControl
{
    /// <summary>The one league class that has an arena.</summary>
    public const LeagueWeeklyClass EntryLeague = LeagueWeeklyClass.CLASS_M3;

    const long Nobody = -1;

    static readonly Comparer<ArenaRanking> order = Comparer<ArenaRanking>.Create(ArenaRanking.Compare);

    public static bool IsOpened { get; private set; }

    public static DateTime EndTime { get; set; }
    public static DateTime RewardEndTime { get; private set; }
    public static DateTime NextScoreUpdateTime { get; set; }
    public static DateTime LastMicCharged { get; set; }
    public static DateTime MicChargeEndAt { get; set; }

    /// <summary>First place, and then the places around the player.</summary>
    public static ArenaWeeklyRanking[] AllRankingList { get; private set; } = [];

    /// <summary>The places around the player, without first place.</summary>
    public static ArenaWeeklyRanking[] RankingList { get; private set; } = [];

    public static ArenaWeeklyRanking? RankingFirst { get; private set; }
    public static ArenaWeeklyRanking? MyRanking { get; private set; }

    public static List<ArenaAvgScore>? ArenaAverageScore { get; set; }
    public static bool IsAvailableJoinArena { get; set; }

    /// <summary>Null for a player who hasn't qualified.</summary>
    public static LeagueWeeklyClass? LastLeagueWeeklyClass { get; set; }

    public static int LastLeagueWeeklyTotalScore { get; set; }
    public static int LastLeagueWeeklyRanking { get; set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        if (IsOpened)
        {
            IsOpened = false;
            NextScoreUpdateTime = default;
            LastMicCharged = default;
            MicChargeEndAt = default;
        }
    }

    /// <param name="callback">Gets whether the player has entered, and the response code.</param>
    public static void EnterArena(Action<bool, int> callback)
    {
        if (LastLeagueWeeklyClass == null || ArenaInfoControl.FindArenaDataOpen(EntryLeague) is not { } arena)
            callback(false, (int)ResponseCode.ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN);
        else
            Arena.enterArena((handle, _) => callback(handle.isSucceed, handle.outcome), arena.Code);
    }

    public static void GetRank(Action<int> callback) => callback((int)ResponseCode.OK);

    public static void GetArenaData(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);

    /// <summary>Never calls back.</summary>
    public static void GetArenaReward(Action<int, Reward?> _) { }

    public static void SetArenaRankingItem(ArenaWeeklyInfo info)
    {
        RewardEndTime = TimeExtension.MsToDateTime(info.arenaEndAt);
        RankingFirst = new ArenaWeeklyRanking(info.rankingTop1 ?? new(), 0);
        RankingList =
        [
            .. (info.ranking ?? []).Index().Where(static row => row.Item != null)
                .Select(static row => new ArenaWeeklyRanking(row.Item, row.Index + 1)).Order<ArenaWeeklyRanking>(order),
        ];
        AllRankingList = [RankingFirst, .. RankingList];

        // The list is only a part of the ranking. Its places are numbered so that the player gets the place that the server has sent.
        int own = Array.FindIndex(AllRankingList, static entry => entry.IsMe);
        int first = own < 0 ? 0 : info.myRank == 0 ? 1 : info.myRank - own + 1;
        if (own >= 0)
            MyRanking = AllRankingList[own];
        foreach ((int index, ArenaWeeklyRanking entry) in RankingList.Index())
            entry.Rank = first + index;
    }

    public static bool IsReward(DateTime now) => now >= RewardEndTime;

    public static ArenaWeeklyRanking? Find(int rank) => GetRanking(rank) is { } entry ? rank == 0 ? RankingFirst : entry : null;

    public static ArenaWeeklyRanking? GetRanking(int index) => IsOpened ? RankingList.ElementAtOrDefault(index) : null;

    public static ArenaWeeklyRanking? GetRankingObjectID(long objectID) =>
        IsOpened && objectID != Nobody ? AllRankingList.FirstOrDefault(entry => entry.User?.ObjectID == objectID) : null;

    /// <summary>Returns 0 for a player who isn't listed, too.</summary>
    public static int GetRankingIndexByObjectID(long objectID) =>
        IsOpened && objectID != Nobody ? Math.Max(0, Array.FindIndex(RankingList, entry => entry.User?.ObjectID == objectID)) : 0;

    public static ArenaWeeklyClass? GetArenaLeagueClass(LeagueWeeklyClass entryLeague) =>
        entryLeague == EntryLeague ? ArenaWeeklyClass.CLASS_M : null;

    public static string GetArenaClassName(ArenaWeeklyClass? arenaClass) =>
        arenaClass == ArenaWeeklyClass.CLASS_M
            ? Say(LocaleCodes.ARENA_NAME_MASTERS)
            : "ERROR : 이름 로케일 추가 필요";

    public static string GetArenaClassName(LeagueWeeklyClass entryLeague) => GetArenaClassName(GetArenaLeagueClass(entryLeague));

    public static string GetArenaName(LeagueWeeklyClass entryLeague) =>
        LocaleText.Fill(LocaleCodes.ARENA_NAME_TITLE, GetArenaClassName(entryLeague));

    public static string GetLeagueClassName(LeagueWeeklyClass? leagueClass) =>
        leagueClass is { } known ? LeagueWeeklyRewardControl.GetClassName(known) : "";

    public static bool HasArenaAverageScoreData(LeagueWeeklyClass league) => AverageOf(league) != null;

    public static long GetArenaAverageScore(LeagueWeeklyClass league) => AverageOf(league)?.score ?? 0;

    static ArenaAvgScore? AverageOf(LeagueWeeklyClass league) => ArenaAverageScore?.Find(average => average.grade == (int)league);
}
