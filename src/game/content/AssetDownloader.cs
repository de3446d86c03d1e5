using System.Collections;
using Glimmerix.Storage;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Content;

/// <summary>Runs an update, from the server's manifest to the list of media that are missing. It ends at the first failure.</summary>
sealed partial class AssetDownloader(ContentUpdate update) : IDisposable
{
    readonly CancellationTokenSource stop = new();
    Routine? process;

    /// <summary>Whether to log tables that only the manifest or only the game knows.</summary>
    public static bool IsDebugMode { get; set; }

    /// <summary>Whether the update has failed or was stopped.</summary>
    public bool HasEnded => stop.IsCancellationRequested;

    public void LoadingProcess() => process = CoroutineTaskManager.AddTask(update.Watch(Load()));

    public void Dispose()
    {
        stop.Cancel();
        CoroutineTaskManager.RemoveTask(process);
    }

    void Fail(ExceptionCode code, string text)
    {
        stop.Cancel();
        update.Fail(code, text);
    }

    IEnumerator Load()
    {
        update.SetProgressRange(0.1f);
        update.State = STATE.Network;
        while (WWWFile.IsLoadingOldVersionFile)
        {
            update.SetSubProgress(WWWFile.OldVersionProgress);
            yield return null;
        }

        yield return DownLoadAssetContext();
        if (HasEnded)
        {
            Close();
            yield break;
        }

        update.State = STATE.OpenStorage;
        update.SetProgressRange(0.3f);
        List<LoadingData> tables = CreateDownloadList(update.Bundle!);
        yield return DownloadAssets(tables);
        if (HasEnded)
            yield break;

        update.SetProgressRange(0.9f);
        yield return ParseAssets(tables);
        if (HasEnded)
            yield break;

        update.State = STATE.OpenContents;
        OpenAssetContents();
        while (!IsUpdateNoticeLoaded)
            yield return null;

        update.SetProgressRange(1);
        update.DownloadedSize = 0;
        if (IsFirstDownload)
            yield return FilterDownloadFirstPackingFile();
        yield return FilterDownloadPathList();
        update.State = STATE.Done;
    }

    static void ShowDebugLog(string text)
    {
        if (IsDebugMode)
            Log.Warning(text);
    }
}
