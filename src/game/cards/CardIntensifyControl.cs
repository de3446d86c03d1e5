namespace Glimmerix.Cards;

/// <summary>What upgrading a card costs, and how likely it succeeds.</summary>
[Unbuilt]
public static class CardIntensifyControl
{
    public static void Open() { }
    public static void Close() { }
}
