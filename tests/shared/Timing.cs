using System.Diagnostics;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>What benchmarks measure with. Medians, because whatever else the machine does only ever slows single rounds.</summary>
static class Timing
{
    /// <summary>In milliseconds.</summary>
    public static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The median time of some rounds, in milliseconds.</summary>
    public static double Median(int rounds, Action round)
    {
        double[] times = new double[rounds];
        for (int i = 0; i < rounds; i++)
            times[i] = Time(round);

        return Median(times);
    }

    /// <summary>Sorts the times.</summary>
    public static double Median(double[] times)
    {
        Array.Sort(times);
        return times[times.Length / 2];
    }
}
