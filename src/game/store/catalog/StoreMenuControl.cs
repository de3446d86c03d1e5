using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The store's menus and their groups. It also tells which menus have something to sell, and which have something new.</summary>
public static class StoreMenuControl
{
    public enum TAPGROUP
    {
        New0 = 0, Recommand1 = 1, Cardpack2 = 2, Diamond = 3, Select4 = 4, MyStore = 6, Lobbybg7 = 7, ArtistPack8 = 8, Inventory9 = 9,
        PopupStore = 10,
    }

    /// <summary>The codes of the menus. The device stores each menu's last visit under the name that it has here.</summary>
    public enum STORECODE
    {
        New0 = 0, Recommand100 = 100, Recommand101 = 101, Recommand102 = 102, Cardpack2000 = 2000, Cardpack2001 = 2001, Diamond = 3000,
        Rhytmpoint = 3001, Headphone = 3002, FreeDiamond = 3004, Select4000 = 4000, Select4001 = 4001, Select4002 = 4002, MyStore = 6000,
        Lobbybg7000 = 7000, Lobbybg7001 = 7001, Lobbybg7002 = 7002, ArtistPack = 8000, Inventory = 9000, PopupStore = 10000,
    }

    public sealed class Data(StoreMenuData row) : TimedRow<StoreMenuData>(row)
    {
        /// <summary>The key under which the device stores the last visit.</summary>
        internal string VisitKey { get; } = KeyOf(row.code);

        public override int Index => model.orderIndex;
        public TAPGROUP TapGroup => (TAPGROUP)model.tabGroup;
        public string TapGroupName => TextOf(model.tabGroupName);
        public string TapName => TextOf(model.tabName);
        public StorePopup.TYPE StoreType => (StorePopup.TYPE)model.storeType;
        public StoreMunuBadgeType BadgeIconType => (StoreMunuBadgeType)model.badgeIcon;
        public List<short> PointRewardIDList { get; } = WireJson.ReadCodes<short>(row.pointRewardID);

        /// <summary>Whether this menu has a free pack that the player can get now for an advert.</summary>
        public bool IsFree => (STORECODE)Code switch
        {
            STORECODE.Cardpack2000 => CardStoreControl.IsExistsFreePremiumCardPack() && ADControl.IsEnabled(ADType.PremiumCardPack),
            STORECODE.Cardpack2001 => CardStoreControl.IsExistsFreeNormalCardPack() && ADControl.IsEnabled(ADType.NormalCardPack),
            _ => false,
        };

        /// <summary>Whether the banner is shown now: the times of a menu are those of its banner.</summary>
        public bool ShowsBanner => IsDisplayed(TimeControl.CurrentTime);

        public WWWFile.DownloadPath? BannerImagePath => !ShowsBanner ? null : Shelves.Banner(
            Code, (model.bannerContentsKR, AssetPathControl.PATH_FOLDER_IMAGE_STORE_MENU_KR),
            (model.bannerContentsUS, AssetPathControl.PATH_FOLDER_IMAGE_STORE_MENU_US));

        static string TextOf(long? text) => text is { } code ? Say((int)code) : "";
    }

    static readonly ContentTable<short, StoreMenuData, Data> table = new(static row => row.unLock ? new Data(row) : null);
    static HashSet<short> withBanner = [];

    public static Dictionary<short, Data> Map => table.Map;

    /// <summary>The menus that had something to sell at the last update.</summary>
    public static List<Data> DisplayListAll { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        UpdateDisplayListAll();
    }

    public static Data? Find(short code) => Map.GetValueOrDefault(code);
    public static Data? Find(STORECODE code) => Find((short)code);

    public static Data? FirstOf(StorePopup.TYPE type)
    {
        foreach (Data menu in table.All)
        {
            if (menu.StoreType == type)
                return menu;
        }

        return null;
    }

    /// <summary>Returns the shown menus of a group, in their order.</summary>
    public static List<Data> MenusOf(TAPGROUP group) =>
        [.. DisplayListAll.Where(menu => menu.TapGroup == group).OrderBy(static menu => menu.Index)];

