using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Accounts.TitleLoginPopup;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>The title's steps for signing in: with the stored identity, or in the way that the player chooses.</summary>
public sealed partial class TitleScene
{
    /// <summary>How the player has signed in, if the download of the media wasn't complete yet.</summary>
    LOGIN_INDEX backupIndex = LOGIN_INDEX.None;

    /// <summary>Whether the server has refused the stored sign-in as one that it doesn't know.</summary>
    bool isSignInUnknown;

    void ExcuteLogin() => CheckStorage(ChooseRoute);

    /// <summary>
    /// Signing in may make a new account, which is gone at the next start if nothing can be saved. So the player is told before, and again
    /// if that account couldn't be saved.
    /// </summary>
    void CheckStorage(Action next)
    {
        Preferences.Save();
        if (!DeviceStorage.IsLost && !DeviceStorage.IsUnsaved)
        {
            next();
            return;
        }

        int what = DeviceStorage.IsLost ? LocaleCodes.DEVICE_STORAGE_LOST_MSG : LocaleCodes.DEVICE_STORAGE_UNSAVED_MSG;
        ViewControl.OpenNoticePopup(Notices.DeviceStorage.Saying(what).WithDetail(AppPaths.Persistent), _ =>
        {
            DeviceStorage.AcceptLoss();
            Preferences.Save();
            next();
        });
    }

    void ChooseRoute()
    {
        if (LoginControl.IsSecretKeptBack())
        {
            AskForKeyRing();
            return;
        }

        // The game has ended while a player was being made for an account, so that is taken back.
        foreach (SocialPlatform begun in SocialPlatform.All.Where(static platform => platform.Step == LinkStep.Begun))
        {
            begun.SignOut();
            begun.Step = LinkStep.None;
        }

        if (Array.Find(SocialPlatform.All, static platform => platform.Step == LinkStep.SignsInNext) is { } next)
        {
            ResumeLink(next);
            return;
        }

        // Whoever signed out of the game, or only looked in, may still be signed in at another company.
        SocialPlatform.KeepOnlyOwner();
        if (!LoginControl.HasOwner)
            SetStateMain();
        else if (LoginControl.IsLogined)
            SetStateNextScene();
        else
            SetStateLoginAuto();
    }

    void AskForKeyRing()
    {
        var question = Notices.KeyRingClosed.ToParams();
        (question.useBtnX, question.backBtnLock) = (false, true);
        ViewControl.OpenNoticePopup(question, isOk =>
        {
            if (isOk)
                ChooseRoute();
            else
                OnStartFailed(AUTH_PROVIDER_FAIL, ChooseRoute);
        });
    }

    // The account has a player, but this device hasn't signed in to that player yet.
    void ResumeLink(SocialPlatform platform) => platform.SignInAgain(result =>
    {
        if (result.IsSuccess)
            SetStateLoginSNS(platform, result, true);
        else if (result.appleResult is { NeedsNewerSystem: true })
            ViewControl.OpenLocalePopup(PopupCodes.APPLE_SIGN_IN_NEED_IOS13, _ => GiveUp());
        else
            GiveUp();

        // The device keeps its old identity, and the player can choose the platform again. Otherwise every start would fail here.
        void GiveUp() => ViewControl.OpenLocalePopup(PopupCodes.ACCOUNT_CONNECT_FAIL, _ =>
        {
            platform.Step = LinkStep.None;
            if (!platform.IsCurrent)
                platform.SignOut();
            ChooseRoute();
        });
    });

    void SetStateLoginAuto()
    {
        SetState(STATE.LoginAuto);
        if (LoginControl.IsMembership)
            AskToMove(() => SignIn(ConvertMembership));
        else
            SignIn(SetStateNextScene);
    }

    // Memberships have moved to the maker's account service.
    void AskToMove(Action move)
    {
        Popup.Params question = PanelPopups.Question<Popup.Params>(PopupCodes.QUORVA_ACCOUNT_REGULAR_MEMBER_NOTICE);
        question.btnCancelText = Say(LocaleCodes.INFO_POP_BTN_REGULAR_LOGOUT);

        // The player must choose, since closing the question would count as signing out.
        (question.useBtnX, question.backBtnLock) = (false, true);
        ViewControl.OpenNoticePopup(question, isOk =>
        {
            if (isOk)
            {
                move();
                return;
            }

            LoginControl.ClearAccount(true);
            SetStateMain();
        });
    }

