/*
 * Filters the background products for the stores, prices them, sells them and reports what was
 * bought, earned or set. SortSetting stores the chosen filters in static fields and rebuilds
 * DataList from Map; the fields stay between calls, so NONE can keep one filter while another
 * changes. GetMyLobbyBgStoreItemParm turns a product into what an item draws. Game money goes
 * through buyLobbyBgItem and real money through buyLobbyBgItem_IAP, and both hand a result code to
 * their callback. Ownership is read through IsHaveBgState, so the owned backgrounds have to be
 * loaded before the have filter can tell them apart.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using static Glimmerix.Lobby.MyLobbyBgStroreItem;
using static Glimmerix.Storage.LocaleCodes;
using Cash = Glimmerix.Stores.PaymentCategoryControl.PaymentCash;
using Product = Glimmerix.Stores.LobbyBgStoreDataControl.Data;

namespace Glimmerix.Lobby;

// The list that the background stores show, and buying from it.
public static partial class MyLobbyControl
{
    public const int AllGroups = ChangeGroupAssist.NoGroup;

    const string Connecting = "08_connecting";

    /// <summary>Compared with a product's sell type by value: EVENT keeps the limited products, LIMIT those of events.</summary>
    public enum TapSortType { NORMAL, EVENT, LIMIT, ALL, NONE }
    public enum HaveSortType { ALL, HAVE, NOTHAVE, NONE }
    public enum GroupSortType { ALL, GROUP, NONE }

    static readonly NoticeTexts reward = new(STORE_BUY_CONFIRM_POP_ICON, MYLOBBY_BG_STORE_REWARD, 0, STORE_BUY_POP_BTN1);
    static TapSortType tapSortType;
    static HaveSortType haveSortType;
    static GroupSortType groupSortType;

    /// <summary>The products whose sale has started.</summary>
    public static OrderedDictionary<short, Product> Map => LobbyBgStoreDataControl.DisplayList;

    /// <summary>The products that pass the filters.</summary>
    public static List<Product> DataList { get; private set; } = [];
    public static int SelectedGroupId { get; private set; } = AllGroups;

    /// <summary>
    /// Just stores the group. DataList changes with the next SortSetting, and the group counts
    /// there if the group filter is GROUP.
    /// </summary>
    public static void SetSelectedGroupId(int code) => SelectedGroupId = code;
    public static void RefreshDisplay() => LobbyBgStoreDataControl.UpdateDisplay();
    public static Product? FindBgStoreData(short code) => LobbyBgStoreDataControl.Find(code);
    public static Product? FindBgStoreDataFromBgCode(short code) => LobbyBgStoreDataControl.GetStoreData(code);

    public static void SortTypeReset()
    {
        SelectedGroupId = AllGroups;
        SortSetting(TapSortType.ALL, HaveSortType.ALL, GroupSortType.ALL);
    }

    /// <summary>NONE keeps a filter as it is.</summary>
    public static List<Product> SortSetting(TapSortType tapType, HaveSortType haveType, GroupSortType groupType)
    {
        // Set before Filter runs, because the predicate reads the field. A Free product has sell
        // type 3, which none of NORMAL, EVENT and LIMIT equals, so among these choices it is
        // listed under ALL alone.
        tapSortType = tapType == TapSortType.NONE ? tapSortType : tapType;
        return Filter(static product => tapSortType == TapSortType.ALL || product.SellType == (short)tapSortType, haveType, groupType);
    }

    public static List<Product> SortSetting(short menuid, HaveSortType haveType, GroupSortType groupType) =>
        Filter(product => product.StoreMenuID == menuid, haveType, groupType);

    static List<Product> Filter(Func<Product, bool> isOfKind, HaveSortType haveType, GroupSortType groupType)
    {
        haveSortType = haveType == HaveSortType.NONE ? haveSortType : haveType;
        groupSortType = groupType == GroupSortType.NONE ? groupSortType : groupType;
        // Builds a new list in the order of Map, so a list returned earlier doesn't change.
        // Products whose background can't be found are left out. If the player owns background 7
        // but not 9, HAVE keeps the product of 7 and NOTHAVE that of 9.
        return DataList =
        [
            .. from product in Map.Values.Where(isOfKind)
               let background = LobbyBgDataControl.Find(product.LobbyBgID)
               where background != null
               where haveSortType == HaveSortType.ALL || IsHaveBgState(background.Code) == (haveSortType == HaveSortType.HAVE)
               where groupSortType == GroupSortType.ALL || background.GroupID == SelectedGroupId
               select product,
        ];
    }

    public static bool GetNewItem(short code) => !Preferences.GetBool(SeenKey(code));

    public static void SetNewItem(bool value, short code)
    {
        // True marks the product as seen, after which GetNewItem returns false for it; false
        // writes nothing.
        if (value)
            Preferences.SetBool(SeenKey(code), true);
    }

    public static void RefreshNewItem()
    {
        // Goes through Map and not DataList, so products that the filters hide are marked too.
        foreach (short code in Map.Keys)
            SetNewItem(true, code);
    }

    /// <summary>
    /// Reading and writing share this key. With another text, products already seen would count as
    /// new again.
    /// </summary>
    static string SeenKey(short code) => $"mylobby_bg_new_{code}";

    /// <summary>Name, picture and price of a product. The stores add whether the player has it.</summary>
    public static Param GetMyLobbyBgStoreItemParm(Product storeData, OPEN_TYPE openType)
    {
        // The background must exist, or reading its name below fails on null. Products from
        // DataList meet this, since Filter drops those without one.
        LobbyBgDataControl.Data background = LobbyBgDataControl.Find(storeData.LobbyBgID)!;
        var p = new Param
        {
            product = storeData,
            bgName = background.BgName, sellName = storeData.SellName,
            sku = storeData.Sku, startAt = storeData.StartAt, endAt = storeData.EndAt,
            bgPath = background.BgImageSmall, itemType = (ITEM_TYPE)storeData.SellType,
            bgColor = background.BgColor, titleColor = background.FontColor,
            leaderItem = storeData.LobbyBgID == UserControl.LeaderBackground, sellType = SELL_TYPE.Inapp, openType = openType,
        };
        // A product with a Sku keeps the sell type Inapp and gets a localized price. Without a
        // Sku, a price of 300 in diamonds gives "300", SELL_TYPE.Diamond and an icon, while a
        // price of 0 gives None, for which the item shows no price.
        if (storeData.Sku != null)
        {
            StoreControl.GetLocalizedPriceString(storeData.Sku, storeData.Price, out p.priceSymbol, out p.price);
        }
        else if (storeData.Price > 0)
        {
            Cash.TYPE cash = Cash.GetCashType(storeData.PaymentCategory);
            p.price = ((int)storeData.Price).ToCommaSeparatedStringI();
            p.sellType = cash switch
            {
                Cash.TYPE.Diamond => SELL_TYPE.Diamond,
                Cash.TYPE.RhythmPoint => SELL_TYPE.RhythmPoint,
                Cash.TYPE.QuorvaCoin => SELL_TYPE.ArenaCoin,
                _ => SELL_TYPE.Inapp,
            };
            p.cashIcon = p.sellType == SELL_TYPE.Inapp ? null : Cash.GetSprite(cash);
        }
        else
        {
            p.sellType = SELL_TYPE.None;
        }

        return p;
    }

    /// <summary>Buys a background for game money. The caller lowers the balance and loads the owned backgrounds.</summary>
    public static void buyLobbyBgItem(Action<int> callback, short code) => Store.buyLobbyBgItem(handle =>
    {
        // Spending is reported if the purchase went through and the product costs diamonds or
        // rhythm points, so a category that isn't diamonds must be rhythm points below. The
        // callback runs either way.
        if (handle.outcome.IsOk && FindBgStoreData(code) is { } product && IsPaid(product))
        {
            string spent = Cash.IsPaymentDiamond(product.PaymentCategory) ? "useDia" : "useRP";
            long price = (long)product.Price;
            TrackingControl.TrackEvent("01_economy", spent, "normal", "lobbystore", product.AnalyticsData, price, "quantity", price);
        }

        callback(handle.outcome);
    }, code);

    /// <summary>Buys a background for real money. If that fails, the player is told before the callback.</summary>
    public static void buyLobbyBgItem_IAP(Action<int> callback, Product data) =>
        StoreControl.BuyMyLobbyBgIAP(data, purchase =>
        {
            if (!purchase.IsOk)
            {
                LoadingIndicator.Complete();
                // The callback waits for the result popup. A purchase can fail although its
                // ResponseCode is OK; the callback then gets Result instead, since OK would read
                // as success.
                ViewControl.OpenInAppPurchaseResultPopup(popup: null, 0, purchase.Result, purchase.ResponseCode, _ =>
                    callback(purchase.ResponseCode.IsOk ? (int)purchase.Result : purchase.ResponseCode));
                return;
            }

            TrackGot(data, isPaid: true);
            purchase.Track(data.Sku, data.AnalyticsData, data.CurrencyCode, data.AnalyticsPrice);
            callback((int)ResponseCode.OK);
        });

    public static void OpenBgReward(Product data, Action? callback)
    {
        var p = new RewardPopup.Params { type = RewardPopup.TYPE.MyLobby, myLobbyData = LobbyBgDataControl.Find(data.LobbyBgID) };
        ViewControl.OpenPopup<RewardPopup>(reward.Into(p), (_, _) => callback?.Invoke());
        // Doesn't wait for the popup's callback. MYLOBBY_BG counts as paid here, although IsPaid
        // doesn't test for it.
        TrackGot(data, IsPaid(data) || data.PaymentCategory == PaymentCategory.MYLOBBY_BG);
    }

    static void TrackGot(Product product, bool isPaid) =>
        TrackingControl.TrackEvent(Connecting, "bgImage", product.AnalyticsData, null, Kind(isPaid), 1);

    internal static void TrackSetting(Product? product)
    {
        // Without a product the label is "Basic_BG" and the family is null. Otherwise the family
        // is the text before the first underscore: "summer_01" gives "summer".
        string? label = product is null ? "Basic_BG" : product.AnalyticsData, family = product?.AnalyticsData?.Split('_')[0];
        TrackingControl.TrackEvent(Connecting, "bgImageSetting", label, family, "quantity", 1, Kind(product != null && IsPaid(product)), 1);
    }

    /// <summary>
    /// Tests for game money alone, so buyLobbyBgItem_IAP passes isPaid: true itself.
    /// </summary>
    static bool IsPaid(Product product) =>
        Cash.IsPaymentDiamond(product.PaymentCategory) || Cash.IsPaymentRhythmPoint(product.PaymentCategory);
    static string Kind(bool isPaid) => isPaid ? "paidbg" : "freebg";
}
