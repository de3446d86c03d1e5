/*
 * Combines two contracts: the base class supplies the whole-number price, quantities, index and
 * times, and the properties here supply the rest of what IShelfRow asks for.
 */
namespace Glimmerix.Net;

/// <summary>A step of the card inventory's expansion.</summary>
public sealed class CardInvenExpandStoreData : IOrderedStoreGameMoneyAsset, IShelfRow
{
    public int currentExpandCount { get; set; }
    public PaymentCategory paymentCategory { get; set; }
    public string? productImage { get; set; }
    public string[]? productSmallImage { get; set; }
    public string? eventCode { get; set; }
    public string? analyticsData { get; set; }
    public short storeMenuID { get; set; }
    /// <summary>
    /// Must stay int? together with productDescription, because IShelfRow declares both so and an
    /// implementing property has to match its type exactly.
    /// </summary>
    [LocaleCode] public int? productName { get; set; }
    [LocaleCode] public int? productDescription { get; set; }
    public short? paymentIcon { get; set; }
    public short? badgeIconType { get; set; }
    public short sizeType { get; set; }
    public short? descriptionType { get; set; }
    public string? productBgImage { get; set; }
    public short buyCount { get; set; }
}
