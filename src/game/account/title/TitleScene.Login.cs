using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Accounts.TitleLoginPopup;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>Signing in: with what the device knows, or as the player chooses.</summary>
public sealed partial class TitleScene
{
    const int Begun = 1, Created = LoginControl.SignsInNext;

    /// <summary>How the player has signed in, while the media are still to come.</summary>
    LOGIN_INDEX backupIndex = LOGIN_INDEX.None;

    /// <summary>The server doesn't take the stored secret: whoever goes on as a guest gets a new account.</summary>
    bool isSecretRefused;

    void ExcuteLogin()
    {
        // Whoever goes on may get a new account, or one that is gone at the next start: that must not come as a surprise.
        Preferences.Save();
        if (!DeviceStorage.IsLost && !DeviceStorage.IsUnsaved)
        {
            ChooseRoute();
            return;
        }

        int what = DeviceStorage.IsLost ? LocaleCodes.DEVICE_STORAGE_LOST_MSG : LocaleCodes.DEVICE_STORAGE_UNSAVED_MSG;
        ViewControl.OpenNoticePopup(Notices.DeviceStorage.Saying(what).WithDetail(AppPaths.Persistent), _ =>
        {
            DeviceStorage.AcceptLoss();
            ChooseRoute();
        });
    }

    void ChooseRoute()
    {
        RollBackLinks();
        if (LoginControl.ConnectingGoogleStep == Created)
            ResumeLink(SNSPlatformType.GOOGLE, answer => GoogleSignInControl.Instance.OnSignInSilently(answer));
        else if (LoginControl.ConnectingFacebookStep == Created)
            ResumeLink(SNSPlatformType.FACEBOOK, answer => FacebookControl.Instance.OnSignIn(answer));
        else if (LoginControl.ConnectingAppleStep == Created)
            ResumeLink(SNSPlatformType.APPLE, AppleLoginControl.Open);
        else if (LoginControl.ConnectingQuorvaAccountStep == Created)
            ResumeLink(SNSPlatformType.QUORVA_ACCOUNT, LoginControl.ReadQuorvaAccount);
        else if (!LoginControl.IsAccountExists || !LoginControl.IsLoginAvailable)
            SetStateMain();
        else if (LoginControl.IsLogined)
            SetStateNextScene();
        else
            SetStateLoginAuto();
    }

    // The game ended while an account was being made.
    static void RollBackLinks()
    {
        if (LoginControl.ConnectingGoogleStep == Begun)
        {
            GoogleSignInControl.Instance.OnSignInSilently(result =>
            {
                if (result.googleResult is { isSuccess: true })
                    GoogleSignInControl.Instance.OnSignOut();
            });
            LoginControl.ConnectingGoogleStep = 0;
        }

        if (LoginControl.ConnectingFacebookStep == Begun)
        {
            if (FacebookControl.Instance.IsSignIn)
                FacebookControl.Instance.OnSignOut();
            LoginControl.ConnectingFacebookStep = 0;
        }

        if (LoginControl.ConnectingAppleStep == Begun)
        {
            if (AppleLoginControl.IsLogined)
                AppleLoginControl.Close();
            LoginControl.ConnectingAppleStep = 0;
        }

        if (LoginControl.ConnectingQuorvaAccountStep == Begun)
            QuorvaAccountControl.DeleteQuorvaAccountData();
    }

    // The game ended when the account had been made, but not signed in to.
    void ResumeLink(SNSPlatformType platform, Action<Action<SNSLoginResult>> signIn) => signIn(result =>
    {
        if (result.IsSuccess)
            SetStateLoginSNS(platform, result, true);
        else if (result.appleResult is { NeedsNewerSystem: true })
            ViewControl.OpenLocalePopup(PopupCodes.APPLE_SIGN_IN_NEED_IOS13, _ => GiveUp());
        else
            GiveUp();

        void GiveUp() => ViewControl.OpenLocalePopup(PopupCodes.ACCOUNT_CONNECT_FAIL, _ =>
        {
            // The player can choose the platform again. Otherwise every start would stop here, also a guest's.
            SetLinkStep(platform, 0);
            if (platform is SNSPlatformType.GOOGLE or SNSPlatformType.QUORVA_ACCOUNT)
                SignOut(platform);
            SetStateMain();
        });
    });

