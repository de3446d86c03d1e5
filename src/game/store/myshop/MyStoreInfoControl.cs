using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>The times when there is a personal shop, the player's list of goods, and when that has to be fetched again.</summary>
public static class MyStoreInfoControl
{
    public sealed class Data(MyStoreInfoData row) : TimedRow<MyStoreInfoData>(row)
    {
        public sealed record ResetPagePrice(short ResetPaymentType, short ResetIcon, int ResetPrice);

        readonly ResetPagePrice[] pageReset =
        [
            new(row.resetPaymentType1, row.icon1, row.resetPrice1), new(row.resetPaymentType2, row.icon2, row.resetPrice2),
            new(row.resetPaymentType3, row.icon3, row.resetPrice3), new(row.resetPaymentType4, row.icon4, row.resetPrice4),
            new(row.resetPaymentType5, row.icon5, row.resetPrice5),
        ];

        /// <summary>The player's list. Null until it was fetched.</summary>
        public MyStoreInfo? info { get; internal set; }

        public short Resetlimited => model.resetlimited;
        public string DescLocale => Say((int)model.descLocale);
        public DateTime EndTime => DisplayTerm.EndAt;
        public bool IsUnlimited => model.timeEndAt == null;

        /// <summary>Returns the price of the next renewal. After the last price in the table, that one stays.</summary>
        public ResetPagePrice GetResetPagePrice(int refreshCount) => pageReset[Math.Clamp(refreshCount, 0, pageReset.Length - 1)];

        public int RemainCount() => Resetlimited - (info?.resetCount ?? 0);
    }

    const int NoShop = (int)ResponseCode.NOT_AVAILABLE_MYSTORE;

    static readonly ContentTable<short, MyStoreInfoData, Data> table = new(static row => new Data(row));

    public static Data? DisplayData { get; private set; }

    /// <summary>When the list changes for free. If this isn't set, it counts as due.</summary>
    public static DateTime RefreshTime { get; private set; }

    /// <summary>From this time until the free change, the player can't buy a renewal.</summary>
    public static DateTime UnableRefreshTime { get; private set; }

    public static DateTime NextEventRefreshTime { get; private set; }
    public static bool IsNew { get; set; } = true;

    /// <summary>Whether a shop that the player had a list for has closed, and no other one has opened.</summary>
    public static bool IsSellTimeEndPopup { get; private set; }

    static DateTime Now => TimeControl.CurrentTime;

    public static void Open()
    {
        table.Open();
        Display(Running());
    }

    public static void Close()
    {
        table.Close();
        DisplayDataInit();
    }

    public static void DisplayDataInit()
    {
        DisplayData = null;
        RefreshTime = default;
        UnableRefreshTime = default;
    }

    public static void SetSellTimeEnd()
    {
        IsSellTimeEndPopup = false;
        UserControl.ProgressMyStoreCode = -1;
        UserControl.MyStoreRefreshTime = default;
    }

    public static bool IsSellEndTime() => DisplayData?.IsDisplayed(Now) == false;
    public static bool IsSellEndTimeNewCheck() => DisplayData == null || IsSellEndTime();
    public static bool IsItemRefreshTime(DateTime time) => DisplayData != null && time - RefreshTime > TimeControl.ResetMargin;

    /// <summary>Whether the server has other goods than those that the player has seen.</summary>
    public static bool HasOtherGoods => IsSellNextEvent() || IsItemRefreshTime(Now) && !IsSellEndTime();

    /// <summary>Whether no personal shop is open. One that has just begun counts as open.</summary>
    public static bool IsOver => IsSellEndTimeNewCheck() && !IsSellNextEvent();

    public static bool IsSellNextEvent() => NextEventRefreshTime != default && NextEventRefreshTime <= Now;

    /// <summary>Fetches the player's list of goods.</summary>
    public static void GetMyStoreInfo(Action<int> callback)
    {
        RefreshTime = default;
        if ((DisplayData == null || IsSellNextEvent()) && !SetDisplayData(Running()))
        {
            callback(NoShop);
            return;
        }

        Store.getMyStoreInfo((handle, info) =>
        {
            if (info == null)
            {
                if (handle.code == NoShop)
                    DisplayData = null;
                callback(handle.outcome);
            }
            else if (DisplayData?.Code != info.infoDataCode && !SetDisplayData(table.Map.GetValueOrDefault(info.infoDataCode)))
            {
                callback(NoShop);
            }
            else
            {
                Keep(DisplayData!, info);
                callback(handle.outcome);
            }
        });
    }

    /// <summary>Renews the list of goods, for which the player pays.</summary>
    public static void ResetMyStoreList(Action<int> callback)
    {
        if (DisplayData?.info is not { } info)
        {
            callback((int)ResponseCode.NOT_AVAILABLE_MYSTORE_RESET);
            return;
        }

        Store.resetMyStoreList((handle, renewed) =>
        {
            if (renewed != null)
            {
                info.resetCount++;
                info.storeList = renewed.storeList;
                MarkNew();
            }
            callback(handle.outcome);
        }, info.resetCount);
    }

    public static void BuyMyStore(MyStoreInfo.MyStore entry, Action<int, List<RecentProvide>?> callback) =>
        Store.buyMyStore((handle, granted) => callback(handle.outcome, granted), entry.objectID);

    static Data? Running() => table.All.LastOrDefault(static period => period.IsDisplayed(Now));

    static bool SetDisplayData(Data? period)
    {
        Display(period);
        IsSellTimeEndPopup |= period == null && UserControl.ProgressMyStoreCode != -1;
        return period != null;
    }

    static void Display(Data? period)
    {
        DisplayDataInit();
        DisplayData = period;
        NextEventRefreshTime = table.All.Where(other => other != period && other.DisplayTerm.IsFuture(Now))
            .Select(static other => other.DisplayTerm.StartAt).DefaultIfEmpty().Min();
    }

    static void Keep(Data period, MyStoreInfo info)
    {
        info.storeList = [.. (info.storeList ?? []).OrderBy(static entry => entry.goodsType == (short)MYSTORE_GOODS_TYPE.RandomBox)];
        period.info = info;

        IsNew = UserControl.ProgressMyStoreCode != period.Code || UserControl.MyStoreRefreshTime.Date != Now.Date;
        UserControl.ProgressMyStoreCode = period.Code;
        if (IsNew)
            MarkNew();

        DateTime midnight = Now.Date.AddDays(1);
        RefreshTime = period.EndTime < midnight ? period.EndTime : midnight;
        UnableRefreshTime = RefreshTime.AddMinutes(-1);
    }

    static void MarkNew()
    {
        IsNew = true;
        UserControl.MyStoreRefreshTime = Now;
        Preferences.DeleteKey(nameof(StoreMenuControl.STORECODE.MyStore));
    }
}
