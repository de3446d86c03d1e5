using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The player's group of the weekly league.</summary>
public sealed class LeagueWeeklyInfo
{
    public LeagueWeeklyClass leagueClass { get; set; }
    public int[]? lastWeekAverage { get; set; }

    /// <summary>The end of the week, when rewards become due.</summary>
    public long endAt { get; set; }
    public Ranking[]? ranking { get; set; }

    public sealed class Ranking : IUser, IUpdatedAt, IRecord
    {
        public long objectID { get; set; }
        public short specialUserCode { get; set; }
        public string? nickname { get; set; }
        [JsonPropertyName("profileImage")] public int? profileCode { get; set; }
        public int level { get; set; }
        public LeaderCard? leaderCard { get; set; }
        public long updatedAt { get; set; }
        public short music1ID { get; set; }
        public int score1 { get; set; }
        public short music2ID { get; set; }
        public int score2 { get; set; }
        public short music3ID { get; set; }
        public int score3 { get; set; }
        public short music4ID { get; set; }
        public int score4 { get; set; }
        public short music5ID { get; set; }
        public int score5 { get; set; }
        public bool isArenaMember { get; set; }
    }
}

/// <summary>How a league week ended for the player.</summary>
public sealed class LeagueWeeklyReward
{
    public LeagueWeeklyClass leagueClass { get; set; }

    /// <summary>The class after promotion or demotion.</summary>
    public LeagueWeeklyClass updateClass { get; set; }

    /// <summary>The class reached with a jump-up ticket.</summary>
    public LeagueWeeklyClass jumpedClass { get; set; }
    public RecentProvide[]? reward { get; set; }
    [JsonPropertyName("rankInfo")] public Ranking[]? ranking { get; set; }

    public sealed class Ranking : User, IUpdatedAt
    {
        [JsonPropertyName("updateAt")] public long updatedAt { get; set; }
        public int totalScore { get; set; }
    }
}

/// <summary>Headphones given by another player of the league.</summary>
public sealed class GiveSendHeadphone
{
    public long senderID { get; set; }
    public int quantity { get; set; }
    public PaymentCategory? provideItem { get; set; }
}
