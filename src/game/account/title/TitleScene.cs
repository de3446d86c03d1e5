/*
 * Drives the title as a chain of SetState methods, each of which sets its state, does its work and
 * calls the next. The usual path is network check, language for a device without an owner, intro,
 * terms, tutorial, tables, media and then the login queue. State tasks watch the intro animation
 * and the content, while popups and view events call back into the chain. FollowContent compares
 * the content state with loadingState, so both loading phases depend on that field being reset
 * before they start.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>
/// The title: from the first look at the network to the lobby. Each step is a state that leads to the next one; what goes wrong is
/// told to the player, who can try again.
/// </summary>
public sealed partial class TitleScene : Scene
{
    /// <summary>
    /// The scene keeps its state as an int, so these values are cast wherever State is compared.
    /// </summary>
    public enum STATE
    {
        NetworkStatusCheck, SelectLanguage, Intro, TermsAndPolicy, Tutorial, Loading, LoadingDone, Main, CreateUser, SelectLogin,
        GuestLogin, MembershipLogin, GoogleLogin, QuorvaAccountLogin, LoginSNS, LoginAuto, InAppInitialize, NextScene, ResourceDownload,
    }

    const float LinkDelay = 1, RetryDelay = 1;

    TitleView sceneView = null!;
    /// <summary>
    /// Empty until the network check succeeds, which comes before the states that show it.
    /// </summary>
    string versionString = "";
    /// <summary>
    /// The content state handled last. None makes the next report count as a change.
    /// </summary>
    AssetControl.STATE loadingState;
    /// <summary>
    /// isRetry marks a check that follows an automatic retry, so that a second failure asks the
    /// player. isOpenTryDownloadPopup keeps the repeated content check from stacking popups.
    /// </summary>
    bool isRetry, isOpenTryDownloadPopup;

    protected override void OnOpen()
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN, loop: true, 0.7f, isStreaming: true);
        SleepTimeoutWrapper.SetNeverSleep();
        sceneView = (TitleView)SceneViewComponent!;
        sceneView.ShowCaptions();
        ADControl.CreateOfferwallPlacement();
        // Comes last because a valid network leads straight on to the intro within this call, and
        // that needs sceneView.
        SetStateNetworkStatusCheck();
    }

    protected override void OnClose()
    {
        SequentialLoginAssist.Close();
        SceneControl.IsUpdateGC = true;
    }

    protected override void OnBack()
    {
        // The exit popup needs a view that waits for a touch, and either the main state or a
        // download the player has rejected.
        if (sceneView.IsTouchToStart && (State == (int)STATE.Main || AssetControl.State == AssetControl.STATE.RejectDownload))
            ViewControl.OpenExitPopup();
    }

    void SetStateNetworkStatusCheck()
    {
        SetState(STATE.NetworkStatusCheck);
        if (NetworkControl.IsValid)
        {
            versionString = VersionControl.VersionStringDistribution;
            // A device that already has an owner keeps its language and goes directly to the
            // intro.
            if (LoginControl.HasOwner)
                SetStateIntro();
            else
                SetStateSelectLanguage();
        }
        else if (NetworkStatusCheck.CheckStatus() && !isRetry)
        {
            // Reached when the device is connected but the service isn't valid, and only if this
            // isn't an automatic retry. For example, an unlisted server state waits and checks
            // again with isRetry true; if that fails as well, the popup below opens. Confirming it
            // checks with isRetry false, so the server state is told anew.
            TellServerState();
        }
        else
        {
            OpenNetworkNotConnected(() =>
            {
                NetworkControl.Open();
                CheckAgain(retry: false);
            }, SystemControl.Quit);
        }
    }

    void TellServerState()
    {
        switch (NetworkControl.ServerState)
        {
            case NetworkControl.SERVER_STATE.Unknwon:
                SystemControl.Reset();
                break;
            // Must stand before the plain Maintenance case, which would otherwise take the states
            // that have a notice page too.
            case NetworkControl.SERVER_STATE.Maintenance when NetworkControl.MaintenanceUrl.Length > 0:
                NetworkControl.OpenMaintenanceNoticeURL();
                break;
            case NetworkControl.SERVER_STATE.Maintenance:
                ViewControl.OpenServerMainternancePopup(Restart);
                break;
            case NetworkControl.SERVER_STATE.Failed:
                ViewControl.OpenHttpIrreducibleErrorPopup($"{NetworkControl.ServerStateErrHttpStatus}", Restart);
                break;
            case NetworkControl.SERVER_STATE.TimeOut or NetworkControl.SERVER_STATE.Error:
                ViewControl.OpenNetworkIrreducibleFailedPopup(NetworkControl.ServerStateErrCode, Restart);
                break;
            case NetworkControl.SERVER_STATE.Updated:
                ViewControl.OpenClientUpdatedPopup();
                break;
            // No known trouble, so one more check is made without asking the player.
            default:
                CheckAgain(retry: true);
                break;
        }
    }

    void CheckAgain(bool retry)
    {
        LoadingIndicator.Active();
        Wait.Active(RetryDelay, isUsingLock: true, _ =>
        {
            // Set when the wait ends, just before the check that reads it.
            isRetry = retry;
            LoadingIndicator.Complete();
            SetStateNetworkStatusCheck();
        });
    }

    /// <summary>
    /// Ignores the result, so any answer to these popups resets the game.
    /// </summary>
    static void Restart(Popup? popup, Popup.Result result) => SystemControl.Reset();

    static void OpenNetworkNotConnected(Action retry, Action giveUp) =>
        ViewControl.OpenNetworkNotConnectedPopup((_, result) => (result.isOk ? retry : giveUp)());

    // A new player gets the device's language, and can choose another one in the settings.
    void SetStateSelectLanguage()
    {
        SetState(STATE.SelectLanguage);
        LocaleControl.IsReCheckedLanguage = true;
        LocaleControl.LanguageCode = (short)LanguageConvert.ConvertLanguage(Device.Language);
        // OnOpen has shown the captions before this language was chosen, so they are shown again.
        sceneView.ShowCaptions();
        SetStateIntro();
    }

    void SetStateIntro()
    {
        SetState(STATE.Intro);
        // A logged-in player with a pending card reset skips the intro, terms and loading and goes
        // to the guest login.
        if (LoginControl.IsLogined && LoginControl.ResetCard)
        {
            SetStateGuestLogin();
            return;
        }

        // Each start begins with a random emblem.
        int count = EmblemInfo.OrderList.Count, first = count == 0 ? 0 : Random.Shared.Next(count);
        // Goes once round the list from the random start: with 5 emblems and first 3, the order is
        // 3, 4, 0, 1, 2. An empty list gives an empty range, so the remainder by zero is not
        // reached.
        sceneView.ShowIntro([.. Enumerable.Range(first, count).Select(i => EmblemInfo.OrderList[i % count].DownloadPath)]);
        // The step to the terms waits in a state task until the view reports the end of the
        // animation.
        AddStateTask(() =>
        {
            if (sceneView.IsIntroAnimCompleted)
                SetStateTermsAndPolicy();
        });
    }

    void SetStateTermsAndPolicy()
    {
        SetState(STATE.TermsAndPolicy);
        // Terms accepted earlier are not shown again.
        if (NetworkControl.IsTermsAndPolicy)
        {
            SetStateTutorial();
            return;
        }

        sceneView.ShowTerms();
        sceneView.OnPress(TitleView.EVENT.LinkTerms,
            static () => ViewControl.OpenWebBrowser(ProjectInfo.ETCInfo.GetTosUrl(), LinkDelay, useIndicator: true));
        sceneView.OnPress(TitleView.EVENT.LinkPolicy,
            static () => ViewControl.OpenWebBrowser(ProjectInfo.ETCInfo.GetPrivacyUrl(), LinkDelay, useIndicator: true));
        sceneView.OnPress(TitleView.EVENT.AgreeTerms, (bool isAgreed) => OnAgree(isAgreed));
        // Ticking a box needs no action here, as the agreement arrives as the bool of AgreeTerms.
        // These events get empty handlers.
        foreach (TitleView.EVENT change in (ReadOnlySpan<TitleView.EVENT>)
            [TitleView.EVENT.CheckTerms, TitleView.EVENT.UncheckTerms, TitleView.EVENT.CheckPolicy, TitleView.EVENT.UncheckPolicy])
            sceneView.OnPress(change, static () => { });
    }

    void OnAgree(bool isAgreed)
    {
        // The state and the terms stay as they are, so the player can tick the boxes and press
        // again.
        if (!isAgreed)
        {
            ViewControl.OpenNeedPolicyCheckAgreePopup(null);
            return;
        }

        sceneView.HideTerms();
        NetworkControl.IsTermsAndPolicy = true;
        SetStateTutorial();
    }

    void SetStateTutorial()
    {
        SetState(STATE.Tutorial);
        if (Fade.IsActive)
            Fade.In(Color.Black, 0.01f, callback: null, -100);

        // Confirming the popup runs this whole step again, so the connection is tested anew before
        // the tutorial or loading.
        if (!NetworkStatusCheck.CheckStatus())
        {
            OpenNetworkNotConnected(SetStateTutorial, SystemControl.Quit);
            return;
        }

        if (TutorialControl.InGameTutorialDone)
        {
            SetStateLoading();
            return;
        }

        var p = Notices.TutorialOffer.ToParams();
        p.foremost = true;
        // Declining marks the tutorial as done and loads. Accepting loads only if the tutorial
        // could not start, and leaves the mark unset here, so the offer can come again.
        ViewControl.OpenNoticePopup(p, wantsToPlay =>
        {
            if (!wantsToPlay)
                TutorialControl.InGameTutorialDone = true;
            if (!wantsToPlay || !TutorialControl.PlayInGameTutorial())
                SetStateLoading();
        });
    }

    // The content: first the tables, then the media that the device lacks.

    void SetStateLoading()
    {
        SetState(STATE.Loading);
        sceneView.ShowVersion(versionString);
        sceneView.ShowLoading(TitleView.LOADING_TYPE.LoadingAsset);
        sceneView.StartLoadingGauge();
        // The tips run through both loading phases and are stopped in EndLoading.
        sceneView.tip.Setup(0, ViewControl.LoadingTipTerm, ViewControl.GetLoadingTip);
        (loadingState, isOpenTryDownloadPopup) = (AssetControl.STATE.None, false);
        // The flag serves for one return to the title: it is cleared here, and the content is not
        // opened a second time. Otherwise opening is told whether the device is off Wi-Fi.
        if (AssetControl.IsReturnTitle)
            AssetControl.IsReturnTitle = false;
        else
            AssetControl.Open(NetworkStatusCheck.GetNetworkType() != NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI);

        AddStateTask(() => FollowContent(OnTablesState));
    }

    void SetResourceDownload()
    {
        // Guards the state task, so that calling this again in the same state restarts the
        // download without adding a second follower.
        if (State != (int)STATE.ResourceDownload)
        {
            SetState(STATE.ResourceDownload);
            AddStateTask(() => FollowContent(OnMediaState));
        }

        AssetControl.StartResourceDownload();
    }

    /// <summary>
    /// Shared by both phases. It updates the bar on each run but calls the handler only when the
    /// content state differs from the last one handled.
    /// </summary>
    void FollowContent(Action<AssetControl.STATE> changed)
    {
        // The bar is only filled to its end after everything is loaded.
        sceneView.UpdateLoadingGauge(AssetControl.Progress * 0.99f);
        // Stands before the comparison, since permission may be needed while the content state
        // stays the same.
        CheckTryDownload();
        if (AssetControl.State == loadingState)
            return;

        // Stored before the handler runs, because OnTablesState resets the field to None on Done.
        // Storing it afterwards would undo that reset.
        loadingState = AssetControl.State;
        changed(loadingState);
    }

    void OnTablesState(AssetControl.STATE state)
    {
        if (state == AssetControl.STATE.Download)
        {
            // Version 0 means nothing is installed and shows a first download. Any other version
            // shows updating or plain loading, depending on IsUpdating.
            ShowDownload(
                AssetControl.InstalledAssetVersion == 0 ? TitleView.LOADING_TYPE.Download
                : AssetControl.IsUpdating ? TitleView.LOADING_TYPE.Updating
                : TitleView.LOADING_TYPE.Loading);
        }
        else if (state == AssetControl.STATE.Done)
        {
            EndLoading();
            // The tables ended with Done. Without this reset, media that are Done at once would
            // look unchanged, and the title would stay in this phase.
            loadingState = AssetControl.STATE.None;
            SetResourceDownload();
        }
        else
        {
            OnContentTrouble(state);
        }
    }

    void OnMediaState(AssetControl.STATE state)
    {
        switch (state)
        {
            case AssetControl.STATE.FirstDownload:
                sceneView.downloadText.Text = "Downloading packing files...";
                ShowDownload(TitleView.LOADING_TYPE.Download);
                break;
            case AssetControl.STATE.UnZip:
                sceneView.downloadText.Text = "Extract packing files...";
                ShowDownload(TitleView.LOADING_TYPE.Download);
                break;
            // The guard takes devices with installed content; the unguarded case below is left
            // with version 0, which gets the first-download message.
            case AssetControl.STATE.Download when AssetControl.InstalledAssetVersion != 0:
                ShowDownload(AssetControl.IsUpdating ? TitleView.LOADING_TYPE.Updating : TitleView.LOADING_TYPE.Loading);
                break;
            case AssetControl.STATE.Download:
                sceneView.downloadText.Text = Say(LocaleCodes.FIRST_DOWNLOAD_MSG);
                ShowDownload(TitleView.LOADING_TYPE.Download);
                break;
            case AssetControl.STATE.Done:
                EndLoading();
                SetStateLoadingDone();
                break;
            default:
                OnContentTrouble(state);
                break;
        }
    }

    void ShowDownload(TitleView.LOADING_TYPE type)
    {
        // The waiting view may still be up after a rejected download, so it is hidden before the
        // gauge starts.
        sceneView.HideMain();
        sceneView.HideWaiting();
        sceneView.ShowLoading(type);
        sceneView.StartLoadingGauge();
    }

    void EndLoading()
    {
        // FollowContent stops at 0.99, so the last step to full is made here.
        sceneView.UpdateLoadingGauge(1);
        sceneView.HideLoading();
        sceneView.tip.Stop();
    }

    /// <summary>
    /// Also receives ordinary progress states from both handlers. Those match no case and change
    /// nothing.
    /// </summary>
    void OnContentTrouble(AssetControl.STATE state)
    {
        switch (state)
        {
            case AssetControl.STATE.RejectDownload:
                sceneView.HideLoading();
                sceneView.ShowWaiting();
                // Confirming hands control back to AssetControl. The state task is still
                // following, so a new Download state brings the gauge back.
                sceneView.OnPress(TitleView.EVENT.DownloadConfirm, AssetControl.OnDownloadConfirm);
                break;
            // A file error gets the storage popup with the data path. It must precede the general
            // case, which treats other failures as a failed download.
            case AssetControl.STATE.Except when AssetControl.LastUpdate.Failure == ExceptionCode.FileException:
                ViewControl.OpenClientStorageErrorPopup((int)ResponseCode.EXCEPT, LoadAgain, AppPaths.Persistent);
                break;
            case AssetControl.STATE.Except:
                ViewControl.OpenDownloadFailedPopup(LoadAgain);
                break;
            case AssetControl.STATE.UpdatedClientVersion:
                ViewControl.OpenClientUpdatedPopup();
                break;
        }
    }

    /// <summary>
    /// Confirming starts again from the tables, even if the media failed; any other answer resets
    /// the game.
    /// </summary>
    void LoadAgain(Popup? popup, Popup.Result result)
    {
        if (!result.isOk)
        {
            SystemControl.Reset();
            return;
        }

        LoadingIndicator.Complete();
        SetStateLoading();
        LocaleControl.Open();
    }

    /// <summary>Asks the player before anything is downloaded over a network that costs money.</summary>
    void CheckTryDownload()
    {
        // Runs with each pass of FollowContent, so it leaves early while the popup is open, no
        // permission is required or nothing is downloading.
        if (isOpenTryDownloadPopup || !AssetControl.IsRequireTryDownload || !AssetControl.IsDownloading)
            return;

        if (NetworkStatusCheck.GetNetworkType() == NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI)
        {
            AssetControl.TryDownload();
            return;
        }

        // Set before the popup opens, so the next pass finds it and doesn't ask again.
        isOpenTryDownloadPopup = true;
        ViewControl.OpenDownloadByDataWarningPopup_WithSetupWifi((_, result) =>
        {
            // Cleared with either answer, so a later download that requires permission can ask
            // again.
            isOpenTryDownloadPopup = false;
            if (result.isOk)
                AssetControl.TryDownload();
            else
                SystemControl.Quit();
        });
    }

    void SetStateLoadingDone()
    {
        SetState(STATE.LoadingDone);
        // The back button is enabled before the login queue, in which the player may have to wait.
        SceneControl.IsEnableBackButton = true;
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.TopViewText);
        RequestSequentialLogin(ExcuteLogin);
    }

    void RequestSequentialLogin(Action callback)
    {
        LoginControl.SequentialLogin(LoadingIndicator.Until((bool isLetIn) =>
        {
            // The wait data is read only for a player who is let in. A wait equal to the maximum
            // still passes; a longer one shows the popup and ends here, without running the
            // callback.
            if (!isLetIn || LoginControl.SequentialLoginData!.WaitSeconds > LoginControl.sequentialLoginMaxWaitTime)
            {
                ViewControl.OpenTryLoginTooMuchTime();
                return;
            }

            SequentialLoginAssist.Open(isDone =>
            {
                // ForcedRestart is only reset at the end of the wait. If the popup has closed earlier, the player isn't let in.
                if (isDone && !SystemControl.ForcedRestart)
                    callback();
            });
        }));
    }

    void SetStateMain()
    {
        SetState(STATE.Main);
        sceneView.ShowMain();
        // The main state can be reached without the intro on screen, for instance after a
        // sign-out. The emblems then appear in list order, without the random start.
        if (!sceneView.IsShowTitleIntro)
            sceneView.ShowIntro([.. EmblemInfo.OrderList.Select(static emblem => emblem.DownloadPath)]);
        if (sceneView.IsShowVersion)
            sceneView.ShowVersion(versionString);
        sceneView.OnPress(TitleView.EVENT.NewGame, () => SetStateSelectLogin(TitleLoginPopup.LOGIN_INDEX.Guest));
    }

    void SetStateNextScene()
    {
        SetState(STATE.NextScene);
        // A pending card reset comes before the lobby and sends the player to the guest login, as
        // in the intro.
        if (LoginControl.ResetCard)
        {
            SetStateGuestLogin();
            return;
        }

        // Players on another kind of login have the join event marked for viewing before the lobby
        // opens.
        if (!LoginControl.IsQuorvaAccount)
            QuorvaAccountControl._isViewJoinEvent = true;

        GameControl.MyLobbyViewType = GameControl.MyLobbyTypeState;
        OpenLobby();
    }

    void OpenLobby()
    {
        ViewControl.IsEscapeTitle = true;
        // The indicator is started here and not completed in this method, so it covers the change
        // of scene.
        LoadingIndicator.Active();
        SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
    }
}
