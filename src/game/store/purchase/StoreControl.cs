using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>How often the player has bought each product, and what else the server knows about this customer.</summary>
/// <remarks>Callbacks get 1000, or the failure's code.</remarks>
public static partial class StoreControl
{
    /// <summary>The card packs that an advert pays for.</summary>
    public const int FreeNormalCardPackCode = 900, FreePremiumCardPackCode = 901;

    // The number of purchases by product code. `CountMap` is for the packages.
    public static Dictionary<short, long> CountMap { get; private set; } = [];
    public static Dictionary<short, long> SpecialUserBuyCountMap { get; private set; } = [];
    public static Dictionary<short, long> CardPackCountMap { get; private set; } = [];
    public static Dictionary<short, long> DiamondCountMap { get; private set; } = [];
    public static Dictionary<short, long> RythemCountMap { get; private set; } = [];
    public static Dictionary<short, long> HeadPhoneCountMap { get; private set; } = [];

    /// <summary>How many of each limited product are left for all players. Null before the first sign-in.</summary>
    public static Dictionary<short, long>? LimitedCountMap { get; set; }

    /// <summary>When the server has last sent the numbers in <see cref="LimitedCountMap"/>.</summary>
    public static DateTime LastCallTime { get; set; }

    public static double IntervalSeconds => LastCallTime == default ? 3600 : (TimeControl.CurrentTime - LastCallTime).TotalSeconds;

    public static void Open()
    {
        Count([]);
        (LimitedCountMap, LastCallTime) = ([], default);
    }

    public static long FindCount(short code) => CountMap.GetValueOrDefault(code);
    public static long FindLimitedCount(short code) => LimitedCountMap?.GetValueOrDefault(code) ?? 0;

    public static void GetBuyCount(Action<int> callback) => Store.getBuyCount((handle, counts) =>
    {
        if (handle.isSucceed)
            Count(counts ?? []);
        callback(handle.outcome);
    });

    static void Count(List<BuyCount> counts)
    {
        CountMap = By(static count => count.recommendcode);
        SpecialUserBuyCountMap = By(static count => count.specialcode);
        CardPackCountMap = By(static count => count.cardpackcode);
        DiamondCountMap = By(static count => count.diamondcode);
        RythemCountMap = By(static count => count.rythemcode);
        HeadPhoneCountMap = By(static count => count.headphonecode);

        Dictionary<short,
        long> By(Func<BuyCount, short> code) => counts.DistinctBy(code).ToDictionary(code, static count => count.buyCount);
    }

    /// <summary>Asks for the stocks of limited products. They arrive as a push message, not as the reply.</summary>
    public static void GetLimitedBuyCount(Action<int> callback) => Store.getLimitedBuyCount(handle => callback(handle.outcome));

    public static void GetPurchaseEvent(Action<int> callback) => Store.getPurchaseEvent((handle, events) =>
    {
        foreach (PurchaseEventStatus status in events ?? [])
            CashPurchaseEventDataControl.GetData(status.code)?.PaymentCount = status.count;
        callback(handle.outcome);
    });

    public static void GetConsumableItemCount(Action<int> callback) => Store.getConsumableItemCount((handle, tickets) =>
    {
        tickets?.ForEach(UserControl.SetTickets);
        callback(handle.outcome);
    });

    public static void GetMembership(Action<int>? callback) => Store.getMembership((handle, memberships) =>
    {
        UserControl.ClearMembershipReward();
        memberships?.ForEach(UserControl.AddMembershipReward);
        callback?.Invoke(handle.outcome);
    });

    /// <summary>Sets how often, and until when, this player can still buy each offer.</summary>
    public static void IsAvailablePopupStore(List<PopupListStoreControl.Data> dataList, Action<int> callback)
    {
        if (dataList.Count == 0)
        {
            callback((int)ResponseCode.EXCEPT);
            return;
        }

        Store.isAvailablePopupStore(
            (handle, _) => callback(handle.outcome), dataList.ConvertAll(static offer => offer.Code), (place, left) =>
        {
            if (place < dataList.Count)
            {
                dataList[place].BuyCount = left.count;
                dataList[place].EndTime = TimeExtension.MsToDateTime(left.endDate);
            }
        });
    }
}
