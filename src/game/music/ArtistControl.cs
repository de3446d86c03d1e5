/*
 * Describes a group's member by values that are fixed once the object is made; the static calls
 * have empty bodies and keep no state.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The groups' members.</summary>
public static class ArtistControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public sealed class Data
    {
        public int Code { get; init; }
        public string ArtistName { get; init; } = "";
        public int ArtistType { get; init; }
        public WWWFile.DownloadPath? ArtistNameImagePath { get; init; }

        /// <summary>Shown where the player has no card of the artist.</summary>
        public WWWFile.DownloadPath? SmallEmptyImagePath { get; init; }
        /// <summary>
        /// Null unless set at creation, like the other paths, so a reader must expect no picture.
        /// </summary>
        public WWWFile.DownloadPath? LargeEmptyImagePath { get; init; }
    }
}
