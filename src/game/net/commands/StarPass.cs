using Glimmerix.Pass;

namespace Glimmerix.Net;

/// <summary>The season pass.</summary>
public abstract class StarPass : ICommand
{
    public static Client.NetworkHandler buyPremiumPassBegin(
        Action<Client.NetworkHandler, long?>? callback, short srarPassCode, string clientVersion, Channel channel) =>
        Send("buyPremiumPassBegin", Store.BeginReply(callback), srarPassCode, clientVersion, (int)channel);

    public static Client.NetworkHandler buyPremiumPassCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Send("buyPremiumPassCheck", handle =>
        {
            if (Result<PassReply>(handle)?.starPassStatus is { } status)
                StarPassControl.DisplayData?.RefreshStarPassStateInfo(status);
            callback?.Invoke(handle, Result<RecentProvideWithEvents>(handle));
        }, purchaseObjectID, base64EncodedReceipt, (int)channel);

    public static Client.NetworkHandler buyTier(
        Action<Client.NetworkHandler, StarPassStateInfo?>? callback, int starpassDataCode, short changeTierLevel) =>
        Send("buyTier", Reply<PassReply>((handle, reply) => callback?.Invoke(handle, reply?.starPassStatus)), changeTierLevel, starpassDataCode);

    public static Client.NetworkHandler getPassStatus(Action<Client.NetworkHandler, List<StarPassStateInfo>?>? callback) =>
        Send("getPassStatus", Reply(callback));

    public static Client.NetworkHandler getMissionReward(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long progressId) =>
        Send("getMissionReward", Rewarded(callback), progressId);

    public static Client.NetworkHandler getMissionList(Action<Client.NetworkHandler, List<MissionInfo>?>? callback) =>
        Send("getMissionList", Reply(callback));

    public static Client.NetworkHandler getTierReward(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, int starpassID, int tier, bool premium) =>
        Send("getTierReward", Rewarded(callback), tier, premium, starpassID);

    public static Client.NetworkHandler getTierRewardAll(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, int starpassID) =>
        Send("getTierRewardAll", Rewarded(callback), starpassID);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("StarPass", method, false, reply, paramz);

    static Action<Client.NetworkHandler> Rewarded(Action<Client.NetworkHandler, List<RecentProvide>?>? callback) =>
        Reply<PassReply>((handle, reply) => callback?.Invoke(handle, reply?.reward));

    sealed class PassReply
    {
        public StarPassStateInfo? starPassStatus { get; set; }
        public List<RecentProvide>? reward { get; set; }
    }
}
