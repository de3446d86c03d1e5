/*
 * Runs the detail state of the book. A touched card has its pictures loaded, then becomes the
 * current card and is shown beside its theme; CloseDetail goes back to two themes. Equipping,
 * backgrounds and leaders share one path, Change, which may ask the player, sends the request and
 * calls a done action only on success. The busy overlay spans these waits, so a new way out of
 * them has to end it.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.LiveThemes.LiveThemeBookView;
using static Glimmerix.LiveThemes.LiveThemeControl;

namespace Glimmerix.LiveThemes;

/// <summary>Shows one card of the book, and lets the player use cards and themes.</summary>
public sealed partial class LiveThemeBookScene
{
    /// <summary>
    /// Set by OpenThemeSelectView, and kept after the detail is closed. The handlers in BindDetail
    /// rely on it, so they must not run before a card was opened.
    /// </summary>
    ThemeCardItem? currentLiveThemeCard;

    /// <summary>The video that was last loaded for a card. It is still loaded.</summary>
    string lastBackgroundPath = "";

    LiveThemeSelectView Detail => sceneView.ThemeSelectView;

    void BindDetail()
    {
        Detail.OnPress(LiveThemeSelectView.EVENT.Background, LiveThemeBackgroundAssist.Open);
        Detail.OnPress(LiveThemeSelectView.EVENT.PreviewMyCard, LiveThemePreviewCardAssist.Open);
        Detail.OnPress(LiveThemeSelectView.EVENT.LiveMode, () => LiveThemeAssist.Open(currentLiveThemeCard!, null));
        // The wanted state is the opposite of the present one. The toggle's slide action is passed
        // on as done, so it is called only after the server has agreed.
        Detail.LiveThemeToggle.onPopupOpenEvent = slide => OnEquip(currentLiveThemeCard!, !Detail.LiveThemeToggle.IsOn, slide);
        Detail.BackgroundToggle.onPopupOpenEvent = slide => OnBackground(currentLiveThemeCard!, !Detail.BackgroundToggle.IsOn, slide);
    }

    /// <summary>
    /// The overlay started here lasts until the ready callback in OpenThemeSelectView, or until the
    /// detail state is left.
    /// </summary>
    void OnTouchLiveTheme(int itemIndex, ThemeCardItem card)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        LoadingIndicator.Active();
        List<WWWFile.DownloadPath> pictures = [];
        card.PreloadLarge(pictures);
        AssetControl.PreloadTexture(pictures, () =>
        {
            if (IsOpened)
                OpenThemeSelectView(itemIndex, card);
        });
    }

    void OpenThemeSelectView(int itemIndex, ThemeCardItem card)
    {
        SetState(STATE.LiveThemeDetail);
        (currentLiveThemeCard, SelectedLiveThemeCardCode) = (card, card.CardID);

        // The card may have been touched while the list was still moving to its page.
        Pages.JumpToDataIndex(itemIndex / 2, isTween: false);

        LiveThemeSelectView.Params p = GetLiveThemeSelectData(card);
        string video = p.cardParam.backgroundViedeoPath;
        // Only a video other than the last one has to load. Opening cards with the videos A, A, B
        // in turn gives true, false, true.
        bool isReload = video.Length > 0 && video != lastBackgroundPath;
        if (isReload)
            lastBackgroundPath = video;

        // If the card is left before it is shown, the busy overlay has to end, too.
        AddStateCloseEvent(LoadingIndicator.Complete);
        // Without a reload this callback runs inside the call. Item 5 lies on page 5 / 2 = 2 and
        // is odd, so it gets Right; item 4 gets Left.
        sceneView.OpenLiveThemeDetailView(p, isReload, () =>
        {
            ClearStateCloseEvent();
            sceneView.SetPageAnchor(itemIndex % 2 == 0 ? PAGE_TYPE.Left : PAGE_TYPE.Right);
            LoadingIndicator.Complete();
        });
    }

    static LiveThemeSelectView.Params GetLiveThemeSelectData(ThemeCardItem card) => new()
    {
        cardParam = ViewControl.GetLargeLiveThemeViewData(card),
        isHave = card.isHave, isLiveThemeEquip = card.IsEquip, isBackgroundEquip = card.IsBackground,
        isLeader = IsLiveThemeLeaderCode(card.LiveThemeCard.LiveThemeID),
        soundItemState = card.LiveThemeCard.IsLiveThemeSound ? card.soundState : LiveThemeItemState.NONE,
        moiveItemState = card.LiveThemeCard.IsLiveThemeGif ? card.videoState : LiveThemeItemState.NONE,
        artistName = card.LiveThemeCard.ArtistData?.Name ?? "",
        info = card.LiveThemeCard.LiveTheme?.LocaleName ?? "",
        extraInfo = card.LiveThemeCard.LiveTheme?.SaleLocaleName ?? "",
    };

    /// <summary>
    /// Does nothing outside the detail state. Refresh calls it in any state, and without the check
    /// a card received during Wait would set Default too early.
    /// </summary>
    void CloseDetail()
    {
        if (!IsOpened || (STATE)State != STATE.LiveThemeDetail)
            return;

        SetState(STATE.Default);
        sceneView.SetPageAnchor(PAGE_TYPE.Normal);
    }

    /// <summary>
    /// The player is asked only if the group item has a card in use for the same member. Turning
    /// off, or a missing group item, sends at once.
    /// </summary>
    void OnEquip(ThemeCardItem card, bool isOn, Action slide) => Change(
        isOn && card.GetGroupItem()?.IsExistLiveThemeCard(card.GetArtistIndex()) == true, PopupCodes.LIVE_THEME_EQUIP_CONFIRM_POPUP,
        reply => Equip(reply, card.CardID, isOn), slide);

    void OnBackground(ThemeCardItem card, bool isOn, Action slide) => Change(
        isOn && card.GetGroupItem()?.IsEquipBackground() == true, PopupCodes.LIVE_THEME_BACKGROUND_CONFIRM_POPUP,
        reply => ApplyBackground(reply, card.CardID, isOn), slide);

    /// <summary>
    /// Pressing the present leader removes it. With leader 7, code 7 is sent at once with isSet
    /// false, while code 9 asks first and is sent with true. No toggle moves here, so done ends the
    /// overlay itself.
    /// </summary>
    void OnLeader(short code)
    {
        bool isSet = !IsLiveThemeLeaderCode(code);
        Change(isSet && LiveThemeLeaderCode >= 0, PopupCodes.LIVE_THEME_LEADER_CONFIRM_POPUP, reply => SetLeader(reply, code, isSet), () =>
        {
            LoadingIndicator.Complete();
            Pages.Refresh();
            Detail.RefreshLeader(isSet);
        });
    }

    /// <summary>Sends a change to the server. If it replaces something, the player is asked first.</summary>
    /// <param name="done">Called after a success. It has to end the busy overlay, which a toggle does when it has stopped moving.</param>
    void Change(bool replaces, int question, Action<Action<int>> send, Action done)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (replaces)
            ViewControl.OpenLocalePopup(question, Send);
        else
            Send(true);

        void Send(bool isOk)
        {
            if (!isOk)
                return;

            LoadingIndicator.Active();
            send(code =>
            {
                // After a success done ends the overlay; in the other cases it ends below. A
                // failure is told only while the book is open.
                if (IsOpened && code.IsOk)
                {
                    done();
                    return;
                }

                LoadingIndicator.Complete();
                if (IsOpened)
                    TellFailure();
            });
        }
    }

    static void TellFailure()
    {
        if (LocalePopupControl.Find(PopupCodes.LIVE_THEME_ERROR1_POPUP) is { } row)
            ViewControl.OpenNoticePopup(row.Texts.WithCancel(0).ToParams(), null);
    }
}
