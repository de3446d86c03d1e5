/*
 * Describes a song by its code, names, cover and colours, which are fixed at creation; the static
 * calls have empty bodies.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The songs.</summary>
public static class MusicControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>A song and its files; those that it doesn't have are none.</summary>
    [Unbuilt]
    public sealed class Data
    {
        public short Code { get; init; }
        public string MusicName { get; init; } = "";
        public string DisplayGroupName { get; init; } = "";
        public WWWFile.DownloadPath? AlbumImagePath { get; init; }

        /// <summary>Colours as RRGGBBAA.</summary>
        public uint AlbumColorBg { get; init; }
        /// <summary>
        /// In this order 0x000000FF is opaque black, while the default 0 is fully transparent.
        /// </summary>
        public uint AlbumColorFont { get; init; }

        /// <summary>
        /// Unlike the cover, this path and the five below can't be set and are null for each song,
        /// so callers must handle a missing file.
        /// </summary>
        public WWWFile.DownloadPath? ImagePath => null;
        public WWWFile.DownloadPath? SoundDownloadPath => null;
        public WWWFile.DownloadPath? SeqDownloadPathEasy => null;
        public WWWFile.DownloadPath? SeqDownloadPathNormal => null;
        public WWWFile.DownloadPath? SeqDownloadPathHard => null;
        public WWWFile.DownloadPath? SeqDownloadPathMusicBattle => null;
    }
}
