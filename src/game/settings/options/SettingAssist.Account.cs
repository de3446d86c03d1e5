using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Accounts.InfoAccountView;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>The account: linking and unlinking it, signing out of it, deleting it.</summary>
public sealed partial class SettingAssist
{
    static InfoAccountView.Params OnSettingAccountFunc()
    {
        if (LoginControl.IsGuest)
        {
            return Panel(
                TYPE.Guest, [Say(INFO_POP_TEXT_GUEST_HEADER1), PanelPopups.OtherWays(than: null) ?? Say(INFO_POP_TEXT_GUEST_HEADER2)],
                INFO_POP_BTN_REGULAR_LEAVE, INFO_POP_BTN_SUPPORT, INFO_POP_BTN_LOGIN, INFO_POP_BTN_CLEARDATA, INFO_POP_BTN_SIGN_UP);
        }

        if (LoginControl.IsQuorvaAccount)
        {
            string who = $"{QuorvaAccountControl.GetUserID()}({QuorvaAccountControl.GetEmail()})";
            return Panel(TYPE.RegularQuorvaAccount, [who, Say(QUORVA_ACCOUNT_CURRENT_QUORVAID)],
                QUORVA_ACCOUNT_INFO_MYGAME, INFO_POP_BTN_SUPPORT, QUORVA_ACCOUNT_INFO_UPDATE, INFO_POP_BTN_REGULAR_LOGOUT,
                QUORVA_ACCOUNT_SIGNOUT);
        }

        if (SocialPlatform.Current is { } platform)
        {
            // For Apple accounts this is a number from the server, not an address.
            string who = platform == SocialPlatform.Apple || LoginControl.AccountCode.Length == 0 ? "" : $"  ·  {LoginControl.AccountCode}";
            bool hasJoined = SocialPlatform.Quorva.IsLinked;
            string invitation = $"{Say(QUORVA_ACCOUNT_QUORVA_ID)}  ·  {Say(QUORVA_ACCOUNT_JOIN_NOTICE)}";
            return Panel(
                platform.Panel,
                [Say(INFO_POP_TEXT_GOOGLE_LOGIN_HEADER) + who, hasJoined ? PanelPopups.OtherWays(platform)! : invitation],
                INFO_POP_BTN_REGULAR_LEAVE, INFO_POP_BTN_SUPPORT, INFO_POP_BTN_REGULAR_LOGOUT, INFO_POP_BTN_CLEARDATA,
                QUORVA_ACCOUNT_SIGNOUT, hasJoined ? 0 : QUORVA_ACCOUNT_JOIN_BUTTON);
        }

        return Panel(TYPE.Membership, [LoginControl.AccountCode, Say(INFO_POP_TEXT_MEMBER_HEADER)],
            INFO_POP_BTN_REGULAR_LEAVE, CHANGE_EMAIL_POP_TITLE, CHANGE_PASSWORD_POP_TITLE);

        static InfoAccountView.Params Panel(TYPE type, string[] headers, params int[] buttons) =>
            new(type, headers, Array.ConvertAll(buttons, static text => text == 0 ? "" : Say(text)));
    }

    static void TrackLoginChange(string change) =>
        TrackingControl.TrackEvent("08_connecting", "ChangeLoginType", change, null, "total_quantity", 1, change, 1, null, 0);

    static bool MayJoin()
    {
        if (!QuorvaAccountControl._isEnableQuorvaAccountJoin)
            Toast.Tell(PREPARE_SERVICE);
        return QuorvaAccountControl._isEnableQuorvaAccountJoin;
    }

    // Linking.

    static void OnEventSignup(SettingPopup popup)
    {
        StepAside(popup);
        InfoLoginAssist.Open((isOk, kind) =>
        {
            popup.Show();
            if (!isOk)
                return;

            if (SocialPlatform.Of(kind) is { } platform)
                Link(platform, popup);
            else if (MayJoin())
                OnEventRegularSignup(popup);
            else
                OnEventSignup(popup);
        }, isSign: true);
    }

    static void OnEventQuorvaAccountJoin(SettingPopup popup)
    {
        Click();
        if (MayJoin())
            OnEventRegularSignup(popup);
    }

