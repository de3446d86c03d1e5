namespace Glimmerix.Net;

/// <summary>The reward for a range of arena places.</summary>
public sealed class ArenaRewardData : IAsset
{
    public int gradeMin { get; set; }
    public int? gradeMax { get; set; }
    public short itemCategory { get; set; }
    public int rewardItem { get; set; }
    public int rewardValue { get; set; }
    [LocaleCode] public int rankingLocale { get; set; }
}
