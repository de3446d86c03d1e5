/*
 * Describes one member as plain values: names and dates for display as locale codes, pictures as
 * texts that may be null, and ISorted's index for the order.
 */
namespace Glimmerix.Net;

/// <summary>A member of a group.</summary>
public sealed class ArtistData : IAsset32, ISorted
{
    [LocaleCode] public int localeName { get; set; }
    public int group { get; set; }
    public PositionType? position { get; set; }
    public string? nameImage { get; set; }
    public string? profileImage { get; set; }
    public string? emptyImageSmall { get; set; }
    public string? emptyImageLarge { get; set; }
    [LocaleCode] public int birthday { get; set; }
    /// <summary>
    /// A nullable number, whereas birthday above is a locale code; bonusBirthdayUse is a separate
    /// flag and can be true while this is null.
    /// </summary>
    public long? bonusBirthday { get; set; }
    public bool bonusBirthdayUse { get; set; }
    [LocaleCode] public int debut { get; set; }
    [LocaleCode] public int debutAlbum { get; set; }
    public bool isProfileImage { get; set; }
    public short? artistType { get; set; }
    public string? issueThemeCode { get; set; }
    public string? analyticsData { get; set; }
    public string? artistName { get; set; }
    public string? nameImageZoom { get; set; }
    public short index { get; set; }
}
