using System.Globalization;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>One line of a benchmark: a median time, and what it is held against. Times are in milliseconds.</summary>
public sealed class Measured
{
    readonly string line;

    Measured(string name, double median, FormattableString verdict, string unit = "ms") =>
        line = string.Create(CultureInfo.InvariantCulture, $"{name,-60} {median,10:0.000} {unit}  {FormattableString.Invariant(verdict)}");

    /// <summary>Against the time that it may take.</summary>
    public static Measured OfLimit(string name, double median, double limit) =>
        new(name, median, $"{100 * median / limit:0}% of its limit of {limit:0.###} ms{(median > limit ? ": TOO SLOW" : "")}");

    /// <summary>Memory, against what it may take.</summary>
    public static Measured OfMegabytes(string name, double used, double limit) =>
        new(name, used, $"{100 * used / limit:0}% of its limit of {limit:0} MB{(used > limit ? ": TOO LARGE" : "")}", "MB");

    /// <summary>Against another way of doing the same, measured in the same run.</summary>
    public static Measured AgainstPeer(string name, double median, string peer, double peersMedian) =>
        new(name, median, $"{median / peersMedian:0.00} times as long as {peer}");

    public override string ToString() => line;
}
