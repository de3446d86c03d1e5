/*
 * Holds no rewards: opening and closing do nothing, and both lookups return null for every class
 * and rank, so callers need a null check.
 */
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>The weekly league's rewards.</summary>
[Unbuilt]
public static class LeagueWeeklyRewardControl
{
    public static void Open() { }
    public static void Close() { }

    public sealed class Data
    {
        public string BonusText => "";
    }

    public static Data? FindClass(LeagueWeeklyClass leagueClass) => null;

    public static Data? FindDetailInfo(LeagueWeeklyClass leagueClass, int rank) => null;
}
