using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A live-theme card that the player owns. Its sound and video are a <see cref="LiveThemeItemState"/>.</summary>
public sealed class LiveThemeCard
{
    public long objectID { get; set; }
    [JsonPropertyName("liveThemeCard")] public short cardID { get; set; }
    public bool isEquip { get; set; }
    public bool isBackground { get; set; }
    [JsonPropertyName("liveThemeSound")] public short? soundState { get; set; }
    [JsonPropertyName("liveThemeGif")] public short? videoState { get; set; }
}

public sealed class LiveThemeInfo
{
    public short themeCode { get; set; }
}
