using System.Collections;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// The base of every dialog. It is built from a record when it opens, and answers its opener exactly once when it closes. Features
/// open popups through <see cref="ViewControl"/>.
/// </summary>
public partial class Popup : View
{
    protected Params? paramBuffer;
    protected Result result = null!;
    bool isDestroy, isStart, hidesScene;

    public bool IsOpened { get; private set; }

    /// <summary>Whether much memory is freed after closing.</summary>
    public bool IsforceRemoveUnusedAndGC { get; private set; }

    /// <summary>Whether the busy overlay waits for this popup's answer. The back key then works in spite of the overlay.</summary>
    public virtual bool IsAwaitedByBusy => false;

    /// <summary>Whether notices about missions wait until the popup has closed, since it reaches down to their place.</summary>
    public virtual bool HoldsNotices => false;

    public OnResultCallback? ResultCallback { get; set; }
    public OnLoadedCallback? LoadedCallback { get; set; }
    public OnResultEndFrameCallback? ResultEndFrameCallback { get; set; }

    public Params? GetParam => paramBuffer;
    public bool IsOK { get => result.isOk; set => result.isOk = value; }
    public bool IsX { get => result.isX; set => result.isX = value; }
    public int SelectButtonIndex { get => result.selectedButtonIndex; set => result.selectedButtonIndex = value; }
    public string[]? UserInputData { get => result.userData; set => result.userData = value; }

    /// <summary>Makes the record of the answer. Popups that answer more make one of their own.</summary>
    protected virtual Result AllocResultType() => new();

    /// <summary>Called once, when the popup has been made.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Called once, in the next frame.</summary>
    protected virtual void OnStart() { }

    /// <summary>Called at every opening: shows the record.</summary>
    protected virtual void OnBuild() => ShowParams();

    /// <summary>The first text field that the player has to fill in now, if any.</summary>
    protected virtual InputBox? FirstField => null;

    /// <summary>Called when the player sees the popup and can touch it.</summary>
    protected virtual void OnAppear() { }

    /// <summary>Called after the build, and whenever the content has changed.</summary>
    protected virtual void OnRefresh()
    {
        if (scroller.IsAlive())
            UpdateDragArea();
    }

    /// <summary>Called after the opener has got its answer.</summary>
    protected virtual void OnClose() { }

    /// <summary>Called after a click, when the result is set. Returns whether the popup closes.</summary>
    protected virtual bool OnClickOverride(SceneObject? go) => true;

    public virtual void OnKeyDown(Key keyCode) { }

    public override void Refresh() => OnRefresh();

    public void Open(
        Params p, OnResultCallback? resultCallback, OnLoadedCallback? loadedCallback = null,
        OnResultEndFrameCallback? resultendframeCallback = null, bool forceResultRemoveUnusedGC = false)
    {
        if (IsOpened)
            End();

        // A popup that is used again needs a new result, since its last opener may still hold the old one.
        if (paramBuffer != null)
            result = AllocResultType();

        IsOpened = true;
        ResultCallback = resultCallback;
        LoadedCallback = loadedCallback;
        ResultEndFrameCallback = resultendframeCallback;
        IsforceRemoveUnusedAndGC = forceResultRemoveUnusedGC;
        popupBase.SetActive(true);
        StepAside(false);
        paramBuffer = p;
        Build();
    }

    /// <summary>
    /// Builds and shows the popup, once it is open and has started. One that cannot be built closes, so that its opener isn't left waiting.
    /// </summary>
    public void Build()
    {
        if (!IsOpened || !isStart || paramBuffer is not { } p)
            return;

        HidePopupBase();
        UpdateSceneHiding();

        try
        {
            OnBuild();
            if (p.contentsHeight > 0)
                ContentsHeight = p.contentsHeight;
            OnRefresh();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            Close();
            return;
        }

        Appear();
        TellLoaded();
    }

    void TellLoaded()
    {
        OnLoadedCallback? callback = LoadedCallback;
        LoadedCallback = null;
        callback?.Invoke(this);
    }

    /// <summary>Shows the popup again after something for which it was hidden, unless that has closed it.</summary>
    public void ShowIfOpen()
    {
        if (this.IsAlive() && IsOpened)
            Show();
    }

