namespace Glimmerix.Net;

/// <summary>The reward for a place in a weekly league class.</summary>
public sealed class LeagueWeeklyRewardData : IAsset, ITiming
{
    public PaymentCategory paymentCategory { get; set; }
    public LeagueWeeklyClass leagueClass { get; set; }
    public int grade { get; set; }
    public int itemType { get; set; }
    public int quantity { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
