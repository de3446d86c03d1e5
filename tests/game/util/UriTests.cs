/*
 * Addresses, versions and scripts are taken apart or built from plain text, and the tables show
 * which malformed pieces are dropped, kept or raised. Pairs turns a dictionary into one line so
 * that a result can be compared with a string.
 */
using Glimmerix.Util;

namespace Glimmerix.Tests;

public class UriTests
{
    static string Pairs(Dictionary<string, string> pairs) => string.Join(";", pairs.Select(pair => $"{pair.Key}:{pair.Value}"));

    /// <summary>
    /// Parse leaves escapes alone and drops a pair with a second equals sign, while
    /// ExtractKeyValues decodes and splits at the first. Both drop a key without a value sign and
    /// keep a plus, a broken escape and an unpaired quote.
    /// </summary>
    [Theory]
    [InlineData("open?\"a\"=\"1+%20x\"&b=c=d&e", "open", "a:1+%20x", "a:1+ x;b:c=d")]
    [InlineData("open?", "open", "", "")]
    [InlineData("open", "open", "", "")]
    [InlineData("?a=100%&b=\"x", "", "a:100%;b:\"x", "a:100%;b:\"x")]
    public void SplitsQueries(string uri, string head, string plain, string decoded)
    {
        Assert.Equal(head, UriQuery.ExtractHeadText(uri));
        Assert.Equal(plain, Pairs(UriQuery.Parse(uri).keyValues));
        Assert.Equal(decoded, Pairs(UriQuery.ExtractKeyValues(uri)));
    }

    [Fact]
    public void AKeyMayComeOnce()
    {
        var pairs = new Dictionary<string, string>();
        Assert.Throws<ArgumentException>(() => UriQuery.ParseQueryText("a=1&a=2&b=3", pairs));
        // The pairs read before the repeated key stay in the caller's dictionary; b is not
        // reached.
        Assert.Equal("a:1", Pairs(pairs));
        Assert.Null(UriQuery.ExtractQueryText("open"));
        Assert.Equal("", UriQuery.ExtractQueryText("open?"));
    }

    [Theory]
    [InlineData("", "file:///", "file://")]
    [InlineData("/data/x", "file:///data/x", "file:///data/x")]
    [InlineData("data/x", "file:///data/x", "file://data/x")]
    [InlineData("C:/data/x", "file:///C:/data/x", "file://C:/data/x")]
    [InlineData("/old/C:/data/x", "file:///C:/data/x", "file:///old/C:/data/x")]
    [InlineData("https://host/x", "https://host/x", "https://host/x")]
    [InlineData("JAR:file!/x", "JAR:file!/x", "JAR:file!/x")]
    [InlineData("FILE:///x", "FILE:///x", "FILE:///x")]
    public void MakesFileAddresses(string path, string rooted, string plain)
    {
        Assert.Equal(rooted, MakeFileUri.Rebuild(path));
        Assert.Equal(plain, MakeFileUri.RebuildForWin32_fopen(path));
    }

    /// <summary>
    /// A part that is missing or unreadable counts as 0 without spoiling the parts after it.
    /// </summary>
    [Theory]
    [InlineData("1.20.3", 1, 20, 3, 0)]
    [InlineData("7", 7, 0, 0, 0)]
    [InlineData("1.x2.3", 1, 0, 3, 0)]
    [InlineData(null, 0, 0, 0, 0)]
    public void ReadsVersions(string? version, params int[] parts) =>
        Assert.Equal(parts, Enumerable.Range(0, 4).Select(at => VersionParser.ParseAt(version, at)));

    /// <summary>
    /// A line is split at its first equals sign, and spaces and the carriage return stay in the
    /// value. Lines without the sign are skipped, but an empty key is kept.
    /// </summary>
    [Fact]
    public void ReadsScripts() => Assert.Equal(
        [new("a", " 1=2\r"), new("", "x")],
        SimpleScriptParser.Parse("a= 1=2\r\n\nno pair\n=x"));
}
