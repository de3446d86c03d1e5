/*
 * Carries one row of the live-theme card table: numbers that tie the card to its theme and artist,
 * and texts for its pictures and signs.
 */
namespace Glimmerix.Net;

/// <summary>A member's card in a live theme.</summary>
public sealed class LiveThemeCardData : IAsset
{
    public short liveThemeID { get; set; }
    public int artistID { get; set; }
    public string? emptyImageSmall { get; set; }
    public string? emptyImageLarge { get; set; }
    public string? liveThemeImageSmall { get; set; }
    public string? liveThemeImageLarge { get; set; }
    public string? removeBGImageLarge { get; set; }
    public string? artistBgImage { get; set; }
    public string? liveThemeSignLarge { get; set; }
    public string? liveThemeSignSmall { get; set; }
    /// <summary>
    /// Null means that the row names no sound, which differs from a sound numbered 0.
    /// </summary>
    public short? liveThemeSoundID { get; set; }
    public short? liveThemeGifID { get; set; }
    public string? analyticsData { get; set; }
}
