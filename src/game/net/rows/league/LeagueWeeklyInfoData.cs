/*
 * Carries one row of the weekly league class table, with its limits, rate and texts.
 */
namespace Glimmerix.Net;

/// <summary>A class of the weekly league.</summary>
public sealed class LeagueWeeklyInfoData : IAsset
{
    /// <summary>
    /// The number of a text, so it has to be looked up before it can be shown.
    /// </summary>
    [LocaleCode] public int className { get; set; }
    public string? classColor { get; set; }
    public string? tipImage { get; set; }
    public short degrade { get; set; }
    public short promote { get; set; }
    public double scoreRate { get; set; }
    [LocaleCode] public int rateLocale { get; set; }
    [LocaleCode] public int bonusLocale { get; set; }
}
