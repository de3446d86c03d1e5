using Glimmerix.Net;

namespace Glimmerix.CardBooks;

/// <summary>The card that a first clear brings, which the player may exchange a few times.</summary>
[Unbuilt]
public sealed class CardRefreshControl(int refreshMaxCount)
{
    public int refreshMaxCount { get; } = refreshMaxCount;
    public int RemainRefreshCardCount { get; set; }
    public bool HasFirstClearReward => false;

    public void Reset() { }
    public void SetFirstClearReward(Game.FirstClearReward reward, long cardObjectID) { }
}
