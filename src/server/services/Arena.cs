namespace Glimmerix.Server;

/// The arena. It is not held yet.
static class Arena
{
    public static readonly CallTable Calls = new("Arena")
    {
        SignedIn = { ["getArenaRank"] = _ => throw new Refusal(ResponseCode.NoArena) },
    };
}
