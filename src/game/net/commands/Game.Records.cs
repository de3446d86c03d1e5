using System.Text.Json.Nodes;

namespace Glimmerix.Net;

public abstract partial class Game
{
    public sealed class StageStartResponse
    {
        /// <summary>The number of the stage session.</summary>
        public long musicID { get; set; }
        public Challenge? challenge { get; set; }

        /// <summary>The month as a number: 202207.</summary>
        public int yearMonth { get; set; }
        public long startedAt { get; set; }
    }

    public sealed class GlimmerixLeagueStartResponse
    {
        /// <summary>How many star notes the stage holds.</summary>
        public short quorvaCoinAppear { get; set; }

        /// <inheritdoc cref="StageStartResponse.musicID"/>
        public int musicID { get; set; }
    }

    public sealed class StageCompleteResponse
    {
        /// <summary>The card offered for clearing a song the first time.</summary>
        public FirstClearReward? FirstClearReward { get; set; }
        public long GotchaCardObjectID { get; set; }
        public Challenge? challenge { get; set; }

        /// <summary>The number by which the rewards can be asked for again.</summary>
        public long transactionID { get; set; }

        /// <summary>The player's tickets of the collect event.</summary>
        public int ticketCount { get; set; }
        public List<RecentProvide>? reward { get; set; }
    }

    public sealed class FirstClearReward
    {
        public int CardID { get; set; }
        public int Level { get; set; }
        public int Grade { get; set; }
    }

    public sealed class StageStatusResponse
    {
        public Record[]? musicList { get; set; }
        public Challenge? challenge { get; set; }

        /// <inheritdoc cref="StageStartResponse.yearMonth"/>
        public int yearMonth { get; set; }
    }

    public sealed class GetMyRecordsResponse
    {
        public List<MyRecord>? myRecordList { get; set; }
    }

    public sealed class GetMyWorldRecordsResponse
    {
        public int rank { get; set; }
        public int musicPlayCount { get; set; }
        public List<MyRecord>? myRecordList { get; set; }
        public int achievementCount { get; set; }
    }

    sealed class UserInfoResponse
    {
        /// <summary>A league row and, in the same object, a <see cref="LeagueClass"/>.</summary>
        public JsonObject? leagueInfo { get; set; }
        public ArenaWeeklyInfo.Ranking? arenaInfo { get; set; }
    }

    sealed class LeagueClass
    {
        public int leagueClass { get; set; } = -1;
    }
}
