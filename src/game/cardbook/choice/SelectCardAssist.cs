using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Spends a card ticket: a group's cards, a closer look at one, and the card itself. The opener counts the ticket off.</summary>
public sealed class SelectCardAssist
{
    const long None = -1;

    long messageID, storeCode, ticketCount;
    bool isLimited, success;
    int selectCardCode;
    SelectCardControl.Data product = null!;

    /// <param name="messageID">The message that holds the ticket, or -1 for a ticket that is spent in the store.</param>
    /// <param name="selectCardCode">The ticket's grade, from 0 for R to 4 for C.</param>
    /// <param name="ticketCount">How many the player holds; -1 from a message.</param>
    /// <param name="callback">Hears whether the choice is over, and whether a card was taken.</param>
    public static void Open(
        long messageID, long storeCode, bool isLimited, int groupCode, int selectCardCode, long ticketCount, Action<bool, bool> callback)
    {
        if (SelectCardControl.Find(PaymentCategory.SELECT_CARD, selectCardCode) is not { } product)
        {
            ChosenCards.TellRefused(0, _ => callback(true, false));
            return;
        }

        new SelectCardAssist
        {
            messageID = messageID, storeCode = storeCode, isLimited = isLimited, ticketCount = ticketCount, product = product,
            selectCardCode = selectCardCode,
        }.OpenList(groupCode, callback);
    }

    void OpenList(int groupCode, Action<bool, bool> callback)
    {
        List<CardControl.Data> cards =
            [.. product.CardList.Where(card => card.GroupCode == groupCode && card is { IsSelectCard: true, WithinPeriod: true }).Order()];
        List<WWWFile.DownloadPath> pictures = [];
        cards.ForEach(card => ViewControl.ExtractSmallImagePath(pictures, card, product.Grade));
        SelectCardPopup.Params p = ChosenCards.Texts.Into(new SelectCardPopup.Params
        {
            cards = cards, product = product, onClickCard = OnCard, recycle = false,
            ticketText = ticketCount == None ? "" : LocaleText.Fill(SELECT_CARD_OWNED_COUNT, product.Grade, ticketCount),
        });
        AssetControl.PreloadBusy(
            pictures, () => ViewControl.OpenPopup(SelectCardPopup.Template, p, (_, result) => callback(result.isX, success)));
    }

    void OnCard(Popup list, CardControl.Data card)
    {
        if (!card.WithinPeriod)
            return;

        list.Hide();
        if (ticketCount == 0)
            ViewControl.OpenLocalePopup(PopupCodes.NO_TICKET_SELECT_CARD, Return);
        else
            OpenDetail(card, Return);

        void Return(bool isOver)
        {
            list.ShowIfOpen();
            if (isOver)
                list.OnX();
        }
    }

    /// <param name="done">Hears whether the choice is over: a card was taken, or the ticket is gone.</param>
    void OpenDetail(CardControl.Data card, Action<bool> done)
    {
        List<WWWFile.DownloadPath> pictures = [];
        ViewControl.ExtractLargeImagePath(pictures, card, product.Grade);
        SelectCardDetailPopup.Params p = ChosenCards.Texts.WithOk(SELECT_CARD_GROUP_POP_SELECT).WithCancel(SELECT_CARD_GROUP_POP_CANCEL)
            .Into(new SelectCardDetailPopup.Params { card = ViewControl.SetCardLarge(card, product.Grade, product.Level) });
        AssetControl.PreloadBusy(pictures, () => ViewControl.OpenPopup(SelectCardDetailPopup.Template, p, (_, result) =>
        {
            if (!result.isOk)
            {
                done(false);
                return;
            }

            LoadingIndicator.Active();
            if (messageID >= 0)
                MessageControl.TakeAttachedCard(messageID, card.Code, isLimited, OnAnswer);
            else
                StoreControl.getSelectCardItem(OnAnswer, storeCode, card.Code);
        }));

        // A ticket that another device has spent is still counted here.
        void OnRefused(bool isGone)
        {
            if (isGone && messageID < 0)
                UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, selectCardCode, -ticketCount);
            done(isGone);
        }

        // The card is the player's even if the book couldn't be told: the next sign-in does that.
        void OnAnswer(int code, List<ProvideControl.Data>? granted)
        {
            LoadingIndicator.Complete();
            if (granted == null)
                ChosenCards.TellRefused(code, OnRefused);
            else
                ChosenCards.Receive(granted, SELECT_CARD_GET_TITLE, "SelectCardx1", () => done(success = true));
        }
    }
}
