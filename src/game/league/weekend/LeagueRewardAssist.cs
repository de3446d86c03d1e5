using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using Reward = Glimmerix.League.LeagueControl.Reward;

namespace Glimmerix.League;

/// <summary>
/// The first visit to the lobby after a league week: its final ranking, the offer to jump a class, the new class and the rewards.
/// Then the new week is fetched.
/// </summary>
public sealed class LeagueRewardAssist
{
    /// <param name="isReward">Whether the rewards were shown and the new week was loaded.</param>
    public delegate void CompleteCallback(bool isReward);

    static readonly NoticeTexts notYet = new(
        LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_ICON, LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_TITLE, LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_MSG,
        LEAGUE_EXCEPT_NOT_REWARD_TIMING_POP_BTN1);

    static readonly NoticeTexts taken = new(
        LEAGUE_EXCEPT_HAVE_REWARD_POP_ICON, LEAGUE_EXCEPT_HAVE_REWARD_POP_TITLE, LEAGUE_EXCEPT_HAVE_REWARD_POP_MSG,
        LEAGUE_EXCEPT_HAVE_REWARD_POP_BTN1);

    static readonly NoticeTexts finalRanking = new(LEAGUE_RANKING_POP_ICON, LEAGUE_RANKING_POP_TITLE, 0, LEAGUE_RANKING_POP_BTN1);
    static readonly NoticeTexts classResult = new(LEAGUE_RESULT_POP_ICON, LEAGUE_RESULT_POP_TITLE, 0, LEAGUE_RESULT_POP_BTN1);
    static readonly NoticeTexts goods =
        new(LEAGUE_REWARD_POP_ICON, LEAGUE_REWARD_POP_TITLE, REWARD_OBTAINED_MESSAGE, LEAGUE_REWARD_POP_BTN1);

    readonly CompleteCallback? completeCallback;
    Reward reward = null!;

    LeagueRewardAssist(CompleteCallback? callback) => completeCallback = callback;

    public static void Open(CompleteCallback? callback)
    {
        if (!LeagueControl.IsReward(TimeControl.CurrentTime))
        {
            callback?.Invoke(false);
            return;
        }

        LoadingIndicator.Active();
        LeagueControl.GetWeeklyReward(new LeagueRewardAssist(callback).OnResult);
    }

    void OnResult(int result, Reward? fetched)
    {
        LoadingIndicator.Complete();
        if (fetched != null)
        {
            reward = fetched;
            List<WWWFile.DownloadPath> pictures = [];
            Array.ForEach(reward.RankingList, entry => entry.ExtractPath(pictures));
            AssetControl.PreloadBusy(pictures, OpenRanking);
            return;
        }

        switch ((ResponseCode)result)
        {
            case ResponseCode.NOT_REWARD_TIMING:
                ViewControl.OpenNoticePopup(notYet.ToParams(), _ => FetchNewWeek(false));
                break;
            case ResponseCode.HAVE_REWARD:
                ViewControl.OpenNoticePopup(taken.ToParams(), _ => FetchNewWeek(false));
                break;
            case ResponseCode.REWARD_PREDIROD_OVER:
                FetchNewWeek(false);
                break;
            default:
                ApiExceptControl.Except(result, () => completeCallback?.Invoke(false));
                break;
        }
    }

    // LeagueControl still holds the week that has ended.
    void OpenRanking()
    {
        var p = new LeagueRankingPopup.Params
        {
            trophyIndex = (int)LeagueControl.LeagueClass, className = LeagueControl.ClassName, myRank = reward.MyRanking?.Rank ?? -1,
            promote = LeagueControl.Promote, degrade = LeagueControl.Degrade,
        };
        p.itemParams = [.. reward.RankingList.Select(entry => ViewControl.GetRankingItemViewData(
            entry, RankingItem.PLACE.RANKING_RESULT, LeagueControl.LeagueClass, TypeOf(entry), null, false, false))];
        ViewControl.OpenPopup<LeagueRankingPopup>(finalRanking.Into(p), (_, _) =>
        {
            if (reward.UpdateClass < reward.JumpedClass)
                OfferJumpUp();
            else
                ShowClass(reward.UpdateClass);
        });

        RankingItem.TYPE TypeOf(Ranking entry) => entry.IsMe ? RankingItem.TYPE.My
            : WeeklyLeagueCellView.ZoneOf(entry.Rank, reward.RankingList.Length, p.promote, p.degrade) switch
            {
                WeeklyLeagueCellView.Result.Promo => RankingItem.TYPE.Promote,
                WeeklyLeagueCellView.Result.Degrade => RankingItem.TYPE.Degrade,
                _ => RankingItem.TYPE.None,
            };
    }

