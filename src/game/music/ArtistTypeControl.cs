using Glimmerix.Net;

namespace Glimmerix.Music;

/// <summary>What a member is in a group: singer, dancer.</summary>
[Unbuilt]
public static class ArtistTypeControl
{
    public static void Open() { }
    public static void Close() { }

    public sealed class Data
    {
        public ArtistViewType ViewType { get; init; }
    }

    public static Data? Find(int code) => null;
}
