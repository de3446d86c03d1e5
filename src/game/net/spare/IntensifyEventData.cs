namespace Glimmerix.Net;

/// <summary>A time of better or cheaper card upgrades.</summary>
public sealed class IntensifyEventData : IAsset, ITiming
{
    public double probabilityRate { get; set; }
    public double priceRate { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
