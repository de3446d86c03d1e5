/*
 * Runs the background store: opens its popup, prepares what an item shows, turns the player's
 * filter choices into sort settings, and opens a product's details. The filter methods change the
 * settings first and call back afterwards, so the caller can redraw its list from the new state.
 * The choice of a group goes through one or two popups and leaves its result in SelectedGroupId,
 * which is shared with MyLobbyControl. The detail popup can be opened from the lobby's store or
 * the main store, and refreshes whichever one it was given.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Stores;
using static Glimmerix.Lobby.MyLobbyBgStoreTopView;
using static Glimmerix.Lobby.MyLobbyControl;
using static Glimmerix.Storage.LocaleCodes;
using Cash = Glimmerix.Stores.PaymentCategoryControl.PaymentCash;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;
using GroupSortType = Glimmerix.Lobby.MyLobbyControl.GroupSortType;
using Item = Glimmerix.Lobby.MyLobbyBgStroreItem;

namespace Glimmerix.Lobby;

// The background store: its list, its filters and the way to a product. The main store uses them, too.
public sealed partial class MyLobbyAssist
{
    static readonly NoticeTexts detail = new(DETAIL_DESCRIPTION_POP_ICON, MYLOBBY_BG_STORE_BG_DEC, 0, 0);

    public static void OnBgStore()
    {
        GameControl.MyLobbyNewMark = false;
        ViewControl.OpenPopup<MyLobbyStorePopup>(new MyLobbyStorePopup.Params
        {
            title = Say(MYLOBBY_BG_STORE_TITLE),
            tapAllTitle = Say(MYLOBBY_BG_STORE_ALl_ITEM), tapEventTitle = Say(MYLOBBY_BG_STORE_EVENT_ITEM),
            tapLimitTitle = Say(MYLOBBY_BG_STORE_LIMITED_ITEM), tapNormalTitle = Say(MYLOBBY_BG_STORE_NORMAL_ITEM),
            sortGroupSelectTitle = Say(MYLOBBY_BG_STORE_GROUP_SELECT), sortTypeAllTitle = Say(MYLOBBY_ALL_TEXT),
            sortButtonAllTitle = Say(MYLOBBY_BG_STORE_GROUP_ALL), sortButtonHaveTitle = Say(MYLOBBY_BG_STORE_GROUP_HAVE),
            sortButtonNotHaveTitle = Say(MYLOBBY_BG_STORE_GROUP_NOT_HAVE),
        }, static (_, _) =>
        {
            // Purchases and choices in the store can change what the lobby shows, so it is
            // refreshed before the link is answered.
            MyLobbyRefresh();
            AnswerLink();
        }, forceRemoveUnusedAndGC: true);
    }

    /// <summary>What stores show of a product, including whether the player has it.</summary>
    public static Item.Param StoreItemParamSetting(LobbyBgStoreDataControl.Data product, Item.OPEN_TYPE openType)
    {
        Item.Param p = GetMyLobbyBgStoreItemParm(product, openType);
        (p.haveName, p.usingName) = (Say(MYLOBBY_BG_STORE_HAVE), Say(MYLOBBY_BG_STORE_USING));
        p.haveState = IsHaveBgState((short)product.LobbyBgID);
        p.usingState = UserControl.MyLobbySlide.Contains(product.LobbyBgID);
        // Only limited and event items get a name here. Event items are told apart by whether
        // their event is a star pass.
        p.eventName = p.itemType switch
        {
            Item.ITEM_TYPE.Limited => Say(MYLOBBY_BG_STORE_DAY_LIMITED_ITEM),
            Item.ITEM_TYPE.Event => Say(IsFromPass() ? MYLOBBY_BG_STORE_SEASON_MISSION_ITEM : MYLOBBY_BG_STORE_EVENT_MISSION_ITEM),
            _ => null,
        };
        return p;

        // An ID below 1 is not looked up. An event that isn't found counts as no pass, so the item
        // gets the ordinary event text.
        bool IsFromPass() =>
            product.EventManagementID > 0
                && EventManagementControl.Find(product.EventManagementID)?.EventType == EventManagementType.STARPASS;
    }

    /// <summary>
    /// Caps only the shown number, not the player's balance: with a maximum of 999, an amount of
    /// 1200 would read 999. A currency not listed here gives null in the switch and thus an empty
    /// text.
    /// </summary>
    public static string TopCashRefresh(Cash.TYPE type) => (type switch
    {
        Cash.TYPE.Diamond => Math.Min(UserControl.Diamond, Cash.Max.DIAMOND),
        Cash.TYPE.RhythmPoint => Math.Min(UserControl.RhythmPoint, Cash.Max.RHYTHMPOINT),
        Cash.TYPE.Headphone => Math.Min(UserControl.Headphone, Cash.Max.HEADPHONE),
        Cash.TYPE.QuorvaCoin => Math.Min(UserControl.QuorvaCoin, Cash.Max.QUORVACOIN),
        _ => (long?)null,
    })?.ToSeparatedString() ?? "";

    /// <summary>
    /// Also resets the filters, so a caller has to draw its list and its filter buttons anew.
    /// </summary>
    public static void MyLobbyDataRefresh()
    {
        RefreshDisplay();
        RefreshNewItem();
        SortTypeReset();
    }

    /// <summary>Updates the products if a sale has just started. Only then it calls back.</summary>
    public static void MyLobbyStoreUpdate(Action callBack)
    {
        // Without a change, the player's filters stay as they are and the caller needn't redraw.
        if (!LobbyBgStoreDataControl.IsUpdateDisplayList())
            return;

        MyLobbyDataRefresh();
        callBack();
    }

    public static void DisplayTapSortSetting(SelectTapType type, Action callBack)
    {
        // Any tab not named here, such as the one for everything, counts as ALL. The other two
        // filters are passed as NONE.
        SortSetting(type switch
        {
            SelectTapType.ItemEvent => TapSortType.EVENT,
            SelectTapType.ItemLimit => TapSortType.LIMIT,
            SelectTapType.ItemNormal => TapSortType.NORMAL,
            _ => TapSortType.ALL,
        }, HaveSortType.NONE, GroupSortType.NONE);
        callBack();
    }

    public static void DisplayHaveSortSetting(SelectHaveSortType type, Action callBack)
    {
        // Converts by number, so both enums must give the same value to the same choice.
        SortSetting(TapSortType.NONE, (HaveSortType)type, GroupSortType.NONE);
        callBack();
    }

    /// <param name="callback">Gets the group or <see cref="AllGroups"/>. After closing, <paramref name="complete"/> follows.</param>
    public static void DisplayGroupSortSetting(Profile artistSort, Action complete, Action<int> callback) =>
        MyLobbySelectGroupOpen([.. LobbyBgStoreDataControl.GroupIdList.Select(InventoryControl.FindToGroupItem)], complete, code =>
        {
            // Null stands for all groups, but also results from a code that isn't found. The
            // picture is then hidden and the filter set to ALL, though the callback still gets the
            // code.
            GroupItem? group = code == AllGroups ? null : InventoryControl.FindToGroupItem(code);
            artistSort.Object.Active = group != null;
            if (group != null)
            {
                artistSort.UpdateFace(group.GroupEmblemPath);
                artistSort.UpdateProfileName(group.ProfileGroupName);
                artistSort.UpdateMajor(group.IsSubGroup);
                artistSort.Frame(isSelected: false);
            }

            // The group's code isn't passed along here. OnTile has already stored it with
            // SetSelectedGroupId before this runs.
            SortSetting(TapSortType.NONE, HaveSortType.NONE, group is null ? GroupSortType.ALL : GroupSortType.GROUP);
            callback(code);
        });

    /// <summary>Lets the player choose one of these groups, or all. A major group opens a second choice with its groups.</summary>
    public static void MyLobbySelectGroupOpen(List<GroupItem?> groupItem, Action complete, Action<int> callback)
    {
        // Groups that weren't found arrive as null and are left out.
        List<GroupItem> offered = [.. groupItem.OfType<GroupItem>()];
        // Several groups can lead to the same major group, so duplicates are removed: two groups
        // under one major give one tile. A null parent marks this as the first choice.
        Choose(Say(SELECT_PROFILE_POP_ICON), Say(MYLOBBY_BG_STORE_GROUP_SELECT),
            offered.SelectMany(TilesOf).Distinct().InOrder(), parent: null);

        // A group without a major group is its own tile. Any other is replaced by the displayed
        // major groups that hold it, and gets no tile if there are none.
        static IEnumerable<GroupItem> TilesOf(GroupItem item) =>
            item.Group.MajorGroupCode < 1
                ? [item]
                : InventoryControl.DisplayGroupList.Where(major => major.IsSubGroup && major.Holds(item.Group.Code));

        void Choose(string? icon, string title, List<GroupItem> entries, Popup? parent)
        {
            // Only the first choice begins with a null tile, which means all groups. Entry 0 is
            // then tile 1, so the callbacks must index tiles and not entries.
            GroupItem?[] tiles = parent is null ? [null, .. entries] : [.. entries];
            GroupTiles.Open(new ChangeGroupPopup.Params
            {
                icon = icon, title = title, itemCount = tiles.Length,
                createItemCallback = (_, index, tile) => GroupTiles.Show(tile, tiles[index], SelectedGroupId),
                groupClickedCallback = (popup, index, _) => OnTile(popup, tiles[index]),
            }, entries, parent, _ =>
            {
                // Runs however the popup was closed, as the result is ignored. A second choice
                // passes OK to the first popup, and when that one closes, its own handler comes
                // here with no parent and calls complete.
                if (parent is null)
                    complete();
                else
                    parent.OnOk();
            });
        }

        void OnTile(Popup popup, GroupItem? entry)
        {
            // A major group is not a result itself. Its popup stays open as the parent of a second
            // choice, which lists only those offered groups that it holds.
            if (entry is { IsSubGroup: true })
            {
                Choose(icon: null, entry.ProfileGroupName, offered.FindAll(item => entry.Holds(item.Group.Code)).InOrder(), popup);
                return;
            }

            // The selection is stored first, because the callback is given SelectedGroupId.
            // Closing comes last, so that the callback runs before complete.
            SetSelectedGroupId(entry?.Group.Code ?? AllGroups);
            callback(SelectedGroupId);
            popup.Close();
        }
    }

    /// <summary>
    /// For the lobby's own store, with no main store to refresh.
    /// </summary>
    public static void OpenMyLobbyStoreDetailPopup(
        LobbyBgStoreDataControl.Data product, MyLobbyStorePopup storePopup, Action? callBack) =>
        OpenMyLobbyStoreDetailPopup(product, storePopup, null, islobby: true, callBack);

    public static void OpenMyLobbyStoreDetailPopup(
        LobbyBgStoreDataControl.Data product, MyLobbyStorePopup? lobbystorePopup, StorePopup? storePopup, bool islobby, Action? callBack)
    {
        // The product has to name a background that is in the table: the exclamation mark only
        // silences the compiler and doesn't replace a null.
        ViewControl.OpenPopup<MyLobbyStoreDetailPopup>(detail.Into(new MyLobbyStoreDetailPopup.Params
        {
            bgStoreData = product, bgData = LobbyBgDataControl.Find(product.LobbyBgID)!,
            storePopup = lobbystorePopup, mainStorePopup = storePopup,
            isLobby = islobby, leaderToggleInit = product.LobbyBgID == UserControl.LeaderBackground, leaderToggleCallback = ChangeLeader,
        }), (_, _) => callBack?.Invoke());

        // The answer tells the toggle which state to show once the request is over.
        void ChangeLeader(bool isLeader, Action<bool> answer)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            // Switching the toggle off sends -1, which stands for no leading background.
            int chosen = isLeader ? product.LobbyBgID : -1;
            UserControl.ChangeMyInfo(PlayerInfoCategory.LeaderBackground, chosen, "", LoadingIndicator.Until(result =>
            {
                if (!result.IsOk)
                {
                    // The change was refused, so the toggle goes back: after switching on, it is
                    // told false.
                    answer(!isLeader);
                    return;
                }

                Toast.Tell(isLeader ? NEW_INFO_POP_EQUIP_REPRESENT_MESSAGE : NEW_INFO_POP_UNEQUIP_REPRESENT_MESSAGE);
                // A store may be missing or may have closed during the request, so each is
                // refreshed only if it is still there.
                lobbystorePopup.Live()?.RefreshInPlace();
                storePopup.Live()?.RefreshBG_OnlyScroll();
                answer(isLeader);
            }));
        }
    }
}
