using System.Collections;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Pass;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Media that are fetched when the player first needs them.</summary>
public static partial class AssetControl
{
    /// <summary>Hears of a download every frame, and once at its end. One that was cancelled is not heard of again.</summary>
    public delegate void OnDownloadCallback(float progress, bool isDone, bool isFailed);

    /// <summary>Whether the last of these downloads failed because the device could not keep a file.</summary>
    public static bool IsStorageFault { get; private set; }

    public static CancellableSignal DownloadMusic(MusicControl.Data data, OnDownloadCallback? callback) =>
        Download(data.PlayFiles, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadMusicContent(WWWFile.DownloadPath path, OnDownloadCallback? callback) =>
        Download([path], null, callback);

    public static CancellableSignal DownloadZoomUpCard(IEnumerable<WWWFile.DownloadPath> pathList, OnDownloadCallback? callback) =>
        Download(pathList, null, callback);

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
    /// <param name="areFewShown">They take no room on the graphics card before they are shown, and may then come some frames late.</param>
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath?> paths, Action? callback, bool areFewShown = false)
    {
        bool areAllThere = true;
        var batch = new WWWFileWaiting
        {
            Callback = _ =>
            {
                // Whoever has waited for them learns why some are missing.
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

                // The next screen to want it asks again.
                areAllThere = false;
                WWWFile.RemoveRamCache(path.Url);
            }, areFewShown ? WWWFile.OPTION_SHELVED : 0));
        batch.Start();
    }

    /// <summary>The same under the busy overlay.</summary>
    public static void PreloadBusy(IEnumerable<WWWFile.DownloadPath?> paths, Action callback)
    {
        LoadingIndicator.Active();
        PreloadTexture(paths, () =>
        {
            LoadingIndicator.Complete();
            callback();
        });
    }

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

    /// <summary>The answer cancels the download. Closing the content does so too.</summary>
    /// <param name="type">None stores each file as its own kind.</param>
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
                batch.Cancel(true);
                yield break;
            }

            if (!batch.IsDone && !batch.IsFailed)
                callback?.Invoke(batch.Progress, false, false);
        }

        float progress = batch.Progress;
        IsStorageFault = batch.IsStorageFault;
        if (batch.IsFailed)
            batch.Cancel(true);
        callback?.Invoke(progress, true, batch.IsFailed);
    }
}
