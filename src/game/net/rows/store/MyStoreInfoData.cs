namespace Glimmerix.Net;

/// <summary>What refilling the personal shop costs, by the number of refills.</summary>
public sealed class MyStoreInfoData : IOrderedStoreGameMoneyAsset
{
    public short resetPaymentType1, resetPaymentType2, resetPaymentType3, resetPaymentType4, resetPaymentType5;
    public short icon1, icon2, icon3, icon4, icon5;
    public int resetPrice1, resetPrice2, resetPrice3, resetPrice4, resetPrice5;
    public short resetlimited { get; set; }
    [LocaleCode] public long descLocale { get; set; }
    public short storeMenuID { get; set; }
}
