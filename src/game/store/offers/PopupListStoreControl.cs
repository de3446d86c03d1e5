using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The offers that come up by themselves: some for everybody, some for new and returning players.</summary>
public static class PopupListStoreControl
{
    public sealed class Data(PopupStoreData row) : TimedRow<PopupStoreData>(row, marginSeconds: 5)
    {
        // The special items use the same folder, but their files end in "_s".
        readonly LanguageImage image =
            new LanguageImage(row.productImage, AssetPathControl.PATH_FOLDER_IMAGE_STORE_SPECIAL, row.code).Queued();

        /// <summary>How often this player can still buy it, and until when. The server sends both.</summary>
        public int BuyCount { get; set; }
        public DateTime EndTime { get; set; }

        public string? Sku => model.sku;
        public double Price => model.price;
        public double AnalyticsPrice => model.analyticsPrice ?? 0;
        public string? AnalyticsData => model.analyticsData;
        public string? CurrencyCode => model.currencyCode;
        public short TotalBuyCount => model.buyCount;
        public bool OneDaySell => model.onedaySell ?? false;
        public AttendanceType UserCheck => (AttendanceType)model.userCheck;
        public int Subject => model.subject;
        public int Description => model.description;
        public string DetailDescription => Say(model.detailDescription);
        public bool IsPeriod => model.timeEndAt != null;
        public bool IsAvailable => BuyCount > 0;
        public WWWFile.DownloadPath? ProductImagePath => image.Path;
    }

    public const string DAYCHECK_KEY = "Close_AutoPopupStore", NEWANDCOMEBACK_DAYCHECK_KEY = "Close_NewAndComeback_AutoPopupStore";

    static readonly TimedTable<short, PopupStoreData, Data> table =
        new(static row => row.IsForThisDevice() && !row.HasEnded() ? new Data(row) : null);

    public static Dictionary<short, Data> Map => table.Map;
    public static bool OneDaySellAvailable => table.All.Any(static offer => offer.OneDaySell);

    /// <summary>The offers for which the server is asked whether the player can buy them.</summary>
    public static List<Data> OpenDataList => table.DisplayList;

    public static List<Data> EventPopupStoreList => OpenDataList.FindAll(static offer => offer.UserCheck == AttendanceType.NONE);

    public static List<Data> NewAndComebackPopupStoreList => OpenDataList.FindAll(static offer =>
        offer.UserCheck is AttendanceType.NEWBIE or AttendanceType.COMEBACK && (int)offer.UserCheck == UserControl.UserType);

    /// <summary>Whether an offer was bought since the list was opened. The code that opens the list resets it.</summary>
    public static bool IsBuy { get; set; }

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static void GetDisplayList() =>
        table.UpdateDisplayList(static (offer, now) => offer.IsDisplayed(now) && offer.TotalBuyCount > 0);

    /// <summary>Whether the player has hidden a page for today.</summary>
    public static bool SameTodayCheck(AttendanceType page) => !table.IsOpened || UserControl.SameDayCheck(KeyOf(page));

    public static void TodayCheckSave(AttendanceType page)
    {
        if (page != AttendanceType.PLAYTIME)
            UserControl.SaveDayCheck(KeyOf(page));
    }

    /// <summary>Whether anything is left to buy.</summary>
    public static bool IsBuyCountCheck()
    {
        GetDisplayList();
        return EventPopupStoreList.Concat(NewAndComebackPopupStoreList).Any(static offer => offer.IsAvailable);
    }

    static string KeyOf(AttendanceType page) => page == AttendanceType.NONE ? DAYCHECK_KEY : NEWANDCOMEBACK_DAYCHECK_KEY;
}
