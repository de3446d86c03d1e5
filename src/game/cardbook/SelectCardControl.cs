namespace Glimmerix.CardBooks;

/// <summary>The packs from which a player picks a card.</summary>
[Unbuilt]
public static class SelectCardControl
{
    public static void Open() { }
    public static void Close() { }
}
