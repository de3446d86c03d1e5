using System.Text.RegularExpressions;

namespace Glimmerix.Storage;

public static partial class AssetPathControl
{
    // Stands for a missing address. Loading it fails like any other download without an answer.
    const string NoUrl = "http://unknown.invalid/unknwon/data";

    public static WWWFile.DownloadPath ToImagePath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Texture, url, folder, filename, suffix, ".i.bytes");

    public static WWWFile.DownloadPath ToImageReversePath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.ReverseTexture, url, folder, filename, suffix, ".i.bytes");

    public static WWWFile.DownloadPath ToVideoPath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, "v.mp4");

    public static WWWFile.DownloadPath ToVideoReversePath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.ReverseVideo, url, folder, filename, suffix, ".v.bytes");

    public static WWWFile.DownloadPath ToSoundPath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".a.bytes");

    public static WWWFile.DownloadPath ToBundlePath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".bytes");

    /// <summary>
    /// Joins an address with its local copy. The address's query is the version; without a file name the file is only kept in memory.
    /// </summary>
    public static WWWFile.DownloadPath ToPath(WWWFile.TYPE type, string? url, string folder, string? filename, string? suffix, string ext)
    {
        if (string.IsNullOrEmpty(url))
            url = NoUrl + ext;

        return string.IsNullOrEmpty(filename)
            ? new WWWFile.DownloadPath(type, url)
            : new WWWFile.DownloadPath(type, url, folder + filename + suffix + ext, UriQuery.ExtractQueryText(url), shared: true);
    }

    /// <summary>The address of a picture's variant for a language or size: "name.png?v=3" becomes "name_suffix.png?v=3".</summary>
    public static string ConvertImageURL(string imageURL, string suffix) => PictureExtension().Replace(imageURL, $"_{suffix}.$1");

    [GeneratedRegex(@".(png\?v=)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex PictureExtension();
}
