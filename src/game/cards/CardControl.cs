using Glimmerix.CardBooks;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The master cards.</summary>
public static class CardControl
{
    /// <summary>The master card of a code; none when there is none.</summary>
    [Unbuilt]
    public static Data? Find(int code) => null;

    [Unbuilt]
    public sealed class Data
    {
        public int ArtistCode { get; init; }

        /// <summary>None for a card that is only a picture.</summary>
        public SpecialTypeDataControl.Data? SpecialType => null;

        /// <summary>The card's picture without its ground.</summary>
        public WWWFile.DownloadPath? RemoveImagePath => null;
        public bool IsExistRemoveImageFile => true;
    }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }
}
