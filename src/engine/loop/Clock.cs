using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>The frame's time, as the host gave it. All clocks are in seconds and start at 0.</summary>
public static partial class Clock
{
    const int BootTime = 7;

    static readonly long start = Stopwatch.GetTimestamp();

    /// <summary>The most that game time moves in one frame, so that the game doesn't leap ahead after a pause.</summary>
    public const double LongestStep = 1.0 / 3;

    /// <summary>Game time: scaled, and never further than <see cref="LongestStep"/> in one frame.</summary>
    public static double Time { get; private set; }
    public static double Unscaled { get; private set; }

    /// <summary>The host's own clock at the start of this frame.</summary>
    public static double Real { get; private set; }

    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    public static int FrameCount { get; private set; }
    public static float Scale { get; set; } = 1;

    /// <summary>The machine's clock at this very moment, also within a frame and on any thread.</summary>
    public static double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;

    /// <summary>Counts while the machine sleeps, too, unlike <see cref="Now"/> on Linux. Only differences mean something.</summary>
    public static double Sleepless =>
        OperatingSystem.IsLinux() && ReadClock(BootTime, out Moment now) == 0 ? now.Seconds + now.Nanoseconds / 1e9 : Now;

    internal static void Advance(double real)
    {
        double passed = FrameCount == 0 ? 0 : Math.Max(0, real - Real);
        Real = real;
        UnscaledDelta = (float)passed;
        Delta = (float)(Math.Min(passed, LongestStep) * Scale);
        Unscaled += passed;
        Time += Delta;
        FrameCount++;
    }

    internal static void Reset()
    {
        Time = 0;
        Unscaled = 0;
        Real = 0;
        Delta = 0;
        UnscaledDelta = 0;
        FrameCount = 0;
        Scale = 1;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment now);

    readonly record struct Moment(nint Seconds, nint Nanoseconds);
}
