namespace Glimmerix.Net;

/// <summary>The pages of a help popup.</summary>
public sealed class PopupHelpData : IAsset
{
    public int titleLocale { get; set; } // locale code
    public short[]? Image1 { get; set; }
    public short[]? Image2 { get; set; }
    public int[]? description { get; set; }
}
