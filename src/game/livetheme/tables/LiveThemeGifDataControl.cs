using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The videos of live themes, called live photos in the game. Only those that the player owns are downloaded.</summary>
public static class LiveThemeGifDataControl
{
    public sealed class Data(LiveThemeGifData model)
    {
        public short Code => model.code;

        /// <summary>Whether the video has a sound track.</summary>
        public bool IsVideoSound => model.gifSound;

        public WWWFile.DownloadPath VideoDownloadPath =>
            field ??= AssetPathControl.ToVideoReversePath(model.liveThemeGif, AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO, $"{Code}");

        public bool IsExistVideoFile => WWWFile.DownloadPathExists(VideoDownloadPath);
    }

    static readonly ContentTable<short, LiveThemeGifData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
