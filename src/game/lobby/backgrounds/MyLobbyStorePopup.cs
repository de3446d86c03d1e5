/*
 * Lists the lobby backgrounds beside a column of filters and balances. The filter choices go to
 * MyLobbyAssist, which is handed Refresh as its callback, and OnRefresh then fills the slots from
 * MyLobbyControl.DataList. Other popups open after Hide and get ShowIfOpen as the way back, so
 * this one stays open behind them. Show compares the current list with the one last drawn to tell
 * whether the filters must start afresh. The balance listeners live from OnBuild to OnClose.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Stores;
using Glimmerix.Ui;
using Cash = Glimmerix.Stores.PaymentCategoryControl.PaymentCash;
using Top = Glimmerix.Lobby.MyLobbyBgStoreTopView;

namespace Glimmerix.Lobby;

/// <summary>The lobby's own store: every background that is listed, whether it can be bought, is owned or has to be earned.</summary>
public sealed class MyLobbyStorePopup : Popup<MyLobbyStorePopup.Params>, IEachFrame
{
    const float Height = 452;
    const long CheckMs = 1000;

    public new sealed class Params : Popup.Params
    {
        public required string tapAllTitle, tapEventTitle, tapLimitTitle, tapNormalTitle, sortGroupSelectTitle;
        public required string sortButtonAllTitle, sortButtonHaveTitle, sortButtonNotHaveTitle, sortTypeAllTitle;
    }

    public MyLobbyBgStoreSlotView slotStoreView = null!;
    public Top topStoreView = null!;
    public SceneObject noItemObj = null!;
    public Label rhythmPointText = null!, diamondText = null!;

    long lastTime;
    /// <summary>
    /// The list instance that OnRefresh drew last. Show compares references, so it notices a
    /// replaced list, but not a change inside the same one.
    /// </summary>
    List<LobbyBgStoreDataControl.Data>? listed;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MyLobbyStorePopup>(
        "Custom/Popup_MyLobby_Store", PopupWidth.Large, static (frame, popup) =>
    {
        // What the left column and a gap of 20 leave over. The slots and the notice for an empty
        // list share this room.
        float width = frame.InnerWidth - Top.Width - 20;
        popup.slotStoreView = MyLobbyBgStoreSlotView.Make(width, Height).At(1, 1);
        popup.topStoreView = Top.Make().At(0, 1);
        popup.noItemObj = MyLobbyBgStoreSlotView.MakeEmpty(width, Height).At(1, 1);
        frame.MessageBase.Active = false;
        frame.AddPage(Height, popup.slotStoreView, popup.noItemObj,
            Balance("Diamond", "c-diamond", StorePopup.TYPE.Diamond, 44, out popup.diamondText),
            Balance("RhythmPoint", "c-point", StorePopup.TYPE.RhythmPoint, 0, out popup.rhythmPointText),
            popup.topStoreView);

        // Placed from the lower left: the points chip covers 0 to 36 and the diamond chip starts
        // at 44, which leaves 8 between them.
        SceneObject Balance(string name, string good, StorePopup.TYPE shelf, float y, out Label amount)
        {
            (SceneObject chip, amount, Button more) = Marks.Currency(good);
            chip.Get<Image>()!.Color = Palette.Surface;
            more.Named(name).Clicked = () => popup.OnClickTopCach(shelf);
            return chip.Sized(Top.Width, 36).At(0, 0, 0, y);
        }
    });

    protected override void OnAwake()
    {
        topStoreView.On(Top.EVENT.Group, SelectGroupSort);
        topStoreView.On(Top.EVENT.Tap, (Top.SelectTapType tab) => MyLobbyAssist.DisplayTapSortSetting(tab, Refresh));
        topStoreView.On(Top.EVENT.Have, (Top.SelectHaveSortType choice) => MyLobbyAssist.DisplayHaveSortSetting(choice, Refresh));
        // The store is only hidden here, so its filters and listeners stay until ShowIfOpen brings
        // it back.
        slotStoreView.OnPress(MyLobbyBgStoreSlotView.EVENT.Item, (LobbyBgStoreDataControl.Data product) =>
        {
            Hide();
            MyLobbyAssist.OpenMyLobbyStoreDetailPopup(product, this, ShowIfOpen);
        });
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.UserDiamond, CashRefresh);
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.UserRhythmPoint, CashRefresh);
        ResetFilters();
    }

    /// <summary>
    /// Goes back to all groups but doesn't draw the list. Show therefore calls Refresh after it.
    /// </summary>
    void ResetFilters()
    {
        MyLobbyAssist.MyLobbyDataRefresh();
        topStoreView.SettingTopView(Shown);
        ShowGroup(MyLobbyControl.AllGroups);
    }

    /// <summary>The main store uses the same list. If the player was there, its filters are replaced by those of this store.</summary>
    public override void Show()
    {
        base.Show();
        if (listed == MyLobbyControl.DataList)
            return;

        ResetFilters();
        Refresh();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        // Remembers the list as it was before WithoutPastRounds, because Show compares it with
        // DataList itself.
        listed = MyLobbyControl.DataList;
        List<LobbyBgStoreDataControl.Data> products = LobbyBgStoreDataControl.WithoutPastRounds(listed);
        noItemObj.Active = products.Count == 0;
        slotStoreView.SetSlot(products);
        CashRefresh(null);
    }

    /// <summary>After a choice, the list stays where the player has scrolled it.</summary>
    public void RefreshInPlace()
    {
        // Read before Refresh, which fills the slots anew.
        float place = slotStoreView.list.Scroller.ScrollPosition;
        Refresh();
        slotStoreView.list.Scroller.ScrollPosition = place;
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Must match the two Add calls in OnBuild, or a closed popup would still be called when a
        // balance changes.
        BroadcastTunnel<string, object[]>.Remove(BroadcastKey.UserDiamond, CashRefresh);
        BroadcastTunnel<string, object[]>.Remove(BroadcastKey.UserRhythmPoint, CashRefresh);
        MyLobbyAssist.MyLobbyNewMarkSetting(false);
    }

    public void EachFrame()
    {
        // With a last check at 5000, a frame at 5999 returns and one at 6000 goes on.
        if (!IsOpened || TimeControl.CurrentTimeMs - lastTime < CheckMs)
            return;

        lastTime = TimeControl.CurrentTimeMs;
        MyLobbyAssist.MyLobbyStoreUpdate(Refresh);
    }

    /// <summary>
    /// Either broadcast redraws both balances. The argument isn't read, so OnRefresh can pass null.
    /// </summary>
    void CashRefresh(object[]? unused)
    {
        rhythmPointText.Text = MyLobbyAssist.TopCashRefresh(Cash.TYPE.RhythmPoint);
        diamondText.Text = MyLobbyAssist.TopCashRefresh(Cash.TYPE.Diamond);
    }

    void SelectGroupSort()
    {
        Hide();
        MyLobbyAssist.DisplayGroupSortSetting(topStoreView.artistSort, ShowIfOpen, code =>
        {
            ShowGroup(code);
            Refresh();
        });
    }

    void ShowGroup(int code)
    {
        // One of the two sort marks is active at a time. A code without a known group leaves the
        // name empty.
        bool isAll = code == MyLobbyControl.AllGroups;
        (topStoreView.allSort.Active, topStoreView.artistSort.Object.Active) = (isAll, !isAll);
        topStoreView.groupName.Text = isAll ? Shown.sortTypeAllTitle : InventoryControl.FindToGroupItem(code)?.ProfileGroupName ?? "";
    }

    void OnClickTopCach(StorePopup.TYPE shelf)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Hide();
        StoreAssist.Open(shelf, ShowIfOpen);
    }
}
