using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Lets the player write another motto for the info card. Words that aren't allowed turn to stars as they are typed.</summary>
public static class ChangeStatusMessageAssist
{
    const long NoNumber = -2;

    static readonly NoticeTexts texts = new(0, NEW_INFO_POP_CHANGE_STATE_MESSAGE, 0, EDIT_NICKNAME_POP_BTN_BUY, EDIT_NICKNAME_POP_BTN2);

    // One more than the longest message, for the same reason as in NicknameField.
    static int LongestInput => UserControl.MaxStatusMessageLength + 1;

    /// <param name="callback">Called when the popup has closed, with a change or without.</param>
    public static void Open(string currentMsg, Action callback) =>
        ViewControl.OpenPopup("Custom/Popup_Info_ChangeStatusMsg", texts.Into(new InputPopup.Params
        {
            isAutoDisableIfEmpty = true,
            defaultInputValues = [new(LongestInput, currentMsg, Say(NEW_INFO_POP_CHANGE_STATE_MESSAGE_DESC))],
            updateCallback = [Check],
            endEditCallback = [static (form, text) => form.InputString = text[..Math.Min(text.Length, UserControl.MaxStatusMessageLength)]],
            tryConfirmCallback = Confirm,
        }), (_, _) => callback());

    static void Check(InputPopup form, string text)
    {
        string masked = WordFilterControl.Mask(text);
        if (masked != text)
            form.InputString = masked;
        form.BtnOkEnable = masked.IsValidLength(UserControl.MinStatusMessageLength, LongestInput) && !masked.IsAllSpace();
    }

    static bool Confirm(InputPopup form)
    {
        string text = form.InputString;
        form.ClearResult();
        if (!text.All(static letter => InputControl.IsVaild(letter)))
            Toast.Tell(NEW_INFO_POP_NOTICE_STATE_MESSAGE_TOAST);
        else if (text != UserControl.StatusMessage)
            Forms.Sends(Send)(form);
        return false;
    }

    static void Send(InputPopup form) => UserControl.ChangeMyInfo(
        PlayerInfoCategory.StatusMsg, NoNumber, form.InputString, LoadingIndicator.Until(code =>
    {
        if (code.IsOk)
        {
            form.OnOk();
            return;
        }

        form.Show();
        if (code == (int)ResponseCode.BAD_STATE_MSG)
            Toast.Tell(NEW_INFO_POP_NOTICE_DISABLE_WORD);
        else
            ApiExceptControl.Except(0, null);
    }));
}
