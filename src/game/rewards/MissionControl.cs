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

    /// <summary>Claims a finished mission of any kind; the caller files what it brings.</summary>
    public static void GetMissionReward(long progressId, Action<int, List<RecentProvide>?> callback) =>
        Mission.getMissionReward((handle, reward) => callback(handle.outcome, reward), progressId);
}
