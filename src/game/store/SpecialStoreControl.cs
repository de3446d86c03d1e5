namespace Glimmerix.Stores;

/// <summary>The special items for sale.</summary>
[Unbuilt]
public static class SpecialStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
