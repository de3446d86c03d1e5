/*
 * Keeps the mark off, so that Claimable.Missions depends on events alone, and runs callbacks at
 * once without fetching missions.
 */
using Glimmerix.Net;

namespace Glimmerix.Rewards;

/// <summary>Shows the daily and weekly missions.</summary>
[Unbuilt]
public static class MissionAssist
{
    public static bool IsNewMark => false;
    public static void Open(Action? callback, MissionPopup.TAP tab) => callback?.Invoke();
    public static void GetMissionList(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
