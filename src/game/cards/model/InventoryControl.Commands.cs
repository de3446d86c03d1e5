using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Cards;

/// <summary>
/// All changes of the player's cards. Each goes to the server first, and is only applied here if the server accepts it. If a command has no
/// card to change, nothing is sent. Unless its comment says otherwise, the callback doesn't run then either.
/// </summary>
public static partial class InventoryControl
{
    /// <param name="cardIntensifyResult">For each card that was spent, 0 for success and 1 for failure. Null if none was spent.</param>
    public delegate void IntensifyCallback(int result, int[]? cardIntensifyResult);

    const int Succeeded = (int)ResponseCode.OK, Failed = (int)ResponseCode.EXCEPT;

    /// <summary>Fetches the cards for the next <see cref="Open"/>. If that fails, the inventory closes.</summary>
    public static void GetCardList(Action<int>? callback) => CardInventory.getCardList(handle =>
    {
        if (!handle.isSucceed)
            Close();
        callback?.Invoke(handle.outcome);
    });

    /// <summary>Fetches the cards again, including new ones. If that fails, the old list stays.</summary>
    public static void UpdateCards(Action callback) => CardInventory.getCardList(handle =>
    {
        if (handle.isSucceed)
            Open();
        callback();
    });

    public static void Equip(CardItem? beforeCardItem, CardItem? cardItem, Action<int>? callback)
    {
        if (cardItem == null)
            return;

        CardInventory.equip(Agreed(callback, () =>
        {
            if (beforeCardItem != null)
                DeckOf(beforeCardItem)?.UnequipCard(beforeCardItem, isNotifyEvent: false);
            DeckOf(cardItem)?.EquipCard(cardItem, isNotify: true);
        }), cardItem.ObjectID);
    }

    /// <summary>Equips several cards. If there are none, it succeeds at once.</summary>
    public static void MulitEquip(CardItem[]? cardItems, Action<int>? callback)
    {
        if (cardItems is not { Length: > 0 })
        {
            callback?.Invoke(Succeeded);
            return;
        }

        CardInventory.multiEquip(Agreed(callback, () =>
        {
            foreach (CardItem card in cardItems)
                DeckOf(card)?.EquipCard(card, isNotify: false);
            Notify(BroadcastKey.CardEquip);
        }), Ids(cardItems));
    }

    public static void Unequip(CardItem? cardItem, Action<int>? callback)
    {
        if (cardItem != null)
            CardInventory.unequip(Agreed(callback, () => DeckOf(cardItem)?.UnequipCard(cardItem, isNotifyEvent: true)), cardItem.ObjectID);
    }

    public static void MulitUnequip(CardItem[]? cardItems, Action<int>? callback)
    {
        if (cardItems is not { Length: > 0 })
            return;

        CardInventory.multiUnequip(Agreed(callback, () =>
        {
            foreach (CardItem card in cardItems)
            {
                DeckOf(card)?.UnequipCard(card, isNotifyEvent: false);
                TrackingControl.TrackEvent(TrackingControl.Flow, "cardDequip", null, null, "quantity", 1);
            }

            Notify(BroadcastKey.CardUnequip);
        }), Ids(cardItems));
    }

    /// <summary>Takes several cards off. If there are none, it succeeds at once.</summary>
    public static void AllUnequipCard(CardItem[] cardItems, Action<int>? callback)
    {
        if (cardItems.Length == 0)
            callback?.Invoke(Succeeded);
        else
            MulitUnequip([.. cardItems], callback);
    }

