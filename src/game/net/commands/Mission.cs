/*
 * Fetches the mission lists and claims mission rewards for the signed-in player. The results go
 * only to the callbacks; nothing is stored here.
 */
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>Missions of every kind.</summary>
public abstract class Mission : ICommand
{
    public static Call getMissionList(Action<Call, List<MissionInfo>?>? callback) =>
        Signed("Mission", "getMissionList", ignoreAsset: false, Reply(callback));

    public static Call getEventMissionList(Action<Call, List<MissionInfo>?>? callback) =>
        Signed("Mission", "getEventMissionList", ignoreAsset: false, Reply(callback));

    /// <summary>
    /// The codes pass through WireJson.Write first, because spreading them over the parameters
    /// would shift the server's parameter list.
    /// </summary>
    public static Call getContentMissionList(Action<Call, List<MissionInfo>?>? callback, IEnumerable<short> contentCodes) =>
        Signed("Mission", "getContentMissionList", ignoreAsset: false, Reply(callback), WireJson.Write(contentCodes));

    /// <summary>
    /// The server wraps the rewards in an object. Claim unwraps it, and a failed call gives null
    /// instead of a list.
    /// </summary>
    public static Call getMissionReward(Action<Call, List<RecentProvide>?>? callback, long progressId) =>
        Signed("Mission", "getMissionReward", ignoreAsset: false,
            handle => callback?.Invoke(handle, Result<Claim>(handle)?.reward), progressId);

    sealed record Claim(List<RecentProvide>? reward);
}
