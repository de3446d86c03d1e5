namespace Glimmerix.Platforms;

/// <summary>What shared pictures are tagged with.</summary>
[Unbuilt]
public static class ShareHashtagControl
{
    public static void Open() { }
    public static void Close() { }
}
