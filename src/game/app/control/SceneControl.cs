using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>
/// Changes from one scene to another. An empty scene is loaded in between, so that the old scene is gone before the new one comes.
/// Meanwhile, one further request can wait.
/// </summary>
public static partial class SceneControl
{
    public enum SCENE_TYPE
    {
        None, Entry, Title, Lobby, Inventory, CardBook, Help, SelectMusic, SelectMusicStar, IngameLoading, Ingame, Result, LiveThemeBook,
        MusicBattleLoading, MusicBattleResult, CardDetail,
    }

    public delegate void OnOpenComplete();
    public delegate void OnOpenChanging();
    public delegate void OnOpenCompleteListener();
    public delegate void OnOpenChangingListener();

    /// <summary>A request that waits for the running change to end.</summary>
    public sealed record WaitData(SCENE_TYPE SceneId, OnOpenComplete? Callback, OnOpenChanging? Changing);

    const string NextScene = "NextScene";

    static WaitData? waitScene;

    public static bool IsOpened { get; private set; }

    /// <summary>
    /// Goes up with every request for a scene. After a long task, compare it to find out whether the player has gone elsewhere.
    /// </summary>
    public static int Generation { get; private set; }

    public static SCENE_TYPE SceneId { get; private set; }

    /// <summary>Where the screens' back buttons lead.</summary>
    public static SCENE_TYPE PrevSceneId { get; private set; }

    /// <summary>While a detail screen is open: where the back button of the screen before it will lead.</summary>
    public static SCENE_TYPE TmpPrevSceneId { get; private set; }

    /// <summary>The root of the current scene, once it has loaded.</summary>
    public static SceneObject? SceneObject { get; private set; }
    public static Scene? SceneInstance { get; private set; }

    public static OnOpenComplete? Callback { get; private set; }
    public static OnOpenChanging? ChangingCallback { get; private set; }

    /// <summary>Called at every change of scene, after the callbacks of the request.</summary>
    public static OnOpenCompleteListener? CompleteListener { get; set; }
    public static OnOpenChangingListener? ChangingListener { get; set; }

    public static SceneLoad? AsyncManager { get; private set; }
    public static SceneLoad? AsyncManagerNext { get; private set; }
    public static bool IsSceneChanging { get; private set; }
    public static bool IsUpdateGC { get; set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        ClearValues();
        IsEnableBackButton = true;
    }

    public static void Close()
    {
        Generation++;
        if (!IsOpened)
            return;

        IsOpened = false;
        SceneObject.Live()?.Destroy();
        SceneId = SCENE_TYPE.None;
        PrevSceneId = SCENE_TYPE.None;
        SceneObject = null;

        // A request left from before a restart would keep the first scene from opening.
        waitScene = null;
        CloseInstance();
        ClearValues();
    }

    /// <summary>
    /// Opens a scene. If another one is still loading, the request waits. While one is waiting, further requests are refused.
    /// </summary>
    /// <param name="callback">Called when the scene is open.</param>
    /// <param name="changing">Called between the two scenes.</param>
    public static void OpenScene(SCENE_TYPE sceneId, OnOpenComplete? callback = null, OnOpenChanging? changing = null)
    {
        Generation++;
        bool isLoading = AsyncManagerNext != null || AsyncManager != null;
        if (waitScene != null)
        {
            DebugX.LogError(
                $"OPEN_SCENE_DUPLICATED_EXCEPTION#{(isLoading ? 1 : 2)}:{sceneId}, WAIT:{waitScene.SceneId}, CURRENT:{SceneId}");
            return;
        }

        if (isLoading)
        {
            waitScene = new WaitData(sceneId, callback, changing);
            return;
        }

        Afterimage.Leave();
        SetPrevScene(sceneId);
        (SceneId, SceneObject) = (sceneId, null);
        CloseInstance();
        Callback = callback;
        ChangingCallback = changing;
        IsSceneChanging = true;
        AsyncManagerNext = OrvelExtension.LoadSceneAsync(NextScene, isAdditive: false);
    }

    public static void ForceSetPrevScene(SCENE_TYPE sceneId) => PrevSceneId = sceneId;

    static void SetPrevScene(SCENE_TYPE sceneId)
    {
        if (sceneId is SCENE_TYPE.CardBook or SCENE_TYPE.SelectMusic or SCENE_TYPE.SelectMusicStar or SCENE_TYPE.LiveThemeBook)
        {
            PrevSceneId = SCENE_TYPE.Lobby;
        }
        else
        {
            if (sceneId is SCENE_TYPE.Help or SCENE_TYPE.CardDetail)
                TmpPrevSceneId = PrevSceneId;
            if (sceneId != SceneId)
                PrevSceneId = SceneId;
        }

        // The way back leaves out detail screens.
        if (PrevSceneId is SCENE_TYPE.CardDetail or SCENE_TYPE.Help)
            (PrevSceneId, TmpPrevSceneId) = (TmpPrevSceneId, SCENE_TYPE.Lobby);
    }

