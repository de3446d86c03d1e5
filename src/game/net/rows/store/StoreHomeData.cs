/*
 * Places one banner by orderIndex within a nullable period, with separate contents for KR and US
 * that may be null.
 */
namespace Glimmerix.Net;

/// <summary>A banner on the store's first page.</summary>
public sealed class StoreHomeData : IAsset, ITiming
{
    public short orderIndex { get; set; }
    public short StoreMenuID { get; set; }
    public short? LinkedStore { get; set; }
    public string? bannerContentsKR { get; set; }
    public string? bannerContentsUS { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
