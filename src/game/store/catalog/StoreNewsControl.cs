using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The banners on the store's first page.</summary>
public static class StoreNewsControl
{
    public sealed class Data : TimedRow<StoreHomeData>
    {
        internal Data(StoreHomeData row) : base(row) => AssetControl.AddDownloadPath(ProductImagePath);

        public override int Index => model.orderIndex;

        /// <summary>The code of the menu that the banner opens.</summary>
        public short LinkedStore => model.LinkedStore ?? -1;

        public WWWFile.DownloadPath? ProductImagePath => Shelves.Banner(
            Code, (model.bannerContentsKR, AssetPathControl.PATH_FOLDER_IMAGE_STORE_BANNER_KR),
            (model.bannerContentsUS, AssetPathControl.PATH_FOLDER_IMAGE_STORE_BANNER_US));
    }

    static readonly TimedTable<short, StoreHomeData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;

    public static void Open() => table.Open();
    public static void UpdateDisplayList() => table.UpdateDisplayList();
    public static bool IsUpdateDisplayList() => Shelves.IsStale(DisplayList, table.HideList);
    public static bool HasNewItem(string? checktime) => table.Any(checktime, static (news, checktime) =>
        news.IsDisplayed(TimeControl.CurrentTime) && Shelves.HasBegunSince(news.DisplayTerm.StartAt, checktime));
}
