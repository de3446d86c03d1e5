/*
 * Keeps the background offers meant for this device and splits them by their start into HideList
 * and DisplayList. Open fills the table, sets the lobby's new mark, collects the group ids and
 * calls UpdateDisplay. The lists don't follow the clock by themselves: IsUpdateDisplayList tells
 * when a hidden sale has started, and UpdateDisplay must then run again. The group ids are looked
 * up in LobbyBgDataControl, so its data must be there before Open.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Session;

namespace Glimmerix.Stores;

/// <summary>The offers for lobby backgrounds. They are listed from the start of their sale, and stay there after its end.</summary>
public static partial class LobbyBgStoreDataControl
{
    const int AnyDevice = -1, EveryDevice = 3;

    public sealed partial class Data(LobbyBgStoreData row) : TimedRow<LobbyBgStoreData>(row)
    {
        public int LobbyBgID => model.lobbyBgID;
        public int OrderIndex => model.orderIndex;
        public short SellType => model.sellType;
        public string SellName => model.sellName is { } code ? Say(code) : "";
        public string Description => Say(model.description);
        public double Price => model.price ?? 0;
        public string? Sku => model.sku;
        public double AnalyticsPrice => model.analyticsPrice ?? 0;
        public string? CurrencyCode => model.currencyCode;
        public bool IsLink => model.isLink ?? false;
        public short StoreMenuID => model.StoreMenuID;
        public short EventManagementID => model.eventManagementID ?? 0;
        public string? AnalyticsData => model.analyticsData;
        public bool IsNonPurchasable => model.isNonPurchasable ?? false;

        /// <summary>
        /// A missing category becomes NONE, but a number that the enum doesn't define falls back to
        /// RHYTHM_POINT.
        /// </summary>
        public PaymentCategory PaymentCategory => model.paymentCategory is not { } stored ? PaymentCategory.NONE
            : Enum.IsDefined((PaymentCategory)stored) ? (PaymentCategory)stored : PaymentCategory.RHYTHM_POINT;

        /// <summary>
        /// The start is exclusive and the end inclusive: with a term from 1000 to 2000, the sale
        /// has started at 1001 and has ended at 2000.
        /// </summary>
        public bool HasStarted => StartAt < TimeControl.CurrentTimeMs;
        /// <summary>
        /// An EndAt of 0 or less means no end, so such a sale is never over.
        /// </summary>
        public bool HasEnded => EndAt > 0 && EndAt <= TimeControl.CurrentTimeMs;
    }

    /// <summary>
    /// A row without a device counts as AnyDevice. Rows with -1 or 3 are accepted on all devices,
    /// others only if their number equals TargetDevice; null rejects the row.
    /// </summary>
    static readonly ContentTable<short, LobbyBgStoreData, Data> table = new(static row =>
        (row.targetDevice ?? AnyDevice) is AnyDevice or EveryDevice || row.targetDevice == VersionControl.TargetDevice
            ? new Data(row)
            : null);

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    /// <summary>The shown products, in their order.</summary>
    public static OrderedDictionary<short, Data> DisplayList { get; } = [];
    public static List<Data> HideList { get; private set; } = [];
    public static List<int> GroupIdList { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        // The |= keeps a mark that was set elsewhere. A product adds one only after its start, so
        // a coming sale isn't announced early.
        GameControl.MyLobbyNewMark |= table.All.Any(static product => product.HasStarted && MyLobbyControl.GetNewItem(product.Code));
        // A background that isn't found gives null, which OfType drops; Distinct then leaves one
        // entry for each group.
        GroupIdList = [.. table.All.Select(static product => LobbyBgDataControl.Find(product.LobbyBgID)?.GroupID).OfType<int>().Distinct()];
        UpdateDisplay();
    }

    public static void UpdateDisplay()
    {
        if (!IsOpened)
            return;

        // HideList is built first, because the shown list is all the rest. Asking the clock a
        // second time instead of using Except could put a sale that starts in between into both
        // lists.
        HideList = [.. table.All.Where(static product => !product.HasStarted)];
        DisplayList.Clear();
        // Products with the same OrderIndex, such as rounds of one sale, keep the table's order,
        // because OrderBy is stable.
        foreach (Data product in table.All.Except(HideList).OrderBy(static product => product.OrderIndex))
            DisplayList.Add(product.Code, product);
    }

    /// <summary>Leaves out each sale that is over and comes again: its next round takes its place in the list.</summary>
    public static List<Data> WithoutPastRounds(List<Data> products) => products.FindAll(static product =>
        !product.HasEnded || !table.Any(product, static (next, past) =>
            next.StartAt > past.StartAt && next.OrderIndex == past.OrderIndex && next.LobbyBgID == past.LobbyBgID));

    /// <summary>Whether a sale has started since the last update.</summary>
    public static bool IsUpdateDisplayList() => HideList.Exists(static product => product.HasStarted);

    public static Data? Find(short code) => table.Find(code);

    /// <summary>Returns the first product for this background.</summary>
    public static Data? GetStoreData(short code) => table.All.FirstOrDefault(product => product.LobbyBgID == code);

    /// <summary>
    /// A sale that has ended still counts here, since only its start is checked.
    /// </summary>
    public static bool CheckHasItem(short storemenuid) =>
        table.Any(storemenuid, static (product, menu) => product.StoreMenuID == menu && product.HasStarted);

    /// <summary>Whether a sale in this menu has started since <paramref name="checktime"/>, or at all if that isn't a time.</summary>
    public static bool HasNewItem(string? checktime, short storemenuid) =>
        table.Any((checktime, storemenuid), static (product, asked) => product.StoreMenuID == asked.storemenuid
            && Shelves.HasBegunSince(TimeControl.UnixMsToDateTime(product.StartAt), asked.checktime));
}
