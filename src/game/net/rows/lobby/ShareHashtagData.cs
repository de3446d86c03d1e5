namespace Glimmerix.Net;

/// <summary>The hashtags and store link of a shared picture.</summary>
public sealed class ShareHashtagData : IAsset, ITiming
{
    public short HashtagCount { get; set; }
    [LocaleCode] public string? HashtagCode { get; set; }
    [LocaleCode] public int MarketLocale { get; set; }
    public string? MarketLink { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
