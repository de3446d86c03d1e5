using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The live themes: each belongs to a group, and has a card for every member.</summary>
public static class LiveThemeDataControl
{
    public sealed class Data
    {
        const string StandardAuraColor = "0xB8FFF12C";

        internal Data(LiveThemeData model)
        {
            this.model = model;
            Group = GroupControl.Find(model.groupID);
            AssetControl.AddDownloadPath(VideoDownloadPath);
        }

        public LiveThemeData model { get; }
        public GroupControl.Data? Group { get; }

        public short Code => model.code;
        public int GroupID => model.groupID;
        public short OrderIndex => model.orderIndex;
        public string LocaleName => Say(model.localeName);
        public string SaleLocaleName => Say(model.saleLocaleName);

        public bool IsLiveThemeBackgroundVideo => !string.IsNullOrEmpty(model.liveThemeEffect);

        /// <summary>
        /// Whether its video is shown behind the members. If videos can't be played, or this one was damaged and comes back with the next
        /// start, cards show their complete picture.
        /// </summary>
        public bool ShowsBackgroundVideo => File.Exists(VideoDownloadPath?.FilePath) && Ffmpeg.IsInstalled;

        public WWWFile.DownloadPath? VideoDownloadPath => !IsLiveThemeBackgroundVideo ? null
            : field ??= AssetPathControl.ToVideoPath(
                model.liveThemeEffect, AssetPathControl.PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO, $"{Code}");

        public bool IsLiveThemeAura => model.liveThemeAuraPreset != null;
        public short LiveThemeAuraPreset => model.liveThemeAuraPreset ?? 0;

        public Color32 LiveThemeAuraColor =>
            OrvelExtension.ToColor32(string.IsNullOrEmpty(model.liveThemeAuraColor) ? StandardAuraColor : model.liveThemeAuraColor);
    }

    static readonly ContentTable<short, LiveThemeData, Data> table = new(static row => new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
