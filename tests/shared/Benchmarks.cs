using System.Globalization;
using System.Reflection;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// Runs the benchmarks of this test program: every static class of this namespace whose name ends in "Benchmark". Its method
/// <c>public static List&lt;(string name, double medianMilliseconds, double ratio)&gt; Run()</c> measures; the ratio is to what the
/// benchmark compares itself with, measured in the same run.
/// </summary>
static class Benchmarks
{
    const string Ending = "Benchmark";

    public static int Run(string[] names)
    {
        int code = 0;
        foreach (Type type in typeof(Benchmarks).Assembly.GetTypes().Where(IsBenchmark).OrderBy(type => type.Name))
        {
            if (names.Length > 0 && !names.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase)))
                continue;

            try
            {
                var run = type.GetMethod("Run", BindingFlags.Public | BindingFlags.Static)!
                    .CreateDelegate<Func<IEnumerable<(string Name, double Median, double Ratio)>>>();
                foreach ((string name, double median, double ratio) in run())
                    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-60} {median,10:0.000} ms  x {ratio:0.00}"));
            }
            catch (Exception e)
            {
                Console.WriteLine($"{type.Name} failed: {e}");
                code = 1;
            }
        }

        return code;
    }

    static bool IsBenchmark(Type type) =>
        type.Namespace == typeof(Benchmarks).Namespace && type is { IsAbstract: true, IsSealed: true } && type.Name.EndsWith(Ending, StringComparison.Ordinal);
}
