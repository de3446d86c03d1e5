using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Checks that all catalogues share.</summary>
static class Shelves
{
    /// <summary>Whether a row is sold on this device. A row without a device isn't sold at all.</summary>
    public static bool IsForThisDevice(this IOrderedStoreRealMoneyAsset row) =>
        (int?)row.targetDevice == VersionControl.TargetDevice || row.targetDevice == Channel.COMMON;

    public static bool HasEnded(this ITiming row) => row.ToTerm(0, 0).IsOld(TimeControl.CurrentTime);

    public static IEnumerable<T> Of<T>(this IEnumerable<T> products, short menu) where T : IProduct =>
        products.Where(product => product.StoreMenuID == menu);

    /// <summary>Whether a sale has begun since <paramref name="checktime"/>, or at all if that isn't a time.</summary>
    public static bool HasBegunSince(DateTime start, string? checktime) =>
        start <= TimeControl.CurrentTime
        && !(DateTime.TryParse(checktime, CultureInfo.InvariantCulture, out DateTime seen) && start <= seen);

    /// <summary>Whether a row has to move from one of these lists to the other, since its sale has begun or ended.</summary>
    public static bool IsStale<T>(List<T> shown, List<T> hidden) where T : ITimedRow
    {
        DateTime now = TimeControl.CurrentTime;
        return shown.Exists(row => !row.IsDisplayed(now)) || hidden.Exists(row => row.IsDisplayed(now));
    }

    /// <summary>Returns the banner for the player's language. There is one for Korean and one for all other languages.</summary>
    public static WWWFile.DownloadPath? Banner(short code, (string? Url, string Folder) korean, (string? Url, string Folder) other)
    {
        (string? url, string folder) = LocaleControl.LanguageBuiltInType == Language.koKR ? korean : other;
        return string.IsNullOrEmpty(url) ? null : AssetPathControl.ToImagePath(url, folder, $"{code}", "");
    }
}
