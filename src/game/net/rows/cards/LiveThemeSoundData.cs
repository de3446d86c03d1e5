namespace Glimmerix.Net;

/// <summary>The sound of a live-theme card.</summary>
public sealed class LiveThemeSoundData : IAsset
{
    public string? liveThemeSound { get; set; }
    public string? analyticsData { get; set; }
}
