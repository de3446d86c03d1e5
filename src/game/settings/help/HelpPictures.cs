using System.Collections;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>The pages of a help, loaded one after the other. Those that fail are left out.</summary>
sealed class HelpPictures : IDisposable
{
    /// <summary>The pictures have more pixels than are shown. This is their scale, and then the size of a page.</summary>
    public const float Scale = 0.625f, Width = 1020, Height = 450;

    bool isDisposed;

    /// <param name="isAside">Whether they belong to a tab that may never be chosen.</param>
    public HelpPictures(List<WWWFile.DownloadPath> paths, Action<HelpPictures>? loaded = null, bool isAside = false) =>
        CoroutineTaskManager.AddTask(Load(paths, WWWFile.OPTION_AUTO_DELETE | (isAside ? WWWFile.OPTION_SHELVED : 0), loaded));

    public List<Texture> Textures { get; } = [];
    public bool IsWait { get; private set; } = true;

    IEnumerator Load(List<WWWFile.DownloadPath> paths, uint options, Action<HelpPictures>? loaded)
    {
        foreach (WWWFile.DownloadPath path in paths)
        {
            WWWFile.Result load = URLsControl.LoadFrom_File_or_Location(
                WWWFile.TYPE.Texture, path.FilePath, path.Version, path.Locations, options, WWWFile.ORDER.Foremost, null);
            while (load.Value is { IsDone: false })
                yield return After.FrameEnd;

            if (load.Value is { IsSucceed: true, Texture: { } picture })
                Textures.Add(picture);
            if (isDisposed)
            {
                Dispose();
                yield break;
            }
        }

        IsWait = false;
        loaded?.Invoke(this);
    }

    public void Dispose()
    {
        isDisposed = true;
        Textures.ForEach(static picture => picture.Unload());
        Textures.Clear();
    }
}
