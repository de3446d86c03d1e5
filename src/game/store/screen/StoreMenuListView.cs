using System.Collections;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Stores;

/// <summary>The list of the store's menus, in groups that unfold, with signs for what is new or free.</summary>
public sealed class StoreMenuListView : View
{
    /// <summary>Sent when the player opens a group or chooses a menu. The argument is the menu.</summary>
    public enum EVENT { ParentStoreMenu, ChildStoreMenu }

    readonly Dictionary<StoreMenuControl.TAPGROUP, GuideParentMenuItemView> parentItems = [];
    FoldingMenu menu = null!;

    /// <summary>Set while the code changes the buttons, so that they send no events.</summary>
    bool onlyRefresh;

    public static StoreMenuListView Make(float width, float height)
    {
        var menu = FoldingMenu.Make(width, height);
        return menu.Object.Add(new StoreMenuListView { menu = menu });
    }

    /// <summary>Makes the buttons for all groups that have something to sell.</summary>
    public void UpdateMenuItems(StoreMenuControl.Data? selected)
    {
        onlyRefresh = true;
        foreach (GuideParentMenuItemView item in parentItems.Values)
            item.Object.DestroyNow();
        parentItems.Clear();

        foreach (StoreMenuControl.TAPGROUP group in StoreMenuControl.Map.Values.Select(static one => one.TapGroup).Distinct())
        {
            List<StoreMenuControl.Data> menus = StoreMenuControl.MenusOf(group);
            if (!menus.Exists(StoreMenuControl.HasParentsStoreItem) || group == StoreMenuControl.TAPGROUP.MyStore && !HasShop)
                continue;

            GuideParentMenuItemView item = parentItems[group] = menu.Add(
                (short)group, GetMenuItemParam(menus, selected), group == selected?.TapGroup,
                () => Raise(EVENT.ParentStoreMenu, menus.Find(IsOpenedFirst) ?? menus[0]),
                code => Raise(EVENT.ChildStoreMenu, StoreMenuControl.Find(code)));
            item.arrow.Object.Active = menus.Count > 1;
            item.marks.Follow(() => menus.Count > 1 && item.element.IsOn ? default : SignsOf(menus));
            foreach ((short code, GuideChildMenuItemView child) in item.itemViewdict)
                child.marks.Follow(() => StoreMenuControl.Find(code) is { } one ? SignsOf(one) : default);
        }
        onlyRefresh = false;

        // Outside Korea this menu has no page of its own, but opens the offerwall.
        static bool IsOpenedFirst(StoreMenuControl.Data one) => one.StoreType != StorePopup.TYPE.FreeDiamond || NetworkControl.IsInKorea;
    }

    /// <summary>Whether the personal shop has opened or closed since the buttons were made.</summary>
    public bool IsShopStale => StoreMenuControl.Find(StoreMenuControl.STORECODE.MyStore) != null
        && HasShop != parentItems.ContainsKey(StoreMenuControl.TAPGROUP.MyStore);

    static bool HasShop => !MyStoreInfoControl.IsSellEndTimeNewCheck();

    /// <summary>Shows which menu is selected, and unfolds its group.</summary>
    public void Select(StoreMenuControl.Data selected)
    {
        onlyRefresh = true;
        foreach ((StoreMenuControl.TAPGROUP group, GuideParentMenuItemView item) in parentItems)
        {
            item.ChangeSelect(group == selected.TapGroup);
            if (group != selected.TapGroup)
                continue;

            item.element.IsOn = true;
            foreach (GuideChildMenuItemView child in item.itemViewdict.Values)
                child.ChangeSelect(selected.Code);
            item.itemViewdict.GetValueOrDefault(selected.Code)?.itemToggle.IsOn = true;
            CoroutineTaskManager.AddTask(Reveal(item));
        }
        onlyRefresh = false;
    }

    static MenuSigns SignsOf(StoreMenuControl.Data menu) =>
        new(StoreMenuControl.CheckNewMark(menu.Code, onlycheck: true), menu.IsFree, menu.BadgeIconType == StoreMunuBadgeType.EVENT);

    /// <summary>Combines the signs of these menus, for the button of their group.</summary>
    static MenuSigns SignsOf(List<StoreMenuControl.Data> menus)
    {
        MenuSigns all = default;
        foreach (StoreMenuControl.Data menu in menus)
        {
            MenuSigns one = SignsOf(menu);
            all = new(all.HasNew || one.HasNew, all.HasFree || one.HasFree, all.HasEvent || one.HasEvent);
        }

        return all;
    }

    static GuideParentMenuItemView.Param GetMenuItemParam(List<StoreMenuControl.Data> menus, StoreMenuControl.Data? selected)
    {
        MyStoreInfoControl.Data? shop = menus[0].TapGroup == StoreMenuControl.TAPGROUP.MyStore ? MyStoreInfoControl.DisplayData : null;

        // If a group has only one menu, its button opens that menu.
        List<StoreMenuControl.Data> children = menus.Count > 1 ? menus : [];
        return new()
        {
            title = menus[0].TapGroupName, icon = IconOf(menus[0].TapGroup), count = children.Count, selectCode = selected?.Code ?? 0,
            codes = children.ConvertAll(static one => one.Code), childTitle = children.ConvertAll(static one => one.TapName),
            remain = shop is { IsUnlimited: false }, endTime = shop?.EndTime ?? default,
        };
    }

    static string IconOf(StoreMenuControl.TAPGROUP group) => group switch
    {
        StoreMenuControl.TAPGROUP.New0 => "c-firefly",
        StoreMenuControl.TAPGROUP.Cardpack2 => "c-premium",
        StoreMenuControl.TAPGROUP.Diamond => "c-diamond",
        StoreMenuControl.TAPGROUP.Select4 => "c-select",
        StoreMenuControl.TAPGROUP.MyStore => "c-coin",
        StoreMenuControl.TAPGROUP.Lobbybg7 => "c-background",
        StoreMenuControl.TAPGROUP.ArtistPack8 => "c-artist",
        StoreMenuControl.TAPGROUP.Inventory9 => "c-room",
        _ => "c-gift",
    };

    /// <summary>Scrolls to a group after it has unfolded.</summary>
    IEnumerator Reveal(GuideParentMenuItemView item)
    {
        yield return After.Seconds(0.35f);
        if (item.IsAlive() && item.element.IsOn)
            menu.Scroller.Reveal(item.Transform);
    }

    void Raise(EVENT what, StoreMenuControl.Data? chosen)
    {
        if (!onlyRefresh && chosen != null)
            DoEvent(what, chosen);
    }
}
