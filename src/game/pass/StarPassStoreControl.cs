namespace Glimmerix.Pass;

/// <summary>The passes for sale.</summary>
[Unbuilt]
public static class StarPassStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
