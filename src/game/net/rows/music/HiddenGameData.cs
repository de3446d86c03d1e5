namespace Glimmerix.Net;

/// <summary>A hidden song: when it appears and what opens it.</summary>
public sealed class HiddenGameData : IAsset, ITiming
{
    public short musicCode { get; set; }
    public string? loadingImage { get; set; }
    public Difficult? forceDifficult { get; set; }
    public float rate { get; set; }
    public string? conditionScript { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }

    public override string ToString() => WireJson.Indent(this);
}
