using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The player of a ranking row or profile.</summary>
public interface IUser
{
    long objectID { get; }
    short specialUserCode { get; }
    string? nickname { get; }
    int? profileCode { get; }
    LeaderCard? leaderCard { get; }
}

/// <summary>The data that every player can see of others.</summary>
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
