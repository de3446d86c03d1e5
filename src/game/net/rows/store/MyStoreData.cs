/*
 * Extends the goods paid with game currency, whose base classes bring price, quantities, index and
 * times, by icons, product codes and two limits that may be null.
 */
namespace Glimmerix.Net;

/// <summary>Goods of the personal shop.</summary>
public sealed class MyStoreData : IOrderedStoreGameMoneyAsset
{
    public short? productIcon { get; set; }
    public short icon { get; set; }
    [LocaleCode] public long descLocale { get; set; }
    public string? productBgImage { get; set; }
    public int productType { get; set; }
    public long paymentType { get; set; }
    public short bestProduct { get; set; }
    public short goodsType { get; set; }
    public short? grade { get; set; }
    public short? limited { get; set; }
}
