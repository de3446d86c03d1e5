/*
 * Decides what the personal shop's page shows and carries out what the player presses there,
 * reading the list and its times from MyStoreInfoControl. Show and KeepCurrent are the ways in:
 * both fetch a list that is due, and Show fills the view with callbacks that lead back here. Each
 * press hides the store through StepAside, so the path it starts must end in a return to the
 * store. A list can run out while a question is open, so IsDue is tested again before a purchase
 * or renewal is sent. Stock and cash change locally only after the server has reported success.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Runs the personal shop inside the store: shows its list, sells the goods, and renews the list.</summary>
public sealed class MyStoreAssist(StorePopup store, MyStoreView view)
{
    const string Place = "myStore";

    /// <summary>
    /// Said when the whole purchase was granted; whatFitted takes its place after the popup about a
    /// full inventory.
    /// </summary>
    static readonly NoticeTexts bought = new(STORE_BUY_POP_ICON, STORE_BUY_POP_TITLE, 0, STORE_BUY_POP_BTN1);
    static readonly NoticeTexts whatFitted =
        new(COLLECT_REWARD_POP_ICON, COLLECT_REWARD_POP_TITLE, REWARD_OBTAINED_MESSAGE, COLLECT_REWARD_POP_OK);

    /// <summary>
    /// Needs a shop: DisplayDataInit sets DisplayData to null, so test for that before using it. It
    /// is read anew on each use, so after a fetch it can be another object.
    /// </summary>
    static MyStoreInfoControl.Data Shop => MyStoreInfoControl.DisplayData!;
    /// <summary>
    /// False when there is no shop, because both tests need DisplayData. True for a shop without a
    /// fetched list, because its RefreshTime is still the default.
    /// </summary>
    static bool IsDue => MyStoreInfoControl.IsItemRefreshTime(TimeControl.CurrentTime) || MyStoreInfoControl.IsSellEndTime();
    /// <summary>
    /// UnableRefreshTime lies one minute before the free change: for a list that changes at
    /// midnight, this is true from 23:59.
    /// </summary>
    static bool IsLastMinute => TimeControl.CurrentTime >= MyStoreInfoControl.UnableRefreshTime;

    /// <summary>Shows the personal shop. If there is none, the store goes to its first page.</summary>
    /// <param name="wasInView">Whether the player has seen the old goods. Then a notice says if they have changed.</param>
    public static void Show(StorePopup store, MyStoreView view, bool wasInView)
    {
        // The null test comes first because IsDue is false without a shop, and the last branch
        // would then read Shop. Goods the player hasn't seen are replaced without a notice.
        if (MyStoreInfoControl.DisplayData == null)
            store.SetState(StorePopup.TYPE.NewBanner);
        else if (IsDue && wasInView)
            new MyStoreAssist(store, view).Overtaken();
        else if (IsDue)
            Fetch(store.Return);
        else
            new MyStoreAssist(store, view).Fill(wasInView);
    }

    /// <summary>While another page is shown: fetches a new list when it is time, and removes a shop that has closed.</summary>
    public static void KeepCurrent()
    {
        // A closed shop is due as well, so this test must come first. If another shop has begun,
        // IsOver is false and the fetch below switches to it.
        if (MyStoreInfoControl.IsOver)
            MyStoreInfoControl.DisplayDataInit();
        else if (IsDue || MyStoreInfoControl.IsSellNextEvent())
            Fetch(null);
    }

    /// <summary>
    /// GetMyStoreInfo can answer at once, without asking the server, if no shop is running.
    /// </summary>
    static void Fetch(Action? then) => MyStoreInfoControl.GetMyStoreInfo(LoadingIndicator.Until(result =>
    {
        // A failed fetch leaves RefreshTime at its default, so IsDue would stay true and the next
        // Show would fetch again. Without DisplayData it is false, which ends that circle.
        if (!result.IsOk || IsDue)
            MyStoreInfoControl.DisplayDataInit();
        // Runs after a failure too, so whoever passes it has to look at DisplayData.
        then?.Invoke();
    }));

    /// <summary>
    /// Needs a fetched list. Show makes sure of it by coming here only if IsDue is false, as
    /// RefreshTime is set together with the list.
    /// </summary>
    void Fill(bool wasInView)
    {
        // Goods that Item doesn't know are dropped, but the others keep their place as code: if
        // the second of three is unknown, codes 0 and 2 remain.
        view.SetMyStore(new MyStoreView.Param
        {
            items = [.. Shop.info!.storeList!.Select((entry, place) => Item(entry, place, wasInView)).OfType<StoreItem.Param>()],
            renewal = Shop.GetResetPagePrice(Shop.info.resetCount), remainCount = Math.Max(0, Shop.RemainCount()),
            limit = Shop.Resetlimited,
            onHelp = () =>
                StepAside(() => ViewControl.OpenLocalePopup(PopupCodes.STORE_MYSTORE_HELP, Shop.DescLocale, _ => store.Return())),
            onPaidRefresh = () => StepAside(OnPaidRefresh),
            onTick = () =>
            {
                // If the shop has closed, its goods stay visible until the player presses something.
                if (IsDue && !MyStoreInfoControl.IsOver && !store.IsHidden && !LoadingIndicator.IsActive)
                    Overtaken();
            },
        });
        // Only now, because Item reads IsNew for each product while the list above is built.
        MyStoreInfoControl.IsNew = false;
        StoreMenuControl.CheckNewMark(store.CurrentMenu.Code, onlycheck: false);
    }

    /// <summary>Does what the player has pressed, or says that the list has run out meanwhile.</summary>
    void StepAside(Action step)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Hidden before the step runs, because onTick does nothing while the store is hidden.
        // Otherwise a tick could open a notice over the step's popup.
        store.Hide();
        (IsDue ? Overtaken : step)();
    }

    /// <summary>
    /// Handles a list that has run out, whether a tick, a press, a confirmed question or Show found
    /// it. The step that was under way is dropped.
    /// </summary>
    void Overtaken()
    {
        store.Hide();
        if (MyStoreInfoControl.IsOver)
        {
            ViewControl.OpenLocalePopup(PopupCodes.STORE_MYSTORE_SELL_TIME_END, _ => store.Return(StorePopup.TYPE.NewBanner));
            return;
        }

        // The notice waits for the fetch, so the new goods are there when the player closes it.
        // Fetch clears DisplayData on failure, and then the store goes to its first page.
        Fetch(() =>
        {
            if (MyStoreInfoControl.DisplayData == null)
                store.Return(StorePopup.TYPE.NewBanner);
            else
                Tell(PopupCodes.STORE_MYSTORE_FREE_RESET);
        });
    }

    void Tell(int popupCode) => ViewControl.OpenLocalePopup(popupCode, _ => store.Return());

    MyStoreItem.Param? Item(MyStoreInfo.MyStore entry, int place, bool wasInView)
    {
        // The server's list can name goods that the local table doesn't have. Those are left out
        // by Fill.
        if (MyStoreControl.Find(entry.myStoreDataCode) is not { } goods)
            return null;

        // ShowsAsNew still sees the previous list here, because SetMyStore replaces it only after
        // all products are made.
        var p = new MyStoreItem.Param
        {
            code = (short)place, entry = entry, goods = goods, sizeType = 2, descLocale = goods.DescLocale, productPath = goods.ProductIcon,
            productBGPath = goods.ProductBgImage, price = goods.Price.ToCommaSeparatedStringI(3), paymentIcon = goods.PriceIcon,
            isSoldout = entry.availableCount <= 0, isCount = true, count = LocaleText.Fill(POPUP_POPUPSTORE_AMOUNT, entry.availableCount),
            hasDetail = true,

            // What the player has seen as new stays so until they buy it or leave the page.
            newitem = MyStoreInfoControl.IsNew || (wasInView && view.ShowsAsNew(entry)),
        };
        // Set after the initializer because both actions need the finished p. Any event but Buy
        // opens the details.
        p.onClickListener = (what, _) => StepAside(what == StoreItem.EVENT.Buy ? () => Ask(p) : () => OnItemDetailPopup(p, store.Return));

        // A missing cardID is looked up as 0. If no card is found, the product keeps the plain
        // picture and text from above.
        if (goods.GoodsType == MYSTORE_GOODS_TYPE.FixCard && CardControl.Find(entry.cardID ?? 0) is { } card)
        {
            // Other positions, or a card without an artist, give an empty text. Trim then removes
            // the space left before the grade.
            string position = card.Artist?.Position switch
            {
                PositionType.VOCAL => Say(VOCAL),
                PositionType.DANCE => Say(DANCE),
                PositionType.RHYTHM => Say(RHYTHM),
                _ => "",
            };
            p.card = ViewControl.SetCardLarge(card, goods.Grade, 1);
            p.card.photoPath = card.SmallImagePath;
            p.cardName = $"{card.Artist?.Name} · {card.Theme?.Name}";
            p.descLocale =
                LocaleText.Fill(goods.DescLocale, card.GroupName, card.Theme?.Name, card.Artist?.Name, $"{position} {goods.Grade}".Trim());
        }
        return p;
    }

    /// <summary>
    /// The caller chooses where closing leads: to the store from the page, or back to the purchase
    /// question. The time shown runs to the free change of the list, not to the shop's end.
    /// </summary>
    static void OnItemDetailPopup(MyStoreItem.Param item, Action closed) => ViewControl.OpenPopup<RemainTimePopup>(
        Notices.StoreDetail.Into(new RemainTimePopup.Param
        {
            messageList = [item.goods.GoodsType == MYSTORE_GOODS_TYPE.RandomBox ? Say(MYSTORE_RANDOMBOX) : "", item.descLocale],
            remainTimeTitle = Say(MYSTORE_BUY_ITEM_REMAIN_TIME_POPUP_TEXT),
            timeFormat = Say(MYSTORE_FREE_REFRESH_TIME_FORMAT), EndTime = MyStoreInfoControl.RefreshTime,
        }), (_, _) => closed());

    static CashType CurrencyOf(int paymentType) => ProvidableItemControl.ProvidableCash.GetProvidableCashType(paymentType);

    void Ask(MyStoreItem.Param item) =>
        ViewControl.OpenStoreBuyPopup(StoreBuyPopup.TYPE.MyStore, productPath: null, iconPath: null, 0, 0, p =>
    {
        p.myStoreItem = item;
        p.payShortageData = new StoreBuyPopup.PayShortage(CurrencyOf(item.goods.PaymentType), item.goods.Price);
        p.detailClickedCallback = StoreAssist.Meanwhile(back => OnItemDetailPopup(item, back));
    }, (_, answer) =>
    {
        // The question may have stayed open past the change of the list. The entry would then
        // belong to the old list, so it isn't bought.
        if (!answer.isOk)
            store.Return();
        else if (IsDue)
            Overtaken();
        else
            OnItemBuyPopup(item);
    });

    void OnItemBuyPopup(MyStoreItem.Param item)
    {
        MyStoreControl.Data goods = item.goods;
        CashType currency = CurrencyOf(goods.PaymentType);
        bool isBox = goods.GoodsType == MYSTORE_GOODS_TYPE.RandomBox;
        // The room for cards is tested before the cash, so that a player who lacks both hears
        // about the inventory. Boxes and goods with quantity 0 skip the room test.
        int check = !isBox && goods.Quantity > 0 && !StoreControl.HasRoomFor(goods.Quantity)
            ? (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY
            : StoreControl.CheckCash(currency, goods.Price);
        if (!check.IsOk)
        {
            if (check == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY)
                ViewControl.OpenBuyFailedByInvenFullPopup(() => store.ReturnAfter(check));
            else
                store.ReturnAfter(check);
            return;
        }

        MyStoreInfoControl.BuyMyStore(item.entry, LoadingIndicator.Until((int result, List<RecentProvide>? granted) =>
        {
            if (!result.IsOk)
            {
                ViewControl.OpenLocalePopup(PopupCodes.STORE_MYSTORE_ITEM_BUY_FAIL, _ => store.ReturnAfter(result));
                return;
            }

            // This entry is the object in Shop's list, so the next Fill shows the new count: going
            // from 1 to 0 marks it as sold out. Clearing newitem makes ShowsAsNew return false for
            // it.
            item.entry.availableCount--;
            item.newitem = false;
            StoreControl.DecreaseCash(currency, goods.Price);
            if (!Client.exceedMaxCardInventory)
            {
                TrackingBusinessControl.SendProvideList(ProvideControl.CreateList(granted), null, Place);
                StoreControl.TrackSpending(currency, goods.Price, Place, Place);
            }

            // For a box, the result waits until the opening popup has closed.
            if (isBox)
                RandomBoxOpenPopup.Open(() => DoBuyResult(granted ?? []));
            else
                DoBuyResult(granted ?? []);
        }));
    }

    /// <summary>
    /// Needs the flag in Client as the purchase left it. A full inventory is reported first, and
    /// the goods are handed over when that popup closes.
    /// </summary>
    void DoBuyResult(List<RecentProvide> granted)
    {
        if (Client.exceedMaxCardInventory)
            ViewControl.OpenInventoryFullPopup(() => Hand(whatFitted));
        else
            Hand(bought);

        void Hand(NoticeTexts texts)
        {
            // Goods of the category SELECT_CARD set isStore. The way back depends on isUsed
            // instead, which Grant reports.
            bool hasTicket = ProvideControl.CreateList(granted)!.Exists(static goods => goods.PaymentCat == PaymentCategory.SELECT_CARD);
            ProvideControl.Grant(
                granted, ProvideControl.Param.Saying(texts) with { isStore = hasTicket },
                isUsed => ViewControl.OpenBuySucceedPopup(isUsed ? ReturnToTickets : store.Return));
        }
    }

    /// <summary>Opens the menu that sells tickets, where they can also be used.</summary>
    void ReturnToTickets()
    {
        store.Return();
        // The list has to be updated before the search below. If the store isn't open or no ticket
        // menu is found, the player stays where Return led.
        SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, small: false, parents: -1);
        if (store.IsOpened
            && SpecialStoreControl.DisplayList.Find(static row => row.PaymentCat == PaymentCategory.SELECT_CARD) is { } ticket
            && StoreMenuControl.Find(ticket.StoreMenuID) is { } menu)
            store.SetState(menu);
    }

    void OnPaidRefresh()
    {
        // The view only dims its button when no renewals are left, so that press still arrives
        // here and gets an answer. With a limit of 3 and 3 renewals done, RemainCount is 0. The
        // last minute takes precedence.
        if (IsLastMinute || Shop.RemainCount() < 1)
        {
            Tell(IsLastMinute ? PopupCodes.STORE_MYSTORE_PAID_RESET_TIME_OUT : PopupCodes.STORE_MYSTORE_FREE_RESET_FAIL);
            return;
        }

        // Read once, so that the price in the question is also the one charged. A resetCount of 0
        // gives the first price, and 4 or more gives the fifth.
        MyStoreInfoControl.Data.ResetPagePrice page = Shop.GetResetPagePrice(Shop.info!.resetCount);
        int question = page.ResetPrice == 0 ? PopupCodes.STORE_MYSTORE_PAID_RESET_PAY_ZERO : PopupCodes.STORE_MYSTORE_PAID_RESET;
        string message = LocaleText.Fill(
            LocalePopupControl.Find(question)?.GetMessage(0) ?? "", page.ResetPrice.ToCommaSeparatedStringI(3), Shop.RemainCount(),
            Shop.Resetlimited);
        ViewControl.OpenLocalePopup(question, message, isOk =>
        {
            if (!isOk)
                store.Return();
            else if (IsDue)
                Overtaken();
            else
                Renew(CurrencyOf(page.ResetPaymentType), page.ResetPrice);
        });
    }

    void Renew(CashType currency, int price)
    {
        if (StoreControl.CheckCash(currency, price) is { IsOk: false } shortage)
        {
            Action back = () => store.ReturnAfter(shortage);
            // The discard is there because a switch expression can't stand alone as a statement.
            // Currencies without their own case use the last popup.
            _ = currency switch
            {
                CashType.Diamond => ViewControl.OpenDiamondShortagePopup(back),
                CashType.RhythmPoint => ViewControl.OpenRhythmPointShortagePopup(back),
                _ => ViewControl.OpenQuorvaCoinShortagePopup(back),
            };
            return;
        }

        // ResetMyStoreList has already stored the new goods and raised resetCount when this
        // callback runs, so the returning store shows both. The time of the free change stays as
        // it was.
        MyStoreInfoControl.ResetMyStoreList(LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
            {
                StoreControl.DecreaseCash(currency, price);
                StoreControl.TrackSpending(currency, price, Place, Place);
            }

            // Also the answer, without asking the server, when there is no fetched list to renew.
            if (result == (int)ResponseCode.NOT_AVAILABLE_MYSTORE_RESET)
                Tell(PopupCodes.STORE_MYSTORE_PAID_RESET_TIME_OUT);
            else
                store.Return();
        }));
    }
}
