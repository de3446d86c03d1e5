/*
 * Handles purchases for real money, which take two steps for each kind of goods. A begin call
 * announces the product and gives a purchase number through BeginReply. After the payment, the
 * matching check call sends that number and the receipt through Check, and its callback gets the
 * goods. Nothing is remembered between the steps, so the caller has to keep the number.
 */
using System.Text.Json;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

public abstract partial class Store
{
    /// <summary>
    /// Null in the callback means that there is no purchase number, and so nothing that
    /// buyDiamondCheck could refer to.
    /// </summary>
    public static Call buyDiamondBegin(Action<Call, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyDiamondBegin", BeginReply(callback), code, clientVersion, (int)channel);

    public static Call buyRecommendItemBegin(Action<Call, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyRecommendItemBegin", BeginReply(callback), code, clientVersion, (int)channel);

    /// <summary>
    /// The version is accepted but not sent, which keeps the signature equal to the other begin
    /// calls, so they can be used interchangeably. This call also ignores the asset check, unlike
    /// the others.
    /// </summary>
    public static Call buyPopupStoreBegin(Action<Call, long?>? callback, short code, string _, Channel channel) =>
        SendIgnoringAsset("buyPopupStoreBegin", BeginReply(callback), code, (int)channel);

    public static Call buyLobbyBgItemBegin(Action<Call, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyLobbyBgItemBegin", BeginReply(callback), code, clientVersion, (int)channel);

    public static Call buyArtistPackBegin(Action<Call, long?>? callback, short code, string clientVersion, Channel channel) =>
        Send("buyArtistPackBegin", BeginReply(callback), code, clientVersion, (int)channel);

    /// <summary>
    /// Takes the number from buyDiamondBegin. The callback gets null after a failure, which does
    /// not undo the payment, so the caller should not drop the number and receipt at that point.
    /// </summary>
    public static Call buyDiamondCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyDiamondCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Call buyRecommendItemCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyRecommendItemCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Call buyPopupStoreCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyPopupStoreCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Call buyLobbyBgItemCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyLobbyBgItemCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    public static Call buyArtistPackCheck(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string base64EncodedReceipt, Channel channel) =>
        Check("buyArtistPackCheck", callback, purchaseObjectID, base64EncodedReceipt, channel);

    /// <summary>
    /// Common path of the check calls, so that number, receipt and channel keep one order and all
    /// of them ignore the asset check. The channel is sent as its enum number, so renumbering the
    /// enum would change what the server receives.
    /// </summary>
    static Call Check(
        string method, Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string receipt, Channel channel) =>
        SendIgnoringAsset(method, Reply(callback), purchaseObjectID, receipt, (int)channel);

    /// <summary>The reply is only the number of the purchase. Anything else becomes null.</summary>
    internal static Action<Call> BeginReply(Action<Call, long?>? callback) => handle =>
    {
        // Success is tested first, because the response is only then relied on to exist. A result
        // of 4711 passes; "4711" in quotes, an object or a missing result does not, and is never
        // converted to a long.
        bool isNumber = handle.isSucceed && handle.response!.result?.GetValueKind() == JsonValueKind.Number;
        // The callback runs in either case. It can tell a failed call from an odd reply by looking
        // at the call, since both give null.
        callback?.Invoke(handle, isNumber ? Result<long?>(handle) : null);
    };
}
