/*
 * Both public methods reduce their input to a sequence of cards for Regist, which drops those that
 * the book doesn't need and sends the object IDs of the rest. The book changes only after the
 * server has accepted them: Registered then fills the pages, refreshes what depends on them and
 * notifies the listeners. While MyInfo is null no card counts as missing, so nothing is sent and
 * the callback gets OK.
 */
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.CardBooks;

/// <summary>Adds cards to the player's book. Only cards that are new to the server, or better than those that it has, are sent.</summary>
public static partial class CardBookControl
{
    /// <param name="tag">Only goods with this source count. Empty means all.</param>
    public static void RegistWithProvideList(
        List<ProvideControl.Data>? provideList, Action<int>? callback, string? tag, bool ignoreGradeup) =>
        Regist(
            (provideList ?? []).Where(goods => string.IsNullOrEmpty(tag) || goods.Tag == tag).SelectMany(ProvideControl.CollectCards),
            callback, ignoreGradeup);

    /// <param name="ignoreGradeup">Used at the login, when the grades of the pages are not new to the player.</param>
    public static void RegistWithCardItemMap(
        Dictionary<long, InventoryControl.CardItem>? cardItemMap, Action<int>? callback, bool ignoreGradeup)
    {
        // Building the pages may already have set these marks. Passing the flag on would not clear
        // them, because a refresh can only add the mark.
        if (ignoreGradeup)
        {
            foreach (GroupItem page in MyInfo?.Pages ?? [])
                page.IsGradeup = false;
        }

        Regist(cardItemMap?.Values.AsEnumerable() ?? [], callback, ignoreGradeup);
    }

    static void Regist(IEnumerable<InventoryControl.CardItem> offered, Action<int>? callback, bool ignoreGradeup)
    {
        // Of several copies of a card only the best is sent: with grades B and S offered for an
        // empty place, the S copy goes.
        List<InventoryControl.CardItem> cards = [.. offered.Where(IsMissing).GroupBy(static card => card.CardID)
            .Select(static copies => copies.MaxBy(static card => card.Grade)!)];
        if (cards.Count == 0)
        {
            callback?.Invoke((int)ResponseCode.OK);
            return;
        }

        CardBook.regist((handle, themePoints) =>
        {
            // The book is read again here, because MyInfo may have changed while the request was
            // under way.
            if (handle.isSucceed && MyInfo is { } book)
                Registered(book, cards, themePoints, ignoreGradeup);
            // Runs on failure too, and on success only after the book is up to date.
            callback?.Invoke(handle.outcome);
        }, WireJson.Write(cards.Select(static card => card.ObjectID)));
    }

    /// <summary>
    /// A card whose group, theme or place isn't in the book is left out, and so is one that only
    /// equals the grade already there.
    /// </summary>
    static bool IsMissing(InventoryControl.CardItem card) =>
        MyInfo != null && !card.IsMaterialCard
        && GetGroupItem(MyInfo.GroupList, card.Card.GroupCode)?.FindTheme(card.Card.ThemeCode)?.SlotOf(card.Card) is { } slot
        && (!slot.IsVaild || slot.Grade < card.Grade);

    static void Registered(Info book, List<InventoryControl.CardItem> cards, List<CardBookThemePointData>? themePoints, bool ignoreGradeup)
    {
        // Grouping lets each page work out its grade once, after all its new cards are in place.
        foreach (IGrouping<int, InventoryControl.CardItem> ofGroup in cards.GroupBy(static card => card.Card.GroupCode))
        {
            if (GetGroupItem(book.GroupList, ofGroup.Key) is not { } page)
                continue;

            foreach (InventoryControl.CardItem card in ofGroup)
                page.AddCard(card);
            page.RefreshCardBookGradeInfo(isMe: true, ignoreGradeup);
        }

        // Must follow the loop, since it compares the grades, levels and gauges that the loop has
        // just refreshed.
        book.RefreshBestCard(isMe: true);
        RefreshGroupThemePoint(book, themePoints);
        CheckCardGroupNewMark();
        CheckCollectionNewMark();
        // The listeners are told last, so that they read a finished book.
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookCardNew, false);
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookCollection, true);
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookBestCard, true);
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookFavoriteGroupRefresh, true);
    }

    /// <summary>
    /// The server's points replace the old ones and are not added to them. Entries for groups or
    /// themes without a row are skipped.
    /// </summary>
    static void RefreshGroupThemePoint(Info info, List<CardBookThemePointData>? themePointList)
    {
        foreach (CardBookThemePointData earned in themePointList ?? [])
            GetGroupItem(info.GroupList, earned.groupID)?.FindTheme(earned.themeID)?.themeGradePoint = earned.themePoint;
    }
}
