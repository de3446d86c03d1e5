/*
 * Answers questions about event missions with fixed values, and keeps two refresh flags that start
 * as false.
 */
using Glimmerix.Net;

namespace Glimmerix.Rewards;

public static class EventMissionControl
{
    [Unbuilt]
    public static void GetEventMissionList(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    /// <summary>
    /// While this is true, EventMissionAssist.Open fetches the missions before showing them.
    /// </summary>
    [Unbuilt]
    public static bool isRefresh { get; set; }

    [Unbuilt]
    public static bool IsAllCompleteRefresh { get; set; }

    [Unbuilt]
    public static bool MissionAllClear(short eventCode) => true;

    [Unbuilt]
    public static bool IsNew(MISSION_CATEGORY_TYPE category, int eventCode, int groupCode) => false;
}
