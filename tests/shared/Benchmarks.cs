/*
 * Finds the benchmark classes by reflection, runs them in order of name and prints their lines.
 * Run picks the types with IsBenchmark and has RunOf turn each type's method into a delegate.
 */
using System.Reflection;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>
/// Runs the benchmarks of this test program: every static class of this namespace whose name ends in "Benchmark". Its method
/// <c>public static List&lt;Measured&gt; Run()</c> measures.
/// </summary>
static class Benchmarks
{
    const string Ending = "Benchmark";

    /// <summary>
    /// Without names everything runs; otherwise a class runs if its name contains one of them,
    /// whatever the case. Returns 1 if any benchmark threw, else 0.
    /// </summary>
    public static int Run(string[] names)
    {
        int code = 0;
        foreach (Type type in typeof(Benchmarks).Assembly.GetTypes().Where(IsBenchmark).OrderBy(type => type.Name))
        {
            if (names.Length > 0 && !names.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase)))
                continue;

            // A failure is printed and the remaining benchmarks still run. A missing Run method is
            // reported this way too.
            try
            {
                foreach (Measured line in RunOf(type)())
                    Console.WriteLine(line);
            }
            catch (Exception e)
            {
                Console.WriteLine($"{type.Name} failed: {e}");
                code = 1;
            }
        }

        return code;
    }

    static Func<IEnumerable<Measured>> RunOf(Type type) =>
        type.GetMethod("Run", BindingFlags.Public | BindingFlags.Static) is { } run
            && run.ReturnType.IsAssignableTo(typeof(IEnumerable<Measured>))
            ? run.CreateDelegate<Func<IEnumerable<Measured>>>()
            : throw new InvalidOperationException("It needs a method: public static List<Measured> Run()");

    /// <summary>
    /// Reflection shows a static class as both abstract and sealed.
    /// </summary>
    static bool IsBenchmark(Type type) =>
        type.Namespace == typeof(Benchmarks).Namespace && type is { IsAbstract: true, IsSealed: true }
            && type.Name.EndsWith(Ending, StringComparison.Ordinal);
}
