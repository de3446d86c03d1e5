namespace Glimmerix.Music;

/// <summary>The tabs of a song's extras.</summary>
[Unbuilt]
public static class MusicContentsTabDataControl
{
    public static void Open() { }
    public static void Close() { }
}
