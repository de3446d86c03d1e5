namespace Glimmerix.Net;

/// <summary>What selling a card of one grade and level gives.</summary>
public sealed class CardSellData : IAsset
{
    public int price { get; set; }
}
