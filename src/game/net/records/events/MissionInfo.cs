using System.Text.Json.Nodes;

namespace Glimmerix.Net;

/// <summary>How far the player is in a mission of any kind.</summary>
public sealed class MissionInfo
{
    public short code { get; set; }

    /// <summary>A <see cref="MISSION_CATEGORY_TYPE"/>.</summary>
    public int category { get; set; }

    /// <summary>A <see cref="MISSION_RESULT_TPYE"/>.</summary>
    public int status { get; set; }
    public int progress { get; set; }

    /// <summary>Sent back to take the reward.</summary>
    public int progressId { get; set; }
    public long createdAt { get; set; }
    public JsonObject? conditionScript { get; set; }
    public short eventCode { get; set; }
    public short groupCode { get; set; }
    public long startedAt { get; set; }
    public long endedAt { get; set; }
    public short starPassID { get; set; }
}
