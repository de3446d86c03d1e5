namespace Glimmerix.Net;

/// <summary>A tier of a star pass with its free-track reward.</summary>
public sealed class FreePassRewardData : IAsset, ISorted
{
    public short index { get; set; }
    public short starPassID { get; set; }
    public short? freePassitemIcon { get; set; }
    public short passTier { get; set; }
    public int? freePassRewardQuantity { get; set; }
    public short passExperience { get; set; }
    public short passCumulativeExperience { get; set; }
}
