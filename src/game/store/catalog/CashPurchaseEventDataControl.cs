/*
 * Keeps the bonus events by code and finds those that belong to a diamond pack. The packs in
 * DiamondStoreControl fetch their events while they are constructed, so this table must be filled
 * before that one.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The events during which diamond packs have a bonus.</summary>
public static class CashPurchaseEventDataControl
{
    public sealed class Data(CashPurchaseEventData row) : TimedRow<CashPurchaseEventData>(row)
    {
        static string Folder => AssetPathControl.PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT;

        readonly LanguageImage image = new LanguageImage(row.productImage, Folder, row.code).Queued();
        readonly LanguageImage background = new LanguageImage(row.productBgImage, Folder, row.code, after: "_s").Queued();

        /// <summary>How many purchases of the player get the bonus.</summary>
        public short BuyCount => model.buyCount;

        /// <summary>
        /// Starts at 0 for a new row; the diamond pack's OnPurchase raises it.
        /// </summary>
        public int PaymentCount { get; set; }
        public int ProductName => model.productName;
        public int ProductDescription => model.productDescription;
        public WWWFile.DownloadPath? ProductImagePath => image.Path;
        public WWWFile.DownloadPath? ProductBgImagePathPath => background.Path;

        /// <summary>
        /// Both the term and the count must allow the bonus: with a BuyCount of 2, a PaymentCount
        /// of 1 passes and 2 doesn't.
        /// </summary>
        public bool IsValid(DateTime time) => DisplayTerm.Contains(time) && PaymentCount < BuyCount;
    }

    static readonly ContentTable<short, CashPurchaseEventData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    /// <summary>
    /// A code of 0 or less gives null without a lookup, and so does an unknown code after one.
    /// </summary>
    public static Data? GetData(short code) => code > 0 ? table.Map.GetValueOrDefault(code) : null;

    public static Data[] GetDataWithDiamondCode(short diamondCode) =>
        [.. table.All.Where(bonus => bonus.model.diamondStoreCode == diamondCode)];
}
