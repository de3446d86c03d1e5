using System.Collections;

namespace Glimmerix.Storage;

/// <summary>Text files outside the data tables, each with its version in a file beside it. A cancelled call has no callback.</summary>
public static partial class CustomAssetControl
{
    public enum DOWNLOAD_RESULT { Ok, Except }

    /// <summary>Downloads a text. The callback gets the text, or the reason why there is none.</summary>
    public static void Download(CancellableSignal? signal, string url, Action<DOWNLOAD_RESULT, string?>? callback) =>
        CoroutineTaskManager.AddTask(OnDownload(signal, url, callback));

    static IEnumerator OnDownload(CancellableSignal? signal, string url, Action<DOWNLOAD_RESULT, string?>? callback)
    {
        if (CancellableSignal.IsCanceled(signal))
            yield break;

        using var request = WebRequest.Get(url);
        yield return request.Send();
        if (CancellableSignal.IsCanceled(signal))
            yield break;

        if (request.IsSuccess)
            callback?.Invoke(DOWNLOAD_RESULT.Ok, request.Text);
        else
            callback?.Invoke(DOWNLOAD_RESULT.Except, $"URL:{url}, ERROR:{request.ErrorText}");
    }
}
