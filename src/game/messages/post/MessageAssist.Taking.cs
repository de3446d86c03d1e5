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

/// <summary>Takes attachments. For some, the server offers a choice of cards instead, which this opens.</summary>
public sealed partial class MessageAssist
{
    static readonly NoticeTexts
        goneNotice = new(MESSAGE_EXPIRED_POP_ICON, MESSAGE_EXPIRED_POP_TITLE, MESSAGE_EXPIRED_POP_MSG, MESSAGE_EXPIRED_POP_BTN1),
        takenNotice = new(MESSAGE_REWARD_POP_ICON, MESSAGE_REWARD_POP_TITLE, REWARD_OBTAINED_MESSAGE, MESSAGE_REWARD_POP_BTN1);

    void OnMessageItemReceipt(long objectId, MessageListPopup messagePopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (FindRunning(objectId) is not { } message)
        {
            TellGone(messagePopup, Renew);
            return;
        }

        Take(message, messagePopup, () =>
        {
            Renew();
            FollowUp(message, messagePopup, _ => UpdateMessage(), messagePopup.Show);
        }, Renew);

        void Renew()
        {
            messagePopup.Show();
            UpdateMessage();
        }
    }

    void OnMessageContentsItemReceipt(long objectId, MessageContentsPopup contentsPopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (FindRunning(objectId) is not { } message)
        {
            TellGone(contentsPopup, FinishGone);
            return;
        }

        Take(message, contentsPopup, () =>
        {
            UpdateMessage();
            FollowUp(message, contentsPopup, isChosen => UpdateMessage(() =>
            {
                if (isChosen || FindRunning(objectId) == null)
                    Finish();
            }), Finish);
        }, FinishGone);

        void FinishGone()
        {
            UpdateMessage();
            Finish();
        }

        void Finish()
        {
            contentsPopup.ReceiptComplete();
            contentsPopup.Close();
        }
    }

    /// <summary>Hides the popup, and shows it again unless the attachment is taken.</summary>
    /// <param name="taken">Called after the goods were shown.</param>
    /// <param name="gone">Called if there was nothing left to take, after the player was told.</param>
    void Take(MessageControl.Data message, Popup pop, Action taken, Action gone)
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
            // The previous message's choice may still be there, if the scene has closed before the player chose.
            Client.selectCardCode = -1;
            EventSelectCardControl.Current = null;
            LoadingIndicator.Active();
            MessageControl.TakeAttachment(message.ObjectID, message.isLimited, Answered(pop, taken, gone));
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
        MessageControl.TakeAttachmentAll((result, items) =>
            Answered(messagePopup, TellLeft, Renew)(items is [] ? (int)ResponseCode.HAVE_REWARD : result, items));

        void TellLeft()
        {
            if (Client.exceedMaxCardInventory)
                ViewControl.OpenInventoryFullPopup(Renew);
            else
                Renew();
        }

        void Renew()
        {
            messagePopup.Show();
            UpdateMessage();
        }
    }

    static void TellGone(Popup over, Action told)
    {
        over.Hide();
        ViewControl.OpenNoticePopup(goneNotice.ToParams(), _ => told());
    }

    MessageControl.TakeAttachmentCallback Answered(Popup pop, Action taken, Action gone) => (result, items) =>
    {
        LoadingIndicator.Complete();
        pop.Live()?.Hide();
        switch ((ResponseCode)result)
        {
            case ResponseCode.OK:
                ProvideControl.Show(items, ProvideControl.Param.Saying(takenNotice), _ => IfOpen(taken));
                break;
            case ResponseCode.EXCEED_MAX_CARD_INVENTORY:
                ViewControl.OpenInventoryFullPopup(() => IfOpen(pop.Show));
                break;
            case ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY:
                ViewControl.OpenSelectCardFullPopup(() => IfOpen(pop.Show));
                break;
            case ResponseCode.HAVE_REWARD or ResponseCode.REWARD_PREDIROD_OVER:
                ViewControl.OpenNoticePopup(goneNotice.ToParams(), _ => IfOpen(gone));
                break;
            default:
                IfOpen(pop.Show);
                UpdateMessage();
                break;
        }

        // The popup that shows a reward may have led to another scene.
        void IfOpen(Action then)
        {
            if (pop.Live() is { IsOpened: true })
                then();
        }
    };

    /// <summary>Opens what the server has sent after a message was taken: a choice of cards, or that there was no room.</summary>
    /// <param name="chosen">Called after a choice, with whether a card may have been taken.</param>
    /// <param name="otherwise">Called if there is nothing to choose.</param>
    static void FollowUp(MessageControl.Data message, Popup pop, Action<bool> chosen, Action otherwise)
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
        else if (EventSelectCardControl.Current is { } offer)
        {
            pop.Hide();
            StoreAssist.OpenEventSelectCard(offer, message, Back);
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

        void Answer(bool isTaken)
        {
            pop.Show();
            callback(isTaken);
        }
    }
}
