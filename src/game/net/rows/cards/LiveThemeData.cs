/*
 * Carries one row of the live theme table, with separate text numbers for its name and its sale
 * name. The aura members are nullable, so a theme may leave them out.
 */
namespace Glimmerix.Net;

/// <summary>A live theme of a group.</summary>
public sealed class LiveThemeData : IAsset
{
    [LocaleCode] public int localeName { get; set; }
    [LocaleCode] public int saleLocaleName { get; set; }
    public short orderIndex { get; set; }
    public int groupID { get; set; }
    public string? liveThemeEffect { get; set; }
    public short? liveThemeAuraPreset { get; set; }
    public string? liveThemeAuraColor { get; set; }
    public string? analyticsData { get; set; }
}
