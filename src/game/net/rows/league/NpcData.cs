namespace Glimmerix.Net;

/// <summary>A made-up player who fills a league group.</summary>
public sealed class NpcData : IAsset
{
    public int nickname { get; set; } // locale code
    public int profileCode { get; set; }
}
