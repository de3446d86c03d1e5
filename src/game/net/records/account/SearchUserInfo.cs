/*
 * Keeps the nullable numbers as received, beside views that turn null into -1.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A player found by name.</summary>
public sealed class SearchUserInfo
{
    public long objectID { get; set; }
    public int? profileImage { get; set; }
    public int? leagueWeeklyID { get; set; }
    public string? nickname { get; set; }

    /// <summary>
    /// Ignored in JSON, since its name would collide with profileImage when case is disregarded.
    /// </summary>
    [JsonIgnore] public int ProfileImage => profileImage ?? -1;
    [JsonIgnore] public int LeagueWeeklyID => leagueWeeklyID ?? -1;
}
