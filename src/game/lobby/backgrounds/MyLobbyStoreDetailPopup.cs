/*
 * Shows one background in a popup whose main button does what the player's state allows.
 * StatusRefresh derives isBgStatus from the owned and equipped backgrounds and from the product,
 * and OnClickBuy acts on that status: it equips or removes, buys, follows an event's link, or
 * closes. Answers to requests can come after the popup has closed, so Equip and ShowLeader check
 * that it is still open before they change it. The leader switch runs apart from the status,
 * through leaderToggleCallback and ShowLeader. OnClose refreshes the stores behind the popup if
 * ownership or equipment differs from what OnBuild recorded.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using ITEM_TYPE = Glimmerix.Lobby.MyLobbyBgStroreItem.ITEM_TYPE;

namespace Glimmerix.Lobby;

/// <summary>One background in large, with the action that is possible now: buy it, earn it, or add it to the lobby or remove it.</summary>
public sealed class MyLobbyStoreDetailPopup : Popup<MyLobbyStoreDetailPopup.Params>
{
    /// <summary>
    /// 656 * 9 / 16 = 369, so a 16:9 picture is as tall as the page.
    /// </summary>
    const float PictureWidth = 656, Height = 369, Gap = 24;

    public enum BgStatus { NotHave, Have, Using, OldDay, Event, LinkEvent }

    public new sealed class Params : Popup.Params
    {
        public required LobbyBgDataControl.Data bgData;
        public required LobbyBgStoreDataControl.Data bgStoreData;
        public MyLobbyStorePopup? storePopup;
        public StorePopup? mainStorePopup;
        public bool isLobby, leaderToggleInit;

        /// <summary>Called to make this the info card's background or not. The callback gets what is true afterwards.</summary>
        public required Action<bool, Action<bool>> leaderToggleCallback;
    }

    public ChangeBgItem bgImage = null!;
    public BackgroundBadges badges = null!;
    public SceneObject statusObj = null!, leaderRow = null!, leaderBGIcon = null!;
    public Profile profile = null!;
    public Label groupName = null!, infoTitle = null!, infoDec = null!, leaderText = null!;
    public Toggle leaderBGToggle = null!;
    public ButtonCache btnBuy = null!;

    (bool IsOwned, bool IsEquipped) first;

    public BgStatus isBgStatus { get; private set; }

    short BgCode => Shown.bgData.Code;
    bool IsOwned => MyLobbyControl.IsHaveBgState(BgCode);
    /// <summary>
    /// A background that is in MyLobbySlide but not owned does not count as equipped.
    /// </summary>
    bool IsEquipped => IsOwned && UserControl.MyLobbySlide.Contains(BgCode);

    /// <summary>Whether the button can't act: the lobby has no room for another background, or this is its last one.</summary>
    bool IsStuck => isBgStatus == BgStatus.Have
        ? UserControl.MyLobbySlide.Count >= MyLobbyControl.MaxEquipBGCount
        : isBgStatus == BgStatus.Using && UserControl.MyLobbySlide.Count < 2;

    /// <summary>
    /// A module initializer runs before other code of the module, so the template is registered by
    /// the time the popup is first asked for.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<MyLobbyStoreDetailPopup>(
        "Custom/Popup_MyLobby_StoreDetailInfo", PopupWidth.Large, static (frame, popup) =>
    {
        float side = frame.InnerWidth - PictureWidth - Gap;
        popup.leaderText = Text.Small().Filling(52, 4, 80, 4);
        popup.leaderBGToggle = Bars.Switch().Named("Favorite").At(1, 0.5f, -14);
        popup.bgImage = ChangeBgItem.Make(PictureWidth, ofLarge: true).At(0, 1);
        popup.badges = BackgroundBadges.Make().At(0, 1, 16, -16);
        popup.statusObj = Marks.Chip("", Palette.Blue).At(0, 0, 16, 16);
        popup.leaderBGIcon = BackgroundBadges.Leader().At(1, 1, -16, -16);
        popup.profile = Faces.Profile(48).At(0, 1, 18, -18);
        popup.groupName = Text.Small(color: Palette.PaperQuiet).Sized(side - 92, 48).At(0, 1, 76, -18);
        popup.infoTitle = Text.Header(align: TextAlign.Left).Sized(side - 36, 56).At(0, 1, 18, -72);
        popup.infoDec = Text.Body(lines: 4, color: Palette.PaperQuiet, align: TextAlign.Left).Sized(side - 36, 92).At(0, 1, 18, -130);
        popup.leaderRow = Tickets.Tile(
            "Leader", side, 56, Pieces.Icon("Star").MiddleAt(0, 0.5f, 28), popup.leaderText, popup.leaderBGToggle).At(1, 0, 0, 68);
        popup.btnBuy = new ButtonCache(Buttons.Primary(width: side).Named("BtnBuy").At(1, 0).Object);
        frame.MessageBase.Active = false;
        popup.btnBuy.Button!.Clicked = popup.OnClickBuy;
        popup.leaderBGToggle.Changed = popup.OnChangeLeaderBGState;
        // This panel takes the upper 235 of 369 and leaves 134. The leader row reaches 68 + 56 =
        // 124 from the bottom, so 10 remain between them.
        SceneObject about = Pieces.Shape("About", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(side, 235).At(1, 1).Object
            .With(popup.profile, popup.groupName, popup.infoTitle, popup.infoDec);
        popup.bgImage.Object.With(popup.badges, popup.statusObj, popup.leaderBGIcon);
        frame.AddPage(Height, popup.bgImage, about, popup.leaderRow, popup.btnBuy.gameObject!);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        bgImage.UpdateBG(Shown.bgData.BgImageLarge);
        InventoryControl.GroupItem? group = InventoryControl.FindToGroupItem(Shown.bgData.GroupID);
        profile.UpdateFace(group?.GroupEmblemPath, isAllTexture: group is null);
        groupName.Text = group?.ProfileGroupName ?? "";
        infoTitle.Text = Shown.bgData.BgName;
        infoTitle.Color = Shown.bgData.FontColor;
        infoDec.Text = Shown.bgStoreData.Description;
        leaderText.Text = Say(MYLOBBY_BG_FAVOURITE);
        // OnClose compares with this, so it is taken before the player can change anything here.
        first = (IsOwned, IsEquipped);
        ShowLeader(Shown.leaderToggleInit);
        StatusRefresh();
    }

    /// <summary>The player comes back from somewhere, and may have got the background there.</summary>
    public override void Show()
    {
        base.Show();
        if (IsOpened)
            StatusRefresh();
    }

    /// <summary>
    /// The first test that holds decides. Ownership comes before HasEnded, so an owned background
    /// can still be equipped after its sale, and HasEnded comes before the sell type, so an ended
    /// product isn't offered for purchase. An event product with a link leads to the event; one
    /// without a link gets a button that closes the popup. A status text of 0 hides the chip.
    /// </summary>
    void StatusRefresh()
    {
        LobbyBgStoreDataControl.Data product = Shown.bgStoreData;
        (isBgStatus, int status, int action) =
            IsEquipped ? (BgStatus.Using, MYLOBBY_BG_STORE_USING, MYLOBBY_BG_STORE_BG_UNEQUIP)
            : IsOwned ? (BgStatus.Have, MYLOBBY_BG_STORE_HAVE, MYLOBBY_BG_STORE_BG_EQUIP)
            : product.HasEnded ? (BgStatus.OldDay, MYLOBBY_BG_STORE_ENDDAY, REWARD_POP_BTN1)
            : (ITEM_TYPE)product.SellType != ITEM_TYPE.Event ? (BgStatus.NotHave, 0, MYLOBBY_BG_STORE_BUY)
            : product.IsLink ? (BgStatus.LinkEvent, 0, MYLOBBY_BG_STORE_EVENT_GO)
            : (BgStatus.Event, 0, REWARD_POP_BTN1);

        statusObj.Active = status != 0;
        if (statusObj.Active)
            statusObj.FindComponent<Label>("Text")!.Text = Say(status);
        btnBuy.Text = Say(action);

        // The button is only pale, so that the player can press it and read the reason.
        btnBuy.gameObject!.GetOrAdd<CanvasGroup>().Alpha = IsStuck ? 0.5f : 1;
        leaderRow.Active = IsOwned;
        badges.Show((ITEM_TYPE)product.SellType);
    }

    void OnClickBuy()
    {
        if (!IsOpened)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Tested first, because Have and Using would otherwise send the request. With room for
        // five, Have with five backgrounds in the lobby gives the first toast, and Using with a
        // single one gives the second.
        if (IsStuck)
            Toast.Tell(isBgStatus == BgStatus.Have ? MYLOBBY_BG_NOMORE_EQUIP_TOAST : MYLOBBY_BG_NOMORE_UNEQUIP_TOAST);
        else if (isBgStatus is BgStatus.Have or BgStatus.Using)
            Equip(isBgStatus == BgStatus.Have);
        else if (isBgStatus == BgStatus.NotHave)
            BuyBgStore();
        else if (isBgStatus == BgStatus.LinkEvent)
            FollowLink();
        else
            Close();
    }

    void Equip(bool equip)
    {
        // Read before the request, as the callback can outlive the popup.
        short code = BgCode;
        MyLobbyControl.changeLobbyBgList(LoadingIndicator.Until(result =>
        {
            // The request can be refused for want of room even if IsStuck found some. After the
            // toast, the next check ends this case like other failures.
            if (equip && result == (int)ResponseCode.EXCEED_LOBBY_BG)
                Toast.Tell(MYLOBBY_BG_NOMORE_EQUIP_TOAST);
            if (!result.IsOk)
                return;

            Toast.Tell(equip ? MYLOBBY_BG_EQUIP_TOAST : MYLOBBY_BG_UNEQUIP_TOAST);
            // changeLobbyBgList has already updated MyLobbySlide, so the button now offers the
            // opposite action. The steps below run even if the popup has closed, since the lobby
            // needs them.
            if (this.IsAlive() && IsOpened)
                StatusRefresh();
            // Without this flag RefreshMyBG would skip loading and keep the old pictures.
            MyLobbyControl.UpdateMyEquipBG = true;

            // The lobby must refresh before it is visible again, since the pictures that it was showing are unloaded by then.
            CoroutineTaskManager.AddTask(MyLobbyControl.RefreshMyBG(LoadingIndicator.Until(MyLobbyAssist.MyLobbyRefresh)));
            if (equip && LobbyBgStoreDataControl.GetStoreData(code) is { } product)
                MyLobbyControl.TrackSetting(product);
        }), code, equip);
    }

    void OnChangeLeaderBGState(bool isOn)
    {
        // leaderToggleInit holds the last confirmed state, not just the first one, because
        // ShowLeader updates it. If switching on is answered with false, ShowLeader turns the
        // switch back off.
        if (isOn != Shown.leaderToggleInit)
            Shown.leaderToggleCallback(isOn, ShowLeader);
    }

    void ShowLeader(bool isLeader)
    {
        if (this.IsAlive() && IsOpened)
            leaderBGToggle.SetQuietly(leaderBGIcon.Active = Shown.leaderToggleInit = isLeader);
    }

    void BuyBgStore()
    {
        LobbyBgStoreDataControl.Data product = Shown.bgStoreData;
        // In the lobby the purchase starts at once; otherwise the store's own buy popup opens.
        // Both take the same two callbacks, and the last argument is true for a product with a
        // Sku, which is sold for real money.
        if (Shown.isLobby)
            new BackgroundPurchase(OnOwned, OnDone, this, product, product.Sku != null).Start();
        else
            StoreAssist.OpenBGStoreBuyPopup(OnOwned, OnDone, this, product.Code, product.Sku != null);

        void OnOwned(bool isOwned)
        {
            if (isOwned)
                StatusRefresh();
        }

        void OnDone(bool stays)
        {
            // Show also runs StatusRefresh, so the button matches the outcome of the purchase.
            if (stays)
                Show();
            else
                Close();
        }
    }

    void FollowLink()
    {
        int place = EventManagementControl.FidDisplayIndex(Shown.bgStoreData.EventManagementID);
        // An index outside the list, such as -1, ends here. Returning before Hide matters, because
        // nothing would open that could bring the popup back.
        if (EventManagementControl.DisplayList.ElementAtOrDefault(place) is not { } linked)
            return;

        Hide();
        // Other event types open their missions. A star pass that is open is shown directly; if
        // IsRefreshStarPassInfo holds, its state is fetched first and OnPassState chooses between
        // the pass and the period popup.
        if (linked.EventType != EventManagementType.STARPASS)
            EventMissionAssist.Open(linked.EventCode, _ => ShowIfOpen(), closecallback: null,
                static _ => PopupRoot.Instance?.ClosePopupForce_Except<MissionEventDetailPopup>());
        else if (StarPassAssist.IsOpenStarPass)
            OpenStarPassPopup(linked.EventCode);
        else if (StarPassAssist.IsRefreshStarPassInfo())
            StarPassAssist.GetStarPassState(OnPassState);
        else
            OpenStarPassPopup_Period();

        void OnPassState(int result)
        {
            if (result.IsOk)
                OpenStarPassPopup(linked.EventCode);
            else
                OpenStarPassPopup_Period();
        }
    }

    void OpenStarPassPopup(int starpassID)
    {
        MyLobbyStorePopup? store = Shown.storePopup;
        StarPassAssist.Open(ending =>
        {
            MyLobbyAssist.MyLobbyRefresh();
            // With ON_BTN_X this popup closes and the store stays. With another ending, the store
            // closes as well if the pass is still open; if it isn't, this popup comes back
            // instead.
            if (ending != StarPassAssist.POPUP_EVENT_TYPE.ON_BTN_X && !StarPassAssist.IsOpenStarPass)
            {
                ShowIfOpen();
                return;
            }

            if (ending != StarPassAssist.POPUP_EVENT_TYPE.ON_BTN_X)
                store.Live()?.Close();
            this.Live()?.Close();
        }, StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW, static isOk =>
        {
            if (isOk)
                PopupRoot.Instance?.ClosePopupForce_Except<StarPassPopup>();
        }, starpassID);
    }

    void OpenStarPassPopup_Period() => StarPassAssist.OpenPopup_StarPassPeriod(() =>
    {
        MyLobbyAssist.MyLobbyRefresh();
        ShowIfOpen();
    });

    protected override void OnClose()
    {
        base.OnClose();
        // Buying turns (false, false) into (true, false) and refreshes the stores, while adding a
        // background and removing it again leaves them alone.
        if (first != (IsOwned, IsEquipped))
        {
            Shown.storePopup.Live()?.RefreshInPlace();
            Shown.mainStorePopup.Live()?.RefreshBG_OnlyScroll();
        }
    }
}
