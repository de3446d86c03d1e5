namespace Glimmerix.LiveThemes;

/// <summary>The live themes.</summary>
[Unbuilt]
public static class LiveThemeDataControl
{
    public static void Open() { }
    public static void Close() { }
}
