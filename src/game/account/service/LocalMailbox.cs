using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>The local server doesn't send mail, but shows it on a web page. Popups that speak of mail have a button to open it.</summary>
static class LocalMailbox
{
    public static bool IsThere => ServiceSettings.MailboxAddress.Length > 0;

    static string Caption => Say(LocaleCodes.LOCAL_MAILBOX_OPEN);

    static void Open() => UriExecuteControl.OpenUrlSafe(ServiceSettings.MailboxAddress, external: false);

    public static SceneObject Button()
    {
        Button button = Buttons.Make(ButtonLook.Secondary, Caption, 220, 44, "i-mail").Named("BtnMailbox");
        button.Clicked += static () =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            Open();
        };
        return button.Object;
    }

    /// <summary>Shows a stock message that says where a mail was sent.</summary>
    public static void TellSent(int popupCode, string address, Action then)
    {
        if (!IsThere || LocalePopupControl.Find(popupCode) is not { } row)
        {
            ViewControl.OpenLocalePopupMessageFormat(popupCode, address, _ => then());
            return;
        }

        ViewControl.OpenNoticePopup(new Popup.Params
        {
            icon = row.Icon, title = row.Title, message = LocaleText.Fill(row.GetMessage(0), address),
            btnCancelText = row.GetButton(0), btnOkText = Caption,
        }, opens =>
        {
            then();
            if (opens)
                Open();
        });
    }
}
