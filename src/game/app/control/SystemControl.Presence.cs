using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Sends the game to the background and brings it back.</summary>
public static partial class SystemControl
{
    // If a frame comes this late, the machine has slept.
    static readonly TimeSpan sleepGap = TimeSpan.FromMinutes(1);

    static DateTime lastFrame;

    /// <summary>After this many seconds in the background the game starts anew.</summary>
    public static float RestartDelay { get; set; } = 1200;

    /// <summary>The next return from the background starts the game anew, however short the absence.</summary>
    public static bool ForcedRestart { get; set; }

    /// <summary>Whether the player signs in or plays, or sees how a play has ended. No restart may interrupt that.</summary>
    static bool IsBusy => SceneControl.SceneId is SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading
        or SceneControl.SCENE_TYPE.MusicBattleLoading or SceneControl.SCENE_TYPE.MusicBattleResult
        or SceneControl.SCENE_TYPE.Title or SceneControl.SCENE_TYPE.Result;

    /// <summary>Whether the date was set back meanwhile. That is noticed afterwards, so the last frame stays the one before it.</summary>
    static bool IsNoticedLater => IsBusy && DeviceClock.UtcNow - lastFrame <= -sleepGap;

    public static bool IsPaused { get; private set; }

    /// <summary>When the game last went to the background, by the device's clock.</summary>
    public static DateTime RestartTimer { get; private set; } = DeviceClock.UtcNow;

    // Set by the play view while it exists.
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
        if (!IsNoticedLater)
            lastFrame = DeviceClock.UtcNow;
        MiniAudioCS.Sleep(false);
        FirebaseControl.CheckAppOpenByNotification();

        // In both cases the scene continues later: after the restart, or when the server has sent its time.
        if (CheckRestart() || NetworkControl.CheckTimeSync())
            return;

        SceneControl.AppResume();
    }

    /// <summary>
    /// Restarts the game if it was in the background for too long, and returns whether it does. A play is never interrupted.
    /// </summary>
    public static bool CheckRestart()
    {
        // A restart is already running, and its first scene must continue.
        if (Restart.IsRestarting)
            return false;

        if (ADControl.CheckShowingAd() || GoogleSignInControl.Instance.IsOpened || FacebookControl.Instance.IsOpened)
            return false;

        if (IsBusy)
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

    // A machine doesn't announce that it goes to sleep. The game only notices it afterwards, and a date that was set back in the same way.
    static void NoticeSleep()
    {
        if (IsNoticedLater)
            return;

        DateTime before = lastFrame;
        lastFrame = DeviceClock.UtcNow;
        if (IsPaused || before == default || (lastFrame - before).Duration() < sleepGap)
            return;

        AppSuspend();
        RestartTimer = before;
        AppResume();
    }
}