    /// <summary>Closes the popup and gives its opener the answer.</summary>
    public void Close()
    {
        if (!IsOpened)
            return;

        bool isParked = paramBuffer is { recycle: true };
        Vanish(isParked ? RecycleTime : Moves.ShadeTime);
        End();
        if ((IsAwaited || SceneControl.IsSceneChanging) && !IsForemost)
            Afterimage.LeaveWithPopups();
        if (isParked)
            DoDestroyWithRecycle();
        else
            Wait.Active(Moves.ShadeTime, isUsingLock: false, _ => DestroyIfAlive(this));

        PopupRoot.Instance.Live()?.RemovePopup(this);
        if (active_)
            Pointer.Main.Rest();

        GiveKeysBack();
        if (OpenCount == 1)
            OrvelExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
        if (IsforceRemoveUnusedAndGC)
            CoroutineTaskManager.AddTask(RemoveUnused(2));
    }

    /// <summary>Gives the opener the answer, and shows the scene again.</summary>
    void End()
    {
        (IsOpened, LoadedCallback) = (false, null);
        OnResultCallback? callback = ResultCallback;
        ResultCallback = null;
        Guarded.Call(() => callback?.Invoke(this, result));
        Guarded.Call(OnClose);
        VisibleMessage = true;
        UpdateSceneHiding();
    }

    /// <summary>Reports that this popup hides the scene, or no longer does. The reports are counted, so each may come only once.</summary>
    void UpdateSceneHiding()
    {
        if (hidesScene != (active_ && IsOpened && isStart && paramBuffer is { hideScene: true }))
        {
            hidesScene = !hidesScene;
            OnPopupShowEvents?.Invoke(hidesScene);
        }
    }

    /// <summary>Closes the popup without an answer.</summary>
    public void Abort()
    {
        if (!IsOpened)
            return;

        (ResultCallback, IsforceRemoveUnusedAndGC) = (null, false);
        Close();
    }

    public void ClearResult() => result.Clear();

    public void OnOk()
    {
        if (!IsOpened)
            return;

        (result.isOk, result.isUserAction) = (true, false);
        Close();
    }

    public void OnX()
    {
        if (!IsOpened)
            return;

        (result.isX, result.isUserAction) = (true, false);
        Close();
    }

    /// <summary>Handles the back key.</summary>
    public virtual void OnBack()
    {
        if (paramBuffer is not { backBtnLock: false } p)
            return;

        if (p.backBtnIsOk)
            OnOk();
        else
            OnX();
    }

    public void OnClick(Button? button)
    {
        if (IsOpened)
            result.button = button;
        OnClick(button.Live()?.Object);
    }

    public void OnClick(SceneObject? go)
    {
        if (!IsOpened)
            return;

        result.isOk = IsButton(btnOk, go);
        result.isX = IsButton(btnX, go);
        result.isUserAction = true;
        PlayClick(result.isOk ? OkSound
            : result.isX ? XSound
            : IsButton(btnCancel, go) ? CancelSound
            : "");
        if (OnClickOverride(go))
            Close();
    }

    static bool IsButton(ButtonCache? button, SceneObject? go) => go != null && button?.gameObject == go;

    /// <summary>Where there is something to cancel, OK is a decision.</summary>
    protected virtual string OkSound => BtnCancelVisible ? DecideSound : SelectSound;

    protected virtual string XSound => CloseSound;

    static void PlayClick(string sound)
    {
        if (sound.Length > 0)
            SoundFx.Play(sound);
    }

    /// <summary>Frees memory once the closed popup is gone.</summary>
    public IEnumerator RemoveUnused(int frame)
    {
        for (int i = 0; i < frame; i++)
            yield return After.FrameEnd;

        IsforceRemoveUnusedAndGC = false;
        WWWFile.RemoveUnusedRamCacheAll();
        OrvelExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
    }

    protected sealed override void WakeUp()
    {
        Enlist();
        result = AllocResultType();
        BindWidgets();
        OnAwake();
    }

    protected sealed override void FirstFrame()
    {
        isStart = true;
        OnStart();
        Build();
    }

    protected override void Destroying()
    {
        if (image.IsAlive())
            image.Texture = null;

        opened.Remove(this);
    }
}
