using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The sounds of live themes. Only those that the player owns are downloaded.</summary>
public static class LiveThemeSoundDataControl
{
    public sealed class Data(LiveThemeSoundData model)
    {
        public short Code => model.code;
        public string SoundPreviewFile => AssetControl.MakeLiveThemeSoundFilePath(Code);

        /// <summary>The sound file. Download it only with <see cref="AssetControl.DownloadLiveTheme"/>, which stores it reversed.</summary>
        public WWWFile.DownloadPath SoundPreviewDownloadPath => field ??=
            new(WWWFile.TYPE.Bytes, model.liveThemeSound ?? "", SoundPreviewFile,
                UriQuery.ExtractQueryText(model.liveThemeSound), shared: true);

        public bool IsExistSoundFile => WWWFile.DownloadPathExists(SoundPreviewDownloadPath);
    }

    static readonly ContentTable<short, LiveThemeSoundData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
