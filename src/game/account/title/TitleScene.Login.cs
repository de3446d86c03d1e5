using System.Collections;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Accounts.TitleLoginPopup;
using static Glimmerix.App.ViewControl;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

/// <summary>The title's steps for signing in: with the stored identity, or in the way that the player chooses.</summary>
public sealed partial class TitleScene
{
    /// <summary>How the player has signed in, if the download of the media wasn't complete yet.</summary>
    LOGIN_INDEX backupIndex = LOGIN_INDEX.None;

    /// <summary>Whether the server has refused the stored sign-in as one that it doesn't know.</summary>
    bool isSignInUnknown;

    async void ExcuteLogin()
    {
        await CheckStorage();
        ChooseRoute();
    }

    /// <summary>
    /// Signing in may make a new account, which is gone at the next start if nothing can be saved. So the player is told before, and again
    /// if that account couldn't be saved.
    /// </summary>
    static async Task CheckStorage()
    {
        Preferences.Save();
        if (!DeviceStorage.IsLost && !DeviceStorage.IsUnsaved)
            return;

        int what = DeviceStorage.IsLost ? LocaleCodes.DEVICE_STORAGE_LOST_MSG : LocaleCodes.DEVICE_STORAGE_UNSAVED_MSG;
        await Ask(Notices.DeviceStorage.Saying(what).WithDetail(AppPaths.Persistent));
        DeviceStorage.AcceptLoss();
        Preferences.Save();
    }

