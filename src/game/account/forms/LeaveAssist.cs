/*
 * Runs the deletion of an account, from the confirming form to the server's answer. Open picks a
 * popup and its form: RegularForm has CheckPasswords judge two passwords, while NameForm has the
 * typed nickname compared on the device. Both forms end in Leave, which sends a credential and
 * turns the answer into success, a refusal or a failure. LeaveRegularPopup puts a warning before
 * its password fields, so its first OK sends nothing.
 */
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Deletes the account. To confirm it, members type their password twice, and all others their nickname.</summary>
public static class LeaveAssist
{
    static readonly NoticeTexts
        regular = new(
            LEAVE_REGUALR_POP_ICON, LEAVE_REGUALR_POP_TITLE, LEAVE_REGUALR_POP_WARNING_FULL,
            LEAVE_REGUALR_POP_BTN1, LEAVE_REGUALR_POP_BTN2),
        guest = new(LEAVE_GUEST_POP_ICON, LEAVE_GUEST_POP_TITLE, LEAVE_GUEST_POP_WARNING_INPUT, LEAVE_GUEST_POP_BTN1, LEAVE_GUEST_POP_BTN2),
        deleted = new(
            LEAVE_REGUALR_COMPLETE_POP_ICON, LEAVE_REGUALR_COMPLETE_POP_TITLE,
            LEAVE_REGUALR_COMPLETE_POP_MSG, LEAVE_REGUALR_COMPLETE_POP_BTN1),
        wrongPassword = new(
            LEAVE_REGUALR_FAILURE_POP_ICON, LEAVE_REGUALR_FAILURE_POP_TITLE, LEAVE_REGUALR_FAILURE_POP_MSG, LEAVE_REGUALR_FAILURE_POP_BTN1),
        wrongName = new(FAILED_DELETE_NICK_ACCOUNT_POP_ICON, FAILED_DELETE_NICK_ACCOUNT_POP_TITLE,
            FAILED_DELETE_NICK_ACCOUNT_POP_MSG, FAILED_DELETE_NICK_ACCOUNT_POP_BTN1);

    /// <param name="callback">Gets true when the account is gone. The game has to start anew then.</param>
    public static void Open(bool isRegualr, Action<bool> callback) => ViewControl.OpenPopup(
        isRegualr ? "Custom/Popup_Leave_Regular" : "Custom/Popup_Leave_Guest", isRegualr ? RegularForm() : NameForm(),
        (_, result) => callback(result.isOk));

    static InputPopup.Params RegularForm() => regular.Into(new LeaveRegularPopup.Params
    {
        inputMsg = Say(LEAVE_REGUALR_POP_WARNING_INPUT), headerEmail = LEAVE_REGUALR_POP_TEXT_EMAIL_HEADER,
        headers = [LEAVE_REGUALR_POP_TEXT_PASSWORD_HEADER, LEAVE_REGUALR_POP_TEXT_PASSWORD_RE_HEADER],
        defaultInputValues = [.. Enumerable.Repeat(Forms.PasswordField(LEAVE_REGUALR_POP_TEXT_PASSWORD_EXAMPLE), 2)],
    }).Checked(CheckPasswords, static form => Leave(form, form.InputString, wrongPassword));

    static void CheckPasswords(AccountFormPopup form)
    {
        (string first, string second) = (form.GetInputString(0), form.GetInputString(1));
        // 0 means that there is no fault to show, not that the form is complete: a blank field
        // gives 0 too. "abc" and "abd" give the mismatch even if both are too short. The length
        // test needs just the first text, since the two are equal by then.
        int fault = first.Length == 0 || second.Length == 0 ? 0
            : first != second ? VERIFY_TEXT_PASSWORD_NOT_MATCH
            : !Forms.IsPasswordLength(first) ? VERIFY_TEXT_PASSWORD_LENGTH_NOT_VALID
            : 0;
        form.Judge(fault, fault == 0 ? [] : [0, 1]);
    }

    static InputPopup.Params NameForm()
    {
        InputPopup.Params form = GuestForm();
        if (LoginControl.IsQuorvaAccount)
            form.message += $"\n{Say(QUORVA_ACCOUNT_STAYS)}";
        return form;
    }

    static InputPopup.Params GuestForm() =>
        NicknameField.Form(guest, "", Say(LEAVE_GUEST_POP_TEXT_NICKEXAMPLE), Forms.Sends(static form =>
        {
            // The name is compared with exact case, so "ann" is refused for "Ann" without a
            // request. The server gets the access token, not the typed name.
            if (form.InputString == UserControl.Nickname)
                Leave(form, LoginControl.LoginAccessToken, wrongName);
            else
                Forms.Refuse(form, wrongName.ToParams(), 0);
        }), hasBlank: static text => text.Contains(' '));

    /// <summary>
    /// The credential is a password or an access token, depending on the form, so the caller also
    /// passes the notice that fits when the server rejects it.
    /// </summary>
    static void Leave(InputPopup form, string credential, NoticeTexts wrong) =>
        UserControl.Leave(credential, LoadingIndicator.Until(code =>
        {
            if (code.IsOk)
                Forms.Succeed(form, deleted);
            else if (code == (int)ResponseCode.AUTH_PROVIDER_FAIL)
                Forms.Refuse(form, wrong.ToParams(), 0, 1);
            else
                Forms.Fail(form, code);
        }));
}

/// <summary>Shows a warning first, and the fields after that.</summary>
public sealed class LeaveRegularPopup : AccountFormPopup
{
    /// <summary>The message of these parameters is the warning.</summary>
    public new sealed class Params : AccountFormPopup.Params
    {
        public string inputMsg = "";
    }

    bool isWarning;

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowStep(1);
    }

    void ShowStep(int step)
    {
        // Step 1 sets both to true, as a warning has nothing to fill in. Step 2 sets both to
        // false, so OK starts out disabled when the fields appear.
        BtnOkEnable = isWarning = step == 1;
        inputBase!.SetActive(!isWarning);
        if (isWarning)
            return;

        Pointer.Main.Rest();
        // The cast needs this class's own Params, which RegularForm supplies.
        MessageString = ((Params)Shown).inputMsg;
        TakeKeys();
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (!isWarning || !result.isOk)
            return base.OnClickOverride(go);

        // This resets isWarning, so the next OK goes to the base class. The result is cleared too,
        // or the click that merely moved on would stand as the popup's answer.
        ShowStep(2);
        ClearResult();
        return false;
    }
}
