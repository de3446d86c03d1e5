using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>Opening a large table from its parsed rows, against the 50 ms that it may take.</summary>
public static class TableBenchmark
{
    const int Rows = 20_000, Rounds = 41;
    const double AllowedMilliseconds = 50;

    public static List<Measured> Run()
    {
        CardData[] rows = [.. Enumerable.Range(0, Rows).Select(code => new CardData { code32 = code })];
        double median = Timing.Median(Rounds, () => Storage<int, CardData>.Open(rows, row => row.code32));
        Storage<int, CardData>.Close();
        return [Measured.OfLimit("table of 20,000 rows opens", median, AllowedMilliseconds)];
    }
}
