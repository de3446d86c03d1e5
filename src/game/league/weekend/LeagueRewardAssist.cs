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
public static class LeagueRewardAssist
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

    public static async void Open(CompleteCallback? callback)
    {
        bool isReward = LeagueControl.IsReward(TimeControl.CurrentTime) && await EndWeek();
        callback?.Invoke(isReward);
    }

    /// <returns>Whether the rewards were shown and the new week was loaded.</returns>
    static async Task<bool> EndWeek()
    {
        (int result, Reward? reward) = await LoadingIndicator.While<int, Reward?>(LeagueControl.GetWeeklyReward);
        if (reward != null)
        {
            await Show(reward);
        }
        else if (result == (int)ResponseCode.NOT_REWARD_TIMING)
        {
            await ViewControl.Ask(notYet.ToParams());
        }
        else if (result == (int)ResponseCode.HAVE_REWARD)
        {
            await ViewControl.Ask(taken.ToParams());
        }
        else if (result != (int)ResponseCode.REWARD_PREDIROD_OVER)
        {
            await Callback.Of(done => ApiExceptControl.Except(result, done));
            return false;
        }

        UserControl.Me?.leaderCard = null;
        int answer = await LoadingIndicator.While<int>(LeagueControl.GetRank);
        if (!answer.IsOk)
            await Callback.Of(done => ApiExceptControl.Except(answer, done));
        return answer.IsOk && reward != null;
    }

    // LeagueControl still holds the week that has ended.
    static async Task Show(Reward reward)
    {
        List<WWWFile.DownloadPath> pictures = [];
        Array.ForEach(reward.RankingList, entry => entry.ExtractPath(pictures));
        await Callback.Of(done => AssetControl.PreloadBusy(pictures, done));
        await ViewControl.Ask<LeagueRankingPopup>(RankingOf(reward));

        bool jumps = reward.UpdateClass < reward.JumpedClass && await JumpsUp(reward);
        LeagueWeeklyClass newClass = jumps ? reward.JumpedClass : reward.UpdateClass;
        if (newClass != reward.LeagueClass)
            await ShowClass(reward, newClass);
        await Callback.Of<bool>(done => ProvideControl.Show(reward.ProvideList, ProvideControl.Param.Saying(goods), done));
    }

    static LeagueRankingPopup.Params RankingOf(Reward reward)
    {
        var p = new LeagueRankingPopup.Params
        {
            trophyIndex = (int)LeagueControl.LeagueClass, className = LeagueControl.ClassName, myRank = reward.MyRanking?.Rank ?? -1,
            promote = LeagueControl.Promote, degrade = LeagueControl.Degrade,
        };
        p.itemParams = [.. reward.RankingList.Select(entry => ViewControl.GetRankingItemViewData(
            entry, RankingItem.PLACE.RANKING_RESULT, LeagueControl.LeagueClass, TypeOf(entry), shared: null,
            is1stEffect: false, sizeRefresh: false))];
        return finalRanking.Into(p);

        RankingItem.TYPE TypeOf(Ranking entry) => entry.IsMe ? RankingItem.TYPE.My
            : WeeklyLeagueCellView.ZoneOf(entry.Rank, reward.RankingList.Length, p.promote, p.degrade) switch
            {
                WeeklyLeagueCellView.Result.Promo => RankingItem.TYPE.Promote,
                WeeklyLeagueCellView.Result.Degrade => RankingItem.TYPE.Degrade,
                _ => RankingItem.TYPE.None,
            };
    }

    /// <summary>Offers the jump to a higher class for a ticket, which the player can buy meanwhile.</summary>
    /// <returns>Whether the player has jumped. If not, the week ends without that.</returns>
    static async Task<bool> JumpsUp(Reward reward)
    {
        Popup.Result offer = await ViewControl.Ask<LeagueJumpUpPopup>(
            Notices.Stock(PopupCodes.JUMPUP_INFO).Into(new LeagueJumpUpPopup.Params
            {
                ticketCount = UserControl.FindJumpUpTicketCount(), lastClass = ShownClass.Of(reward.LeagueClass),
                jumpUpClass = ShownClass.Of(reward.JumpedClass),
            }));
        if (!offer.isOk)
            return false;

        while (await WantsToUseTicket(reward))
        {
            if (UserControl.FindJumpUpTicketCount() > 0)
                return await UseTicket();

            if (!await ViewControl.Ask(PopupCodes.JUMPUP_PURCHASE_TICKET))
                return false;

            await Callback.Of(done => StoreAssist.Open(StorePopup.TYPE.Special, done, loadedCallback: null, PaymentCategory.JUMPUP_TICKET));
            SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, small: false, parents: -1);
        }

        return false;
    }

    static async Task<bool> WantsToUseTicket(Reward reward)
    {
        Popup.Result answer = await ViewControl.Ask<LeagueJumpUpUsePopup>(
            Notices.Stock(PopupCodes.JUMPUP_USE_TICKET).Into(new LeagueJumpUpUsePopup.Params
            {
                ticketText = LocaleControl.GetString(PopupCodes.JUMPUP_USE_TICKET, LocaleType.Message, 1), useBtnX = false,
                ticketCount = UserControl.FindJumpUpTicketCount(), jumpUpClass = ShownClass.Of(reward.JumpedClass),
            }));
        return answer.isOk;
    }

    static async Task<bool> UseTicket()
    {
        Client.NetworkHandler handle = await LoadingIndicator.While<Client.NetworkHandler>(done => LeagueWeekly.jumpUp(done));
        if (handle.isSucceed)
            UserControl.AddJumpUpTicketCount(-1);
        else
            await Callback.Of(done => ApiExceptControl.Except(handle.code, done));
        return handle.isSucceed;
    }

    static async Task ShowClass(Reward reward, LeagueWeeklyClass newClass)
    {
        Ranking mine = reward.MyRanking ?? new Ranking(UserControl.Me!) { Rank = -1 };
        LeagueResultPopup.Params p = classResult.Into(new LeagueResultPopup.Params
        {
            profilePath = ViewControl.ToProfilePath(mine.ProfileCode), nickname = mine.Name, specialUserCode = mine.SpecialUserCode,
            rank = mine.Rank + 1, isPromote = newClass > reward.LeagueClass,
            leagueClass = ShownClass.Of(reward.LeagueClass), updateClass = ShownClass.Of(newClass),
        });
        await Callback.Of(done => AssetControl.PreloadBusy([p.profilePath], done));
        await ViewControl.Ask<LeagueResultPopup>(p);
    }
}
