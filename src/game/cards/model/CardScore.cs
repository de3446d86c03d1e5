using Glimmerix.Music;

namespace Glimmerix.Cards;

/// <summary>How many points one member earned in a play, and with which card. The card is null if the member had none.</summary>
public sealed record CardScore(int Score, ArtistControl.Data? ArtistData, InventoryControl.CardItem? CardItem)
{
    public int OrderIndex => ArtistData?.Index ?? 0;
}
