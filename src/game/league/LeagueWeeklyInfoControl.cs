namespace Glimmerix.League;

/// <summary>The weekly league's classes.</summary>
[Unbuilt]
public static class LeagueWeeklyInfoControl
{
    public static void Open() { }
    public static void Close() { }
}
