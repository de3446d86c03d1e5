using Glimmerix.CardBooks;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>The themes that cards belong to.</summary>
[Unbuilt]
public static class ThemeControl
{
    public static void Open() { }
    public static void Close() { }

    public sealed class Data
    {
        public WWWFile.DownloadPath? SmallNameImagePath { get; init; }

        /// <summary>None for themes whose cards are only pictures.</summary>
        public SpecialTypeDataControl.Data? SpecialType { get; init; }
    }
}