    async void ChooseRoute()
    {
        if (LoginControl.IsSecretKeptBack())
        {
            if (await Insist(Notices.KeyRingClosed.ToParams()) || await WantsToRetry(AUTH_PROVIDER_FAIL))
                ChooseRoute();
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

    // The account has a player, but this device hasn't signed in to that player yet.
    async void ResumeLink(SocialPlatform platform)
    {
        SNSLoginResult result = await LoadingIndicator.While<SNSLoginResult>(platform.SignInAgain);
        if (result.IsSuccess)
        {
            SetStateLoginSNS(platform, result, true);
            return;
        }

        if (result.appleResult is { NeedsNewerSystem: true })
            await Ask(PopupCodes.APPLE_SIGN_IN_NEED_IOS13);
        await Ask(PopupCodes.ACCOUNT_CONNECT_FAIL);

        // The device keeps its old identity, and the player can choose the platform again. Otherwise every start would fail here.
        platform.Step = LinkStep.None;
        if (!platform.IsCurrent)
            platform.SignOut();
        ChooseRoute();
    }

    async void SetStateLoginAuto()
    {
        SetState(STATE.LoginAuto);
        bool isMember = LoginControl.IsMembership;
        if (isMember && !await AgreesToMove() || !await SignIn())
            return;

        if (isMember)
            ConvertMembership();
        else
            SetStateNextScene();
    }

    /// <summary>Signs in with the stored identity.</summary>
    /// <returns>Whether the player is in. If not, the title goes another way already.</returns>
    async Task<bool> SignIn()
    {
        (ResponseCode code, List<ProvideControl.Data>? gifts) = await AnswerTo(LoginControl.LoginAuto);
        switch (code)
        {
            case OK:
                LoginControl.NoteProvider();
                await Callback.Of(done => LoginControl.ShowRewards(gifts, done));
                return true;
            case IapExcept:
                OpenRecoveryFailed();
                return false;
            case NOT_EXIST_USER:
                ReplacePlayer();
                return false;
        }

        if (!await WantsToRetry(code))
            return false;

        // Somebody else may have chosen an account meanwhile.
        SocialPlatform.KeepOnlyOwner();
        return await SignIn();
    }

    /// <summary>The server has no player for the stored identity. Unless that may be a mistake, a new one is made.</summary>
    async void ReplacePlayer()
    {
        if (LoginControl.IsLeaving)
        {
            LoginControl.ClearDeletedAccount();
        }
        else if (SocialPlatform.Of(LoginControl.SNSPlatform) is { } platform)
        {
            // The server knows the account, but its player was unlinked or deleted on another device. If the account has just been chosen,
            // since the stored sign-in has run out, it may only be the wrong one.
            bool isChosen = !LoginControl.isAutoLogin && platform != SocialPlatform.Quorva;
            await Ask(Notices.NoPlayerThere.ToParams());
            platform.SignOut();
            if (isChosen)
            {
                ChooseAgain(platform);
                return;
            }
        }
        else if (LoginControl.IsLoginAvailable)
        {
            AskForPlayer(StartOver, LoginControl.IsGuest);
            return;
        }

        SetStateGuestLogin();
    }

    /// <summary>
    /// The server doesn't have a player who has signed in before. Its players are a file, which may be on a drive that isn't connected yet.
    /// </summary>
    internal static async void AskForPlayer(Action startOver, bool isGuest = false)
    {
        NoticeTexts question = Notices.PlayerMissing;
        if (!await Insist(isGuest ? question.WithDetail(Say(LocaleCodes.GUEST_IS_LOST)) : question.ToParams()))
        {
            startOver();
            return;
        }

        ServiceSettings.StartAnew();
        SystemControl.Reset();
    }

    /// <summary>A guest who has linked an account, perhaps without hearing so, can still sign in with that.</summary>
    async void StartOver()
    {
        SetStateMain();
        LOGIN_INDEX choice = await AskForWay(LOGIN_INDEX.Guest);
        if (choice == LOGIN_INDEX.Guest)
            CreateGuest();
        else
            Begin(choice);
    }

    /// <summary>Tells why the start can't sign in. The device keeps its identity until the player decides to sign out.</summary>
    /// <returns>Whether to try again. If not, the title goes another way already.</returns>
    async Task<bool> WantsToRetry(ResponseCode code)
    {
        // Trying again can't help if the other company no longer has the account here.
        bool isPointless = code is AUTH_PROVIDER_FAIL or SNS_PLATFORM_LOGIN_FAIL or FACEBOOK_INPUT_TOKEN_VERIFT_FAIL
                or GOOGLE_INVALID_ID_TOKEN or GOOGLE_ID_TOKEN_VERIFY_FAIL or UNKNOWN_SNS_CHANNEL_TYPE
            || code == EXCEPT && SocialPlatform.Current?.HasAccount() == false;
        if (!isPointless)
        {
            bool isOk = await Callback.Of<bool>(done => ViewControl.OpenNetworkFailedPopup((int)code, (_, result) => done(result.isOk)));
            if (!isOk)
                SystemControl.Reset();
            return isOk;
        }

        isSignInUnknown = code is not (EXCEPT or AUTH_PROVIDER_FAIL);
        if (!LoginControl.IsGuest)
        {
            await Ask(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED);

            // Otherwise the platform would hand in the refused token again.
            if (isSignInUnknown)
                SocialPlatform.Current?.SignOut();
            SetStateMain();
            return false;
        }

        // One wrong reply must not cost a guest the account.
        if (await Insist(Notices.GuestRefused.ToParams()))
            return true;

        StartOver();
        return false;
    }

    static void OpenRecoveryFailed() => LoginAssist.OpenIapRecoveryFaieldPopup(static _ => SystemControl.Reset(), true);

    async void SetStateSelectLogin(LOGIN_INDEX toggleIndex)
    {
        SetState(STATE.SelectLogin);
        Begin(backupIndex != LOGIN_INDEX.None ? backupIndex : await AskForWay(toggleIndex));
    }

    static async Task<LOGIN_INDEX> AskForWay(LOGIN_INDEX selected)
    {
        TitleLoginAssist.Result answer = await Callback.Of<TitleLoginAssist.Result>(done => TitleLoginAssist.Open(new(done), selected));
        return answer.selectedToggleIndex;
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

    /// <summary>Waits until there is a network. False if the player would rather choose another way to sign in.</summary>
    async Task<bool> HasNetwork(LOGIN_INDEX choice)
    {
        if (NetworkStatusCheck.CheckStatus())
            return true;

        if (await Callback.Of<bool>(static done => OpenNetworkNotConnected(() => done(true), () => done(false))))
            return await HasNetwork(choice);

        SetStateSelectLogin(choice);
        return false;
    }

    async void SetStateGuestLogin()
    {
        SetState(STATE.GuestLogin);
        if (!await HasNetwork(LOGIN_INDEX.Guest))
            return;

        if (LoginControl.IsGuest && LoginControl.IsAccountExists && LoginControl.IsLoginAvailable && !LoginControl.ResetCard)
            SetStateLoginAuto();
        else
            CreateGuest();
    }

    async void CreateGuest()
    {
        if (!await CreateUser(SNSPlatformType.NONE, ""))
        {
            SetStateMain();
            return;
        }

        sceneView.HideMain();
        await CheckStorage();
        SetStateLoginAuto();
    }

    static Task<bool> CreateUser(SNSPlatformType platform, string token) =>
        Callback.Of<bool>(done => CreateUserAssist.Open(new(done), AuthProvider.GUEST, platform, token));

    async void SetStateSocialLogin(SocialPlatform platform)
    {
        if (platform == SocialPlatform.Google)
            SetState(STATE.GoogleLogin);
        if (!await HasNetwork(platform.Way) || FinishParked(platform.Way))
            return;

        SNSLoginResult result = await LoadingIndicator.While<SNSLoginResult>(platform.SignIn);
        if (!result.IsSuccess)
        {
            if (result.appleResult is { } failed)
                await Ask(failed.NeedsNewerSystem ? PopupCodes.APPLE_SIGN_IN_NEED_IOS13 : PopupCodes.APPLE_SIGN_FAILED);
            else if (!result.IsCancelled)
                await TellFailure();
            ChooseAgain(platform);
            return;
        }

        (ResponseCode code, bool hasPlayer) = await CheckPlayer(platform, result);
        if (code != OK || hasPlayer && result.appleResult is { } apple && !await ReadAppleId(apple))
        {
            await TellFailure();
            LeaveAndChooseAgain(platform);
            return;
        }

        // If the account is this device's, and the server doesn't know its sign-in either, the server's data is missing. A player who was
        // unlinked or deleted on another device isn't looked for.
        if (!hasPlayer && isSignInUnknown && platform.IsCurrent && result.Credential.Code == LoginControl.AccountCode)
            await Callback.Of(static startOver => AskForPlayer(startOver));
        UseAccount(platform, result, hasPlayer);
    }

    static Task TellFailure() => Ask(Notices.SignInFailed.Saying(LocaleCodes.SIGN_IN_FAILED_MSG).ToParams());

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

    /// <summary>Asks the server whether the platform's account has a player.</summary>
    static Task<(ResponseCode Code, bool HasPlayer)> CheckPlayer(SocialPlatform platform, SNSLoginResult result) =>
        LoadingIndicator.While<(ResponseCode, bool)>(done => Account.checkSNS(
            (handle, isSigned) => done(((ResponseCode)handle.outcome, isSigned)),
            result.appleResult?.GetIdentityToken() ?? result.Credential.Secret, (int)platform.Type));

    static Task<bool> ReadAppleId(SNSLoginResult.Apple apple) =>
        LoadingIndicator.While<bool>(done => Account.checkAppleID((handle, userId, password) =>
        {
            if (handle.isSucceed)
                apple.SetCodeNToken(userId, password);
            done(handle.isSucceed);
        }, apple.GetAuthorizationCode()));

    /// <summary>Signs in to the account's player, if that is meant. An account without one gets a new player.</summary>
    async void UseAccount(SocialPlatform platform, SNSLoginResult result, bool hasPlayer)
    {
        if (hasPlayer ? await Ask(PopupCodes.LOGIN_ACCOUNT_NOT_NULL) : await CreatePlayer(platform, result))
            SetStateLoginSNS(platform, result, isNew: !hasPlayer);
        else
            LeaveAndChooseAgain(platform);
    }

    static async Task<bool> CreatePlayer(SocialPlatform platform, SNSLoginResult result)
    {
        platform.Step = LinkStep.Begun;
        bool isMade = await CreateUser(platform.Type, result.appleResult?.GetAuthorizationCode() ?? result.Credential.Secret);
        if (!isMade)
            platform.Step = LinkStep.None;
        else if (platform == SocialPlatform.Quorva)
            LoginControl.TrackConnecting("Connect_QuorvaGame");
        return isMade;
    }

    async void SetStateLoginSNS(SocialPlatform platform, SNSLoginResult snsLoginResult, bool isNew)
    {
        SetState(STATE.LoginSNS);
        platform.Step = LinkStep.SignsInNext;
        sceneView.HideMain();
        (ResponseCode code, List<ProvideControl.Data>? gifts) = await AnswerTo(
            done => LoginControl.LoginSNS(platform.Type, snsLoginResult, false, done));
        sceneView.ShowMain();
        platform.Step = LinkStep.None;
        switch (code)
        {
            case OK:
                LoginControl.NoteProvider();
                await Callback.Of(done => LoginControl.ShowRewards(gifts, done));
                if (isNew)
                    SetStateNextScene();
                else
                    EnterOrPark(platform.Way);
                break;
            case IapExcept:
                OpenRecoveryFailed();
                break;
            case NOT_EXIST_USER when platform == SocialPlatform.Quorva:
                UseAccount(platform, snsLoginResult, hasPlayer: false);
                break;
            default:
                // The device still has its old identity, and signs in with that after the restart.
                await Ask(PopupCodes.GOOGLE_FAILED_TO_CREATE);
                if (platform != SocialPlatform.Quorva)
                    platform.SignOut();
                SystemControl.Reset();
                break;
        }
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

    static Task<(ResponseCode Code, List<ProvideControl.Data>? Gifts)> AnswerTo(Action<LoginControl.LoginCallback> signIn) =>
        LoadingIndicator.While<(ResponseCode, List<ProvideControl.Data>?)>(
            done => signIn((result, list) => done(((ResponseCode)result, list))));

    /// <summary>Asks a question that only its buttons answer. Closing it would count as the second one.</summary>
    static Task<bool> Insist(Popup.Params question)
    {
        question.useBtnX = false;
        question.backBtnLock = true;
        return Ask(question);
    }
}
