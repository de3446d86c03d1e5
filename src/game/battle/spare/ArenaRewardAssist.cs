using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>Shows the final ranking of an arena week, and then the player's reward.</summary>
public static class ArenaRewardAssist
{
    static readonly NoticeTexts earned = new(ATTENDANCE_POP_ICON, 0, REWARD_OBTAINED_MESSAGE, ATTENDANCE_POP_BTN_OK);

    public static void Open(Action? callback)
    {
        ArenaControl.GetArenaReward(LoadingIndicator.Until((int code, ArenaControl.Reward? reward) =>
        {
            if (code.IsOk && reward != null)
                OpenRankingPopup(reward, callback);
            else
                callback?.Invoke();
        }));
    }

    /// <summary>Shows the final ranking. After it has closed, the reward follows.</summary>
    public static void OpenRankingPopup(ArenaControl.Reward reward, Action? callback)
    {
        List<RankingItem.Params> rows =
        [
            .. reward.RankingList.Select(entry => ViewControl.GetArenaRankingItemViewData(
                entry, RankingItem.PLACE.RANKING_RESULT,
                entry == reward.MyRanking ? RankingItem.TYPE.My : RankingItem.TYPE.None, shared: null,
                is1stEffect: true, sizeRefresh: false)),
        ];
        ViewControl.OpenPopup<ArenaRankingPopup>(new ArenaRankingPopup.Params
        {
            title = ArenaControl.GetArenaName(ArenaControl.EntryLeague), icon = Say(ARENA_POPUP_ICON),
            btnOkText = Say(OPEN_CARD_POP_BTN1), arenaType = ArenaWeeklyClass.CLASS_M,
            myRank = reward.MyRanking?.Rank ?? -1, slotIndex = Array.IndexOf(reward.RankingList, reward.MyRanking),
            rankingItemParams = rows,
        }, (_, _) => TakeReward(reward, callback));
    }

    static void TakeReward(ArenaControl.Reward reward, Action? callback)
    {
        if (reward.ProvideList.Count == 0)
        {
            callback?.Invoke();
            return;
        }

        TrackingBusinessControl.SendProvideList(reward.ProvideList, null, "arenaRankingReward");
        ProvideControl.Param texts =
            ProvideControl.Param.Saying(earned) with { title = ArenaControl.GetArenaName(ArenaControl.EntryLeague) };
        ProvideControl.Show(reward.ProvideList, texts, _ => callback?.Invoke(), GrantTags.Arena);
    }
}
