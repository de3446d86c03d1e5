/*
 * Carries one row of the event mission table, tied to its event and group by number and placed in
 * a list by its index.
 */
namespace Glimmerix.Net;

/// <summary>A mission of an event.</summary>
public sealed class EventMissionData : IAsset, ISorted
{
    public short eventCode { get; set; }
    public short groupCode { get; set; }
    /// <summary>
    /// Null for a mission that names no prior one, so test it before looking up a mission by this
    /// number.
    /// </summary>
    public short? priorMission { get; set; }
    [LocaleCode] public long? tabTitleLocale { get; set; }
    [LocaleCode] public long? missionDescLocale { get; set; }
    public string? backgroundImage { get; set; }
    [LocaleCode] public long titleLocale { get; set; }
    [LocaleCode] public long? descLocale { get; set; }
    public short conditionCode { get; set; }
    /// <summary>
    /// A long, so comparing it with an int counter widens the counter and loses nothing.
    /// </summary>
    public long value { get; set; }
    [LocaleCode] public long itemName { get; set; }
    public short itemIcon { get; set; }
    public int rewardQuantity { get; set; }
    public string? uri { get; set; }
    public short index { get; set; }
}
