namespace Glimmerix.Net;

/// <summary>Goods of a store catalogue.</summary>
public abstract class IStoreAsset : IAsset, ITiming
{
    public int quantity { get; set; }
    public int bonusQuantity { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}

public abstract class IOrderedStoreAsset : IStoreAsset, ISorted
{
    public short index { get; set; }
}

/// <summary>Goods that the platform's own store sells under their <see cref="sku"/>.</summary>
public abstract class IOrderedStoreRealMoneyAsset : IOrderedStoreAsset
{
    public string? sku { get; set; }
    public Channel? targetDevice { get; set; }
    public double price { get; set; }
    public double? analyticsPrice { get; set; }
}

/// <summary>Goods paid with a currency of the game.</summary>
public abstract class IOrderedStoreGameMoneyAsset : IOrderedStoreAsset
{
    public int price { get; set; }
}

/// <summary>What the rows of all goods on the store's shelves have in common.</summary>
public interface IShelfRow : ISorted, ITiming
{
    string? productImage { get; }
    string? productBgImage { get; }
    string? analyticsData { get; }
    short storeMenuID { get; }
    int? productName { get; }
    int? productDescription { get; }
    short? badgeIconType { get; }
    short sizeType { get; }
    short buyCount { get; }
}
