using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>Players' pictures.</summary>
[Unbuilt]
public static class ProfileControl
{
    /// <summary>The picture in place of one that is gone.</summary>
    public static int FixedReplaceProfileCode { get; set; } = 1001;

    public static void Open() { }

    public sealed class Data
    {
        public int Code { get; init; }
        public string? AnalyticsData { get; init; }
        public ArtistControl.Data? Artist { get; init; }
        public string Name { get; init; } = "";
        public WWWFile.DownloadPath? ProfileImagePath { get; init; }
    }

    public static Data? Find(int code) => null;
}
