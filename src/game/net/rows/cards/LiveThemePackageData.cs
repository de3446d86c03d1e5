namespace Glimmerix.Net;

/// <summary>Live themes, sounds and videos sold together.</summary>
public sealed class LiveThemePackageData : IAsset
{
    public string? liveThemeID { get; set; }
    public string? liveThemeSoundID { get; set; }
    public string? liveThemeGifID { get; set; }
}