    public static void LockCard(Action<int>? callback, CardItem cardItem, bool isLock)
    {
        CardInventory.lockCard(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (handle.isSucceed)
                cardItem.IsLock = isLock;
            callback?.Invoke(handle.isSucceed ? Succeeded : Failed);
        }), cardItem.ObjectID, isLock);
    }

    public static void MultiLock(CardItem[] cardItems, bool isLock, Action<int>? callback) =>
        CardInventory.multiLock(Agreed(result => callback?.Invoke(result.IsOk ? Succeeded : Failed), () =>
        {
            foreach (CardItem card in cardItems)
                card.IsLock = isLock;
            Notify(BroadcastKey.CardAllLock);
        }), Ids(cardItems), isLock);

    public static void Sell(CardItem? cardItem, Action<int>? callback)
    {
        if (cardItem != null)
            CardInventory.sell(Agreed(callback, () => Sold([cardItem])), cardItem.ObjectID);
    }

    public static void SellBundle(List<CardItem>? sellList, Action<int>? callback)
    {
        CardItem[] cards = [.. sellList ?? []];
        if (cards.Length > 0)
            CardInventory.sellBundle(Agreed(callback, () => Sold(cards)), Ids(cards));
    }

    static void Sold(CardItem[] cards)
    {
        UserControl.FreeRhythmPoint += cards.Sum(static card => card.SellPrice);
        foreach (CardItem card in cards)
        {
            TrackingBusinessControl.SendCardSell(card);
            RemoveCard(card);
        }

        Notify(BroadcastKey.CardSell);
        Notify(BroadcastKey.CardCount);
    }

    /// <summary>
    /// Spends cards on another one. Each can raise its level; at the top level, a second copy raises its grade. The server stops at the top
    /// level, and the materials that are left are neither spent nor paid for.
    /// </summary>
    /// <param name="price">The price for each material, before the event's discount.</param>
    public static void Intensify(
        CardItem? cardItem, List<CardItem>? materialCardItemList, List<int> price, double probabilityRate, double priceRate,
        IntensifyCallback? callback)
    {
        CardItem[] materials = [.. materialCardItemList ?? []];
        if (cardItem == null || materials.Length == 0)
        {
            callback?.Invoke(Failed, null);
            return;
        }

        bool raisesGrade = cardItem.IsMaxLevel;
        if (raisesGrade)
            CardInventory.upgrade(Answered, cardItem.ObjectID, priceRate, materials[0].ObjectID);
        else
            CardInventory.intensify(Answered, cardItem.ObjectID, probabilityRate, priceRate, Ids(materials));

        void Answered(Call handle, CardIntensify? reply)
        {
            if (!handle.isSucceed)
            {
                callback?.Invoke(handle.code, null);
                return;
            }

            int[] rolls = reply?.intensifyResult ?? [];
            int total = price.Take(rolls.Length).Sum(one => IntensifyEventControl.Discounted(one, priceRate));
            foreach (CardItem spent in materials.Take(rolls.Length))
                RemoveCard(spent);
            UserControl.DecreaseRhythmPoint(total);
            Notify(BroadcastKey.CardCount);

            if (reply?.card is not { } grown || FindToCardItem(grown.objectID) is not { } card)
            {
                callback?.Invoke(Failed, rolls);
                return;
            }

            RemoveCard(card);
            card.SetAccount(grown);
            Enter(card);
            UpdateLeader(card);
            if (DeckOf(card) is not { } deck)
            {
                callback?.Invoke(Failed, rolls);
                return;
            }

            deck.BonusCheck(card.Card.ThemeCode);
            if (raisesGrade)
                Regist(card, result => callback?.Invoke(result, rolls));
            else
                callback?.Invoke(Succeeded, rolls);

            TrackingControl.TrackEvent(
                TrackingControl.Economy, "useRP", priceRate == IntensifyEventControl.NoEvent ? "normal" : "event", null, "quantity", total,
                raisesGrade ? "upgradeCard" : "intensifyCard", total);
            TrackingBusinessControl.SendCard("IntensifyTry", card);
        }
    }

    /// <summary>
    /// Exchanges a card for one of the same member in another theme. Decks keep the old card until <see cref="OpenGroup"/>.
    /// </summary>
    /// <param name="callback">Gets the new card if there is one, even if registering it in the card book has failed.</param>
    public static void ThemeExchange(CardItem targetCardItem, Action<int, CardItem?>? callback) =>
        CardInventory.changeTheme((handle, drawn) =>
        {
            if (drawn == null)
            {
                callback?.Invoke(handle.isSucceed ? Failed : handle.code, null);
                return;
            }

            var card = new CardItem(drawn);
            UserControl.ThemeChanger--;
            RemoveCard(targetCardItem);
            AddCard(card);
            UpdateLeader(card);
            Notify(BroadcastKey.CardGet);
            Notify(BroadcastKey.CardCount);
            Regist(card, result => callback?.Invoke(result, card));
        }, targetCardItem.ObjectID);

    /// <summary>Updates the copy of the leader card's look that the info card keeps.</summary>
    static void UpdateLeader(CardItem card)
    {
        if (card.IsLeader && UserControl.MyInfo?.repCardInfo is { } shown)
        {
            shown.cardID = card.CardID;
            shown.cardGrade = (int)card.Grade;
            shown.cardLevel = card.Level;
        }
    }

    static void Regist(CardItem card, Action<int> callback) =>
        CardBookControl.RegistWithCardItemMap(new() { [card.ObjectID] = card }, callback, ignoreGradeup: false);

    static Action<Call> Agreed(Action<int>? callback, Action change) => handle =>
    {
        if (handle.isSucceed)
            change();
        callback?.Invoke(handle.outcome);
    };

    static GroupItem? DeckOf(CardItem card) => FindToGroupItem(card.Card.GroupCode);
    static long[] Ids(CardItem[] cards) => Array.ConvertAll(cards, static card => card.ObjectID);
}
