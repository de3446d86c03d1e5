namespace Glimmerix.Net;

/// <summary>The condition behind a mission, as a script.</summary>
public sealed class MissionDetailData : IAsset
{
    public MissionType type { get; set; }
    public string? conditionScript { get; set; }
}
