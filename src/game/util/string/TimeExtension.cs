namespace Glimmerix.Util;

/// <summary>
/// Epoch times and dates. Every date of the game is a wall-clock time at UTC+9 without a zone of its own, whatever the
/// machine's zone is: a day begins at 15:00 UTC for everybody.
/// </summary>
public static partial class TimeExtension
{
    /// <summary>Epoch time 0 as the game writes it.</summary>
    public static readonly DateTime UnixBaseTime = new(1970, 1, 1, 9, 0, 0);

    public static DateTime MsToDateTime(long ms) => UnixBaseTime.AddMilliseconds(ms);

    public static long DateTimeToUnixTimeMs(this DateTime thiz) => DateTimeTickToMs((thiz - UnixBaseTime).Ticks);

    // Between units; what is left over is cut off towards 0.

    public static long DateTimeTickToMs(long tick) => tick / TimeSpan.TicksPerMillisecond;
}
