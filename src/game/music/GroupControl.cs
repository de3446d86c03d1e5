/*
 * Describes a group by values fixed at creation. Find returns null for each code, so callers must
 * handle a missing group; the other calls have empty bodies.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The groups.</summary>
public static class GroupControl
{
    [Unbuilt]
    public static void SetBuiltIn() { }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    [Unbuilt]
    public static Data? Find(int code) => null;

    [Unbuilt]
    public sealed class Data
    {
        public WWWFile.DownloadPath? EmblemImagePath { get; init; }
        public int MemberCount { get; init; }
        public int inactiveArtistCount { get; init; }
    }
}
