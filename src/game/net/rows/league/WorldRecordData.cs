namespace Glimmerix.Net;

/// <summary>The reward for a world record place in one season.</summary>
public sealed class WorldRecordData : IAsset, ITiming
{
    public bool? version { get; set; }
    public int? rewardAchieveCount { get; set; }
    public int? rank { get; set; }
    public short seasonCode { get; set; }
    public short? icon1, icon2, icon3, icon4, icon5;
    public int? quantity1, quantity2, quantity3, quantity4, quantity5;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
