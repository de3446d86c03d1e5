using Glimmerix.Native;

namespace Glimmerix.App;

/// <summary>The device's own clocks: the date, which the player can change, and a count of milliseconds that only grows.</summary>
static class DeviceClock
{
    static Func<DateTime> date = Date;
    static Func<long> count = Count;

    public static DateTime UtcNow => date();
    public static long Milliseconds => count();

    /// <summary>Lets a test set the time. Null brings back the real clock.</summary>
    public static void Use(Func<DateTime>? testDate, Func<long>? testCount) => (date, count) = (testDate ?? Date, testCount ?? Count);

    static DateTime Date() => DateTime.UtcNow;
    static long Count() => (long)seq.seq_platform_time_ms();
}
