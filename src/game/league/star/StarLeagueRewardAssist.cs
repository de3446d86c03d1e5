using Glimmerix.App;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.League;

/// <summary>Shows what the star league pays.</summary>
public static class StarLeagueRewardAssist
{
    static readonly NoticeTexts bands = new(STARLEAGUE_REWARD_ICON, STARLEAGUE_REWARD_TITLE, STARLEAGUE_REWARD_MSG, STARLEAGUE_REWARD_OK);

    public static void Open(Action<bool>? callback) => ViewControl.OpenPopup<StarLeagueRewardPopup>(
        bands.Into(new StarLeagueRewardPopup.Params { itemCount = GlimmerixLeagueRewardControl.Map.Count, createItemCallback = ShowBand }),
        (_, result) => callback?.Invoke(result.isOk));

    static void ShowBand(RewardItems row, int code)
    {
        if (GlimmerixLeagueRewardControl.Find(code) is not { } band)
            return;

        IEnumerable<int> items = Enumerable.Range(0, band.GetItemCount());
        row.Refresh(new RewardItems.Params
        {
            rankGradeMin = band.GradeMin, rankGradeMax = band.GradeMax, rankRangeMin = band.RangeMin, rankRangeMax = band.RangeMax,
            rewardIconPath = [.. items.Select(band.GetIconPath)], rewardValue = [.. items.Select(band.GetRewardValue)],
        });
    }
}
