/*
 * Adds the pack's own codes, pictures and locale codes to the goods sold for real money; sku,
 * price, quantities, index and times come from the base classes.
 */
namespace Glimmerix.Net;

/// <summary>An artist pack in the store.</summary>
public sealed class ArtistStoreData : IOrderedStoreRealMoneyAsset
{
    public short storeMenuID { get; set; }
    public int product { get; set; }
    public int group { get; set; }
    public short artistPackID { get; set; }
    public short? badgeIconType { get; set; }
    public short paymentType { get; set; }
    public string? currencyCode { get; set; }
    public string? productImage { get; set; }
    [LocaleCode] public int productName { get; set; }
    [LocaleCode] public int description { get; set; }
    public string? descriptionImage { get; set; }
    public string? analyticsData { get; set; }
    /// <summary>
    /// Has three states, so a condition needs an explicit test such as == true; null is not the
    /// same as false.
    /// </summary>
    public bool? isNonPurchasable { get; set; }
}
