using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>Calls that need no sign-in: time, content version, address, region.</summary>
public abstract class Platform : ICommand
{
    /// <summary>Returns whether the game has accepted the content manifest.</summary>
    public delegate bool OnInstallAsset(Call handle, AssetContext? context);

    /// <summary>The server's time in epoch milliseconds.</summary>
    public static Call getTimestamp(Action<Call, long>? callback, bool isIgnoreAsset) =>
        client.request(Reply(callback), isIgnoreAsset, "Platform", "getTimestamp");

    /// <summary>Asks for newer content than the given version; -1 means the one that the device has.</summary>
    public static Call checkAssetBundle(OnInstallAsset callback, int clientAssetBundleVersion) =>
        client.request(
            handle =>
            {
                AssetContext? context = Result<AssetContext>(handle);
                if (callback(handle, context) && context != null)
                    Client.assetVersion = context.version;
            },
            ignoreAsset: true, "Platform", "checkAssetBundle",
            clientAssetBundleVersion == -1 ? Client.assetVersion : clientAssetBundleVersion);

    /// <summary>The address under which the server sees this device.</summary>
    public static Call getClientIP(Action<Call, string>? callback) =>
        client.request(Reply(callback, (string? address) => address ?? ""), ignoreAsset: true, "Platform", "getClientIP");

    /// <summary>The player's region, and whether media may be streamed there.</summary>
    public static Call getRegion(Action<Call, string, bool>? callback) =>
        client.request(
            handle =>
            {
                Region region = Result<Region>(handle) ?? new Region();
                callback?.Invoke(handle, region.region, region.isStreaming);
            },
            ignoreAsset: true, "Platform", "getRegion");

    sealed class Region
    {
        public string region { get; set; } = "KR";
        public bool isStreaming { get; set; }
    }
}
