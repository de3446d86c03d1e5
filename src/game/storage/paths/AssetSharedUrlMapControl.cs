using System.Diagnostics.CodeAnalysis;

namespace Glimmerix.Storage;

/// <summary>
/// One local copy for each address, however many rows name it. Content packs choose the names of the files that they bring, so
/// their part of the map is kept on the device.
/// </summary>
public static class AssetSharedUrlMapControl
{
    public const string SharedMapFileName = "url_shared_map.bin";

    /// <summary>Paths below the persistent data folder, of this run.</summary>
    static readonly Dictionary<string, string> sharedUrlMap = [];

    /// <summary>Paths below the content folder, of the packs that are being installed.</summary>
    static readonly Dictionary<string, string> downloadUrlMap = [];

    /// <summary>The addresses that no earlier run knew, by their paths below the content folder.</summary>
    static readonly Dictionary<string, string> ownerOfFile = [];
    static bool isChangedVersion;

    static string MapFile => AssetPathControl.PATH_FOLDER_DATA + SharedMapFileName;

    public static void Open() => Load();

    /// <summary>Reads what the packs of earlier runs brought. False when that is nothing.</summary>
    public static bool Load()
    {
        sharedUrlMap.Clear();
        downloadUrlMap.Clear();
        ownerOfFile.Clear();
        isChangedVersion = false;
        foreach ((string url, string path) in EncipheredMap.Read<string>(MapFile) ?? [])
            Share(url, path);
        return sharedUrlMap.Count > 0;
    }

    /// <summary>Forgets the map of this run. What was saved comes back with <see cref="Open"/>.</summary>
    public static void Close() => sharedUrlMap.Clear();

    public static bool TryGetValue(string url, [NotNullWhen(true)] out string? filePath)
    {
        filePath = sharedUrlMap.TryGetValue(url, out string? path) ? OrvelPath.DocumentPath + path : null;
        return filePath != null;
    }

    /// <summary>An address that is there already is an error.</summary>
    public static void Add(string url, string filePath)
    {
        sharedUrlMap.Add(url, GetKey(filePath));
        ownerOfFile[WWWFile.GetKey(filePath)] = url;
    }

    public static bool ContainsDownloadUrl(string url) => downloadUrlMap.ContainsKey(url);

    public static void AddDownloadMap(string url, string filePath) =>
        isChangedVersion |= downloadUrlMap.TryAdd(url, WWWFile.GetKey(filePath));

    /// <summary>Takes over a pack's own map, from addresses to paths below the content folder.</summary>
    public static void AddDownloadMap(IReadOnlyDictionary<string, string> dic)
    {
        foreach ((string url, string path) in dic)
        {
            if (Share(url, path))
                isChangedVersion |= downloadUrlMap.TryAdd(url, path);
        }
    }

    public static void ClearDownloadMap() => downloadUrlMap.Clear();

    /// <summary>Adds the packs' files to those of earlier packs.</summary>
    public static void Save()
    {
        if (!isChangedVersion || downloadUrlMap.Count == 0)
            return;

        Dictionary<string, string> all = EncipheredMap.Read<string>(MapFile) ?? [];
        foreach ((string url, string path) in downloadUrlMap)
            all[url] = path;

        // A row whose address has changed writes over its file. Rows that shared it get files of their own at the next start.
        foreach ((string url, string path) in all.ToArray())
        {
            if (ownerOfFile.TryGetValue(path, out string? owner) && owner != url)
                all.Remove(url);
        }

        isChangedVersion = !EncipheredMap.Write(MapFile, all);
    }

    public static void UpdateDownloadMapVersionInfo() => UpdateVersionInfo(downloadUrlMap);

    /// <summary>Records the versions of files that are there. They stand in the addresses.</summary>
    /// <param name="files">From addresses to paths below the content folder.</param>
    internal static void UpdateVersionInfo(IReadOnlyDictionary<string, string> files)
    {
        foreach ((string url, string path) in files)
        {
            if (File.Exists(AssetPathControl.PATH_FOLDER_DOCUMENT + path))
                WWWFile.UpdateVersionInfo(WWWFile.MakeVersionPath(path), UriQuery.ExtractQueryText(url));
        }
    }

    /// <summary>A file's path below the persistent data folder.</summary>
    public static string GetKey(string filePath) => filePath.Replace(OrvelPath.DocumentPath, "", StringComparison.Ordinal);

    // The map decides where files are written and deleted, and comes from outside.
    static bool Share(string url, string path)
    {
        if (OwnFolder.IsPlain(path))
        {
            sharedUrlMap.TryAdd(url, $"/{AssetPathControl.RootName}{path}");
            return true;
        }

        Log.Error($"Left out of the shared files, since it leads out of the game's own folder: {path}");
        return false;
    }
}
