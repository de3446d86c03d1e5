namespace Glimmerix.Server;

/// Daily, weekly and event missions. There are none yet.
static class Mission
{
    public static readonly CallTable Calls = new("Mission")
    {
        SignedIn =
        {
            ["getMissionList"] = _ => Array.Empty<object>(),
            ["getEventMissionList"] = _ => Array.Empty<object>(),
            ["getMissionReward"] = call =>
                SongContents.IsMission(call.Long(0)) ? SongContents.Claim(call, call.Long(0)) : throw new Refusal(ResponseCode.NoSuchMission),
        },
    };
}
