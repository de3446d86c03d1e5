namespace Glimmerix.Net;

/// <summary>A notice that the game shows by itself.</summary>
public sealed class LocalNoticeData : IAsset
{
    public short notiType { get; set; }
    [LocaleCode] public int titleLocale { get; set; }
    [LocaleCode] public int bodyLocale { get; set; }
    public string? attachmentsImage { get; set; }
    public short triggerTime { get; set; }
    public short triggerDayInterval { get; set; }
}
