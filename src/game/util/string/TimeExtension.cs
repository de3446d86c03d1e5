namespace Glimmerix.Util;

/// <summary>
/// Epoch times and dates. Every date of the game is a wall-clock time at UTC+9 without a zone of its own, whatever the
/// machine's zone is: a day begins at 15:00 UTC for everybody.
/// </summary>
public static class TimeExtension
{
    /// <summary>Epoch time 0 as the game writes it.</summary>
    public static readonly DateTime UnixBaseTime = new(1970, 1, 1, 9, 0, 0);

    public static DateTime MsToDateTime(long ms) => UnixBaseTime.AddMilliseconds(ms);
    public static DateTime UsToDateTime(long us) => UnixBaseTime.AddMicroseconds(us);
    public static DateTime SecToDateTime(long sec) => UnixBaseTime.AddSeconds(sec);

    public static long DateTimeToUnixTimeUs(this DateTime thiz) => DateTimeTickToUs((thiz - UnixBaseTime).Ticks);
    public static long DateTimeToUnixTimeMs(this DateTime thiz) => DateTimeTickToMs((thiz - UnixBaseTime).Ticks);
    public static long DateTimeToUnixTimeSec(this DateTime thiz) => DateTimeTickToSec((thiz - UnixBaseTime).Ticks);

    // Between units; what is left over is cut off towards 0.

    public static long DateTimeTickToUs(long tick) => tick / TimeSpan.TicksPerMicrosecond;
    public static long DateTimeTickToMs(long tick) => tick / TimeSpan.TicksPerMillisecond;
    public static long DateTimeTickToSec(long tick) => tick / TimeSpan.TicksPerSecond;
    public static long UsToDateTimeTick(long us) => us * TimeSpan.TicksPerMicrosecond;
    public static long UsToMs(long us) => us / 1000;
    public static long UsToSec(long us) => us / 1_000_000;
    public static long MsToDateTimeTick(long ms) => ms * TimeSpan.TicksPerMillisecond;
    public static long MsToUs(long ms) => ms * 1000;
    public static long MsToSec(long ms) => ms / 1000;
    public static long SecToDateTimeTick(long sec) => sec * TimeSpan.TicksPerSecond;
    public static long SecToUs(long sec) => sec * 1_000_000;
    public static long SecToMs(long sec) => sec * 1000;
}
