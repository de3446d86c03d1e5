namespace Glimmerix.Server;

/// <summary>What a client asks before anyone signs in.</summary>
static class Platform
{
    public static readonly CallTable Calls = new("Platform")
    {
        Open =
        {
            ["getClientIP"] = static _ => "127.0.0.1",
            ["getTimestamp"] = static call => call.NowMs,
            ["getRegion"] = static _ => new { region = "KR", isStreaming = false },
            ["checkAssetBundle"] = CheckContent,
        },
    };

    /// <summary>No result means that the client's content is current.</summary>
    static object? CheckContent(Call call) => call.Int(0) == call.Catalogue.Version ? null : call.Catalogue.Manifest;
}
