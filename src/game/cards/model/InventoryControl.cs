using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The player's cards and decks. While it is closed there are none.</summary>
public static partial class InventoryControl
{
    /// <summary>The card that the 3D screen shows.</summary>
    public sealed record SpecialTypeCard(int cardCode = 0, CardGrade grade = CardGrade.C);

    const short RehearsalLevel = 50;

    static readonly StoredList seenCards = new("card_count", "card_");

    public static bool IsOpened { get; private set; }

    /// <summary>The cards by their object id.</summary>
    public static Dictionary<long, CardItem> CardMap { get; private set; } = [];
    public static int CardMapCount => CardMap.Count;

    public static SpecialTypeCard SelectedSpecialTypeCard { get; private set; } = new();

    /// <summary>Where the inventory continues the next time it opens. Null means its beginning.</summary>
    public static InventoryBookmark? Bookmark { get; set; }

    public static void SetSelectedSpecialTypeCard(int cardCode, CardGrade grade) => SelectedSpecialTypeCard = new(cardCode, grade);

    public static void Open()
    {
        Close();
        IsOpened = true;
        OpenCard();
        OpenGroup();
    }

    public static void Close()
    {
        IsOpened = false;
        CardMap = [];
        GroupMap = [];
        DisplayGroupList = [];
        (SelectedSpecialTypeCard, Bookmark) = (new(), null);
    }

    /// <summary>Builds the cards from the server's list. Cards that are missing in the tables are left out.</summary>
    public static void OpenCard()
    {
        CardMap = new Dictionary<long, CardItem>(Storage<long, Card>.Count);
        foreach (Card card in Storage<long, Card>.Values)
        {
            if (CardControl.Find(card.cardID) != null)
                CardMap.Add(card.objectID, new CardItem(card));
            else
                DebugX.LogWarning($"The player owns card {card.cardID}, which has no row");
        }

        CardListCompare();
    }

    public static CardItem? FindToCardItem(long objectID) => CardMap.GetValueOrDefault(objectID);

    /// <summary>How many copies of a master card the player owns.</summary>
    public static int GetMaterialCardCount(int code) => CardMap.Values.Count(card => card.CardID == code);

    public static void AddCard(CardItem cardItem)
    {
        Enter(cardItem);
        CardListCompare();
    }

    public static CardItem[] AddCardList(CardItem[]? cardItems)
    {
        if (cardItems is not { Length: > 0 })
            return [];

        Array.ForEach(cardItems, Enter);
        Notify(BroadcastKey.CardGet);
        Notify(BroadcastKey.CardCount);
        CardListCompare();
        return cardItems;
    }

    public static void RemoveCard(CardItem cardItem)
    {
        Storage<long, Card>.Remove(cardItem.ObjectID);
        CardMap.Remove(cardItem.ObjectID);
    }

    static void Enter(CardItem card)
    {
        Storage<long, Card>.Add(card.ObjectID, card.Raw);
        CardMap.Add(card.ObjectID, card);
    }

    // Marks for new cards. The device remembers which cards the player has seen.

    public static void HideNewMark()
    {
        CardListSaveForClient();
        foreach (CardItem card in CardMap.Values)
            card.IsNew = false;
    }

    /// <summary>Marks the cards that the player has not seen. A device without any record marks all of them once.</summary>
    public static void CardListCompare()
    {
        HashSet<long> seen = [.. seenCards.Read()];
        if (seenCards.Count == 0)
            CardListSaveForClient();

        foreach (CardItem card in CardMap.Values)
            card.IsNew |= !seen.Contains(card.ObjectID);
    }

    public static void CardListSaveForClient() => seenCards.Write(CardMap.Keys);

    // The best cards

    public static CardItem? GetEquippedCard(int artistCode) =>
        FindToGroupItem(Music.ArtistControl.Find(artistCode)?.GroupCode ?? -1)?.CardItemList
            .FirstOrDefault(card => card?.Card.ArtistCode == artistCode);

    /// <summary>Whether the card is stronger than the one that its member has equipped.</summary>
    public static bool IsBetterCard(CardItem cardItem) =>
        GetEquippedCard(cardItem.Card.ArtistCode) is not { } equipped || equipped.StatSummary < cardItem.StatSummary;

    public static CardItem? AutoBestCard(IEnumerable<CardItem> cardItems) => cardItems.MaxBy(static card => card.StatSummary);

    /// <summary>Equips each member's strongest of these cards, if it is better than the present one. The callback always runs.</summary>
    public static void AutoEquipCard(IEnumerable<CardItem> cardItems, Action? callback)
    {
        CardItem[] better = [.. cardItems.Where(static card => !card.IsUnAvailableCard).GroupBy(static card => card.Card.ArtistCode)
            .Select(static cards => AutoBestCard(cards)!).Where(IsBetterCard)];
        if (better.Length == 0)
        {
            Toast.Tell(LocaleCodes.INVENTORY_NOT_STRONGER);
            callback?.Invoke();
            return;
        }

        MulitEquip(better, LoadingIndicator.Until(_ => callback?.Invoke()));
    }

    /// <summary>The deck that a group lends for practice. It is empty until the player leaves the song list to play with it.</summary>
    public static GroupItem CreateRehearsalCard(int groupCode)
    {
        bool isPlayed = GameControl.RehearsalModeState && GameControl.SelectedRehearsalDeck == RehearsalDeck.SPECIAL
            && SceneControl.SceneId != SceneControl.SCENE_TYPE.SelectMusic;
        Dictionary<long, CardItem> lent = [];
        foreach (int code in CardControl.RehearsalMAP.GetValueOrDefault(groupCode) ?? [])
        {
            var card = new CardItem(CardControl.Map[code], CardGrade.R, RehearsalLevel) { IsEquip = isPlayed };
            if (card.FindBalanceData() is { } stats)
                (card.Score, card.Energy) = (stats.maxScore, stats.maxEnergy);
            lent.Add(code, card);
        }

        return new GroupItem(groupCode, lent, subItem: null);
    }

    // The orders of the card list. Materials are sorted by their codes, since their grades mean nothing.

    public static int CompareWithNewest(CardItem l, CardItem r) => r.ObjectID.CompareTo(l.ObjectID);
    public static int CompareWithHighGrade(CardItem l, CardItem r) => CompareByGrade(l, r, 1);
    public static int CompareWithLowGrade(CardItem l, CardItem r) => CompareByGrade(l, r, -1);

    static int CompareByGrade(CardItem l, CardItem r, int direction)
    {
        int order = r.IsLeader.CompareTo(l.IsLeader);
        if (order == 0)
        {
            order = direction * (l.IsMaterialCard || r.IsMaterialCard
                ? l.CardID.CompareTo(r.CardID)
                : (r.Grade - l.Grade) * 100 + r.Level - l.Level);
        }

        return order != 0 ? order : (l.SortCardIndex, l.ObjectID).CompareTo((r.SortCardIndex, r.ObjectID));
    }

    static void Notify(string key) => BroadcastTunnel<string, object[]>.Notify(key);
}
