namespace Glimmerix.Cards;

/// <summary>The themes that cards belong to.</summary>
[Unbuilt]
public static class ThemeControl
{
    public static void Open() { }
    public static void Close() { }
}
