/*
 * Carries one mission of a star pass, tied to the pass by starPassID and placed in a list by its
 * index.
 */
namespace Glimmerix.Net;

/// <summary>A mission of a star pass.</summary>
public sealed class PassMissionData : IAsset, ISorted
{
    public short index { get; set; }
    /// <summary>
    /// A number besides the inherited code, so do not swap one for the other in lookups.
    /// </summary>
    public short passMissionID { get; set; }
    [LocaleCode] public int itemName { get; set; }
    public short itemIcon { get; set; }
    public string? uri { get; set; }
    [LocaleCode] public int titleLocale { get; set; }
    [LocaleCode] public int descLocale { get; set; }
    public short starPassID { get; set; }
    public short weeklymissionType { get; set; }
    public short? dailyMissionType { get; set; }
    public short conditionCode { get; set; }
    public long value { get; set; }
    public int rewardQuantity { get; set; }
}
