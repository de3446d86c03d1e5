namespace Glimmerix.Net;

/// <summary>How far the player is in a season pass.</summary>
public sealed class StarPassStateInfo
{
    public short starPassID { get; set; }
    public short tier { get; set; }

    /// <summary>All points of the pass. Its tier follows from them.</summary>
    public short experience { get; set; }
    public bool premium { get; set; }
    public long createdAt { get; set; }
    public List<TierRewards>? tierRewards { get; set; }
}

/// <summary>The rewards taken at one tier, by track.</summary>
public sealed class TierRewards
{
    public short tier { get; set; }
    public bool freePassReward { get; set; }
    public bool premiumPassReward { get; set; }
}
