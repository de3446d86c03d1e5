using Glimmerix.App;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Accounts;

/// <summary>Makes a member of a guest.</summary>
public static class SignUpAssist
{
    static readonly NoticeTexts Failed = new(FAILED_EMAIL_POP_ICON, NEW_INFO_POP_ACCOUNT_SETTING, SIGN_UP_FAIL_POP_MSG1, COMMON_OK);

    [Unbuilt]
    public static void Open(Action<bool>? callback) => callback?.Invoke(false);

    public static void OpenServerErrorPopup(Action callback) => ViewControl.OpenNoticePopup(Failed.ToParams(), _ => callback());
}
