using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>The content of the game: its data tables and its media.</summary>
public static class AssetControl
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

    /// <summary>Queues a file for the content update.</summary>
    [Unbuilt]
    public static void AddDownloadPath(WWWFile.DownloadPath? path) { }

    public static string MakeVideoFilePath(int code) => $"{AssetPathControl.PATH_FOLDER_VIDEO}{code}.a.webm";
}
