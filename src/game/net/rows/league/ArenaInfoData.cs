/*
 * Carries one row of the arena table: the entry limits, two entry fees, two entry rewards, a daily
 * reward and the help texts. The suffix 1 or 2 binds an item to its value and icon, so keep the
 * pairs together when adding or renaming members.
 */
namespace Glimmerix.Net;

/// <summary>An arena: who may enter, for what fee and reward.</summary>
public sealed class ArenaInfoData : IAsset
{
    public short entryLeague { get; set; }
    public short averageRankingMin { get; set; }
    public short averageRankingMax { get; set; }
    [LocaleCode] public int arenaLocale { get; set; }
    public short arenaIcon { get; set; }
    public short entryFeeItem1 { get; set; }
    public int entryFeeValue1 { get; set; }
    public short entryFeeIcon1 { get; set; }
    public short payment1 { get; set; }
    public short entryFeeItem2 { get; set; }
    public int entryFeeValue2 { get; set; }
    public short entryFeeIcon2 { get; set; }
    public short payment2 { get; set; }
    public short entryRewardItem1 { get; set; }
    public int entryRewardValue1 { get; set; }
    public short entryRewardIcon1 { get; set; }
    public short entryRewardItem2 { get; set; }
    public int entryRewardValue2 { get; set; }
    public short entryRewardIcon2 { get; set; }
    public short dailyRewardItem { get; set; }
    /// <summary>
    /// A short, so it ends at 32767, while the entry reward values are ints.
    /// </summary>
    public short dailyRewardValue { get; set; }
    [LocaleCode] public int helpLocale1, helpLocale2, helpLocale3, helpLocale4, helpLocale5, helpLocale6;
    /// <summary>
    /// A number and not a text, despite its name.
    /// </summary>
    public short backgroundURL { get; set; }
    /// <summary>
    /// Nullable like the ITiming times, but this row does not implement that interface, so code
    /// that takes an ITiming cannot accept it.
    /// </summary>
    public long? arenaStartTime { get; set; }
    public long? arenaEndTime { get; set; }
}
