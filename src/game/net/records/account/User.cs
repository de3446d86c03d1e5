using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>Whom a ranking row or a profile is about.</summary>
public interface IUser
{
    long objectID { get; }
    short specialUserCode { get; }
    string? nickname { get; }
    int? profileCode { get; }
    LeaderCard? leaderCard { get; }
}

/// <summary>What is shown of every player.</summary>
public class User : IUser
{
    public long objectID { get; set; }
    public string? nickname { get; set; }
    public short specialUserCode { get; set; }
    public int userType { get; set; }
    [JsonPropertyName("profileImage")] public int? profileCode { get; set; }
    public LeaderCard? leaderCard { get; set; }
}

/// <summary>The card shown beside a player.</summary>
public sealed class LeaderCard
{
    [JsonPropertyName("c")] public int cardID { get; set; }
    [JsonPropertyName("g")] public CardGrade grade { get; set; }
    [JsonPropertyName("l")] public short level { get; set; }
}
