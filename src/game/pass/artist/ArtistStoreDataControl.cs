/*
 * Holds the artist store's rows in one table and answers lookups by row code, pack or menu. The
 * table's factory makes a Data only for rows meant for this device or for the common channel, and
 * building a Data also queues its images for download. Ownership isn't part of a row: each Data
 * starts as not purchased, and ChangePurchasedState sets the flag later. Open and Close act on the
 * table from which all the lookups here read.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Pass;

/// <summary>The artist packs for sale on this device. Several rows may sell one pack.</summary>
public static partial class ArtistStoreDataControl
{
    /// <summary>
    /// A row's paymentType number is cast straight to this enum, so the values must stay equal to
    /// the numbers in the rows. A number that isn't listed gives a nameless value, not an error.
    /// </summary>
    public enum PaymentType { Free = -91, Cash = 0, Dia = 1, RhythmPoint = 3, ArenaCoin = 17, QuorvaCoin = 65 }

    public sealed partial class Data : TimedRow<ArtistStoreData>
    {
        internal Data(ArtistStoreData row) : base(row)
        {
            // Both images are named after the row's code, so the folder and the suffix keep them
            // apart.
            ProductImagePath = Queue(row.productImage, AssetPathControl.PATH_FOLDER_IMAGE_PRODUCT, "_p");
            DescriptionImagePath = Queue(row.descriptionImage, AssetPathControl.PATH_FOLDER_IMAGE_DESC, "_d");
        }

        /// <summary>Whether the player owns the pack.</summary>
        public bool Purchased { get; internal set; }

        public short ArtistPackID => model.artistPackID;
        public short StoreMenuID => model.storeMenuID;
        public int Group => model.group;
        public short BgdgeIconType => model.badgeIconType ?? 0;

        /// <summary>Whether the pack is shown, but can only be won.</summary>
        public bool IsNonPurchasable => model.isNonPurchasable ?? false;

        public string? Sku => model.sku;
        public double Price => model.price;
        public PaymentType PaymentType => (PaymentType)model.paymentType;
        public PaymentCategory PaymentCat => ProvidableItemControl.ProvidableCash.GetChangePaymentType(model.paymentType);
        public string? CurrencyCode => model.currencyCode;
        public string? AnalyticsData => model.analyticsData;
        public double AnalyticsPrice => model.analyticsPrice ?? 0;

        // Locale codes.
        public int ProductName => model.productName;
        public int Description => model.description;

        public WWWFile.DownloadPath? ProductImagePath { get; }
        public WWWFile.DownloadPath? DescriptionImagePath { get; }

        WWWFile.DownloadPath? Queue(string? url, string folder, string suffix)
        {
            // A row without a url gets a null path, and that null is still handed to
            // AddDownloadPath.
            WWWFile.DownloadPath? path = string.IsNullOrEmpty(url) ? null : AssetPathControl.ToImagePath(url, folder, $"{Code}", suffix);
            AssetControl.AddDownloadPath(path);
            return path;
        }
    }

    /// <summary>
    /// Returning null leaves a row of another device without a Data.
    /// </summary>
    static readonly ContentTable<short, ArtistStoreData, Data> table = new(static row =>
        (int?)row.targetDevice == VersionControl.TargetDevice || row.targetDevice == Channel.COMMON ? new Data(row) : null);

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();
    public static void Close() => table.Close();

    public static Data? FindData(short code) => table.Find(code);
    /// <summary>
    /// If several rows sell the pack, the first in table order is taken, whatever its menu; null if
    /// none does. Use FindData for one particular row.
    /// </summary>
    public static Data? ArtistCodeFindData(int artistPackCode) => table.All.FirstOrDefault(row => row.ArtistPackID == artistPackCode);

    /// <summary>
    /// Marks each row of the pack, because the same pack may be for sale in several places and they
    /// must agree. A code without rows changes nothing.
    /// </summary>
    public static void ChangePurchasedState(int artistPackCode, bool state)
    {
        foreach (Data row in table.All.Where(row => row.ArtistPackID == artistPackCode))
            row.Purchased = state;
    }

    /// <summary>Whether a sale of a menu has begun since a time. If the text is no time, every sale counts.</summary>
    public static bool HasNewItem(string? checktime, int storemenuid) =>
        table.Any((checktime, storemenuid), static (row, asked) =>
            row.StoreMenuID == asked.storemenuid && Shelves.HasBegunSince(TimeExtension.MsToDateTime(row.StartAt), asked.checktime));

    /// <summary>Whether there is a pack of a member whom the game shows.</summary>
    public static bool IsBuyProduct() => table.Any(0, static (row, _) =>
        ArtistPackDataControl.Find(row.ArtistPackID) is { } pack && ArtistControl.Find(pack.Artist) is { } artist
        && ArtistTypeControl.Find(artist.ArtistType)?.ViewType is ArtistViewType.EXPOSE or ArtistViewType.EXISTING_CONTENT_EXPOSE);
}
