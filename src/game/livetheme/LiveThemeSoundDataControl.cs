namespace Glimmerix.LiveThemes;

/// <summary>The sounds of live themes.</summary>
[Unbuilt]
public static class LiveThemeSoundDataControl
{
    public static void Open() { }
    public static void Close() { }
}
