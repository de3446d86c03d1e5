/*
 * Carries one star league reward row, with nullable grade and range bounds and five numbered
 * reward slots. Null in a bound means that the row states no limit there, not a limit of zero.
 */
namespace Glimmerix.Net;

/// <summary>The reward for a range of star league places.</summary>
public sealed class QuorvaStageRewardData : IAsset
{
    public int? gradeMin { get; set; }
    public int? gradeMax { get; set; }
    public int? rangeMin { get; set; }
    public int? rangeMax { get; set; }
    public string? rewardItem { get; set; }
    [LocaleCode] public int localeName { get; set; }
    public short? iconCode1, iconCode2, iconCode3, iconCode4, iconCode5;
    public int? itemValue1, itemValue2, itemValue3, itemValue4, itemValue5;
}
