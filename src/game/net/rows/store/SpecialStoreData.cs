/*
 * Describes an offer that meets IShelfRow by itself instead of deriving from the store base
 * classes, so it declares index and both times here. Code written for IStoreAsset does not accept
 * it.
 */
namespace Glimmerix.Net;

/// <summary>A special offer with up to two prices.</summary>
public sealed class SpecialStoreData : IAsset, ISorted, ITiming, IShelfRow
{
    public PaymentCategory paymentCategory { get; set; }
    public int? itemDetailCode { get; set; }
    public short index { get; set; }
    [LocaleCode] public int? description { get; set; }
    /// <summary>
    /// Payment, price and icon belong together by their number: payment1, price1 and paymentIcon1.
    /// A row with one price leaves the second set null, so test for null, not for 0.
    /// </summary>
    public short? payment1 { get; set; }
    public short? payment2 { get; set; }
    public int? price1 { get; set; }
    public int? price2 { get; set; }
    /// <summary>
    /// A nullable short, whereas IStoreAsset.quantity is a plain int that reads 0 when unset.
    /// </summary>
    public short? quantity { get; set; }
    public short? bonusQuantity { get; set; }
    public string? productImage { get; set; }
    public string[]? productSmallImage { get; set; }
    public string? analyticsData { get; set; }
    public bool inventory { get; set; }
    public short? parentsID { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    public bool? onedaySell { get; set; }
    public short storeMenuID { get; set; }
    [LocaleCode] public int? productName { get; set; }
    [LocaleCode] public int? productDescription { get; set; }
    public short? paymentIcon1 { get; set; }
    public short? paymentIcon2 { get; set; }
    public short? badgeIconType { get; set; }
    public short sizeType { get; set; }
    public short? descriptionType { get; set; }
    public string? productBgImage { get; set; }
    public short buyCount { get; set; }
}
