/*
 * Sells the season pass and its tiers, and claims their rewards. The premium pass takes two calls
 * around the payment: the begin call gives a purchase number, which the check call sends back with
 * the receipt. PassReply covers the object replies of several calls, each of which picks the part
 * it needs. Only the premium check also refreshes the pass state held by StarPassControl.
 */
using Glimmerix.Pass;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The season pass.</summary>
public abstract class StarPass : ICommand
{
    /// <summary>
    /// Shares the store's BeginReply, so a reply that is not a number gives null here as well.
    /// </summary>
    public static Call buyPremiumPassBegin(Action<Call, long?>? callback, short srarPassCode, string clientVersion, Channel channel) =>
        Send("buyPremiumPassBegin", Store.BeginReply(callback), srarPassCode, clientVersion, (int)channel);

    public static Call buyPremiumPassCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Send("buyPremiumPassCheck", handle =>
        {
            // One result is read twice, here for the pass status and below for the goods. The
            // state is refreshed first, so the callback sees the new pass. After a failure, or for
            // a pass without display data, nothing is refreshed.
            if (Result<PassReply>(handle)?.starPassStatus is { } status)
                StarPassControl.GetDisplayData(status.starPassID)?.RefreshStarPassStateInfo(status);
            callback?.Invoke(handle, Result<RecentProvideWithEvents>(handle));
        }, purchaseObjectID, base64EncodedReceipt, (int)channel);

    /// <summary>
    /// The server takes the tier level before the pass code, the reverse of the arguments here. The
    /// new status goes only to the callback, which has to apply it.
    /// </summary>
    public static Call buyTier(Action<Call, StarPassStateInfo?>? callback, int starpassDataCode, short changeTierLevel) =>
        Send("buyTier", Reply(callback, (PassReply? reply) => reply?.starPassStatus), changeTierLevel, starpassDataCode);

    public static Call getPassStatus(Action<Call, List<StarPassStateInfo>?>? callback) =>
        Send("getPassStatus", Reply(callback));

    public static Call getMissionReward(Action<Call, List<RecentProvide>?>? callback, long progressId) =>
        Send("getMissionReward", Rewarded(callback), progressId);

    public static Call getMissionList(Action<Call, List<MissionInfo>?>? callback) =>
        Send("getMissionList", Reply(callback));

    /// <summary>
    /// The server's order is tier, premium, pass id. Tier and id are both int, so swapping them
    /// would still compile.
    /// </summary>
    public static Call getTierReward(Action<Call, List<RecentProvide>?>? callback, int starpassID, int tier, bool premium) =>
        Send("getTierReward", Rewarded(callback), tier, premium, starpassID);

    public static Call getTierRewardAll(Action<Call, List<RecentProvide>?>? callback, int starpassID) =>
        Send("getTierRewardAll", Rewarded(callback), starpassID);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("StarPass", method, ignoreAsset: false, reply, paramz);

    /// <summary>
    /// Unwraps the rewards from the reply object. Null means a failed call or a reply without
    /// rewards.
    /// </summary>
    static Action<Call> Rewarded(Action<Call, List<RecentProvide>?>? callback) =>
        Reply(callback, (PassReply? reply) => reply?.reward);

    /// <summary>
    /// A property that the reply lacks stays null, so one class can serve replies that carry just
    /// one of the two.
    /// </summary>
    sealed class PassReply
    {
        public StarPassStateInfo? starPassStatus { get; set; }
        public List<RecentProvide>? reward { get; set; }
    }
}
