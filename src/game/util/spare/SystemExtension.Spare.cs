using System.Text;

namespace Glimmerix.Util;

public static partial class SystemExtension
{
    static readonly Lock randomSafeLock = new();
    static Random randomSafe = new();

    public static void ForEachAction<T>(this IEnumerable<T> ie, Action<T> action)
    {
        foreach (T item in ie)
            action(item);
    }

    public static Stream ToStream(this byte[] bytes) => new MemoryStream(bytes, writable: false);
    public static Stream ToStream(this string str) => ToStream(Encoding.UTF8.GetBytes(str));

    // For any thread.

    public static void RandomSeedSafe(int seed)
    {
        lock (randomSafeLock)
            randomSafe = new Random(seed);
    }

    /// <summary>From <paramref name="min"/> up to but not including <paramref name="max"/>.</summary>
    public static int RandomRangeSafe(int min, int max)
    {
        lock (randomSafeLock)
            return randomSafe.Next(min, max);
    }

    /// <summary>From 0 up to but not including 1.</summary>
    public static double RandomValueSafe
    {
        get
        {
            lock (randomSafeLock)
                return randomSafe.NextDouble();
        }
    }

    public static void RandomSeed(int seed) => random = new Random(seed);

    /// <summary>From 0 up to but not including 1.</summary>
    public static double RandomValue => random.NextDouble();
}
