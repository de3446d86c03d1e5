/*
 * Carries one help page, with its place in the list exposed through ISorted.
 */
namespace Glimmerix.Net;

/// <summary>A page of the help.</summary>
public sealed class HelpData : IAsset, ISorted
{
    public short group { get; set; }
    [LocaleCode] public long groupName { get; set; }
    [LocaleCode] public long tabTitle { get; set; }
    [LocaleCode] public long contentTitle { get; set; }
    /// <summary>
    /// Holds text directly, unlike the titles above, which are text numbers.
    /// </summary>
    public string? contentsKR { get; set; }
    public string? contentsUS { get; set; }
    public short index { get; set; }
}
