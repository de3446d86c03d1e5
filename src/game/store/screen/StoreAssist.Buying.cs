/*
 * Leads a tap on a product through the question, the checks, the purchase and its result. `Ask`
 * opens the question and, after a yes, turns on the busy overlay and calls the product's own
 * purchase step. Once the server has answered, a success raises the local purchase counts and goes
 * to the analytics, and then `DoBuyResult` or `DoBuyIAPResult` shows the outcome. Packages take a
 * longer way, with checks of limit, cash, duplicates and themes before `BuyRecommendStart` pays.
 * The tiles hide the store before they start this, so a path that ends early has to call
 * `storePopup.Return`.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Handles a purchase up to the server's answer. The store is hidden meanwhile, and always comes back.</summary>
public sealed partial class StoreAssist
{
    /// <summary>
    /// `PackageShelf` goes to the server with the duplicate check. The other two are values of
    /// `DescriptionType`, by which `Describe` chooses its popup.
    /// </summary>
    const short PackageShelf = 6, DescribedInWords = 1, DescribedByPicture = 2;

    /// <summary>Asks whether to buy a product. If the player agrees, shows the busy overlay and calls <paramref name="agreed"/>.</summary>
    /// <param name="cards">How many free card slots the product needs.</param>
    void Ask(StoreBuyPopup.TYPE type, IProduct row, Action<StoreBuyPopup.Params> complete, Action agreed, int cards = 0) =>
        ViewControl.OpenStoreBuyPopup(type, row.ProductImagePath, iconPath: null, row.PaymentIcon, row.ProductName, p =>
        {
            // Packs have one price in a game currency, so it can be set here. Other products set
            // theirs in `complete`, which runs afterwards and may overwrite these values.
            if (row is IPack pack)
            {
                p.price = Digits(pack.Price);
                p.payShortageData = new StoreBuyPopup.PayShortage(pack.GetBuyPaymentCashType(), pack.Price);
            }

            complete(p);
        }, (_, answer) =>
        {
            // The store may have been closed while the question was open. The answer is then
            // dropped, even a yes, and nothing is bought.
            if (!storePopup.IsOpened)
                return;

            if (!answer.isOk)
            {
                storePopup.Return();
            }
            else if (cards > 0 && !StoreControl.HasRoomFor(cards))
            {
                TellNoRoom();
            }
            else
            {
                // From here on `agreed` is responsible for the overlay: each way through it has to
                // end in something that takes the overlay away.
                LoadingIndicator.Active();
                agreed();
            }
        });

    /// <summary>
    /// Leads the player back to the page that sells card slots instead of the page they came from.
    /// </summary>
    void TellNoRoom() => ViewControl.OpenBuyFailedByInvenFullPopup(() => storePopup.Return(StorePopup.TYPE.InvenExpand));

    /// <summary>Hides the question before a purchase while something else is shown.</summary>
    internal static Action<StoreBuyPopup> Meanwhile(Action<Action> show) => question =>
    {
        // `show` gets the action that brings the question back, and must call it when its own
        // popup closes. If the question is gone by then, `Live` yields null and nothing is shown.
        SoundFx.Play(AssetControl.SOUND_SELECT);
        question.Hide();
        show(() => question.Live()?.Show());
    };

    internal static string Occasion(IPack pack) => pack.EventCode == "1" ? "event" : "normal";

    /// <summary>Handles the server's answer to the purchase of a pack.</summary>
    StoreControl.OnBuyCallback Bought(IPack pack, Dictionary<short, long> counts, string? report) => (result, goods) =>
    {
        if (result.IsOk)
        {
            // Raised before `DoBuyResult`, so that whatever reads the counts from there on
            // includes this purchase.
            Raise(counts, pack);
            // Card packs pass null and so send no list of goods. Their spending is still tracked
            // below.
            if (report != null)
                TrackingBusinessControl.SendProvideList(goods, Occasion(pack), report);
            StoreControl.TrackSpending(pack.GetBuyPaymentCashType(), pack.Price, Occasion(pack), pack.AnalyticsData);
        }
        DoBuyResult(result, goods, isCard: pack is CardStoreControl.Data);
    };

    /// <summary>
    /// Keeps the counts right without asking the server again. A product without an entry counts as
    /// 0, so its first purchase stores 1.
    /// </summary>
    static void Raise(Dictionary<short, long> counts, IProduct row) => counts[row.Code] = counts.GetValueOrDefault(row.Code) + 1;

    void OnBuyRhythmPoint(RhythmPointStoreControl.Data row) => Ask(
        StoreBuyPopup.TYPE.RhythmPoint, row, p => OfferGift(p, row),
        () => StoreControl.BuyRhythmPoint(row, Bought(row, StoreControl.RythemCountMap, "diaChange")));

    void OnBuyHeadphone(HeadphoneStoreControl.Data row) => Ask(
        StoreBuyPopup.TYPE.Headphone, row, p => OfferGift(p, row),
        () => StoreControl.BuyHeadphone(row, Bought(row, StoreControl.HeadPhoneCountMap, "PopupStore")));

    void OnBuyCardPack(CardStoreControl.Data row)
    {
        // A pack paid by an advert skips the question, and with it the check for free card slots.
        if (row.IsAD)
        {
            WatchAdvert(row.AdType);
            return;
        }

        // The bonus cards need slots, too: a pack of 10 with 1 bonus card needs 11 free slots, or
        // `Ask` refuses before the server is called.
        Ask(StoreBuyPopup.TYPE.CardPack, row, p =>
        {
            p.iconPath = row.IconPath;
            OfferGift(p, row);
        }, () => StoreControl.BuyCardPack(row, Bought(row, StoreControl.CardPackCountMap, report: null)), row.Quantity + row.BonusQuantity);
    }

    void WatchAdvert(ADType type) => ADAssist.Open(type, PopupCodes.AD_LOBBY_MSG, isWatched =>
    {
        // An advert that wasn't watched to its end earns nothing, so no reward is requested.
        if (!isWatched)
        {
            storePopup.Return();
            return;
        }

        ADAssist.GetAdReward(type, _ =>
        {
            // The order is brought up to date before the store returns, so that it doesn't come
            // back with the old one.
            CardStoreControl.SortDisplayList();
            storePopup.Return();
        }, storePopup.Return);
    }, popup: null);

    /// <summary>Shows the possible cards of a pack. Its button continues with <see cref="OnBuyCardPack"/>.</summary>
    void PreviewCardPack(CardStoreControl.Data row) => CardPackPreviewAssist.Open(
        storePopup, PaymentCategoryControl.PaymentCard.IsCardPackYear(row.PaymentCat) ? row.CardPackCode : 0, row.Description, isOk =>
        {
            if (isOk)
                OnBuyCardPack(row);
            else
                storePopup.Return();
        });

    void OnBuyInvenExpand(CardInvenExpandStoreControl.Data row) => Ask(StoreBuyPopup.TYPE.InvenExpand, row, p =>
    {
        // The question shows the slots before and after: with 100 slots now and 10 in the row,
        // these are 100 and 110.
        p.currentQuantity = LocaleText.Fill(STORE_POP_INCREASED_QUANTITY, Digits(UserControl.CardInvenMaxCount));
        p.increasedQuantity = Digits(UserControl.CardInvenMaxCount + row.Slots);
    }, () =>
    {
        // A shortage is found on the device, without a call to the server, and is shown like a
        // failed purchase without goods.
        if (StoreControl.CheckCash(CashType.Diamond, row.Price) is { IsOk: false } shortage)
        {
            DoBuyResult(shortage, provideList: null);
            return;
        }

        StoreControl.BuyCardInvenExpand(row, result =>
        {
            // This purchase doesn't go through `DoBuyResult`, so the overlay has to be ended here
            // before a popup opens.
            LoadingIndicator.Complete();
            if (result.IsOk)
                TrackingBusinessControl.SendBuyInvenExpand(row);
            // The switch only picks the popup, and its value is dropped. `NOT_EXIST_PRODUCT` is
            // told as the maximum being reached, as there is no further expansion to buy.
            _ = (ResponseCode)result switch
            {
                ResponseCode.OK => ViewControl.OpenBuySucceedPopup(storePopup.Return),
                ResponseCode.NOT_EXIST_PRODUCT => ViewControl.OpenBuyFailedByMaxCardInvenExpandPopup(storePopup.Return),
                _ => ViewControl.OpenBuyFailedByExceptPopup(storePopup.Return),
            };
        });
    });

    void OnBuySpecial(SpecialStoreControl.Data row) => Ask(StoreBuyPopup.TYPE.Special, row, p =>
    {
        // Such a product can cost two currencies at once. With a single price, the second text is
        // empty.
        p.price = PriceOf(row, 0);
        p.secondPrice = PriceOf(row, 1);
        p.secondPaymentIcon = row.PaymentIcon2;
        p.detailClickedCallback = Meanwhile(back => ViewControl.OpenStoreDetailPopup(row.Description, back));
        // Without prices, or with more than two, there is nothing the popup could check for a
        // shortage, so it gets null.
        p.payShortageData = row.Prices switch
        {
            [var only] => new(only.Payment, only.Price),
            [var first, var second] => new(first.Payment, first.Price, second.Payment, second.Price),
            _ => null,
        };
    }, () => StoreControl.BuySpecial(row, (result, goods) =>
    {
        if (result.IsOk)
        {
            Raise(StoreControl.SpecialUserBuyCountMap, row);
            // Both currencies are tracked separately: a product for two currencies gives two
            // records with the same analytics data.
            foreach ((PaymentCategory payment, int price) in row.Prices)
                StoreControl.TrackSpending(StoreControl.GetCashType(payment), price, "normal", row.AnalyticsData);
        }
        // A bought card selection can be used at once from the result, so its popup gets an action
        // for that. Card slots are needed just for `CARD_PACK_MATERIAL`, and the others pass 0.
        DoBuyResult(result, goods, isStore: true, use: row.PaymentCat == PaymentCategory.SELECT_CARD ? () => OpenSelectCard(row) : null);
    }), row.PaymentCat == PaymentCategory.CARD_PACK_MATERIAL ? row.Quantity + row.BonusQuantity : 0);

    void OnBuyDiamond(DiamondStoreControl.Data row) => Ask(StoreBuyPopup.TYPE.Diamond, row, p =>
    {
        StoreControl.GetLocalizedPriceString(row.Sku, row.Price, out p.priceSymbol, out p.price);
        // A running bonus event replaces the name, but the picture only if the event has one.
        if (row.EventAt(TimeControl.CurrentTime) is { } bonus)
            (p.name, p.productPath) = (bonus.ProductName, bonus.ProductImagePath ?? p.productPath);
    }, () => StoreControl.BuyDiamond(row, purchase =>
    {
        if (purchase.IsOk)
        {
            // `Events` holds the events for which the server has counted this purchase, so the row
            // learns its event counts from the answer instead of guessing them.
            row.OnPurchase(purchase.Events);
            Raise(StoreControl.DiamondCountMap, row);
            TrackingBusinessControl.SendProvideList(purchase.Goods, null, "IAP");
            purchase.Track(row.Sku, row.AnalyticsData, row.CurrencyCode, row.AnalyticsPrice);
        }
        DoBuyIAPResult(storePopup, 0, purchase, gradeUp: true, storePopup.Return);
    }));

    /// <summary>
    /// The `or` belongs to the pattern, so an empty description rules out both types.
    /// </summary>
    static bool IsDescribed(RecommendStoreControl.Data row) =>
        row.Description.Length > 0 && row.DescriptionType is DescribedInWords or DescribedByPicture;

    /// <summary>
    /// The caller decides what comes back through `closed`: a tile passes the store's return, the
    /// question its own reappearance.
    /// </summary>
    static void Describe(RecommendStoreControl.Data row, Action closed)
    {
        if (row.DescriptionType == DescribedByPicture)
            StoreDetailPopup.Open(row.Description, row.DescriptionImagePath, closed);
        else
            ViewControl.OpenStoreDetailPopup(row.Description, closed);
    }

    void OnBuyRecommend(RecommendStoreControl.Data row)
    {
        // A limit of 0 means no limit. With a limit of 3, a count of 2 passes and a count of 3
        // stops here, before the question is opened.
        if (row.BuyCount > 0 && StoreControl.FindCount(row.Code) >= row.BuyCount)
        {
            ViewControl.OpenLocalePopup(PopupCodes.LIMITED_PRODUCT_DONE, _ => storePopup.Return());
            return;
        }

        Ask(StoreBuyPopup.TYPE.Recommend, row, p =>
        {
            (p.priceSymbol, p.price) = PriceOf(row);
            p.productPath ??= row.ProductBGImagePath;
            // Real money is paid at the platform's store, so a shortage can't be known here.
            p.payShortageData = row.IsForCash ? null : new StoreBuyPopup.PayShortage(row.GetBuyPaymentCashType(), row.WholePrice);
            p.detailClickedCallback = !IsDescribed(row) ? null : Meanwhile(back => Describe(row, back));
        }, () =>
        {
            // The steps run in this order: cash, the server's duplicate check, the warning about
            // themes, then `BuyRecommendStart`. A no in either dialog returns to the store.
            if (!row.IsForCash && StoreControl.CheckCash(row.GetBuyPaymentCashType(), row.WholePrice) is { IsOk: false } shortage)
                DoBuyResult(shortage, provideList: null);
            else
                CheckDuplicates(PackageShelf, row.Code, () => WarnOfLiveThemes(row), storePopup.Return);
        });
    }

    /// <summary>Warns of pictures in this package that the player owns already.</summary>
    internal static void CheckDuplicates(short shelf, short code, Action goOn, Action giveUp) => Store.checkDuplicateItem(
        LoadingIndicator.Until((Client.NetworkHandler handle, DuplicateItemCheck? check) =>
    {
        // A failed call gives no `check` and ends in the last branch, as does a refusal that names
        // no items. Owned items alone don't forbid the purchase: the player decides.
        if (check is { isAvailableToPurchase: true })
            goOn();
        else if (check is { items: [_, ..] owned })
            ViewControl.OpenDuplicateRewardNoticePopup(owned, answer => (answer.isOk ? goOn : giveUp)());
        else
            OpenBuyResultPopup(handle.outcome, giveUp);
    }), shelf, code);

    void WarnOfLiveThemes(RecommendStoreControl.Data row)
    {
        if (row.DuplicateText is [_, ..] owned)
            ViewControl.OpenDuplicateItemInfoPopup(
                owned, answer => (answer.isOk ? () => BuyRecommendStart(row) : (Action)storePopup.Return)());
        else
            BuyRecommendStart(row);
    }

    void BuyRecommendStart(RecommendStoreControl.Data row)
    {
        // Dialogs may have come between the question and this point, so the overlay is turned on
        // again.
        LoadingIndicator.Active();
        if (row.IsForCash)
        {
            StoreControl.BuyRecommendIAP(row, purchase =>
            {
                if (purchase.IsOk)
                {
                    Count(purchase.Goods);
                    purchase.Track(row.Sku, row.AnalyticsData, row.CurrencyCode, row.AnalyticsPrice);
                }
                // Points are looked at only after a successful payment. After a failure or a
                // cancel, the store just returns.
                Action then = purchase.IsOk ? () => CheckPoints(row) : storePopup.Return;
                DoBuyIAPResult(storePopup, row.ProductCode, purchase, gradeUp: false, then);
            });
            return;
        }

        StoreControl.BuyRecommend(row, (result, goods) =>
        {
            if (result.IsOk)
            {
                Count(goods);
                StoreControl.TrackSpending(row.GetBuyPaymentCashType(), row.WholePrice, "event", row.AnalyticsData);
            }
            DoBuyResult(result, goods, package: row);
        });

        // Shared by both ways of paying. The count is raised first, so that the display list is
        // updated with the new number in place.
        void Count(List<ProvideControl.Data>? goods)
        {
            Raise(StoreControl.CountMap, row);
            RecommendStoreControl.UpdateDisplayList();
            TrackingBusinessControl.SendProvideList(goods, null, "Product");
        }
    }
}
