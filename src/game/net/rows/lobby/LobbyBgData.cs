/*
 * Holds one background's two names as locale codes and its images and colours as texts that may be
 * null; it has no logic.
 */
namespace Glimmerix.Net;

/// <summary>A lobby background.</summary>
public sealed class LobbyBgData : IAsset
{
    public int groupID { get; set; }
    public string? bgImageSmall { get; set; }
    public string? bgImageLarge { get; set; }
    public string? productBgColor { get; set; }
    public string? productFontColor { get; set; }
    [LocaleCode] public int bgName { get; set; }
    public string? analyticsData { get; set; }
    [LocaleCode] public int itemName { get; set; }
}
