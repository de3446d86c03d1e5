using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

public enum ShareTarget { System, Facebook, Twitter, Instagram }

public sealed record ShareRequest(Texture Image, string Text = "");

public sealed record ShareError(int Code, string Message);

public sealed class ShareResult
{
    public ShareError? Error { get; set; }
    public bool IsSucceeded => Error == null;
}

/// <summary>
/// Replaces a phone's share sheet and gallery. On a desktop, shared pictures go to the clipboard, and saved ones to the pictures folder.
/// Nothing is sent anywhere.
/// </summary>
public static class SharingService
{
    public const int UnknownError = -1;

    /// <summary>Gets the requests instead of the clipboard, for tests.</summary>
    public static Action<ShareTarget, ShareRequest, Action<ShareResult>>? Instead { get; set; }

    public static void Share(ShareTarget target, ShareRequest request, Action<ShareResult> report)
    {
        if (Instead != null)
        {
            Instead(target, request, report);
            return;
        }

        bool isCopied = Typing.CopyPicture(request.Image.ToPng(), request.Text);
        Toast.Tell(isCopied ? LocaleCodes.SHARE_COPIED : LocaleCodes.SHARE_FAILED);
        report(new ShareResult { Error = isCopied ? null : new ShareError(UnknownError, "The clipboard takes no picture.") });
    }

    /// <summary>Saves a picture as a PNG file. If the name exists already, the new file gets a number.</summary>
    public static void Save(Texture image, string name, Action<ShareResult> report)
    {
        var result = new ShareResult();
        try
        {
            Directory.CreateDirectory(AppPaths.Pictures);
            WriteWhole(image.ToPng(), CreateNew(Path.Combine(AppPaths.Pictures, Path.GetFileName(name))));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DebugX.LogWarning($"No picture can be saved in {AppPaths.Pictures}: {e.Message}");
            Toast.Tell(LocaleCodes.SHARE_FAILED);
            result.Error = new ShareError(UnknownError, e.Message);
        }

        report(result);
    }

    /// <summary>Writes and closes a file. If it can't be written completely, it is deleted.</summary>
    internal static void WriteWhole(byte[] content, FileStream file)
    {
        try
        {
            using (file)
                file.Write(content);
        }
        catch (IOException)
        {
            AtomicFile.Delete(file.Name);
            throw;
        }
    }

    static FileStream CreateNew(string stem)
    {
        for (int number = 1; ; number++)
        {
            string path = number == 1 ? $"{stem}.png" : $"{stem} ({number}).png";
            try
            {
                return new FileStream(path, FileMode.CreateNew, FileAccess.Write);
            }
            catch (IOException) when (File.Exists(path))
            {
            }
        }
    }
}
