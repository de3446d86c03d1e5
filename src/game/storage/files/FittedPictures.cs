using System.Numerics;

namespace Glimmerix.Storage;

public static class FittedPictures
{
    /// <summary>
    /// Shows a remote picture undistorted, as large as the room allows. The image's object is off until the picture has loaded. Without a
    /// path it stays off, and the image's earlier load is cancelled.
    /// </summary>
    /// <param name="done">Told whether it is shown.</param>
    public static void ShowFitted(this RawImage image, WWWFile.DownloadPath? path, Vector2 room, Action<bool>? done = null)
    {
        WWWManaged.Cancel(image);
        (image.Object.Active, image.Texture) = (false, null);
        if (path == null)
        {
            done?.Invoke(false);
            return;
        }

        URLsControl.SetCdnTexture(image, path, handleResult: (isLoaded, texture) =>
        {
            if (texture != null)
                image.Object.Rect!.Resize(
                    new Vector2(texture.Width, texture.Height) * Math.Min(room.X / texture.Width, room.Y / texture.Height));
            image.Object.Active = isLoaded;
            done?.Invoke(isLoaded);
        });
    }
}
