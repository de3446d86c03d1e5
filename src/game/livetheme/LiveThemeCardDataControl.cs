namespace Glimmerix.LiveThemes;

/// <summary>The cards of live themes.</summary>
[Unbuilt]
public static class LiveThemeCardDataControl
{
    public static void Open() { }
    public static void Close() { }
}
