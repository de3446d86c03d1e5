namespace Glimmerix.Stores;

/// <summary>The rhythm points for sale.</summary>
[Unbuilt]
public static class RhythmPointStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
