namespace Glimmerix.Stores;

public static class StoreControl
{
    /// <summary>Seconds that the list of products may take.</summary>
    public static int ReadProductTimeout { get; set; } = 20;

    /// <summary>How often each limited product can still be bought; none until the store has been open.</summary>
    [Unbuilt]
    public static Dictionary<short, long>? LimitedCountMap { get; set; }

    [Unbuilt]
    public static DateTime LastCallTime { get; set; }

    [Unbuilt]
    public static long FindLimitedCount(short code) => LimitedCountMap?.GetValueOrDefault(code) ?? 0;
}
