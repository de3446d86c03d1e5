using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Stores.PaymentCategoryControl;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>The card packs for sale, and the two free packs, which the player gets for an advert.</summary>
public static partial class CardStoreControl
{
    public sealed class Data(CardStoreData row)
        : Pack<CardStoreData>(row, AssetPathControl.PATH_FOLDER_IMAGE_STORE_CARD, AssetPathControl.PATH_FOLDER_IMAGE_STORE_CARDSTORE)
    {
        public override short PaymentIcon => model.paymentIcon;
        public override string? EventCode => model.eventCode;
        public short CardPackCode => model.cardPackCode;
        public PaymentCategory PaymentCat => model.paymentCategory;

        /// <summary>The code of a text.</summary>
        public int Description => model.description;

        public WWWFile.DownloadPath? IconPath => field ??= ExtraResourceControl.FindPath(model.iconImage);
        public bool IsAD => AdType != ADType.None;

        public ADType AdType => (int)Code switch
        {
            StoreControl.FreeNormalCardPackCode => ADType.NormalCardPack,
            StoreControl.FreePremiumCardPackCode => ADType.PremiumCardPack,
            _ => ADType.None,
        };

        public override CashType GetBuyPaymentCashType() =>
            PaymentCard.IsPaymentTypePremiumCardPack(PaymentCat) ? CashType.Diamond : CashType.RhythmPoint;
    }

    static readonly TimedTable<short, CardStoreData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;

    /// <summary>The picture of a year pack's preview button. It contains words, so each language has an address for it.</summary>
    public static WWWFile.DownloadPath? PreviewPath => AssetPathControl.ToImagePath(
        Say(LocaleCodes.STORE_CARDPACK_PREVIEW), AssetPathControl.PATH_FOLDER_IMAGE_STORE,
        $"{LocaleCodes.STORE_CARDPACK_PREVIEW}", $"_{LocaleControl.LanguageBuiltInType}");

    public static void Open()
    {
        table.Open();
        AssetControl.AddDownloadPath(PreviewPath);
    }

    public static void Close() => table.Close();

    /// <summary>Whether any pack is for sale now, in all menus or in one.</summary>
    public static bool Sells(short? menu = null) => table.Any(menu, static (pack, menu) => IsOnSale(pack, menu));

    public static bool HasNewItem(string? checktime, short storemenuid) => table.Any((checktime, storemenuid), static (pack, asked) =>
        IsOnSale(pack, asked.storemenuid) && Shelves.HasBegunSince(pack.DisplayTerm.StartAt, asked.checktime));

    static bool IsOnSale(Data pack, short? menu) => (menu == null || menu == pack.StoreMenuID)
        && (pack.IsAD ? ADControl.IsOn(pack.AdType) : pack.IsDisplayed(TimeControl.CurrentTime));

    public static bool IsExistsFreeNormalCardPack() => DisplayList.Exists(static pack => pack.AdType == ADType.NormalCardPack);
    public static bool IsExistsFreePremiumCardPack() => DisplayList.Exists(static pack => pack.AdType == ADType.PremiumCardPack);

    /// <summary>Whether a pack's sale has begun or ended since the last update.</summary>
    public static bool IsUpdateDisplayList() =>
        table.All.Any(static pack => !pack.IsAD && pack.IsDisplayed(TimeControl.CurrentTime) != DisplayList.Contains(pack));

    /// <summary>Updates the list. Free packs are in it while their adverts are switched on, and come first if available.</summary>
    public static void SortDisplayList()
    {
        table.UpdateDisplayList();
        Data[] sorted =
        [
            .. DisplayList.Where(static pack => !pack.IsAD).Concat(table.All.Where(static pack => pack.IsAD && ADControl.IsOn(pack.AdType)))
                .OrderBy(static pack => !(pack.IsAD && ADControl.IsEnabled(pack.AdType))).ThenBy(static pack => pack.Index),
        ];
        DisplayList.Clear();
        DisplayList.AddRange(sorted);
    }
}
