namespace Glimmerix.League;

/// <summary>The weekly league's rewards.</summary>
[Unbuilt]
public static class LeagueWeeklyRewardControl
{
    public static void Open() { }
    public static void Close() { }
}
