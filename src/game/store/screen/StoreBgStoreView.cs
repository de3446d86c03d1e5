/*
 * Builds the store's page of lobby backgrounds and keeps its list, its empty sign and its counter
 * in step. Make creates the parts and connects their events, and SelectTapSort chooses the menu.
 * The menu and the filters end in Refresh, which fetches the products again; RefreshInPlace keeps
 * the products and redraws the slots and the counter. A pressed slot is handed to StoreAssist.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The store's list of lobby backgrounds. Above it are filters, and the number of backgrounds in use.</summary>
public sealed class StoreBgStoreView : View
{
    MyLobbyBgStoreSlotView slotBGStoreView = null!;
    StoreTopView topStoreView = null!;
    Label equipCountText = null!;
    SceneObject noItemObj = null!;
    MyLobbyControl.HaveSortType haveType;
    /// <summary>
    /// Stays 0 until SelectTapSort sets it, so that call should come before a Refresh.
    /// </summary>
    short menuCode;

    public static StoreBgStoreView Make(StorePopup store, float width, float height)
    {
        // The list gets the height that the filter bar leaves.
        float shelf = height - StoreTopView.Height;
        var view = new StoreBgStoreView
        {
            slotBGStoreView = MyLobbyBgStoreSlotView.Make(width, shelf).At(0.5f, 0),
            noItemObj = MyLobbyBgStoreSlotView.MakeEmpty(width, shelf).At(0.5f, 0),
            topStoreView = StoreTopView.Make(width, BGSTORE_ALL).At(0, 1),
            equipCountText = Text.Small("", Palette.InkQuiet, TextAlign.Right).Sized(240, Filters.Height).At(1, 1, -FilledList.BarRoom),
        };
        view.slotBGStoreView.OnPress(MyLobbyBgStoreSlotView.EVENT.Item, (LobbyBgStoreDataControl.Data product) =>
            StoreAssist.OnClickBGStoreItem(store, product));
        view.topStoreView.On(StoreTopView.EVENT.Group, () => view.SelectGroupSort(store));
        view.topStoreView.On(StoreTopView.EVENT.Have, (StoreTopView.SelectHaveSortType type) => view.SelectHaveSort(type));
        view.topStoreView.SettingTopView();
        return Pieces.Box("BgStore", view.slotBGStoreView, view.noItemObj, view.equipCountText, view.topStoreView)
            .Sized(width, height).Add(view);
    }

    public void SelectTapSort(short code)
    {
        menuCode = code;
        Refresh();
    }

    public override void Refresh()
    {
        List<LobbyBgStoreDataControl.Data> products = LobbyBgStoreDataControl.WithoutPastRounds(
            MyLobbyControl.SortSetting(menuCode, haveType, MyLobbyControl.GroupSortType.NONE));
        // The empty sign shows exactly when no product passes the filters.
        noItemObj.Active = products.Count == 0;
        slotBGStoreView.SetSlot(products);
        RefreshInPlace();
    }

    public void RefreshInPlace()
    {
        slotBGStoreView.Refresh();
        // With 3 backgrounds in use and a limit of 10, this reads "3/10".
        equipCountText.Text = $"{UserControl.MyLobbySlide.Count}/{MyLobbyControl.MaxEquipBGCount}";
    }

    void SelectHaveSort(StoreTopView.SelectHaveSortType type)
    {
        // The cast goes by number, so both enums must keep matching values.
        haveType = (MyLobbyControl.HaveSortType)type;
        Refresh();
    }

    void SelectGroupSort(StorePopup store)
    {
        store.Hide();
        MyLobbyAssist.DisplayGroupSortSetting(topStoreView.artistSort, store.Return, code =>
        {
            // The chosen code isn't kept in this view; here it only sets the caption, with null
            // standing for all groups.
            topStoreView.ShowGroup(code == MyLobbyControl.AllGroups ? null : InventoryControl.FindToGroupItem(code));
            Refresh();
        });
    }
}
