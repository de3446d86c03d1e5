/*
 * Holds the arena's replies: the running week, the result of a finished one, the summary shown
 * before entry, and the microphone counts. Two nested classes are both called Ranking but differ:
 * the one in ArenaWeeklyInfo carries songs and scores, the one in ArenaLeagueReward only a total.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The player's arena week.</summary>
public sealed class ArenaWeeklyInfo
{
    public ArenaWeeklyClass leagueClass { get; set; }
    public int[]? lastWeekAverage { get; set; }
    public long arenaEndAt { get; set; }
    public Ranking[]? ranking { get; set; }
    public Ranking? rankingTop1 { get; set; }
    public int myRank { get; set; }
    public long lastMicCharged { get; set; }
    public long micChargeEndAt { get; set; }

    /// <summary>
    /// RankingRow supplies songs 1 to 5 and this class adds 6 to 8, which together fulfil the eight
    /// of IArenaRecord.
    /// </summary>
    public sealed class Ranking : RankingRow, IArenaRecord
    {
        public long firstPlayAt { get; set; }
        public short music6ID { get; set; }
        public int score6 { get; set; }
        public short music7ID { get; set; }
        public int score7 { get; set; }
        public short music8ID { get; set; }
        public int score8 { get; set; }
        public long sortId { get; set; }
    }
}

/// <summary>How an arena week ended for the player.</summary>
public sealed class ArenaLeagueReward
{
    public int myRank { get; set; }
    public RecentProvide[]? reward { get; set; }
    public Ranking[]? ranking { get; set; }
    public Ranking[]? rankingTop3 { get; set; }

    public sealed class Ranking : User, IUpdatedAt
    {
        /// <summary>
        /// IUpdatedAt asks for updatedAt, so the JSON's firstPlayAt is stored under that name. The
        /// weekly Ranking keeps the two as separate values.
        /// </summary>
        [JsonPropertyName("firstPlayAt")] public long updatedAt { get; set; }
        public int totalScore { get; set; }
        public long sortId { get; set; }
    }
}

/// <summary>What the arena shows before the player enters it.</summary>
public sealed class ArenaBasicInfo
{
    public List<ArenaAvgScore>? scoreList { get; set; }
    /// <summary>
    /// Null keeps a value that wasn't given apart from a real 0 or false, here and in the
    /// properties below.
    /// </summary>
    public long? scoreUpdateTime { get; set; }
    public bool? isAvailableArena { get; set; }
    public long? arenaEndAt { get; set; }
    public int? lastLeagueTotalScore { get; set; }
    public int? lastLeagueClass { get; set; }
    public int? lastLeagueRank { get; set; }
}

public sealed class ArenaAvgScore
{
    public int grade { get; set; }
    public long score { get; set; }
}

/// <summary>The microphones that the arena gives each day.</summary>
public sealed class DailyMic
{
    public int mic { get; set; }
    public int freeMic { get; set; }
    public int count { get; set; }
}
