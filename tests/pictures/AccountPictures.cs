using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>What a player is asked on the way from the title to the lobby, as the sign-in asks it.</summary>
static class AccountPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Add("choice", static () => TitleLoginAssist.Open(static _ => { }, TitleLoginPopup.LOGIN_INDEX.Guest));
        Add("member", static () => LoginAssist.OpenLogin(false, static (_, _, _) => { }));
        Add("account", static () => LoginAssist.OpenQuorvaAccountLogin(static (_, _, _) => { }));
        Add("email", static () => ViewControl.OpenPopup("Custom/Popup_Input_Email", new EmailInputPopup.Params
        {
            title = LocaleControl.GetString(114004347), message = LocaleControl.GetString(114004352), btnOkText = LocaleControl.GetString(21600000),
            btnCancelText = LocaleControl.GetString(114004349), inputDefaultString = LocaleControl.GetString(114004353),
        }, null));
        Add("queue", static () => ViewControl.OpenPopup("Custom/Popup_Sequential_Login", new SequentialLoginPopup.Params
        {
            title = LocalePopupControl.Find(1000)?.Title, message = LocalePopupControl.Find(1000)?.GetMessage(0),
            waitTitleText = LocaleControl.GetString(114004501), minutesSTR = LocaleControl.GetString(114004502), secondsSTR = LocaleControl.GetString(114004503),
            getCurrentTimeFunc = static () => DateTime.UnixEpoch, endTime = DateTime.UnixEpoch.AddSeconds(42), useBtnX = false,
        }, null));
        Add("tutorial", static () => ViewControl.OpenNoticePopup(new Popup.Params
        {
            title = LocaleControl.GetString(200120000), message = LocaleControl.GetString(200120001), btnOkText = LocaleControl.GetString(200120002),
            btnCancelText = LocaleControl.GetString(200120003),
        }, null));
        Add("welcome", static () => Greet());
        Add("name", static () => Greet(""));
        Add("name-short", static () => Greet("L"));
        Add("name-confirm", static () => Greet("Lumivane"));
    }

    static void Add(string name, Action open) => PictureStage.Add("login-" + name, open);

    static void Greet(string? name = null)
    {
        CreateUserAssist.Open(static _ => { }, AuthProvider.GUEST, SNSPlatformType.NONE, "");
        if (name != null)
            CoroutineTaskManager.AddTask(Answer(name));
    }

    static IEnumerator Answer(string name)
    {
        yield return null;
        Popup.Focused!.OnOk();
        yield return After.Seconds(Moves.PopupOpens.Length + 0.1);
        var form = (InputPopup)Popup.Focused!;
        form.InputString = name;
        if (form.BtnOkEnable)
            form.OnClick(form.btnOk!.gameObject);
    }
}
