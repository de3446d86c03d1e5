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

    public sealed class Ranking : RankingRow
    {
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
