namespace Glimmerix.Util;

public static class ExtentionDictionary
{
    /// <summary>Whether response headers name gzip content. Key and value must match to the letter.</summary>
    public static bool HasGZIPHeader(this IReadOnlyDictionary<string, string> dict) =>
        dict.TryGetValue("CONTENT-TYPE", out string? type) && type == "application/x-gzip";
}
