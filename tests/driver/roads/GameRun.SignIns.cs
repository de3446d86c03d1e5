/*
 * Links, unlinks and signs in accounts by reacting to whatever the game shows, instead of
 * following a fixed script. Link, Unlink and SignInBy give Persist a goal and a button of the
 * settings; it loops until the goal is met in a quiet lobby, or until its caller's condition ends
 * it. In each turn Answer deals with the front popup, typing through Send and Fill, with codes
 * taken from the mailbox page. ChangeDevice swaps the stored files of two devices.
 */
using System.Net;
using System.Text.RegularExpressions;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Server;
using Glimmerix.Settings;
using static Glimmerix.App.SceneControl;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>Someone who knows their passwords and reads their mail, and who tries again whenever something goes wrong.</summary>
sealed partial class GameRun
{
    public const string AccountId = "stella01";

    static readonly HttpClient browser = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// False until the first change of device, when the folder "other" has nothing to bring back
    /// yet.
    /// </summary>
    bool hasOtherDevice;

    /// <summary>
    /// Read anew at each sign-in, so a test that changes the account's password must set it here
    /// too.
    /// </summary>
    public string AccountPassword { get; set; } = "blue+hour7";

    /// <summary>Who sits at the device. Each person has accounts of their own.</summary>
    public int Person { get; set; }

    /// <summary>
    /// Person 0 has the plain names; person 2 gets "stella012", and an address that starts with 2.
    /// </summary>
    string OwnId => Person == 0 ? AccountId : $"{AccountId}{Person}";
    string OwnAddress => Person == 0 ? MemberAddress : $"{Person}{MemberAddress}";

    /// <summary>
    /// The first six digits so marked on the mailbox page, or an empty string if there are none.
    /// </summary>
    public static string MailedCode => Regex.Match(ReadMail(), @"<samp>(\d{6})<").Groups[1].Value;

    /// <summary>
    /// The link stands in HTML as a path, so it is decoded and then joined to the mailbox's
    /// address.
    /// </summary>
    public static Uri MailedLink => new(
        new Uri(ServiceSettings.MailboxAddress),
        WebUtility.HtmlDecode(Regex.Match(ReadMail(), "href=\"(/pages/reset[^\"]*)").Groups[1].Value));

    static string ReadMail() => browser.GetStringAsync(ServiceSettings.MailboxAddress).Result;

    public static bool IsSignedInBy(Way way) => way switch
    {
        Way.Google => LoginControl.IsGoogle,
        Way.Facebook => LoginControl.IsFacebook,
        Way.QuorvaAccount => LoginControl.IsQuorvaAccount,
        Way.Membership => LoginControl.IsMembership,
        _ => LoginControl.IsGuest,
    };

    /// <summary>Links the player, and comes back to the quiet lobby. An account of the service is made if there is none.</summary>
    public void Link(Way way, Func<bool>? until = null) => Persist(way, "BtnLink", () => IsSignedInBy(way), until);

    public void Unlink(Way way, Func<bool>? until = null) => Persist(way, "BtnUnlink", static () => LoginControl.IsGuest, until);

    /// <summary>From the logos to the quiet lobby, choosing this way if the title asks for one.</summary>
    public void SignInBy(Way way, Func<bool>? until = null) => Persist(way, "", static () => true, until);

    /// <summary>Ends the program, and starts it on the player's other device, which at first has nothing but the downloads.</summary>
    public void ChangeDevice() => RestartToLogos(() =>
    {
        (string other, string left) = (Path.Combine(Workplace.Folder, "other"), Path.Combine(Workplace.Folder, "left"));
        // The order matters: the present device is set aside before its folder is overwritten, and
        // "other" is read before it is replaced. From device A, the first change leaves A in
        // "other" and an emptied B in use; the second swaps them back.
        Workplace.Mirror(Kept, left);
        if (hasOtherDevice)
            Workplace.Mirror(other, Kept);
        else
            ClearDevice(hasDownloads: true);

        Workplace.Mirror(left, other);
        hasOtherDevice = true;
        // The files have changed underneath, so values already loaded would be those of the device
        // just left.
        Preferences.Reload();
        SecureStore.Reload();
        SkipHelps();
    });

    /// <summary>Types over what a field holds.</summary>
    public void Fill(InputBox field, string text)
    {
        Touch(field);
        field.SelectAll();
        Type(text);
    }

    /// <summary>Fills the fields that the front popup shows, from the first.</summary>
    public void Fill(params string[] texts)
    {
        Settle(0.4);
        // Zip stops at the shorter list, so texts beyond the last field are dropped.
        foreach ((InputBox field, string text) in Fields.Zip(texts))
            Fill(field, text);
    }

