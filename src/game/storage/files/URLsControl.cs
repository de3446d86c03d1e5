using System.Collections;
using Glimmerix.Content;

namespace Glimmerix.Storage;

/// <summary>Loads files, shows remote pictures, and knows how large downloads are.</summary>
public static partial class URLsControl
{
    static Dictionary<string, long> sizes = [];
    static WWWFile.Data? renewal;

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        LoadUrlMap();
        renewal = null;
        IsOpened = true;
    }

    /// <summary>
    /// Reads the sizes that the content update has downloaded. False if their file is damaged: it is then deleted, so that the next update
    /// downloads it again, and until then no size is known.
    /// </summary>
    public static bool LoadUrlMap()
    {
        Dictionary<string, long>? read = EncipheredMap.Read<long>(AssetPathControl.PATH_FILE_ASSET_URL_V2);
        sizes = read ?? [];
        bool isDamaged = read == null && File.Exists(AssetPathControl.PATH_FILE_ASSET_URL_V2);
        if (isDamaged)
            WWWFile.RemoveFile(AssetPathControl.PATH_FILE_ASSET_URL_V2);
        return !isDamaged;
    }

    /// <summary>In bytes; 0 when it is not known.</summary>
    public static long GetFileSize(WWWFile.DownloadPath? path) => path == null ? 0 : sizes.GetValueOrDefault(path.Url);

    /// <summary>Whether a file of this length can be the one at the address. True if the right length isn't known.</summary>
    public static bool Fits(string? url, long length) => sizes.GetValueOrDefault(url ?? "", length) == length;

    /// <summary>Downloads all sizes again, at most once in an update. The old ones stay if the new ones can't be read.</summary>
    internal static IEnumerator Renew()
    {
        if (AssetControl.Bundle?.context?.GetValueOrDefault(DataTable.Sizes) is not { file: { } address } table)
            yield break;

        if (renewal == null)
        {
            string path = AssetPathControl.PATH_FILE_ASSET_URL_V2;
            WWWFile.RemoveFile(path);
            renewal = WWWFile.LoadFrom_File_or_Location(
                WWWFile.TYPE.Bytes, path, $"{table.version}", WWWFile.Location.CreateNet(address, noSave: false),
                WWWFile.OPTION_SAVE_ONLY, WWWFile.ORDER.Solo, static _ => TakeRenewed()).Value;
        }

        // A new update may reset the field meanwhile, so this waits for the download that it has seen.
        WWWFile.Data running = renewal!;
        while (!running.IsDone)
            yield return null;
    }

    static void TakeRenewed()
    {
        Dictionary<string, long> old = sizes;
        LoadUrlMap();
        if (sizes.Count == 0)
            sizes = old;
    }

    public static long CalcFileSize(IEnumerable<WWWFile.DownloadPath?> list) => list.Sum(GetFileSize);

    public static WWWFile.Result LoadFrom_Location(
        WWWFile.TYPE type, WWWFile.Location[]? locs, uint options, WWWFile.ORDER order, WWWFile.OnResultCallback? callback) =>
        WWWFile.LoadFrom_Location(type, locs, options, order, callback);

    public static WWWFile.Result LoadFrom_File_or_Location(
        WWWFile.TYPE type, string? filePath, string? version, WWWFile.Location[]? locs, uint options, WWWFile.ORDER order,
        WWWFile.OnResultCallback? callback) =>
        WWWFile.LoadFrom_File_or_Location(type, filePath, version, locs, options, order, callback);

    public static WWWFile.Result LoadFrom_Ram_or_File_or_Location(
        WWWFile.TYPE type, string? ramKey, string? filePath, string? version, WWWFile.Location[]? locs, uint options, WWWFile.ORDER order,
        WWWFile.OnResultCallback? callback) =>
        WWWFile.LoadFrom_Ram_or_File_or_Location(type, ramKey, filePath, version, locs, options, order, callback);

    /// <inheritdoc cref="WWWManaged.SetCdnTexture"/>
    public static WWWFile.Result? SetCdnTexture(
        RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture = null, Action<bool, Texture?>? handleResult = null,
        bool autoSize = false, bool autoEnabled = false, WWWManaged.OnPostProcess? processing = null) =>
        WWWManaged.SetCdnTexture(target, path, emptyTexture, handleResult, autoSize, autoEnabled, processing);
}
