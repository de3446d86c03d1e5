/*
 * Answers as if the player had no packs: lookups give null, lists are empty and the flags are
 * constants. Two members do more: IsOnArtistPack keeps what is assigned to it, and GetMyArtistPack
 * makes a call through Store.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The packs of voices and autographs.</summary>
[Unbuilt]
public static class ArtistPackDataControl
{
    public static bool IsOpened => false;
    public static bool IsOnArtistPack { get; set; }

    public static void Open() { }
    public static void Close() { }

    public static Data? Find(int code) => null;
    /// <summary>
    /// Passes on the outcome alone; the second value that Store delivers is dropped.
    /// </summary>
    public static void GetMyArtistPack(Action<int> callback) => Store.getMyArtistPack((handle, _) => callback(handle.outcome));

    public sealed class Data
    {
        public ArtistPackData model { get; } = new();
        public bool VoiceUse => false;
        public bool purchased => false;
        /// <summary>
        /// True fits the empty path lists below: with no files to fetch, none is missing.
        /// </summary>
        public bool IsInstalledAll => true;
        /// <summary>
        /// Creates a new list at each read, so entries added to a returned list do not show up in
        /// the next one.
        /// </summary>
        public List<WWWFile.DownloadPath> ArtistSignaturePathList => [];
        public List<WWWFile.DownloadPath> VoiceResourcePathList => [];

        public List<WWWFile.DownloadPath> GetVoiceList(VoiceControl.VoiceType type) => [];

        /// <summary>Which line of the list is due.</summary>
        public int GetCurrentPlayVoiceResourceCode(VoiceControl.VoiceType type) => 0;
    }
}
