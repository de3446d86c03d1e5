/*
 * Opens one-message popups that tell the player of a shortage, a refusal or a failed request.
 * Openers supply either text codes through Texts or one popup code through MakeSimplePopupParam,
 * and many pass the result to Notice, which opens it and ties in the caller's callback. Those that
 * need the player's answer, another layout or a delayed message call the popup openers directly.
 * Where an opener returns Popup?, the result can be null and has to be checked before use.
 */
using Glimmerix.Net;

namespace Glimmerix.App;

/// <summary>Plain notices: what is missing, what was refused, what isn't on today.</summary>
public static partial class ViewControl
{
    /// <summary>
    /// The third code is the message, the place where StoreDetail puts 0 before setting its own
    /// text. The four shortage notices here share the other three codes, so changing one of those
    /// in a single line makes that notice differ from its neighbours.
    /// </summary>
    public static Popup? OpenDiamondShortagePopup(Action? callback) => Notice(Texts(60401001, 60402001, 60403001, 60404001), callback);
    public static Popup? OpenRhythmPointShortagePopup(Action? callback) => Notice(Texts(60401001, 60402001, 60403002, 60404001), callback);
    public static Popup? OpenQuorvaCoinShortagePopup(Action? callback) => Notice(Texts(60401001, 60402001, 21600002, 60404001), callback);
    public static Popup? OpenHeadphoneShortagePopup(Action? callback) => Notice(Texts(60401001, 60402001, 60403003, 60404001), callback);

    // With a way to the store.

    public static Popup? OpenDiamondShortagePopup2(Action<Popup.Result>? callback) =>
        OpenPopup(N2, Texts(60401001, 60402001, 60403001, 60404001, 60204002), Whole(callback));

    /// <summary>
    /// The callback takes the Popup.Result, unlike that of the plain notice above, so the caller
    /// learns how the player answered and decides what follows.
    /// </summary>
    public static Popup? OpenRhythmPointShortagePopup2(Action<Popup.Result>? callback) =>
        OpenPopup(N2, Texts(60401001, 60402001, 60403002, 60404001, 60204002), Whole(callback));

    public static Popup? OpenBuyFailedByInvenFullPopup(Action? callback) => Notice(Texts(60401001, 60402001, 60403004, 60404001), callback);
    public static Popup? OpenBuyFailedByMaxCardInvenExpandPopup(Action? callback) => Notice(Texts(60401001, 60402001, 60403005, 60404001), callback);
    public static Popup? OpenItemUpdatePopup(Action? callback) => Notice(Texts(60401001, 60402001, 21700020, 60404001), callback);
    public static Popup? OpenDisableSendGift(Action? callback) => Notice(Texts(60401001, 60402001, 60403006, 60404001), callback);
    /// <summary>
    /// The first, second and last codes are those of OpenBuySucceedPopup; only the message differs.
    /// </summary>
    public static Popup? OpenSucceedBuyProfilePopup(Action? callback) => Notice(Texts(60301001, 60302001, 40504005, 60304001), callback);
    public static Popup? OpenCannotBuyProfilePopup(Action? callback) => Notice(Texts(150001001, 60702001, 40504006, 60304001), callback);

    public static void OpenInventoryFullPopup(Action? callback) =>
        OpenPopup("Custom/Popup_Inventory_Full", Texts(100601001, 100602001, 100603001, 100604001), (_, _) =>
        {
            // Cleared on the answer, not on opening, and before the callback, so that code run
            // from there already finds the flag down. Which answer was given makes no difference.
            Client.exceedMaxCardInventory = false;
            callback?.Invoke();
        });

    public static void OpenUnAvailableCard(Action<bool>? callback) => OpenNoticePopup(MakeSimplePopupParam(100), callback);

    public static Popup? OpenStoreDetailPopup(string text, Action? callback) => Notice(StoreDetail(text), callback);

    /// <summary>The text is seen only once it has its place.</summary>
    public static Popup? OpenPopupStoreDetailPopup(string text, Action? callback)
    {
        // The last argument reveals the message later, while the lines below hide it first. This
        // order holds only if that delegate runs after OpenPopup has returned: an earlier true
        // would be overwritten by the false, and the message would stay hidden.
        Popup? popup = OpenPopup(N1, StoreDetail(text), Plain(callback), null, static popup => popup.VisibleMessage = true);
        if (popup != null)
            popup.VisibleMessage = false;

        return popup;
    }

    static Popup.Params StoreDetail(string text)
    {
        // The 0 only fills the message's place, because the text comes ready-made from the caller
        // and is set on the next line.
        Popup.Params p = Texts(63201001, 63202001, 0, 63204001);
        p.message = text;
        return p;
    }

