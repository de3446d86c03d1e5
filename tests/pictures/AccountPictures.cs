/*
 * Registers the sign-in popups with PictureStage, each under a name that Add prefixes with
 * "login-". The module initializer runs before any other code of this assembly uses its types, and
 * it only stores the delegates; popups and their texts are made when a delegate is called. The
 * callbacks do nothing, so no sign-in follows from them.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>What the sign-in asks on roads that a guest of the local server never takes.</summary>
static class AccountPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Add("member", static () => LoginAssist.OpenLogin(false, static (_, _, _) => { }));
        Add("account", static () => LoginAssist.OpenQuorvaAccountLogin(static (_, _, _) => { }));
        Add("email", static () => ViewControl.OpenPopup("Custom/Popup_Input_Email", new EmailInputPopup.Params
        {
            title = LocaleControl.GetString(114004347), message = LocaleControl.GetString(114004352), btnOkText = LocaleControl.GetString(21600000),
            btnCancelText = LocaleControl.GetString(114004349), inputDefaultString = LocaleControl.GetString(114004353),
        }, null));
        // The clock stands still at the epoch and the end lies 42 seconds later, so the time left
        // is the same in every picture.
        Add("queue", static () => ViewControl.OpenPopup("Custom/Popup_Sequential_Login", new SequentialLoginPopup.Params
        {
            title = LocalePopupControl.Find(1000)?.Title, message = LocalePopupControl.Find(1000)?.GetMessage(0),
            waitTitleText = LocaleControl.GetString(114004501), minutesSTR = LocaleControl.GetString(114004502), secondsSTR = LocaleControl.GetString(114004503),
            getCurrentTimeFunc = static () => DateTime.UnixEpoch, endTime = DateTime.UnixEpoch.AddSeconds(42), useBtnX = false,
        }, null));
    }

    static void Add(string name, Action open) => PictureStage.Add("login-" + name, open);
}
