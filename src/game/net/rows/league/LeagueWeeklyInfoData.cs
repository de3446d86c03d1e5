namespace Glimmerix.Net;

/// <summary>A class of the weekly league.</summary>
public sealed class LeagueWeeklyInfoData : IAsset
{
    public int className { get; set; } // locale code
    public string? classColor { get; set; }
    public string? tipImage { get; set; }
    public short degrade { get; set; }
    public short promote { get; set; }
    public double scoreRate { get; set; }
    public int rateLocale { get; set; } // locale code
    public int bonusLocale { get; set; } // locale code
}
