using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>The packages that the store recommends on this device, for real money or for that of the game.</summary>
public static partial class RecommendStoreControl
{
    /// <summary>Values of <see cref="Data.SellType"/>: all players share a limited stock, or it is sold for real money.</summary>
    public const int SoldFromStock = 1, SoldForCash = 2;

    public sealed class Data(RecommendStoreData row, bool passAddPath)
        : Product<RecommendStoreData>(row, 0, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND, passAddPath: passAddPath)
    {
        readonly LanguageImage descriptionImage =
            new(row.descriptionImage, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND, row.code, after: "_s_d");

        /// <summary>If there are codes here, the package is offered only after one of those packages was bought.</summary>
        public List<short> LinkCodes { get; } = WireJson.ReadCodes<short>(row.linkData);

        public override short PaymentIcon => model.paymentIcon ?? -1;
        public override bool OneDaySell => model.onedaySell ?? false;
        public string Description => model.description == 0 ? "" : Say(model.description);
        public short DescriptionType => model.descriptionType;
        public WWWFile.DownloadPath? DescriptionImagePath => descriptionImage.Path;

        /// <summary>For a membership: the code of the kind of packs after which it is named.</summary>
        public int ProductCode => model.product ?? 0;

        public PaymentCategory PaymentCat => model.paymentCategory ?? PaymentCategory.CARD_PACK_SPECIAL;
        public short SellType => model.sellType;
        public short TotalBuyCount => model.totalBuyCount ?? 0;

        /// <summary>False if all players share a stock and nothing is left of it.</summary>
        public bool IsInStock => SellType != SoldFromStock || StoreControl.FindLimitedCount(Code) > 0;

        public string? Sku => model.sku?.Trim();
        public bool IsForCash => SellType == SoldForCash || !string.IsNullOrEmpty(Sku);
        public double Price => model.price;

        /// <summary>The price in a currency of the game, rounded to a whole number.</summary>
        public int WholePrice => (int)Math.Floor(Price + 0.5);

        public double AnalyticsPrice => model.analyticsPrice ?? 0;
        public string CurrencyCode => model.currencyCode ?? "";
        public short PointRewardCode => model.pointReward ?? -1;
        public int GetPoint => model.getPoint ?? 0;

        /// <summary>Whether the package has live-theme goods and the player already owns all of them.</summary>
        public bool IsAllHave => LiveThemeGoods() is [_, ..] kinds && kinds.All(static kind => kind.Owned == kind.All);

        /// <summary>A line for each kind of live-theme goods of which the player owns some already.</summary>
        public List<string> DuplicateText =>
            [.. LiveThemeGoods().Where(static kind => kind.Owned > 0).Select(static kind => LocaleText.Fill(kind.Text, kind.Owned))];

        public CashType GetBuyPaymentCashType() =>
            ProvidableItemControl.ProvidableCash.GetProvidableCashType(model.paymentType) == CashType.Diamond
                ? CashType.Diamond
                : CashType.RhythmPoint;

        public override bool IsDisplayed(DateTime now) =>
            base.IsDisplayed(now) && (LinkCodes.Count == 0 || LinkCodes.Exists(static code => StoreControl.FindCount(code) > 0));

        (int Text, int Owned, int All)[] LiveThemeGoods()
        {
            if (model.liveThemePackageID is not { } code || LiveThemePackageDataControl.Find(code) is not { } package)
                return [];

            return
            [
                Count(LIVE_THEME_CARD_COUNT_TEXT, package.LiveThemeCardList,
                static card => LiveThemeControl.FindToThemeCardItem(card) != null),
                Count(LIVE_THEME_SOUND_COUNT_TEXT, package.LiveThemeSoundList, LiveThemeControl.CheckLiveThemeSound),
                Count(LIVE_THEME_LIVE_PHOTO_COUNT_TEXT, package.LiveThemeLivePhotoList, LiveThemeControl.CheckLiveThemeLivePhoto),
            ];

            static (int, int, int) Count(int text, List<short> codes, Func<short, bool> isOwned) =>
                (text, codes.Count(isOwned), codes.Count);
        }
    }

    static readonly TimedTable<short, RecommendStoreData, Data> table =
        new(static row => row.IsForThisDevice() ? new Data(row, passAddPath: row.HasEnded()) : null);
    static DateTime lastUpdateTime;

    /// <summary>All packages, including those whose sale has ended.</summary>
    public static Dictionary<short, Data> Map => table.Map;

    public static List<Data> DisplayList => table.DisplayList;

    /// <summary>The version of this table.</summary>
    public static int Version
    {
        get => table.IsOpened ? field : -1;
        set => field = table.IsOpened ? value : field;
    }

    public static void Open()
    {
        table.Open();
        lastUpdateTime = TimeControl.CurrentTime;
    }

    public static void Close() => table.Close();

    /// <summary>Updates the list of packages that this player can buy now.</summary>
    public static void UpdateDisplayList() => table.UpdateDisplayList();

    public static bool IsUpdateDisplayList() => Shelves.IsStale(DisplayList, table.HideList);

    /// <summary>Returns true once a day if a package on sale has a daily limit, so that the counts are fetched again.</summary>
    public static bool IsUpdateBuyCount() =>
        DisplayList.Exists(static offer => offer.OneDaySell) && TimeControl.HasDayTurned(ref lastUpdateTime);

    /// <summary>Whether anything is on sale now, in all menus or in one.</summary>
    public static bool Sells(short? menu = null) => table.Any(menu, static (offer, menu) => IsOnSale(offer, menu));

    public static bool HasNewItem(string? checktime, short storemenuid) => table.Any((checktime, storemenuid), static (offer, asked) =>
        IsOnSale(offer, asked.storemenuid) && Shelves.HasBegunSince(offer.DisplayTerm.StartAt, asked.checktime));

    static bool IsOnSale(Data offer, short? menu) =>
        (menu == null || menu == offer.StoreMenuID) && offer.IsDisplayed(TimeControl.CurrentTime);
}
