namespace Glimmerix.CardBooks;

/// <summary>What each card adds to the collection.</summary>
[Unbuilt]
public static class CollectionPointDataControl
{
    public static void Open() { }
    public static void Close() { }
}
