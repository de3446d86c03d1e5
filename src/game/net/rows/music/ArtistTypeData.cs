namespace Glimmerix.Net;

/// <summary>How a kind of artist takes part in decks, lists and the card book.</summary>
public sealed class ArtistTypeData : IAsset
{
    public bool equipType { get; set; }
    public short viewType { get; set; }
    public bool cardUseType { get; set; }
    public short cardAppearType { get; set; }
    public short cardBookScoreType { get; set; }
}
