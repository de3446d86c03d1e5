using System.Collections;
using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Content.AssetControl;

namespace Glimmerix.Content;

/// <summary>What made a content update fail.</summary>
public enum ExceptionCode { NetworkError, JsonParseError, FileException, DownloadFailed, UnzipFailed }

/// <summary>One content update, from the server's manifest to the list of media that the device lacks. What fails ends it.</summary>
sealed partial class AssetDownloader : IDisposable
{
    readonly CancellationTokenSource stop = new();
    Routine? process;

    /// <summary>Logs what manifest and game know of each other's tables.</summary>
    public static bool IsDebugMode { get; set; }

    /// <summary>Whether it has failed or is no longer wanted.</summary>
    public bool HasEnded => stop.IsCancellationRequested;

    public void LoadingProcess() => process = CoroutineTaskManager.AddTask(Watch(Load()));

    public void Dispose()
    {
        stop.Cancel();
        CoroutineTaskManager.RemoveTask(process);
    }

    void Fail(ExceptionCode code, string text)
    {
        stop.Cancel();
        OnDownloadException(code, text);
    }

    IEnumerator Load()
    {
        SetProgressRange(0.1f);
        OnState(STATE.Network);
        while (WWWFile.IsLoadingOldVersionFile)
        {
            SetSubProgress(WWWFile.OldVersionProgress);
            yield return null;
        }

        yield return DownLoadAssetContext();
        if (HasEnded)
        {
            Close();
            yield break;
        }

        OnState(STATE.OpenStorage);
        SetProgressRange(0.3f);
        List<LoadingData> tables = CreateDownloadList(Bundle!);
        yield return DownloadAssets(tables);
        if (HasEnded)
            yield break;

        SetProgressRange(0.9f);
        yield return ParseAssets(tables);
        if (HasEnded)
            yield break;

        OnState(STATE.OpenContents);
        while (!IsUpdateNoticeLoaded)
            yield return null;

        SetProgressRange(1);
        OnSetDownloadSize(0, false);
        if (IsFirstDownload)
            yield return FilterDownloadFirstPackingFile();
        yield return FilterDownloadPathList();
        OnState(STATE.Done);
    }

    static void ShowDebugLog(string text)
    {
        if (IsDebugMode)
            Log.Warning(text);
    }
}
