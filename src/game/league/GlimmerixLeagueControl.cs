using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>The star league.</summary>
[Unbuilt]
public static class GlimmerixLeagueControl
{
    public static int RankingSeparate { get; set; } = 1000;

    public static void GetRank(Action<int> callback) => callback((int)ResponseCode.OK);
}
