using System.Diagnostics;
using Glimmerix.Content;
using Glimmerix.Tests.Content;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The update of all tables from the game server on this machine, against the two seconds that it may take.</summary>
public static class ContentBenchmark
{
    const int Rounds = 5;
    const double AllowedMilliseconds = 2000;

    sealed class NewGame : ContentStage
    {
        /// <summary>Milliseconds of the first update, and of one that finds everything on the device.</summary>
        public (double First, double Second) Measure()
        {
            return (Time(), Time());

            double Time()
            {
                long start = Stopwatch.GetTimestamp();
                Assert.Equal(AssetControl.STATE.Done, Update());
                return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
    }

    public static List<Measured> Run()
    {
        var times = new (double First, double Second)[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            using var game = new NewGame();
            times[round] = game.Measure();
        }

        return
        [
            Median("first update of all tables", static time => time.First),
            Median("update with all tables there", static time => time.Second),
        ];

        Measured Median(string name, Func<(double First, double Second), double> which)
        {
            double median = times.Select(which).Order().ElementAt(Rounds / 2);
            return Measured.OfLimit(name, median, AllowedMilliseconds);
        }
    }
}
