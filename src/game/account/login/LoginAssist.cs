/*
 * Offers two sign-in forms built by the same Form method. OpenLogin sends the address and password
 * itself through RequestMemberLogin and reports success once the player is signed in, whereas
 * OpenQuorvaAccountLogin checks the lengths and hands the id and password to its caller. Start
 * keeps the caller's callback in Instance until Complete takes it out. The links for forgotten
 * data open a web page or a loop of popups that has the service send a mail.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>The forms to sign in with a password: as a member, or with an account of the maker's service.</summary>
public sealed class LoginAssist
{
    /// <param name="userData1">The id that was typed for an account. Empty for a membership, which is signed in by then.</param>
    public delegate void CompleteCallback(bool isOk, string userData1, string userData2);

    CompleteCallback? completeCallback;

    public static LoginAssist? Instance { get; private set; }

    /// <param name="isQuorvaAccount">Whether e-mail addresses are checked by the rules of the maker's service.</param>
    public static void OpenLogin(bool isQuorvaAccount, CompleteCallback callback)
    {
        Start(callback);
        // The flag chooses the rule for addresses here, and in RequestMemberLogin it also decides
        // whether the success notice is shown.
        StringExtension.EmailType type = isQuorvaAccount ? StringExtension.EmailType.Quorva : StringExtension.EmailType.Regular;
        LoginPopup.Params p = Form(LocaleCodes.EXAMPLE_TEXT_EMAIL, LoginControl.PasswordMaxLength, (popup, _) => CheckMember(popup, type));
        p.headerEmail = Say(LocaleCodes.LOGIN_POP_TEXT_EMAIL_HEADER);
        p.onClickedForgotPwHandler = OnClickedForgotPassword;
        // The request runs while the form is still open, and OnOk follows after success. A true
        // result therefore means that the player is signed in, and the texts needn't be passed on.
        p.tryConfirmCallback = Forms.Sends(popup => RequestMemberLogin(popup, isQuorvaAccount));
        OpenPopup<LoginPopup>(p, static (_, result) => Complete(result.isOk, "", ""));
    }

    public static void OpenQuorvaAccountLogin(CompleteCallback callback)
    {
        Start(callback);
        // These locals follow the fields, as the handler below rewrites them at each change. They
        // are handed on even if the player cancels, so the caller has to look at isOk first.
        string id = "", password = "";
        LoginPopup.Params p = Form(LocaleCodes.QUORVA_ACCOUNT_ID_DEFAULT_TEXT, LoginControl.QuorvaAccountPassword_MaxLength, (popup, _) =>
        {
            (id, password) = (popup.GetInputString(0), popup.GetInputString(1));
            // The ranges here are those of the service's accounts, and the password's lower limit
            // is the one for old passwords. Members' passwords go through Forms.IsPasswordLength
            // instead.
            popup.BtnOkEnable = id.IsValidID(LoginControl.QuorvaAccountID_MinLength, LoginControl.QuorvaAccountID_MaxLength)
                && password.IsValidLength(LoginControl.QuorvaAccountPassword_MinOldLength, LoginControl.QuorvaAccountPassword_MaxLength);
        });
        p.isQuorvaAccountSet = true;
        p.headerID = Say(LocaleCodes.QUORVA_ACCOUNT_HEADER_ID);
        p.idMaxLength = LoginControl.QuorvaAccountID_MaxLength;
        p.passwordMaxLength = LoginControl.QuorvaAccountPassword_MaxLength;
        p.verifyID = Say(LocaleCodes.QUORVA_ACCOUNT_LOGIN_ID_FAIL);
        p.verifyPW = Say(LocaleCodes.QUORVA_ACCOUNT_LOGIN_PW_FAIL);
        p.onClickedForgotPwHandler = OnClickFindIDPW;
        OpenPopup<LoginPopup>(p, (_, result) => Complete(result.isOk, id, password));
    }

    /// <summary>
    /// An instance left from an unfinished form is used again, and the new callback replaces the
    /// old one.
    /// </summary>
    static void Start(CompleteCallback callback) => (Instance ??= new LoginAssist()).completeCallback = callback;

    static void Complete(bool isOk, string userData1, string userData2)
    {
        // Instance is emptied before the callback runs, so the callback can open another form.
        // With no form under way, nothing is invoked.
        CompleteCallback? callback = Instance?.completeCallback;
        Instance = null;
        callback?.Invoke(isOk, userData1, userData2);
    }

    /// <summary>
    /// Field 0 is the address or id and field 1 the password; the other methods rely on this order.
    /// Both fields share one change handler, because whether OK is allowed depends on the two
    /// together.
    /// </summary>
    static LoginPopup.Params Form(int firstHint, int passwordLimit, Action<InputPopup, string> changed) =>
        Notices.SignIn.Into(new LoginPopup.Params
        {
            headerPassword = Say(LocaleCodes.LOGIN_POP_TEXT_PASSWORD_HEADER),
            forgotText = Say(LocaleCodes.FORGET_PASSWORD),
            isAutoDisableIfEmpty = true,
            defaultInputValues =
            [
                new(0, "", Say(firstHint)),
                new(passwordLimit, "", Say(LocaleCodes.EXAMPLE_TEXT_PASSWORD)),
            ],
            updateCallback = [changed, changed],
            endEditCallback = [static (popup, text) => Filter(popup, 0, text), static (popup, text) => Filter(popup, 1, text)],
        });

    static void Filter(InputPopup popup, int index, string text) => popup.SetInputString(index, InputControl.Filtering(text));

    static void CheckMember(InputPopup popup, StringExtension.EmailType type)
    {
        (string email, string password) = (popup.GetInputString(0), popup.GetInputString(1));
        // The first fault wins, and blank fields aren't reported. A blank address gives 0 even if
        // the password is too short, and a valid address with a blank password gives 0 as well, so
        // 0 doesn't mean that the form is complete.
        int fault = email.Length == 0 ? 0
            : !email.IsValidEmail(type) ? LocaleCodes.VERIFY_TEXT_EMAIL_NOT_VALID
            : password.Length > 0 && !Forms.IsPasswordLength(password) ? LocaleCodes.VERIFY_TEXT_PASSWORD_LENGTH_NOT_VALID
            : 0;
        Forms.Judge(popup, fault);
    }

    static void RequestMemberLogin(InputPopup form, bool isQuorvaAccount)
    {
        (string email, string password) = (form.GetInputString(0), form.GetInputString(1));
        LoadingIndicator.Active();
        LoginControl.Login(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, email, password, isAutoLogin: false, (result, list) =>
        {
            // This comes before the switch, so the loading indicator ends whatever the result.
            LoadingIndicator.Complete();
            switch ((ResponseCode)result)
            {
                case OK:
                    // The rewards come first, and the form's OnOk last. With an account of the
                    // service, the success notice in between is left out.
                    LoginControl.ShowRewards(list, isQuorvaAccount ? form.OnOk : () => OpenLoginSuccessPopup(form.OnOk));
                    break;
                case IapExcept:
                    // Both buttons of this notice reset the game, as the answer is ignored.
                    OpenIapRecoveryFaieldPopup(static _ => SystemControl.Reset(), showCancelButton: true);
                    break;
                case NOT_EXIST_USER:
                    OpenLoginUserNotFoundPopup(AskAgain);
                    break;
                case AUTH_PROVIDER_FAIL:
                    OpenLoginAuthFailedPopup(AskAgain);
                    break;
                default:
                    ApiExceptControl.Except(0, null);
                    break;
            }
        });

        // After a refusal the form comes back with the address kept and the password blank, so
        // just the password has to be typed again.
        void AskAgain()
        {
            form.Show();
            form.SetInputString(1, "");
        }
    }

    static void OnClickedForgotPassword(LoginPopup form)
    {
        SoundFx.Play(Content.AssetControl.SOUND_SELECT);
        // A missing resource, a null address and an empty one all fail this pattern, and the click
        // then does nothing beyond its sound.
        if (ExtraResourceControl.Find(ExtraResourceCodes.FORGOT_PASSWORD_WEB_PAGE)?.Url is not { Length: > 0 } page)
            return;

        UriExecuteControl.OpenUrlSafe(page, external: false, 0.5f, resultAction: null, UriExecuteControl.MakeWay(form));
    }

    /// <summary>The owner of an account may have forgotten the id or the password. The service mails either of them.</summary>
    static async void OnClickFindIDPW(LoginPopup form)
    {
        SoundFx.Play(Content.AssetControl.SOUND_SELECT);
        form.Hide();
        Popup.Result choice;
        // The choice comes back until a mail was sent or the player cancels it. For example,
        // picking the id and then closing the address popup makes GetsMail return false, so the
        // choice opens again; a password mail that is sent returns true and ends the loop.
        do
        {
            choice = await Ask<FindQuorvaAccountInfoPopup>(Notices.FindAccount.Into(new FindQuorvaAccountInfoPopup.BtnParams
            {
                idText = Say(LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_ID),
                pwText = Say(LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_PW),
            }));
        }
        while (choice.isOk && !await GetsMail(choice.selectedButtonIndex == FindQuorvaAccountInfoPopup.IdChoice));

        // The sign-in form was hidden during the loop and returns after a sent mail as well as
        // after a cancellation.
        form.Show();
    }

    /// <summary>Asks for the account's e-mail address, and has the id or the password sent there.</summary>
    /// <returns>Whether the mail was sent.</returns>
    static async Task<bool> GetsMail(bool wantsId)
    {
        int title = wantsId ? LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_ID : LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_PW;
        // The with expression makes a copy, so the shared FindAccount texts keep their title.
        NoticeTexts texts = (Notices.FindAccount with { Title = title }).Saying(LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_EMAIL_MESSAGE);
        Popup.Result entry = await Ask<EmailInputPopup>(texts.ToParams());
        // EmailInputPopup puts the address first in its user data. Missing or empty data counts as
        // a cancellation.
        if (!entry.isOk || entry.userData is not [var email, ..])
            return false;

        string region = NetworkControl.Region;
        bool isSent = await Callback.Of<bool>(wantsId
            ? done => QuorvaAccountControl.FindID(email, region, done)
            : done => QuorvaAccountControl.FindPassword(email, region, done, isNotice: true));
        // The notice is awaited, so the sign-in form doesn't return before the player has closed
        // it. If nothing was sent, there is no such notice and the caller asks again.
        if (isSent)
            await Callback.Of(done => LocalMailbox.TellSent(
                wantsId ? PopupCodes.QUORVA_ACCOUNT_FIND_EMAIL : PopupCodes.QUORVA_ACCOUNT_FIND_PASSWORD, email, done));
        return isSent;
    }

    /// <summary>Tells the player that a purchase was paid but could not be delivered.</summary>
    public static Popup? OpenIapRecoveryFaieldPopup(Action<bool> callback, bool showCancelButton) =>
        OpenNoticePopup(Notices.PurchaseNotRecovered
            .WithCancel(showCancelButton ? LocaleCodes.FAILED_IAP_RECOVERY_INCOMPLETE_PURCHASE_EXCEPT_BTN2 : 0).ToParams(), callback);

    /// <summary>
    /// The callback runs however the notice is closed, which matters because the form's OnOk
    /// depends on it.
    /// </summary>
    public static Popup? OpenLoginSuccessPopup(Action callback) =>
        OpenNoticePopup(Notices.SignedIn.ToParams(), _ => callback());

    public static Popup? OpenLoginUserNotFoundPopup(Action callback) =>
        OpenNoticePopup(Notices.SignInFailed.ToParams(), _ => callback());

    /// <summary>The text is that of <see cref="OpenLoginUserNotFoundPopup"/>, so it doesn't reveal which addresses exist.</summary>
    public static Popup? OpenLoginAuthFailedPopup(Action callback) => OpenLoginUserNotFoundPopup(callback);
}
