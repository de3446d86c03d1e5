namespace Glimmerix.Server;

/// The season pass. No season runs yet.
static class StarPass
{
    public static readonly CallTable Calls = new("StarPass")
    {
        SignedIn = { ["getPassStatus"] = _ => throw new Refusal(ResponseCode.NoSeason) },
    };
}