    void SetStateLoginAuto()
    {
        SetState(STATE.LoginAuto);
        if (!LoginControl.IsMembership)
        {
            SignIn(static scene => scene.SetStateNextScene());
            return;
        }

        // Memberships have moved to the maker's account service.
        ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE, isOk =>
        {
            if (isOk)
                SignIn(static scene => scene.ConvertMembership());
            else
                ForgetAccount();
        });
    }

    void SignIn(Action<TitleScene> next)
    {
        LoadingIndicator.Active();
        LoginControl.LoginAuto((result, list) =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)result)
            {
                case OK:
                    LoginControl.SyncMember();
                    LoginControl.ShowRewards(list, () => next(this));
                    break;
                case IapExcept:
                    OpenRecoveryFailed();
                    break;
                case NOT_EXIST_USER:
                    SetStateGuestLogin();
                    break;
                case AUTH_PROVIDER_FAIL when LoginControl.IsGuest:
                    isSecretRefused = true;
                    LoginAssist.OpenLoginAuthFailedPopup(SetStateMain);
                    break;
                case var code when LoginControl.IsGuest:
                    AskToRetry((int)code, () => SignIn(next));
                    break;
                default:
                    ForgetAccount();
                    break;
            }
        });
    }

    // A guest can't type the way back to the account: it stays stored, whatever went wrong.
    static void AskToRetry(int code, Action retry) => ViewControl.OpenNetworkFailedPopup(code, (_, result) =>
    {
        if (result.isOk)
            retry();
        else
            SystemControl.Reset();
    });

    void ForgetAccount()
    {
        LoginControl.ClearAccount(true);
        SetStateMain();
    }

    static void OpenRecoveryFailed() => LoginAssist.OpenIapRecoveryFaieldPopup(static _ => SystemControl.Reset(), true);

    void ConvertMembership() => QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, true, false, answer =>
    {
        if (answer is not { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult: { quorvaResult: { } account } result })
            ForgetAccount();
        else if (account.isRestartSystem)
            WelcomeAndRestart(account);
        else
            Welcome(account, () => SetStateQuorvaAccountLogin(result));
    });

    static void Welcome(SNSLoginResult.QuorvaAccount account, Action next)
    {
        if (account.isCreateAccount)
            ViewControl.OpenQuorvaAccountJoinComplete(next);
        else
            ViewControl.OpenLocalePopupMessageFormat(PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, account.user_id, _ => next());
    }

    static void WelcomeAndRestart(SNSLoginResult.QuorvaAccount account) =>
        ViewControl.OpenLocalePopupMessageFormat(
            PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, account.user_id, _ => ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART, static _ => SystemControl.Reset()));

    void SetStateSelectLogin(LOGIN_INDEX toggleIndex)
    {
        SetState(STATE.SelectLogin);
        if (backupIndex != LOGIN_INDEX.None)
            Begin(backupIndex);
        else
            TitleLoginAssist.Open(result => Begin(result.selectedToggleIndex), toggleIndex);
    }

    void Begin(LOGIN_INDEX choice)
    {
        switch (choice)
        {
            case LOGIN_INDEX.Membership:
                SetStateMembershipLogin();
                break;
            case LOGIN_INDEX.Google:
                SetStateGoogleLogin();
                break;
            case LOGIN_INDEX.Guest:
                SetStateGuestLogin();
                break;
            case LOGIN_INDEX.Facebook:
                SetStateFacebookLogin();
                break;
            case LOGIN_INDEX.Apple:
                SetStateAppleLogin();
                break;
            case LOGIN_INDEX.QuorvaAccount when backupIndex == choice || QuorvaAccountControl._isEnableQuorvaAccountJoin:
                SetStateQuorvaAccountLogin(null);
                break;
            case LOGIN_INDEX.QuorvaAccount:
                TellNotYet(choice);
                break;
            default:
                // Closed without a choice: the way in is open again.
                SetState(STATE.Main);
                break;
        }
    }

    void TellNotYet(LOGIN_INDEX choice)
    {
        Toast.Tell(LocaleCodes.PREPARE_SERVICE);
        SetStateSelectLogin(choice);
    }

    /// <summary>Whether there is a network. Without one the player tries again, or chooses anew.</summary>
    bool HasNetwork(LOGIN_INDEX choice, Action again)
    {
        if (NetworkStatusCheck.CheckStatus())
            return true;

        OpenNetworkNotConnected(again, () => SetStateSelectLogin(choice));
        return false;
    }

    void SetStateGuestLogin()
    {
        SetState(STATE.GuestLogin);
        if (!HasNetwork(LOGIN_INDEX.Guest, SetStateGuestLogin))
            return;

        // A guest who has an account goes on with it.
        if (LoginControl.IsGuest && LoginControl.IsAccountExists && LoginControl.IsLoginAvailable && !isSecretRefused && !LoginControl.ResetCard)
        {
            SetStateLoginAuto();
            return;
        }

        CreateUserAssist.Open(isOk =>
        {
            if (!isOk)
            {
                SetStateMain();
                return;
            }

            isSecretRefused = false;
            sceneView.HideMain();
            SetStateLoginAuto();
        }, AuthProvider.GUEST, SNSPlatformType.NONE, "");
    }

    void SetStateMembershipLogin()
    {
        SetState(STATE.MembershipLogin);
        if (!HasNetwork(LOGIN_INDEX.Membership, SetStateMembershipLogin))
            return;

        ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE, isOk =>
        {
            if (!isOk)
                ChooseAgain();
            else if (!QuorvaAccountControl._isEnableQuorvaAccountJoin)
                TellNotYet(LOGIN_INDEX.Membership);
            else
                LoginAssist.OpenLogin(false, (isSignedIn, _, _) =>
                {
                    if (isSignedIn)
                        QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, true, false, OnConverted);
                    else
                        ChooseAgain();
                });
        });

        void ChooseAgain() => SetStateSelectLogin(LOGIN_INDEX.Membership);

        void OnConverted(QuorvaAccountAssist.PopupResult answer)
        {
            if (answer is { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult.quorvaResult: { } account })
                Welcome(account, () => EnterOrPark(LOGIN_INDEX.QuorvaAccount));
            else
                ChooseAgain();
        }
    }

    void SetStateGoogleLogin()
    {
        SetState(STATE.GoogleLogin);
        SignInTo(
            SNSPlatformType.GOOGLE, SetStateGoogleLogin, GoogleSignInControl.Instance.OnSignIn,
            () => CoroutineTaskManager.AddTask(WaitForLogin()));
    }

    // The platform's own window needs a moment to go.
    IEnumerator WaitForLogin()
    {
        LoadingIndicator.Active();
        yield return After.Seconds(0.3);
        LoadingIndicator.Complete();
        SetStateSelectLogin(LOGIN_INDEX.Google);
    }

    void SetStateFacebookLogin() => SignInTo(
        SNSPlatformType.FACEBOOK, SetStateFacebookLogin, static answer => FacebookControl.Instance.OnSignIn(answer),
        () => SetStateSelectLogin(LOGIN_INDEX.Facebook));

    void SignInTo(SNSPlatformType platform, Action again, Action<Action<SNSLoginResult>> signIn, Action chooseAgain)
    {
        LOGIN_INDEX choice = IndexOf(platform);
        if (!HasNetwork(choice, again) || FinishParked(choice))
            return;

        LoadingIndicator.Active();
        signIn(result =>
        {
            LoadingIndicator.Complete();
            string token = result.Credential.Secret;
            if (result.IsSuccess)
                CheckPlayer(platform, result, token, token, chooseAgain);
            else
                chooseAgain();
        });
    }

    void SetStateAppleLogin()
    {
        if (!HasNetwork(LOGIN_INDEX.Apple, SetStateAppleLogin) || FinishParked(LOGIN_INDEX.Apple))
            return;

        LoadingIndicator.Active();
        AppleLoginControl.Open(result =>
        {
            LoadingIndicator.Complete();
            SNSLoginResult.Apple apple = result.appleResult!;
            if (!apple.isSuccess)
                ViewControl.OpenLocalePopup(apple.NeedsNewerSystem ? PopupCodes.APPLE_SIGN_IN_NEED_IOS13 : PopupCodes.APPLE_SIGN_FAILED, _ => ChooseAgain());
            else if (apple.userId.Length == 0)
                ChooseAgain();
            else
                CheckPlayer(SNSPlatformType.APPLE, result, apple.GetIdentityToken(), apple.GetAuthorizationCode(), ChooseAgain);
        });

        void ChooseAgain() => SetStateSelectLogin(LOGIN_INDEX.Apple);
    }

    /// <summary>Asks whether the platform's account has a player, and signs in; or makes a new player.</summary>
    void CheckPlayer(SNSPlatformType platform, SNSLoginResult result, string token, string creationToken, Action chooseAgain)
    {
        LoadingIndicator.Active();
        Account.checkSNS((handle, isSigned) =>
        {
            LoadingIndicator.Complete();
            if (!handle.isSucceed)
                chooseAgain();
            else if (!isSigned)
                CreatePlayer(platform, result, creationToken, chooseAgain);
            else if (result.appleResult is { } apple)
                ReadAppleId(apple, ConfirmPlayer, chooseAgain);
            else
                ConfirmPlayer();
        }, token, (int)platform);

        void ConfirmPlayer() => ViewControl.OpenLocalePopup(PopupCodes.LOGIN_ACCOUNT_NOT_NULL, isOk =>
        {
            if (isOk)
            {
                SetStateLoginSNS(platform, result, false);
                return;
            }

            SignOut(platform);
            chooseAgain();
        });
    }

    static void ReadAppleId(SNSLoginResult.Apple apple, Action next, Action chooseAgain)
    {
        LoadingIndicator.Active();
        Account.checkAppleID((handle, userId, password) =>
        {
            LoadingIndicator.Complete();
            if (handle.isSucceed)
            {
                apple.SetCodeNToken(userId, password);
                next();
                return;
            }

            AppleLoginControl.Close();
            chooseAgain();
        }, apple.GetAuthorizationCode());
    }

    void CreatePlayer(SNSPlatformType platform, SNSLoginResult result, string token, Action chooseAgain)
    {
        SetLinkStep(platform, Begun);
        CreateUserAssist.Open(isOk =>
        {
            if (isOk)
            {
                SetStateLoginSNS(platform, result, true);
                if (platform == SNSPlatformType.QUORVA_ACCOUNT)
                    LoginControl.TrackConnecting("Connect_QuorvaGame");
                return;
            }

            SignOut(platform);
            SetLinkStep(platform, 0);
            chooseAgain();
        }, AuthProvider.GUEST, platform, token);
    }

    static void SignOut(SNSPlatformType platform)
    {
        switch (platform)
        {
            case SNSPlatformType.GOOGLE:
                GoogleSignInControl.Instance.OnSignOut();
                break;
            case SNSPlatformType.FACEBOOK:
                FacebookControl.Instance.OnSignOut();
                break;
            case SNSPlatformType.APPLE:
                AppleLoginControl.Close();
                break;
            case SNSPlatformType.QUORVA_ACCOUNT:
                QuorvaAccountControl.DeleteQuorvaAccountData();
                break;
        }
    }

    static void SetLinkStep(SNSPlatformType platform, int step)
    {
        switch (platform)
        {
            case SNSPlatformType.GOOGLE:
                LoginControl.ConnectingGoogleStep = step;
                break;
            case SNSPlatformType.FACEBOOK:
                LoginControl.ConnectingFacebookStep = step;
                break;
            case SNSPlatformType.APPLE:
                LoginControl.ConnectingAppleStep = step;
                break;
            case SNSPlatformType.QUORVA_ACCOUNT:
                LoginControl.ConnectingQuorvaAccountStep = step;
                break;
        }

        // It is for a game that ends without a warning.
        Preferences.Save();
    }

    void SetStateQuorvaAccountLogin(SNSLoginResult? conversionResult)
    {
        SetState(STATE.QuorvaAccountLogin);
        if (!HasNetwork(LOGIN_INDEX.QuorvaAccount, () => SetStateQuorvaAccountLogin(conversionResult))
            || FinishParked(LOGIN_INDEX.QuorvaAccount))
            return;

        if (conversionResult is { quorvaResult: { } converted })
        {
            ViewControl.OpenLocalePopupMessageFormat(
                PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, converted.user_id, _ => SetStateLoginSNS(SNSPlatformType.QUORVA_ACCOUNT, conversionResult, false));
            return;
        }

        QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, false, false, answer =>
        {
            if (answer is not { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult: { quorvaResult: { } account } result })
            {
                if (answer.snsLoginResult?.quorvaResult is { isIncorrectIDorPassword: true })
                    SetStateQuorvaAccountLogin(null);
                else
                    SetStateSelectLogin(LOGIN_INDEX.QuorvaAccount);
            }
            else if (account.isRestartSystem)
            {
                WelcomeAndRestart(account);
            }
            else
            {
                Welcome(account, () => NextQuorvaAccountStep(result));
            }
        });
    }

    void NextQuorvaAccountStep(SNSLoginResult snsLoginResult, bool isRepeated = false)
    {
        SNSLoginResult.QuorvaAccount account = snsLoginResult.quorvaResult!;
        if (!account.isSuccess)
        {
            ChooseAgain();
            return;
        }

        LoadingIndicator.Active();
        Account.checkSNS((handle, isSigned) =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)handle.outcome)
            {
                case OK when isSigned:
                    ViewControl.OpenLocalePopup(PopupCodes.LOGIN_ACCOUNT_NOT_NULL, isOk =>
                    {
                        if (isOk)
                        {
                            SetStateLoginSNS(SNSPlatformType.QUORVA_ACCOUNT, snsLoginResult, false);
                            return;
                        }

                        QuorvaAccountControl.DeleteQuorvaAccountData();
                        ChooseAgain();
                    });
                    break;
                case OK:
                    CreatePlayer(SNSPlatformType.QUORVA_ACCOUNT, snsLoginResult, account.token, ChooseAgain);
                    break;
                case QUORVA_SSO_TOKEN_EXPIRED or QUORVA_SSO_TOKEN_VERIFY_FAIL:
                    RenewToken();
                    break;
                case QUORVA_SSO_RESPONSE_ERROR:
                    ViewControl.OpenLocalePopup(PopupCodes.PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES, _ => ChooseAgain());
                    break;
                default:
                    ChooseAgain();
                    break;
            }
        }, account.token, (int)SNSPlatformType.QUORVA_ACCOUNT);

        void ChooseAgain() => SetStateSelectLogin(LOGIN_INDEX.QuorvaAccount);

        void RenewToken() => QuorvaAccountControl.RefreshAccessToken(true, isOk =>
        {
            if (isOk && !isRepeated)
            {
                account.token = QuorvaAccountControl.GetToken();
                NextQuorvaAccountStep(snsLoginResult, isRepeated: true);
                return;
            }

            ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED, _ =>
            {
                LoginControl.ClearAccount(true);
                ChooseAgain();
            });
        });
    }

    void SetStateLoginSNS(SNSPlatformType snsPlatform, SNSLoginResult snsLoginResult, bool isNew)
    {
        SetState(STATE.LoginSNS);
        SetLinkStep(snsPlatform, Created);
        sceneView.HideMain();
        LoginControl.LoginSNS(snsPlatform, snsLoginResult, false, (result, list) =>
        {
            sceneView.ShowMain();
            SetLinkStep(snsPlatform, 0);
            switch ((ResponseCode)result)
            {
                case OK:
                    LoginControl.SyncMember();
                    LoginControl.ShowRewards(list, isNew ? SetStateNextScene : () => EnterOrPark(IndexOf(snsPlatform)));
                    break;
                case IapExcept:
                    OpenRecoveryFailed();
                    break;
                case NOT_EXIST_USER when snsPlatform == SNSPlatformType.QUORVA_ACCOUNT:
                    CreatePlayer(snsPlatform, snsLoginResult, snsLoginResult.quorvaResult!.token, () => SetStateSelectLogin(LOGIN_INDEX.QuorvaAccount));
                    break;
                default:
                    ViewControl.OpenLocalePopup(PopupCodes.GOOGLE_FAILED_TO_CREATE, _ =>
                    {
                        if (snsPlatform != SNSPlatformType.QUORVA_ACCOUNT)
                            SignOut(snsPlatform);
                        LoginControl.ClearAccount(true);
                        SystemControl.Reset();
                    });
                    break;
            }
        });
    }

    static LOGIN_INDEX IndexOf(SNSPlatformType platform) => platform switch
    {
        SNSPlatformType.GOOGLE => LOGIN_INDEX.Google,
        SNSPlatformType.FACEBOOK => LOGIN_INDEX.Facebook,
        SNSPlatformType.APPLE => LOGIN_INDEX.Apple,
        _ => LOGIN_INDEX.QuorvaAccount,
    };

    /// <summary>Goes to the lobby, or first fetches the media that it needs.</summary>
    void EnterOrPark(LOGIN_INDEX choice)
    {
        if (!AssetControl.IsResourceDownloadComplete)
        {
            backupIndex = choice;
            SetResourceDownload();
            return;
        }

        backupIndex = LOGIN_INDEX.None;
        if (choice != LOGIN_INDEX.QuorvaAccount)
            QuorvaAccountControl._isViewJoinEvent = true;
        OpenLobby();
    }

    /// <summary>Goes on with a sign-in that had to wait for the media. False when none waits.</summary>
    bool FinishParked(LOGIN_INDEX choice)
    {
        if (backupIndex != choice)
            return false;

        EnterOrPark(choice);
        return true;
    }
}
