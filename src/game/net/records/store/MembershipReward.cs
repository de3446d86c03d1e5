using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A membership that pays the player every day.</summary>
public sealed class MembershipReward
{
    public string? code { get; set; }
    public string? product { get; set; }
    public string? totalCount { get; set; }
    public long lastUpdate { get; set; }
}

/// <summary>A membership, and the time when the game was told of it.</summary>
public sealed class MembershipInfo
{
    [JsonIgnore] public DateTime setTime { get; set; }
    public MembershipReward? membership { get; set; }
}
