using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The player's tickets and boxes in a collect event.</summary>
public sealed class CollectEventInfo
{
    public int ticketCount { get; set; }
    [JsonPropertyName("normalCreatedAt")] public long? normalBoxLastOpenTime { get; set; }
    [JsonPropertyName("premiumCreatedAt")] public long? premiumBoxLastOpenTime { get; set; }

    /// <summary>Premium boxes opened today.</summary>
    [JsonPropertyName("premiumTodayCount")] public int premiumBoxOpenCount { get; set; }
}

/// <summary>What a drawn box held, and the tickets left.</summary>
public sealed class PlayGotcha
{
    public List<RecentProvide>? receiveItem { get; set; }
    public int ticketCount { get; set; }
}

/// <summary>The player's progress in an event.</summary>
public sealed class EventStatus
{
    public long eventID { get; set; }
    public int value { get; set; }
    public bool isTakeReward1, isTakeReward2, isTakeReward3, isTakeReward4, isTakeReward5, isTakeReward6, isTakeReward7;
    [JsonPropertyName("endAt")] public long refreshAt { get; set; }
}
