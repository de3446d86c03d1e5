namespace Glimmerix.Net;

/// <summary>A ticket that lets the player choose a card.</summary>
public sealed class SelectCardData : IAsset32, ITiming
{
    public string? groupData { get; set; }
    public string? cardData { get; set; }
    public short grade { get; set; }
    public short level { get; set; }
    public string? productImage { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
