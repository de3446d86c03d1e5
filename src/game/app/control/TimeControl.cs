using Glimmerix.Net;

namespace Glimmerix.App;

/// <summary>
/// The server's clock. Everything in the game begins and ends by it, since the player can change the device's clock. The server is asked
/// once, and the time is counted on from there. Before that, values are -1, the earliest date, or 0.
/// </summary>
public static partial class TimeControl
{
    // The time stays the same during a frame, so that all readers get the same.
    static long currentLocalTimeMs_, currentTimeMs_;
    static DateTime currentTime_;
    static ulong currentLocalTimePerFrame_;

    /// <summary>The start of the epoch as a date of the game. All dates are in the server's time zone, where it was 9 o'clock.</summary>
    public static readonly DateTime UnixEpoch = DateTime.SpecifyKind(TimeExtension.UnixBaseTime, DateTimeKind.Utc);

    /// <summary>
    /// How long the game waits after a day or season has changed before it loads new data. By then it has changed on the server, too, if
    /// the setting TIMER_TIME_SYNC is smaller.
    /// </summary>
    public static readonly TimeSpan ResetMargin = TimeSpan.FromSeconds(5);

    public static bool IsOpened { get; set; }

    /// <summary>What the server answered, as epoch milliseconds and as a date.</summary>
    public static long ServerRealTimeMs { get; set; }
    public static DateTime ServerRealTime { get; set; }

    /// <summary>The device's count of milliseconds when the server answered.</summary>
    public static long BaseCpuTimeMs { get; set; }
    public static DateTime BaseCpuTime { get; set; }

    /// <summary>How far the server's date was ahead of the device's when the server answered.</summary>
    public static TimeSpan SystemTimeTerm { get; set; }

    public static bool IsSynced { get; set; }
    public static ulong Frame { get; private set; }

    /// <summary>The number of the newest request; the replies to older ones no longer count.</summary>
    public static int RefreshGeneration { get; set; }

    public static long NativeMonotonicTimeMs => DeviceClock.Milliseconds;

    public static void Open(Action<Client.NetworkHandler>? callback)
    {
        Close();
        IsOpened = true;
        Refresh(callback, isNetworkTest: true);
    }

    public static void Close()
    {
        if (IsOpened)
            (IsOpened, IsSynced) = (false, false);
    }

    /// <summary>Asks the server for its time. Until it answers, the time is unknown.</summary>
    /// <param name="isNetworkTest">Whether a failure is only reported to the callback, and not to the error handler.</param>
    public static void Refresh(Action<Client.NetworkHandler>? callback, bool isNetworkTest)
    {
        int generation = ++RefreshGeneration;
        IsSynced = false;
        Platform.getTimestamp((handle, timestamp) =>
        {
            if (generation != RefreshGeneration)
                return;

            if (handle.isSucceed)
                Synchronise(timestamp);
            callback?.Invoke(handle);
        }, isNetworkTest).setTimer(15, disposeSec: -1).setExternalOption(isNetworkTest ? ApiExceptControl.FLAG_IGNORE : 0);
    }

    static void Synchronise(long timestamp)
    {
        (ServerRealTimeMs, ServerRealTime) = (timestamp, UnixMsToDateTime(timestamp));
        BaseCpuTimeMs = NativeMonotonicTimeMs;
        BaseCpuTime = UnixMsToDateTime(BaseCpuTimeMs);
        SystemTimeTerm = ServerRealTime - DeviceClock.UtcNow;
        currentLocalTimePerFrame_ = ulong.MaxValue;
        IsSynced = true;
    }

    public static void Update() => Frame++;

    public static long CurrentTimeMs => Freeze() ? currentTimeMs_ : -1;
    public static DateTime CurrentTime => Freeze() ? currentTime_ : DateTime.MinValue;
    public static long CurrentTimeUnixMs => CurrentTimeMs;

    public static int CurrentDay => DayOf(CurrentTime);
    public static DayOfWeek CurrentDayOfWeek => IsSynced ? CurrentTime.DayOfWeek : 0;

    // The times above stay the same during a frame. These continue.

    public static long RealLocalTimeMs => IsSynced ? NativeMonotonicTimeMs - BaseCpuTimeMs : -1;
    public static long RealTimeMs => IsSynced ? ServerRealTimeMs + RealLocalTimeMs : -1;
    public static DateTime RealTime => IsSynced ? UnixMsToDateTime(RealTimeMs) : DateTime.MinValue;

    /// <summary>The server's time by the device's date. It differs from <see cref="RealTime"/> if that date was changed.</summary>
    public static DateTime RealTimeBySystem => IsSynced ? DeviceClock.UtcNow + SystemTimeTerm : DateTime.MinValue;

    /// <summary>
    /// Whether a new day has begun since then. The first seconds of a day count as the day before, since data that was loaded in them may
    /// still be yesterday's.
    /// </summary>
    public static bool HasDayTurnedSince(DateTime last)
    {
        return IsSynced && DayOfContent(CurrentTime) != DayOfContent(last);

        static long DayOfContent(DateTime time) => (time.Ticks - ResetMargin.Ticks) / TimeSpan.TicksPerDay;
    }

    /// <summary>As <see cref="HasDayTurnedSince"/>, but true only once for each new day.</summary>
    public static bool HasDayTurned(ref DateTime last)
    {
        if (!HasDayTurnedSince(last))
            return false;

        last = CurrentTime;
        return true;
    }

    static int DayOf(DateTime time) => (int)(time.Ticks / TimeSpan.TicksPerDay);

    static bool Freeze()
    {
        if (!IsSynced || currentLocalTimePerFrame_ == Frame)
            return IsSynced;

        currentLocalTimePerFrame_ = Frame;
        currentLocalTimeMs_ = NativeMonotonicTimeMs - BaseCpuTimeMs;
        currentTimeMs_ = ServerRealTimeMs + currentLocalTimeMs_;
        currentTime_ = UnixMsToDateTime(currentTimeMs_);
        return true;
    }
}
