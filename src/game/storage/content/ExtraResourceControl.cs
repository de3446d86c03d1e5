/*
 * Turns the server's rows of extra resources into Data objects, found by code. The code's range
 * decides whether a row is a video, an icon or another picture, and with it the local path and
 * whether the file is queued for download. Open builds all the objects, and their constructors do
 * the queueing, so opening again queues again. Find and FindPath give null while the control is
 * closed.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Storage;

/// <summary>Codes of extra resources that features ask for by name.</summary>
public static partial class ExtraResourceCodes
{
    public const int VIDEO_MAIN = 1;
    public const int VIDEO_ARENALEAGUE_LOBBY = 10;
    /// <summary>
    /// Icons run from 201 to 999, as IsIcon leaves ICON_END out, while the video range from 1 to 10
    /// includes both ends.
    /// </summary>
    public const int ICON_START = 201;
    public const int EXIT_BANNER_IMAGE_KR = 908;
    public const int EXIT_BANNER_IMAGE_US = 909;
    public const int ICON_END = 1000;
    public const int AUTO_SYNC = 1004;
    public const int QUORVA_ACCOUNT_EVENT_POPUP = 1005;
    public const int QUORVA_ACCOUNT_JOIN_COMPLETE = 1006;
    public const int FORGOT_PASSWORD_WEB_PAGE = 1102;
}

/// <summary>Pictures and videos that the server names by a code: icons, banners, background videos.</summary>
public static class ExtraResourceControl
{
    public sealed class Data
    {
        readonly ExtraResourceData model;
        WWWFile.DownloadPath? downloadPath;

        /// <summary>Queues the files that every player needs for the content update.</summary>
        internal Data(ExtraResourceData model)
        {
            this.model = model;
            if (IsVideo)
            {
                // A video code without an entry in VIDEO_PATHS throws here, which stops Open.
                filePath = AssetPathControl.VIDEO_PATHS[Code];
                VideoControl.ReplaceUri(Code, WWWFile.DownloadPath.GetFileInstalledUri(VideoDownloadPath, isRootSlash: true));
                AssetControl.AddDownloadPath(VideoDownloadPath);
            }
            else if (Code == ExtraResourceCodes.AUTO_SYNC)
            {
                // Nothing is queued for this one; its path is made when DownloadPath is first
                // read.
                filePath = AssetPathControl.PATH_FOLDER_AUTO_SYNC;
            }
            else if (IsIcon)
            {
                filePath = AssetPathControl.PATH_FOLDER_IMAGE_ICON;
                // filePath must be set before Queue, which builds the download path from it.
                Queue(Url, "");
            }
            else
            {
                filePath = AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE;
                // Other addresses aren't queued, and their path is made on first use.
                if (Url?.Contains(".png?v=") == true)
                    QueuePicture(Url);
            }
        }

        /// <summary>The resource's local folder or file.</summary>
        public string filePath { get; }

        public short Code => model.code;
        public string? Url => model.url;
        public bool IsVideo => Code is >= ExtraResourceCodes.VIDEO_MAIN and <= ExtraResourceCodes.VIDEO_ARENALEAGUE_LOBBY;
        bool IsFile => IsVideo || Code == ExtraResourceCodes.AUTO_SYNC;
        public bool IsIcon => Code is >= ExtraResourceCodes.ICON_START and < ExtraResourceCodes.ICON_END;
        public bool IsLanguagePath() => Code == ExtraResourceCodes.QUORVA_ACCOUNT_EVENT_POPUP;

        /// <summary>
        /// If the constructor has queued a picture, this returns that same path, with its language
        /// version. Otherwise it is made here from the plain address and then kept.
        /// </summary>
        public WWWFile.DownloadPath DownloadPath => downloadPath ??= IsFile
            ? new WWWFile.DownloadPath(WWWFile.TYPE.Texture, Url ?? "", filePath, UriQuery.ExtractQueryText(Url), shared: true)
            : AssetPathControl.ToImagePath(Url, filePath, Code.ToString());

        public string? VideoVer => UriQuery.ExtractQueryText(Url);
        public string VideoFile => AssetControl.MakeVideoFilePath(Code);
        /// <summary>
        /// Made once, so the constructor queues the same object that callers get later.
        /// </summary>
        public WWWFile.DownloadPath VideoDownloadPath =>
            field ??= new WWWFile.DownloadPath(WWWFile.TYPE.Video, Url ?? "", VideoFile, VideoVer, shared: true);

        /// <summary>
        /// The language is read while the row is being opened, so a later change of language takes
        /// effect here only after another Open. Languages other than Korean get the English
        /// picture.
        /// </summary>
        void QueuePicture(string url)
        {
            if (!IsLanguagePath())
                Queue(url, "");
            else if (LocaleControl.LanguageBuiltInType == Language.koKR)
                Queue(AssetPathControl.ConvertImageURL(url, "koKR"), "_ko");
            else
                Queue(AssetPathControl.ConvertImageURL(url, "enUS"), "_en");
        }

        void Queue(string? url, string suffix)
        {
            // The path is kept so that DownloadPath doesn't make a second one without the suffix.
            downloadPath = AssetPathControl.ToImagePath(url, filePath, Code.ToString(), suffix);
            AssetControl.AddDownloadPath(downloadPath);
        }
    }

    static readonly Dictionary<short, Data> map = [];

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        // Clears the map first, since Add throws on a code that is already there.
        Close();
        IsOpened = true;
        foreach ((short code, ExtraResourceData row) in Storage<short, ExtraResourceData>.KeyValues)
            map.Add(code, new Data(row));
    }

    public static void Close()
    {
        IsOpened = false;
        map.Clear();
    }

    public static Data? Find(short code) => IsOpened ? Missing.Row(map.GetValueOrDefault(code), typeof(ExtraResourceData), code) : null;
    public static WWWFile.DownloadPath? FindPath(short code) => Find(code)?.DownloadPath;
}
