/*
 * Sends the calls that equip, lock, sell and improve the player's cards. Lists of card ids are
 * written as JSON, so each list is one parameter. Only getCardList refills the local card table;
 * the other calls leave it alone, so their callbacks must bring it up to date. Replies to upgrade
 * and intensify pass through Upgraded, which may restart the game instead of running the callback.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The player's cards: decks, locks, sales, upgrades.</summary>
public abstract class CardInventory : ICommand
{
    /// <summary>
    /// Texts of the notice that Upgraded shows before the restart.
    /// </summary>
    static readonly NoticeTexts eventChanged = new(
        LocaleCodes.CLIENT_SECURITY_ICON, LocaleCodes.CLIENT_SECURITY_TITLE, LocaleCodes.INTENSIFY_EVENT_FAIL,
        LocaleCodes.CLIENT_SECURITY_OK);

    public static Call equip(Action<Call>? callback, long cardObjectID) =>
        Send("equip", callback, cardObjectID);

    public static Call multiEquip(Action<Call>? callback, long[] cardObjectID) =>
        Send("multiEquip", callback, WireJson.Write(cardObjectID));

    public static Call unequip(Action<Call>? callback, long cardObjectID) =>
        Send("unequip", callback, cardObjectID);

    public static Call multiUnequip(Action<Call>? callback, long[] cardObjectID) =>
        Send("multiUnequip", callback, WireJson.Write(cardObjectID));

    /// <summary>
    /// The server takes the price rate last, after both card ids, unlike the order of this method's
    /// arguments.
    /// </summary>
    public static Call upgrade(
        Action<Call, CardIntensify?>? callback, long requestCardObjectID, double priceRate, long targetCardObjectID) =>
        Send("upgrade", Upgraded(callback), requestCardObjectID, targetCardObjectID, priceRate);

    public static Call intensify(
        Action<Call, CardIntensify?>? callback, long intensifyCardObjectID, double probabilityRate, double priceRate,
        long[] materialCardObjectID) =>
        Send("intensify", Upgraded(callback), intensifyCardObjectID, WireJson.Write(materialCardObjectID), probabilityRate, priceRate);

    public static Call sell(Action<Call>? callback, long cardObjectID) =>
        Send("sell", callback, cardObjectID);

    /// <summary>
    /// The server's name for this call is "sells", not the name of this method.
    /// </summary>
    public static Call sellBundle(Action<Call>? callback, long[] sellArray) =>
        Send("sells", callback, WireJson.Write(sellArray));

    /// <summary>Refills the table of the player's cards.</summary>
    public static Call getCardList(Action<Call>? callback) =>
        Send("getCardList", handle =>
        {
            // A failed call leaves the old table in place; a successful one with a null list
            // counts as having no cards.
            if (handle.isSucceed)
                Storage<long, Card>.Open(Result<Card[]>(handle) ?? [], card => card.objectID, "Storage");
            // Runs after the refill, so the callback can already read the new cards from the
            // table.
            callback?.Invoke(handle);
        });

    public static Call changeTheme(Action<Call, Card?>? callback, long cardObjectID) =>
        Send("changeTheme", Reply(callback, (ExchangeTheme? exchange) => exchange?.card), cardObjectID);

    public static Call lockCard(Action<Call>? callback, long cardObjectID, bool isLock) =>
        Send("lock", callback, cardObjectID, isLock);

    public static Call multiLock(Action<Call>? callback, long[] cardObjectID, bool isLock) =>
        Send("multiLock", callback, WireJson.Write(cardObjectID), isLock);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("CardInventory", method, ignoreAsset: false, reply, paramz);

    /// <summary>If the server has other rates or prices than the game, the game tells the player and restarts.</summary>
    static Action<Call> Upgraded(Action<Call, CardIntensify?>? callback) => handle =>
    {
        // There are three outcomes: success gives the result, a mismatch of rates or prices shows
        // the notice and resets from its callback, and other failures give null. On a mismatch the
        // caller's callback never runs, so nothing that must happen may depend on it.
        if (handle.isSucceed)
            callback?.Invoke(handle, Result<CardIntensify>(handle));
        else if ((ResponseCode)handle.code is ResponseCode.NOT_MATCH_EVENT_VALUE or ResponseCode.MISS_MATCH_INTENSIFY_PRICE)
            ViewControl.OpenNoticePopup(eventChanged.ToParams(), _ => SystemControl.Reset());
        else
            callback?.Invoke(handle, null);
    };
}
