/*
 * Buys goods with the currencies of the game and keeps the local balances in step with the server.
 * Most purchases are reduced to a code and a list of prices and meet in one Buy method, which
 * checks the prices, sends the request and takes the money on success. Buy_Step2 then turns the
 * granted items into goods and enters them in the card book before the caller hears of them. Card
 * slots and gifts bring no goods back, so they have their own paths and report only a result code.
 */
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using static Glimmerix.Stores.PaymentCategoryControl;
using Call = Glimmerix.Net.Client.NetworkHandler;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Purchases and gifts for currencies of the game. A balance is checked first, and reduced when the server has accepted.</summary>
public static partial class StoreControl
{
    /// <summary>
    /// The request is returned so that the caller can still set its timer. The server's list of
    /// granted items may be null.
    /// </summary>
    public delegate Call buyFunc(Action<Call, List<RecentProvide>?>? callback, short code);
    public delegate Call sendFunc(Action<Call>? callback, short code, long targetUserObjectID, string description);
    public delegate void OnBuyCallback(int result, List<ProvideControl.Data>? provideList);

    /// <summary>
    /// Seconds that a purchase request may take, passed for both values of setTimer.
    /// </summary>
    const float PurchaseWait = 60;

    public static void BuyRhythmPoint(RhythmPointStoreControl.Data row, OnBuyCallback callback) => Buy(Store.buyRhythmPoint, row, callback);
    public static void BuyHeadphone(HeadphoneStoreControl.Data row, OnBuyCallback callback) => Buy(Store.buyHeadphone, row, callback);
    public static void BuyCardPack(CardStoreControl.Data row, OnBuyCallback callback) => Buy(Store.buyCardPack, row, callback);

    public static void BuyRecommend(RecommendStoreControl.Data row, OnBuyCallback callback) =>
        Buy(Store.buyRecommendItem, row.Code, [(row.GetBuyPaymentCashType(), row.WholePrice)], callback);

    /// <summary>
    /// A special item can cost several currencies at once. Each pair becomes one price in the list,
    /// and all of them are charged when the purchase succeeds.
    /// </summary>
    public static void BuySpecial(SpecialStoreControl.Data row, OnBuyCallback callback) =>
        Buy(Store.buySpecialItem, row.Code, Array.ConvertAll(row.Prices, static pair => (GetCashType(pair.Payment), pair.Price)), callback);

    public static CashType CurrencyOf(ArtistStoreDataControl.Data row) => row.PaymentType switch
    {
        ArtistStoreDataControl.PaymentType.Dia => CashType.Diamond,
        ArtistStoreDataControl.PaymentType.RhythmPoint => CashType.RhythmPoint,
        ArtistStoreDataControl.PaymentType.ArenaCoin => CashType.ArenaCoin,
        ArtistStoreDataControl.PaymentType.QuorvaCoin => CashType.QuorvaCoin,
        _ => CashType.NONE,
    };

    public static void BuyArtistPack(ArtistStoreDataControl.Data row, OnBuyCallback callback)
    {
        // A payment type that CurrencyOf doesn't know ends here with EXCEPT, before any request is
        // sent.
        CashType currency = CurrencyOf(row);
        if (currency == CashType.NONE)
            callback((int)ResponseCode.EXCEPT, null);
        else
            Buy(Store.buyArtistPack, row.Code, [(currency, (int)row.Price)], callback);
    }

    /// <summary>Buys the next step of card slots. The server knows which one that is.</summary>
    public static void BuyCardInvenExpand(CardInvenExpandStoreControl.Data data, Action<int> callback) => Store.buyInvenExpand(handle =>
    {
        // Balance and slots change only if the request succeeded and the row really sells card
        // slots. The outcome is reported in either case.
        if (handle.isSucceed && data.PaymentCat == PaymentCategory.CARD_INVENTORY_EXPAND)
        {
            UserControl.DecreaseDiamond(data.Price);
            UserControl.CardInvenExpandCount += data.Slots;
            // HasRoomFor compares with this maximum, so the new slots count at once. A maximum of
            // 200 and a step of 10 give 210.
            UserControl.CardInvenMaxCount += data.Slots;
        }
        callback(handle.outcome);
    }).setTimer(PurchaseWait, PurchaseWait);

    /// <summary>Gets the card that the player has chosen for a ticket.</summary>
    public static void getSelectCardItem(OnBuyCallback callback, long storeCode, int cardCode) =>
        Store.getSelectCardItem((handle, granted) => Buy_Step2(handle, granted, callback), storeCode, cardCode);

