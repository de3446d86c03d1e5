namespace Glimmerix.Net;

/// <summary>A mission of an event.</summary>
public sealed class EventMissionData : IAsset, ISorted
{
    public short eventCode { get; set; }
    public short groupCode { get; set; }
    public short? priorMission { get; set; }
    public long? tabTitleLocale { get; set; }
    public long? missionDescLocale { get; set; }
    public string? backgroundImage { get; set; }
    public long titleLocale { get; set; } // locale code
    public long? descLocale { get; set; } // locale code
    public short conditionCode { get; set; }
    public long value { get; set; }
    public long itemName { get; set; } // locale code
    public short itemIcon { get; set; }
    public int rewardQuantity { get; set; }
    public string? uri { get; set; }
    public short index { get; set; }
}
