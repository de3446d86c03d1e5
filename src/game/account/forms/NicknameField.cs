using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>The rules of a field in which a player's name is typed.</summary>
static class NicknameField
{
    // One more than the longest name, since a letter that is put together from several keys needs room while it is typed.
    static int LongestInput => LoginControl.NicknameMaxLength + 1;

    /// <param name="hasBlank">Tells whether a text has white space that isn't allowed. By default none is.</param>
    public static InputPopup.Params Form(
        NoticeTexts texts, string start, string hint, InputPopup.ValidCheckCallback confirm, Func<string, bool>? hasBlank = null) =>
        texts.Into(new InputPopup.Params
        {
            isAutoDisableIfEmpty = true, defaultInputValues = [new(LongestInput, start, hint)], tryConfirmCallback = confirm,
            updateCallback = [(popup, text) => Forms.Judge(popup, Fault(text, hasBlank?.Invoke(text) ?? text.IsSpace()))],
            endEditCallback = [static (popup, text) => popup.InputString = Trim(text)],
        });

    /// <summary>The notice to show if the server has refused a name. Null if it has refused something else.</summary>
    public static Popup.Params? Refusal(int code, string nickname)
    {
        if (code == (int)Net.ResponseCode.BAD_NICKNAME)
            return Notices.NicknameRefused.Saying(LocaleCodes.FAILED_NICKNAME_POP_MSG_BAD).ToParams();
        if (code != (int)Net.ResponseCode.DUPLICATE_NICKNAME)
            return null;

        var taken = Notices.NicknameRefused.Saying(LocaleCodes.FAILED_NICKNAME_POP_MSG_EXISTS).ToParams();
        taken.message = $"{nickname} {taken.message}";
        return taken;
    }

    static int Fault(string text, bool hasBlank) => text.Length == 0 ? 0
        : !text.IsValidLength(LoginControl.NicknameMinLength, LongestInput) ? LocaleCodes.VERIFY_TEXT_NICKNAME_LENGTH_NOT_VALID
        : hasBlank ? LocaleCodes.VERIFY_TEXT_NICKNAME_NOT_VALID
        : 0;

    static string Trim(string text) => InputControl.Filtering(text[..Math.Min(text.Length, LoginControl.NicknameMaxLength)]) ?? "";
}
