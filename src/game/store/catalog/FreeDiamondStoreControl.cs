/*
 * Lists offers of free diamonds, each with three pictures that are queued for download as its row
 * is built. Open fills the table only if NetworkControl places the player in Korea; elsewhere it
 * does nothing, so it builds no rows and queues no pictures.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Offers that give diamonds without a payment. The store shows them only in Korea.</summary>
public static partial class FreeDiamondStoreControl
{
    public sealed class Data(FreeDiamondStoreData model) : ITimedRow
    {
        /// <summary>
        /// Folder and code are the same for all three pictures, so the suffix sets them apart: none
        /// for the product, _i for the icon and _s for the background.
        /// </summary>
        readonly LanguageImage image = Queue(model, model.productImage, ""), icon = Queue(model, model.productIconImage, "_i");
        readonly LanguageImage background = Queue(model, model.productBGImage, "_s");

        public short Code => model.code;
        public int Index => model.index;
        public string? OfferwallType => model.offerwallType;
        /// <summary>
        /// A row without a name gives 0, while a missing description stays null, so callers must
        /// test the two differently.
        /// </summary>
        public int ProductName => model.productName ?? 0;
        public int ProductSubtitle => model.productSubtitle ?? 0;
        public int? ProductDescription => model.productDescription;
        public WWWFile.DownloadPath? ProductImagePath => image.Path;
        public WWWFile.DownloadPath? ProductIconImagePath => icon.Path;
        public WWWFile.DownloadPath? ProductBGImagePath => background.Path;

        /// <summary>
        /// The timed table's rows must answer this, but these offers have no term, so the time
        /// never hides one.
        /// </summary>
        public bool IsDisplayed(DateTime now) => true;

        static LanguageImage Queue(FreeDiamondStoreData row, string? url, string suffix) =>
            new LanguageImage(url, AssetPathControl.PATH_FOLDER_IMAGE_STORE_DIAMOND, row.code, after: suffix).Queued();
    }

    static readonly TimedTable<short, FreeDiamondStoreData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;

    public static void Open()
    {
        if (NetworkControl.IsInKorea)
            table.Open();
    }

    public static void Close() => table.Close();
}
