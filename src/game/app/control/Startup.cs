using System.Collections;
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;

namespace Glimmerix.App;

/// <summary>
/// Starts the game. This component receives the engine's events and passes them on to <see cref="SystemControl"/>. It belongs to the object
/// "Game", which stays in all scenes.
/// </summary>
public sealed class Startup : Component, IEachFrame
{
    public static Startup? Instance { get; private set; }

    /// <summary>Shows what is built with the widget kit.</summary>
    public UICamera? MainUICamera { get; set; }

    /// <summary>The scene that opens first.</summary>
    public static SceneControl.SCENE_TYPE StartSceneType { get; set; } = SceneControl.SCENE_TYPE.Entry;

    /// <summary>How many pixels a finger can move before it drags something: in general, and in the song lists.</summary>
    public int DragVal { get; set; } = 20;
    public int SelectMusicDragVal { get; set; } = 5;

    /// <summary>Loads the first scene, which contains the object "Game".</summary>
    public static void Begin()
    {
        Letters.LeaveUnreadable();
        OrvelExtension.LoadScene(SceneControl.SceneName[0], isAdditive: false);
    }

    public static void SetDragThreshold(bool isSelectMusicScene)
    {
        if (Instance != null)
            Pointer.Main.DragThreshold = isSelectMusicScene ? Instance.SelectMusicDragVal : Instance.DragVal;
    }

    protected override void WakeUp()
    {
        Object.Persist();
        if (!Enabled)
            return;

        Instance = this;
        AssetControl.IsReturnTitle = false;
        MainUICamera.Live()?.Object.ForceAwake();
        AppEvents.Paused += OnApplicationPause;
        AppEvents.Quitting += OnApplicationQuit;
        AppEvents.BackPressed += SystemControl.PressBack;
    }

    protected override void FirstFrame() => StartRoutine(OnStart());

    IEnumerator OnStart()
    {
        yield return null;
        if (AssetControl.IsAndroidOBBPath())
        {
            AssetControl.CopyToPersistentDataPathFromStreamingAsset(AssetPathControl.STREAMING_ASSET_RESOURCE, _ => OpenSystem());
            yield break;
        }

        // An older version of the game may have created folders with plain names. They are renamed.
        var names = new ChangeFolderName();
        if (names.CheckRootFolderName(OrvelPath.DocumentPath, forced: true))
            names.RecursiveChangeFolderName(OrvelPath.DocumentPath, isChangeChaos: true);
        OpenSystem();
    }

    void OpenSystem()
    {
        VideoControl.Instance?.StartVideoPlayer();
        SystemControl.Open();

        // The logos come before the title's video. The first scene shows it again.
        VideoControl.Instance?.HideDisplay();
        SystemControl.Start(StartSceneType);
    }

    public void EachFrame()
    {
        if (Instance == this)
            SystemControl.Update();
    }

    protected override void Destroying()
    {
        AppEvents.Paused -= OnApplicationPause;
        AppEvents.Quitting -= OnApplicationQuit;
        AppEvents.BackPressed -= SystemControl.PressBack;

        // A restart has closed everything already.
        if (Restart.IsRestarting || Instance != this)
            return;

        Instance = null;
        SystemControl.Close();
    }

    static void OnApplicationPause(bool pause)
    {
        if (pause)
            SystemControl.AppSuspend();
        else
            SystemControl.AppResume();
    }

    static void OnApplicationQuit()
    {
        SystemControl.StorePlayTime();
        WWWFile.SaveVersionInfo();
        Preferences.Save();
    }

    /// <summary>Messages of the device: "onPause=true" sends the game to the background, any other value brings it back.</summary>
    public void OnMessage(string? msg)
    {
        try
        {
            if (UriQuery.ExtractKeyValues(msg ?? "").TryGetValue("onPause", out string? pause))
                OnApplicationPause(pause == "true");
        }
        catch (Exception exception)
        {
            Log.Warning($"STARTUP_ONMESSAGE_EXCEPT:{exception}");
        }
    }

    public void OnAudioInterruptBegin_ios() => SystemControl.OnAudioInterruptBegin();

    public void OnAudioInterruptEnd_ios()
    {
        MiniAudioCS.Restore();
        SystemControl.OnAudioInterruptEnd();
    }

    protected override bool Take(string message, object? argument)
    {
        switch (message)
        {
            case nameof(OnMessage):
                OnMessage(argument as string);
                return true;
            case nameof(OnAudioInterruptBegin_ios):
                OnAudioInterruptBegin_ios();
                return true;
            case nameof(OnAudioInterruptEnd_ios):
                OnAudioInterruptEnd_ios();
                return true;
            default:
                return false;
        }
    }
}
