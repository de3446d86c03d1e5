/*
 * Turns the rows of the catalogues into the parameters from which the store's tiles are drawn.
 * `GetParams` picks the catalogue by the menu's type, and most rows then pass through `Fill`,
 * which sets the common values and the click handler. The method for each kind of product adds its
 * own values afterwards and may overwrite those of `Fill`, so this order matters. Counts and
 * prices are read once, when the parameters are made, while the countdowns are functions that work
 * out the time at each call. A click handled by `StepAside` hides the store before its action
 * runs, and that action has to bring it back.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Stores.PaymentCategoryControl;

namespace Glimmerix.Stores;

/// <summary>Makes the parameters of the tiles from the catalogues' rows, and sets what their buttons do.</summary>
public sealed partial class StoreAssist
{
    internal List<StoreItem.Param> GetParams(StoreMenuControl.Data menu)
    {
        // Every type except `Special` gets the list of packages here, even if the page itself
        // shows diamonds or card packs.
        shownList = menu.StoreType == StorePopup.TYPE.Special ? SpecialStoreControl.DisplayList : RecommendStoreControl.DisplayList;
        // The spread runs the lazy queries at once, so the tiles match the catalogues and counts
        // of this moment. An unknown type gives an empty page.
        return
        [
            .. menu.StoreType switch
            {
                StorePopup.TYPE.Recommend => RecommendStoreControl.DisplayList.Of(menu.Code).Select(GetRecommendParam),
                StorePopup.TYPE.Diamond => DiamondStoreControl.DisplayList.Select(GetDiamondParam),
                StorePopup.TYPE.FreeDiamond => FreeDiamondStoreControl.DisplayList.Select(GetFreeDiamondParam),
                StorePopup.TYPE.RhythmPoint => RhythmPointStoreControl.DisplayList.Select(pack =>
                    Fill(new StoreItem.Param(), pack, StoreControl.RythemCountMap, () => OnBuyRhythmPoint(pack))),
                StorePopup.TYPE.Headphone => HeadphoneStoreControl.DisplayList.Of(menu.Code).Select(pack =>
                    Fill(new StoreItem.Param(), pack, StoreControl.HeadPhoneCountMap, () => OnBuyHeadphone(pack))),
                StorePopup.TYPE.CardPack => CardStoreControl.DisplayList.Of(menu.Code).Select(GetCardPackParam),
                StorePopup.TYPE.Special => SpecialStoreControl.DisplayList.Of(menu.Code).Select(GetSpecialParam),
                StorePopup.TYPE.InvenExpand => GetInvenExpandParam(),
                _ => [],
            },
        ];
    }

    /// <summary>Sets what all products have. The store is hidden before one of the actions runs.</summary>
    T Fill<T>(T p, IProduct row, Dictionary<short, long> bought, Action buy, Action? detail = null, Action? use = null)
        where T : StoreItem.Param
    {
        p.code = row.Code;
        p.sizeType = row.SizeType;
        p.productPath = row.ProductImagePath;
        p.productBGPath = row.ProductBGImagePath;
        p.timeLimitHeader = row.IsTimeLimit ? Say(STORE_POP_TEXT_RECOMMEND_TIME_LIMIT_HEADER) : "";
        p.productName = row.ProductName;
        p.productDesc = row.ProductDescription;
        p.badgeIconType = row.BadgeIconType;
        (p.paymentIcon, p.price) = (row.PaymentIcon, row is IPack pack ? Digits(pack.Price) : "");
        // A product counts as new by its menu's mark, not by one of its own.
        p.newitem = StoreMenuControl.CheckNewMark(row.StoreMenuID, onlycheck: true);
        // The tile offers its details just when an action for them was passed.
        p.hasDetail = detail != null;
        // A product that isn't in the map was bought 0 times.
        ShowCount(p, bought.GetValueOrDefault(row.Code), row.BuyCount, row.OneDaySell);
        // Any event other than `Buy` and `Detail` means use. If the product has no such action,
        // `StepAside` gets null and ignores the click.
        p.onClickListener = (what, _) => StepAside(what switch { StoreItem.EVENT.Buy => buy, StoreItem.EVENT.Detail => detail, _ => use });
        return p;
    }

    void StepAside(Action? action)
    {
        // Without an action, nothing would bring the store back, so it must stay visible. While it
        // is aside, further clicks are dropped, so that a quick second tap can't start a second
        // purchase.
        if (action == null || IsAside)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        storePopup.Hide();
        action();
    }

    /// <summary>
    /// A limit of 0 means no limit: no count is shown, and the product can't be sold out. With a
    /// limit of 3, two purchases give "2/3", and the third makes it sold out. A daily product puts
    /// the same numbers into a text of its own.
    /// </summary>
    static void ShowCount(StoreItem.Param p, long bought, int limit, bool isDaily = false)
    {
        (p.isCount, p.isSoldout) = (limit > 0, limit > 0 && bought >= limit);
        p.count = LocaleText.Fill(STORE_AVAILABLE_BUYCOUNT, isDaily ? LocaleText.Fill(ONDAYSELL, bought, limit) : $"{bought}/{limit}");
    }

    /// <summary>The remaining time of a sale. A product with a daily limit shows the time until midnight.</summary>
    static Func<string> Countdown(IProduct row) => () =>
        TimeLeft(row.OneDaySell && TimeControl.CurrentTime.Date.AddDays(1) is var midnight && midnight < row.DisplayTerm.EndAt
            ? midnight
            : row.DisplayTerm.EndAt);

    static string Digits(int number) => number.ToCommaSeparatedStringI(3);

    StoreItem.Param GetRecommendParam(RecommendStoreControl.Data row)
    {
        // A row without a time limit gets no countdown. For a daily one that is on sale until next
        // week, the countdown at 22:00 shows two hours, until midnight. The price is set again
        // below, since a package may cost real money.
        RecommendStoreItem.Param p = Fill(
            new RecommendStoreItem.Param { isAllHave = row.IsAllHave, remainingTime = row.IsTimeLimit ? Countdown(row) : null },
            row, StoreControl.CountMap,
            () => OnBuyRecommend(row), !IsDescribed(row) ? null : () => Describe(row, storePopup.Return));
        (p.priceSymbol, p.price) = PriceOf(row);

        // For goods from a common stock, the stock for all players replaces the player's own count
        // on the tile. `OnBuyRecommend` still checks the player's own limit.
        if (row.SellType == RecommendStoreControl.SoldFromStock && p.isCount)
        {
            // The stocks arrive as a push message. Until then, and for a code that isn't among
            // them, this is 0 and the tile is shown as sold out.
            long left = StoreControl.FindLimitedCount(row.Code);
            p.count = LocaleText.Fill(STORE_STOCK, left, row.TotalBuyCount);
            p.isSoldout = left <= 0;
        }
        else if (p.isSoldout && row.PaymentCat == PaymentCategory.MEMBERSHIP
            && UserControl.FindMembershipReward(row.ProductCode) is { } running
            && int.TryParse(running.totalCount, out int days) && int.TryParse(running.code, out int day))
        {
            // The current day counts as remaining: of 30 days, day 1 leaves 30 and day 30 leaves
            // 1. If either text isn't a number, the tile shows no days.
            p.remainDays = LocaleText.Fill(MEMBERSHIP_POP_REMAIN, days - day + 1);
        }

        if (PointRewardControl.FindDisplayCode(row.PointRewardCode, row.StoreMenuID) is { } reward)
        {
            p.pointState = true;
            p.pointRewardColor = reward.PointColor;
            p.pointRewardValue = LocaleText.Fill(POINT_REWARD_POINT_VALUE, row.GetPoint);
        }
        return p;
    }

    /// <summary>
    /// Prices in a game currency have no symbol, since the payment icon stands for it. For real
    /// money, the platform's price is taken, or that of the table if there is none.
    /// </summary>
    static (string Symbol, string Price) PriceOf(RecommendStoreControl.Data row)
    {
        if (!row.IsForCash)
            return ("", Digits(row.WholePrice));

        StoreControl.GetLocalizedPriceString(row.Sku, row.Price, out string symbol, out string price);
        return (symbol, price);
    }

    StoreItem.Param GetDiamondParam(DiamondStoreControl.Data row)
    {
        StoreItem.Param p = Fill(new StoreItem.Param(), row, StoreControl.DiamondCountMap, () => OnBuyDiamond(row));
        StoreControl.GetLocalizedPriceString(row.Sku, row.Price, out p.priceSymbol, out p.price);
        // While an event runs, the tile shows the event's texts, and its pictures where it has
        // them.
        if (row.EventAt(TimeControl.CurrentTime) is { } bonus)
        {
            p.productPath = bonus.ProductImagePath ?? p.productPath;
            p.productBGPath = bonus.ProductBgImagePathPath ?? p.productBGPath;
            (p.productName, p.productDesc) = (bonus.ProductName, bonus.ProductDescription);
            // Overwrites the count from `Fill`: during an event, the purchases within the event
            // count against the event's limit, not all purchases against the product's.
            ShowCount(p, bonus.PaymentCount, bonus.BuyCount);
        }
        return p;
    }

    /// <summary>
    /// Doesn't use `Fill`, as there is no price or count to show. Its clicks don't pass through
    /// `StepAside` either, so the store isn't hidden here before the offers open.
    /// </summary>
    StoreItem.Param GetFreeDiamondParam(FreeDiamondStoreControl.Data row) => new FreeDiamondStoreItem.Param
    {
        code = row.Code, productPath = row.ProductImagePath, productBGPath = row.ProductBGImagePath,
        productIconImagePath = row.ProductIconImagePath,
        productName = row.ProductName, productSubtitle = row.ProductSubtitle, productDesc = row.ProductDescription,
        onClickListener = (_, _) => OnClickedAdOfferwall(row),
    };

    StoreItem.Param GetCardPackParam(CardStoreControl.Data row)
    {
        // Paid packs and those for an advert share this action, as `OnBuyCardPack` tells them
        // apart.
        CardPackStoreItem.Param p = Fill(
            new CardPackStoreItem.Param { iconPath = row.IconPath, isAD = row.IsAD }, row, StoreControl.CardPackCountMap,
            () => OnBuyCardPack(row), () => PreviewCardPack(row));
        p.isReflection = PaymentCard.IsPaymentTypePremiumCardPack(row.PaymentCat);
        // Only packs of the year kind have a preview picture. The others get null.
        p.previewPath = PaymentCard.IsCardPackYear(row.PaymentCat) ? CardStoreControl.PreviewPath : null;
        if (row.IsAD)
        {
            p.OpenText = LocaleText.Fill(FREE_CARD_PACK_TIME_TEXT, ADControl.GetCoolTimeHour(row.AdType));
            // The tile opens one second after the time from `ADControl`: 10:00:00 becomes
            // 10:00:01.
            p.nextOpenTime = ADControl.RemainingTime(row.AdType).AddSeconds(1);
        }
        return p;
    }

    StoreItem.Param GetSpecialParam(SpecialStoreControl.Data row)
    {
        SpecialStoreItem.Param p = Fill(
            new SpecialStoreItem.Param { remainingTime = Countdown(row), secondPaymentIcon = row.PaymentIcon2 }, row,
            StoreControl.SpecialUserBuyCountMap, () => OnBuySpecial(row),
            row.Description.Length == 0 ? null : () => ViewControl.OpenStoreDetailPopup(row.Description, storePopup.Return),
            () => OnUseSpecial(row));
        // `Fill` knows at most one price, so both are set here. The mark for new products, which
        // it has set, is taken off again.
        p.price = PriceOf(row, 0);
        p.secondprice = PriceOf(row, 1);
        p.newitem = false;

        // Selections of an artist or a group can only be used here, while a card selection can be
        // both bought and used.
        p.isOnlyUseItem = row.PaymentCat is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP;
        p.isUse = p.isOnlyUseItem || row.PaymentCat == PaymentCategory.SELECT_CARD;
        // Null means that the tile shows no stock at all, which differs from owning 0. Things that
        // can be used are counted by category and detail code.
        long? owned = row.PaymentCat switch
        {
            PaymentCategory.THEME_CHANGER => UserControl.ThemeChanger,
            PaymentCategory.CARD_PACK_MATERIAL => InventoryControl.GetMaterialCardCount(row.ItemDetailCode),
            PaymentCategory.JUMPUP_TICKET => UserControl.FindJumpUpTicketCount(),
            _ => p.isUse ? UserControl.FindSelectCardCount(row.PaymentCat, row.ItemDetailCode) : null,
        };
        (p.isInventory, p.specialitemcount) = (owned != null, owned ?? 0);

        // The settings of the other grades follow that of R.
        GameConfig first = row.PaymentCat == PaymentCategory.SELECT_GROUP
            ? GameConfig.SPECIAL_STORE_GROUP_SELECT_R
            : GameConfig.SPECIAL_STORE_ARTIST_SELECT_R;
        // The detail code is the distance from the setting of R: 2 reads the second setting after
        // it, while 0 or 7 reads that of R itself. The settings must therefore stay in the order
        // of these codes.
        if (p.isOnlyUseItem)
            p.usedCount = $"{ConfigControl.GetSafe(0, first + (row.ItemDetailCode is >= 1 and <= 4 ? row.ItemDetailCode : 0))}";
        return p;
    }

    /// <summary>
    /// An index past the last price gives an empty text, so products with one price need no special
    /// case.
    /// </summary>
    static string PriceOf(SpecialStoreControl.Data row, int which) => which < row.Prices.Length ? Digits(row.Prices[which].Price) : "";

    IEnumerable<StoreItem.Param> GetInvenExpandParam()
    {
        // The number of expansions bought so far selects the next one. Null means that there is
        // none left.
        CardInvenExpandStoreControl.Data? next = CardInvenExpandStoreControl.Find(UserControl.CardInvenExpandCount);
        // With none left, the first row still fills the tile, which is then marked by
        // `isPriceMax`. The page is empty only if the catalogue has no row at all.
        if ((next ?? CardInvenExpandStoreControl.First) is not { } row)
            return [];

        // The empty map makes the count 0, so this tile isn't shown as sold out. `isPriceMax`
        // tells of the end instead.
        InvenExpandStoreItem.Param p =
            Fill(new InvenExpandStoreItem.Param { isPriceMax = next == null }, row, [], () => OnBuyInvenExpand(row));
        p.sizeType = 1;
        p.currentQuantity = LocaleText.Fill(
            STORE_POP_CURRENT_QUANTITY, Digits(UserControl.CardInvenMaxCount), Digits(UserControl.GetMaxExtendedInvenCount));
        return [p];
    }
}
