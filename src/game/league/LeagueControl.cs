namespace Glimmerix.League;

/// <summary>The weekly league.</summary>
[Unbuilt]
public static class LeagueControl
{
    public static int MaxCount { get; set; } = 20;
    public static short ForcedPromote { get; set; } = 5;
}
