using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The packs of voices and autographs.</summary>
[Unbuilt]
public static class ArtistPackDataControl
{
    public static bool IsOpened => false;
    public static bool IsOnArtistPack => false;

    public static Data? Find(int code) => null;

    public sealed class Data
    {
        public bool VoiceUse => false;
        public bool purchased => false;

        public List<WWWFile.DownloadPath> GetVoiceList(VoiceControl.VoiceType type) => [];

        /// <summary>Which line of the list is due.</summary>
        public int GetCurrentPlayVoiceResourceCode(VoiceControl.VoiceType type) => 0;
    }
}
