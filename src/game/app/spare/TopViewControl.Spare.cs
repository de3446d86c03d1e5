using System.Collections;

namespace Glimmerix.App;

public sealed partial class TopViewControl
{
    public const string CLASSNAME = "TopViewControl";

    /// <summary>The bits of <see cref="ScreenLockFlags"/>, one for each key from <see cref="BroadcastKey.LockPopup"/> on.</summary>
    public const uint
        FLAG_SCREEN_LOCK_POPU = 1, FLAG_SCREEN_LOCK_FADE = 2, FLAG_SCREEN_LOCK_LOAD = 4, FLAG_SCREEN_LOCK_WAIT = 8,
            FLAG_SCREEN_LOCK_SCEN = 16;

    /// <summary>Whether today's free microphone can still be taken.</summary>
    public bool isRewardMicrophone { get; private set; }

    public bool IsScreenLocked => ScreenLockFlags != 0;

    public void ScreenLock_Popup(bool on) => OnScreenLocked(BroadcastKey.LockPopup, on);
    public void ScreenLock_Fade(bool on) => OnScreenLocked(BroadcastKey.LockFade, on);
    public void ScreenLock_LoadingIndicator(bool on) => OnScreenLocked(BroadcastKey.LockLoadingIndicator, on);
    public void ScreenLock_Wait(bool on) => OnScreenLocked(BroadcastKey.LockWait, on);
    public void ScreenLock_SceneControl(bool on) => OnScreenLocked(BroadcastKey.LockScene, on);

    /// <summary>Offers the day's free microphone again at the server's next midnight.</summary>
    public void DayStartTimer()
    {
        DateTime now = TimeControl.CurrentTime;
        CoroutineTaskManager.AddTask(DelayedTimer((ulong)(now.Date.AddDays(1) - now).TotalSeconds, () => isRewardMicrophone = true));
    }

    public static IEnumerator DelayedTimer(ulong remainSeconds, Action? callback)
    {
        yield return After.Seconds(remainSeconds);
        callback?.Invoke();
    }
}
