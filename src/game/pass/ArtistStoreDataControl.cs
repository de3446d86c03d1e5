namespace Glimmerix.Pass;

/// <summary>The artist packs for sale.</summary>
[Unbuilt]
public static class ArtistStoreDataControl
{
    public static void Open() { }
    public static void Close() { }
}
