/*
 * Turns the card rows into Data objects that link a card to its theme and artist and register its
 * pictures for download. Both links are looked up once, in the constructor, so themes and artists
 * must be findable before a card is built; otherwise the link stays null for the life of the
 * object. The static methods pass on to one shared table, by card code, or search its cards by the
 * sound or video they carry.
 */
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The cards of live themes. Each sound and video belongs to only one card.</summary>
public static class LiveThemeCardDataControl
{
    public sealed class Data
    {
        internal Data(LiveThemeCardData model)
        {
            // Must be set before the pictures are queued, because Queue reads Code, which comes
            // from the model.
            this.model = model;
            LiveTheme = LiveThemeDataControl.Find(model.liveThemeID);
            ArtistData = ArtistControl.Find(model.artistID);
            (EmptyImageSmall, EmptyImageLarge) = (Queue(model.emptyImageSmall, "_es"), Queue(model.emptyImageLarge, "_el"));
            (LiveThemeImageSmall, LiveThemeImageLarge) = (Queue(model.liveThemeImageSmall, "_s"), Queue(model.liveThemeImageLarge, "_l"));
            ArtistBgImage = Queue(model.artistBgImage, "_bg");
            RemoveBGImageLarge = Queue(model.removeBGImageLarge, "_rl");
            LiveThemeSignLargeImage = Queue(model.liveThemeSignLarge, "_sign_l");
            LiveThemeSignSmallImage = Queue(model.liveThemeSignSmall, "_sign_s");
        }

        public LiveThemeCardData model { get; }
        public LiveThemeDataControl.Data? LiveTheme { get; }
        public ArtistControl.Data? ArtistData { get; }

        public short Code => model.code;
        public short LiveThemeID => model.liveThemeID;
        public int ArtistID => model.artistID;
        /// <summary>
        /// Gives -1 when the card's theme wasn't found, so callers needn't check LiveTheme for
        /// null.
        /// </summary>
        public int GroupCode => LiveTheme?.GroupID ?? -1;

        /// <summary>Whether the card has an autograph. If there is only a small picture of it, it doesn't count.</summary>
        public bool IsLiveThemeSign => LiveThemeSignLargeImage != null;
        public bool IsLiveThemeSound => model.liveThemeSoundID != null;
        public bool IsLiveThemeGif => model.liveThemeGifID != null;
        /// <summary>
        /// Gives 0 when the card has no sound, so ask IsLiveThemeSound to tell a missing sound from
        /// a code.
        /// </summary>
        public short LiveThemeSoundID => model.liveThemeSoundID ?? 0;
        public short LiveThemeGifID => model.liveThemeGifID ?? 0;

        // Shown if the player doesn't own the card.
        public WWWFile.DownloadPath? EmptyImageSmall { get; }
        public WWWFile.DownloadPath? EmptyImageLarge { get; }

        public WWWFile.DownloadPath? LiveThemeImageSmall { get; }
        public WWWFile.DownloadPath? LiveThemeImageLarge { get; }
        public WWWFile.DownloadPath? ArtistBgImage { get; }

        /// <summary>The member without a background, to be shown in front of a video.</summary>
        public WWWFile.DownloadPath? RemoveBGImageLarge { get; }
        public WWWFile.DownloadPath? LiveThemeSignLargeImage { get; }
        public WWWFile.DownloadPath? LiveThemeSignSmallImage { get; }

        /// <summary>
        /// Builds the picture's path and registers it for download at once. An empty address gives
        /// null and registers nothing, which is why the picture properties may be null. Folder and
        /// code are the same for all pictures of a card, and the suffix differs: card 12 passes
        /// "12" with "_es" for one and "12" with "_el" for another.
        /// </summary>
        WWWFile.DownloadPath? Queue(string? url, string suffix)
        {
            if (string.IsNullOrEmpty(url))
                return null;

            WWWFile.DownloadPath path = AssetPathControl.ToImageReversePath(
                url, AssetPathControl.PATH_FOLDER_IMAGE_LIVETHEME_CARD, $"{Code}", suffix);
            AssetControl.AddDownloadPath(path);
            return path;
        }
    }

    static readonly ContentTable<short, LiveThemeCardData, Data> table = new(static row => new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();
    public static void Close() => table.Close();

    public static Data? Find(short code) => table.Find(code);
    /// <summary>
    /// Goes through the cards one by one and returns the first match, or null. A card without a
    /// sound has null here, which equals no code, so even 0 doesn't find it.
    /// </summary>
    public static Data? FindAsSoundID(short code) => table.All.FirstOrDefault(card => card.model.liveThemeSoundID == code);
    public static Data? FindAsVideoID(short code) => table.All.FirstOrDefault(card => card.model.liveThemeGifID == code);
}
