namespace Glimmerix.Music;

/// <summary>What a song offers beside the play.</summary>
[Unbuilt]
public static class MusicContentsDataControl
{
    public static void Open() { }
    public static void Close() { }
}
