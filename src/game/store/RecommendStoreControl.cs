namespace Glimmerix.Stores;

/// <summary>The packages that the store recommends.</summary>
[Unbuilt]
public static class RecommendStoreControl
{
    public static void Open() { }
    public static void Close() { }

    /// <summary>The version of their table.</summary>
    public static int Version { get; set; }
}
