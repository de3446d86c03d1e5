using Glimmerix.Stores;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>
/// The store. Goods for the game's own currencies take one call. Goods for real money take two: the first one before the payment, and the
/// second one with its number and the platform's receipt.
/// </summary>
public abstract partial class Store : ICommand
{
    public static Call buyRhythmPoint(Action<Call, List<RecentProvide>?>? callback, short code) =>
        Send("buyRhythmPoint", Reply(callback), code);

    public static Call buyHeadphone(Action<Call, List<RecentProvide>?>? callback, short code) =>
        Send("buyHeadphone", Reply(callback), code);

    public static Call buyCardPack(Action<Call, List<RecentProvide>?>? callback, short code) =>
        SendIgnoringAsset("buyCardPack", Reply(callback), code);

    public static Call buySpecialItem(Action<Call, List<RecentProvide>?>? callback, short code) =>
        Send("buySpecialItem", Reply(callback), code);

    public static Call buyRecommendItem(Action<Call, List<RecentProvide>?>? callback, short code) =>
        SendIgnoringAsset("buyRecommendItem", Reply(callback), code, (int)StoreControl.FindLimitedCount(code));

    public static Call buyArtistPack(Action<Call, List<RecentProvide>?>? callback, short code) =>
        Send("buyArtistPack", Reply(callback), code);

    public static Call buyLobbyBgItem(Action<Call>? callback, short code) =>
        Send("buyLobbyBgItem", callback, code);

    public static Call buyInvenExpand(Action<Call>? callback) =>
        SendIgnoringAsset("buyInvenExpand", callback);

    /// <param name="code">The object id of the shop's offer.</param>
    public static Call buyMyStore(Action<Call, List<RecentProvide>?>? callback, long code) =>
        Send("buyMyStore", Reply(callback), code);

    // Gifts for another player, with a message.

    public static Call buyRhythmPoint(Action<Call>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyRhythmPoint", callback, code, targetUserObjectID, description);

    public static Call buyHeadphone(Action<Call>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyHeadphone", callback, code, targetUserObjectID, description);

    public static Call buyCardPack(Action<Call>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyCardPack", callback, code, targetUserObjectID, description);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Store", method, ignoreAsset: false, reply, paramz);

    static Call SendIgnoringAsset(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Store", method, ignoreAsset: true, reply, paramz);
}
