using System.Collections;
using Glimmerix.Net;

namespace Glimmerix.Content;

/// <summary>What made a content update fail.</summary>
public enum ExceptionCode
{
    NetworkError, JsonParseError,

    /// <summary>The device could not keep a file: its disk is full, or doesn't let the game write.</summary>
    FileException,
    DownloadFailed, UnzipFailed,
}

/// <summary>One update of the content, from its manifest to the last picture: what it is doing and how far it is.</summary>
sealed class ContentUpdate
{
    float progressBegin, progressEnd;

    public AssetControl.STATE State { get; set; }

    /// <summary>Why it failed, once <see cref="State"/> says so.</summary>
    public ExceptionCode Failure { get; private set; }

    /// <summary>0 to 1. Within one range it never goes back.</summary>
    public float Progress { get; private set; }

    /// <summary>Whether downloads wait, since the player hasn't allowed them yet.</summary>
    public bool IsRequireTryDownload { get; set; }

    /// <summary>Whether this update has something to download.</summary>
    public bool IsDownloading { get; set; }

    /// <summary>How many bytes of media this update downloads in all.</summary>
    public long DownloadedSize { get; set; }

    /// <summary>Whether the player has agreed to the size.</summary>
    public bool IsConfirmedDownload { get; set; }

    /// <summary>The manifest of the content.</summary>
    public AssetContext? Bundle { get; set; }

    /// <summary>Waits until the player has allowed the download.</summary>
    public IEnumerator WaitForPermission(CancellableSignal? signal = null)
    {
        IsDownloading = true;
        while (IsRequireTryDownload && !CancellableSignal.IsCanceled(signal))
            yield return null;
    }

    public void Fail(ExceptionCode code, string text)
    {
        if (text.Length > 0)
            DebugX.LogError($"{code}: {text}");
        (State, Failure) = (AssetControl.STATE.Except, code);
    }

    /// <summary>The next range of the progress begins where the last one ended.</summary>
    public void SetProgressRange(float end)
    {
        Progress = progressBegin = progressEnd;
        progressEnd = end;
    }

    /// <summary>0 to 1 within the range.</summary>
    public void SetSubProgress(float part) =>
        Progress = Math.Max(Progress, progressBegin + (progressEnd - progressBegin) * Math.Clamp(part, 0, 1));

    public void ClearProgress() => Progress = progressBegin = progressEnd = 0;

    /// <summary>Runs steps in a routine of their own, so that an exception in them counts as a failure.</summary>
    public IEnumerator Watch(IEnumerator steps)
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
        {
            Fail(running?.Error is IOException ? ExceptionCode.FileException : ExceptionCode.DownloadFailed,
                $"The download broke off: {running?.Error?.Message}");
        }
    }
}
