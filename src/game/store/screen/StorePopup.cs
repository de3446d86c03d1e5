/*
 * Runs the store popup around one piece of state, CurrentMenu. Menu presses, banner links and
 * returns from purchases lead to SetState, which checks the menu, stores it, updates the lists it
 * needs and fills the shelf through SetItems. OnBuild subscribes to the balance broadcasts and
 * selects the first menu, and OnClose removes the subscriptions. Presses on adverts and the popup
 * store are passed to Flow. EachFrame keeps the countdowns and the menu list current at short
 * intervals.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Settings;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>The store's screen: the menus, and the products of the selected one. <see cref="StoreAssist"/> sells them.</summary>
public sealed partial class StorePopup : ShopPopup<StorePopup.Params>, IEachFrame
{
    /// <summary>
    /// The values count up from NewBanner = 0 to SelectCard = 12. 13 is skipped, so FreeDiamond
    /// needs its explicit 14, and a name inserted in the middle would shift those after it up to
    /// SelectCard.
    /// </summary>
    public enum TYPE
    {
        None = -1, NewBanner, Recommend, Diamond, CardPack, RhythmPoint, Headphone, InvenExpand, Special, MyStore, BGStore, ArtistPack,
        PopupStore, SelectCard, FreeDiamond = 14,
    }

    public new sealed class Params : Popup.Params
    {
        public required StoreAssist flow;

        /// <summary>The menu that is selected at first.</summary>
        public required StoreMenuControl.Data menu;
    }

    const double UpdateSeconds = 0.1;

    /// <summary>
    /// Used for both subscribing and unsubscribing, so that the two stay matched.
    /// </summary>
    static readonly string[] balanceKeys = [BroadcastKey.StoreUserHeadphone, BroadcastKey.UserDiamond, BroadcastKey.UserRhythmPoint];

    double nextUpdate;

    /// <summary>The file name of the store's music.</summary>
    public static string BGM_SHOP { get; set; } = "";

    public StoreMenuControl.Data CurrentMenu { get; private set; } = null!;
    /// <summary>
    /// Fails while CurrentMenu is null, that is, until SetState has accepted a first menu.
    /// </summary>
    public TYPE mType => CurrentMenu.StoreType;
    StoreAssist Flow => Shown.flow;

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach (string key in balanceKeys)
            BroadcastTunnel<string, object[]>.Add(key, OnBalance);

        InventoryControl.OpenGroup();
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.SelectMusic && GameControl.RehearsalModeState)
            GameControl.SelectedRehearsal = Rehearsal.STANDARD;

        storeMenuListView.OnPress(StoreMenuListView.EVENT.ParentStoreMenu, (StoreMenuControl.Data menu) => SelectParentsMenu(menu));
        storeMenuListView.OnPress(StoreMenuListView.EVENT.ChildStoreMenu, (StoreMenuControl.Data menu) => SelectChildMenu(menu));
        storeMenuListView.UpdateMenuItems(Shown.menu);
        // The menu list is filled first, because SetState selects an entry in it. A menu with
        // nothing to sell is replaced here, since SetState would refuse it and go back to
        // CurrentMenu, which is not set yet.
        SetState(StoreMenuControl.HasParentsStoreItem(Shown.menu) ? Shown.menu : FrontPage);
        RefreshTop();
    }

    protected override void OnClose()
    {
        foreach (string key in balanceKeys)
            BroadcastTunnel<string, object[]>.Remove(key, OnBalance);
        Flow.OnPopupGone();
    }

    public override void Show()
    {
        base.Show();
        RefreshTop();
    }

    /// <summary>Shows the store again with its products up to date, unless it was closed.</summary>
    public void Return() => Return(null);

    /// <summary>
    /// With null or the type already shown, the products are refreshed in place; another type opens
    /// its first menu, or the front page if it has none.
    /// </summary>
    public void Return(TYPE? to)
    {
        if (!IsOpened)
            return;

        Show();
        if (to is { } type && type != mType)
            SetState(type);
        else
            SetCurrentItems();
    }

    /// <summary>Returns to the store after a failed purchase. If the player lacked something, it opens the menu that sells it.</summary>
    public void ReturnAfter(int result) => Return((ResponseCode)result switch
    {
        ResponseCode.NOT_ENOUGH_DIAMOND => TYPE.Diamond,
        ResponseCode.NOT_ENOUGH_RHYTHM_POINT => TYPE.RhythmPoint,
        ResponseCode.EXCEED_MAX_CARD_INVENTORY => TYPE.InvenExpand,
        _ => null,
    });

    /// <summary>
    /// A NewBanner menu has to exist: the fallbacks in this class rely on it, and the ! only
    /// silences the compiler.
    /// </summary>
    static StoreMenuControl.Data FrontPage => StoreMenuControl.FirstOf(TYPE.NewBanner)!;

    public void SetState(TYPE type) => SetState(StoreMenuControl.FirstOf(type) ?? FrontPage);

    /// <summary>Selects a menu, unless its store type has nothing to sell.</summary>
    public void SetState(StoreMenuControl.Data menu)
    {
        // The popup store is not a page of this screen, so the front page is selected and Flow
        // handles the rest. CurrentMenu never becomes a PopupStore menu this way.
        if (menu.StoreType == TYPE.PopupStore)
        {
            SetState(FrontPage);
            Flow.OnClickedPopupStore();
            return;
        }
        if (!StoreMenuControl.HasParentsStoreItem(menu))
        {
            // The list may already mark the refused menu, so the mark goes back to the one still
            // shown.
            storeMenuListView.Select(CurrentMenu);
            return;
        }

        // Must come before the lines below, because mType and SetItems read it.
        CurrentMenu = menu;
        if (mType == TYPE.Special)
            SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, small: false, parents: -1);
        else if (mType == TYPE.Recommend)
            RecommendStoreControl.UpdateDisplayList();
        StoreMenuControl.CheckNewMark(menu.Code, onlycheck: false);
        TurnPage();
        storeMenuListView.Select(menu);
        // Stays last, because an empty product menu makes it call SetState again; steps placed
        // after it would then run for a menu that is no longer current.
        SetItems(keepsPlace: false);
    }

    /// <summary>Updates the shown products. The list stays scrolled as it is.</summary>
    public void SetCurrentItems() => SetItems(keepsPlace: true);

    public void SelectParentsMenu(StoreMenuControl.Data menu)
    {
        if (menu == CurrentMenu)
            return;

        // The background store opens only once its help has been seen. Otherwise the store hides,
        // shows the help and selects the menu afterwards.
        if (menu.StoreType != TYPE.BGStore || HelpAssist.IsSeen(HelpControl.STATE.Store_LobbyBG))
        {
            SetState(menu);
            return;
        }

        Hide();
        HelpAssist.Open(HelpControl.STATE.Store_LobbyBG, () =>
        {
            ShowIfOpen();
            // This runs after the help, when the store may be gone; if Live gives null, no menu is
            // selected.
            this.Live()?.SetState(menu);
        });
    }

    void SelectChildMenu(StoreMenuControl.Data menu)
    {
        if (menu == CurrentMenu)
            return;

        // For FreeDiamond, Flow decides what happens. If it returns false, the list's mark goes
        // back to the current menu.
        if (menu.StoreType != TYPE.FreeDiamond)
            SetState(menu);
        else if (!Flow.OnClickedAdOfferwall())
            storeMenuListView.Select(CurrentMenu);
    }

    void OnClickMoveStore(short code)
    {
        // Caught by its code before the lookup, so the current menu stays selected, whereas
        // SetState would turn to the front page first. An unknown code does nothing.
        if (code == (short)StoreMenuControl.STORECODE.PopupStore)
            Flow.OnClickedPopupStore();
        else if (StoreMenuControl.Find(code) is { } menu)
            SetState(menu);
    }

    public void RefreshBG_OnlyScroll()
    {
        RefreshTop();
        bgStoreView.RefreshInPlace();
    }

    public void RefreshMenuList() => storeMenuListView.UpdateMenuItems(CurrentMenu);

    public void RefreshTop()
    {
        diamond.Text = MyLobbyAssist.TopCashRefresh(CashType.Diamond);
        rhythmPoint.Text = MyLobbyAssist.TopCashRefresh(CashType.RhythmPoint);
        headphone.Text = MyLobbyAssist.TopCashRefresh(CashType.Headphone);
        RefreshCountdowns();
    }

    void OnBalance(object[]? unused) => RefreshTop();

    void RefreshCountdowns()
    {
        // At or above the maximum there is no refill to wait for, so a fixed text replaces the
        // countdown.
        hdRemainingTime.Text = UserControl.Headphone >= UserControl.MaxRechagableHeadphone
            ? Say(MIC_MAX_TEXT)
            : TimeControl.GetRefillString(UserControl.HeadphoneRemainingTime);

        btnAd.SetActive(ADControl.IsOn(ADType.Lobby));
        btnAd.Text = StoreAssist.AdButtonText();
        btnAdOfferwall.SetActive(ADControl.IsEnabled(ADType.Offerwall));
    }

    public void EachFrame()
    {
        // CurrentMenu is tested before anything below reads mType. While the store is hidden or
        // loading, nextUpdate is left alone, so an overdue update follows in the first frame after
        // that.
        if (!IsOpened || CurrentMenu == null || IsHidden || LoadingIndicator.IsActive || Clock.Unscaled < nextUpdate)
            return;

        // Counted from now rather than from the last due time, so a long pause is not followed by
        // a burst of updates.
        nextUpdate = Clock.Unscaled + UpdateSeconds;
        RefreshCountdowns();
        Flow.Update(this);
        // Loading is tested again, because Flow.Update may have started it since the test above.
        if (mType != TYPE.MyStore && !LoadingIndicator.IsActive)
        {
            MyStoreAssist.KeepCurrent();
            if (storeMenuListView.IsShopStale)
                RefreshMenuList();
        }
    }
}
