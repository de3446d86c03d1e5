using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.App;

/// <summary>Shows the logos while the network comes up and the title gets ready, then opens the title.</summary>
public sealed class EntryScene : Scene
{
    enum STATE { Ready = 1, Play, Wait, Complete }

    const float readyWaitDelay = 0.3f, timeOutDelay = 7, RevealTime = 0.4f;

    EntryView? sceneView;
    NetworkControl.STATE keepNetCtrlState;
    double stateStart;
    bool isTitleLoading;

    static bool IsAllCompleted =>
        NetworkControl.IsDone && BackgroundImage.Instance is not { IsSetDone: false } && VideoControl.IsSetDone && EmblemInfo.IsLoaded;

    protected override void OnOpen()
    {
        SleepTimeoutWrapper.SetNeverSleep();
        SceneControl.IsEnableBackButton = false;
        sceneView = SceneViewComponent as EntryView;
        sceneView?.On(EntryView.EVENT.DoneQuorva, LoadTitle);
        SetStateReady();
    }

    protected override void OnClose() => sceneView = null;

    // Loads what the title shows, while the player sees the partner's logo.
    void LoadTitle()
    {
        if (isTitleLoading)
            return;

        isTitleLoading = true;
        var signal = new CancellableSignal(() => !IsOpened);
        EmblemInfo.BuildEmblemsRuntime(signal);
        BackgroundImage.Instance?.SetBackgroundImage(signal);
        VideoControl.Instance?.SetTitleVideoFromManifest(signal);
    }

    void Begin(STATE state, Action task)
    {
        SetState(state);
        stateStart = Clock.Time;
        AddStateTask(task);
    }

    void SetStateReady() => Begin(STATE.Ready, () =>
    {
        if (Clock.Time - stateStart >= readyWaitDelay)
            SetStatePlay();
    });

    void SetStatePlay()
    {
        if (sceneView != null)
            sceneView.Play = true;

        Begin(STATE.Play, () =>
        {
            if (Clock.Time - stateStart >= timeOutDelay || sceneView is not { Play: true })
                SetStateWait();
        });
    }

    void SetStateWait()
    {
        sceneView?.background.Live()?.FadeAlpha(0, RevealTime);

        // If the first logo hasn't ended in time, this wasn't called yet.
        LoadTitle();

        // The game server may still be starting. If it can't start, a popup says so.
        if (Popup.Focused == null)
            LoadingIndicator.Active();
        Begin(STATE.Wait, WaitForNetwork);
    }

    void WaitForNetwork()
    {
        if (NetworkControl.State == keepNetCtrlState)
        {
            if (!IsAllCompleted)
                return;

            SetStateComplete();
            return;
        }

        keepNetCtrlState = NetworkControl.State;
        if (!NetworkControl.IsMaintenanceChecked)
            return;

        if (!NetworkControl.IsDone)
            LoadingIndicator.Complete();
        if (keepNetCtrlState == NetworkControl.STATE.MaintenanceWebview)
            NetworkControl.OpenMaintenanceNoticeURL();
        else if (keepNetCtrlState == NetworkControl.STATE.NeedsAppUpdate)
            ViewControl.OpenClientUpdatedPopup();
    }

    void SetStateComplete()
    {
        SetState(STATE.Complete);
        NetworkControl.GetRegionInfo(() =>
        {
            LoadingIndicator.Complete();
            SetStateOpenScene(SceneControl.SCENE_TYPE.Title);
            ADControl.InitOfferwallByRegion();
        });
    }
}
