namespace Glimmerix.Net;

/// <summary>A card pack with the themes of one year.</summary>
public sealed class CardPackYearData : IAsset32
{
    [LocaleCode] public string? name { get; set; }
    public PaymentCategory category { get; set; }
    public string? themeList { get; set; }
    public string[]? iconExtra { get; set; }
}
