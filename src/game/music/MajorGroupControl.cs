namespace Glimmerix.Music;

/// <summary>The houses that groups belong to.</summary>
[Unbuilt]
public static class MajorGroupControl
{
    public static void Open() { }
}
