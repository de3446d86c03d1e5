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

        /// <summary>It failed. Whoever wants to try again opens anew.</summary>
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
    /// 0 to 1. One of the tables holds the sizes of all files: it comes when the game's own server has drawn the last picture. Until then
    /// this is how much is drawn.
    /// </summary>
    public static float Progress =>
        State == STATE.OpenStorage && IsDownloading && ServiceSettings.Drawn < 1 ? ServiceSettings.Drawn : LastUpdate.Progress;

    /// <summary>Downloads wait for <see cref="TryDownload"/>: the player has yet to allow them.</summary>
    public static bool IsRequireTryDownload => LastUpdate.IsRequireTryDownload;

    /// <inheritdoc cref="ContentUpdate.IsDownloading"/>
    public static bool IsDownloading => LastUpdate.IsDownloading;

    /// <summary>The manifest of the content that is open.</summary>
    public static AssetContext? Bundle => LastUpdate.Bundle;

    /// <summary>Whether everything that this run of the game needs has been downloaded.</summary>
    public static bool IsResourceDownloadComplete { get; private set; }

    /// <summary>The tutorial has led back to the title while the download was still on its way.</summary>
    public static bool IsReturnTitle { get; set; }

    /// <summary>The version of the content whose media are all there; 0 before the first.</summary>
    public static int InstalledAssetVersion
    {
        get => Preferences.GetInt(InstalledVersionKey);
        set => Preferences.SetInt(InstalledVersionKey, value);
    }

    public static bool IsUpdating => Client.assetVersion != InstalledAssetVersion;

    /// <summary>Whether the packs for a new installation are still to come. Once they are there they never come again.</summary>
    public static bool IsFirstDownload
    {
        get => Preferences.GetInt(FirstDownloadKey, InstalledAssetVersion == 0 ? 1 : 0) == 1;
        set => Preferences.SetInt(FirstDownloadKey, value ? 1 : 0);
    }

    /// <summary>Brings the tables up to date and opens all that lives on them. It goes on by itself after the call.</summary>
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

    /// <summary>Closes what lives on the tables, and the tables. That the last update failed stays to be seen until the next.</summary>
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
