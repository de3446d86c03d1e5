using System.Text.Json;

namespace Glimmerix.Net;

public abstract partial class Store
{
    public static Client.NetworkHandler buyDiamondBegin(
        Action<Client.NetworkHandler, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyDiamondBegin", BeginReply(callback), code, clientVersion, (int)channel);

    public static Client.NetworkHandler buyRecommendItemBegin(
        Action<Client.NetworkHandler, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyRecommendItemBegin", BeginReply(callback), code, clientVersion, (int)channel);

    /// <param name="clientVersion">Not sent: this call has the form of the others.</param>
    public static Client.NetworkHandler buyPopupStoreBegin(
        Action<Client.NetworkHandler, long?>? callback, short code, string clientVersion, Channel channel) =>
        SendIgnoringAsset("buyPopupStoreBegin", BeginReply(callback), code, (int)channel);

    public static Client.NetworkHandler buyLobbyBgItemBegin(
        Action<Client.NetworkHandler, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyLobbyBgItemBegin", BeginReply(callback), code, clientVersion, (int)channel);

    public static Client.NetworkHandler buyArtistPackBegin(
        Action<Client.NetworkHandler, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyArtistPackBegin", BeginReply(callback), code, clientVersion, (int)channel);

    public static Client.NetworkHandler buyDiamondCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyDiamondCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Client.NetworkHandler buyRecommendItemCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyRecommendItemCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Client.NetworkHandler buyPopupStoreCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyPopupStoreCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Client.NetworkHandler buyLobbyBgItemCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyLobbyBgItemCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Client.NetworkHandler buyArtistPackCheck(
        Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyArtistPackCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    static Client.NetworkHandler Check(
        string method, Action<Client.NetworkHandler, RecentProvideWithEvents?>? callback, long purchaseObjectID, string receipt, Channel channel) =>
        SendIgnoringAsset(method, Reply(callback), purchaseObjectID, receipt, (int)channel);

    /// <summary>The result is the bare number of the purchase; anything else is none.</summary>
    internal static Action<Client.NetworkHandler> BeginReply(Action<Client.NetworkHandler, long?>? callback) => handle =>
    {
        bool isNumber = handle.isSucceed && handle.response!.result?.GetValueKind() == JsonValueKind.Number;
        callback?.Invoke(handle, isNumber ? Result<long?>(handle) : null);
    };
}
