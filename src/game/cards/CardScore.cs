using Glimmerix.Music;

namespace Glimmerix.Cards;

/// <summary>One member's share of a play's score.</summary>
/// <param name="CardItem">None when the member played without a card.</param>
public sealed record CardScore(int Score, ArtistControl.Data? ArtistData, InventoryControl.CardItem? CardItem)
{
    public int OrderIndex => ArtistData?.Index ?? 0;
}
