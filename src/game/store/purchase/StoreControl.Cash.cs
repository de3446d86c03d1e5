using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Stores;

/// <summary>Purchases for real money: the server opens an order, the store takes the money, the server checks the receipt.</summary>
public static partial class StoreControl
{
    public delegate Call BeginFunc(Action<Call, long?>? callback, short code, string clientVersion, Channel channel);
    public delegate Call CheckFunc(
        Action<Call, RecentProvideWithEvents?>? callback, long purchaseObjectID, string receipt, Channel channel);

    public delegate void OnPurchaseResultCallback(Purchase purchase);

    /// <summary>The result of a purchase.</summary>
    /// <param name="ResponseCode">The server's answer about the receipt, or -1.</param>
    /// <param name="Events">The codes of the bonus events for which the server has counted the purchase.</param>
    /// <param name="HasPass">Whether the purchase has opened a premium pass, which isn't among the goods.</param>
    public sealed record Purchase(
        IAP_RESULT Result, int ResponseCode, List<ProvideControl.Data> Goods, short[] Events, bool HasPass, string TransactionId,
        string ReceiptData, string Signature)
    {
        public bool IsOk => Result == IAP_RESULT.Ok;

        /// <summary>Tells the analytics what was paid for the product.</summary>
        public void Track(string? sku, string? name, string? currency, double price) => TrackingControl.TrackPurchase(
            sku, name, currency, price, hasReceipt: !string.IsNullOrEmpty(ReceiptData) && !string.IsNullOrEmpty(Signature));
    }

    public enum READ_PRODUCT_INFOS_RESULT { Ok, Except }

    /// <summary>How a purchase for real money ended.</summary>
    public enum IAP_RESULT
    {
        Ok = 0, Cancel = -21001, AlreadyReceived = -21000, NetworkExcept = -20999, InvalidPurchaseExcept = -20998,
        IapUnavailableExcept = -20997, IapStoreFailedExcept = -20996, NotImplementedExcept = -20995, ApiNotImplementedExcept = -20994,
        ExceededNumberOfPurchases = -20993, Except = -20992, Client_Market_ReciptDecodeError = -20991, Deferred = -20990,
        IapExcept = -99999,
    }

    /// <summary>Collects what the server has granted for a purchase, or for all purchases that are resumed.</summary>
    sealed class Takings
    {
        public List<ProvideControl.Data> Goods { get; } = [];
        public List<short> Events { get; } = [];
        public bool HasPass { get; set; }

        public void Report(IAP_RESULT ret, GXP.Result result, OnPurchaseResultCallback? callback) => callback?.Invoke(new Purchase(
            ret, result.gameServerRespondeCode, Goods, [.. Events], HasPass, result.transactionId, result.purchaseData,
            result.dataSignature));
    }

    /// <summary>The call that checks a product's receipts, for purchases that are resumed.</summary>
    static readonly Dictionary<string, CheckFunc> apiInfo = [];

    /// <summary>How many seconds to wait for the list of products.</summary>
    public static int ReadProductTimeout { get; set; } = 20;

    /// <summary>Whether products can be sold for real money now.</summary>
    public static bool IapEnabled => GXP.IsAvailable;

    /// <summary>Everything that is sold for real money, with the call that checks its receipts.</summary>
    static IEnumerable<(string? Sku, double Price, CheckFunc Check)> CashProducts() =>
    [
        .. DiamondStoreControl.Map.Values.Select(static row => (row.Sku, row.Price, (CheckFunc)Store.buyDiamondCheck)),
        .. RecommendStoreControl.Map.Values.Select(static row => (row.Sku, row.Price, (CheckFunc)Store.buyRecommendItemCheck)),
        .. PopupListStoreControl.Map.Values.Select(static row => (row.Sku, row.Price, (CheckFunc)Store.buyPopupStoreCheck)),
        .. LobbyBgStoreDataControl.Map.Values.Select(static row => (row.Sku, row.Price, (CheckFunc)Store.buyLobbyBgItemCheck)),
        .. StarPassStoreControl.Map.Values.Select(static row => (row.Sku, row.Price, (CheckFunc)StarPass.buyPremiumPassCheck)),
        .. ArtistStoreDataControl.Map.Values.Where(static row => row.PaymentType == ArtistStoreDataControl.PaymentType.Cash)
            .Select(static row => (row.Sku, row.Price, (CheckFunc)Store.buyArtistPackCheck)),
    ];

