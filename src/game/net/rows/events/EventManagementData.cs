/*
 * Carries one row of the event table and exposes its time window through ITiming and its list
 * place through ISorted.
 */
namespace Glimmerix.Net;

/// <summary>A live event: its kind, pictures and times.</summary>
public sealed class EventManagementData : IAsset, ITiming, ISorted
{
    public EventManagementType eventType { get; set; }
    [LocaleCode] public long eventNameLocale { get; set; }
    [LocaleCode] public long helpDescLocale { get; set; }
    /// <summary>
    /// Separate from the inherited code, which identifies this row.
    /// </summary>
    public short eventCode { get; set; }
    public int? groupCode { get; set; }
    public string? eventImageMain { get; set; }
    public string? eventImageHead { get; set; }
    public string? eventImageTail { get; set; }
    public string? eventImageTailbg { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    /// <summary>
    /// Outside ITiming, so a check of timeStartAt and timeEndAt alone does not cover it.
    /// </summary>
    public long? eventItemEndAt { get; set; }
    public short index { get; set; }
}
