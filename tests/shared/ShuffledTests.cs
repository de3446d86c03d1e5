using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(Glimmerix.Tests.ShuffledTests))]
[assembly: TestMethodOrderer(typeof(Glimmerix.Tests.ShuffledTests))]

namespace Glimmerix.Tests;

/// <summary>
/// Classes and their tests run in an order that is drawn by the run's seed, and is the same on every machine. The runner's own order
/// depends on the tests' folder, so a test that spoils another one would do so only in some folders.
/// </summary>
public sealed class ShuffledTests : ITestCollectionOrderer, ITestMethodOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections)
        where T : ITestCollection => Shuffle(collections, static one => one.TestCollectionDisplayName);

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> methods)
        where T : notnull, ITestMethod => Shuffle(methods, static one => one?.MethodName);

    static T[] Shuffle<T>(IReadOnlyCollection<T> all, Func<T, string?> name)
    {
        T[] order = [.. all.OrderBy(name, StringComparer.Ordinal)];
        Randomizer.Current.Shuffle(order);
        return order;
    }
}
