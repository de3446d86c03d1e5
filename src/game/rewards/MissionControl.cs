using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static class MissionControl
{
    [Unbuilt]
    public static void GetMissionList(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    [Unbuilt]
    public static DateTime GetEndTime(MISSION_CATEGORY_TYPE category) => DateTime.MaxValue;
}
