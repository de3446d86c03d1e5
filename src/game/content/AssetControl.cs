using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>The content of the game: its data tables and its media.</summary>
public static partial class AssetControl
{
    const string StorageTag = "Asset";

    /// <summary>Opens a table from a JSON array of its rows. A text that is none opens it empty, so that it can always be asked.</summary>
    public static bool OpenStorage<K, V>(string jsonText, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class
    {
        try
        {
            OpenStorageManually(WireJson.Read<V[]>(jsonText) ?? throw new FormatException("The text holds no rows"), getKey);
            return true;
        }
        catch (Exception e)
        {
            Log.Warning(e);
            Log.Warning($"TYPE:{typeof(V).Name}, DECRIPT IN:\n{jsonText.FormatJson()}");
            OpenStorageManually(null, getKey);
            return false;
        }
    }

    public static void OpenStorageManually<K, V>(V[]? array, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class =>
        Storage<K, V>.Open(array, getKey, StorageTag);

    [Unbuilt]
    public static bool IsOpened => false;

    /// <summary>Whether everything that this run of the game needs has been downloaded.</summary>
    [Unbuilt]
    public static bool IsResourceDownloadComplete => true;

    [Unbuilt]
    public static bool IsReturnTitle { get; set; }

    /// <summary>Whether the packaged files lie in an expansion file, out of which they must be copied.</summary>
    [Unbuilt]
    public static bool IsAndroidOBBPath() => false;

    [Unbuilt]
    public static void CopyToPersistentDataPathFromStreamingAsset(string[] originPath, Action onComplete) => onComplete();

    [Unbuilt]
    public static void Close() => CloseAssetStorages();

    [Unbuilt]
    public static void CloseAssetStorages() { }

    [Unbuilt]
    public static void DeleteMusicFile(string path) { }

    [Unbuilt]
    public static void DeleteFileVideo(string path) { }

    [Unbuilt]
    public static void DeleteFileSound(string path) { }

    /// <summary>Loads pictures, so that they are there when a screen shows them, and calls back.</summary>
    [Unbuilt]
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath?> paths, Action? callback) => callback?.Invoke();

    /// <summary>Queues a file for the content update.</summary>
    [Unbuilt]
    public static void AddDownloadPath(WWWFile.DownloadPath? path) { }

    public static string MakeVideoFilePath(int code) => $"{AssetPathControl.PATH_FOLDER_VIDEO}{code}.a.webm";
}
