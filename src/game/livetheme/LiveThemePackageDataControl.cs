namespace Glimmerix.LiveThemes;

/// <summary>The live themes that are sold together.</summary>
[Unbuilt]
public static class LiveThemePackageDataControl
{
    public static void Open() { }
    public static void Close() { }
}
