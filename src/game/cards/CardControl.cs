using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The master cards.</summary>
public static class CardControl
{
    [Unbuilt]
    public static List<Data>? GetCardCount(int groupCode, int themeCode) => null;

    /// <summary>The master card of a code; none when there is none.</summary>
    [Unbuilt]
    public static Data? Find(int code) => null;

    [Unbuilt]
    public sealed class Data
    {
        public int ArtistCode { get; init; }

        public int GroupCode { get; init; }

        /// <summary>Whether it may be shown before the player owns it.</summary>
        public bool IsViewCard { get; init; }
        public ArtistControl.Data? Artist { get; init; }
        public ThemeControl.Data? Theme { get; init; }
        public ThemeTypeControl.Data? ThemeType { get; init; }
        public WWWFile.DownloadPath? LargeImagePath { get; init; }
        public WWWFile.DownloadPath? SmallImagePath { get; init; }

        /// <summary>The card's picture without its ground.</summary>
        public WWWFile.DownloadPath? RemoveImagePath => null;
        public bool IsExistRemoveImageFile => true;
    }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static bool IsUnExposeGroup(int groupCode) => false;
}
