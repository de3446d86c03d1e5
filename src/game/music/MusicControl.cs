namespace Glimmerix.Music;

/// <summary>The songs.</summary>
public static class MusicControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }
}
