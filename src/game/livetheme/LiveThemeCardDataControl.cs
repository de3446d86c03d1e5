/*
 * Describes a live-theme card by its codes, pictures, member and theme. Open and Close do nothing,
 * and no list of cards is held here, so a Data comes from whoever creates it.
 */
using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>The cards of live themes.</summary>
[Unbuilt]
public static class LiveThemeCardDataControl
{
    public static void Open() { }
    public static void Close() { }

    /// <summary>
    /// The values are fixed at creation. The pictures, the member and the theme may be null, and a
    /// code that is not set stays 0.
    /// </summary>
    public sealed class Data
    {
        public int GroupCode { get; init; }
        public int ArtistID { get; init; }
        public WWWFile.DownloadPath? EmptyImageSmall { get; init; }
        public WWWFile.DownloadPath? EmptyImageLarge { get; init; }
        public WWWFile.DownloadPath? LiveThemeImageSmall { get; init; }
        public WWWFile.DownloadPath? LiveThemeImageLarge { get; init; }

        /// <summary>The member alone, to stand before a video.</summary>
        public WWWFile.DownloadPath? RemoveBGImageLarge { get; init; }
        public bool IsLiveThemeSign { get; init; }
        public WWWFile.DownloadPath? LiveThemeSignSmallImage { get; init; }
        public WWWFile.DownloadPath? LiveThemeSignLargeImage { get; init; }
        public ArtistControl.Data? ArtistData_ { get; init; }
        public LiveThemeDataControl.Data? LiveTheme_ { get; init; }
    }
}
