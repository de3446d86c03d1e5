namespace Glimmerix.Stores;

/// <summary>The diamonds for sale.</summary>
[Unbuilt]
public static class DiamondStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
