namespace Glimmerix.Stores;

/// <summary>The cards of a player's own store.</summary>
[Unbuilt]
public static class MyStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
