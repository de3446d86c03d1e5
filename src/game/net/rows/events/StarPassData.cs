/*
 * Carries one star pass row and exposes its season as a time window through ITiming.
 */
namespace Glimmerix.Net;

/// <summary>A season pass.</summary>
public sealed class StarPassData : IAsset, ITiming
{
    public short passMaxTier { get; set; }
    public string? analyticsData { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    public short tierPrice { get; set; }
}
