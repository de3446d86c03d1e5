namespace Glimmerix.Net;

/// <summary>A notification that the device shows while the game is closed.</summary>
public sealed class LocalPushData : IAsset
{
    public short notiType { get; set; }
    [LocaleCode] public int titleLocale { get; set; }
    [LocaleCode] public int bodyLocale { get; set; }
    public string? attachmentsImage { get; set; }
    public short triggerTime { get; set; }
    public short triggerDayInterval { get; set; }
}
