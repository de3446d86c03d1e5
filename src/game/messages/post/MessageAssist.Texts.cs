/*
 * Turns loaded messages into the parameters that the list popup and the contents popup show. The
 * list's parameters are built when the post box opens and again on Rebuild, with one row for each
 * entry of MessageControl.DisplayList. When a row's details are opened, ToContentsParam builds the
 * parameters of the second popup, and a gift passes through DescribeGift on the way.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using GiftType = Glimmerix.Messages.MessageContentsPopup.GiftType;

namespace Glimmerix.Messages;

/// <summary>The texts of the two popups.</summary>
public sealed partial class MessageAssist
{
    /// <summary>
    /// The rows, isReceipt and isEnabled are a snapshot, so a change shows only after Rebuild has
    /// called this again. The two times are functions, so each call gives the current value. A
    /// missing ad entry counts as switched off.
    /// </summary>
    MessageListPopup.Params MessageDataToMessageParam() => new()
    {
        icon = Say(MESSAGE_LIST_POP_ICON),
        title = Say(MESSAGE_LIST_POP_TITLE),
        emptyText = Say(MESSAGE_LIST_POP_TEXT_EMPTY),
        noticeText = Say(MESSAGE_LIST_POP_TEXT_NOTIFY),
        receiptText = Say(MESSAGE_LIST_POP_BTN_GET_REWARD_ALL),
        isReceipt = MessageControl.HasReceipt(),
        isEnabled = ADControl.GetData(ADType.Message)?.IsEnable ?? false,
        remainingTimeFunc = static () => ADControl.RemainingTime(ADType.Message),
        currentTimeFunc = static () => TimeControl.CurrentTime,
        itemParamsArray = [.. MessageControl.DisplayList.Select(ToItemParam)],
        onClickedAllReceiptHandler = OnMessageItemAllReceipt,
        onClickedItemReceiptHandler = OnMessageItemReceipt,
        onClickedItemDeleteHandler = OnMessageItemDelete,
        onClickedItemDetailHandler = OnMessageItemDetail,
        onClickedAdCallback = OnClickedAd,
        onClickedAdOfferwallCallback = OnClickedAdOfferwall,
    };

    static MessageItem.Params ToItemParam(MessageControl.Data message) => new()
    {
        objectId = message.ObjectID,
        type = (int)message.Type,
        subject = SubjectOf(message),
        sender = SenderOf(message),
        paymentcat = message.PaymentCat,
        isReceipt = message.IsReceipt,
        isLimited = message.isLimited,
        expiredTime = message.ExpiredTime,
        daysText = Say(MESSAGE_LIST_POP_TEXT_REMAINING_D),
        hoursText = Say(MESSAGE_LIST_POP_TEXT_REMAINING_H),
        minutesText = Say(MESSAGE_LIST_POP_TEXT_REMAINING_M),
        secondsText = Say(MESSAGE_LIST_POP_TEXT_REMAINING_S),
        expiredText = Say(MESSAGE_LIST_POP_TEXT_EXPIRED),
        timeFunc = static () => TimeControl.CurrentTime,
    };

    /// <summary>What lies in the letter, and what it is about.</summary>
    static string SubjectOf(MessageControl.Data message)
    {
        // A gift's raw subject is just the locale code that marks it as a gift, so its line is
        // built from the sender's name.
        string subject = message.IsGiftMsg ? LocaleText.Fill(MESSAGE_FRIENDS_SHOP_GIFT_SUBJECT, message.Sender) : message.Subject;
        // Without both a category and a quantity the item's name is empty, and the subject stands
        // alone.
        return message.provideItemName is { Length: > 0 } item ? $"{item}  {subject}" : subject;
    }

    static string SenderOf(MessageControl.Data message)
    {
        // A null sender marks a manager's message, which gets a fixed name. The closing text below
        // follows either form.
        string name = message.IsManagerSend
            ? Say(MESSAGE_LIST_POP_TEXT_GLIMMERIX)
            : LocaleText.Fill(MESSAGE_LIST_POP_TEXT_SENDER, message.Sender);
        return name + Say(MESSAGE_LIST_POP_TEXT_FROM);
    }

    /// <summary>
    /// The gift case comes first, because a gift counts as a player's text even without a sender.
    /// Only a manager's text that isn't a locale code reaches ConvertDescription, so no player can
    /// set a picture or a link. In the other cases both stay null.
    /// </summary>
    MessageContentsPopup.Params ToContentsParam(MessageControl.Data message)
    {
        var p = new MessageContentsPopup.Params
        {
            icon = Say(MESSAGE_CONTENTS_POP_ICON),
            title = Say(MESSAGE_CONTENTS_POP_TITLE),
            receiptText = Say(MESSAGE_CONTENTS_POP_BTN_GET_REWARD),
            objectID = message.ObjectID,
            isReceipt = message.IsReceipt,
            isGift = message.IsGiftMsg,
            isFromPlayer = message.IsGiftMsg || !message.IsManagerSend,
            OnClickedReceiptHandler = OnMessageContentsItemReceipt,
            OnClickedImageHandler = OnMessageDetailItemImage,
        };

        // A player's text is shown exactly as it was typed, even if it looks like a code or a link.
        if (message.IsGiftMsg)
            DescribeGift(message, p);
        else if (p.isFromPlayer)
            p.message = message.DescriptionRaw;
        else if (message.IsDescriptionLocale)
            p.message = message.Description;
        else
            (p.imageDownloadPath, p.imageURI, p.message) = MessageControl.ConvertDescription(message.ObjectID, message.Description);

        return p;
    }

    static void DescribeGift(MessageControl.Data gift, MessageContentsPopup.Params p)
    {
        // Set before the text below uses it. The popup also needs it to choose between the
        // pictures for packs of 10 and 30.
        p.quantity = gift.Quantity ?? 0;
        (p.giftType, int itemText) = gift.PaymentCat switch
        {
            PaymentCategory.HEADPHONE => (GiftType.Headphone, STORE_GIFT_HEADPHONE),
            PaymentCategory.RHYTHM_POINT => (GiftType.RhythmPoint, STORE_GIFT_RP),
            { } goods when PaymentCategoryControl.PaymentCard.IsPaymentTypePremiumCardPack(goods) =>
                (GiftType.CardPackPremium, PREMIUM_GIFT_CARD_PACK),
            _ => (GiftType.RhythmPoint, 0),
        };
        // Text number 0 marks a category without a gift text: the item is left empty, and the
        // rhythm point picture is shown.
        string item = itemText == 0 ? "" : LocaleText.Fill(itemText, p.quantity.ToCommaSeparatedStringI());
        // The trimming drops white space that is left at the end, for instance when the player
        // typed no text.
        p.message = LocaleText.Fill(MESSAGE_FRIENDS_SHOP_GIFT_MESSAGE, item, gift.Sender, gift.DescriptionRaw).TrimEnd();
    }
}
