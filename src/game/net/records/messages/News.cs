/*
 * Describes one lobby banner: its picture, link, place, icons and running time. It shares ISorted
 * and ITiming with UpdateNoticeInfo, so both can go through the same code for order and time.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A banner of the lobby.</summary>
public sealed class News : ISorted, ITiming
{
    public long ObjectID { get; set; }
    public Language targetLanguage { get; set; }
    public string? image { get; set; }

    /// <summary>Where a tap leads.</summary>
    public string? uri { get; set; }
    /// <summary>
    /// The JSON calls this orderIndex; the property is named index as in UpdateNoticeInfo.
    /// </summary>
    [JsonPropertyName("orderIndex")] public short index { get; set; }

    /// <summary>Whether <see cref="uri"/> opens in the game or outside it.</summary>
    [JsonPropertyName("externalUrl")] public short external { get; set; }
    public string? textColor { get; set; }
    public short bannerLocate { get; set; }
    public short bannerPosition { get; set; }
    public bool startAtuse { get; set; }
    public bool endAtuse { get; set; }
    public bool newIconUse { get; set; }
    public bool popularIconUse { get; set; }
    public bool deadlineIconUse { get; set; }
    /// <summary>
    /// Null means that no start was given, which differs from a time of 0.
    /// </summary>
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
