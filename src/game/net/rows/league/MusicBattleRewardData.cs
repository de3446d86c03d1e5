namespace Glimmerix.Net;

/// <summary>The reward for a number of battles won in a season.</summary>
public sealed class MusicBattleRewardData : IAsset
{
    public short seasonCode { get; set; }
    public int? winMin { get; set; }
    public int? winMax { get; set; }
    public short? icon1, icon2, icon3;
    public int? quantity1, quantity2, quantity3;
}
