namespace Glimmerix.App;

/// <summary>Forms of the time that nothing uses yet.</summary>
public static partial class TimeControl
{
    /// <summary>Milliseconds since the server was asked.</summary>
    public static long CurrentLocalTimeMs => Freeze() ? currentLocalTimeMs_ : -1;

    public static int CurrentDayOfMonth => IsSynced ? CurrentTime.Day : 0;

    public static int RealDay => DayOf(RealTime);

    public static int RealDayOfMonth => IsSynced ? RealTime.Day : 0;

    public static DayOfWeek RealDayOfWeek => IsSynced ? RealTime.DayOfWeek : 0;

    /// <summary>As <see cref="GetCountdownString"/>, but an empty text below a minute.</summary>
    public static string GetTimeString(TimeSpan remainingTime) => remainingTime.TotalMinutes < 1 ? "" : GetCountdownString(remainingTime);

    public const string CLASSNAME = "TimeControl";

    /// <summary>Whether a period in epoch milliseconds is running. Without an end it always is, and the remaining time isn't set.</summary>
    public static bool WithinPeriod(long start, long end, ref TimeSpan remainTime)
    {
        if (end == 0)
            return true;

        DateTime now = CurrentTime;
        remainTime = UnixMsToDateTime(end) - now;
        return now > UnixMsToDateTime(start) && remainTime > TimeSpan.Zero;
    }

    public static string TimeFormat(DateTime time) => IsKorean
        ? time.ToString("M. d. (ddd) tt h", korean) + "시"
        : time.ToString("MMM d (ddd) h tt", english);
}
