/*
 * Upgrades the current account to a membership. Open turns existing members away with a notice and
 * otherwise opens SignUpPopup with an address and two password fields, which Check judges. Once
 * confirmed, RequestChangeMembership sends them; a refusal goes back to the form, and success
 * leads through ShowGift to the form's OnOk, which gives Open's callback its true.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Turns the player into a member with an e-mail address and a password, and shows the card pack that is the reward.</summary>
public static class SignUpAssist
{
    /// <summary>
    /// These are positions in the lists that Open fills, where the address is field 0 and is read
    /// through InputString. Reordering the fields means changing these as well.
    /// </summary>
    const int Password = 1, Repeated = 2;

    /// <summary>
    /// The button text in texts doesn't last: SignUpPopup sets its own for the page it shows. The
    /// texts in failed serve several refusals, with Saying putting in another message where needed.
    /// </summary>
    static readonly NoticeTexts
        texts = new(SIGN_UP_POP_ICON, SIGN_UP_POP_TITLE, 0, SIGN_UP_CONFIRM_POP_BTN1),
        done = new(SIGN_UP_POP_ICON, SIGN_UP_POP_TITLE, SIGN_UP_RESULT_POP_MSG, SIGN_UP_RESULT_POP_BTN1),
        failed = new(FAILED_EMAIL_POP_ICON, SIGN_UP_POP_TITLE, SIGN_UP_FAIL_POP_MSG1, FAILED_EMAIL_POP_BTN1),
        alreadyMember = new(SIGN_UP_POP_DUPLICATE_ICON, SIGN_UP_POP_DUPLICATE_TITLE, SIGN_UP_POP_DUPLICATE_MSG, SIGN_UP_POP_DUPLICATE_BTN1);

    /// <param name="callback">Gets true if the player is a member now and has seen the pack.</param>
    public static void Open(Action<bool>? callback)
    {
        if (LoginControl.IsMembership)
        {
            // No request is made here, and the callback gets the notice's own answer.
            ViewControl.OpenNoticePopup(alreadyMember.ToParams(), callback);
            return;
        }

        ViewControl.OpenPopup<SignUpPopup>(texts.Into(new AccountFormPopup.Params
        {
            headers = [SIGN_UP_INPUT_POP_EMAIL_HEADER, SIGN_UP_INPUT_POP_PASSWORD_HEADER, SIGN_UP_INPUT_POP_RETYPE_PASSWORD_HEADER],
            defaultInputValues =
            [
                new(0, "", Say(EXAMPLE_TEXT_EMAIL)), Forms.PasswordField(EXAMPLE_TEXT_PASSWORD),
                Forms.PasswordField(EXAMPLE_TEXT_PASSWORD),
            ],
            recycle = false,
        }).Checked(Check, RequestChangeMembership), (_, result) => callback?.Invoke(result.isOk));
    }

    public static void OpenServerErrorPopup(Action callback) => ViewControl.OpenNoticePopup(failed.ToParams(), _ => callback());

    static void Check(AccountFormPopup form)
    {
        string address = form.InputString;
        string password = form.GetInputString(Password);
        string repeated = form.GetInputString(Repeated);
        // The address comes first, so "ann" is reported even while the passwords are blank. A
        // blank field then ends the check without a fault, so that a half-filled form isn't called
        // a mismatch.
        if (address.Length > 0 && !address.IsValidEmail(StringExtension.EmailType.Regular))
            form.Judge(VERIFY_TEXT_EMAIL_NOT_VALID);
        else if (address.Length == 0 || password.Length == 0 || repeated.Length == 0)
            form.Judge(0);
        else if (password != repeated)
            form.Judge(VERIFY_TEXT_PASSWORD_NOT_MATCH);
        else if (!Forms.IsPasswordLength(password))
            form.Judge(VERIFY_TEXT_PASSWORD_LENGTH_NOT_VALID);
        else
            form.Judge(0);
    }

    static void RequestChangeMembership(AccountFormPopup form) => LoginControl.ChangeAuth(
        AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, form.InputString, form.GetInputString(Password),
        LoadingIndicator.Until((int code, List<RecentProvide>? granted) =>
        {
            switch ((ResponseCode)code)
            {
                case ResponseCode.OK:
                    // OnOk is handed on instead of called, so the form doesn't report success
                    // until the reward has been shown. A missing list becomes an empty one, and
                    // the player still gets the notice of success.
                    ShowGift(ProvideControl.CreateList(granted) ?? [], form.OnOk);
                    break;
                case ResponseCode.INVALID_EMAIL_EXPRESSION:
                    Forms.Refuse(form, failed.ToParams());
                    break;
                case ResponseCode.ALREADY_USED_AUTH_INFO:
                    Forms.Refuse(form, Forms.AddressTaken(failed, form.InputString));
                    break;
                // In this call the code is shown as a bad address, whereas LeaveAssist takes the
                // same code for a wrong password or name.
                case ResponseCode.AUTH_PROVIDER_FAIL:
                    Forms.Refuse(form, failed.Saying(VERIFY_TEXT_EMAIL_NOT_VALID).ToParams());
                    break;
                default:
                    ApiExceptControl.Except(0, null);
                    break;
            }
        }));

    /// <summary>Shows the reward even if the card book's call fails, since the player is a member in any case.</summary>
    static void ShowGift(List<ProvideControl.Data> granted, Action then) => CardBookControl.RegistWithProvideList(
        granted,
        LoadingIndicator.Until(_ => ViewControl.OpenNoticePopup(done.ToParams(), _ =>
            ProvideControl.Show(granted, ProvideControl.Param.NewCards with { type = ProvideControl.TYPE.All }, _ => then()))),
        "", ignoreGradeup: false);
}
