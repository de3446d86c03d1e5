using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.LiveThemes;

/// <summary>The cards, sounds and videos of live themes that are sold together.</summary>
public static class LiveThemePackageDataControl
{
    public sealed class Data(LiveThemePackageData model)
    {
        public short Code => model.code;
        public List<short> LiveThemeCardList => Codes(model.liveThemeID);
        public List<short> LiveThemeSoundList => Codes(model.liveThemeSoundID);
        public List<short> LiveThemeLivePhotoList => Codes(model.liveThemeGifID);

        static List<short> Codes(string? json) => string.IsNullOrEmpty(json) ? [] : WireJson.Read<List<short>>(json) ?? [];
    }

    static readonly ContentTable<short, LiveThemePackageData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
