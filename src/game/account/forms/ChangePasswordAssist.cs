using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Lets a member take another password.</summary>
public static class ChangePasswordAssist
{
    const int Current = 0, New = 1, Repeated = 2;

    static readonly NoticeTexts
        texts = new(CHANGE_PASSWORD_POP_ICON, CHANGE_PASSWORD_POP_TITLE, 0, CHANGE_PASSWORD_POP_BTN1),
        changed = new(SUCCEED_PASSWORD_POP_ICON, CHANGE_PASSWORD_POP_TITLE, SUCCEED_PASSWORD_POP_MSG, SUCCEED_PASSWORD_POP_BTN1),
        wrong = new(FAILED_PASSWORD_POP_ICON, CHANGE_PASSWORD_POP_TITLE, FAILED_PASSWORD_POP_MSG, FAILED_PASSWORD_POP_BTN1);

    public static void Open(Action<bool> callback)
    {
        AccountFormPopup.Params form = texts.Into(new AccountFormPopup.Params
        {
            headers = [CHANGE_PASSWORD_POP_TEXT_HEADER, CHANGE_PASSWORD_POP_TEXT_NEW_HEADER, CHANGE_PASSWORD_POP_TEXT_NEW_RE_HEADER],
            defaultInputValues = [.. Enumerable.Repeat(Forms.PasswordField(EXAMPLE_TEXT_PASSWORD), 3)],
        }).Checked(Check, Send);
        ViewControl.OpenPopup("Custom/Popup_Info_ChangePassword", form, (_, result) => callback(result.isOk));
    }

    static void Check(AccountFormPopup form)
    {
        string current = form.GetInputString(Current);
        string next = form.GetInputString(New);
        string repeated = form.GetInputString(Repeated);
        if (current.Length > 0 && !Forms.IsPasswordLength(current))
            form.Judge(VERIFY_TEXT_CURRENT_PASSWORD_LENGTH_NOT_VALID, Current);
        else if (current.Length == 0 || next.Length == 0)
            form.Judge(0);
        else if (!Forms.IsPasswordLength(next))
            form.Judge(VERIFY_TEXT_NEW_PASSWORD_LENGTH_NOT_VALID, New);
        else if (repeated.Length > 0 && repeated != next)
            form.Judge(VERIFY_TEXT_NEW_PASSWORD_NOT_MATCH, New, Repeated);
        else
            form.Judge(0);
    }

    static void Send(AccountFormPopup form) => LoginControl.ChangePassword(
        form.GetInputString(Current), form.GetInputString(New), LoadingIndicator.Until(code =>
    {
        if (code.IsOk)
            Forms.Succeed(form, changed);
        else if (code == (int)ResponseCode.AUTH_PROVIDER_FAIL)
            Forms.Refuse(form, wrong.ToParams(), Current);
        else
            Forms.Fail(form, code);
    }));
}
