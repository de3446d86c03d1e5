/*
 * Reports that no star pass is open: the lookups give null, the marks for news are off and the
 * titles are empty. Only the state request goes further, to StarPass.getPassStatus, and
 * RefreshStarPassInfo takes the same way.
 */
using Glimmerix.Net;

namespace Glimmerix.Pass;

public static class StarPassControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>
    /// Hands on only the outcome of the reply and drops its second value, so DisplayData is still
    /// null after a success.
    /// </summary>
    [Unbuilt]
    public static void GetStarPassState(Action<int> callback) => StarPass.getPassStatus((handle, _) => callback(handle.outcome));

    /// <summary>The pass shown to the player; none when no pass runs.</summary>
    [Unbuilt]
    public static DataInfo? DisplayData => null;

    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";

    [Unbuilt]
    public sealed class DataInfo
    {
        public bool RefreshStarPassStateInfo(StarPassStateInfo info) => false;
        public short CurrentStarPassTier() => 1;
    }

    [Unbuilt]
    public static bool IsTotalNewMark => false;

    /// <summary>
    /// Null for each ID, so callers must be ready for a pass that isn't found.
    /// </summary>
    [Unbuilt]
    public static DataInfo? GetDisplayData(int starpassID) => null;

    /// <summary>Fetches a pass's state anew, and answers whatever became of it.</summary>
    [Unbuilt]
    public static void RefreshStarPassInfo(Action<int> callback, DataInfo starpassInfo) => GetStarPassState(callback);

    [Unbuilt]
    public static bool IsStarPassOpen => false;

    [Unbuilt]
    public static bool IsTotalNewMarkOf(short starPassID) => false;
}
