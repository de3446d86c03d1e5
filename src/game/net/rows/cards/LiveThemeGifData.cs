namespace Glimmerix.Net;

/// <summary>The looping video of a live-theme card.</summary>
public sealed class LiveThemeGifData : IAsset
{
    public string? liveThemeGif { get; set; }
    public string? analyticsData { get; set; }
    public bool gifSound { get; set; }
}
