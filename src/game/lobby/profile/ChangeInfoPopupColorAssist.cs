/*
 * Opens the colour popup and stores the two chosen colours one after the other. Open keeps the
 * current choice in two local variables that the popup's events overwrite; Confirm passes their
 * latest values to Store. Store hides the popup while the requests run, then closes it on success
 * or shows it again on failure.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Lets the player choose the two colours of the info card.</summary>
public static class ChangeInfoPopupColorAssist
{
    /// <summary>The number that is sent along when the changed value is a text.</summary>
    const int NoNumber = -2;

    static readonly NoticeTexts texts = new(0, NEW_INFO_POP_CHANGE_POPUP_COLOR, 0, EDIT_NICKNAME_POP_BTN_BUY, EDIT_NICKNAME_POP_BTN2);

    public static void Open(Action callback)
    {
        string top = UserControl.InfoPopupTopColor, bottom = UserControl.InfoPopupBottomColor;
        ChangeInfoPopupColorPopup.Params p = texts.Into(new ChangeInfoPopupColorPopup.Params
        {
            infoBasicParams = InfoAssist.GetInfoBasicParams(), initTopColorCode = top, initBottomColorCode = bottom,
        });
        // The callback runs when the popup closes, whether colours were stored or not, and is not
        // told which.
        ViewControl.OpenPopup<ChangeInfoPopupColorPopup>(p, (_, _) => callback(), popup =>
        {
            popup.OnPress(ChangeInfoPopupColorPopup.EVENT.ChangeMenuState, static () => { });
            popup.OnPress(ChangeInfoPopupColorPopup.EVENT.ChangeTopColor, (string code) => top = code);
            popup.OnPress(ChangeInfoPopupColorPopup.EVENT.ChangeBottomColor, (string code) => bottom = code);
            popup.OnPress(ChangeInfoPopupColorPopup.EVENT.Confirm, () => Store(popup, top, bottom));
        });
    }

    static void Store(Popup popup, string top, string bottom)
    {
        popup.Hide();
        LoadingIndicator.Active();
        // The bottom colour is sent only after the top one has succeeded; if the top one fails,
        // End gets that result at once.
        RequestChangeMyInfo(PlayerInfoCategory.InfoPopupTopColor, top, result =>
        {
            if (result.IsOk)
                RequestChangeMyInfo(PlayerInfoCategory.InfoPopupBottomColor, bottom, End);
            else
                End(result);
        });

        // The popup comes back before the result is looked at, so after a failure the player still
        // has it with the chosen colours.
        void End(int result)
        {
            LoadingIndicator.Complete();
            popup.Show();
            if (result.IsOk)
                popup.Close();
            else
                ApiExceptControl.Except(0, null);
        }
    }

    /// <summary>Sends a colour to the server, unless it is stored there already.</summary>
    public static void RequestChangeMyInfo(PlayerInfoCategory category, string value, Action<int> callback)
    {
        // An unchanged colour reports OK at once, before this method returns, so changing just the
        // bottom costs one request. Categories other than the top colour are compared with the
        // bottom colour. The codes are compared as text, so "2E4BC6" and "2e4bc6" count as
        // different.
        if (value == (category == PlayerInfoCategory.InfoPopupTopColor ? UserControl.InfoPopupTopColor : UserControl.InfoPopupBottomColor))
            callback((int)ResponseCode.OK);
        else
            UserControl.ChangeMyInfo(category, NoNumber, value, callback);
    }
}
