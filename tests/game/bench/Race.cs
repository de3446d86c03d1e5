using System.Diagnostics;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>Runs two ways of doing the same in turns, so that whatever else the machine does slows both.</summary>
static class Race
{
    const int Rounds = 201;

    /// <summary>The median time of the first, and how many times that of the second it is.</summary>
    public static Measured Run(string name, string peer, Action ours, Action theirs)
    {
        // The runtime compiles a hot method anew after a while.
        for (var warm = Stopwatch.StartNew(); warm.ElapsedMilliseconds < 300;)
        {
            ours();
            theirs();
        }

        double[] ourTimes = new double[Rounds], theirTimes = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            ourTimes[i] = Timing.Time(ours);
            theirTimes[i] = Timing.Time(theirs);
        }

        double median = Timing.Median(ourTimes);
        return Measured.AgainstPeer(name, median, peer, Timing.Median(theirTimes));
    }
}
