using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The questions that every catalogue answers alike.</summary>
static class Shelves
{
    /// <summary>A row that names no device is for none.</summary>
    public static bool IsForThisDevice(this IOrderedStoreRealMoneyAsset row) =>
        (int?)row.targetDevice == VersionControl.TargetDevice || row.targetDevice == Channel.COMMON;

    public static bool HasEnded(this ITiming row) => row.ToTerm(0, 0).IsOld(TimeControl.CurrentTime);

    public static IEnumerable<T> Of<T>(this IEnumerable<T> products, short menu) where T : IProduct =>
        products.Where(product => product.StoreMenuID == menu);

    /// <summary>Whether a sale has begun since a time. After a text that is no time, every one has.</summary>
    public static bool HasBegunSince(DateTime start, string? checktime) =>
        start <= TimeControl.CurrentTime
        && !(DateTime.TryParse(checktime, CultureInfo.InvariantCulture, out DateTime seen) && start <= seen);

    /// <summary>Whether a row has come or gone since the two lists were made.</summary>
    public static bool IsStale<T>(List<T> shown, List<T> hidden) where T : ITimedRow
    {
        DateTime now = TimeControl.CurrentTime;
        return shown.Exists(row => !row.IsDisplayed(now)) || hidden.Exists(row => row.IsDisplayed(now));
    }

    /// <summary>A banner has an address and a folder for Korean, and others for every other language.</summary>
    public static WWWFile.DownloadPath? Banner(short code, (string? Url, string Folder) korean, (string? Url, string Folder) other)
    {
        (string? url, string folder) = LocaleControl.LanguageBuiltInType == Language.koKR ? korean : other;
        return string.IsNullOrEmpty(url) ? null : AssetPathControl.ToImagePath(url, folder, $"{code}", "");
    }
}
