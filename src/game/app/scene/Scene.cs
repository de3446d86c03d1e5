using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// The base of a scene's controller. It is created when the scene has loaded, and closed when the next one is requested. It goes through
/// states, each with a task for every frame and one for its end.
/// </summary>
public abstract partial class Scene
{
    /// <summary>A scene that declares this capability has the top bar.</summary>
    public const string CapabilityTopView = "topView";

    // Raised by the root views of the widget kit.
    const int MainViewBack = 10001, MainViewSuspend = 10002, MainViewResume = 10003;

    Action? stateFunctor, stateCloseFunctor, multipleTasks;
    int state;

    public MainView? MainViewComponent { get; private set; }
    public SceneView? SceneViewComponent { get; private set; }
    public int State => state;

    /// <summary>The optional parts that the scene has, such as <see cref="CapabilityTopView"/>.</summary>
    public Dictionary<string, string> Capabilities { get; } = [];

    public bool IsOpened => SceneViewComponent != null || MainViewComponent != null;

    /// <summary>Whether the scene refuses to be left.</summary>
    public virtual bool IsLocked => false;

    protected virtual void OnOpen() { }
    protected virtual void OnClose() { }
    protected virtual void OnLayout() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnBack() { }
    protected virtual void OnAppSuspend() { }
    protected virtual void OnAppResume() { }

    /// <summary>Shows the player's data anew.</summary>
    public virtual void Refresh() { }

    public static void RefreshScene() => SceneControl.SceneInstance?.Refresh();

    public void Open(MainView? mainView, SceneView? sceneView)
    {
        MainViewComponent = mainView;
        mainView?.AddEvent(MainViewBack, (_, _) => Back());
        mainView?.AddEvent(MainViewSuspend, (_, _) => OnAppSuspend());
        mainView?.AddEvent(MainViewResume, (_, _) => OnAppResume());

        SceneViewComponent = sceneView;
        sceneView?.On(SYSTEM_EVENT.Layout, OnLayout);
        sceneView?.On(SYSTEM_EVENT.Back, Back);
        sceneView?.On(SYSTEM_EVENT.AppSuspend, OnAppSuspend);
        sceneView?.On(SYSTEM_EVENT.AppResume, OnAppResume);

        OnOpen();
        OnLayout();
    }

    public void Close()
    {
        ServerNoticeControl.StopServerNotice();
        multipleTasks = null;
        Guarded.Call(EndState);
        Guarded.Call(OnClose);
        (MainViewComponent, SceneViewComponent) = (null, null);
    }

    public void Update()
    {
        OnUpdate();
        stateFunctor?.Invoke();
        multipleTasks?.Invoke();
    }

    public void Inactive() => SceneViewComponent.Live()?.Inactive();
    public void AppSuspend() => OnAppSuspend();
    public void AppResume() => OnAppResume();

    public void Back()
    {
        TopViewControl.Instance?.OnMoreAreaClose();
        OnBack();
    }

    /// <summary>
    /// Handles Enter and the space bar if no popup is open and no control has the focus: presses the main button, as in a popup.
    /// </summary>
    public virtual void PressMain(Key key)
    {
        if (SceneViewComponent.Live() is { } view)
            Buttons.PressMain(view.Object);
    }

    /// <summary>Ends the state and begins another one: a number or a value of an enumeration.</summary>
    public void SetState<T>(T state) where T : struct
    {
        this.state = state.GetHashCode();
        EndState();
    }

    /// <summary>Enters a state, unless the scene was closed in the meantime. Returns whether it is still open.</summary>
    protected bool Enter<T>(T state) where T : struct
    {
        if (IsOpened)
            SetState(state);
        return IsOpened;
    }

    /// <summary>Shows the busy overlay until the pictures are there. Then continues, unless the scene was closed.</summary>
    protected void AfterLoading(IEnumerable<WWWFile.DownloadPath?> pictures, Action goOn) =>
        AssetControl.PreloadBusy(pictures, () =>
        {
            if (IsOpened)
                goOn();
        });

    /// <summary>Ends the state and opens another scene. A locked scene stays open, and the busy overlay is taken down.</summary>
    public void SetStateOpenScene(
        SceneControl.SCENE_TYPE sceneType, SceneControl.OnOpenComplete? callback = null, SceneControl.OnOpenChanging? changing = null)
    {
        if (IsLocked)
        {
            LoadingIndicator.Complete();
            return;
        }

        SetState(-1);
        SceneControl.OpenScene(sceneType, callback, changing);
    }

    public void AddStateTask(Action task) => stateFunctor += task;
    public void ResetStateTask(Action task) => stateFunctor = task;
    public void ClearStateTask() => stateFunctor = null;

    public void AddStateCloseEvent(Action task) => stateCloseFunctor += task;
    public void ClearStateCloseEvent() => stateCloseFunctor = null;

    // The closing task may begin another state, so the old one is removed first.
    void EndState()
    {
        Action? close = stateCloseFunctor;
        (stateFunctor, stateCloseFunctor) = (null, null);
        close?.Invoke();
    }
}
