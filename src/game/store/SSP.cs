namespace Glimmerix.Stores;

/// <summary>Purchases for real money.</summary>
public static class SSP
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }
}
