using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>A row's picture with words in it. There is a Korean one, and an English one for every other language.</summary>
/// <param name="code">Names the local file: the code, <paramref name="before"/>, "_ko" or "_en", <paramref name="after"/>.</param>
public sealed class LanguageImage(string? url, string folder, int code, string before = "", string after = "")
{
    WWWFile.DownloadPath? korean, english;

    /// <summary>The picture for the current language; null if the row has none.</summary>
    public WWWFile.DownloadPath? Path =>
        string.IsNullOrEmpty(url) ? null
        : LocaleControl.LanguageBuiltInType == Language.koKR ? korean ??= Variant(url, "koKR", "_ko")
        : english ??= Variant(url, "enUS", "_en");

    /// <summary>Queues the picture for the content update.</summary>
    public LanguageImage Queued()
    {
        AssetControl.AddDownloadPath(Path);
        return this;
    }

    WWWFile.DownloadPath Variant(string address, string language, string mark) =>
        AssetPathControl.ToImagePath(AssetPathControl.ConvertImageURL(address, language), folder, $"{code}", before + mark + after);
}
