/*
 * Carries one row of the mission table: its texts, its condition with a target value, and its
 * reward. The condition is only a number here; this row does not evaluate it.
 */
namespace Glimmerix.Net;

/// <summary>A daily or weekly mission.</summary>
public sealed class MissionData : IAsset, ISorted
{
    [LocaleCode] public long titleLocale { get; set; }
    [LocaleCode] public long descLocale { get; set; }
    public short conditionCode { get; set; }
    public long value { get; set; }
    public short index { get; set; }
    [LocaleCode] public long itemName { get; set; }
    public int rewardQuantity { get; set; }
    public short itemIcon { get; set; }
    public string? uri { get; set; }
    public short conditionIcon { get; set; }
}
