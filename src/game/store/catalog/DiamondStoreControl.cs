/*
 * Sells diamond packs from a timed table that leaves out rows for other devices and sales that
 * have ended. Each pack takes its bonus events from CashPurchaseEventDataControl when it is built.
 * UpdateDisplayList renews the list and then RefreshTime, which callers can compare with the clock
 * to learn when a bonus may change.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The diamonds for sale on this device.</summary>
public static partial class DiamondStoreControl
{
    public sealed class Data(DiamondStoreData row)
        : Product<DiamondStoreData>(row, Margin, AssetPathControl.PATH_FOLDER_IMAGE_STORE_DIAMOND)
    {
        public override short PaymentIcon => model.paymentIcon ?? -1;
        public string? Sku => model.sku;
        public double Price => model.price;
        public double AnalyticsPrice => model.analyticsPrice ?? 0;
        public string? CurrencyCode => model.currencyCode;
        public CashPurchaseEventDataControl.Data[] Events { get; } = CashPurchaseEventDataControl.GetDataWithDiamondCode(row.code);

        /// <summary>Returns the event that gives a bonus for the next purchase.</summary>
        public CashPurchaseEventDataControl.Data? EventAt(DateTime time) => Array.Find(Events, bonus => bonus.IsValid(time));

        public void OnPurchase(short[] eventDataCodes)
        {
            // Repeated codes count each time: 7, 7, 9 adds 2 to event 7 and 1 to event 9, if both
            // belong to this pack. A raised count can use up an event, after which EventAt passes
            // on to the next valid one.
            foreach (CashPurchaseEventDataControl.Data bonus in Events)
                bonus.PaymentCount += eventDataCodes.Count(code => code == bonus.Code);
        }
    }

    static readonly TimedTable<short, DiamondStoreData, Data> table =
        new(static row => row.IsForThisDevice() && !row.HasEnded() ? new Data(row) : null);

    public static Dictionary<short, Data> Map => table.Map;
    public static List<Data> DisplayList => table.DisplayList;

    /// <summary>When the next bonus event of a shown pack begins or ends.</summary>
    public static DateTime RefreshTime { get; private set; } = DateTime.MaxValue;

    public static void Open()
    {
        table.Open();
        UpdateDisplayList();
    }

    public static void Close() => table.Close();

    public static void UpdateDisplayList()
    {
        // This comes first, because RefreshTime is worked out from the packs in the new list.
        table.UpdateDisplayList();
        // Only future limits count: at 12:00, a term from 10:00 to 14:00 gives 14:00. The appended
        // MaxValue keeps Min from throwing when no limit is left, and then means that no change is
        // ahead.
        RefreshTime = DisplayList.SelectMany(static pack => pack.Events)
            .SelectMany(static bonus => new[] { bonus.DisplayTerm.StartAt, bonus.DisplayTerm.EndAt })
            .Where(static time => time > TimeControl.CurrentTime).Append(DateTime.MaxValue).Min();
    }
}
