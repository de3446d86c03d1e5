namespace Glimmerix.Net;

/// <summary>The mark of a special player.</summary>
public sealed class SpecialUserData : IAsset
{
    public string? nicknameColor { get; set; }
    public short imageCode { get; set; }
    public short effectCode { get; set; }
}
