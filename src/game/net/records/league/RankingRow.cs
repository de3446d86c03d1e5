/*
 * Gathers what weekly ranking rows have in common, so that code can handle them through IUser,
 * IUpdatedAt or IRecord. Derived rows add only their own extras, such as the arena's three further
 * songs.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A player's row in a weekly ranking, with their best songs.</summary>
public abstract class RankingRow : IUser, IUpdatedAt, IRecord
{
    public long objectID { get; set; }
    public short specialUserCode { get; set; }
    public string? nickname { get; set; }
    [JsonPropertyName("profileImage")] public int? profileCode { get; set; }
    public int level { get; set; }
    public LeaderCard? leaderCard { get; set; }
    public long updatedAt { get; set; }
    /// <summary>
    /// Each song ID pairs with the score of the same number: music1ID with score1, and so on to 5.
    /// </summary>
    public short music1ID { get; set; }
    public int score1 { get; set; }
    public short music2ID { get; set; }
    public int score2 { get; set; }
    public short music3ID { get; set; }
    public int score3 { get; set; }
    public short music4ID { get; set; }
    public int score4 { get; set; }
    public short music5ID { get; set; }
    public int score5 { get; set; }
}
