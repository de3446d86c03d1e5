namespace Glimmerix.Stores;

/// <summary>Purchases for real money.</summary>
public static class GXP
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>Whether something was paid for, but not received.</summary>
    [Unbuilt]
    public static bool IsUncompletedProduct => false;
}
