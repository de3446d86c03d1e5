/*
 * Carries one row of the theme type table, with a text for each grade from C to R. The positions
 * stay unparsed text here, so whoever reads them must split and check them.
 */
namespace Glimmerix.Net;

/// <summary>The frames, background and positions that cards of a theme type share.</summary>
public sealed class ThemeTypeData : IAsset
{
    public string? gradeC { get; set; }
    public string? gradeB { get; set; }
    public string? gradeA { get; set; }
    public string? gradeS { get; set; }
    public string? gradeR { get; set; }
    public string? backgroundAnimation { get; set; }
    public string? backgroundImage { get; set; }
    /// <summary>
    /// Null, like animationTime, when the row gives no value, so test both before calculating with
    /// them.
    /// </summary>
    public short? animationCount { get; set; }
    public double? animationTime { get; set; }
    public string? emblemPosition { get; set; }
    public string? namePosition { get; set; }
    public string? themePosition { get; set; }
}
