using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Net;

/// <summary>The player's cards: decks, locks, sales, upgrades.</summary>
public abstract class CardInventory : ICommand
{
    public static Client.NetworkHandler equip(Action<Client.NetworkHandler>? callback, long cardObjectID) =>
        Send("equip", callback, cardObjectID);

    public static Client.NetworkHandler multiEquip(Action<Client.NetworkHandler>? callback, long[] cardObjectID) =>
        Send("multiEquip", callback, WireJson.Write(cardObjectID));

    public static Client.NetworkHandler unequip(Action<Client.NetworkHandler>? callback, long cardObjectID) =>
        Send("unequip", callback, cardObjectID);

    public static Client.NetworkHandler multiUnequip(Action<Client.NetworkHandler>? callback, long[] cardObjectID) =>
        Send("multiUnequip", callback, WireJson.Write(cardObjectID));

    public static Client.NetworkHandler upgrade(
        Action<Client.NetworkHandler, CardIntensify?>? callback, long requestCardObjectID, double priceRate, long targetCardObjectID) =>
        Send("upgrade", Upgraded(callback), requestCardObjectID, targetCardObjectID, priceRate);

    public static Client.NetworkHandler intensify(
        Action<Client.NetworkHandler, CardIntensify?>? callback, long intensifyCardObjectID, double probabilityRate, double priceRate,
        long[] materialCardObjectID) =>
        Send("intensify", Upgraded(callback), intensifyCardObjectID, WireJson.Write(materialCardObjectID), probabilityRate, priceRate);

    public static Client.NetworkHandler sell(Action<Client.NetworkHandler>? callback, long cardObjectID) =>
        Send("sell", callback, cardObjectID);

    public static Client.NetworkHandler sellBundle(Action<Client.NetworkHandler>? callback, long[] sellArray) =>
        Send("sells", callback, WireJson.Write(sellArray));

    /// <summary>Refills the table of the player's cards.</summary>
    public static Client.NetworkHandler getCardList(Action<Client.NetworkHandler>? callback) =>
        Send("getCardList", handle =>
        {
            if (handle.isSucceed)
                Storage<long, Card>.Open(Result<Card[]>(handle) ?? [], card => card.objectID, "Storage");
            callback?.Invoke(handle);
        });

    public static Client.NetworkHandler changeTheme(Action<Client.NetworkHandler, Card?>? callback, long cardObjectID) =>
        Send("changeTheme", Reply<ExchangeTheme>((handle, exchange) => callback?.Invoke(handle, exchange?.card)), cardObjectID);

    public static Client.NetworkHandler lockCard(Action<Client.NetworkHandler>? callback, long cardObjectID, bool isLock) =>
        Send("lock", callback, cardObjectID, isLock);

    public static Client.NetworkHandler multiLock(Action<Client.NetworkHandler>? callback, long[] cardObjectID, bool isLock) =>
        Send("multiLock", callback, WireJson.Write(cardObjectID), isLock);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("CardInventory", method, false, reply, paramz);

    /// <summary>Rates or prices that the server no longer grants mean that the game's own are out of date: it starts anew.</summary>
    static Action<Client.NetworkHandler> Upgraded(Action<Client.NetworkHandler, CardIntensify?>? callback) => handle =>
    {
        if (handle.isSucceed)
            callback?.Invoke(handle, Result<CardIntensify>(handle));
        else if ((ResponseCode)handle.code is ResponseCode.NOT_MATCH_EVENT_VALUE or ResponseCode.MISS_MATCH_INTENSIFY_PRICE)
            ViewControl.OpenNoticePopup(
                new Popup.Params
                {
                    icon = LocaleControl.GetString(120501001),
                    title = LocaleControl.GetString(114004103),
                    message = LocaleControl.GetString(100102030),
                    btnOkText = LocaleControl.GetString(114004102),
                },
                _ => SystemControl.Reset());
    };
}
