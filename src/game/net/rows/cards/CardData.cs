/*
 * Holds one row of the card table as plain data, keyed by the 32-bit code32 it inherits and not by
 * a short code. The theme, group and artist are bare numbers, and nothing here checks that they
 * match a row.
 */
namespace Glimmerix.Net;

/// <summary>A master card: one member in one theme.</summary>
public sealed class CardData : IAsset32, ITiming
{
    public string? cardImageSmall { get; set; }
    public string? cardImageLarge { get; set; }
    public int theme { get; set; }
    public string? zoomUpCardImage { get; set; }
    public string? zoomUpCardVideo { get; set; }
    public string? zoomUpCardVideoPreview { get; set; }
    public bool? zoomUpCardVideoSound { get; set; }
    public short? zoomUpCardVideoUnlock { get; set; }
    [LocaleCode] public int? zoomUpCardVideoDes { get; set; }
    public string? cardImageLargeRemove { get; set; }
    public string? cardImageRemovePosition { get; set; }
    public int group { get; set; }
    public int artist { get; set; }
    public double percentage { get; set; }
    public bool isSelect { get; set; }
    public int material { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    /// <summary>
    /// Not part of ITiming, so code that sees a card only through that interface gets the start and
    /// end but not this time.
    /// </summary>
    public long? openingTime { get; set; }
    public short? intensifyPercentage { get; set; }
}
