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

/// <summary>Spends a card ticket. It shows a group's cards, then one of them, and gets it. The opener has to remove the ticket.</summary>
public sealed class SelectCardAssist
{
    const long None = -1;

    long messageID, storeCode, ticketCount;
    bool isLimited, success;
    int selectCardCode;
    SelectCardControl.Data product = null!;

    /// <param name="messageID">The message with the ticket, or -1 if the ticket is spent in the store.</param>
    /// <param name="selectCardCode">The ticket's grade, from 0 for R to 4 for C.</param>
    /// <param name="ticketCount">How many tickets the player has; -1 for a message.</param>
    /// <param name="callback">Gets whether the choice is finished, and whether a card was taken.</param>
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
            pictures, () => ViewControl.OpenPopup<SelectCardPopup>(p, (_, result) => callback(result.isX, success)));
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

    /// <param name="done">Gets whether the choice is finished, because a card was taken or the ticket no longer exists.</param>
    void OpenDetail(CardControl.Data card, Action<bool> done)
    {
        List<WWWFile.DownloadPath> pictures = [];
        ViewControl.ExtractLargeImagePath(pictures, card, product.Grade);
        SelectCardDetailPopup.Params p = ChosenCards.Texts.WithOk(SELECT_CARD_GROUP_POP_SELECT).WithCancel(SELECT_CARD_GROUP_POP_CANCEL)
            .Into(new SelectCardDetailPopup.Params { card = ViewControl.SetCardLarge(card, product.Grade, product.Level) });
        AssetControl.PreloadBusy(pictures, () => ViewControl.OpenPopup<SelectCardDetailPopup>(p, (_, result) =>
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

        // If the ticket was spent on another device, this one still counts it.
        void OnRefused(bool isGone)
        {
            if (isGone && messageID < 0)
                UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, selectCardCode, -ticketCount);
            done(isGone);
        }

        // The player has the card even if the card book could not be updated. That happens at the next sign-in.
        void OnAnswer(int code, List<ProvideControl.Data>? granted)
        {
            LoadingIndicator.Complete();
            if (granted == null)
                ChosenCards.TellRefused(code, OnRefused);
            else
                ChosenCards.Receive(granted, SELECT_CARD_GROUP_POP_TITLE, "SelectCardx1", () => done(success = true));
        }
    }
}
