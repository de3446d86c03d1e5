using System.Runtime.CompilerServices;

namespace Glimmerix.Storage;

/// <summary>Loads remote pictures into images. Each target has one load at a time: a newer one takes the older one's place.</summary>
public static class WWWManaged
{
    /// <summary>Turns the loaded picture into the one to show.</summary>
    public delegate Texture? OnPostProcess(Texture? originTexture);

    sealed class Running
    {
        public WWWFile.Result? Handle;
        public bool IsEnded;
    }

    // The references are weak, since a cancelled load never reports its end and would stay here for good.
    static readonly ConditionalWeakTable<object, Running> loads = [];

    public static WWWFile.Result Load(object target, WWWFile.TYPE type, WWWFile.DownloadPath? path, WWWFile.OnResultCallback? callback)
    {
        Cancel(target);
        var load = new Running();
        loads.AddOrUpdate(target, load);
        WWWFile.Result ret = WWWFile.LoadFrom_Ram_or_File_or_Location(
            type, path?.Url, path?.FilePath, path?.Version, path?.Locations, WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Default, ended =>
            {
                load.IsEnded = true;
                load.Handle = null;
                callback?.Invoke(ended);
            });

        // For a picture in the memory cache, the callback above has already been called.
        if (!load.IsEnded)
            load.Handle = ret;
        return ret;
    }

    /// <summary>Cancels the target's load, if it has one. Its callback isn't called.</summary>
    public static void Cancel(object target)
    {
        if (loads.TryGetValue(target, out Running? older))
            older.Handle?.Cancel(isValueCancel: false);
    }

    /// <summary>Shows a remote picture. Null when the image is gone.</summary>
    /// <param name="emptyTexture">Shown when the picture cannot be had; without it the image stays as it is.</param>
    /// <param name="handleResult">Told whether a picture is shown, and which.</param>
    /// <param name="autoSize">Whether the image takes the picture's size.</param>
    /// <param name="autoEnabled">Whether the image is off until there is a picture.</param>
    public static WWWFile.Result? SetCdnTexture(
        RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture = null, Action<bool, Texture?>? handleResult = null,
        bool autoSize = false, bool autoEnabled = false, OnPostProcess? processing = null)
    {
        if (!target.IsAlive())
            return null;

        if (autoEnabled)
            target.Enabled = false;

        return Load(target, PictureType(path), path, ret =>
        {
            if (target.IsDestroyed)
                return;

            Texture? texture = ret.Value!.IsSucceed ? ret.Value.Texture : emptyTexture;
            if (!ret.Value.IsSucceed && emptyTexture == null)
            {
                handleResult?.Invoke(false, null);
                return;
            }

            if (processing != null)
                texture = processing(texture);
            target.Texture = texture;
            if (texture != null && autoSize)
                target.TakeNativeSize();
            if (autoEnabled)
                target.Enabled = true;
            handleResult?.Invoke(true, texture);
        });
    }

    /// <summary>Loads a picture without an image that shows it.</summary>
    public static WWWFile.Result GetCdnTexture(WWWFile.DownloadPath? path, Action<bool, Texture?>? handleResult) =>
        Load(new object(), PictureType(path), path, ret => handleResult?.Invoke(ret.Value!.IsSucceed, ret.Value.Texture));

    static WWWFile.TYPE PictureType(WWWFile.DownloadPath? path) =>
        path?.Type == WWWFile.TYPE.ReverseTexture ? WWWFile.TYPE.ReverseTexture : WWWFile.TYPE.Texture;
}
