namespace Glimmerix.League;

/// <summary>The star league's rewards.</summary>
[Unbuilt]
public static class GlimmerixLeagueRewardControl
{
    public static void Open() { }
}
