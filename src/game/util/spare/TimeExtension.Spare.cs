/*
 * Converts between epoch times, dates and ticks in whole units. Dates are counted from
 * UnixBaseTime, which is 09:00 on 1 January 1970, so epoch second 0 becomes that wall-clock time.
 */
namespace Glimmerix.Util;

public static partial class TimeExtension
{
    public static DateTime UsToDateTime(long us) => UnixBaseTime.AddMicroseconds(us);
    public static DateTime SecToDateTime(long sec) => UnixBaseTime.AddSeconds(sec);

    /// <summary>
    /// The subtraction ignores the date's Kind, so the date must be UTC+9 time already: 00:00 on 1
    /// January 1970 gives minus nine hours.
    /// </summary>
    public static long DateTimeToUnixTimeUs(this DateTime thiz) => DateTimeTickToUs((thiz - UnixBaseTime).Ticks);
    public static long DateTimeToUnixTimeSec(this DateTime thiz) => DateTimeTickToSec((thiz - UnixBaseTime).Ticks);

    public static long DateTimeTickToUs(long tick) => tick / TimeSpan.TicksPerMicrosecond;
    public static long DateTimeTickToSec(long tick) => tick / TimeSpan.TicksPerSecond;
    public static long UsToDateTimeTick(long us) => us * TimeSpan.TicksPerMicrosecond;
    public static long UsToMs(long us) => us / 1000;
    public static long UsToSec(long us) => us / 1_000_000;
    public static long MsToDateTimeTick(long ms) => ms * TimeSpan.TicksPerMillisecond;
    public static long MsToUs(long ms) => ms * 1000;
    /// <summary>
    /// 1999 ms give 1 s, and -1999 ms give -1 s, not -2.
    /// </summary>
    public static long MsToSec(long ms) => ms / 1000;
    public static long SecToDateTimeTick(long sec) => sec * TimeSpan.TicksPerSecond;
    public static long SecToUs(long sec) => sec * 1_000_000;
    public static long SecToMs(long sec) => sec * 1000;
}
