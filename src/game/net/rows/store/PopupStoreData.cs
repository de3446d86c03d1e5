/*
 * Joins an offer for real money, whose sku and price are inherited, with the values that say when
 * to show it; the class evaluates none of them, so that is up to its reader.
 */
namespace Glimmerix.Net;

/// <summary>An offer that pops up after an event of play.</summary>
public sealed class PopupStoreData : IOrderedStoreRealMoneyAsset
{
    public string? productImage { get; set; }
    [LocaleCode] public int subject { get; set; }
    [LocaleCode] public int description { get; set; }
    [LocaleCode] public int detailDescription { get; set; }
    public PrintSight printSight { get; set; }
    public ActionType actionType { get; set; }
    public short actionCount { get; set; }
    public short dayCount { get; set; }
    public string? analyticsData { get; set; }
    public string? currencyCode { get; set; }
    public short buyCount { get; set; }
    /// <summary>
    /// Null is a third state beside true and false, so test it explicitly.
    /// </summary>
    public bool? onedaySell { get; set; }
    public short userCheck { get; set; }
    public short? displayPeriod { get; set; }
}
