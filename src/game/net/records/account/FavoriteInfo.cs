/*
 * Maps the server's member names to arrays of codes and of code-count pairs. When WireJson reads
 * them, an array that is missing or has another form is null, while an unreadable number inside
 * one becomes 0 and keeps its place.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>What the player likes and plays, and what everyone does.</summary>
public sealed class FavoriteInfo
{
    public short code { get; set; }
    [JsonPropertyName("linkeds")] public short[]? favoriteMusics { get; set; }
    [JsonPropertyName("groups")] public int[]? favoriteGroups { get; set; }
    [JsonPropertyName("plays")] public MusicCountInfo[]? playCount { get; set; }
    [JsonPropertyName("prevPlayGroups")] public GroupCountInfo[]? oftenPlayGroups { get; set; }
    [JsonPropertyName("prevPlays")] public MusicCountInfo[]? oftenPlayMusics { get; set; }
    [JsonPropertyName("prevPlayAlls")] public MusicCountInfo[]? worldOftenPlayCount { get; set; }
    [JsonPropertyName("prevLinkedAlls")] public MusicCountInfo[]? worldFavoriteCount { get; set; }
}

public sealed class MusicCountInfo
{
    /// <summary>
    /// A short, unlike the group's int code: 40000 doesn't fit, so WireJson would read it as 0.
    /// </summary>
    [JsonPropertyName("musicID")] public short code { get; set; }
    public int count { get; set; }
}

public sealed class GroupCountInfo
{
    [JsonPropertyName("groupID")] public int code { get; set; }
    public int count { get; set; }
}