    /// <summary>Sends a gift. It is always paid in diamonds.</summary>
    public static void Send(sendFunc func, short code, int price, long targetUserObjectID, string description, Action<int> callback)
    {
        if (UserControl.Diamond < price)
        {
            (Client.diamondPaid, Client.diamondFree) = (UserControl.PaidDiamond, UserControl.FreeDiamond);
            // The gift is refused locally and func isn't called, so nothing is sent or charged.
            callback((int)ResponseCode.NOT_ENOUGH_DIAMOND);
            return;
        }

        func(handle =>
        {
            if (handle.isSucceed)
                UserControl.DecreaseDiamond(price);
            callback(handle.outcome);
        }, code, targetUserObjectID, description).setTimer(PurchaseWait, PurchaseWait);
    }

    /// <summary>The currency of a special item's price.</summary>
    public static CashType GetCashType(PaymentCategory payment) =>
        PaymentCash.GetCashType(payment) is var type and not CashType.NONE ? type : CashType.Diamond;

    /// <summary>Returns 1000 if the player can pay, or else the code that says which currency is short.</summary>
    public static int CheckCash(CashType type, int price) => (int)(PaymentCash.CashCountCheck(type, price) ? ResponseCode.OK : type switch
    {
        CashType.Diamond => ResponseCode.NOT_ENOUGH_DIAMOND,
        CashType.RhythmPoint => ResponseCode.NOT_ENOUGH_RHYTHM_POINT,
        _ => ResponseCode.NOT_ENOUGH_QUORVACOIN,
    });

    /// <summary>
    /// Repeats in the client what the server has charged, so it belongs after an accepted purchase.
    /// It doesn't compare the price with the balance itself.
    /// </summary>
    public static void DecreaseCash(CashType type, int price) => _ = type switch
    {
        CashType.Diamond => UserControl.DecreaseDiamond(price),
        CashType.RhythmPoint => UserControl.DecreaseRhythmPoint(price),
        CashType.QuorvaCoin => UserControl.DecreaseQuorvaCoin(price),
        _ => false,
    };

    /// <summary>
    /// Filling the last slot is allowed. With 195 cards and a maximum of 200, 5 more fit and 6
    /// don't.
    /// </summary>
    public static bool HasRoomFor(int cards) => cards + InventoryControl.CardMapCount <= UserControl.CardInvenMaxCount;

    /// <summary>Reports to the analytics what the player has spent.</summary>
    public static void TrackSpending(CashType type, int price, string parameter, string? goods) => TrackingControl.TrackEvent(
        TrackingControl.Economy,
        type switch
        {
            CashType.Diamond => "useDia",
            CashType.RhythmPoint => "useRP",
            CashType.QuorvaCoin => "useQuorvaCoin",
            CashType.ArenaCoin => "useArenacoin",
            _ => "unknown",
        },
        parameter, null, "quantity", price, goods, price);

    static void Buy(buyFunc func, IPack pack, OnBuyCallback callback) =>
        Buy(func, pack.Code, [(pack.GetBuyPaymentCashType(), pack.Price)], callback);

    /// <summary>
    /// The common path of the purchases with prices. The callback gets a shortage at once, or else
    /// the result after the server's answer.
    /// </summary>
    static void Buy(buyFunc func, short code, (CashType Type, int Price)[] prices, OnBuyCallback callback)
    {
        // Takes the first price that the player can't pay, in list order, or OK if there is none.
        // If the diamonds suffice but the rhythm points don't, the result is
        // NOT_ENOUGH_RHYTHM_POINT.
        int shortage = prices.Select(static pair => CheckCash(pair.Type, pair.Price))
            .FirstOrDefault(static result => !result.IsOk, (int)ResponseCode.OK);
        if (!shortage.IsOk)
        {
            callback(shortage, null);
            return;
        }

        func((handle, granted) =>
        {
            // A failed request loops over an empty list, so nothing is taken. The balance is
            // reduced before Buy_Step2, so the caller's callback already sees the new one.
            foreach ((CashType type, int price) in handle.isSucceed ? prices : [])
                DecreaseCash(type, price);
            Buy_Step2(handle, granted, callback);
        }, code).setTimer(PurchaseWait, PurchaseWait);
    }

    /// <summary>
    /// Also finishes claims of point rewards and ticket cards, which cost nothing here. It
    /// therefore leaves the balances alone.
    /// </summary>
    static void Buy_Step2(Call handle, List<RecentProvide>? granted, OnBuyCallback callback)
    {
        if (!handle.isSucceed)
        {
            // Null goods mark a refused request, and the card book stays untouched.
            callback(handle.code, null);
            return;
        }

        List<ProvideControl.Data>? goods = ProvideControl.CreateList(granted);
        // The callback waits for the card book, and the result it gets is the one of this
        // registration, not of the purchase. Goods can therefore arrive together with a result
        // that isn't OK, so callers must look at both.
        CardBookControl.RegistWithProvideList(goods, result => callback(result, goods), "", ignoreGradeup: false);
    }
}
