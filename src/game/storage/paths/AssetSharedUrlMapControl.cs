using System.Diagnostics.CodeAnalysis;

namespace Glimmerix.Storage;

/// <summary>
/// One local copy for each address, however many rows name it. Content packs choose the names of the files that they bring, so
/// their part of the map is kept on the device.
/// </summary>
public static class AssetSharedUrlMapControl
{
    public const string SharedMapFileName = "url_shared_map.bin";

    /// <summary>From all known addresses to paths below the persistent data folder.</summary>
    static readonly Dictionary<string, string> sharedUrlMap = [];

    /// <summary>From the addresses of this content update to paths below the content folder.</summary>
    static readonly Dictionary<string, string> downloadUrlMap = [];

    /// <summary>From paths below the content folder to the addresses that were added in this run.</summary>
    static readonly Dictionary<string, string> ownerOfFile = [];
    static bool isChangedVersion;

    static string MapFile => AssetPathControl.PATH_FOLDER_DATA + SharedMapFileName;

    public static void Open() => Load();

    /// <summary>Reads the map that earlier updates have saved. False if it is empty.</summary>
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

    /// <summary>Throws if the address is already there.</summary>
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

    /// <summary>Adds the files of this update to those of earlier ones.</summary>
    public static void Save()
    {
        if (!isChangedVersion || downloadUrlMap.Count == 0)
            return;

        Dictionary<string, string> all = EncipheredMap.Read<string>(MapFile) ?? [];
        foreach ((string url, string path) in downloadUrlMap)
            all[url] = path;

        // If a row got a new address, its file was overwritten. Rows with the old address get a file of their own at the next start.
        foreach ((string url, string path) in all.ToArray())
        {
            if (ownerOfFile.TryGetValue(path, out string? owner) && owner != url)
                all.Remove(url);
        }

        isChangedVersion = !EncipheredMap.Write(MapFile, all);
    }

    public static void UpdateDownloadMapVersionInfo() => UpdateVersionInfo(downloadUrlMap);

    /// <summary>Records the versions of the files that exist. Each version is the query of the file's address.</summary>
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

    // The paths come from a server or a pack, and files are written and deleted there, so each path is checked.
    static bool Share(string url, string path)
    {
        if (OwnFolder.IsPlain(path))
        {
            sharedUrlMap.TryAdd(url, $"/{AssetPathControl.RootName}{path}");
            return true;
        }

        DebugX.LogError($"Left out of the shared files, since it leads out of the game's own folder: {path}");
        return false;
    }
}
