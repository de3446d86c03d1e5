namespace Glimmerix.Net;

/// <summary>A made-up player who fills a league group.</summary>
public sealed class NpcData : IAsset
{
    [LocaleCode] public int nickname { get; set; }
    public int profileCode { get; set; }
}
