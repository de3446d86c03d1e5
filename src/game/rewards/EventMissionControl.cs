using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static class EventMissionControl
{
    [Unbuilt]
    public static void GetEventMissionList(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";
}
