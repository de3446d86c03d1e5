using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static class MissionControl
{
    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";
}
