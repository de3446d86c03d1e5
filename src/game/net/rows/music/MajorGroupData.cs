namespace Glimmerix.Net;

/// <summary>A company or family that several groups belong to.</summary>
public sealed class MajorGroupData : IAsset
{
    public int localeName { get; set; } // locale code
    public string? emblemImage { get; set; }
    public string? analyticsData { get; set; }
}