    /// <summary>Updates the catalogues, and then the list of menus that have something to sell.</summary>
    public static void UpdateDisplayListAll()
    {
        if (RecommendStoreControl.IsUpdateDisplayList())
            RecommendStoreControl.UpdateDisplayList();
        if (SpecialStoreControl.IsUpdateDisplayList())
            SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, small: false, parents: -1);
        LobbyBgStoreDataControl.UpdateDisplay();
        DisplayListAll = [.. table.All.Where(HasChildStoreItem)];
        withBanner = [.. table.All.Where(static menu => menu.ShowsBanner).Select(static menu => menu.Code)];
    }

    /// <summary>Whether a menu that isn't listed has something to sell now.</summary>
    public static bool IsUpdateDisplayList() =>
        table.Any(DisplayListAll, static (menu, shown) => !shown.Contains(menu) && HasChildStoreItem(menu));

    public static bool IsUpdateDisplayList_ForBanner(short code) => Find(code) is { } menu && menu.ShowsBanner != withBanner.Contains(code);

    static bool HasChildStoreItem(Data menu) => menu.StoreType switch
    {
        StorePopup.TYPE.Recommend => RecommendStoreControl.Sells(menu.Code),
        StorePopup.TYPE.CardPack => CardStoreControl.Sells(menu.Code),
        StorePopup.TYPE.Special => SpecialStoreControl.Sells(menu.Code),
        StorePopup.TYPE.BGStore => LobbyBgStoreDataControl.CheckHasItem(menu.Code),
        _ => true,
    };

    /// <summary>Whether the menu can be opened. The first menu of a store type can't if that type has nothing to sell.</summary>
    public static bool HasParentsStoreItem(Data menu) => FirstOf(menu.StoreType) != menu || menu.StoreType switch
    {
        StorePopup.TYPE.NewBanner or StorePopup.TYPE.InvenExpand or StorePopup.TYPE.MyStore => true,
        StorePopup.TYPE.Recommend => RecommendStoreControl.Sells(),
        StorePopup.TYPE.Diamond => DiamondStoreControl.DisplayList.Count > 0,
        StorePopup.TYPE.RhythmPoint => RhythmPointStoreControl.DisplayList.Count > 0,
        StorePopup.TYPE.Headphone => HeadphoneStoreControl.DisplayList.Count > 0,
        StorePopup.TYPE.FreeDiamond => FreeDiamondStoreControl.DisplayList.Count > 0,
        StorePopup.TYPE.CardPack => CardStoreControl.Sells(),
        StorePopup.TYPE.Special => SpecialStoreControl.Sells(),
        StorePopup.TYPE.BGStore => table.Any(menu.StoreType, static (one, type) => one.StoreType == type && HasChildStoreItem(one)),
        StorePopup.TYPE.ArtistPack => ArtistPackDataControl.IsOnArtistPack && ArtistStoreDataControl.IsBuyProduct(),
        _ => false,
    };

    /// <summary>Whether a menu that the player can open has something new.</summary>
    public static bool HasNewMark() => table.Any(0, static (menu, _) =>
        menu.StoreType != StorePopup.TYPE.PopupStore
        && !(menu.TapGroup == TAPGROUP.MyStore && MyStoreInfoControl.IsOver)
        && HasChildStoreItem(menu) && HasParentsStoreItem(menu) && CheckNewMark(menu.Code, onlycheck: true));

    /// <summary>Whether a menu has something new since the last visit, or was never visited.</summary>
    /// <param name="onlycheck">If false, this is stored as the last visit.</param>
    public static bool CheckNewMark(short code, bool onlycheck)
    {
        Data? menu = Find(code);
        string key = menu?.VisitKey ?? KeyOf(code), seen = Preferences.GetString(key);
        TAPGROUP group = menu?.TapGroup ?? TAPGROUP.New0;
        bool isNew = seen.Length == 0 || group switch
        {
            TAPGROUP.New0 => StoreNewsControl.HasNewItem(seen),
            TAPGROUP.Recommand1 => RecommendStoreControl.HasNewItem(seen, code),
            TAPGROUP.Cardpack2 => CardStoreControl.HasNewItem(seen, code),
            TAPGROUP.Select4 => SpecialStoreControl.HasNewItem(seen, code),
            TAPGROUP.MyStore => MyStoreInfoControl.IsNew || MyStoreInfoControl.HasOtherGoods,
            TAPGROUP.Lobbybg7 => LobbyBgStoreDataControl.HasNewItem(seen, code),
            TAPGROUP.ArtistPack8 => ArtistStoreDataControl.HasNewItem(seen, code),
            _ => false,
        };
        if (isNew && !onlycheck)
            Preferences.SetString(key, TimeControl.CurrentTime.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture));
        return isNew;
    }

    static string KeyOf(short code) => $"{(STORECODE)code}";
}
