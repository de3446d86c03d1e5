using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

public abstract partial class Store
{
    public static Call getBuyCount(Action<Call, List<BuyCount>?>? callback) =>
        Send("getBuyCount", Reply(callback));

    /// <summary>Asks how often limited products can still be bought. The answer comes as a push message.</summary>
    public static Call getLimitedBuyCount(Action<Call>? callback) =>
        client.request(callback, ignoreAsset: false, "Store", "getLimitedBuyCount");

    public static Call getConsumableItemCount(Action<Call, List<ConsumableItemCount>?>? callback) =>
        Send("getConsumableItemCount", Reply(callback));

    public static Call getMembership(Action<Call, List<MembershipReward>?>? callback) =>
        Send("getMembership", Reply(callback));

    /// <param name="availableListener">Called for each offer, with its place in the list, before the callback.</param>
    public static Call isAvailablePopupStore(
        Action<Call, List<AvailablePopupStore>?>? callback, IEnumerable<short> popupStoreCodeList,
        Action<int, AvailablePopupStore>? availableListener) =>
        SendIgnoringAsset("isAvailablePopupStore", Reply<List<AvailablePopupStore>>((handle, offers) =>
        {
            foreach ((int index, AvailablePopupStore offer) in (offers ?? []).Index())
                availableListener?.Invoke(index, offer);
            callback?.Invoke(handle, offers);
        }), WireJson.Write(popupStoreCodeList));

    public static Call getPurchaseEvent(Action<Call, List<PurchaseEventStatus>?>? callback) =>
        SendIgnoringAsset("getPurchaseEvent", Reply(callback));

    /// <summary>Spends a select-card ticket on the chosen card.</summary>
    public static Call getSelectCardItem(Action<Call, List<RecentProvide>?>? callback, long storeCode, int cardCode) =>
        Send("selectItem", Reply(callback), storeCode, cardCode);

    /// <summary>Spends a select-card ticket on the chosen group. The callback's card list is always none.</summary>
    public static Call getSelectArtistCardItem(Action<Call, List<RecentProvide>?, List<Card>?>? callback, long storeCode, int groupCode) =>
        Send(
            "selectItem", Reply<List<RecentProvide>>((handle, provided) => callback?.Invoke(handle, provided, null)),
            storeCode, groupCode);

    /// <param name="loginState">True when the login asks, false when the store does.</param>
    public static Call getStoreCardPackPoint(Action<Call, List<PointRewardInfo>>? callback, bool loginState) =>
        SendIgnoringAsset("getStoreCardPackPoint", Reply(callback, (List<PointRewardInfo>? points) => points ?? []), loginState);

    public static Call getPointReward(Action<Call, List<RecentProvide>?>? callback, short code, int? cardCode) =>
        SendIgnoringAsset("getPointReward", Reply(callback), code, cardCode);

    public static Call getMyStoreInfo(Action<Call, MyStoreInfo?>? callback) =>
        Send("getMyStoreInfo", Reply(callback));

    /// <param name="resetCount">How many resets the game knows of. The server compares it, so that no reset is paid twice.</param>
    public static Call resetMyStoreList(Action<Call, MyStoreInfo?>? callback, int resetCount) =>
        Send("resetMyStoreList", Reply(callback), resetCount);

    public static Call getMyArtistPack(Action<Call, List<ArtistPackContext>?>? callback) =>
        Send("getMyArtistPack", Reply(callback));

    public static Call equipArtistPack(Action<Call>? callback, short code, bool isEquip) =>
        Send("equipArtistPack", callback, code, isEquip);

    /// <param name="storeType">5 for the pop-up offers, 6 for the recommended items.</param>
    public static Call checkDuplicateItem(Action<Call, DuplicateItemCheck?>? callback, short storeType, int storeCode) =>
        SendIgnoringAsset("checkDuplicateItem", Reply(callback), storeType, storeCode);
}
