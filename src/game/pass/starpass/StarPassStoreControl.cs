/*
 * Offers the premium passes that this device can sell. The table turns a stored row into a Data,
 * or into null if the row is for another device or its term is over. Open and Close pass straight
 * on to that table, and Map and GetStarPass read from it.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The premium tracks for sale on this very kind of device, now or later.</summary>
public static class StarPassStoreControl
{
    public sealed class Data(StarPassStoreData row) : TimedRow<StarPassStoreData>(row, marginSeconds: 5)
    {
        readonly LanguageImage productImage =
            new LanguageImage(row.productImage, AssetPathControl.PATH_FOLDER_IMAGE_STARPASS_IMAGE, row.code).Queued();

        public short StarPassID => model.starPassID;
        public string? Sku => model.sku;
        public double Price => model.price;
        public string? CurrencyCode => model.currencyCode;
        public string? AnalyticsData => model.analyticsData;
        /// <summary>
        /// A row without an analytics price counts as 0 here.
        /// </summary>
        public double AnalyticsPrice => model.analyticsPrice ?? 0;
        public string PassName => Say(model.passName);
        public string Description => Say(model.description);
        public WWWFile.DownloadPath? ProductImagePath => productImage.Path;

        public bool IsDisplayedSellPass() => IsDisplayed(TimeControl.CurrentTime);
    }

    /// <summary>
    /// Products whose sale is still to come pass this test too. IsDisplayedSellPass asks separately
    /// whether a product is to be shown at the moment.
    /// </summary>
    static readonly ContentTable<short, StarPassStoreData, Data> table = new(static row =>
        (int?)row.targetDevice == VersionControl.TargetDevice && !row.ToTerm(0, 0).IsOld(TimeControl.CurrentTime) ? new Data(row) : null);

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    /// <summary>
    /// Searches by pass ID, not by the table's key, and returns the first match, or null.
    /// </summary>
    public static Data? GetStarPass(int starPassID) => table.All.FirstOrDefault(product => product.StarPassID == starPassID);
}
