/*
 * Looks up the goods that a shop's list refers to by myStoreDataCode, and turns the raw numbers of
 * a row into enums, texts and image paths. MyStoreAssist.Item uses Find for each entry and leaves
 * out those for which it returns null.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The goods that a personal shop may hold.</summary>
public static class MyStoreControl
{
    public sealed class Data(MyStoreData assetData)
    {
        /// <summary>
        /// Made once per row, whereas ProductIcon searches for its path on each read.
        /// </summary>
        readonly LanguageImage background =
            new(assetData.productBgImage, AssetPathControl.PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG, assetData.code);

        /// <summary>
        /// Null if the row names no icon.
        /// </summary>
        public WWWFile.DownloadPath? ProductIcon => assetData.productIcon is { } icon ? ExtraResourceControl.FindPath(icon) : null;
        public WWWFile.DownloadPath? ProductBgImage => background.Path;
        public short PriceIcon => assetData.icon;
        public int PaymentType => (int)assetData.paymentType;
        public int Price => assetData.price;
        public string DescLocale => Say((int)assetData.descLocale);
        public MYSTORE_BESTPRODUCT_TYPE BestProduct => (MYSTORE_BESTPRODUCT_TYPE)assetData.bestProduct;
        public MYSTORE_GOODS_TYPE GoodsType => (MYSTORE_GOODS_TYPE)assetData.goodsType;

        /// <summary>How many free card slots the player needs for it.</summary>
        public int Quantity => assetData.quantity;

        /// <summary>
        /// A row without a grade gives NON, so readers needn't handle null.
        /// </summary>
        public CardGrade Grade => (CardGrade?)assetData.grade ?? CardGrade.NON;
    }

    static readonly ContentTable<short, MyStoreData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
