/*
 * Carries one row of the theme table, keyed by code32, so a theme's number may exceed 32767. It
 * exposes its index through ISorted, so lists can order themes without knowing the row type.
 */
namespace Glimmerix.Net;

/// <summary>A card theme.</summary>
public sealed class ThemeData : IAsset32, ISorted
{
    [LocaleCode] public int localeName { get; set; }
    public string? nameImageSmall { get; set; }
    public string? nameImageLarge { get; set; }
    public string? analyticsData { get; set; }
    public short themeTypeCode { get; set; }
    public string? cardbookMarkCode { get; set; }
    public bool rehearsalTheme { get; set; }
    public short limitedType { get; set; }
    public short? themePercentage { get; set; }
    public string? nameImageZoom { get; set; }
    public short? specialType { get; set; }
    public short index { get; set; }
}
