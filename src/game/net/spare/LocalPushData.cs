namespace Glimmerix.Net;

/// <summary>A notification that the device shows while the game is closed.</summary>
public sealed class LocalPushData : IAsset
{
    public short notiType { get; set; }
    public int titleLocale { get; set; } // locale code
    public int bodyLocale { get; set; } // locale code
    public string? attachmentsImage { get; set; }
    public short triggerTime { get; set; }
    public short triggerDayInterval { get; set; }
}
