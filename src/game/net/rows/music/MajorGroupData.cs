namespace Glimmerix.Net;

/// <summary>A company or family that several groups belong to.</summary>
public sealed class MajorGroupData : IAsset
{
    [LocaleCode] public int localeName { get; set; }
    public string? emblemImage { get; set; }
    public string? analyticsData { get; set; }
}
