using System.Diagnostics;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>Opening a large table from its parsed rows, against the 50 ms that it may take.</summary>
public static class TableBenchmark
{
    const int Rows = 20_000, Rounds = 41;
    const double AllowedMilliseconds = 50;

    public static List<(string name, double medianMilliseconds, double ratio)> Run()
    {
        CardData[] rows = [.. Enumerable.Range(0, Rows).Select(code => new CardData { code32 = code })];
        double[] times = new double[Rounds];
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            Storage<int, CardData>.Open(rows, row => row.code32);
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Storage<int, CardData>.Close();
        Array.Sort(times);
        return [("table of 20,000 rows opens", times[Rounds / 2], times[Rounds / 2] / AllowedMilliseconds)];
    }
}
