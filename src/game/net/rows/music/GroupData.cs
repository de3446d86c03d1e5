/*
 * Describes one group as plain values, with its names as locale codes and its period in ITiming's
 * two nullable times.
 */
namespace Glimmerix.Net;

/// <summary>A music group.</summary>
public sealed class GroupData : IAsset32, ITiming, ISorted
{
    public short? majorGroupCode { get; set; }
    public short memberCount { get; set; }
    [LocaleCode] public int localeName { get; set; }
    [LocaleCode] public int cardLocaleName { get; set; }
    public string? emblemImage { get; set; }
    public short? emblemIndex { get; set; }
    public string? emblemBuiltInResId { get; set; }
    public short? groupType { get; set; }
    public string? analyticsData { get; set; }
    [LocaleCode] public int profileGroupName { get; set; }
    public string? bestCardbookImage { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    public short index { get; set; }
    /// <summary>
    /// A second sort key beside index; ISorted asks for index alone, so code that sorts through the
    /// interface does not see this one.
    /// </summary>
    public short index2 { get; set; }
}
