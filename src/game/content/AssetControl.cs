using System.Collections;
using Glimmerix.App;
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
    static float progressBegin, progressEnd;

    public static bool IsOpened { get; private set; }
    public static STATE State { get; set; }

    /// <summary>0 to 1. Within one range it never goes back.</summary>
    public static float Progress { get; private set; }

    /// <summary>Downloads wait for <see cref="TryDownload"/>: the player has yet to allow them.</summary>
    public static bool IsRequireTryDownload { get; private set; }

    /// <summary>Something is to be downloaded.</summary>
    public static bool IsDownloading { get; private set; }

    /// <summary>Whether everything that this run of the game needs has been downloaded.</summary>
    public static bool IsResourceDownloadComplete { get; private set; }

    /// <summary>The tutorial has led back to the title while the download was still on its way.</summary>
    public static bool IsReturnTitle { get; set; }

    /// <summary>The manifest of the content that is open.</summary>
    public static AssetContext? Bundle { get; internal set; }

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
        State = STATE.None;
        IsOpened = true;
        IsRequireTryDownload = requireTryDownload;
        (IsDownloading, IsResourceDownloadComplete, IsReturnTitle) = (false, false, false);
        DeleteStaleMedia();
        worker = new AssetDownloader();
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
            ClearProgress();
            Bundle = null;
            WWWFile.DownloadPath.ClearShared();
        }

        if (State != STATE.Except)
            State = STATE.None;
    }

    /// <summary>Only fetches the content manifest. What fails cancels the signal.</summary>
    public static IEnumerator OnNetwork(CancellableSignal signal)
    {
        using var request = new AssetDownloader();
        Routine? steps = CoroutineTaskManager.AddTask(request.DownLoadAssetContext());
        while (steps is { IsDone: false } && !CancellableSignal.IsCanceled(signal))
            yield return null;

        CoroutineTaskManager.RemoveTask(steps);
        if (request.HasEnded || Bundle == null)
            CancellableSignal.Cancel(signal);
    }

    internal static void OnState(STATE state)
    {
        State = state;
        if (state == STATE.OpenStorage)
            IsDownloading = true;
        else if (state == STATE.OpenContents)
            OpenAssetContents();
    }

    internal static void OnDownloadException(ExceptionCode code, string text)
    {
        if (text.Length > 0)
            DebugX.LogError((object)$"{code}: {text}");
        State = STATE.Except;
    }

    /// <summary>The next range of the progress begins where the last one ended.</summary>
    internal static void SetProgressRange(float end)
    {
        Progress = progressBegin = progressEnd;
        progressEnd = end;
    }

    /// <summary>0 to 1 within the range.</summary>
    internal static void SetSubProgress(float part) =>
        Progress = Math.Max(Progress, progressBegin + (progressEnd - progressBegin) * Math.Clamp(part, 0, 1));

    internal static void ClearProgress() => Progress = progressBegin = progressEnd = 0;

    /// <summary>Runs steps in a routine of their own, so that an exception in them ends in <see cref="STATE.Except"/>.</summary>
    internal static IEnumerator Watch(IEnumerator steps)
    {
        Routine? running = null;
        try
        {
            running = CoroutineTaskManager.AddTask(steps);
            yield return running;
        }
        finally
        {
            CoroutineTaskManager.RemoveTask(running);
        }

        if (running is not { Error: null })
            OnDownloadException(ExceptionCode.FileException, $"The download broke off: {running?.Error?.Message}");
    }

    static void DropWorker()
    {
        worker?.Dispose();
        worker = null;
    }
}
