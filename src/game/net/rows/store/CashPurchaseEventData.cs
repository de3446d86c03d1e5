/*
 * Ties a gift to a diamondStoreCode and a buyCount within a period; it is no IStoreAsset, so it
 * has no price, quantity or index of its own.
 */
namespace Glimmerix.Net;

/// <summary>A gift for buying diamonds during an event.</summary>
public sealed class CashPurchaseEventData : IAsset, ITiming
{
    public string? productImage { get; set; }
    public PaymentCategory paymentCategory { get; set; }
    public short diamondStoreCode { get; set; }
    public short buyCount { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    [LocaleCode] public int productName { get; set; }
    [LocaleCode] public int productDescription { get; set; }
    public string? productBgImage { get; set; }
}
