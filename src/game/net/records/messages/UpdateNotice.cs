/*
 * Holds the list of update notices together with its version number. The list is null until set,
 * and each notice carries its own language, order and optional start and end.
 */
namespace Glimmerix.Net;

/// <summary>The update notices that pop up in the lobby.</summary>
public sealed class UpdateNotice
{
    public List<UpdateNoticeInfo>? noticeInfo { get; set; }
    public int version { get; set; }
}

/// <summary>One update notice.</summary>
public sealed class UpdateNoticeInfo : IAsset, ISorted, ITiming
{
    public Language targetLanguage { get; set; }
    public short index { get; set; }
    public string? image { get; set; }
    public string? clickUrl { get; set; }
    public string? btnImage { get; set; }
    public string? title { get; set; }
    public string? description { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
