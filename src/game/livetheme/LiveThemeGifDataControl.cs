namespace Glimmerix.LiveThemes;

/// <summary>The videos of live themes.</summary>
[Unbuilt]
public static class LiveThemeGifDataControl
{
    public static void Open() { }
    public static void Close() { }
}
