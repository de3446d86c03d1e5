namespace Glimmerix.Music;

/// <summary>The list in which songs are chosen.</summary>
[Unbuilt]
public static class SelectMusicControl
{
    public enum OPTION { Music, Group }

    public static void Close() { }
}
