using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Stores;

namespace Glimmerix.Pass;

// The callbacks get 1000 if all went well, otherwise the code of the failure.
public static partial class StarPassControl
{
    const int NoPass = (int)ResponseCode.NOT_STARPASS_PERIOD;

    static readonly TimeSpan retryAfter = TimeSpan.FromMinutes(1);

    /// <summary>Removes all passes at once, and then loads them again with their missions.</summary>
    public static void GetStarPassState(Action<int> callback)
    {
        CloseDisplayData();
        if (!IsOpenCheck())
        {
            SetRefreshStarPassTime();
            callback(NoPass);
            return;
        }

        StarPass.getPassStatus((handle, states) =>
        {
            if (!handle.outcome.IsOk && handle.outcome != NoPass)
                callback(handle.outcome);
            else if (RefreshDisplayData(states ?? []))
                GetMissionList(callback);
            else
                callback(NoPass);
        });
    }

    public static void RefreshStarPassInfo(Action<int> callback, DataInfo starpassInfo) => StarPass.getPassStatus((handle, states) =>
    {
        starpassInfo.RefreshStarPassStateInfo(states?.Find(state => state.starPassID == starpassInfo.Row.StarPassID));
        callback(handle.outcome);
    });

    /// <summary>Loads the points of all passes. The server then adds those of finished missions that are over.</summary>
    public static void RefreshPoints(Action callback) => StarPass.getPassStatus((_, states) =>
    {
        foreach (StarPassStateInfo state in states ?? [])
            GetDisplayData(state.starPassID)?.RefreshStarPassStateInfo(state);
        callback();
    });

    public static void GetMissionList(Action<int> callback)
    {
        DateTime asked = TimeControl.CurrentTime;
        StarPass.getMissionList((handle, missions) =>
        {
            MissionRefreshTime =
                handle.outcome.IsOk ? asked.Date.AddDays(1) + TimeControl.ResetMargin : TimeControl.CurrentTime + retryAfter;
            if (handle.outcome.IsOk)
            {
                foreach (DataInfo pass in DisplayDatas.Values)
                    pass.RefreshStarPassMissionList(missions ?? []);
            }

            callback(handle.outcome);
        });
    }

    /// <summary>Claims a mission's reward. The caller shows it; the server sends the mission's new state by itself.</summary>
    public static void GetMissionReward(long progressId, Action<int, List<RecentProvide>?> callback) =>
        StarPass.getMissionReward((handle, granted) => callback(handle.outcome, granted), progressId);

    /// <summary>Claims a reward and shows it. The callback comes once the player has closed it.</summary>
    public static void GetTierReward(Action<int> callback, int starpassID, int tier, bool premium)
    {
        LoadingIndicator.Active();
        StarPass.getTierReward((handle, granted) => ShowTaken(handle.outcome, granted, callback, () =>
            GetDisplayData(starpassID)?.SetRewardState(premium, tier, true)), starpassID, tier, premium);
    }

    /// <param name="hideCall">Called just before the rewards are shown.</param>
    /// <param name="premium">Whether the player has the premium track.</param>
    /// <param name="tier">The tier that the player has reached.</param>
    public static void GetTierRewardAll(Action hideCall, Action<int> callback, int starpassID, bool premium, int tier)
    {
        LoadingIndicator.Active();
        StarPass.getTierRewardAll((handle, granted) =>
        {
            if (granted is { Count: > 0 })
                hideCall();
            ShowTaken(handle.outcome, granted, callback, () =>
            {
                for (int taken = 1; taken <= tier; taken++)
                {
                    GetDisplayData(starpassID)?.SetRewardState(premium: false, taken, reward: true);
                    if (premium)
                        GetDisplayData(starpassID)?.SetRewardState(premium: true, taken, reward: true);
                }
            });
        }, starpassID);
    }

    /// <param name="mark">Called after the player has seen the rewards, to mark them as taken.</param>
    static void ShowTaken(int code, List<RecentProvide>? granted, Action<int> callback, Action mark)
    {
        LoadingIndicator.Complete();
        if (!code.IsOk)
        {
            callback(code);
            return;
        }

        TrackingBusinessControl.SendProvideList(ProvideControl.CreateList(granted), null, "starPass");
        ProvideControl.Grant(granted, ProvideControl.Param.Standard, _ =>
        {
            mark();
            callback(code);
        });
    }

    /// <summary>Buys tiers. The caller first checks whether there are enough diamonds, and takes them off afterwards.</summary>
    /// <param name="tier">The tier that the player has after this.</param>
    public static void GetBuyTier(Action<int> callback, int starpassID, short tier) => StarPass.buyTier((handle, state) =>
    {
        if (handle.outcome.IsOk && state != null && GetDisplayData(starpassID) is { } pass)
        {
            int price = (state.tier - pass.CurrentStarPassTier()) * pass.Row.TierPrice;
            TrackingControl.TrackEvent("01_economy", "useDia", "event", "starpass", pass.Row.AnalyticsData, price);
            pass.RefreshStarPassStateInfo(state);
        }

        callback(handle.outcome);
    }, starpassID, tier);

    /// <summary>Ends the caller's busy overlay, and calls back once the player has seen the purchase's result.</summary>
    public static void buyStarPass_IAP(Action<int> callback, StarPassStoreControl.Data product) =>
        StoreControl.BuyStarPassIAP(product, purchase =>
        {
            LoadingIndicator.Complete();
            ViewControl.OpenInAppPurchaseResultPopup(popup: null, 0, purchase.Result, purchase.ResponseCode, _ =>
            {
                if (!purchase.IsOk)
                {
                    callback(purchase.ResponseCode.IsOk ? (int)purchase.Result : purchase.ResponseCode);
                    return;
                }

                purchase.Track(product.Sku, product.AnalyticsData, product.CurrencyCode, product.AnalyticsPrice);
                callback((int)ResponseCode.OK);
            });
        });
}
