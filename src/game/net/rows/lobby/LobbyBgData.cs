namespace Glimmerix.Net;

/// <summary>A lobby background.</summary>
public sealed class LobbyBgData : IAsset
{
    public int groupID { get; set; }
    public string? bgImageSmall { get; set; }
    public string? bgImageLarge { get; set; }
    public string? productBgColor { get; set; }
    public string? productFontColor { get; set; }
    public int bgName { get; set; } // locale code
    public string? analyticsData { get; set; }
    public int itemName { get; set; } // locale code
}
