/*
 * Loads and shows the picture behind the title. SetBackgroundImage resets both flags and starts a
 * coroutine that downloads one of the manifest's pictures, falls back to the packaged one, and at
 * last sets IsSetDone, for which a caller can wait. IsValid is true only for a downloaded picture,
 * and TopViewControl checks it before it shows this view. Loading and showing are separate steps.
 */
using System.Collections;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>The still picture behind the title: one of those that the version manifest names, or the packaged one.</summary>
public sealed class BackgroundImage : View
{
    const string Place = "BackgroundSystemCanvas/Layout/Background", PackagedPicture = "gx/image/background/title_background.bytes";

    static BackgroundImage? instance;

    int lastSetBackgroundIndex;

    public RawImage? backgroundRawImage;

    public static BackgroundImage? Instance
    {
        get
        {
            if (instance.IsAlive())
                return instance;

            if (World.FindRoot(SceneControl.SceneName[0]).FindObject(Place) is not { } place)
                return null;

            instance = place.GetOrAdd<BackgroundImage>();
            // Keeps an image that GameTemplate has already set, and looks for the child only if
            // there is none.
            instance.backgroundRawImage ??= place.FindComponent<RawImage>("Image");
            return instance;
        }
    }

    /// <summary>Whether the picture is ready, or could not be loaded.</summary>
    public bool IsSetDone { get; private set; }

    /// <summary>Whether a downloaded picture is shown.</summary>
    public bool IsValid { get; set; }

    /// <summary>The address of one of the manifest's pictures, a new one each time.</summary>
    public string GetRandomTitleBackgroundUrl
    {
        get
        {
            // Reading this property has a side effect: it draws a new index and stores it. A count
            // of 3 gives 0, 1 or 2; a count of 0 is raised to 1 and gives 0.
            lastSetBackgroundIndex = Random.Shared.Next(Math.Max(1, NetworkControl.TitleBackgroundCount));
            return NetworkControl.TitleBackgroundUrl.Replace("{0}", $"{lastSetBackgroundIndex}");
        }
    }

    public void ShowBackgroundImage() => Active();
    public void HideBackgroundImage() => Inactive();

    public void SetBackgroundImage(CancellableSignal? signal)
    {
        IsSetDone = IsValid = false;
        // Without an address there is nothing to wait for. The packaged picture isn't loaded in
        // this case either.
        if (string.IsNullOrEmpty(NetworkControl.TitleBackgroundUrl))
            IsSetDone = true;
        else
            CoroutineTaskManager.AddTask(OnSetImage(signal));
    }

    IEnumerator OnSetImage(CancellableSignal? signal)
    {
        // Read once and before the path is made, because the file name uses the index that this
        // draws: index 2 goes with "bg2".
        string url = GetRandomTitleBackgroundUrl;
        WWWFile.DownloadPath path =
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_TITLE, $"bg{lastSetBackgroundIndex}");
        WWWFile.Result load = URLsControl.LoadFrom_File_or_Location(
            path.Type, path.FilePath, path.Version, path.Locations, WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Foremost, null);
        // A missing Value ends the wait too and counts as a failed load below.
        while (load.Value is { IsDone: false })
        {
            yield return null;
            // Cancelling leaves IsSetDone false, so whoever waits for it must also watch the
            // signal.
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }

        Texture? picture = load.Value is { IsSucceed: true } file ? file.Texture : null;
        // Set before the fallback, so that the packaged picture doesn't count as valid.
        IsValid = picture != null;
        if (picture == null && PackagedFiles.Exists(PackagedPicture))
            picture = Texture.Decode(PackagedFiles.ReadBytes(PackagedPicture));
        if (picture != null && backgroundRawImage.IsAlive())
        {
            backgroundRawImage.Texture = picture;
            backgroundRawImage.Object.Active = true;
        }

        // Reached even if no picture could be loaded, so that a failure doesn't hold up the start.
        IsSetDone = true;
    }

    protected override void WakeUp() => instance = this;

    protected override void Destroying()
    {
        IsSetDone = false;
        IsValid = false;
        lastSetBackgroundIndex = 0;
        if (instance == this)
            instance = null;
    }
}
