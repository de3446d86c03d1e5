namespace Glimmerix.Net;

/// <summary>A page of the help.</summary>
public sealed class HelpData : IAsset, ISorted
{
    public short group { get; set; }
    public long groupName { get; set; } // locale code
    public long tabTitle { get; set; } // locale code
    public long contentTitle { get; set; } // locale code
    public string? contentsKR { get; set; }
    public string? contentsUS { get; set; }
    public short index { get; set; }
}
