using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>A group of downloads to the device that doesn't load the files into memory. If one fails, the whole batch has failed.</summary>
sealed class MediaBatch
{
    readonly WWWFileWaiting loads = new();

    public bool IsFailed { get; private set; }

    /// <inheritdoc cref="WWWFile.Data.IsStorageFault"/>
    public bool IsStorageFault { get; private set; }
    public bool IsDone => loads.IsDone;
    public float Progress => loads.Progress;

    public void Add(WWWFile.DownloadPath path, WWWFile.TYPE type) => loads.Add(URLsControl.LoadFrom_File_or_Location(
        type, path.FilePath, path.Version, path.Locations, WWWFile.OPTION_SAVE_ONLY | WWWFile.OPTION_PROGRESS, WWWFile.ORDER.Default,
        Check));

    public void Start() => loads.Start();

    /// <summary>Loads that nobody else holds stop. Else they would be in the way of the next download.</summary>
    public void Cancel() => loads.Cancel(isValueCancel: true);

    void Check(WWWFile.Result load)
    {
        WWWFile.Data data = load.Value!;
        if (data.IsSucceed)
            return;

        (IsFailed, IsStorageFault) = (true, data.IsStorageFault);
        string? url = data.Url ?? data.Locations?.FirstOrDefault().url;
        Log.Warning($"DOWNLOAD_FAILED:{data.Except}, ERR:{data.Error}, URL:{url}, FILE:{data.FilePath}");
    }
}
