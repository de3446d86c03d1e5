namespace Glimmerix.Net;

/// <summary>A daily or weekly mission.</summary>
public sealed class MissionData : IAsset, ISorted
{
    public long titleLocale { get; set; } // locale code
    public long descLocale { get; set; } // locale code
    public short conditionCode { get; set; }
    public long value { get; set; }
    public short index { get; set; }
    public long itemName { get; set; } // locale code
    public int rewardQuantity { get; set; }
    public short itemIcon { get; set; }
    public string? uri { get; set; }
    public short conditionIcon { get; set; }
}
