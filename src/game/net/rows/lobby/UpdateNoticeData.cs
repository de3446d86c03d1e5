/*
 * Holds one notice whose subject and description are the texts themselves, not locale codes, so
 * each row is tied to one targetLanguage.
 */
namespace Glimmerix.Net;

/// <summary>A notice about an update.</summary>
public sealed class UpdateNoticeData : IAsset, ISorted, ITiming
{
    public Language targetLanguage { get; set; }
    public short? showLimit { get; set; }
    public string? subject { get; set; }
    public string? description { get; set; }
    public string? image { get; set; }
    public short index { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
