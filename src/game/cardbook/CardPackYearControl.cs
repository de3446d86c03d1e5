namespace Glimmerix.CardBooks;

/// <summary>The families that card packs belong to.</summary>
[Unbuilt]
public static class CardPackYearControl
{
    public static void Open() { }
}
