namespace Glimmerix.Net;

public abstract partial class Store
{
    public static Client.NetworkHandler getBuyCount(Action<Client.NetworkHandler, List<BuyCount>?>? callback) =>
        Send("getBuyCount", Reply(callback));

    /// <summary>The counts come as a push, and the call says nothing about the player.</summary>
    public static Client.NetworkHandler getLimitedBuyCount(Action<Client.NetworkHandler>? callback) =>
        client.request(callback, false, "Store", "getLimitedBuyCount");

    public static Client.NetworkHandler getConsumableItemCount(Action<Client.NetworkHandler, List<ConsumableItemCount>?>? callback) =>
        Send("getConsumableItemCount", Reply(callback));

    public static Client.NetworkHandler getMembership(Action<Client.NetworkHandler, List<MembershipReward>?>? callback) =>
        Send("getMembership", Reply(callback));

    /// <param name="availableListener">Gets each offer with its place in the list, before the callback.</param>
    public static Client.NetworkHandler isAvailablePopupStore(
        Action<Client.NetworkHandler, List<AvailablePopupStore>?>? callback, IEnumerable<short> popupStoreCodeList,
        Action<int, AvailablePopupStore>? availableListener) =>
        SendIgnoringAsset("isAvailablePopupStore", Reply<List<AvailablePopupStore>>((handle, offers) =>
        {
            foreach ((int index, AvailablePopupStore offer) in (offers ?? []).Index())
                availableListener?.Invoke(index, offer);
            callback?.Invoke(handle, offers);
        }), WireJson.Write(popupStoreCodeList));

    public static Client.NetworkHandler getPurchaseEvent(Action<Client.NetworkHandler, List<PurchaseEventStatus>?>? callback) =>
        SendIgnoringAsset("getPurchaseEvent", Reply(callback));

    /// <summary>Spends a select-card ticket on the chosen card.</summary>
    public static Client.NetworkHandler getSelectCardItem(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long storeCode, int cardCode) =>
        Send("selectItem", Reply(callback), storeCode, cardCode);

    /// <summary>Spends a select-card ticket on the chosen group. The callback's card list is always none.</summary>
    public static Client.NetworkHandler getSelectArtistCardItem(
        Action<Client.NetworkHandler, List<RecentProvide>?, List<Card>?>? callback, long storeCode, int groupCode) =>
        Send("selectItem", Reply<List<RecentProvide>>((handle, provided) => callback?.Invoke(handle, provided, null)), storeCode, groupCode);

    /// <param name="loginState">Whether the login asks, and not the store.</param>
    public static Client.NetworkHandler getStoreCardPackPoint(Action<Client.NetworkHandler, List<PointRewardInfo>>? callback, bool loginState) =>
        SendIgnoringAsset("getStoreCardPackPoint", Reply<List<PointRewardInfo>>((handle, points) => callback?.Invoke(handle, points ?? [])), loginState);

    public static Client.NetworkHandler getPointReward(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, short code, int? cardCode) =>
        SendIgnoringAsset("getPointReward", Reply(callback), code, cardCode);

    public static Client.NetworkHandler getMyStoreInfo(Action<Client.NetworkHandler, MyStoreInfo?>? callback) =>
        Send("getMyStoreInfo", Reply(callback));

    /// <param name="resetCount">The resets that the client knows of, so that none is paid twice.</param>
    public static Client.NetworkHandler resetMyStoreList(Action<Client.NetworkHandler, MyStoreInfo?>? callback, int resetCount) =>
        Send("resetMyStoreList", Reply(callback), resetCount);

    public static Client.NetworkHandler getMyArtistPack(Action<Client.NetworkHandler, List<ArtistPackContext>?>? callback) =>
        Send("getMyArtistPack", Reply(callback));

    public static Client.NetworkHandler equipArtistPack(Action<Client.NetworkHandler>? callback, short code, bool isEquip) =>
        Send("equipArtistPack", callback, code, isEquip);

    /// <param name="storeType">5 for the pop-up offers, 6 for the recommended items.</param>
    public static Client.NetworkHandler checkDuplicateItem(
        Action<Client.NetworkHandler, DuplicateItemCheck?>? callback, short storeType, int storeCode) =>
        SendIgnoringAsset("checkDuplicateItem", Reply(callback), storeType, storeCode);
}
