using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Spends member or group tickets. The player names the group, and the server picks the cards.</summary>
public static class SelectCardTicketAssist
{
    static readonly NoticeTexts texts = new(SELECT_CARD_GROUP_POP_ICON, ATTENDANCE_NOTICE_ERROR_TITLE, 0, COMMON_OK);

    /// <param name="usedCount">How many of the player's <paramref name="ticketCount"/> tickets are spent.</param>
    /// <param name="selectCardCode">The tickets' grade, from 0 for R to 4 for C.</param>
    /// <param name="done">Called once, with or without cards.</param>
    public static async void Open(
        long storeCode, PaymentCategory category, InventoryControl.GroupItem groupItem, int usedCount, int selectCardCode, long ticketCount,
        Action done)
    {
        bool isForGroup = category == PaymentCategory.SELECT_GROUP;
        SpecialCardTicketPopup.Params p = texts.WithCancel(SELECT_CARD_GROUP_POP_CANCEL).Into(new SpecialCardTicketPopup.Params
        {
            message = LocaleText.Fill(
                isForGroup ? SELECT_CARD_GROUP_POPUP_MSG : SELECT_CARD_ARTIST_POPUP_MSG, usedCount, CardGrade.R - selectCardCode),
            emblemImagePath = groupItem.GroupEmblemPath, groupName = groupItem.ProfileGroupName, ticketCount = ticketCount,
        });
        Popup.Result answer = await ViewControl.Ask<SpecialCardTicketPopup>(p);
        if (answer.isOk && ticketCount < usedCount)
            await ViewControl.Ask(texts.Saying(SELECT_CARD_NO_COUNT_MSG).ToParams());
        else if (answer.isOk)
            await Spend();
        done();

        async Task Spend()
        {
            (Client.NetworkHandler handle, List<RecentProvide>? reply) =
                await LoadingIndicator.While<Client.NetworkHandler, List<RecentProvide>?>(answered => Store.getSelectArtistCardItem(
                    (handle, reply, _) => answered(handle, reply), storeCode, groupItem.Group.Code));
            if (!handle.isSucceed)
            {
                await TellRefused(handle.code);
                return;
            }

            // The player has the cards even if the card book could not be updated. That happens at the next sign-in.
            List<ProvideControl.Data> granted = ProvideControl.CreateList(reply) ?? [];
            await LoadingIndicator.While<int>(
                registered => CardBookControl.RegistWithProvideList(granted, registered, "", ignoreGradeup: false));
            UserControl.AddSelectCardCount(category, selectCardCode, -usedCount);
            await Callback.Of(shown => ChosenCards.Receive(
                granted, SELECT_CARD_GET_TITLE, isForGroup ? "SELECT_GROUP_CARD_PACK" : "SELECT_ARTIST_CARD_PACK", shown,
                isForGroup ? ExtraResourceControl.FindPath(ProjectInfo.SelectGroupCardPackImage.SELECT_GROUP_CARD_PACK) : null));
            await Callback.Of(static shown => ViewControl.OpenCardBookGradeupPopup(shown, showGradeUp: true));
        }

        async Task TellRefused(int code)
        {
            if (code == (int)ResponseCode.UNABLE_CONFIRMED_THEME)
                await ViewControl.Ask(PopupCodes.THEME_EXCHANGE_NO_MORE_THEME);
            // If tickets were spent on another device, this one still counts them.
            else if (await Callback.Of<bool>(told => ChosenCards.TellRefused(code, told)))
                UserControl.AddSelectCardCount(category, selectCardCode, usedCount - 1 - ticketCount);
        }
    }
}