    public static void InAppInitialize(int timeout, Action<READ_PRODUCT_INFOS_RESULT> callback)
    {
        apiInfo.Clear();
        foreach ((string? sku, double price, CheckFunc check) in CashProducts())
        {
            if (!string.IsNullOrEmpty(sku) && apiInfo.TryAdd(sku, check))
                GXP.PushSku(sku, price);
        }
        GXP.InAppInitialize(timeout, isExcept => callback(isExcept ? READ_PRODUCT_INFOS_RESULT.Except : READ_PRODUCT_INFOS_RESULT.Ok));
    }

    /// <summary>The price at the platform's store, or that of the game's own table if the store has none.</summary>
    public static void GetLocalizedPriceString(string? sku, double price, out string symbolText, out string priceText) =>
        (symbolText, priceText) = GXP.GetPrice(sku) is { } local
            ? (local.Symbol, local.LocalizedAmount)
            : (Say(STORE_POP_TEXT_DEFAULT_CURRENCY_SYMBOL), price.ToCommaSeparatedStringR(3));

    public static void BuyDiamond(DiamondStoreControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(Store.buyDiamondBegin, Store.buyDiamondCheck, row.Code, row.Sku, callback);

    public static void BuyPopup(PopupListStoreControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(Store.buyPopupStoreBegin, Store.buyPopupStoreCheck, row.Code, row.Sku, callback);

    public static void BuyRecommendIAP(RecommendStoreControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(Store.buyRecommendItemBegin, Store.buyRecommendItemCheck, row.Code, row.Sku, callback);

    public static void BuyMyLobbyBgIAP(LobbyBgStoreDataControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(Store.buyLobbyBgItemBegin, Store.buyLobbyBgItemCheck, row.Code, row.Sku, callback);

    public static void BuyStarPassIAP(StarPassStoreControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(StarPass.buyPremiumPassBegin, StarPass.buyPremiumPassCheck, row.Code, row.Sku, callback);

    public static void BuyArtistPackIAP(ArtistStoreDataControl.Data row, OnPurchaseResultCallback callback) =>
        IAP_StartPurchase(Store.buyArtistPackBegin, Store.buyArtistPackCheck, row.Code, row.Sku, callback);

    public static void IAP_StartPurchase(
        BeginFunc beginFunc, CheckFunc checkFunc, short code, string? sku, OnPurchaseResultCallback resultCallback)
    {
        beginFunc((handle, order) =>
        {
            var takings = new Takings();
            if (order is not >= 0 || string.IsNullOrEmpty(sku))
            {
                takings.Report((ResponseCode)handle.code switch
                {
                    ResponseCode.EXCEED_PURCHASE_PACKAGE_ITEM => IAP_RESULT.ExceededNumberOfPurchases,

                    // The last purchase of this product is still waiting for approval or delivery.
                    ResponseCode.ALREADY_PROCEEDED_TRANSACTION => IAP_RESULT.Deferred,
                    _ => IAP_RESULT.Except,
                }, new(GXP.ResultState.Fail), resultCallback);
                return;
            }

            // Some receipts don't name their order, so the device stores it under the product's name.
            Preferences.SetString(sku, $"{order}");
            Preferences.Save();
            GXP.StartPurchase(
                sku, $"{order}", (_, receipt, respond) => IAP_CallCheck(checkFunc, sku, receipt, forceFinish: false, takings, respond),
                result => takings.Report(IAP_ParseResultValue(result), result, resultCallback));
        }, code, VersionControl.VersionString, (Channel)VersionControl.TargetDevice);
    }

    /// <summary>
    /// Completes all purchases that were paid but not closed. If a product isn't in the server's catalogue any more, its purchase stays
    /// open. If the server can't be reached, the remaining purchases stay open, too.
    /// </summary>
    /// <param name="forceFinish">Whether to close purchases even in these cases.</param>
    public static void UpdateIncompleteTransaction(OnPurchaseResultCallback resultCallback, bool forceFinish)
    {
        var takings = new Takings();
        var waiting = new Queue<GXP.Delivery>(GXP.Held.Where(static purchase => apiInfo.ContainsKey(purchase.sku)));
        Next(new GXP.Result(GXP.ResultState.Success));

        void Next(GXP.Result last)
        {
            IAP_RESULT ret = last.state == GXP.ResultState.Fail_GameServer_IapSystemExcept ? IAP_RESULT.Ok : IAP_ParseResultValue(last);
            if (ret is IAP_RESULT.NetworkExcept or IAP_RESULT.Except || !waiting.TryDequeue(out GXP.Delivery? purchase))
                takings.Report(ret, last, resultCallback);
            else
                GXP.StartIncompletePurchase(
                    purchase, (sku, receipt, respond) => IAP_CallCheck(apiInfo[sku], sku, receipt, forceFinish, takings, respond), Next);
        }
    }

    static void IAP_CallCheck(
        CheckFunc checkFunc, string sku, GXP.Receipt receipt, bool forceFinish, Takings takings,
        GXP.OnResponseFromGameServerCallback respond)
    {
        long order = long.TryParse(receipt.Order ?? Preferences.GetString(sku), out long number) ? number : -1;

        // If this call fails, it shows no notice itself, since the result of the purchase does.
        checkFunc((handle, answer) =>
        {
            takings.HasPass |= handle.isSucceed && StarPassStoreControl.Map.Values.Any(pass => pass.Sku == sku);
            if (ProvideControl.CreateList(answer?.recentProvidedList) is not { } goods)
            {
                Respond(handle.code);
                return;
            }

            CardBookControl.RegistWithProvideList(goods, _ =>
            {
                takings.Goods.AddRange(goods);
                takings.Events.AddRange(answer!.effectedEvent ?? []);
                Respond(handle.code);
            }, "", ignoreGradeup: false);
        }, order, receipt.PurchaseData, (Channel)VersionControl.TargetDevice)
            .setTimer(PurchaseWait, PurchaseWait).setExternalOption(ApiExceptControl.FLAG_IGNORE);

        void Respond(int code)
        {
            GXP.Response response = IAP_ParseCheckCode(code, forceFinish);
            if (GXP.IsFinal(response))
                Preferences.DeleteKey(sku);
            respond(response, code);
        }
    }

    static GXP.Response IAP_ParseCheckCode(int responseCode, bool forceFinish) => responseCode switch
    {
        >= 0 => GXP.Response.Success,

        // These codes mean that the receipt is invalid.
        -6030 or -6019 or >= -6027 and <= -6023 => GXP.Response.InvalidPurchaseExcept,
        (int)ResponseCode.EXCEED_PURCHASE_PACKAGE_ITEM => GXP.Response.ExceededNumberOfPurchases,
        (int)ResponseCode.ALREADY_PROCEEDED_TRANSACTION => GXP.Response.DuplicateExcept,

        // The product isn't in the server's catalogue any more.
        (int)ResponseCode.NOT_AVAILABLE_PRODUCT when !forceFinish => GXP.Response.UnknownProductExcept,
        _ => forceFinish ? GXP.Response.InvalidPurchaseExcept : GXP.Response.NetworkExcept,
    };

    static IAP_RESULT IAP_ParseResultValue(GXP.Result result) => result.state switch
    {
        GXP.ResultState.Success => IAP_RESULT.Ok,
        GXP.ResultState.Canceled => IAP_RESULT.Cancel,
        GXP.ResultState.Deferred => IAP_RESULT.Deferred,
        GXP.ResultState.Fail_ReceiptDecodeError or GXP.ResultState.Fail_GameServer_Duplicated => IAP_RESULT.AlreadyReceived,
        GXP.ResultState.Fail_GameServer_NetworkExcept => IAP_RESULT.NetworkExcept,
        GXP.ResultState.Fail_GameServer_InvalidPurchaseExcept => IAP_RESULT.InvalidPurchaseExcept,
        GXP.ResultState.Fail_GameServer_IapSystemExcept => IAP_RESULT.IapExcept,
        GXP.ResultState.Fail_GameServer_ExceededNumberOfPurchases => IAP_RESULT.ExceededNumberOfPurchases,
        _ => IAP_RESULT.Except,
    };
}
