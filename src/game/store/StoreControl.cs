using Glimmerix.Net;
using Glimmerix.Rewards;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Stores;

public static class StoreControl
{
    /// <summary>Seconds that the list of products may take.</summary>
    public static int ReadProductTimeout { get; set; } = 20;

    public delegate Call BeginFunc(Action<Call, long?>? callback, short code, string clientVersion, Channel channel);
    public delegate Call CheckFunc(Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string receipt, Channel channel);

    public enum READ_PRODUCT_INFOS_RESULT { Ok, Except }

    /// <summary>How a purchase for real money ended.</summary>
    public enum IAP_RESULT
    {
        Ok = 0, Cancel = -21001, AlreadyReceived = -21000, NetworkExcept = -20999, InvalidPurchaseExcept = -20998, IapUnavailableExcept = -20997,
        IapStoreFailedExcept = -20996, NotImplementedExcept = -20995, ApiNotImplementedExcept = -20994, ExceededNumberOfPurchases = -20993,
        Except = -20992, IapExcept = -99999,
    }

    /// <summary>Whether there is a service that sells for real money.</summary>
    [Unbuilt]
    public static bool IapEnabled => false;

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void InAppInitialize(int timeout, Action<READ_PRODUCT_INFOS_RESULT> callback) => callback(READ_PRODUCT_INFOS_RESULT.Ok);

    [Unbuilt]
    public static void PutApiInfo(string? sku, short code, BeginFunc beginFunc, CheckFunc checkFunc) { }

    [Unbuilt]
    public static (string Symbol, string Price) GetLocalizedPriceString(string sku, double price) => ("$", $"{price}");

    [Unbuilt]
    public static void BuyMyLobbyBgIAP(LobbyBgStoreDataControl.Data data, Action<IAP_RESULT, int, string?, string?, string?, string?> callback) =>
        callback(IAP_RESULT.IapUnavailableExcept, 0, null, null, null, null);

    /// <summary>Completes a purchase that was paid for, but not received.</summary>
    [Unbuilt]
    public static void UpdateIncompleteTransaction(Action<IAP_RESULT, List<ProvideControl.Data>?> resultCallback, bool forceFinish) =>
        resultCallback(IAP_RESULT.Ok, null);

    // Each asks the server and answers 1000, or the failure's code.

    [Unbuilt]
    public static void GetPurchaseEvent(Action<int> callback) => Store.getPurchaseEvent((handle, _) => callback(handle.outcome));

    [Unbuilt]
    public static void GetBuyCount(Action<int> callback) => Store.getBuyCount((handle, _) => callback(handle.outcome));

    [Unbuilt]
    public static void GetConsumableItemCount(Action<int> callback) => Store.getConsumableItemCount((handle, tickets) =>
    {
        tickets?.ForEach(Accounts.UserControl.SetTickets);
        callback(handle.outcome);
    });

    [Unbuilt]
    public static void GetPointRewardInfo(Action<List<PointRewardInfo>> callBack, bool loginState) =>
        Store.getStoreCardPackPoint((_, points) => callBack(points), loginState);

    /// <summary>How often each limited product can still be bought; none until the store has been open.</summary>
    [Unbuilt]
    public static Dictionary<short, long>? LimitedCountMap { get; set; }

    [Unbuilt]
    public static DateTime LastCallTime { get; set; }

    [Unbuilt]
    public static long FindLimitedCount(short code) => LimitedCountMap?.GetValueOrDefault(code) ?? 0;

    /// <summary>Asks the server for the player's memberships.</summary>
    [Unbuilt]
    public static void GetMembership(Action<int>? callback) => callback?.Invoke((int)ResponseCode.OK);
}
