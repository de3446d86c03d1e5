namespace Glimmerix.Net;

/// <summary>The premium track of a star pass in the store.</summary>
public sealed class StarPassStoreData : IOrderedStoreRealMoneyAsset
{
    [LocaleCode] public int passName { get; set; }
    [LocaleCode] public int description { get; set; }
    public string? productImage { get; set; }
    public string? currencyCode { get; set; }
    public string? analyticsData { get; set; }
    public short starPassID { get; set; }
}
