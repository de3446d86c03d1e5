namespace Glimmerix.Net;

/// <summary>The range of a card's stats at one grade and level.</summary>
public sealed class CardBalanceData : IAsset
{
    public short minEnergy { get; set; }
    public short maxEnergy { get; set; }
    public short minScore { get; set; }
    public short maxScore { get; set; }
    public short point { get; set; }
}
