/*
 * Passes a rank request on to LeagueWeekly and hands the caller the outcome code alone; the
 * answer's second value is dropped. The class, ranking and reward queries return fixed values,
 * with null for the player's ranking.
 */
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>The weekly league.</summary>
[Unbuilt]
public static class LeagueControl
{
    public static int MaxCount { get; set; } = 20;
    public static short ForcedPromote { get; set; } = 5;

    public static LeagueWeeklyClass LeagueClass => default;

    public static void GetRank(Action<int> callback) => LeagueWeekly.getRank((handle, _) => callback(handle.outcome));

    /// <summary>A player's place in the week's ranking.</summary>
    public sealed record WeeklyRanking(LeagueWeeklyInfo.Ranking raw);

    public static string ClassName => "";

    public static Ranking? MyRanking => null;
    public static bool IsReward(DateTime now) => false;
}
