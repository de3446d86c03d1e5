/*
 * Describes one entry of a sorted list; it has no ITiming, so the row itself sets no period, and
 * its three locale codes may be null.
 */
namespace Glimmerix.Net;

/// <summary>A way to earn diamonds without money.</summary>
public sealed class FreeDiamondStoreData : IAsset, ISorted
{
    public short index { get; set; }
    public string? offerwallType { get; set; }
    [LocaleCode] public int? productName { get; set; }
    [LocaleCode] public int? productSubtitle { get; set; }
    [LocaleCode] public int? productDescription { get; set; }
    public string? productImage { get; set; }
    public string? productIconImage { get; set; }
    public string? productBGImage { get; set; }
}
