namespace Glimmerix.Net;

/// <summary>The pages of a help popup.</summary>
public sealed class PopupHelpData : IAsset
{
    [LocaleCode] public int titleLocale { get; set; }
    public short[]? Image1 { get; set; }
    public short[]? Image2 { get; set; }
    [LocaleCode] public int[]? description { get; set; }
}
