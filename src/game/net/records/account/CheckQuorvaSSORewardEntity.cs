namespace Glimmerix.Net;

/// <summary>The game server's word on whether the account service still owes its sign-on reward.</summary>
public sealed class CheckQuorvaSSORewardEntity
{
    public int enable_reward { get; set; }
}
