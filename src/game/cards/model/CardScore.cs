using Glimmerix.Music;

namespace Glimmerix.Cards;

/// <summary>What one member earned in a play, and with which card: none where the deck had a gap.</summary>
public sealed record CardScore(int Score, ArtistControl.Data? ArtistData, InventoryControl.CardItem? CardItem)
{
    public int OrderIndex => ArtistData?.Index ?? 0;
}
