namespace Glimmerix.Net;

/// <summary>The card that was drawn in place of a first clear's last one.</summary>
public sealed class CardRefreshResult
{
    public Game.FirstClearReward? FirstClearReward { get; set; }
    public long GotchaCardObjectID { get; set; }
    public int RemainRefreshCount { get; set; }
}
