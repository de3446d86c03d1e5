using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>A product of the store, from any of its catalogues.</summary>
public interface IProduct : ITimedRow
{
    short Code { get; }
    Term DisplayTerm { get; }
    short StoreMenuID { get; }
    int ProductName { get; }
    int? ProductDescription { get; }
    short BadgeIconType { get; }
    short PaymentIcon { get; }
    short SizeType { get; }
    short BuyCount { get; }
    bool OneDaySell { get; }
    bool IsTimeLimit { get; }
    string? AnalyticsData { get; }
    WWWFile.DownloadPath? ProductImagePath { get; }
    WWWFile.DownloadPath? ProductBGImagePath { get; }
}

/// <summary>A product that belongs to a table's row. The constructor queues its pictures for download.</summary>
public abstract class Product<TRow> : TimedRow<TRow>, IProduct where TRow : IAsset, IShelfRow
{
    protected const int Margin = 5;

    readonly LanguageImage image, background;

    protected Product(TRow row, int marginSeconds, string folder, string? backgroundFolder = null, bool passAddPath = false)
        : base(row, marginSeconds)
    {
        image = new LanguageImage(row.productImage, folder, row.code);
        background = new LanguageImage(row.productBgImage, backgroundFolder ?? folder, row.code, after: "_s");
        if (passAddPath)
            return;

        image.Queued();
        background.Queued();
    }

    public short StoreMenuID => model.storeMenuID;

    // The codes of texts.
    public int ProductName => model.productName ?? 0;
    public int? ProductDescription => model.productDescription;

    public short BadgeIconType => model.badgeIconType ?? 0;
    public abstract short PaymentIcon { get; }
    public short SizeType => model.sizeType;

    /// <summary>How often one player may buy it; 0 is no limit.</summary>
    public short BuyCount => model.buyCount;

    /// <summary>Whether the limit applies to each day, instead of the whole sale.</summary>
    public virtual bool OneDaySell => false;

    public bool IsTimeLimit => model.timeEndAt != null;
    public string? AnalyticsData => model.analyticsData;
    public WWWFile.DownloadPath? ProductImagePath => image.Path;
    public WWWFile.DownloadPath? ProductBGImagePath => background.Path;
}

/// <summary>A product that is sold for a currency of the game, in a certain quantity.</summary>
public interface IPack : IProduct
{
    int Quantity { get; }
    int Price { get; }
    string? EventCode { get; }
    CashType GetBuyPaymentCashType();
}

public abstract class Pack<TRow>(TRow row, string folder, string? backgroundFolder = null)
    : Product<TRow>(row, Margin, folder, backgroundFolder), IPack where TRow : IOrderedStoreGameMoneyAsset, IShelfRow
{
    public int Quantity => model.quantity;
    public int BonusQuantity => model.bonusQuantity;
    public int Price => model.price;
    public abstract string? EventCode { get; }
    public virtual CashType GetBuyPaymentCashType() => CashType.Diamond;
}
