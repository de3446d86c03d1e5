/*
 * Runs the account details popup from opening to saving. Open shows it with the current mailing
 * choice and handles its two events while it is up. When it closes, a changed choice goes through
 * Save, and otherwise the caller's callback runs at once. MailReset asks for a password mail while
 * the popup is hidden, then brings it back.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Accounts.QuorvaAccountInfoUpdatePopup;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Lets the owner of one of the maker's accounts choose whether news are mailed, and ask for a new password.</summary>
public static class QuorvaAccountInfoUpdateAssist
{
    static readonly NoticeTexts texts = new(
        0, QUORVA_ACCOUNT_QUORVA_INFO_UPDATE_TITLE, QUORVA_ACCOUNT_QUORVA_INFO_UPDATE_CONTEXT, QUORVA_ACCOUNT_OK, QUORVA_ACCOUNT_CANCEL);

    public static void Open(Action callback)
    {
        // The lambdas below share this local: the EMAIL event overwrites it, and the closing
        // handler compares it with GetMailing. Switching the box off and on again therefore sends
        // no request.
        bool wantsNews = QuorvaAccountControl.GetMailing();
        PopupParams p = texts.Into(new PopupParams
        {
            useBtnX = false, initToggleValue = wantsNews,
            emailReceiveContext = Say(QUORVA_ACCOUNT_EMAIL_RECEIVE_CONTEXT2),
            passwordResignText = Say(QUORVA_ACCOUNT_QUORVA_INFO_PASSWORD_RESIGN),
        });
        ViewControl.OpenPopup<QuorvaAccountInfoUpdatePopup>(p, (_, result) =>
        {
            if (result.isOk && wantsNews != QuorvaAccountControl.GetMailing())
                Save(wantsNews, callback);
            else
                callback();
        }, popup =>
        {
            popup.OnPress(EVENT.EMAIL, (bool isOn) => wantsNews = isOn);
            popup.OnPress(EVENT.PASSWORD_RESIGN, () => MailReset(popup));
        });
    }

    /// <summary>
    /// Either outcome ends in the callback: after a success it waits until the player closes the
    /// notice, after a failure it runs directly.
    /// </summary>
    static void Save(bool wantsNews, Action then) => QuorvaAccountControl.UpdateInfo(LoginControl.LoginAccessToken, wantsNews, isSaved =>
    {
        if (isSaved)
            ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_INFO_UPDATE_SUCCESS, _ => then());
        else
            then();
    });

    static void MailReset(Popup popup)
    {
        string email = QuorvaAccountControl.GetEmail();
        // The popup is hidden, not closed, while the request runs. Both outcomes lead to
        // ShowIfOpen once their message is dealt with.
        popup.Hide();
        QuorvaAccountControl.FindPassword(email, NetworkControl.Region, isSent =>
        {
            if (isSent)
                LocalMailbox.TellSent(PopupCodes.QUORVA_ACCOUNT_PASSWORD_RESIGN_SUCCESS, email, popup.ShowIfOpen);
            else
                ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_PASSWORD_RESIGN_FAIL, _ => popup.ShowIfOpen());
        }, isNotice: false);
    }
}
