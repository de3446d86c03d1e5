namespace Glimmerix.App;

/// <summary>
/// Calls back after some time, by a clock that never stops. While a wait locks the screen, a layer over everything takes all touches.
/// </summary>
public sealed partial class Wait : View, IEachFrame, ILateFrame
{
    public delegate void OnProgressCallback(Data handle);

    /// <summary>One wait.</summary>
    public sealed class Data(float l, bool usingLock, bool usingProgress, OnProgressCallback? c)
    {
        public float TimeStart { get; set; } = (float)Clock.Unscaled;
        public float TimeLength { get; set; } = l;
        public bool IsUsingLock { get; set; } = usingLock;

        /// <summary>Whether the callback also comes in every frame before the end.</summary>
        public bool IsUsingProgress { get; set; } = usingProgress;
        public OnProgressCallback? Callback { get; set; } = c;

        /// <summary>0 to 1; only the end has 1.</summary>
        public float Progress { get; set; }
    }

    const int SCREEN_LOCK = BroadcastKey.LockWait;

    static Wait? instance;

    readonly List<Data> turn = [];
    LateHide hide;
    int lockCount;

    /// <summary>The layer that takes the touches.</summary>
    public SceneObject? lockObject;

    /// <summary>The running waits, the oldest first.</summary>
    public static LinkedList<Data> WaitList { get; set; } = [];

    public static bool IsActive => instance != null && WaitList.Count > 0;

    /// <summary>Whether a wait locks the screen.</summary>
    public static bool IsLocked => instance is { lockCount: > 0 };

    /// <summary>Calls back once when the time is over. Null while the game has no overlays.</summary>
    public static Data? Active(float timeLength, bool isUsingLock, OnProgressCallback? callback) =>
        instance?.FireActive(timeLength, isUsingLock, isUsingProgress: false, callback);

    /// <summary>Calls back in every frame, the last time with a progress of 1.</summary>
    public static Data? ActiveWithProgress(float timeLength, bool isUsingLock, OnProgressCallback? callback) =>
        instance?.FireActive(timeLength, isUsingLock, isUsingProgress: true, callback);

    /// <summary>Ends a wait without calling back. False when it has ended before.</summary>
    public static bool Stop(Data? handle) => handle != null && instance != null && instance.Remove(handle);

    /// <summary>Ends a wait as if its time were over.</summary>
    public static bool Complete(Data? handle)
    {
        if (!Stop(handle))
            return false;

        handle!.Progress = 1;
        handle.Callback?.Invoke(handle);
        return true;
    }

    Data FireActive(float timeLength, bool isUsingLock, bool isUsingProgress, OnProgressCallback? callback)
    {
        Active();
        hide.Cancel();
        var data = new Data(timeLength, isUsingLock, isUsingProgress, callback);
        WaitList.AddLast(data);
        IncreaseLock(isUsingLock);
        return data;
    }

    bool Remove(Data data)
    {
        if (!WaitList.Remove(data))
            return false;

        ReleaseLock(data.IsUsingLock);
        if (WaitList.Count == 0)
            hide.Begin();

        return true;
    }

    public void IncreaseLock(bool isUsingLock)
    {
        if (!isUsingLock)
            return;

        lockCount++;
        if (lockObject is { Active: false })
            SwitchLock(true);
    }

    public void ReleaseLock(bool isUsingLock)
    {
        if (isUsingLock && --lockCount == 0 && lockObject is { Active: true })
            SwitchLock(false);
    }

    void SwitchLock(bool locked)
    {
        if (lockObject.IsAlive())
            lockObject.Active = locked;

        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, locked);
    }

    protected override void WakeUp() => instance = this;

    protected override void Destroying()
    {
        if (instance != this)
            return;

        instance = null;
        WaitList.Clear();
    }

    public void EachFrame()
    {
        // A callback may end any wait and begin others. New ones first run in the next frame.
        turn.AddRange(WaitList);
        foreach (Data data in turn)
        {
            try
            {
                if (WaitList.Contains(data))
                    Advance(data);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }

        turn.Clear();
    }

    static void Advance(Data data)
    {
        data.Progress = data.TimeLength > 0 ? Math.Clamp(((float)Clock.Unscaled - data.TimeStart) / data.TimeLength, 0, 1) : 1;
        if (data.Progress >= 1)
            Complete(data);
        else if (data.IsUsingProgress)
            data.Callback?.Invoke(data);
    }

    public void LateFrame()
    {
        if (hide.IsDue)
            Inactive();
    }
}
