/*
 * Registers two kinds of pictures when the module loads. Roads added through Pictures sign a
 * player in or link an account and walk through the popups, with Step taking a picture before it
 * touches the button that leads on. Entries added through PictureStage open a single notice or
 * popup directly, without playing up to it. The roads share the sample address, passwords and code
 * held by GameRun, so the values typed on one form fit the next.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Accounts.TitleLoginPopup;

namespace Glimmerix.Tests;

/// <summary>The account service, other companies' sign-ins, the sign-up, and the queue that the local server never has.</summary>
static class AccountPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("account-details", static game =>
        {
            game.RestartToLogos();
            // The until condition ends the sign-in as soon as the invitation popup is in front,
            // which the next step needs for its picture.
            game.SignInBy(LOGIN_INDEX.Guest, until: static () => Sight.FrontPopup is QuorvaAccountEventPopup);
            Step(game, "account-invitation", "BtnOk");
            Step(game, "account-choice", "BtnCreate");
            game.Touch("AgreePolicy");
            Step(game, "account-consent", "BtnContinue");
            // The repeated password, blue, differs from the first on purpose, so account-id shows
            // the form with a mismatch. The next Fill enters the same password twice before
            // BtnContinue is touched.
            game.Fill(GameRun.AccountId, game.AccountPassword, "blue");
            Pictures.AtRest(game, "account-id");
            game.Fill(GameRun.AccountId, game.AccountPassword, game.AccountPassword);
            game.Touch("BtnContinue");
            game.Fill(GameRun.MemberAddress, GameRun.MemberAddress);
            Step(game, "account-address", "BtnContinue");
            // BtnResend leads to the account-code-sent popup, which has to be closed with
            // BtnCancel before the mailed code is filled in below.
            Step(game, "account-code", "BtnResend");
            Step(game, "account-code-sent", "BtnCancel");
            game.Fill(GameRun.MailedCode);
            game.Touch("BtnContinue");
            game.WaitForPopup<QuorvaAccountJonCompletePopup>();
            Step(game, "account-joined", "BtnOk");
            game.ReachLobby();
            game.OpenSettings();
            Pictures.AtRest(game, "settings-quorva");
            // Both visits start from a button on the settings, so the first must leave the
            // settings in front for the second.
            SettingPictures.Visit(game, "BtnUnlink", "settings-quorva-unlink");
            SettingPictures.Visit(game, "BtnLeave", "settings-quorva-leave");
            game.Touch("BtnDetails");
        });
        Pictures.Add("account-convert", static game =>
        {
            game.Link(LOGIN_INDEX.Google, until: static () => Sight.FrontPopup is LocalSignInPopup);
            // The practice sign-in is only pictured and closed with BtnX, so the road can link a
            // second kind of account afterwards.
            Step(game, "account-practice", "BtnX");
            game.Link(LOGIN_INDEX.QuorvaAccount, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
            game.Touch("BtnJoin");
            Step(game, "login-account", "Forgot");
            Step(game, "login-find", "BtnOk");
            Step(game, "login-email", "BtnCancel");
            // Closes what the find and email popups were opened from, one layer at a time, until
            // BtnConvert can be touched.
            game.Touch("BtnCancel");
            game.Touch("BtnX");
            game.Touch("BtnConvert");
            game.Fill("stella");
        });
        Pictures.Add("sign-up-confirm", static game =>
        {
            game.Link(LOGIN_INDEX.Membership, until: static () => Sight.FrontPopup is SignUpPopup);
            // As in account-details, the repeated password is wrong for the first picture and
            // right for the second Fill, after which BtnOk leads to the confirmation.
            game.Fill(GameRun.MemberAddress, GameRun.MemberPassword, "encore");
            Pictures.AtRest(game, "sign-up");
            game.Fill(GameRun.MemberAddress, GameRun.MemberPassword, GameRun.MemberPassword);
            game.Touch("BtnOk");
        });
        // Starts as a new player, and stops at LoginPopup; sign-up-confirm reaches SignUpPopup
        // with the same login index through Link.
        Pictures.Add("login-member", static language => GameRun.FirstStart(language: language),
            static game => game.SignInBy(LOGIN_INDEX.Membership, until: static () => Sight.FrontPopup is LoginPopup));
        PictureStage.Add("login-refused", static () => ViewControl.OpenNoticePopup(Notices.GuestRefused.ToParams(), null));
        PictureStage.Add("login-missing", static () =>
            ViewControl.OpenNoticePopup(Notices.PlayerMissing.WithDetail(LocaleControl.GetString(LocaleCodes.GUEST_IS_LOST)), null));
        PictureStage.Add("login-other", static () => ViewControl.OpenNoticePopup(Notices.NoPlayerThere.ToParams(), null));
        PictureStage.Add("login-failed", static () =>
            ViewControl.OpenNoticePopup(Notices.SignInFailed.Saying(LocaleCodes.SIGN_IN_FAILED_MSG).ToParams(), null));
        PictureStage.Add("login-elsewhere", static () => ViewControl.OpenDuplicateLoginPopup(null));
        PictureStage.Add("login-keyring", static () => ViewControl.OpenNoticePopup(Notices.KeyRingClosed.ToParams(), null));
        PictureStage.Add("settings-switch", static () => PanelPopups.AskToSwitch(PopupCodes.QUORVA_ACCOUNT_ALREADY_CONVERSION2, null));
        // The clock function always returns the Unix epoch and the end lies 42 seconds after it,
        // so the remaining time stays at 42 seconds and the picture is the same on every run.
        // Title and message become null if popup 1000 isn't found.
        PictureStage.Add("login-queue", static () => ViewControl.OpenPopup<SequentialLoginPopup>(new SequentialLoginPopup.Params
        {
            title = LocalePopupControl.Find(1000)?.Title, message = LocalePopupControl.Find(1000)?.GetMessage(0),
            waitTitleText = LocaleControl.GetString(114004501),
            minutesSTR = LocaleControl.GetString(114004502), secondsSTR = LocaleControl.GetString(114004503),
            getCurrentTimeFunc = static () => DateTime.UnixEpoch, endTime = DateTime.UnixEpoch.AddSeconds(42), useBtnX = false,
        }, null));
    }

    /// <summary>
    /// Takes the picture first, because touching next moves on from the popup that the picture is
    /// meant to show.
    /// </summary>
    static void Step(GameRun game, string picture, string next)
    {
        Pictures.AtRest(game, picture);
        game.Touch(next);
    }
}
