/*
 * Leads the player through opening a box, from the event's popup to the rewards. Open fetches new
 * data if the event or the day has changed, then shows the popup, whose buttons lead to OnOpen.
 * That checks space and price, asks for consent where something is paid, and passes on to
 * PlayGotcha, which sends the request and plays the opening before ShowRewards grants the
 * contents. The event's popup is hidden behind each step and shown again afterwards, and as the
 * player or the event may close it in the meantime, it is looked up again after each wait.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Net.CollectEventBoxOpenType;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Opens the boxes of the collect event, for tickets, for diamonds or free. Callers check that an event is running.</summary>
public static class CollectEventAssist
{
    static readonly NoticeTexts rewards =
        new(COLLECT_REWARD_POP_ICON, COLLECT_REWARD_POP_TITLE, REWARD_OBTAINED_MESSAGE, COLLECT_REWARD_POP_OK);

    /// <param name="callback">Whether the player has pressed the back button, and not the X.</param>
    public static void Open(Action<bool>? callback)
    {
        // Yesterday's count of opened boxes would still limit those of today.
        if (CollectEventControl.CheckEventData() || TimeControl.HasDayTurnedSince(CollectEventControl.LastRequestTime))
            Reload(_ => OpenPopup(callback));
        else
            OpenPopup(callback);
    }

    static void OpenPopup(Action<bool>? callback)
    {
        // Without a running event no popup opens, and the callback gets true at once, so the
        // caller carries on as after the back button.
        if (CollectEventControl.GetOpenCollectEventData() is not { } running)
        {
            callback?.Invoke(true);
            return;
        }

        var p = new CollectEventPopup.Params
        {
            icon = Say(COLLECT_POP_ICON), title = running.EventTitle, btnOkIsImage = true,
            running = running, endTime = CollectEventControl.GetEndTime(), onOpen = (popup, type) => OnOpen(popup, running, type),
            onInfo = static (popup, isPremium) =>
                Tell(popup, isPremium ? PopupCodes.COLLECT_PREMIUM_INFO : PopupCodes.COLLECT_NORMAL_INFO, []),
            onReset = static popup => Reload(isFetched => (isFetched ? popup.Live() : null)?.Refresh()),
        };
        // The two pictures are loaded first, and the popup opens when that is done.
        AssetControl.PreloadBusy([running.EventBgImagePath, running.EventItemImagePath], () =>
            ViewControl.OpenPopup<CollectEventPopup>(p, (_, result) => callback?.Invoke(result.isOk)));
    }

    /// <summary>
    /// Passes on whether the request succeeded. Open ignores this and shows the popup with the data
    /// at hand, while onReset redraws only after a success.
    /// </summary>
    static void Reload(Action<bool> done) =>
        CollectEventControl.GetCollectEventInfo(LoadingIndicator.Until(code => done(code.IsOk)));

    static void OnOpen(CollectEventPopup popup, CollectEventDataControl.Data running, CollectEventBoxOpenType type)
    {
        // The amounts are read once per tap, so the texts and the checks below agree with each
        // other.
        int tickets = CollectEventControl.TicketCount;
        int diamonds = running.PremiumBoxOpenDiamondValue;
        (string item, string held) = (running.ItemName, tickets.ToCommaSeparatedStringI());
        bool isGeneral = type == GeneralBox;
        // The price in tickets. For a premium box it is also worked out when the player pays with
        // diamonds, as AskForDiamonds compares the tickets with it.
        int price = isGeneral ? running.GeneralBoxOpenItemValue : running.PremiumBoxOpenItemValue;

        // Room for cards comes first and holds for free boxes too. The free and the diamond way
        // are settled before the ticket check, so a lack of tickets stops only those who pay with
        // them.
        if (InventoryControl.CardMapCount >= UserControl.CardInvenMaxCount)
            Tell(popup, PopupCodes.COLLECT_LACK_INVENTORY2, []);
        else if (type == PremiumBoxFree)
            Go();
        else if (type == PremiumBoxDiamond)
            AskForDiamonds(UserControl.Diamond.ToCommaSeparatedStringI());
        else if (tickets < price)
            Tell(popup, PopupCodes.COLLECT_LACK_TICKET, [item, held]);
        else if (isGeneral)
            Tell(popup, PopupCodes.COLLECT_NORMAL_CONFIRM, [item, price, held], Go);
        else
            Tell(popup, PopupCodes.COLLECT_PREMIUM_CONFIRM1, [item, price.ToCommaSeparatedStringI(), held], Go);

        void AskForDiamonds(string owned)
        {
            // Too few diamonds end it here. Otherwise the question depends on the tickets: with 3
            // tickets and a price of 10 it speaks of diamonds alone, while with 10 or more it also
            // tells the player how many tickets they hold.
            if (UserControl.Diamond < diamonds)
                Tell(popup, PopupCodes.COLLECT_LACK_DIAMOND, [owned]);
            else if (tickets < price)
                Tell(popup, PopupCodes.COLLECT_PREMIUM_CONFIRM3, [diamonds, owned], Go);
            else
                Tell(popup, PopupCodes.COLLECT_PREMIUM_CONFIRM2, [item, diamonds, held], Go);
        }

        void Go() => PlayGotcha(popup, running, type);
    }

    /// <summary>
    /// Hides the popup below, fills the text and shows it. Without agreed it is a plain message;
    /// with it, the step runs only on OK, and after the popup below has been shown again.
    /// </summary>
    static void Tell(Popup over, int code, object[] values, Action? agreed = null)
    {
        over.Hide();
        ViewControl.OpenLocalePopup(code, LocaleText.Fill(LocalePopupControl.Find(code)?.GetMessage(0) ?? "", values), isOk =>
        {
            over.ShowIfOpen();
            if (isOk)
                agreed?.Invoke();
        });
    }

    static void PlayGotcha(CollectEventPopup popup, CollectEventDataControl.Data running, CollectEventBoxOpenType type)
    {
        // The event may end while the player is still reading the question, so it is checked again
        // just before the request.
        if (!CollectEventControl.IsEvent())
        {
            TellOver();
            return;
        }

        CollectEventControl.PlayGotcha(running.Code, type, (code, granted) =>
        {
            // The event can also end on the server first. This only adds the notice; the next test
            // then leaves the method as for any other failure, which gets no notice here.
            if (code == (int)ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND)
                TellOver();
            if (!code.IsOk)
                return;

            // Diamonds are taken off the local balance only after the server has agreed. Tickets
            // need no such step, since CollectEventControl sets their count from the reply.
            if (type == PremiumBoxDiamond)
            {
                int price = running.PremiumBoxOpenDiamondValue;
                TrackingControl.TrackEvent(TrackingControl.Economy, "useDia", "event", null, "quantity", price, "gotcha", price);
                UserControl.DecreaseDiamond(price);
            }

            popup.Live()?.Hide();
            // The flag is true for both kinds of premium box, the free one and the one for
            // diamonds. The rewards wait until the opening has played.
            CollectEventOpenPopup.Open(type != GeneralBox, () => ShowRewards(popup, granted));
        });

        // The popup is closed only after the notice is dismissed, as its event no longer exists.
        void TellOver()
        {
            popup.Live()?.Hide();
            ViewControl.OpenLocalePopup(PopupCodes.NOT_CORRECT_DAY, _ => popup.Live()?.Close());
        }
    }

    static void ShowRewards(CollectEventPopup popup, List<RecentProvide>? granted)
    {
        List<ProvideControl.Data> list = ProvideControl.CreateList(granted) ?? [];
        // Takes the first choice ticket among the rewards, or null if there is none. Only with
        // such a ticket is isStore set and can the player go straight on to using it.
        ConsumableItemCount? ticket = list.Where(static goods => goods.PaymentCat == PaymentCategory.SELECT_CARD)
            .SelectMany(static goods => goods.ToConsumableItem() ?? []).FirstOrDefault();
        TrackingBusinessControl.SendProvideList(list, null, "product");
        ProvideControl.Grant(granted, ProvideControl.Param.Saying(rewards) with { isStore = ticket != null }, isUsing =>
        {
            popup.ShowIfOpen();
            // Granting can involve further popups, so by now this one may be destroyed or closed,
            // and must not be refreshed then.
            if (!popup.IsAlive() || !popup.IsOpened)
                return;

            popup.Refresh();
            if (isUsing && ticket != null)
                OnUseItem(popup, ticket.code);
        });
    }

    /// <summary>A ticket for a card of the player's choice is used through the product that sells it.</summary>
    static void OnUseItem(CollectEventPopup popup, int detailCode)
    {
        const PaymentCategory Ticket = PaymentCategory.SELECT_CARD;
        // Without a matching product on display the ticket stays unused, and the event's popup
        // remains visible because it has not been hidden yet.
        if (SpecialStoreControl.DisplayListAll.Find(row => row.PaymentCat == Ticket && row.ItemDetailCode == detailCode) is not { } product)
            return;

        popup.Hide();
        // Bonus cards count as well. With room for 100, 95 held and a product of 5 + 1, the total
        // of 101 is refused, while exactly 100 would pass.
        if (UserControl.CardInvenMaxCount < product.Quantity + product.BonusQuantity + InventoryControl.CardMapCount)
        {
            ViewControl.OpenBuyFailedByInvenFullPopup(popup.ShowIfOpen);
            return;
        }

        SelectGroupAssist.Open_Store(
            product.Code, detailCode, UserControl.FindSelectCardCount(Ticket, detailCode), Ticket, storePopup: null, isOk =>
        {
            if (!isOk)
            {
                popup.ShowIfOpen();
                return;
            }

            // One ticket is taken off only after the choice has succeeded, so cancelling costs
            // nothing. The event's popup returns when the card book's popup is done.
            UserControl.AddSelectCardCount(Ticket, detailCode, -1);
            ViewControl.OpenCardBookGradeupPopup(popup.ShowIfOpen, showGradeUp: true);
        });
    }
}
