using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static class EventMissionControl
{
    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";
}
