using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

public static partial class AssetControl
{
    const string DisposeTag = "Asset";

    /// <summary>Opens a table from a JSON array of its rows. If the text can't be read, the table is opened without rows.</summary>
    public static bool OpenStorage<K, V>(string jsonText, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class
    {
        try
        {
            OpenStorageManually(WireJson.Parse<V[]>(jsonText) ?? throw new FormatException("The text holds no rows"), getKey);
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
        Storage<K, V>.Open(array, getKey, DisposeTag);

    /// <summary>Closes every table, those packed with the game too.</summary>
    public static void CloseAssetStorages() => DisposeMap.DisposeAllByTag(DisposeTag);
}
