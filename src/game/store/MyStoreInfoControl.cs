namespace Glimmerix.Stores;

/// <summary>What a player's own store costs.</summary>
[Unbuilt]
public static class MyStoreInfoControl
{
    public static void Open() { }
    public static void Close() { }
}
