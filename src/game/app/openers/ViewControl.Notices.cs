/*
 * Tells the player in a simple popup why something was refused, failed or isn't available. The
 * texts come either from an entry in Notices, often with its message chosen through Saying, or
 * from a popup code through MakeSimplePopupParam. Most openers then go through Notice, which opens
 * the one-button layout N1; those that need another layout, the player's answer or extra work on
 * closing call the opening methods themselves. Apart from one inventory flag, no game state is
 * changed here, and no opener checks whether its notice applies: the caller has decided that.
 */
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Plain notices: what is missing, what was refused, what isn't on today.</summary>
public static partial class ViewControl
{
    /// <summary>
    /// The shortage notices share the texts of StoreBuyFailed and differ only in the message given
    /// to Saying. A new currency needs just its own locale code and a method of this form.
    /// </summary>
    public static Popup? OpenDiamondShortagePopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_DIAMOND).ToParams(), callback);
    public static Popup? OpenRhythmPointShortagePopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_RHYTHM_POINT).ToParams(), callback);
    public static Popup? OpenQuorvaCoinShortagePopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_QUORVA_COIN).ToParams(), callback);
    public static Popup? OpenHeadphoneShortagePopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_HEADPHONE).ToParams(), callback);

    // These two also lead to the store.

    public static Popup? OpenDiamondShortagePopup2(Action<Popup.Result>? callback) =>
        OpenPopup(N2, Notices.StoreShortage.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_DIAMOND).ToParams(), Whole(callback));

    /// <summary>
    /// The store isn't opened here. The caller gets the whole Popup.Result, since it must tell the
    /// buttons apart to know whether to go there.
    /// </summary>
    public static Popup? OpenRhythmPointShortagePopup2(Action<Popup.Result>? callback) =>
        OpenPopup(N2, Notices.StoreShortage.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_RHYTHM_POINT).ToParams(), Whole(callback));

    /// <summary>
    /// Used when a purchase fails for lack of room. Unlike OpenInventoryFullPopup, it leaves
    /// Client.exceedMaxCardInventory as it is.
    /// </summary>
    public static Popup? OpenBuyFailedByInvenFullPopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_INVEN_FULL).ToParams(), callback);
    public static Popup? OpenBuyFailedByMaxCardInvenExpandPopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_INVEN_EXPAND_OVER).ToParams(), callback);
    public static Popup? OpenItemUpdatePopup(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_BUY_FAILED_POP_MSG_ITEM_UPDATE).ToParams(), callback);
    /// <summary>
    /// Borrows the other texts of the failed purchase; only the message speaks of the gift.
    /// </summary>
    public static Popup? OpenDisableSendGift(Action? callback) =>
        Notice(Notices.StoreBuyFailed.Saying(LocaleCodes.STORE_SEND_GIFT_FAILED_POP_MSG).ToParams(), callback);
    public static Popup? OpenSucceedBuyProfilePopup(Action? callback) => Notice(Notices.StoreBuySucceeded.ToParams(), callback);
    public static Popup? OpenCannotBuyProfilePopup(Action? callback) => Notice(Notices.ProfileNotForSale.ToParams(), callback);

    public static void OpenInventoryFullPopup(Action? callback) =>
        OpenPopup("Custom/Popup_Inventory_Full", Notices.InventoryFull.Saying(LocaleCodes.REWARD_INVEN_FULL_POP_MSG).ToParams(), (_, _) =>
        {
            // The flag keeps its value while the popup is open and is cleared before the callback,
            // so code that the callback runs already sees false.
            Client.exceedMaxCardInventory = false;
            callback?.Invoke();
        });

    /// <summary>
    /// Goes through OpenNoticePopup because the caller wants a yes or no, which the callback of
    /// Notice can't carry.
    /// </summary>
    public static void OpenUnAvailableCard(Action<bool>? callback) =>
        OpenNoticePopup(MakeSimplePopupParam(PopupCodes.CARD_IS_UNAVAILABLE_POPUP), callback);

    /// <summary>
    /// The text is shown as it is passed, so it must already be in the player's language; it isn't
    /// a locale code.
    /// </summary>
    public static Popup? OpenStoreDetailPopup(string text, Action? callback) => Notice(StoreDetail(text), callback);

    /// <summary>The text stays invisible until the popup has its final size.</summary>
    public static Popup? OpenPopupStoreDetailPopup(string text, Action? callback)
    {
        // The message is hidden right after opening, and the last callback shows it again. This
        // depends on that callback running after OpenPopup has returned: if it ran during the
        // call, the next lines would hide the text for good.
        Popup? popup = OpenPopup(N1, StoreDetail(text), Plain(callback), loadedCallback: null, static popup => popup.VisibleMessage = true);
        if (popup != null)
            popup.VisibleMessage = false;

        return popup;
    }

    /// <summary>
    /// Takes everything but the message from the StoreDetail notice, so both detail popups look
    /// alike and differ only in when the text appears.
    /// </summary>
    static Popup.Params StoreDetail(string text)
    {
        var p = Notices.StoreDetail.ToParams();
        p.message = text;
        return p;
    }

    /// <summary>
    /// From here on, most notices are looked up by popup code instead of being taken from Notices.
    /// </summary>
    public static Popup? OpenMonthlyAchievementPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.MONTHLY_SCORE_ACHIEVEMENT_POPUP), callback);
    public static Popup? OpenGetRecordErrorPopup(Action? callback) => Notice(MakeSimplePopupParam(PopupCodes.RECORD_ERROR_POPUP), callback);
    public static Popup? GetUserInfoFailedPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.USER_INFO_GET_FAIL_POPUP), callback);
    public static Popup? GetUserCardbookInfoFailedPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.USER_CARDBOOK_INFO_GET_FAIL_POPUP), callback);
    public static Popup? InventoryThemeEquipFailedPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.INVENTORY_THEME_EQUIP_FAIL_POPUP), callback);
    public static Popup? InventoryAllUnEquipFailedPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.INVENTORY_ALL_UNEQUIP_FAIL_POPUP), callback);
    public static Popup? InventoryLockFailedPopup(Action? callback) =>
        Notice(MakeSimplePopupParam(PopupCodes.INVENTORY_LOCK_FAIL_POPUP), callback);

    public static Popup? OpenLiveThemeLivePhotoLoadFailPopup(Action? callback)
    {
        // Needs its own layout, with the blind switched on, and is marked foremost. Notice offers
        // no choice of layout, so this method calls OpenPopup directly.
        Popup.Params p = MakeSimplePopupParam(PopupCodes.LIVE_PHOTO_LOAD_FAIL_POPUP);
        (p.foremost, p.useBlind) = (true, true);
        return OpenPopup("System/Popup_Notice_Blind_1Btn", p, Plain(callback));
    }

    // Notices of the arena and the music battle.

    public static Popup? OpenArenaIsNotProgress(string msg, Action? callback) =>
        OpenLocalePopup(PopupCodes.ARENA_IS_NOT_PROGRESS, msg, _ => callback?.Invoke());
    public static Popup? OpenFailedEntryArenaConditionPopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenGetMusicBattleInfoFailedPopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_GET_INFO_FAILED_POPUP), callback);
    public static Popup? OpenNotMatchDayPopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_NOT_MATCH_DAY_POPUP), callback);
    public static Popup? OpenNotOpenMusicBattlePopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_NOT_OPEN_POPUP), callback);
    public static Popup? OpenNotPlayTimePopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_NOT_PLAY_TIME_POPUP), callback);
    public static Popup? OpenMusicBattlePlayCountExceedPopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_EXCEED_PLAY_COUNT_POPUP), callback);
    public static Popup? OpenMusicBattleEndSeasonPopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_END_SEASON_POPUP), callback);
    public static Popup? OpenMusicBattleRewardInfoPopup(Action? callback) =>
        Notice(WithoutIcon(PopupCodes.MUSIC_BATTLE_REWARD_INFO_POPUP), callback);
    /// <summary>
    /// The exception among the battle notices: its texts come from Notices, and it doesn't pass
    /// through WithoutIcon, so its icon isn't cleared.
    /// </summary>
    public static Popup? OpenMusicBattleJoinDenied(Action? callback) => Notice(Notices.BattleJoinDenied.ToParams(), callback);

    /// <summary>
    /// The icon is cleared after the texts have been filled in; done earlier, it would have no
    /// Params to act on. Use this for battle notices that come from a popup code.
    /// </summary>
    static Popup.Params WithoutIcon(int code)
    {
        Popup.Params p = MakeSimplePopupParam(code);
        p.icon = null;
        return p;
    }

    /// <summary>
    /// The common way out for one-button notices. The callback has no parameter, so the caller
    /// learns that the player is done, but not how the popup was closed.
    /// </summary>
    static Popup? Notice(Popup.Params p, Action? callback) => OpenPopup(N1, p, Plain(callback));
}
