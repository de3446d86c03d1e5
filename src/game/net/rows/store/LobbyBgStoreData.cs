/*
 * Puts a background on sale with its own copies of the sku, price and device properties, because
 * it does not derive from IOrderedStoreRealMoneyAsset and cannot be passed where that class is
 * expected.
 */
namespace Glimmerix.Net;

/// <summary>A lobby background in the store.</summary>
public sealed class LobbyBgStoreData : IAsset, ITiming
{
    public short lobbyBgID { get; set; }
    /// <summary>
    /// Serves for ordering but is not ISorted's index, so sorting by that interface does not cover
    /// these rows.
    /// </summary>
    public short orderIndex { get; set; }
    public short sellType { get; set; }
    [LocaleCode] public int? sellName { get; set; }
    [LocaleCode] public int description { get; set; }
    public short? paymentCategory { get; set; }
    public double? price { get; set; }
    public string? sku { get; set; }
    public int? targetDevice { get; set; }
    public double? analyticsPrice { get; set; }
    public string? currencyCode { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    public bool? isLink { get; set; }
    public short? eventManagementID { get; set; }
    public string? analyticsData { get; set; }
    public short StoreMenuID { get; set; }
    public bool? isNonPurchasable { get; set; }
}
