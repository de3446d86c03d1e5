using System.Collections;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Pass;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Downloads media when the player first needs them.</summary>
public static partial class AssetControl
{
    /// <summary>Called every frame during a download, and once at its end. A cancelled download makes no more calls.</summary>
    public delegate void OnDownloadCallback(float progress, bool isDone, bool isFailed);

    /// <summary>Whether the last of these downloads failed because the device could not keep a file.</summary>
    public static bool IsStorageFault { get; private set; }

    public static CancellableSignal DownloadMusic(MusicControl.Data data, OnDownloadCallback? callback) =>
        Download(data.PlayFiles, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadMusicContent(WWWFile.DownloadPath path, OnDownloadCallback? callback) =>
        Download([path], type: null, callback);

    public static CancellableSignal DownloadZoomUpCard(IEnumerable<WWWFile.DownloadPath> pathList, OnDownloadCallback? callback) =>
        Download(pathList, type: null, callback);

    public static CancellableSignal DownloadMusicBattle(IEnumerable<MusicControl.Data> data, OnDownloadCallback? callback) =>
        Download(
            data.SelectMany(
                static music => (WWWFile.DownloadPath?[])[music.ImagePath, music.SoundDownloadPath, music.SeqDownloadPathMusicBattle]),
            WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadMusicBattleSounds(IEnumerable<WWWFile.DownloadPath?> pathList, OnDownloadCallback? callback) =>
        Download(pathList, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadLiveTheme(IEnumerable<WWWFile.DownloadPath?> pathList, OnDownloadCallback? callback) =>
        Download(pathList, WWWFile.TYPE.ReverseVideo, callback);

    public static CancellableSignal Download3DCardResources(IEnumerable<WWWFile.DownloadPath?> pathList, OnDownloadCallback? callback) =>
        Download(pathList, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadArtistPack(ArtistPackDataControl.Data data, OnDownloadCallback? callback) =>
        Download(data.Files, WWWFile.TYPE.Bytes, callback);

    /// <summary>
    /// Loads pictures, so that they are there when a screen shows them, and calls back once all have ended, well or badly.
    /// </summary>
    /// <param name="areFewShown">Whether most may never be shown. They then stay compressed, and may appear some frames late.</param>
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath?> paths, Action? callback, bool areFewShown = false)
    {
        bool areAllThere = true;
        var batch = new WWWFileWaiting
        {
            Callback = _ =>
            {
                // If the player has waited for the pictures, a message says that some are missing.
                if (!areAllThere && callback != null && LoadingIndicator.IsActive)
                    Toast.Tell(LocaleCodes.NET_PICTURES_MISSING_MSG);
                callback?.Invoke();
            },
        };
        foreach (WWWFile.DownloadPath path in paths.OfType<WWWFile.DownloadPath>())
            batch.Add(LoadTexture(path, load =>
            {
                if (load.Value is { IsSucceed: true })
                    return;

                // The next screen that needs this picture tries again.
                areAllThere = false;
                WWWFile.RemoveRamCache(path.Url);
            }, areFewShown ? WWWFile.OPTION_SHELVED : 0));
        batch.Start();
    }

    /// <summary>The same, with the busy overlay until all have ended.</summary>
    public static void PreloadBusy(IEnumerable<WWWFile.DownloadPath?> paths, Action callback) =>
        PreloadTexture(paths, LoadingIndicator.Until(callback));

    public static Task PreloadTextureAsync(WWWFile.DownloadPath? path)
    {
        if (path == null)
            return Task.CompletedTask;

        var loaded = new TaskCompletionSource();
        LoadTexture(path, _ => loaded.TrySetResult());
        return loaded.Task;
    }

    static WWWFile.Result LoadTexture(WWWFile.DownloadPath path, WWWFile.OnResultCallback? callback, uint options = 0) =>
        URLsControl.LoadFrom_Ram_or_File_or_Location(
            path.Type == WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Texture,
            path.Url, path.FilePath, path.Version, path.Locations, options, WWWFile.ORDER.Default, callback);

    /// <summary>Begins a download. The signal that it returns cancels it, and so does closing the content.</summary>
    /// <param name="type">How all files are stored; null for the type of each path.</param>
    static CancellableSignal Download(IEnumerable<WWWFile.DownloadPath?> paths, WWWFile.TYPE? type, OnDownloadCallback? callback)
    {
        var signal = new CancellableSignal(static () => !IsOpened);
        CoroutineTaskManager.AddTask(Download(paths, type, signal, callback));
        return signal;
    }

    static IEnumerator Download(
        IEnumerable<WWWFile.DownloadPath?> paths, WWWFile.TYPE? type, CancellableSignal signal, OnDownloadCallback? callback)
    {
        var batch = new MediaBatch();
        foreach (WWWFile.DownloadPath path in paths.OfType<WWWFile.DownloadPath>())
            batch.Add(path, type ?? path.Type);
        batch.Start();
        while (!batch.IsDone && !batch.IsFailed)
        {
            yield return null;
            if (CancellableSignal.IsCanceled(signal))
            {
                batch.Cancel();
                yield break;
            }

            if (!batch.IsDone && !batch.IsFailed)
                callback?.Invoke(batch.Progress, isDone: false, isFailed: false);
        }

        float progress = batch.Progress;
        IsStorageFault = batch.IsStorageFault;
        if (batch.IsFailed)
            batch.Cancel();
        callback?.Invoke(progress, isDone: true, batch.IsFailed);
    }
}
