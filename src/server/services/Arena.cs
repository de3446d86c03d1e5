namespace Glimmerix.Server;

/// <summary>The arena. It is not held yet.</summary>
static class Arena
{
    public static readonly CallTable Calls = new("Arena")
    {
        SignedIn = { ["getArenaRank"] = Refuse, ["enterArena"] = Refuse },
    };

    static object Refuse(Call call) => throw new Refusal(ResponseCode.NoArena);
}
