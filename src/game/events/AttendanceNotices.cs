using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Notices for both the calendar and the gift sheets.</summary>
static class AttendanceNotices
{
    public static readonly NoticeTexts Plain = new(ATTENDANCE_POP_ICON, ATTENDANCE_POP_TITLE, 0, ATTENDANCE_POP_BTN_OK);

    static readonly NoticeTexts failed = new(
        ATTENDANCE_NOTICE_ERROR_ICON, ATTENDANCE_NOTICE_ERROR_TITLE, ATTENDANCE_NOTICE_ERROR_MSG, ATTENDANCE_NOTICE_ERROR_BTN_RESTART);

    public static ProvideControl.Param Rewards => ProvideControl.Param.Saying(Plain.Saying(REWARD_OBTAINED_MESSAGE));

    public static void Tell(NoticeTexts texts, Action closed) => ViewControl.OpenNoticePopup(texts.ToParams(), _ => closed());
    public static void TellReceived(Action closed) => Tell(Plain.Saying(ATTENDANCE_ADDON_POP_COMPLETE), closed);

    public static void TellTaken(Action closed) =>
        Tell(Plain.Saying(ATTENDANCE_POP_MSG_ALREADY_TAKEN).WithOk(ATTENDANCE_POP_MSG_BTN_CLOSE), closed);

    /// <summary>Without the server's answer, only a new sign-in tells what the player has taken. So the game restarts.</summary>
    public static void Fail() => Tell(failed, SystemControl.Reset);

    /// <summary>Makes a server call behind the busy overlay. After a failure, <see cref="Fail"/> tells the player.</summary>
    public static void Require(Action<Action<int>> call, Action succeeded) =>
        call(LoadingIndicator.Until(code => (code.IsOk ? succeeded : Fail)()));

    /// <summary>Shows a sheet's help, and hides its popup meanwhile.</summary>
    public static void Explain(AttendanceManagementControl.Data sheet, Popup over) => ViewControl.OpenNoticePopup(
        new Popup.Params
        {
            title = sheet.Title, message = sheet.Help, btnOkText = Say(ATTENDANCE_POP_BTN_OK), backBtnIsOk = true,
        },
        MissionSteps.StepAside(over));
}
