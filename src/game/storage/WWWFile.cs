/*
 * Describes what to load and what came of it: a Location goes in, and a Result comes back whose
 * Data tells success and text.
 */
namespace Glimmerix.Storage;

/// <summary>The file engine.</summary>
[Unbuilt]
public static class WWWFile
{
    public enum TYPE { Ignore = -1, Bytes, Texture, Video, ReverseVideo, ReverseTexture }

    public enum ORDER { Default, Foremost, Solo }

    public delegate void OnResultCallback(Result result);

    public sealed class Location
    {
        public string? url;

        public static Location[] CreateNet(string url, bool noSave) => [new Location { url = url }];
    }

    public sealed class Result
    {
        /// <summary>
        /// Null while the load is running, so null doesn't mean failure; IsSucceed tells that.
        /// </summary>
        public Data? Value { get; set; }
    }

    public sealed class Data
    {
        public bool IsSucceed { get; init; }
        public string? Ascii { get; init; }
    }
}
