namespace Glimmerix.Util;

/// <summary>Takes a URI apart: what stands before the first question mark, the query behind it, and the query's pairs.</summary>
public static class UriQuery
{
    public sealed class ParseInfo
    {
        public string headText = "";
        public string queryText = "";
        public Dictionary<string, string> keyValues = [];
    }

    public static string? ExtractHeadText(string? uri) => uri?.IndexOf('?') is >= 0 and int at ? uri[..at] : uri;

    /// <summary>Null without a question mark.</summary>
    public static string? ExtractQueryText(string? uri) => uri?.IndexOf('?') is >= 0 and int at ? uri[(at + 1)..] : null;

    /// <summary>Only pairs with exactly one "=" count, and nothing is decoded.</summary>
    public static ParseInfo Parse(string uri)
    {
        ParseInfo info = Split(uri);
        ParseQueryText(info.queryText, info.keyValues);
        return info;
    }

    /// <summary>Values may hold "=", and are decoded when told so or when they hold a "%".</summary>
    public static ParseInfo Parse(string uri, bool isEncoded)
    {
        ParseInfo info = Split(uri);
        ParseQueryText(info.queryText, info.keyValues, isEncoded);
        return info;
    }

    static ParseInfo Split(string uri)
    {
        ArgumentNullException.ThrowIfNull(uri);
        return new ParseInfo { headText = ExtractHeadText(uri)!, queryText = ExtractQueryText(uri) ?? "" };
    }

    public static Dictionary<string, string> ExtractKeyValues(string uri) => Parse(uri, isEncoded: true).keyValues;

    public static void ParseQueryText(string? queryText, Dictionary<string, string>? getKeyValues) =>
        ReadPairs(queryText, getKeyValues, int.MaxValue, static value => value);

    public static void ParseQueryText(string? queryText, Dictionary<string, string>? getKeyValues, bool isEncoded) =>
        ReadPairs(queryText, getKeyValues, 2, value => isEncoded || value.Contains('%') ? Uri.UnescapeDataString(value) : value);

    /// <summary>A key that comes twice is an error.</summary>
    /// <param name="mostPieces">Into how many pieces a pair is cut at its "=". One that gives more than two is left out.</param>
    static void ReadPairs(string? queryText, Dictionary<string, string>? pairs, int mostPieces, Func<string, string> decode)
    {
        if (queryText == null || pairs == null)
            return;

        foreach (string pair in queryText.Split('&'))
        {
            if (pair.Split('=', mostPieces) is [string key, string value])
                pairs.Add(key.TrimChar('"')!, decode(value.TrimChar('"')!));
        }
    }
}
