using System.Collections;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Stores;

/// <summary>The store's menus in folding groups, with their marks.</summary>
public sealed class StoreMenuListView : View
{
    /// <summary>A group was opened, or one of its menus chosen. The sender is the menu.</summary>
    public enum EVENT { ParentStoreMenu, ChildStoreMenu }

    readonly Dictionary<StoreMenuControl.TAPGROUP, GuideParentMenuItemView> parentItems = [];
    FoldingMenu menu = null!;

    /// <summary>While the code switches buttons, they report nothing.</summary>
    bool onlyRefresh;

    public static StoreMenuListView Make(float width, float height)
    {
        var menu = FoldingMenu.Make(width, height);
        return menu.Object.Add(new StoreMenuListView { menu = menu });
    }

    /// <summary>Makes a button for each group that has something to sell.</summary>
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

        // Outside Korea the free diamonds are no page, but the way to the offerwall.
        static bool IsOpenedFirst(StoreMenuControl.Data one) => one.StoreType != StorePopup.TYPE.FreeDiamond || NetworkControl.IsInKorea;
    }

    /// <summary>Whether the personal shop has come or gone since the buttons were made.</summary>
    public bool IsShopStale => StoreMenuControl.Find(StoreMenuControl.STORECODE.MyStore) != null
        && HasShop != parentItems.ContainsKey(StoreMenuControl.TAPGROUP.MyStore);

    static bool HasShop => !MyStoreInfoControl.IsSellEndTimeNewCheck();

    /// <summary>Shows a menu as the chosen one, and its group as the open one.</summary>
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
        new(StoreMenuControl.CheckNewMark(menu.Code, true), menu.IsFree, menu.BadgeIconType == StoreMunuBadgeType.EVENT);

    /// <summary>A folded group bears the signs of all its menus.</summary>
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

        // A group of one menu is that menu's button.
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

    /// <summary>Once it has unfolded.</summary>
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
