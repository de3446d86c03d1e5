/*
 * Hands a copied picture to SharingService and passes the outcome back to the caller's callback.
 * The sharing methods go through Share, which reports first and then unloads the copy; SaveImage
 * goes straight to SharingService with the caller's own picture. Both ways end in Report, where
 * CheckResult looks for a better error code before the callback sees the result. System shares
 * also keep their copy and callback in static fields, and Instagram shares their callback, so that
 * Clear can drop them early.
 */
using System.Globalization;

namespace Glimmerix.Platforms;

/// <summary>Shares a picture of the screen. It makes a copy first, so the caller can unload its own picture immediately.</summary>
public static partial class QuorvaShareControl
{
    const string CodeMark = "Code=";

    static Texture? normalShareImage;
    static Action<ShareResult>? normalShareCallback, instagramShareCallback;

    public static Texture CopyTexture(Texture image) => image.Crop(new Rect(0, 0, image.Width, image.Height));

    public static void SystemSharingDialog(Texture image, Action<ShareResult>? callback)
    {
        (normalShareImage, normalShareCallback) = (CopyTexture(image), callback);
        Share(ShareTarget.System, new ShareRequest(normalShareImage), NormalShareCallback);
    }

    public static void ShareToFacebook(Texture image, Action<ShareResult>? callback) =>
        Share(ShareTarget.Facebook, new ShareRequest(CopyTexture(image)), result => Report(result, callback));

    public static void ShareToTwitter(Texture image, string text, Action<ShareResult>? callback) =>
        Share(ShareTarget.Twitter, new ShareRequest(CopyTexture(image), text), result => Report(result, callback));

    public static void ShareToInstagram(Texture image, Action<ShareResult>? callback)
    {
        instagramShareCallback = callback;
        Share(ShareTarget.Instagram, new ShareRequest(CopyTexture(image)), InstagramShareCallback);
    }

    public static void SaveImage(Texture image, string name, Action<ShareResult>? callback) =>
        SharingService.Save(image, name, result => Report(result, callback));

    public static void NormalShareCallback(ShareResult result) => Report(result, normalShareCallback);
    public static void InstagramShareCallback(ShareResult result) => Report(result, instagramShareCallback);

    public static void Clear()
    {
        // A result that arrives after this finds no callback for a system or Instagram share. The
        // callbacks of the other methods are captured in their own calls and still run.
        normalShareImage?.Unload();
        normalShareImage = null;
        normalShareCallback = null;
        instagramShareCallback = null;
    }

    /// <summary>If an error has no code, looks for one in its message.</summary>
    public static void CheckResult(ShareResult result)
    {
        if (result.Error is not { Code: SharingService.UnknownError } error)
            return;

        foreach (string word in error.Message.Split(' ').Where(static word => word.Contains(CodeMark)))
        {
            // The number must be all that follows the mark: "Code=3311" gives 3311, while
            // "Code=3311," can't be parsed and the search goes on.
            if (int.TryParse(word.AsSpan(CodeMark.Length), CultureInfo.InvariantCulture, out int code)
                && code != SharingService.UnknownError)
            {
                result.Error = error with { Code = code };
                return;
            }
        }
    }

    static void Share(ShareTarget to, ShareRequest request, Action<ShareResult> report) => SharingService.Share(to, request, result =>
    {
        report(result);
        request.Image.Unload();
        // A later system share may have replaced the field meanwhile, and its copy must stay known
        // to Clear.
        if (normalShareImage == request.Image)
            normalShareImage = null;
    });

    static void Report(ShareResult result, Action<ShareResult>? callback)
    {
        CheckResult(result);
        callback?.Invoke(result);
    }
}
