using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The store's shelf of lobby backgrounds, below its filters and the count of those that are in use.</summary>
public sealed class StoreBgStoreView : View
{
    const float BarHeight = 40;

    MyLobbyBgStoreSlotView slotBGStoreView = null!;
    Profile artistSort = null!;
    Label groupButtonText = null!, equipCountText = null!, noItemText = null!;
    MyLobbyControl.HaveSortType haveType;
    StorePopup store = null!;
    short menuCode;

    public static StoreBgStoreView Make(StorePopup store, float width, float height)
    {
        var view = new StoreBgStoreView { store = store, slotBGStoreView = MyLobbyBgStoreSlotView.Make(width, height - BarHeight - 10).At(0.5f, 0) };
        TicketButton group = Buttons.Quiet(Say(BGSTORE_ALL), 200, BarHeight - 4).Named("BtnGroup").At(0, 1);
        view.groupButtonText = group.Transform.Find("Base/Text")!.Get<Label>()!.Filling(44, 2, 10, 2);
        group.Object.With(view.artistSort = Faces.Profile(28).MiddleAt(0, 0.5f, 26));
        view.artistSort.Object.Active = false;
        group.Clicked = view.SelectGroupSort;

        SceneObject filters = Pieces.Row("Filters", 6).Sized(342, BarHeight).At(0, 1, 216);
        ToggleGroup choice = filters.Add<ToggleGroup>();
        foreach ((int index, int text) in new[] { MYLOBBY_BG_STORE_GROUP_ALL, MYLOBBY_BG_STORE_GROUP_HAVE, MYLOBBY_BG_STORE_GROUP_NOT_HAVE }.Index())
        {
            var type = (MyLobbyControl.HaveSortType)index;
            TicketTab tab = Tickets.Tab(Say(text), null, 110, BarHeight).Named($"Sort{type}");
            filters.With(tab);
            tab.SetQuietly(index == 0);
            tab.Group = choice;
            tab.Changed = isOn =>
            {
                if (!isOn)
                    return;
                SoundFx.Play(AssetControl.SOUND_SELECT);
                view.haveType = type;
                view.Refresh();
            };
        }

        view.equipCountText = Text.Small("", Palette.InkQuiet, TextAlign.Right).Sized(190, BarHeight).At(1, 1, -FilledList.BarRoom);
        view.noItemText = Text.Body(Say(MYLOBBY_NOITEM_TITLE), color: Palette.InkQuiet).Sized(width, 60).MiddleAt(0.5f, 0.5f);
        view.slotBGStoreView.BindEvent(MyLobbyBgStoreSlotView.EVENT.Item, (_, index) => StoreAssist.OnClickBGStoreItem(store, (int)index!));
        return Pieces.Box("BgStore", view.slotBGStoreView, group, filters, view.equipCountText, view.noItemText).Sized(width, height).Add(view);
    }

    public void SelectTapSort(short code)
    {
        menuCode = code;
        Refresh();
    }

    public override void Refresh()
    {
        int count = MyLobbyControl.SortSetting(menuCode, haveType, MyLobbyControl.GroupSortType.NONE).Count;
        noItemText.Object.Active = count == 0;
        slotBGStoreView.SetSlot(count, MyLobbyAssist.StoreItemParamSetting);
        RefreshInPlace();
    }

    public void RefreshInPlace()
    {
        slotBGStoreView.Refresh();
        equipCountText.Text = $"{Say(MYLOBBY_BG_STORE_USING)} {UserControl.MyLobbySlide.Count}/{MyLobbyControl.MaxEquipBGCount}";
    }

    void SelectGroupSort()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        store.Hide();
        MyLobbyAssist.DisplayGroupSortSetting(artistSort, store.Return, code =>
        {
            groupButtonText.Text = code == MyLobbyControl.AllGroups ? Say(BGSTORE_ALL) : InventoryControl.FindToGroupItem(code)?.ProfileGroupName ?? "";
            Refresh();
        });
    }

    static string Say(int code) => LocaleControl.GetString(code);
}
