namespace Glimmerix.Net;

/// <summary>The purchase points collected towards a reward, and the card it lets the player choose.</summary>
public sealed class PointRewardInfo
{
    public int pointDataCode { get; set; }
    public int point { get; set; }
    public bool isAvailable { get; set; }
    public short grade { get; set; }
    public string[]? themeList { get; set; }
    public short category { get; set; }
}
