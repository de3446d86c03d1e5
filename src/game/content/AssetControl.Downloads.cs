/*
 * Fetches the queued media after a content update and reports its progress and outcome through
 * LastUpdate. StartResourceDownload runs ResourceDownload as a routine, which asks the player
 * about larger sizes, loads packs, waits for a network, loads the queue through a MediaBatch and
 * ends in DownloadDone. A signal is checked between these stages, and a failed batch cancels it,
 * so that DownloadDone never notes an incomplete version as installed. The queue is dropped only
 * once the batch is done, so after a failure the paths are still there.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Downloads the media that the controls have queued while they were opened.</summary>
public static partial class AssetControl
{
    /// <summary>
    /// A float, so that dividing a number of bytes keeps the fraction: 1,572,864 bytes give 1.5,
    /// where whole numbers would give 1.
    /// </summary>
    const float Mebibyte = 1 << 20;

    /// <summary>Larger downloads need the player's agreement, in MiB.</summary>
    const float SizeToAsk = 0.1f;

    /// <summary>Which part of the progress bar is for queueing the files, and how long queueing may hold up a frame.</summary>
    const float QueueingShare = 0.01f;
    const double LongestSlice = 0.034;

    static Routine? resourceDownload;

    internal static List<WWWFile.DownloadPath> DownloadPathList { get; set; } = [];

    /// <inheritdoc cref="ContentUpdate.DownloadedSize"/>
    public static long DownloadedSize => LastUpdate.DownloadedSize;

    /// <inheritdoc cref="ContentUpdate.IsConfirmedDownload"/>
    public static bool IsConfirmedDownload => LastUpdate.IsConfirmedDownload;

    /// <summary>Queues a file for the content update.</summary>
    public static void AddDownloadPath(WWWFile.DownloadPath? path) => AddPathSafe(DownloadPathList, path);

    /// <summary>
    /// A null path or list is skipped, so callers can pass optional media unchecked. A path that is
    /// added twice stays in the list twice.
    /// </summary>
    public static void AddPathSafe(List<WWWFile.DownloadPath>? list, WWWFile.DownloadPath? path)
    {
        if (path != null)
            list?.Add(path);
    }

    /// <summary>
    /// Puts a new list in place instead of emptying the old one, so code that still holds the old
    /// list keeps its entries.
    /// </summary>
    public static void ClearDownloadPaths() => DownloadPathList = [];

    /// <summary>Whether a file can be downloaded from an address.</summary>
    public static bool DownloadUrlChecker([NotNullWhen(true)] string? url) =>
        url?.Contains(':') == true
            && (url.StartsWith("http", StringComparison.OrdinalIgnoreCase) || url.StartsWith("ftp", StringComparison.OrdinalIgnoreCase));

    /// <summary>Allows the waiting downloads. The player has agreed to them, whatever the network.</summary>
    public static void TryDownload() => LastUpdate.IsRequireTryDownload = false;

    /// <summary>Downloads what the last update found missing: packs first, then file after file. Closing the content cancels it.</summary>
    public static void StartResourceDownload(CancellableSignal? signal = null)
    {
        // Two routines at once would work through the same queue and write to the same LastUpdate,
        // so an earlier one is removed first.
        StopResourceDownload();
        LastUpdate.State = STATE.None;
        signal ??= new CancellableSignal(static () => !IsOpened);
        resourceDownload = CoroutineTaskManager.AddTask(LastUpdate.Watch(ResourceDownload(signal)));
    }

    public static void StopResourceDownload() => CoroutineTaskManager.RemoveTask(resourceDownload);

    /// <summary>Asks the player whether to download <see cref="DownloadedSize"/>. After a refusal it can be called again.</summary>
    public static void OnDownloadConfirm()
    {
        // With nothing to download this counts as agreed, and no popup opens. Otherwise an earlier
        // agreement is withdrawn before the player is asked again.
        LastUpdate.IsConfirmedDownload = DownloadedSize < 1;
        if (IsConfirmedDownload)
            return;

        LoadingIndicator.Complete();
        SceneControl.IsEnableBackButton = true;
        // An empty text falls through to the general popup below.
        if (LocaleControl.GetString(PopupCodes.TITLE_DOWNLOAD_CONFIRM, LocaleType.Message, 0) is { Length: > 0 } message)
        {
            ViewControl.OpenLocalePopup(PopupCodes.TITLE_DOWNLOAD_CONFIRM, TellSize(message, DownloadedSize), Answer);
            return;
        }

        ViewControl.OpenNoticePopup(
            new Popup.Params
            {
                title = Say(LocaleCodes.MUSIC_CONTENT_POPUP_TITLE_RES_DOWNLOAD),
                message = TellSize(Say(LocaleCodes.FIRST_DOWNLOAD_SIZE_MSG), DownloadedSize),
                btnOkText = Say(LocaleCodes.MUSIC_CONTENT_POPUP_RES_DOWNLOAD_OK),
                btnCancelText = Say(LocaleCodes.QUORVA_ACCOUNT_INFO_FIND_CANCEL),
            },
            Answer);

        // ResourceDownload polls the flag that is set here. After a refusal it goes on waiting,
        // which is why asking again can still let the same download continue.
        static void Answer(bool isOk)
        {
            LastUpdate.IsConfirmedDownload = isOk;
            if (!isOk)
                LastUpdate.State = STATE.RejectDownload;
        }
    }

    /// <summary>Puts a number of bytes into a message, in MiB.</summary>
    internal static string TellSize(string message, long bytes) =>
        message.Replace("{0}", (bytes / Mebibyte).ToString("F1", CultureInfo.InvariantCulture));

    static IEnumerator ResourceDownload(CancellableSignal signal)
    {
        // 50,000 bytes are about 0.05 MiB and start unasked; 2,097,152 bytes are 2 MiB and wait
        // for an answer.
        if (DownloadedSize / Mebibyte > SizeToAsk)
        {
            OnDownloadConfirm();
            while (!IsConfirmedDownload && !CancellableSignal.IsCanceled(signal))
                yield return null;
        }

        if (worker is { HasPacks: true } && !CancellableSignal.IsCanceled(signal))
        {
            yield return worker.DownloadFirstPackingFile();
            // Packs report a failure through the state and not through the signal, so it needs its
            // own check to keep DownloadDone from running.
            if (State == STATE.Except)
                yield break;
        }

        // An empty queue goes straight on to DownloadDone, so an update without media is noted as
        // installed too.
        if (DownloadPathList.Count > 0 && !CancellableSignal.IsCanceled(signal))
        {
            yield return WaitForNetwork();
            yield return OnDownloadFromList(signal);
        }

        if (!CancellableSignal.IsCanceled(signal))
            DownloadDone();
    }

    static IEnumerator WaitForNetwork()
    {
        // The connection is checked again after each answer, and the popup returns as long as
        // there is none.
        while (!NetworkStatusCheck.CheckStatus())
        {
            bool isAnswered = false;
            ViewControl.OpenNetworkNotConnectedPopup_OneBtn_Retry((_, _) => isAnswered = true);
            while (!isAnswered)
                yield return null;
        }
    }

    /// <summary>Downloads the queued files. A failure cancels the signal.</summary>
    static IEnumerator OnDownloadFromList(CancellableSignal signal)
    {
        ContentUpdate update = LastUpdate;
        update.State = STATE.Download;
        update.ClearProgress();
        update.SetProgressRange(1);
        yield return update.WaitForPermission(signal);

        var batch = new MediaBatch();
        double sliceStart = Clock.Now;
        for (int i = 0; i < DownloadPathList.Count && !CancellableSignal.IsCanceled(signal); i++)
        {
            WWWFile.DownloadPath path = DownloadPathList[i];
            // Reversed media keep their type, and everything else is loaded as plain bytes, even a
            // path whose own type is Texture.
            batch.Add(path, path.Type is WWWFile.TYPE.ReverseVideo or WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Bytes);
            if (Clock.Now - sliceStart < LongestSlice)
                continue;

            // The share is multiplied first, which makes this a float division: file 500 of 1,000
            // gives 0.005.
            update.SetSubProgress(QueueingShare * i / DownloadPathList.Count);
            yield return null;
            sliceStart = Clock.Now;
        }

        batch.Start();
        while (!batch.IsDone && !batch.IsFailed && !CancellableSignal.IsCanceled(signal))
        {
            update.SetSubProgress(QueueingShare + (1 - QueueingShare) * batch.Progress);
            yield return After.Seconds(0.1);
        }

        if (batch.IsFailed)
        {
            // Cancelling here leads into the branch below, which cancels the batch, and also makes
            // ResourceDownload skip DownloadDone.
            CancellableSignal.Cancel(signal);
            update.Fail(batch.IsStorageFault ? ExceptionCode.FileException : ExceptionCode.DownloadFailed, "");
        }

        if (CancellableSignal.IsCanceled(signal))
        {
            batch.Cancel();
            yield break;
        }

        ClearDownloadPaths();
        yield return FillUp(update);
    }

    /// <summary>Lets the player see the gauge become full.</summary>
    static IEnumerator FillUp(ContentUpdate update)
    {
        // The fuller the gauge, the shorter the wait: a progress of 0.5 gives 22.5, cut to 22
        // frames.
        int frames = (int)float.Lerp(30, 15, update.Progress);
        for (int i = 0; i < frames && update.Progress < 1; i++)
        {
            update.SetSubProgress((float)i / frames);
            yield return null;
        }

        // The loop ends one step short, at 21/22 for 22 frames, so the full value is set here.
        update.SetSubProgress(1);
        yield return null;
    }

    /// <summary>Notes that all media of the content are installed.</summary>
    static void DownloadDone()
    {
        IsResourceDownloadComplete = true;
        InstalledAssetVersion = Client.assetVersion;
        IsFirstDownload = false;
        DropWorker();
        AssetSharedUrlMapControl.UpdateDownloadMapVersionInfo();
        AssetSharedUrlMapControl.Save();
        AssetSharedUrlMapControl.ClearDownloadMap();
        WWWFile.SaveVersionInfo();
        Preferences.Save();
        VideoControl.Instance?.SetDefaultURI();
        GC.Collect();
        // Set last, so that whoever sees Done finds the new version noted and saved.
        LastUpdate.State = STATE.Done;
    }
}
