using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>The game's way to the background and back.</summary>
public static partial class SystemControl
{
    // Frames don't come this late unless the machine slept.
    static readonly TimeSpan sleepGap = TimeSpan.FromMinutes(1);

    static DateTime lastFrame;

    /// <summary>After this many seconds in the background the game starts anew.</summary>
    public static float RestartDelay { get; set; } = 1200;

    /// <summary>The next return from the background starts the game anew, however short the absence.</summary>
    public static bool ForcedRestart { get; set; }

    public static bool IsPaused { get; private set; }

    /// <summary>When the game last went to the background, by the device's clock.</summary>
    public static DateTime RestartTimer { get; private set; } = DeviceClock.UtcNow;

    // The play view's, while there is one.
    public static Action? OnAudioInterruptBeginCallback { get; set; }
    public static Action? OnAudioInterruptEndCallback { get; set; }

    public static void OnAudioInterruptBegin() => OnAudioInterruptBeginCallback?.Invoke();
    public static void OnAudioInterruptEnd() => OnAudioInterruptEndCallback?.Invoke();

    public static void AppSuspend()
    {
        StorePlayTime();
        if (IsPaused)
            return;

        IsPaused = true;
        if (ForcedRestart && LoginControl.SequentialLoginID != 0)
            LoginControl.SequentialLoginCancel();

        RestartTimer = DeviceClock.UtcNow;
        MiniAudioCS.Sleep(true);
        SceneControl.AppSuspend();
        WWWFile.SaveVersionInfo();
    }

    public static void AppResume()
    {
        if (!IsPaused)
            return;

        IsPaused = false;
        lastFrame = DeviceClock.UtcNow;
        MiniAudioCS.Sleep(false);
        FirebaseControl.CheckAppOpenByNotification();

        // Either way the scene goes on later: after the restart, or when the server has told its time.
        if (CheckRestart() || NetworkControl.CheckTimeSync())
            return;

        SceneControl.AppResume();
    }

    /// <summary>
    /// Starts the game anew when it was away for too long, and answers whether it did. Nobody is torn out of a play for it.
    /// </summary>
    public static bool CheckRestart()
    {
        // One that is under way takes no second order, and its first scene must go on.
        if (Restart.IsRestarting)
            return false;

        if (ADControl.CheckShowingAd() || GoogleSignInControl.Instance.IsOpened || FacebookControl.Instance.IsOpened)
            return false;

        if (SceneControl.SceneId is SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading
            or SceneControl.SCENE_TYPE.MusicBattleLoading or SceneControl.SCENE_TYPE.MusicBattleResult
            or SceneControl.SCENE_TYPE.Title or SceneControl.SCENE_TYPE.Result)
            return false;

        // A clock that was set back counts like a long absence.
        if (Math.Abs((DeviceClock.UtcNow - RestartTimer).TotalSeconds) <= RestartDelay)
        {
            if (!ForcedRestart)
                return false;

            ForcedRestart = false;
        }

        Reset();
        return true;
    }

    // A sleeping machine tells nobody beforehand: it is noticed when it has woken.
    static void NoticeSleep()
    {
        DateTime before = lastFrame;
        lastFrame = DeviceClock.UtcNow;
        if (IsPaused || before == default || lastFrame - before < sleepGap)
            return;

        AppSuspend();
        RestartTimer = before;
        AppResume();
    }
}
