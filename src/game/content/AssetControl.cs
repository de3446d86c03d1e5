using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// The content of the game: its data tables and its media. The title opens it, watches <see cref="State"/> and
/// <see cref="Progress"/>, and then has the media downloaded that the device lacks.
/// </summary>
public static partial class AssetControl
{
    public enum STATE
    {
        None, Network, OpenStorage, OpenContents,

        /// <summary>The player doesn't want so large a download now.</summary>
        RejectDownload,
        FirstDownload, UnZip, Download, Done,

        /// <summary>The update failed. To try again, call <see cref="Open"/>.</summary>
        Except,
        UpdatedClientVersion,
    }

    const string InstalledVersionKey = "ver_asset_i";
    const string FirstDownloadKey = "isEkfrisownlo";

    static AssetDownloader? worker;

    public static bool IsOpened { get; private set; }

    /// <summary>The running update, or the last one.</summary>
    internal static ContentUpdate LastUpdate { get; private set; } = new();

    public static STATE State => LastUpdate.State;

    /// <summary>
    /// 0 to 1. The table with the sizes of all files only arrives after the game's own server has drawn its last picture. Until then this
    /// is how much is drawn.
    /// </summary>
    public static float Progress =>
        State == STATE.OpenStorage && IsDownloading && ServiceSettings.Drawn < 1 ? ServiceSettings.Drawn : LastUpdate.Progress;

    /// <summary>Whether downloads wait for <see cref="TryDownload"/>, since the player hasn't allowed them yet.</summary>
    public static bool IsRequireTryDownload => LastUpdate.IsRequireTryDownload;

    /// <inheritdoc cref="ContentUpdate.IsDownloading"/>
    public static bool IsDownloading => LastUpdate.IsDownloading;

    /// <summary>The manifest of the content that is open.</summary>
    public static AssetContext? Bundle => LastUpdate.Bundle;

    /// <summary>Whether everything that this run of the game needs has been downloaded.</summary>
    public static bool IsResourceDownloadComplete { get; private set; }

    /// <summary>Whether the tutorial has led back to the title during the download, which then simply goes on.</summary>
    public static bool IsReturnTitle { get; set; }

    /// <summary>The version of the content whose media are all installed; 0 if there was none yet.</summary>
    public static int InstalledAssetVersion
    {
        get => Preferences.GetInt(InstalledVersionKey);
        set => Preferences.SetInt(InstalledVersionKey, value);
    }

    public static bool IsUpdating => Client.assetVersion != InstalledAssetVersion;

    /// <summary>Whether the packs for a new installation are still to be installed. That happens only once.</summary>
    public static bool IsFirstDownload
    {
        get => Preferences.GetBool(FirstDownloadKey, InstalledAssetVersion == 0);
        set => Preferences.SetBool(FirstDownloadKey, value);
    }

    /// <summary>Starts an update of the tables. When they are current, all controls are opened from them.</summary>
    /// <param name="requireTryDownload">Whether downloads wait until the player has allowed them.</param>
    public static void Open(bool requireTryDownload)
    {
        StopResourceDownload();
        Close();
        ClearDownloadPaths();
        AssetSharedUrlMapControl.Open();
        LastUpdate = new ContentUpdate { IsRequireTryDownload = requireTryDownload };
        IsOpened = true;
        (IsResourceDownloadComplete, IsReturnTitle) = (false, false);
        DeleteStaleMedia();
        worker = new AssetDownloader(LastUpdate);
        worker.LoadingProcess();
    }

    /// <summary>Closes the controls and the tables. If the last update failed, <see cref="State"/> still says so.</summary>
    public static void Close()
    {
        if (IsOpened)
        {
            IsOpened = false;
            DropWorker();
            ClearDownloadPaths();
            CloseAssetContents();
            CloseAssetStorages();
            LastUpdate.ClearProgress();
            LastUpdate.Bundle = null;
            WWWFile.DownloadPath.ClearShared();
        }

        if (State != STATE.Except)
            LastUpdate.State = STATE.None;
    }

    static void DropWorker()
    {
        worker?.Dispose();
        worker = null;
    }
}
