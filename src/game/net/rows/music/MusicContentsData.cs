namespace Glimmerix.Net;

/// <summary>A picture or video that belongs to a song, and what unlocks it.</summary>
public sealed class MusicContentsData : IAsset, ITiming
{
    public short? contentsOrderIndex { get; set; }
    [LocaleCode] public long? contentsName { get; set; }
    public string? previewImage { get; set; }
    public string? contentsResource { get; set; }
    [LocaleCode] public long? descLocale { get; set; }
    public string? uri { get; set; }
    public short tabCode { get; set; }
    public short type { get; set; }
    public short? conditionCode { get; set; }
    public short? value { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
