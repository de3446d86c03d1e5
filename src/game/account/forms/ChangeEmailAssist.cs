using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Lets a member sign in with another address.</summary>
public static class ChangeEmailAssist
{
    const int Address = 0, Password = 1;

    static readonly NoticeTexts
        texts = new(CHANGE_EMAIL_POP_ICON, CHANGE_EMAIL_POP_TITLE, 0, CHANGE_EMAIL_POP_BTN1),
        changed = new(SUCCEED_EMAIL_POP_ICON, CHANGE_EMAIL_POP_TITLE, SUCCEED_EMAIL_POP_MSG, SUCCEED_EMAIL_POP_BTN1),
        refused = new(FAILED_EMAIL_POP_ICON, CHANGE_EMAIL_POP_TITLE, FAILED_EMAIL_POP_MSG_INCORRECT, FAILED_EMAIL_POP_BTN1);

    public static void Open(Action<bool> callback)
    {
        AccountFormPopup.Params form = texts.Into(new AccountFormPopup.Params
        {
            headerEmail = CHANGE_EMAIL_POP_TEXT_EMAIL_OLD_HEADER,
            headers = [CHANGE_EMAIL_POP_TEXT_EMAIL_HEADER, CHANGE_EMAIL_POP_TEXT_PASSWORD_HEADER],
            defaultInputValues = [new(0, "", Say(EXAMPLE_TEXT_EMAIL)), Forms.PasswordField(EXAMPLE_TEXT_PASSWORD)],
        }).Checked(Check, Send);
        ViewControl.OpenPopup("Custom/Popup_Info_ChangeEmail", form, (_, result) => callback(result.isOk));
    }

    static void Check(AccountFormPopup form)
    {
        (string address, string password) = (form.GetInputString(Address), form.GetInputString(Password));
        if (address.Length > 0 && !address.IsValidEmail(StringExtension.EmailType.Regular))
            form.Judge(VERIFY_TEXT_EMAIL_NOT_VALID, Address);
        else if (address.Length > 0 && password.Length > 0 && !Forms.IsPasswordLength(password))
            form.Judge(VERIFY_TEXT_PASSWORD_LENGTH_NOT_VALID, Password);
        else
            form.Judge(0);
    }

    static void Send(AccountFormPopup form) => LoginControl.ChangeEmail(
        form.GetInputString(Address), form.GetInputString(Password), LoadingIndicator.Until(code =>
    {
        switch ((ResponseCode)code)
        {
            case ResponseCode.OK:
                Forms.Succeed(form, changed);
                break;
            case ResponseCode.INVALID_EMAIL_EXPRESSION:
                Forms.Refuse(form, refused.Saying(VERIFY_TEXT_EMAIL_NOT_VALID).ToParams(), Password);
                break;
            case ResponseCode.ALREADY_USED_AUTH_INFO:
                Forms.Refuse(form, Forms.AddressTaken(refused, form.GetInputString(Address)), Password);
                break;
            case ResponseCode.AUTH_PROVIDER_FAIL:
                Forms.Refuse(form, refused.ToParams(), Password);
                break;
            default:
                Forms.Fail(form, code);
                break;
        }
    }));
}
