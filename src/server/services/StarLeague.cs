namespace Glimmerix.Server;

/// The league of seven songs. Nobody takes part yet.
static class StarLeague
{
    public static readonly CallTable Calls = new("StarLeague")
    {
        SignedIn =
        {
            ["getRank"] = _ => new { rank = -1, totalScore = 0, rate = 0.0, isReceived = false, rankList = Array.Empty<object>() },
        },
    };
}
