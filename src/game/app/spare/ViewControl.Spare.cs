/*
 * Opens notices about the arena, free microphones, purchases and the connection. Most methods only
 * choose the parameters and hand them to a shared opener such as Notice, OpenPopup or
 * OpenWhenIdle, whose nullable popup they return. The store complaints at the end take a longer
 * way: Complaint turns a locale code into text and passes it to the purchase-failure popup, which
 * fills it into a general sentence.
 */
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Popups that nothing opens yet.</summary>
public static partial class ViewControl
{
    /// <summary>
    /// Returns the action without running it, so calling this alone opens nothing; the caller has
    /// to invoke the result.
    /// </summary>
    public static Action OpenCardBook() => openCardBook;

    public static Action OpenLiveThemeBook() => openLiveThemeBook;

    /// <summary>
    /// The popup's result is discarded, so the callback runs in the same way whatever the player
    /// answered.
    /// </summary>
    public static Popup? OpenArenaEnterEndTimePopup(Action? callback) =>
        OpenLocalePopup(PopupCodes.CAN_NOT_ENTER_ARENA_TIME_POPUP, _ => callback?.Invoke());

    public static Popup? OpenArenaEndCalculatingPopup(Action? callback) =>
        Notice(Notices.PaymentFailed.Saying(LocaleCodes.FAILED_IAP_POP_MSG_3RD).ToParams(), callback);

    public static Popup? OpenSucceedRecieveFreeMicPopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenNotEnteredArenaTimePopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenNotATimeReceiveFreeMICPopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenAlreadyReceivedFreeDailyMICPopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenMicShortagePopup(Action? callback) => Notice(new Popup.Params(), callback);

    public static Popup? OpenBuyFailedByIAPMarketPopup(Action? callback) => Notice(Notices.PaymentFailed.ToParams(), callback);

    /// <summary>
    /// Takes the parameters of PaymentFailed and then overwrites only the message, so the rest of
    /// the notice stays as it was defined. The order matters: the message can only be replaced once
    /// ToParams has made the object.
    /// </summary>
    public static Popup? OpenBuyFailedByIAPMarketWithMessagePopup(string? message, Action? callback)
    {
        var p = Notices.PaymentFailed.ToParams();
        p.message = LocaleText.Fill(LocaleCodes.FAILED_IAP_POP_MSG_3RD, message);
        return Notice(p, callback);
    }

    public static Popup? OpenBuyFailedFromChannelPopup(Action? callback) => Notice(Notices.PaymentChannelFailed.ToParams(), callback);

    /// <summary>
    /// Passes the result callback on unchanged, because the caller needs the player's answer to
    /// know whether to retry.
    /// </summary>
    public static Popup? OpenIapRetryPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(N2, Notices.PaymentRetry.ToParams(), callback);

    /// <summary>A notice without a retry: the player can only go back.</summary>
    public static Popup? OpenNetworkNotConnectedIrreduciblePopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Notices.Offline.WithOk(LocaleCodes.NET_NOT_CONNECT_POP_BTN2).ToParams(), callback);

    /// <summary>
    /// Plain adapts the simple Action to the result callback that OpenPopup takes, and Detail joins
    /// the code and the optional comment for the notice.
    /// </summary>
    public static Popup? OpenGetDataFailedPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Notices.LoadFailed.WithDetail(Detail(code, comment)), Plain(callback));

    public static Popup? OpenLoginSessionExpiredPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Notices.SessionExpired.WithDetail(Detail(code, comment)), Plain(callback));

    public static Popup? OpenDebugPopup(string text1, string text2, string text3, Popup.OnResultCallback? callback)
    {
        // Logged before the popup is asked for, so the three texts are on record even when no
        // popup comes back.
        Log.Warning($"DEBUG_ERROR:\ntext1:\n{text1}\ntext2:\n{text2}\ntext3:\n{text3}");
        return OpenWhenIdle(
            "System/Popup_Debug_3Text",
            new Popup.Params { icon = "icon_fail", title = "DEBUG ERROR", messageList = [text1, text2, text3], btnOkText = "EXIT" },
            callback);
    }

    /// <summary>
    /// Title and button are fixed English texts that don't go through the locale, and str is shown
    /// as it is.
    /// </summary>
    public static Popup? OpenWarningCheckPopup(string str, Action? callback) =>
        OpenPopup(N1, new Popup.Params { title = "ERROR VALUE", message = str, btnOkText = "close" }, Plain(callback));

    // Errors of the platforms' stores.

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_BadJson(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_BAD_JSON, callback);

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_BadData(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_BAD_DATA, callback);

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidReceipt(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_INVALID_RECEIPT, callback);

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidSharedSecretKey(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_INVALID_SHARED_SECRET_KEY, callback);

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidReceiveServer(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_INVALID_RECEIPT_SERVER, callback);

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_Subscription(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_APPSTORE_SUBSCRIPTION, callback);

    public static Popup? OpenInAppPurchasePopup_IapGoogleExcept_GoogleIabV3AlreadyOwned(Action? callback) =>
        Complaint(LocaleCodes.FAILED_IAP_GOOGLEPLAY_ALREADY_OWN, callback);

    /// <summary>
    /// Two lookups are chained here. For bad JSON, Say turns FAILED_IAP_APPSTORE_BAD_JSON into a
    /// reason, and the popup then fills this reason into FAILED_IAP_POP_MSG_3RD. A new store error
    /// therefore needs only its own locale code.
    /// </summary>
    static Popup? Complaint(int message, Action? callback) => OpenBuyFailedByIAPMarketWithMessagePopup(Say(message), callback);
}
