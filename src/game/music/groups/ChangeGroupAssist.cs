using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Storage;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;

namespace Glimmerix.Music;

/// <summary>Lets the player choose a group. The callback runs once, however the popup is closed.</summary>
public sealed partial class ChangeGroupAssist
{
    /// <param name="isOk">Whether the code differs from the one at the start.</param>
    public delegate void CompleteCallback(bool isOk, int code);

    /// <summary>Stands for no group, or for all groups.</summary>
    public const int NoGroup = -1;

    readonly Action complete;
    int selectGroupCode;

    ChangeGroupAssist(int groupCode, CompleteCallback? callback)
    {
        selectGroupCode = groupCode;
        complete = () => callback?.Invoke(selectGroupCode != groupCode, selectGroupCode);
    }

    /// <summary>Lets the player choose among all visible groups.</summary>
    /// <param name="isInteractable">Whether only favourites can be chosen if the player lists only those.</param>
    public static void Open(int selectGroupCode, CompleteCallback? callback, bool isInteractable = false)
    {
        InventoryControl.OpenGroup();
        new ChangeGroupAssist(selectGroupCode, callback).SelectGroup(
            Say(LocaleCodes.CARDBOOK_GROUP_SELECT_BTN_TEXT), InventoryControl.DisplayGroupList, isInteractable, parent: null);
    }

    /// <summary>Lets the player choose among these groups, in their order. A major group adds all of its groups.</summary>
    /// <param name="isAll">Whether there is a first tile for all groups.</param>
    public static void Open(bool isAll, int selectGroupCode, IEnumerable<int> list, CompleteCallback? callback) =>
        new ChangeGroupAssist(selectGroupCode, callback).SelectListed(isAll, list, static major => [.. major.Members()]);

    /// <summary>Lets the player choose among the groups that have live themes.</summary>
    public static void Open(bool isAll, int selectGroupCode, CompleteCallback? callback)
    {
        List<int> codes = [.. LiveThemeControl.AllLiveThemeList.Select(static theme => theme.Group.Code)];
        new ChangeGroupAssist(selectGroupCode, callback).SelectListed(isAll, codes, major => major.Members().Holding(codes));
    }

    /// <summary>Lets the player choose among the groups whose cards an event offers. Without a choice, the code is 0.</summary>
    public static void Open(EventSelectCardControl.Offer offer, CompleteCallback? callback)
    {
        InventoryControl.OpenGroup();
        int[] codes = [.. offer.Cards.Select(static group => group.Key)];
        List<GroupItem> tiles =
            [.. InventoryControl.DisplayGroupList.Holding(codes).OrderBy(static one => one.Group.OrderIndexDebutDate)];
        var p = new ChangeEventSelectGroupPopup.Params
        {
            icon = StockTexts?.Icon, title = offer.Item?.Name, eventSelectDesc = offer.Item?.Description, selectedIndex = 0,
        };
        var assist = new ChangeGroupAssist(0, callback);
        assist.Show(
            p, tiles, isAll: false, parent: null,
            (popup, major) => assist.SelectGroup(major.ProfileGroupName, major.Members().Holding(codes), isInteractable: false, popup),
            "Custom/Popup_Event_SelectGroup");
    }

    /// <summary>The index of the first entry that is or contains the group; -1 if there is none.</summary>
    public static int GetMajorGroupIndex(List<GroupItem> groupItemList, int groupCode) =>
        groupItemList.FindIndex(entry => entry.Holds(groupCode));

    static LocalePopupControl.Data? StockTexts => LocalePopupControl.Find(PopupCodes.LIVE_THEME_SELECT_GROUP_POPUP);

    void SelectGroup(string title, IEnumerable<GroupItem> entries, bool isInteractable, Popup? parent)
    {
        List<GroupItem> tiles = entries.Distinct().InOrder();
        var p = new ChangeGroupPopup.Params
        {
            icon = Say(LocaleCodes.SELECT_GROUP_TITLE_ICON), title = title,
            selectedIndex = GetMajorGroupIndex(tiles, selectGroupCode),
        };
        if (isInteractable && LoginControl.IsFavoriteSort)
        {
            p.createItemCallback = (_, index, tile) =>
            {
                bool isFavorite = GroupControl.FavoriteList.Any(tiles[index].Holds);
                tile.Get<Button>()!.Interactable = isFavorite;
                GroupTiles.FaceOf(tile).SetEnalbe(isFavorite);
            };
        }

        Show(p, tiles, isAll: false, parent, (popup, major) => SelectGroup(major.ProfileGroupName, major.Members(), isInteractable, popup));
    }

    void SelectListed(bool isAll, IEnumerable<int> codes, Func<GroupItem, List<GroupItem>> nested)
    {
        Level(StockTexts?.Icon, StockTexts?.Title, InventoryControl.DisplayGroupList.Holding(codes), isAll, parent: null);

        void Level(string? icon, string? title, List<GroupItem> tiles, bool hasAll, Popup? parent) => Show(
            new ChangeGroupPopup.Params
            {
                icon = icon, title = title, selectedIndex = hasAll ? ChangeGroupPopup.NoIndex : GetMajorGroupIndex(tiles, selectGroupCode),
            },
            tiles, hasAll, parent, (popup, major) => Level(icon: null, major.ProfileGroupName, nested(major), hasAll: false, popup));
    }

    void Show(
        ChangeGroupPopup.Params p, List<GroupItem> tiles, bool isAll, Popup? parent, Action<Popup, GroupItem> openMajor,
        string template = GroupTiles.Chooser)
    {
        List<GroupItem?> items = isAll ? [null, .. tiles] : [.. tiles];
        p.itemCount = items.Count;
        p.createItemCallback = ((_, index, tile) => GroupTiles.Show(tile, items[index], selectGroupCode)) + p.createItemCallback;
        p.groupClickedCallback = (popup, index, _) =>
        {
            if (items[index] is { IsSubGroup: true } major)
            {
                openMajor(popup, major);
                return;
            }

            selectGroupCode = items[index]?.Group.Code ?? NoGroup;
            popup.Close();
        };
        GroupTiles.Open(p, tiles, parent, _ => Leave(parent), template);
    }

    void Leave(Popup? parent)
    {
        if (parent is null)
            complete();
        else
            parent.OnOk();
    }
}