    /// <summary>Called between two scenes, when the old one is gone.</summary>
    static void OnNextScene()
    {
        OnOpenChanging? changing = ChangingCallback;
        ChangingCallback = null;
        Guarded.Call(() => changing?.Invoke());
        Guarded.Call(() => ChangingListener?.Invoke());
        Preferences.Save();
        WWWFile.ShelveUnusedPictures();
        WWWFile.RemoveUnusedRamCacheAll();

        // Songs are dragged with small movements.
        Startup.SetDragThreshold(SceneId is SCENE_TYPE.SelectMusic or SCENE_TYPE.SelectMusicStar);
        AsyncManager = OrvelExtension.LoadSceneAsync(SceneName[(int)SceneId], isAdditive: false);
    }

    public static void Update()
    {
        if (SceneObject == null)
        {
            if (AsyncManagerNext != null)
            {
                if (!AsyncManagerNext.IsDone)
                    return;

                AsyncManagerNext = null;
                OnNextScene();
                return;
            }

            if (AsyncManager is { IsDone: true })
                Enter();
        }

        if (IsResumeStart)
        {
            (IsResumeStart, IsSuspended) = (false, false);
            SceneInstance?.AppResume();
        }
        else if (IsSuspended)
        {
            return;
        }

        bool isComplete = AsyncManager is { IsDone: true };
        if (isComplete)
            Complete();

        try
        {
            SceneInstance?.Update();
        }
        finally
        {
            if (isComplete && waitScene is { } next)
            {
                waitScene = null;
                OpenScene(next.SceneId, next.Callback, next.Changing);
            }
        }
    }

    static void Complete()
    {
        OnOpenComplete? callback = Callback;
        Callback = null;
        Guarded.Call(() => callback?.Invoke());
        Guarded.Call(() => CompleteListener?.Invoke());
        AsyncManager = null;
        IsSceneChanging = false;
        if (SceneId != SCENE_TYPE.Ingame)
            OrvelExtension.UnloadUnusedAndGC(TimeControl.CurrentTime);
    }

    /// <summary>Takes over the scene that has loaded: cameras, canvases, controller, top bar.</summary>
    static void Enter()
    {
        if (World.FindRoot(SceneName[(int)SceneId]) is not { } root)
            return;

        SceneObject = root;
        if (SceneId != SCENE_TYPE.CardDetail)
            foreach (Camera camera in root.GetAllInTree<Camera>())
                camera.Object.Destroy();

        if (IsHideScene)
            root.Transform.HideTransform();

        MainView? mainView = root.Get<MainView>();
        SceneView? sceneView = root.Get<SceneView>();
        ChooseCamera(isKit: mainView != null);
        if (mainView == null && sceneView != null)
            sceneView.StandBefore(_2DSystem.Camera);

        SceneInstance?.Inactive();
        SceneInstance = SingleFactory[SceneId]();
        try
        {
            SceneInstance.Open(mainView, sceneView);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            GiveUp();
            return;
        }

        TopViewControl.Instance?.UpdateScene(SceneId);
        if (IsHideScene)
            TopViewControl.Instance?.HideSceneLayout();
    }

    /// <summary>Closes a scene that could not open, and removes the overlays that would otherwise cover the screen forever.</summary>
    static void GiveUp()
    {
        CloseInstance();
        ChooseCamera(isKit: false);
        LoadingIndicator.Complete();
        Fade.Close();
        ViewControl.OpenUnknownPopup(Say(LocaleCodes.NET_RESTART_POP_MSG1), SystemControl.Reset);
    }

    static void ChooseCamera(bool isKit)
    {
        if (_2DSystem.Camera is { } flat)
            flat.Enabled = !isKit;
        if (Startup.Instance?.MainUICamera.Live() is { } kit)
            kit.Object.Active = isKit;
    }

    static void CloseInstance()
    {
        SceneInstance?.Close();
        SceneInstance = null;
    }

    static void ClearValues()
    {
        IsSceneChanging = false;
        HideCount = 0;
        IsUpdateGC = false;
        IsSuspended = false;
        IsResumeStart = false;
        Callback = null;
        ChangingCallback = null;
        AsyncManager = null;
        AsyncManagerNext = null;
        (ChangingListener, CompleteListener) = (null, null);
    }
}
