/*
 * Opens up to two pages of offers, one after the other, and tells a callback when it is through.
 * Open picks the pages, asks the server through Fetch what can still be bought, and makes one
 * instance for each page, whose Show waits until its popup is closed. A click on an item hides the
 * popup and leads to the details or, through Ask and Buy, to a purchase. These paths come back
 * through Return, which builds the items again from the offers that PopupListStoreControl holds,
 * so a changed count or a new fetch shows up there.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>Shows the offers that open by themselves: first those for new or returning players, then those for everybody.</summary>
public sealed class PopupListStoreAssist
{
    /// <param name="isLobby">Whether the server has answered that nothing is left to buy.</param>
    public delegate void CompleteCallback(bool isLobby);

    const short OfferShelf = 5;

    readonly AttendanceType page;
    readonly bool isNotice, isEndAttendance;

    /// <summary>
    /// Set in Show when the page opens. The click listeners, Return and Buy rely on it, so they
    /// must not run earlier.
    /// </summary>
    PopupListStorePopup popup = null!;
    DateTime lastOpenTime;

    PopupListStoreAssist(AttendanceType page, bool isNotice, bool isEndAttendance) =>
        (this.page, this.isNotice, this.isEndAttendance) = (page, isNotice, isEndAttendance);

    /// <param name="notice">Whether the offers open by themselves. Then a page that the player has hidden for today isn't shown.</param>
    /// <param name="isEndAttendance">Whether only the page of <paramref name="type"/> is shown.</param>
    public static async void Open(CompleteCallback? callback, bool notice, bool isEndAttendance = false, AttendanceType type = default)
    {
        // A negative user type counts as 0, so the cast doesn't give a page with a negative value.
        AttendanceType own = isEndAttendance ? type : (AttendanceType)Math.Max(0, UserControl.UserType);
        // The player's own page comes first. If that is NONE already, it is listed once, or the
        // same page would open twice.
        AttendanceType[] pages = isEndAttendance || own == AttendanceType.NONE ? [own] : [own, AttendanceType.NONE];
        // SameTodayCheck is also true while the table of offers isn't open, so nothing comes up by
        // itself then.
        if (notice)
            pages = Array.FindAll(pages, static page => !PopupListStoreControl.SameTodayCheck(page));
        if (pages.Length == 0)
        {
            callback?.Invoke(isLobby: false);
            return;
        }

        bool isTold = await Fetch();
        // With an answer, the run ends here if nothing is left to buy. Without one, it ends for an
        // attendance page, which needs the answer. The callback therefore gets true in the first
        // case and false in the second.
        if (isTold ? !PopupListStoreControl.IsBuyCountCheck() : isEndAttendance)
        {
            callback?.Invoke(isTold);
            return;
        }

        // Without an answer, the offers for everybody can still be shown as the server last sent them.
        foreach (AttendanceType page in pages.Where(page => isTold || page == AttendanceType.NONE))
            await new PopupListStoreAssist(page, notice, isEndAttendance).Show();
        callback?.Invoke(isLobby: false);
    }

    static async Task<bool> Fetch()
    {
        // The display list must be renewed first, because it is the list that the server is asked
        // about.
        PopupListStoreControl.GetDisplayList();
        int result = await LoadingIndicator.While<int>(static done =>
            StoreControl.IsAvailablePopupStore(PopupListStoreControl.OpenDataList, done));
        return result.IsOk;
    }

    async Task Show()
    {
        // An empty page is skipped: Show ends at once and Open goes on to the next page.
        if (Items() is not [_, ..] items)
            return;

        var p = new PopupListStorePopup.Params
        {
            icon = Say(POPUP_POPUPSTORE_ICON), itemParam = items, recycle = false, updateCallback = Update,
            closeToggle = isNotice ? () => PopupListStoreControl.TodayCheckSave(page) : null,
            title = Say(page switch
            {
                AttendanceType.NEWBIE => POPUP_STORE_WELCOME_PACKAGE,
                AttendanceType.COMEBACK => POPUP_STORE_COMEBACK_PACKAGE,
                _ => POPUP_POPUPSTORE_TITLE,
            }),
        };
        await Callback.Of(done => AssetControl.PreloadBusy(items.Select(static item => item.productPath), done));
        // Update compares the current time with this one to notice a new day, so it must be set
        // before the popup can call Update.
        lastOpenTime = TimeControl.CurrentTime;
        // The wait ends with the popup's own callback, and this is what keeps the next page from
        // opening on top of this one.
        await Callback.Of(closed => popup = ViewControl.OpenPopup<PopupListStorePopup>(p, (_, _) => closed())!);
    }

    /// <summary>
    /// Offers for everybody end with their display term. Those for new and returning players end at
    /// the time that the server has sent for this player.
    /// </summary>
    DateTime EndOf(PopupListStoreControl.Data offer) => page == AttendanceType.NONE ? offer.DisplayTerm.EndAt : offer.EndTime;

    List<StoreItem.Param> Items() =>
    [
        .. (page == AttendanceType.NONE ? PopupListStoreControl.EventPopupStoreList : PopupListStoreControl.NewAndComebackPopupStoreList)
            .Where(offer => offer.IsAvailable && EndOf(offer) >= TimeControl.CurrentTime).Select(Item),
    ];

    StoreItem.Param Item(PopupListStoreControl.Data offer)
    {
        var p = new StoreItem.Param
        {
            code = offer.Code, productName = offer.Subject, productDesc = offer.Description, productPath = offer.ProductImagePath,
            isCount = true, count = LocaleText.Fill(POPUP_POPUPSTORE_AMOUNT, offer.BuyCount), hasDetail = true,
            remainingTime = offer.IsPeriod ? () => TimeControl.GetCountdownString(TimeControl.LeftUntil(EndOf(offer))) : null,
            onClickListener = (what, _) =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                // The popup is hidden and not closed, so that Return can show it again and Show
                // keeps waiting.
                popup.Hide();
                if (what == StoreItem.EVENT.Buy)
                    Ask(offer);
                else
                    ViewControl.OpenPopupStoreDetailPopup(offer.DetailDescription, Return);
            },
        };
        StoreControl.GetLocalizedPriceString(offer.Sku, offer.Price, out p.priceSymbol, out p.price);
        return p;
    }

    /// <summary>Shows the page again, or closes it if nothing is left. After an attendance sheet it stays open even then.</summary>
    void Return()
    {
        // The page may have been closed while a fetch or another popup was under way.
        if (!popup.IsOpened)
            return;

        if (Items() is var items && (items.Count > 0 || isEndAttendance))
        {
            popup.Show();
            popup.SetItems(items);
        }
        else
        {
            popup.Close();
        }
    }

    /// <summary>Fetches the offers again on a new day, since some have a daily limit.</summary>
    void Update()
    {
        if (PopupListStoreControl.OneDaySellAvailable && TimeControl.HasDayTurned(ref lastOpenTime))
            FetchAgain();
    }

    async void FetchAgain()
    {
        // The result isn't looked at: the page is built again even without an answer, from the
        // counts and times that are known.
        await Fetch();
        Return();
    }

    void Ask(PopupListStoreControl.Data offer) =>
        ViewControl.OpenStoreBuyPopup(StoreBuyPopup.TYPE.Popup, offer.ProductImagePath, iconPath: null, 0, offer.Subject, p =>
        {
            StoreControl.GetLocalizedPriceString(offer.Sku, offer.Price, out p.priceSymbol, out p.price);
            p.buyCount = offer.BuyCount;
            p.detailClickedCallback = StoreAssist.Meanwhile(back => ViewControl.OpenPopupStoreDetailPopup(offer.DetailDescription, back));
        }, (_, answer) =>
        {
            if (answer.isOk)
                StoreAssist.CheckDuplicates(OfferShelf, offer.Code, () => Buy(offer), Return);
            else
                Return();
        });

    void Buy(PopupListStoreControl.Data offer)
    {
        // The offer may have ended while the player was still deciding. Then nothing is bought,
        // and the offers are fetched again after the notice.
        if (EndOf(offer) < TimeControl.CurrentTime)
        {
            ViewControl.OpenItemUpdatePopup(FetchAgain);
            return;
        }

        LoadingIndicator.Active();
        StoreControl.BuyPopup(offer, purchase =>
        {
            if (purchase.IsOk)
            {
                // Items leaves out offers with no count left, so this must happen before Return
                // builds the page again. A count of 1 becomes 0 and the offer disappears without
                // another question to the server.
                offer.BuyCount--;
                PopupListStoreControl.IsBuy = true;
                purchase.Track(offer.Sku, offer.AnalyticsData, offer.CurrencyCode, offer.AnalyticsPrice);
                TrackingBusinessControl.SendProvideList(purchase.Goods, null, "IAP");
            }
            StoreAssist.DoBuyIAPResult(popup, 0, purchase, gradeUp: true, Return);
        });
    }
}
