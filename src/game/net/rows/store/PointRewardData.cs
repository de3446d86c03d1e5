/*
 * Links a number of points to a quantity of a reward, with its texts as locale codes and a
 * nullable period.
 */
namespace Glimmerix.Net;

/// <summary>A reward for purchase points.</summary>
public sealed class PointRewardData : IAsset, ITiming
{
    public int pointMaximum { get; set; }
    [LocaleCode] public int description { get; set; }
    public int quantity { get; set; }
    [LocaleCode] public int rewardName { get; set; }
    public string? pointColor { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
