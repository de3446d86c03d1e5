namespace Glimmerix.Net;

/// <summary>The reward for a number of target scores reached in a month.</summary>
public sealed class MyRecordData : IAsset, ITiming
{
    public short clearMusicMin { get; set; }
    public short clearMusicMax { get; set; }
    public short? icon1, icon2, icon3, icon4, icon5;
    public int? quantity1, quantity2, quantity3, quantity4, quantity5;
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
