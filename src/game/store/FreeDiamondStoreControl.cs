namespace Glimmerix.Stores;

/// <summary>Diamonds for something other than money.</summary>
[Unbuilt]
public static class FreeDiamondStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
