/*
 * Answers a mission request at once with OK, without fetching, and reports no changes.
 */
using Glimmerix.Net;

namespace Glimmerix.Rewards;

/// <summary>Shows an event's missions.</summary>
[Unbuilt]
public static class EventMissionAssist
{
    public static bool IsChanged => false;
    public static void GetEventMissionList(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