    void OfferJumpUp()
    {
        ViewControl.OpenPopup<LeagueJumpUpPopup>(Notices.Stock(PopupCodes.JUMPUP_INFO).Into(new LeagueJumpUpPopup.Params
        {
            ticketCount = UserControl.FindJumpUpTicketCount(), lastClass = ShownClass.Of(reward.LeagueClass),
            jumpUpClass = ShownClass.Of(reward.JumpedClass),
        }), (_, result) => IfOk(result.isOk, AskForTicket));
    }

    void AskForTicket()
    {
        ViewControl.OpenPopup<LeagueJumpUpUsePopup>(Notices.Stock(PopupCodes.JUMPUP_USE_TICKET).Into(new LeagueJumpUpUsePopup.Params
        {
            ticketText = LocaleControl.GetString(PopupCodes.JUMPUP_USE_TICKET, LocaleType.Message, 1), useBtnX = false,
            ticketCount = UserControl.FindJumpUpTicketCount(), jumpUpClass = ShownClass.Of(reward.JumpedClass),
        }), (_, result) => IfOk(result.isOk, UserControl.FindJumpUpTicketCount() < 1 ? OfferStore : JumpUp));
    }

    void OfferStore() => ViewControl.OpenLocalePopup(PopupCodes.JUMPUP_PURCHASE_TICKET, isOk => IfOk(isOk, () =>
        StoreAssist.Open(StorePopup.TYPE.Special, () =>
        {
            SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, false, -1);
            AskForTicket();
        }, null, PaymentCategory.JUMPUP_TICKET)));

    void JumpUp()
    {
        LeagueWeekly.jumpUp(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (!handle.isSucceed)
            {
                ApiExceptControl.Except(handle.code, () => ShowClass(reward.UpdateClass));
                return;
            }

            UserControl.AddJumpUpTicketCount(-1);
            ShowClass(reward.JumpedClass);
        }));
    }

    /// <summary>If the player declines, the week ends without the jump to a higher class.</summary>
    void IfOk(bool isOk, Action next)
    {
        if (isOk)
            next();
        else
            ShowClass(reward.UpdateClass);
    }

    void ShowClass(LeagueWeeklyClass newClass)
    {
        if (newClass == reward.LeagueClass)
        {
            ShowGoods();
            return;
        }

        Ranking mine = reward.MyRanking ?? new Ranking(UserControl.Me!) { Rank = -1 };
        LeagueResultPopup.Params p = classResult.Into(new LeagueResultPopup.Params
        {
            profilePath = ViewControl.ToProfilePath(mine.ProfileCode), nickname = mine.Name, specialUserCode = mine.SpecialUserCode,
            rank = mine.Rank + 1, isPromote = newClass > reward.LeagueClass,
            leagueClass = ShownClass.Of(reward.LeagueClass), updateClass = ShownClass.Of(newClass),
        });
        AssetControl.PreloadBusy([p.profilePath], () => ViewControl.OpenPopup<LeagueResultPopup>(p, (_, _) => ShowGoods()));
    }

    void ShowGoods() => ProvideControl.Show(reward.ProvideList, ProvideControl.Param.Saying(goods), _ => FetchNewWeek(true));

    void FetchNewWeek(bool isReward)
    {
        UserControl.Me?.leaderCard = null;
        LeagueControl.GetRank(LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
                completeCallback?.Invoke(isReward);
            else
                ApiExceptControl.Except(result, () => completeCallback?.Invoke(false));
        }));
    }
}
