using Glimmerix.Lobby;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Popups that nothing opens yet.</summary>
public static partial class ViewControl
{
    public static Action OpenCardBook() => openCardBook;

    public static Action OpenLiveThemeBook() => openLiveThemeBook;

    public static Popup? OpenPointRewardItemDetail(int messageCode, Action? callback) =>
        Notice(Notices.PointRewardDetail.Saying(messageCode).ToParams(), callback);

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

    public static Popup? OpenBuyFailedByIAPMarketWithMessagePopup(string? message, Action? callback)
    {
        var p = Notices.PaymentFailed.ToParams();
        p.message = LocaleText.Fill(LocaleCodes.FAILED_IAP_POP_MSG_3RD, message);
        return Notice(p, callback);
    }

    public static Popup? OpenBuyFailedFromChannelPopup(Action? callback) => Notice(Notices.PaymentChannelFailed.ToParams(), callback);

    public static Popup? OpenIapRetryPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(N2, Notices.PaymentRetry.ToParams(), callback);

    /// <summary>Clears the screen for a message that nothing may come before.</summary>
    public static void HideTopViewAndLobbyButton()
    {
        TopViewControl.Instance?.HideSceneLayout();
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby)
            SceneControl.SceneObject.Live()?.Get<LobbyView>()?.SetMenuButton(false);
        PopupRoot.Instance?.HideAllPopup();
    }
}
