using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>
/// Connects the game with the platform's store, which takes the money. It starts one purchase at a time. Each paid purchase is held until
/// the game server has given a final answer about its receipt. Only then is the store told to close it.
/// </summary>
public static partial class GXP
{
    static readonly Dictionary<string, double> skuList = [];
    static readonly Dictionary<string, PriceInfo> priceMap = [];
    static readonly List<Delivery> held = [];

    static PracticeStore? store;
    static Running? running;

    sealed class Running(string sku, string? order, OnRequestToGameServerCallback request, OnCloseCallback close)
    {
        public string Sku => sku;
        public string? Order => order;
        public OnRequestToGameServerCallback Request => request;
        public OnCloseCallback Close => close;
        public bool IsDelivered { get; set; }
    }

    public static bool IsOpened { get; private set; }
    public static bool IsAvailable => IsOpened && store?.Customer == Client.userObjectID;
    public static bool IsRunning => running != null;

    /// <summary>Whether there are purchases that were paid but not closed.</summary>
    public static bool IsUncompletedProduct => held.Count > 0;

    public static IReadOnlyList<Delivery> Held => held;

    public static void Open() => IsOpened = true;

    /// <summary>Open purchases stay open at the platform's store. It delivers them again at the next start.</summary>
    public static void Close() => (IsOpened, running, store) = (false, null, null);

    /// <summary>Adds a product. If several rows sell the same one, the price of the first row is used.</summary>
    public static void PushSku(string? sku, double price)
    {
        if (!string.IsNullOrEmpty(sku))
            skuList.TryAdd(sku, price);
    }

    /// <summary>The price of a product in the game's own table.</summary>
    public static double? GetLocalPrice(string sku)
    {
        if (skuList.TryGetValue(sku, out double price))
            return price;

        DebugX.LogError("로컬 가격 정보 없음");
        return null;
    }

    public static PriceInfo? GetPrice(string? sku) => sku == null ? null : priceMap.GetValueOrDefault(sku);

    /// <param name="timer">How many seconds to wait for the store's answer.</param>
    /// <param name="callback">Gets whether the start has failed.</param>
    public static void InAppInitialize(float timer, Action<bool>? callback)
    {
        if (IsAvailable)
        {
            callback?.Invoke(false);
            return;
        }

        store = null;
        held.Clear();
        priceMap.Clear();
        var starting = new PracticeStore(ProcessPurchase, OnPurchaseFailed);
        starting.Start(skuList.Keys, timer, prices =>
        {
            foreach (PracticeStore.Price price in prices ?? [])
                priceMap[price.sku] = new PriceInfo(price.sku, price.text, price.amount, GetLocalPrice(price.sku) ?? 0, price.currency);
            store = prices == null ? null : starting;
            callback?.Invoke(prices == null);
        });
    }

    /// <param name="storeAuthToken">Identifies this purchase. The receipt contains it, too.</param>
    public static void StartPurchase(
        string sku, string storeAuthToken, OnRequestToGameServerCallback requestCallback, OnCloseCallback closeCallback)
    {
        if (!IsAvailable || IsRunning)
        {
            closeCallback(new Result(ResultState.Fail));
            return;
        }

        running = new Running(sku, storeAuthToken, requestCallback, closeCallback);
        store!.Purchase(sku, GetPrice(sku)?.CurrencyString ?? "", storeAuthToken);
    }

    /// <summary>Completes a purchase that is held. It is also closed when the server refuses it for good.</summary>
    public static void StartIncompletePurchase(
        Delivery purchase, OnRequestToGameServerCallback requestCallback, OnCloseCallback closeCallback)
    {
        if (!IsAvailable || IsRunning)
            closeCallback(new Result(ResultState.Fail));
        else
            Complete(running = new Running(purchase.sku, order: null, requestCallback, closeCallback), purchase);
    }

    static void ProcessPurchase(Delivery purchase)
    {
        if (!held.Exists(other => other.transactionID == purchase.transactionID))
            held.Add(purchase);

        // A purchase with another order is held until StartIncompletePurchase. If it names no order, it counts as the running one.
        if (running is { IsDelivered: false } own && own.Sku == purchase.sku && (purchase.Read().Order ?? own.Order) == own.Order)
            Complete(own, purchase);
    }

    static void Complete(Running own, Delivery purchase)
    {
        own.IsDelivered = true;
        Receipt receipt = purchase.Read();
        own.Request(purchase.sku, receipt, (response, code) =>
        {
            if (running != own)
                return;

            bool isResumed = own.Order == null;
            if (response == Response.Success || isResumed && IsFinal(response))
            {
                store!.Confirm(purchase.transactionID);
                held.RemoveAll(other => other.transactionID == purchase.transactionID);
            }
            End(new Result(StateOf(response), code, purchase.transactionID, receipt.PurchaseData, receipt.Signature));
        });
    }

    /// <summary>Whether the server's answer is final, so that asking again would change nothing.</summary>
    public static bool IsFinal(Response response) => response is not (Response.NetworkExcept or Response.UnknownProductExcept);

    static void OnPurchaseFailed(ResultState state) => End(new Result(state));

    static void End(Result result)
    {
        OnCloseCallback? close = running?.Close;
        running = null;
        close?.Invoke(result);
    }

    static ResultState StateOf(Response response) => response switch
    {
        Response.Success => ResultState.Success,
        Response.NetworkExcept => ResultState.Fail_GameServer_NetworkExcept,
        Response.InvalidPurchaseExcept => ResultState.Fail_GameServer_InvalidPurchaseExcept,
        Response.DuplicateExcept => ResultState.Fail_GameServer_Duplicated,
        Response.ExceededNumberOfPurchases => ResultState.Fail_GameServer_ExceededNumberOfPurchases,
        _ => ResultState.Fail_GameServer_IapSystemExcept,
    };
}
