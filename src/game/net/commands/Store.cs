using Glimmerix.Stores;

namespace Glimmerix.Net;

/// <summary>
/// The store. Goods for game money take one call. Goods for real money take two: one before the platform's purchase, whose
/// number the second then sends with the platform's receipt.
/// </summary>
public abstract partial class Store : ICommand
{
    public static Client.NetworkHandler buyRhythmPoint(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        Send("buyRhythmPoint", Reply(callback), code);

    public static Client.NetworkHandler buyHeadphone(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        Send("buyHeadphone", Reply(callback), code);

    public static Client.NetworkHandler buyCardPack(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        SendIgnoringAsset("buyCardPack", Reply(callback), code);

    public static Client.NetworkHandler buySpecialItem(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        Send("buySpecialItem", Reply(callback), code);

    public static Client.NetworkHandler buyRecommendItem(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        SendIgnoringAsset("buyRecommendItem", Reply(callback), code, (int)StoreControl.FindLimitedCount(code));

    public static Client.NetworkHandler buyArtistPack(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code) =>
        Send("buyArtistPack", Reply(callback), code);

    public static Client.NetworkHandler buyLobbyBgItem(Action<Client.NetworkHandler>? callback, short code) =>
        Send("buyLobbyBgItem", callback, code);

    public static Client.NetworkHandler buyInvenExpand(Action<Client.NetworkHandler>? callback) =>
        SendIgnoringAsset("buyInvenExpand", callback);

    /// <param name="code">The object id of the shop's offer.</param>
    public static Client.NetworkHandler buyMyStore(Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long code) =>
        Send("buyMyStore", Reply(callback), code);

    // Gifts for another player, with a message.

    public static Client.NetworkHandler buyRhythmPoint(
        Action<Client.NetworkHandler>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyRhythmPoint", callback, code, targetUserObjectID, description);

    public static Client.NetworkHandler buyHeadphone(
        Action<Client.NetworkHandler>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyHeadphone", callback, code, targetUserObjectID, description);

    public static Client.NetworkHandler buyCardPack(
        Action<Client.NetworkHandler>? callback, short code, long targetUserObjectID, string description) =>
        Send("buyCardPack", callback, code, targetUserObjectID, description);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("Store", method, false, reply, paramz);

    static Client.NetworkHandler SendIgnoringAsset(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("Store", method, true, reply, paramz);
}
