namespace Glimmerix.Cards;

/// <summary>The master cards.</summary>
public static class CardControl
{
    /// <summary>The master card of a code; none when there is none.</summary>
    [Unbuilt]
    public static Data? Find(int code) => null;

    [Unbuilt]
    public sealed class Data
    {
        public int ArtistCode { get; init; }
    }
}