    static void OnEventRegularSignup(SettingPopup popup)
    {
        popup.Hide();
        QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, isNeedConversion: true, isInLobby: true, answer =>
        {
            if (answer is not { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult.quorvaResult: { } account })
                popup.Show();
            else if (account.isRestartSystem)
                Welcome(account, () => OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART, _ => CloseAndRestart(popup)));
            else if (account.isCreateAccount)
                OpenQuorvaAccountJoinComplete(popup.Close);
            else
                Welcome(account, popup.Close);
        });

        static void Welcome(SNSLoginResult.QuorvaAccount account, Action then) =>
            OpenLocalePopupMessageFormat(PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, account.user_id, _ => then());
    }

    static void CloseAndRestart(SettingPopup popup)
    {
        popup.Close();
        SystemControl.Reset();
    }

    static async void Link(SocialPlatform platform, SettingPopup popup)
    {
        popup.Hide();
        SNSLoginResult result = await LoadingIndicator.While<SNSLoginResult>(platform.SignIn);
        if (!result.IsSuccess)
        {
            if (result is { IsCancelled: false, appleResult: null })
                await Ask(PopupCodes.ACCOUNT_CONNECT_FAIL);
            else if (result.appleResult is { NeedsNewerSystem: true })
                await Ask(PopupCodes.APPLE_SIGN_IN_NEED_IOS13);
            popup.Show();
            return;
        }

        (string account, string token) =
            result.appleResult is { } apple ? (apple.userId, apple.GetAuthorizationCode()) : result.Credential;
        var code = (ResponseCode)await Callback.Of<int>(done => LoginControl.ConnectSNS(platform.Type, account, token, done));
        if (code == ResponseCode.OK)
        {
            await Ask(PopupCodes.GOOGLE_SIGN_IN);
            ShowAnew(popup);
        }
        else if (code != ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT)
        {
            await Callback.Of(SignUpAssist.OpenServerErrorPopup);
            platform.SignOut();
            GoogleSignInControl.ForceRefresh |= platform.Type == SNSPlatformType.GOOGLE && code == ResponseCode.GOOGLE_ID_TOKEN_EXPIRED;
            popup.Show();
        }
        else if (await Callback.Of<bool>(static done => PanelPopups.AskToSwitch(PopupCodes.LOGIN_ACCOUNT_NOT_NULL2, done)))
        {
            // The guest's identity stays on the device until the next start has signed in to the other player.
            platform.Step = LinkStep.SignsInNext;
            SystemControl.Reset();
        }
        else
        {
            platform.SignOut();
            ShowAnew(popup);
        }
    }

    static async void ShowAnew(SettingPopup popup)
    {
        popup.Show();
        await Recount();
        popup.Live()?.Refresh();
    }

    /// <summary>Asks the server which accounts sign in to the player now.</summary>
    /// <returns>Whether that has worked.</returns>
    static Task<bool> Recount() => LoadingIndicator.While<bool>(static done => UserControl.UpdatePlayerInfo(new(done)));

    // Unlinking.

    static void OnEventGoogleSignout(SettingPopup popup) => Unlink(SocialPlatform.Google, popup);
    static void OnEventFacebookSignout(SettingPopup popup) => Unlink(SocialPlatform.Facebook, popup);
    static void OnEventAppleSignout(SettingPopup popup) => Unlink(SocialPlatform.Apple, popup);

    static async void Unlink(SocialPlatform platform, SettingPopup popup)
    {
        StepAside(popup);
        if (!await AgreesTwice(popup, platform, Stock(PopupCodes.GOOGLE_SIGN_OUT1), Stock(PopupCodes.GOOGLE_SIGN_OUT2)))
            return;

        if (platform == SocialPlatform.Apple && !await LoadingIndicator.While<bool>(LoginControl.DeleteAppleToken))
        {
            SignUpAssist.OpenServerErrorPopup(static () => { });
            return;
        }

        Task<bool> unlinking = Callback.Of<bool>(LoginControl.DisconnectSNS);
        TrackLoginChange($"{platform.TrackedName}_guest");
        if (await unlinking)
            Forget(platform, popup);

        static Popup.Params Stock(int code) => LocalePopupControl.Find(code) is not { } row ? new()
            : row.Texts.Into(new Popup.Params { messageList = [row.GetMessage(0), row.GetMessage(1)] });
    }

    static async void OnEventQuorvaAccountSignout(SettingPopup popup)
    {
        Click();
        if (!MayJoin())
            return;

        popup.Hide();
        if (!await AgreesTwice(popup, SocialPlatform.Quorva, Saying(QUORVA_UNLINK_MSG), Saying(UNLINK_CONFIRM_MSG)))
            return;

        Task<bool> unlinking = Callback.Of<bool>(LoginControl.DisconnectQuorvaAccount);
        TrackLoginChange("quorvaAccount_guest");
        if (await unlinking)
            Forget(SocialPlatform.Quorva, popup);

        static Popup.Params Saying(int message) =>
            new NoticeTexts(QUORVA_UNLINK_ICON, QUORVA_UNLINK_TITLE, message, UNLINK_BTN_OK, UNLINK_BTN_CANCEL)
                .WithDetail(Say(UNLINK_WARNING));
    }

    /// <summary>Signs the device out of the platform. Until the server has made a guest, the player needs it to sign in.</summary>
    static async void Forget(SocialPlatform platform, SettingPopup popup)
    {
        platform.SignOut();
        await Recount();
        popup.Live()?.Refresh();
    }

    /// <summary>Asks twice. Both popups warn that a guest can't come back, or else name the other ways to sign in.</summary>
    static async Task<bool> AgreesTwice(SettingPopup popup, SocialPlatform platform, Popup.Params first, Popup.Params second)
    {
        if (await Recount() && PanelPopups.OtherWays(platform, STILL_SIGN_IN_WITH) is { } others)
            first.messageList![1] = second.messageList![1] = others;

        first.btnOkText = Say(COMMON_OK);
        bool agrees = await Ask($"Custom/Popup_{platform.Name}Sign_Out", first) && await Ask("Custom/Popup_2Text_2Btn", second);
        popup.Show();
        return agrees;
    }

    // Leaving.

    static void OnEventLogout(SettingPopup popup)
    {
        StepAside(popup);
        InfoLogoutAssist.Open((isOk, kind) =>
        {
            popup.Show();
            if (!isOk)
                return;

            (LoginControl.strChangeLogin, LoginControl.isChangeLogin) = ("", false);
            var platform = SocialPlatform.Of(kind);
            TrackLoginChange($"{platform?.TrackedName ?? "quorvaAccount"}_logout");
            platform?.SignOut();
            LoginControl.ClearAccount(isDeleteQuorvaAccountData: true);
            SystemControl.Reset();
        });
    }

    static void OnEventLeave(SettingPopup popup)
    {
        StepAside(popup);
        if (SocialPlatform.Current is { } platform)
        {
            OpenPopup($"Custom/Popup_{platform.Name}SignState_1Btn", MakeSimplePopupParam(PopupCodes.GOOGLE_UNABLE_LEAVE),
                (_, _) => popup.Show());
            return;
        }

        LeaveAssist.Open(LoginControl.IsMembership, isDeleted =>
        {
            if (isDeleted)
                CloseAndRestart(popup);
            else
                popup.Show();
        });
    }

    // Details.

    static void OnEventQuorvaAccountMyGame(SettingPopup popup)
    {
        Click();
        if (NetworkStatusCheck.CheckStatus())
        {
            QuorvaAccountControl.ViewMyGamePage();
            return;
        }

        popup.Hide();
        OpenNetworkNotConnectedPopup_OneBtn_OK((_, _) => popup.Show());
    }

    static void OnEventQuorvaAccountInfo(SettingPopup popup)
    {
        StepAside(popup);
        QuorvaAccountInfoUpdateAssist.Open(popup.Show);
    }

    static void OnEventChangeEmail(SettingPopup popup)
    {
        StepAside(popup);
        ChangeEmailAssist.Open(_ => ShowAnew(popup));
    }

    static void OnEventChangePassword(SettingPopup popup)
    {
        StepAside(popup);
        ChangePasswordAssist.Open(_ => popup.Show());
    }
}
