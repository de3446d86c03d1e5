namespace Glimmerix.Net;

/// <summary>A mission of a star pass.</summary>
public sealed class PassMissionData : IAsset, ISorted
{
    public short index { get; set; }
    public short passMissionID { get; set; }
    public int itemName { get; set; } // locale code
    public short itemIcon { get; set; }
    public string? uri { get; set; }
    public int titleLocale { get; set; } // locale code
    public int descLocale { get; set; } // locale code
    public short starPassID { get; set; }
    public short weeklymissionType { get; set; }
    public short? dailyMissionType { get; set; }
    public short conditionCode { get; set; }
    public long value { get; set; }
    public int rewardQuantity { get; set; }
}