    void SignIn(Action next)
    {
        LoadingIndicator.Active();
        LoginControl.LoginAuto((result, list) =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)result)
            {
                case OK:
                    LoginControl.NoteProvider();
                    LoginControl.ShowRewards(list, next);
                    break;
                case IapExcept:
                    OpenRecoveryFailed();
                    break;
                case NOT_EXIST_USER when LoginControl.IsLeaving:
                    LoginControl.ClearDeletedAccount();
                    SetStateGuestLogin();
                    break;
                case NOT_EXIST_USER when SocialPlatform.Of(LoginControl.SNSPlatform) is { } platform:
                    TellNoPlayerThere(platform);
                    break;
                case NOT_EXIST_USER when LoginControl.IsLoginAvailable:
                    AskForPlayer(StartOver, LoginControl.IsGuest);
                    break;
                case NOT_EXIST_USER:
                    SetStateGuestLogin();
                    break;
                default:
                    OnStartFailed((ResponseCode)result, () =>
                    {
                        // Somebody else may have chosen an account meanwhile.
                        SocialPlatform.KeepOnlyOwner();
                        SignIn(next);
                    });
                    break;
            }
        });
    }

    /// <summary>
    /// The server knows the account, but its player was unlinked or deleted on another device, so a new one is made. If the player has just
    /// chosen the account, since the stored sign-in has run out, it may only be the wrong one.
    /// </summary>
    void TellNoPlayerThere(SocialPlatform platform)
    {
        bool isChosen = !LoginControl.isAutoLogin && platform != SocialPlatform.Quorva;
        ViewControl.OpenNoticePopup(Notices.NoPlayerThere.ToParams(), _ =>
        {
            platform.SignOut();
            if (isChosen)
                ChooseAgain(platform);
            else
                SetStateGuestLogin();
        });
    }

    /// <summary>
    /// The server doesn't have a player who has signed in before. Its players are a file, which may be on a drive that isn't connected yet.
    /// </summary>
    internal static void AskForPlayer(Action startOver, bool isGuest = false)
    {
        Popup.Params question = isGuest ? Notices.PlayerMissing.WithDetail(Say(LocaleCodes.GUEST_IS_LOST))
            : Notices.PlayerMissing.ToParams();
        (question.useBtnX, question.backBtnLock) = (false, true);
        ViewControl.OpenNoticePopup(question, isOk =>
        {
            if (isOk)
            {
                ServiceSettings.StartAnew();
                SystemControl.Reset();
            }
            else
                startOver();
        });
    }

    /// <summary>A guest who has linked an account, perhaps without hearing so, can still sign in with that.</summary>
    void StartOver()
    {
        SetStateMain();
        TitleLoginAssist.Open(answer =>
        {
            if (answer.selectedToggleIndex == LOGIN_INDEX.Guest)
                CreateGuest();
            else
                Begin(answer.selectedToggleIndex);
        }, LOGIN_INDEX.Guest);
    }

    /// <summary>Handles a failed sign-in at the start. The device keeps its identity until the player decides to sign out.</summary>
    void OnStartFailed(ResponseCode code, Action again)
    {
        // Trying again can't help if the other company no longer has the account here.
        if (code is AUTH_PROVIDER_FAIL or SNS_PLATFORM_LOGIN_FAIL or FACEBOOK_INPUT_TOKEN_VERIFT_FAIL or GOOGLE_INVALID_ID_TOKEN
                or GOOGLE_ID_TOKEN_VERIFY_FAIL or UNKNOWN_SNS_CHANNEL_TYPE
            || code == EXCEPT && SocialPlatform.Current?.HasAccount() == false)
        {
            isSignInUnknown = code is not (EXCEPT or AUTH_PROVIDER_FAIL);
            if (LoginControl.IsGuest)
                AskGuest(again);
            else
                ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED, _ => SetStateMain());
            return;
        }

        ViewControl.OpenNetworkFailedPopup((int)code, (_, result) =>
        {
            if (result.isOk)
                again();
            else
                SystemControl.Reset();
        });
    }

    /// <summary>Asks a guest whose secret was refused whether to try again. One wrong reply must not cost the player the account.</summary>
    void AskGuest(Action again)
    {
        var question = Notices.GuestRefused.ToParams();
        (question.useBtnX, question.backBtnLock) = (false, true);
        ViewControl.OpenNoticePopup(question, isOk => (isOk ? again : StartOver)());
    }

    static void OpenRecoveryFailed() => LoginAssist.OpenIapRecoveryFaieldPopup(static _ => SystemControl.Reset(), true);

    void ConvertMembership() => QuorvaAccountAssist.Open(QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, true, false, answer =>
    {
        if (answer is not { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult: { quorvaResult: { } account } result })
            AskToMove(ConvertMembership);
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
        ViewControl.OpenLocalePopupMessageFormat(PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, account.user_id, static _ =>
            ViewControl.OpenLocalePopup(PopupCodes.QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART, static _ => SystemControl.Reset()));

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
            case LOGIN_INDEX.Guest:
                SetStateGuestLogin();
                break;
            case LOGIN_INDEX.Google:
                SetStateSocialLogin(SocialPlatform.Google);
                break;
            case LOGIN_INDEX.Facebook:
                SetStateSocialLogin(SocialPlatform.Facebook);
                break;
            case LOGIN_INDEX.Apple:
                SetStateSocialLogin(SocialPlatform.Apple);
                break;
            case LOGIN_INDEX.QuorvaAccount when backupIndex == choice || QuorvaAccountControl._isEnableQuorvaAccountJoin:
                SetStateQuorvaAccountLogin(null);
                break;
            case LOGIN_INDEX.QuorvaAccount:
                TellNotYet(choice);
                break;
            default:
                // The popup was closed without a choice, so the start button is shown again.
                SetState(STATE.Main);
                break;
        }
    }

    void TellNotYet(LOGIN_INDEX choice)
    {
        Toast.Tell(LocaleCodes.PREPARE_SERVICE);
        SetStateSelectLogin(choice);
    }

    /// <summary>Whether there is a network. If not, the player can try again or choose another way to sign in.</summary>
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

        bool hasGuest = LoginControl.IsGuest && LoginControl.IsAccountExists && LoginControl.IsLoginAvailable && !LoginControl.ResetCard;
        if (hasGuest)
            SetStateLoginAuto();
        else
            CreateGuest();
    }

    void CreateGuest() => CreateUserAssist.Open(isOk =>
    {
        if (!isOk)
        {
            SetStateMain();
            return;
        }

        sceneView.HideMain();
        CheckStorage(SetStateLoginAuto);
    }, AuthProvider.GUEST, SNSPlatformType.NONE, "");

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

    void SetStateSocialLogin(SocialPlatform platform)
    {
        if (platform == SocialPlatform.Google)
            SetState(STATE.GoogleLogin);
        if (!HasNetwork(platform.Way, () => SetStateSocialLogin(platform)) || FinishParked(platform.Way))
            return;

        LoadingIndicator.Active();
        platform.SignIn(result =>
        {
            LoadingIndicator.Complete();
            if (result.IsSuccess)
                CheckPlayer(platform, result);
            else if (result.appleResult is { } apple)
                ViewControl.OpenLocalePopup(
                    apple.NeedsNewerSystem ? PopupCodes.APPLE_SIGN_IN_NEED_IOS13 : PopupCodes.APPLE_SIGN_FAILED,
                    _ => ChooseAgain(platform));
            else if (result.IsCancelled)
                ChooseAgain(platform);
            else
                ViewControl.OpenNoticePopup(
                    Notices.SignInFailed.Saying(LocaleCodes.SIGN_IN_FAILED_MSG).ToParams(), _ => ChooseAgain(platform));
        });
    }

    void ChooseAgain(SocialPlatform platform)
    {
        if (platform == SocialPlatform.Google)
            CoroutineTaskManager.AddTask(WaitForLogin());
        else
            SetStateSelectLogin(platform.Way);
    }

    /// <summary>Otherwise the platform could go on offering an account that the player has declined, or that the server refuses.</summary>
    void LeaveAndChooseAgain(SocialPlatform platform)
    {
        platform.SignOut();
        ChooseAgain(platform);
    }

    // The platform's own window needs a moment to close.
    IEnumerator WaitForLogin()
    {
        LoadingIndicator.Active();
        yield return After.Seconds(0.3);
        LoadingIndicator.Complete();
        SetStateSelectLogin(LOGIN_INDEX.Google);
    }

    /// <summary>Signs in if the platform's account has a player, otherwise makes a new player.</summary>
    void CheckPlayer(SocialPlatform platform, SNSLoginResult result)
    {
        LoadingIndicator.Active();
        Account.checkSNS((handle, isSigned) =>
        {
            LoadingIndicator.Complete();
            if (!handle.isSucceed)
                LeaveAndChooseAgain(platform);
            else if (!isSigned)
                FindOrCreatePlayer(platform, result);
            else if (result.appleResult is { } apple)
                ReadAppleId(apple, () => ConfirmPlayer(platform, result));
            else
                ConfirmPlayer(platform, result);
        }, result.appleResult?.GetIdentityToken() ?? result.Credential.Secret, (int)platform.Type);
    }

    void ConfirmPlayer(SocialPlatform platform, SNSLoginResult result) =>
        ViewControl.OpenLocalePopup(PopupCodes.LOGIN_ACCOUNT_NOT_NULL, isOk =>
        {
            if (isOk)
                SetStateLoginSNS(platform, result, false);
            else
                LeaveAndChooseAgain(platform);
        });

    void ReadAppleId(SNSLoginResult.Apple apple, Action next)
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

            LeaveAndChooseAgain(SocialPlatform.Apple);
        }, apple.GetAuthorizationCode());
    }

    /// <summary>
    /// The account has no player. If it is this device's, and the server doesn't know its sign-in either, the server's data is missing.
    /// A player who was unlinked or deleted on another device isn't looked for.
    /// </summary>
    void FindOrCreatePlayer(SocialPlatform platform, SNSLoginResult result)
    {
        if (isSignInUnknown && platform.IsCurrent && result.Credential.Code == LoginControl.AccountCode)
            AskForPlayer(() => CreatePlayer(platform, result));
        else
            CreatePlayer(platform, result);
    }

    void CreatePlayer(SocialPlatform platform, SNSLoginResult result)
    {
        platform.Step = LinkStep.Begun;
        CreateUserAssist.Open(isOk =>
        {
            if (isOk)
            {
                SetStateLoginSNS(platform, result, true);
                if (platform == SocialPlatform.Quorva)
                    LoginControl.TrackConnecting("Connect_QuorvaGame");
                return;
            }

            platform.Step = LinkStep.None;
            LeaveAndChooseAgain(platform);
        }, AuthProvider.GUEST, platform.Type, result.appleResult?.GetAuthorizationCode() ?? result.Credential.Secret);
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
                PopupCodes.QUORVA_ACCOUNT_LOGIN_SUCCESS, converted.user_id,
                _ => SetStateLoginSNS(SocialPlatform.Quorva, conversionResult, false));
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
                    ConfirmPlayer(SocialPlatform.Quorva, snsLoginResult);
                    break;
                case OK:
                    CreatePlayer(SocialPlatform.Quorva, snsLoginResult);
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
                SocialPlatform.Quorva.SignOut();
                ChooseAgain();
            });
        });
    }

    void SetStateLoginSNS(SocialPlatform platform, SNSLoginResult snsLoginResult, bool isNew)
    {
        SetState(STATE.LoginSNS);
        platform.Step = LinkStep.SignsInNext;
        sceneView.HideMain();
        LoginControl.LoginSNS(platform.Type, snsLoginResult, false, (result, list) =>
        {
            sceneView.ShowMain();
            platform.Step = LinkStep.None;
            switch ((ResponseCode)result)
            {
                case OK:
                    LoginControl.NoteProvider();
                    LoginControl.ShowRewards(list, isNew ? SetStateNextScene : () => EnterOrPark(platform.Way));
                    break;
                case IapExcept:
                    OpenRecoveryFailed();
                    break;
                case NOT_EXIST_USER when platform == SocialPlatform.Quorva:
                    CreatePlayer(platform, snsLoginResult);
                    break;
                default:
                    // The device still has its old identity, and signs in with that after the restart.
                    ViewControl.OpenLocalePopup(PopupCodes.GOOGLE_FAILED_TO_CREATE, _ =>
                    {
                        if (platform != SocialPlatform.Quorva)
                            platform.SignOut();
                        SystemControl.Reset();
                    });
                    break;
            }
        });
    }

    /// <summary>Opens the lobby. If media are missing, they are downloaded first.</summary>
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

    /// <summary>Continues a sign-in that had to wait for the media. False if there is none.</summary>
    bool FinishParked(LOGIN_INDEX choice)
    {
        if (backupIndex != choice)
            return false;

        EnterOrPark(choice);
        return true;
    }
}
