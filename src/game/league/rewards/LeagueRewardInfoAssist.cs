/*
 * Gathers the weekly league's reward data into the Params of LeagueRewardInfoPopup and opens it.
 * The tab names and the overview's rows are worked out at once, while DetailsOf is passed as a
 * function, so that a tier's table is made when its tab is chosen. ClassesOf ties a tier to its
 * classes, for the popup as well.
 */
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.League.LeagueWeeklyRewardControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.League;

/// <summary>Shows what the weekly league pays: all classes at a glance, and each tier place by place.</summary>
public static class LeagueRewardInfoAssist
{
    /// <summary>
    /// The order is part of the logic: the values serve as tab indices, and ClassesOf counts the
    /// tiers from Bronze.
    /// </summary>
    public enum TabType { Total, Bronze, Silver, Gold, Platinum, Master }

    /// <summary>
    /// Asks to check the data, and names the record type, the tier's first class, the place and the
    /// class that has no row.
    /// </summary>
    const string CheckData = "데이터 확인해주세요. > {0} / {1} / {2} / {3}";

    static readonly NoticeTexts table = new(LEAGUE_REWARDINFO_ICON, LEAGUE_REWARDINFO_TITLE, 0, 0);

    public static void Open(Action<bool>? callback) =>
        ViewControl.OpenPopup<LeagueRewardInfoPopup>(table.Into(new LeagueRewardInfoPopup.Params
        {
            tabNames = [.. Enum.GetValues<TabType>()
                .Select(static tab => tab == TabType.Total ? Say(NAME_OF_LEAGUEINFO) : GetTierName(ClassesOf(tab)[0]))],
            innerHeader1 = Say(LEAGUE_REWARDINFO_LEAGUE),
            innerHeader2 = Say(LEAGUE_REWARDINFO_AVERAGE),
            innerHeader3 = Say(LEAGUE_REWARDINFO_BONUS),
            totalTierCount = GetTotalTierCount(),
            totals = [.. GetAllClassIndex(isReverse: true).Select(static index => TotalOf((LeagueWeeklyClass)index))],
            detailsOf = DetailsOf,
        }), (_, result) => callback?.Invoke(result.isOk));

    /// <summary>
    /// Were ClassesOfTier 3, Silver would start at 3 * (2 - 1) = 3 and give the classes 3 to 5.
    /// Total must not be passed: it lies before Bronze and gives negative indices.
    /// </summary>
    public static LeagueWeeklyClass[] ClassesOf(TabType tier) =>
        [.. Enumerable.Range(ClassesOfTier * (tier - TabType.Bronze), ClassesOfTier).Select(static index => (LeagueWeeklyClass)index)];

    static WeeklyRewardItems.Total TotalOf(LeagueWeeklyClass leagueClass) => new(
        leagueClass, GetClassName(leagueClass), LeagueControl.GetLastLeagueAverage(leagueClass), FindClass(leagueClass)?.BonusReward ?? "",
        selected: leagueClass == LeagueControl.LeagueClass);

    /// <summary>The rewards by place, with as many rows as the tier's largest class has places.</summary>
    static WeeklyRewardItems.Detail[][] DetailsOf(TabType tier)
    {
        LeagueWeeklyClass[] classes = ClassesOf(tier);
        return [.. Enumerable.Range(0, classes.Max(static one => GetLeagueData(one).Count)).Select(grade => Array.ConvertAll(classes, one =>
        {
            // Without a ranking of the player, the comparison with Rank is false, and no cell is
            // marked as theirs.
            if (FindDetailInfo(one, grade) is { } row)
                return new WeeklyRewardItems.Detail(
                    grade, row.ItemType, row.Quantity, one == LeagueControl.LeagueClass && grade == LeagueControl.MyRanking?.Rank);

            // The gap is logged and filled with a Detail that has only the place, so that each row
            // keeps one entry per class, in class order.
            DebugX.LogError(CheckData, nameof(WeeklyRewardItems.Detail), classes[0], grade, one);
            return new WeeklyRewardItems.Detail(grade);
        }))];
    }
}
