using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Messages;

/// <summary>Takes attachments, and opens the choice of a card where the server offers one instead.</summary>
public sealed partial class MessageAssist
{
    static readonly NoticeTexts
        Expired = new(MESSAGE_EXPIRED_POP_ICON, MESSAGE_EXPIRED_POP_TITLE, MESSAGE_EXPIRED_POP_MSG, MESSAGE_EXPIRED_POP_BTN1),
        Taken = new(MESSAGE_REWARD_POP_ICON, MESSAGE_REWARD_POP_TITLE, REWARD_OBTAINED_MESSAGE, MESSAGE_REWARD_POP_BTN1);

    void OnMessageItemReceipt(long objectId, MessageListPopup messagePopup)
    {
        if (Pressed(objectId) is not { } message)
            return;

        Take(message, messagePopup, () =>
        {
            messagePopup.Show();
            UpdateMessage();
            FollowUp(message, messagePopup, EventSelectCardControl.CurrentGroup.Count > 0, isChosen =>
            {
                if (isChosen)
                    UpdateMessage();
            }, messagePopup.Show);
        });
    }

    void OnMessageContentsItemReceipt(long objectId, MessageContentsPopup contentsPopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (FindRunning(objectId) is not { } message)
        {
            contentsPopup.Hide();
            ViewControl.OpenNoticePopup(Expired.ToParams(), _ => Finish());
            return;
        }

        Take(message, contentsPopup, () =>
        {
            UpdateMessage();
            FollowUp(message, contentsPopup, EventSelectCardControl.CurrentTheme.Count > 0, isChosen =>
            {
                contentsPopup.IsOK = isChosen;
                if (isChosen)
                    Finish();
                else
                    contentsPopup.Show();
            }, Finish);
        });

        void Finish()
        {
            contentsPopup.ReceiptComplete();
            contentsPopup.Close();
        }
    }

    /// <summary>Hides the popup, and shows it again unless the attachment is taken.</summary>
    /// <param name="taken">After the goods were shown.</param>
    void Take(MessageControl.Data message, Popup pop, Action taken)
    {
        pop.Hide();
        if (message.IsCardProvideItem && InventoryControl.CardMapCount + message.Quantity > UserControl.CardInvenMaxCount)
        {
            ViewControl.OpenInventoryFullPopup(pop.Show);
        }
        else if (message.CheckSelectCardFull())
        {
            ViewControl.OpenSelectCardFullPopup(pop.Show);
        }
        else
        {
            LoadingIndicator.Active();
            MessageControl.TakeAttachment(message.ObjectID, message.isLimited, Answered(pop, taken));
        }
    }

    void OnMessageItemAllReceipt(MessageListPopup messagePopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (!MessageControl.HasReceipt())
        {
            UpdateMessage();
            return;
        }

        LoadingIndicator.Active();
        MessageControl.TakeAttachmentAll(Answered(messagePopup, () =>
        {
            messagePopup.Show();
            UpdateMessage();
        }));
    }

    MessageControl.TakeAttachmentCallback Answered(Popup pop, Action taken) => (result, items) =>
    {
        LoadingIndicator.Complete();
        pop.Live()?.Hide();
        switch ((ResponseCode)result)
        {
            case ResponseCode.OK:
                ProvideControl.Show(items, ProvideControl.Param.Saying(Taken), _ => IfOpen(taken));
                break;
            case ResponseCode.EXCEED_MAX_CARD_INVENTORY:
                ViewControl.OpenInventoryFullPopup(() => IfOpen(pop.Show));
                break;
            case ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY:
                ViewControl.OpenSelectCardFullPopup(() => IfOpen(pop.Show));
                break;
            default:
                // It may have expired, or have been taken on another device.
                IfOpen(pop.Show);
                UpdateMessage();
                break;
        }

        // A reward's popup may have led to another scene.
        void IfOpen(Action then)
        {
            if (pop.Live() is { IsOpened: true })
                then();
        }
    };

    /// <summary>Taking a message can push a choice of cards, or that there was no room. Opens the first of these.</summary>
    /// <param name="chosen">After a choice: whether a card may have been taken.</param>
    /// <param name="otherwise">When there was nothing to choose.</param>
    static void FollowUp(MessageControl.Data message, Popup pop, bool hasEventCards, Action<bool> chosen, Action otherwise)
    {
        if (Client.selectCardCode >= 0)
        {
            OpenSelectCard(pop, message, chosen);
        }
        else if (PointRewardControl.messageState && PointRewardControl.CurrentTheme is { Count: > 0 })
        {
            PointRewardControl.SetPointRewardMessage(true, message.ObjectID, message.isLimited);
            pop.Hide();
            StoreAssist.OpenPointRewardSelectPopup(false, Back);
        }
        else if (Client.exceedMaxCardInventory)
        {
            pop.Hide();
            ViewControl.OpenInventoryFullPopup(otherwise);
        }
        else if (EventSelectCardControl.MessageState && hasEventCards)
        {
            EventSelectCardControl.SetMessage(true, message.ObjectID, message.isLimited);
            pop.Hide();
            StoreAssist.OpenEventSelectCard(false, () =>
            {
                Back();
                EventSelectCardControl.ClearInfo();
            });
        }
        else
        {
            otherwise();
        }

        void Back()
        {
            pop.Show();
            chosen(true);
        }
    }

    static void OpenSelectCard(Popup pop, MessageControl.Data message, Action<bool> callback)
    {
        const PaymentCategory Ticket = PaymentCategory.SELECT_CARD;
        if (SelectCardControl.Find(Ticket, Client.selectCardCode) is not { WithinPeriod: true })
        {
            Answer(false);
            return;
        }

        pop.Hide();
        SelectGroupAssist.Open_Message(message.ObjectID, message.isLimited, Client.selectCardCode, Ticket, isTaken =>
        {
            Client.selectCardCode = -1;
            if (isTaken)
                ViewControl.OpenCardBookGradeupPopup(() => Answer(true), true);
            else
                Answer(false);
        });

        // A code that stayed would turn every later take into this choice.
        void Answer(bool isTaken)
        {
            Client.selectCardCode = -1;
            pop.Show();
            callback(isTaken);
        }
    }
}
