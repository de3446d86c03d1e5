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
            ["getContentMissionList"] = _ => Array.Empty<object>(),
        },
    };
}
