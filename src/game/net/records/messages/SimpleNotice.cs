using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A notice that runs along the top of the screen.</summary>
public sealed class SimpleNotice : ITiming
{
    public short code { get; set; }
    public string? commentKR { get; set; }
    public string? commentEN { get; set; }
    public short intervalTime { get; set; }
    public bool isEnable { get; set; }
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}

/// <summary>The notices that come with the start of a stage, and the version of their list.</summary>
public sealed class StageStart
{
    public List<SimpleNotice>? simpleNotice { get; set; }
    public int version { get; set; }
}
