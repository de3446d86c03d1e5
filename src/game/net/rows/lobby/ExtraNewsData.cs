/*
 * Carries one news banner, with a target language to choose by and a time window exposed through
 * ITiming.
 */
namespace Glimmerix.Net;

/// <summary>An extra banner of the news.</summary>
public sealed class ExtraNewsData : IAsset, ITiming
{
    public Language targetLanguage { get; set; }
    public string? image { get; set; }
    public string? uri { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
