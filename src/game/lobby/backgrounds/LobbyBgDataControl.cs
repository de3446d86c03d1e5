/*
 * Wraps each row of the background table in a Data object and finds these by code. Open loads the
 * table and then works out the default backgrounds from DefaultBG, so that text has to be set
 * before.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The backgrounds of the lobby.</summary>
public static partial class LobbyBgDataControl
{
    public sealed partial class Data
    {
        public Data(LobbyBgData row)
        {
            // Must come first, because BgImageSmall reads the row and its code. Only the small
            // picture is announced for download here.
            model = row;
            AssetControl.AddDownloadPath(BgImageSmall);
        }

        public LobbyBgData model { get; }
        public short Code => model.code;
        public int GroupID => model.groupID;
        public string BgName => Say(model.bgName);
        public string ItemName => Say(model.itemName);
        public string? ProductBgColor => model.productBgColor;
        public string? ProductFontColor => model.productFontColor;
        public Color BgColor => OrvelExtension.ToColor32(ProductBgColor ?? "0");
        public Color FontColor => OrvelExtension.ToColor32(ProductFontColor ?? "0");
        /// <summary>
        /// The path is built at the first reading and kept, as is the large one.
        /// </summary>
        public WWWFile.DownloadPath BgImageSmall => field ??= Picture(model.bgImageSmall, "_s");
        public WWWFile.DownloadPath BgImageLarge => field ??= Picture(model.bgImageLarge, "_l");

        WWWFile.DownloadPath Picture(string? url, string size) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_LOBBY_BG_STORE, $"{Code}", size);
    }

    static readonly ContentTable<short, LobbyBgData, Data> table = new(static row => new Data(row));

    /// <summary>The codes of the backgrounds that every player has, as a JSON list.</summary>
    public static string DefaultBG { get; set; } = "";
    public static List<short> DefaultBGList { get; private set; } = [];
    public static List<Data> DefaultBGData { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        DefaultBGList = WireJson.ReadCodes<short>(DefaultBG);
        // Codes without a row are dropped, so this list can be shorter than DefaultBGList. The
        // table has to be open by now.
        DefaultBGData = [.. DefaultBGList.Select(table.Find).OfType<Data>()];
    }

    /// <summary>
    /// A code outside the range of short gives null. Without the check, 65537 would be cut to 1 and
    /// find another background.
    /// </summary>
    public static Data? Find(int code) => code == (short)code ? table.Find((short)code) : null;
}
