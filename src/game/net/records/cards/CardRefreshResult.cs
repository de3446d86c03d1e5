namespace Glimmerix.Net;

/// <summary>The card that replaces the one drawn before for a first clear.</summary>
public sealed class CardRefreshResult
{
    public Game.FirstClearReward? FirstClearReward { get; set; }
    public long GotchaCardObjectID { get; set; }
    public int RemainRefreshCount { get; set; }
}
