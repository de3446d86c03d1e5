using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Tickets, changers and materials. Some of them cost two currencies.</summary>
public static partial class SpecialStoreControl
{
    public sealed class Data(SpecialStoreData row) : Product<SpecialStoreData>(
        row, 0, AssetPathControl.PATH_FOLDER_IMAGE_STORE_QUORVA_COIN, AssetPathControl.PATH_FOLDER_IMAGE_STORE_SPECIAL)
    {
        public override short PaymentIcon => model.paymentIcon1 ?? -1;
        public short PaymentIcon2 => model.paymentIcon2 ?? -1;
        public override bool OneDaySell => model.onedaySell ?? false;
        public PaymentCategory PaymentCat => model.paymentCategory;
        public int ItemDetailCode => model.itemDetailCode ?? 0;
        public short Quantity => model.quantity ?? 0;
        public short BonusQuantity => model.bonusQuantity ?? 0;
        public short ParentsID => model.parentsID ?? NoParent;
        public string Description => model.description is { } text ? Say(text) : "";

        /// <summary>The player has to pay all of these.</summary>
        public (PaymentCategory Payment, int Price)[] Prices { get; } =
        [
            .. new[] { (Payment: row.payment1, Price: row.price1), (Payment: row.payment2, Price: row.price2) }
                .Where(static pair => pair is (not null, not null))
                .Select(static pair => ((PaymentCategory)pair.Payment!.Value, pair.Price!.Value)),
        ];
    }

    const short NoParent = -1;

    static readonly TimedTable<short, SpecialStoreData, Data> table = new(static row => new Data(row));
    static DateTime lastUpdateTime;

    /// <summary>The items on sale in the chosen category, without those that belong to a parent item.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    /// <summary>The items on sale in the chosen category, including those that belong to a parent item.</summary>
    public static List<Data> DisplayListAll { get; private set; } = [];

    public static List<Data> HideList { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        lastUpdateTime = TimeControl.CurrentTime;
        UpdateDisplayList(PaymentCategory.MAX, small: false, NoParent);
    }

    public static void Close()
    {
        table.Close();
        DisplayList = [];
        DisplayListAll = [];
        HideList = [];
    }

    /// <param name="onlyCategory">The category to list, or <see cref="PaymentCategory.MAX"/> for all.</param>
    /// <param name="small">Whether <see cref="DisplayList"/> includes the items that belong to <paramref name="parents"/>.</param>
    public static void UpdateDisplayList(PaymentCategory onlyCategory, bool small, int parents)
    {
        table.UpdateDisplayList();
        DisplayListAll = table.DisplayList.FindAll(IsWanted);
        HideList = table.HideList.FindAll(IsWanted);
        DisplayList = DisplayListAll.FindAll(item => item.ParentsID == NoParent || small && item.ParentsID == parents);

        bool IsWanted(Data item) => onlyCategory == PaymentCategory.MAX || item.PaymentCat == onlyCategory;
    }

    public static bool IsUpdateDisplayList() => Shelves.IsStale(DisplayList, HideList);

    /// <summary>Returns true once a day if an item on sale has a daily limit, so that the counts are fetched again.</summary>
    public static bool IsUpdateBuyCount() =>
        DisplayListAll.Exists(static item => item.OneDaySell) && TimeControl.HasDayTurned(ref lastUpdateTime);

    /// <summary>Whether anything is on sale now, in all menus or in one.</summary>
    public static bool Sells(short? menu = null) => table.Any(menu, static (item, menu) => IsOnSale(item, menu));

    public static bool HasNewItem(string? checktime, short storemenuid) => table.Any((checktime, storemenuid), static (item, asked) =>
        IsOnSale(item, asked.storemenuid) && Shelves.HasBegunSince(item.DisplayTerm.StartAt, asked.checktime));

    static bool IsOnSale(Data item, short? menu) =>
        item.ParentsID == NoParent && (menu == null || menu == item.StoreMenuID) && item.IsDisplayed(TimeControl.CurrentTime);
}
