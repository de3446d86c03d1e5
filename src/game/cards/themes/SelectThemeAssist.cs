/*
 * Open loads the pictures of a group's themes, then creates an instance that picks the cards and
 * opens the popup. The popup calls back with row numbers: GetRowData describes a row, and the
 * handlers equip, lock or choose a leader theme. A row number is an index into both themes and
 * themeCardList, so the two must keep the same order. The cards are picked once per instance, but
 * what is equipped, locked or leading is read again whenever a row is requested.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>
/// Lists a group's themes with the player's best card of each member. They can equip or lock a whole theme, or make it their leader theme.
/// </summary>
public sealed class SelectThemeAssist
{
    const float ToastTime = 2;

    readonly GroupItem deck;
    readonly List<CardBookControl.ThemeItem> themes;

    /// <summary>The cards by row and member.</summary>
    readonly CardItem?[][] themeCardList;

    /// <summary>
    /// Set when the popup has loaded. The handlers rely on it, so they must not run earlier.
    /// </summary>
    SelectThemePopup popup = null!;

    SelectThemeAssist(GroupItem deck, List<CardBookControl.ThemeItem> themes)
    {
        (this.deck, this.themes) = (deck, themes);
        // The lookup keeps the sorted order within each theme, so the first match for a member is
        // the best one. A theme without cards gives an empty sequence, not an error.
        ILookup<int, CardItem> owned = CardMap.Values.Where(card => card.Card.GroupCode == deck.Group.Code)
            .Order(Comparer<CardItem>.Create(CardItem.Compare)).ToLookup(static card => card.Card.ThemeCode);
        // The second index is the member's place in the group, and null means that the player has
        // no such card. GetRowData pairs these places with the theme's slots and with the deck.
        themeCardList = [.. themes.Select(theme => Enumerable.Range(0, theme.CardList.Count)
            .Select(member => owned[theme.Data.Code].FirstOrDefault(card => deck.Group.PlaceOf(card.Card.ArtistCode) == member))
            .ToArray())];
    }

    /// <param name="bookmark">The player's place before they looked at a 3D card.</param>
    public static void Open(int groupCode, ThemeBookmark? bookmark = null)
    {
        // Nothing opens unless both the card book and the inventory know the group.
        if (CardBookControl.GetGroupItem(CardBookControl.MyInfo?.GroupList ?? [], groupCode) is not { } page
            || FindToGroupItem(groupCode) is not { } deck)
            return;

        List<WWWFile.DownloadPath> pictures = [];
        page.ExtractTexturePath(pictures);
        // The instance is created in the callback, so it picks from the cards owned once loading
        // is done.
        AssetControl.PreloadBusy(pictures, () => new SelectThemeAssist(deck, page.ThemeList).OpenSelectThemePopup(bookmark));
    }

    static NoticeTexts Header => Notices.Stock(PopupCodes.THEME_EQUIP_POPUP).OnlyHeader();

    void OpenSelectThemePopup(ThemeBookmark? bookmark) => ViewControl.OpenPopup<SelectThemePopup>(Header.Into(new SelectThemePopup.Params
    {
        themeCount = themes.Count, maxMemberCount = deck.Group.MemberCount, isHelpButton = HelpControl.IsEnableHelp,
        rowData = GetRowData, onSlot = OpenInfo, onEquip = ThemeCardEquip, onLock = ThemeCardLock,
        onLeader = ThemeLeaderSelect, onHelp = OnHelp,
    }), loadedCallback: opened =>
    {
        popup = opened;
        if (bookmark == null)
            return;

        // Restores the scroll position before the card's details cover the list.
        popup.Scroller.ScrollPosition = bookmark.ScrollPosition;
        OpenInfo(bookmark.Row, bookmark.Slot);
    });

    SelectThemeCellView.Param GetRowData(int row)
    {
        CardItem?[] cards = themeCardList[row];
        bool hasCards = themes[row].CardList.Zip(cards).Any(static slot => slot is ({ Data.IsViewCard: true }, not null));
        // A theme counts as equipped only if the deck matches at every place, including the empty
        // ones: a row with cards a, none, c doesn't match a deck that has any card in the middle.
        return new SelectThemeCellView.Param
        {
            theme = themes[row].Data,
            cardParam = [.. themes[row].CardList.Zip(cards, static (slot, card) =>
                slot is { Data.IsViewCard: true } ? ViewControl.GetSelectThemeSmallCardViewData(card, slot, isStencil: true) : null)],
            isHaveCard = hasCards,
            isAllEquip = hasCards && cards.SequenceEqual(deck.CardItemList),
            isLock = Owned(row).All(static card => card.IsLock),
            isLeaderTheme = themes[row].Data.Code == UserControl.LeaderTheme,
        };
    }

    CardItem[] Owned(int row) => [.. themeCardList[row].OfType<CardItem>()];

    void OpenInfo(int row, int slot)
    {
        if (themeCardList[row][slot] is not { } card)
            return;

        popup.Hide();
        // If the player goes on from the details to another screen, their place is saved before
        // the popup closes. If they only close the details, the list appears again.
        OwnCardAssist.OpenInfo(card, leaving: () =>
        {
            Bookmark = new ThemeBookmark(popup.Scroller.ScrollPosition, row, slot);
            popup.Close();
        }, closed: popup.ShowIfOpen);
    }

    /// <summary>
    /// Empties the deck and equips all cards of a theme. Members without a card of that theme have none afterwards. If the theme is
    /// refused, the old cards return.
    /// </summary>
    void ThemeCardEquip(int row)
    {
        // Copied before the deck is emptied, since these cards are needed if the theme is refused.
        CardItem[] old = [.. deck.CardItemList.OfType<CardItem>()];
        AllUnequipCard(old, Then(ViewControl.InventoryAllUnEquipFailedPopup, () =>
        {
            // Created only once the deck has been emptied; if that fails, the theme is not tried
            // at all.
            Action<int> end = Then(ViewControl.InventoryThemeEquipFailedPopup, () =>
            {
                Toast.Active(Say(INVENTORY_THEME_EQUIP_GUIDE_TEXT), isTouchable: false, ToastTime);
                popup.Close();
            });
            MulitEquip([.. Owned(row).Where(static card => card.Card.IsEquipCard)], result =>
            {
                if (result.IsOk)
                    end(result);
                else
                    MulitEquip(old, _ => end(result));
            });
        }));
    }

    /// <summary>
    /// Affects only the cards listed in the row; further copies of them keep their state.
    /// </summary>
    void ThemeCardLock(int row, bool isLock) => MultiLock(Owned(row), isLock, Then(ViewControl.InventoryLockFailedPopup, () =>
        Toast.Active(Say(isLock ? INVENTORY_THEME_LOCK_GUIDE_TEXT : INVENTORY_THEME_UNLOCKED_GUIDE_TEXT), isTouchable: false, ToastTime)));

    /// <summary>
    /// Null takes the leader theme away. The rows are updated whatever the result, so that they
    /// show the theme that is really set.
    /// </summary>
    void ThemeLeaderSelect(int row, bool isSelect) =>
        LeaderChoice.Change(PlayerInfoCategory.LeaderTheme, isSelect ? themes[row].Data.Code : null, _ => popup.Refresh());

    void OnHelp()
    {
        popup.Hide();
        GuideAssist.Open(GuideType.SelectTheme, _ => popup.ShowIfOpen());
    }

    /// <summary>
    /// Waits for a call that gets the returned callback. After a success it continues, after a failure it tells the player. In both cases
    /// the rows are updated before.
    /// </summary>
    Action<int> Then(Func<Action?, Popup?> tellFailure, Action goOn) => LoadingIndicator.Until(result =>
    {
        // Comes first because goOn may close the popup.
        popup.Refresh();
        if (result.IsOk)
        {
            goOn();
            return;
        }

        // Hidden while the failure is shown; the failure popup gets the callback that brings the
        // list back.
        popup.Hide();
        tellFailure(popup.ShowIfOpen);
    });
}
