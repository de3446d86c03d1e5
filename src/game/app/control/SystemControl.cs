using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.App;

/// <summary>Opens every service in one order, runs them frame by frame, and closes them.</summary>
public static partial class SystemControl
{
    // Made once, so that every opening registers the same one.
    static readonly SceneControl.OnOpenChangingListener checkTimeSync = static () => NetworkControl.CheckTimeSync();

    // How many sound files stay on the device when old ones are deleted, and for how many days news files stay.
    public static int BaseSoundFile { get; set; } = 4;
    public static int SaveSoundFile { get; set; } = 25;
    public static int SaveNewsFile { get; set; } = 14;

    static bool isBackPressed;

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        LocaleControl.Open();
        ConfigControl.Open();
        AssetSharedUrlMapControl.Open();
        MusicControl.SetBuiltIn();
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        TopViewControl.Instance?.Open();
        TrackingControl.Open(VersionControl.VersionString);
        VideoControl.Instance?.SetTitleVideoFromDefault();
        OpenFramework();
        VersionControl.Open();
        WWWFile.Location.BuiltInVersion = VersionControl.VersionBuiltIn;
        DebugControl.Open();
        VoiceControl.Open();
        NetworkControl.Open();
        GXP.Open();
        SceneControl.Open();
        SceneControl.ChangingListener = checkTimeSync;
    }

    public static void Close()
    {
        if (!IsOpened)
            return;

        if (AssetControl.IsOpened)
            AssetControl.DeleteMusicFile(AssetPathControl.PATH_FOLDER_SOUND);
        AssetControl.DeleteFileVideo(AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO);
        AssetControl.DeleteFileSound(AssetControl.PATH_FOLDER_LIVETHEME_SOUND);
        (IsOpened, ForcedRestart) = (false, false);
        if (AssetControl.IsOpened)
            AssetControl.Close();
        else
            AssetControl.CloseAssetStorages();

        SceneControl.Close();
        MusicBattleMatchingAssist.Close();
        PVPGameServer.Disconnect();
        GXP.Close();
        NetworkControl.Close();
        LoginControl.Reset();
        LocaleControl.Close();
        CloseFramework();
        TrackingControl.Close();
        VoiceControl.Close();
        StorePlayTime();
        DebugControl.Close();
    }

    public static void Start(SceneControl.SCENE_TYPE sceneType) => SceneControl.OpenScene(sceneType);

    /// <summary>Remembers the back key for the next update.</summary>
    internal static void PressBack() => isBackPressed = IsOpened;

    /// <summary>Updates everything once a frame. A failure is logged, and the next frame runs as usual.</summary>
    public static void Update()
    {
        NetworkControl.Update();
        TimeControl.Update();
        if (!IsOpened)
            return;

        try
        {
            NoticeSleep();
            MiniAudioCS.Update();
            if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Ingame)
            {
                WWWFile.Update();
                BgmPlayer.Update();
                UserControl.UpdateHeadphone(forced: false);
            }

            SceneControl.Update();
        }
        catch (Exception exception)
        {
            Log.Warning(exception);
        }

        if (!isBackPressed)
            return;

        // Reset first, so that a screen that fails isn't asked again in every frame.
        isBackPressed = false;
        SceneControl.Back();
    }

    /// <summary>Restarts the game from its first scene. If a restart is already running, nothing happens.</summary>
    public static void Reset()
    {
        if (Restart.IsRestarting)
            return;

        LoadingIndicator.Complete();
        BroadcastTunnel<string, object[]>.RemoveAll();
        Popup.Purge();
        Stores.StoreAssist.Close();
        Restart.Open();
    }

    public static void Quit() => OrvelExtension.Quit();

    /// <summary>Ends everything at once, even a restart, so that one test doesn't continue in the next.</summary>
    internal static void Abandon()
    {
        Popup.Purge();
        Close();
        MiniAudioCS.Sleep(false);
        IsPaused = false;
        isBackPressed = false;
        lastFrame = default;
        Restart.Abandon();
    }

    internal static void StorePlayTime() =>
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(PlaytimeAttendanceControl.TotalSec);
}
