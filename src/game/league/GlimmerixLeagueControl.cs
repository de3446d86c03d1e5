namespace Glimmerix.League;

/// <summary>The star league.</summary>
[Unbuilt]
public static class GlimmerixLeagueControl
{
    public static int RankingSeparate { get; set; } = 1000;
}
