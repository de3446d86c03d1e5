namespace Glimmerix.Stores;

/// <summary>The card packs for sale.</summary>
[Unbuilt]
public static class CardStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