    static InputBox[] Fields =>
        [.. Sight.ControlsOf(Sight.FrontPopup!.Object).Select(static spot => spot.Control.Get<InputBox>()).OfType<InputBox>()];

    /// <param name="until">Ends the way early.</param>
    void Persist(Way way, string setting, Func<bool> isDone, Func<bool>? until)
    {
        Popup? last = null;
        // Counts in tries how many turns in a row the same popup has been in front, from 0;
        // another popup starts the count again.
        for (int steps = 0, tries = 0; steps < 300; steps++)
        {
            int quiet = 0;
            // Rest means more than 30 checks in a row with the game idle, or with an open popup
            // and nothing loading. One busy check starts the count again.
            WaitUntil(() =>
                (quiet = IsIdle || Popup.Focused is { IsOpened: true } && !LoadingIndicator.IsActive ? quiet + 1 : 0) > 30, "Rest");
            if (until?.Invoke() == true)
                return;

            (tries, last) = (Sight.FrontPopup == last ? tries + 1 : 0, Sight.FrontPopup);
            // Once the goal is met the settings are closed, as pressing their button again would
            // start the way anew.
            if (last != null)
                Answer(last, way, isDone() ? "BtnX" : setting, tries);
            else if (IsIn(SCENE_TYPE.Title))
                AgreeOnTitle();
            else if (!IsIn(SCENE_TYPE.Lobby))
                Wait(1);
            else if (isDone() && IsQuiet())
                return;
            else if (isDone() || !IsQuiet())
                Step();
            else if (way == Way.Membership)
                UriExecuteControl.OpenUri("gx://signup", external: false);
            else
                OpenSettings();
        }

        Fail($"{way} leads nowhere.");

        bool IsQuiet()
        {
            // Waits first, so that a popup still on its way is noticed.
            Wait(1);
            return IsIdle && Popup.Focused is null;
        }
    }

    void Answer(Popup popup, Way way, string setting, int tries)
    {
        switch (popup)
        {
            case SettingPopup:
                Touch(setting);
                break;
            case TitleLoginPopup:
                Touch($"Ways/{way}");
                Touch("BtnOk");
                break;
            case InfoLoginPopup:
                Touch($"Ways/{(way == Way.QuorvaAccount ? "Quorva" : way)}");
                Touch("BtnOk");
                break;
            case LocalSignInPopup:
                Touch($"Account{Person}");
                break;
            case QuorvaAccountPopup:
                AnswerAccountPage();
                break;
            // Must stand before the general LoginPopup case, which would type the member's address
            // instead.
            case LoginPopup { GetParam: LoginPopup.Params { isQuorvaAccountSet: true } }:
                Send("BtnOk", OwnId, AccountPassword);
                break;
            case LoginPopup or SignUpPopup:
                // The password is given twice for a form that asks to repeat it; with only two
                // fields the third text is dropped.
                Send("BtnOk", OwnAddress, MemberPassword, MemberPassword);
                break;
            // Only the plain Popup class itself matches; derived popups, and those with a Skip
            // button, go to the default.
            case var _ when popup.GetType() == typeof(Popup) && CanTouch("BtnOk") && !CanTouch("Skip"):
                // Questions and warnings are agreed to.
                Touch("BtnOk");
                break;
            default:
                Answer(popup, Sight.ControlsOf(popup.Object), tries, NewName);
                break;
        }
    }

    /// <summary>
    /// One popup shows several pages, told apart by what can be touched. A verified account joins,
    /// and otherwise one is created; the policy is agreed to until BtnContinue answers; the page
    /// with BtnResend gets the mailed code. Of the remaining forms, the one with two fields takes
    /// the address twice.
    /// </summary>
    void AnswerAccountPage()
    {
        if (CanTouch("BtnCreate"))
            Touch(Server.Do(0, call => ServiceAccount.Named(call, OwnId)) is { IsVerified: true } ? "BtnJoin" : "BtnCreate");
        else if (CanTouch("AgreePolicy"))
            Touch(CanTouch("BtnContinue") ? "BtnContinue" : "AgreePolicy");
        else if (CanTouch("BtnResend"))
            Send("BtnContinue", MailedCode);
        else
            Send("BtnContinue", Fields.Length == 2 ? [OwnAddress, OwnAddress] : [OwnId, AccountPassword, AccountPassword]);
    }

    void Send(string button, params string[] texts)
    {
        Fill(texts);
        Touch(button);
    }
}
