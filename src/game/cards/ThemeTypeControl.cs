namespace Glimmerix.Cards;

/// <summary>The kinds of card themes.</summary>
[Unbuilt]
public static class ThemeTypeControl
{
    public static void Open() { }
    public static void Close() { }
}