    public static Popup? OpenPointRewardItemDetail(int messageCode, Action? callback) =>
        Notice(Texts(40701001, 181470002, messageCode, 21600000), callback);

    public static Popup? OpenMonthlyAchievementPopup(Action? callback) => Notice(MakeSimplePopupParam(86), callback);
    public static Popup? OpenGetRecordErrorPopup(Action? callback) => Notice(MakeSimplePopupParam(89), callback);
    public static Popup? GetUserInfoFailedPopup(Action? callback) => Notice(MakeSimplePopupParam(2055), callback);
    public static Popup? GetUserCardbookInfoFailedPopup(Action? callback) => Notice(MakeSimplePopupParam(2056), callback);
    public static Popup? InventoryThemeEquipFailedPopup(Action? callback) => Notice(MakeSimplePopupParam(2057), callback);
    public static Popup? InventoryAllUnEquipFailedPopup(Action? callback) => Notice(MakeSimplePopupParam(2058), callback);
    public static Popup? InventoryLockFailedPopup(Action? callback) => Notice(MakeSimplePopupParam(2059), callback);

    public static Popup? OpenLiveThemeLivePhotoLoadFailPopup(Action? callback)
    {
        // Notice can't serve here, as it fixes the layout. This popup names its own, and sets both
        // flags before the parameters are handed over.
        Popup.Params p = MakeSimplePopupParam(99);
        (p.foremost, p.useBlind) = (true, true);
        return OpenPopup("System/Popup_Notice_Blind_1Btn", p, Plain(callback));
    }

    // Arena and microphones. Those without texts show an empty notice.

    public static Popup? OpenArenaIsNotProgress(string msg, Action? callback) => OpenLocalePopup(82, msg, _ => callback?.Invoke());
    /// <summary>
    /// The locale popup answers with a bool, which the lambda drops: the callback runs after true
    /// and false alike.
    /// </summary>
    public static Popup? OpenArenaEnterEndTimePopup(Action? callback) => OpenLocalePopup(78, _ => callback?.Invoke());
    public static Popup? OpenArenaEndCalculatingPopup(Action? callback) => Notice(Texts(60601001, 60602001, 60603003, 60604001), callback);
    public static Popup? OpenFailedEntryArenaConditionPopup(ArenaWeeklyClass arena, Action? callback) => Notice(new Popup.Params(), callback);
    public static Popup? OpenSucceedRecieveFreeMicPopup(int mic, Action? callback) => Notice(new Popup.Params(), callback);
    public static Popup? OpenNotEnteredArenaTimePopup(Action? callback) => Notice(new Popup.Params(), callback);
    public static Popup? OpenNotATimeReceiveFreeMICPopup(Action? callback) => Notice(new Popup.Params(), callback);
    public static Popup? OpenAlreadyReceivedFreeDailyMICPopup(Action? callback) => Notice(new Popup.Params(), callback);
    public static Popup? OpenMicShortagePopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenGetMusicBattleInfoFailedPopup(Action? callback) => Notice(WithoutIcon(2209), callback);
    public static Popup? OpenNotMatchDayPopup(Action? callback) => Notice(WithoutIcon(2207), callback);
    public static Popup? OpenNotOpenMusicBattlePopup(Action? callback) => Notice(WithoutIcon(2206), callback);
    public static Popup? OpenNotPlayTimePopup(Action? callback) => Notice(WithoutIcon(2205), callback);
    public static Popup? OpenMusicBattlePlayCountExceedPopup(Action? callback) => Notice(WithoutIcon(2213), callback);
    public static Popup? OpenMusicBattleEndSeasonPopup(Action? callback) => Notice(WithoutIcon(2204), callback);
    public static Popup? OpenMusicBattleRewardInfoPopup(Action? callback) => Notice(WithoutIcon(2203), callback);
    public static Popup? OpenMusicBattleJoinDenied(Action? callback) => Notice(Texts(0, 185000601, 185001210, 185000903), callback);

    /// <summary>
    /// Takes the parameters of a popup code and clears only the icon, so the texts stay as
    /// MakeSimplePopupParam made them.
    /// </summary>
    static Popup.Params WithoutIcon(int code)
    {
        Popup.Params p = MakeSimplePopupParam(code);
        p.icon = null;
        return p;
    }

    /// <summary>
    /// The plain notices meet here, so a change of layout or callback handling reaches them
    /// together. The callback has no parameter and can't tell how the popup was answered.
    /// </summary>
    static Popup? Notice(Popup.Params p, Action? callback) => OpenPopup(N1, p, Plain(callback));
}
