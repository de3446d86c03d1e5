/*
 * Describes one shelf item that takes sku, price, quantities, index and times from the base
 * classes and adds the remaining members of IShelfRow, so that shelf code can treat it like rows
 * of other classes.
 */
namespace Glimmerix.Net;

/// <summary>A recommended item, sold for real money.</summary>
public sealed class RecommendStoreData : IOrderedStoreRealMoneyAsset, IShelfRow
{
    [LocaleCode] public int description { get; set; }
    public string? productImage { get; set; }
    public string? analyticsData { get; set; }
    public short? liveThemePackageID { get; set; }
    /// <summary>
    /// Nullable, unlike ArtistStoreData.product, so a row can name no product at all.
    /// </summary>
    public int? product { get; set; }
    public PaymentCategory? paymentCategory { get; set; }
    public int paymentType { get; set; }
    public short sellType { get; set; }
    public short buyCount { get; set; }
    /// <summary>
    /// May be null while buyCount may not; a row that leaves both unset reads null here and 0
    /// there.
    /// </summary>
    public short? totalBuyCount { get; set; }
    public string? linkData { get; set; }
    public string? currencyCode { get; set; }
    public short? pointReward { get; set; }
    public int? getPoint { get; set; }
    public short storeMenuID { get; set; }
    [LocaleCode] public int? productName { get; set; }
    [LocaleCode] public int? productDescription { get; set; }
    public short? paymentIcon { get; set; }
    public short? badgeIconType { get; set; }
    public short sizeType { get; set; }
    public short descriptionType { get; set; }
    public string? productBgImage { get; set; }
    public string? descriptionImage { get; set; }
    public bool? onedaySell { get; set; }
}
