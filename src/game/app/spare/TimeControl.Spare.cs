namespace Glimmerix.App;

/// <summary>Forms of the time that nobody asks for yet.</summary>
public static partial class TimeControl
{
    /// <summary>Milliseconds since the server was asked.</summary>
    public static long CurrentLocalTimeMs => Freeze() ? CurrentLocalTimeMs_ : -1;

    public static int CurrentDayOfMonth => IsSynced ? CurrentTime.Day : 0;

    public static int RealDay => DayOf(RealTime);

    public static int RealDayOfMonth => IsSynced ? RealTime.Day : 0;

    public static DayOfWeek RealDayOfWeek => IsSynced ? RealTime.DayOfWeek : 0;

    /// <summary>As <see cref="GetCountdownString"/>, but an empty text below a minute.</summary>
    public static string GetTimeString(TimeSpan remainingTime) => remainingTime.TotalMinutes < 1 ? "" : GetCountdownString(remainingTime);
}
