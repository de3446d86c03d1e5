/*
 * Gives access to package rows by code and reads from a row the codes of the cards, sounds and
 * live photos it contains.
 */
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.LiveThemes;

/// <summary>The cards, sounds and videos of live themes that are sold together.</summary>
public static partial class LiveThemePackageDataControl
{
    public sealed partial class Data(LiveThemePackageData model)
    {
        /// <summary>
        /// Parsed again on every read, as are the two lists below, so keep the result when looping
        /// over it.
        /// </summary>
        public List<short> LiveThemeCardList => WireJson.ReadCodes<short>(model.liveThemeID);
        public List<short> LiveThemeSoundList => WireJson.ReadCodes<short>(model.liveThemeSoundID);
        public List<short> LiveThemeLivePhotoList => WireJson.ReadCodes<short>(model.liveThemeGifID);
    }

    static readonly ContentTable<short, LiveThemePackageData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static Data? Find(short code) => table.Find(code);
}
