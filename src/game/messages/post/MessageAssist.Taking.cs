/*
 * Takes one attachment or all of them, tells the player the result and opens the choices that may
 * follow. Ask awaits the server's answer, and Tell turns it into a notice and an Outcome; for a
 * single message, Take first checks that it is still there and that there is room. FollowUp then
 * reads what has been left in shared state, such as Client.selectCardCode, which is why Take
 * clears the previous choice before its request. The steps await popups, and the player may leave
 * meanwhile, so Tell checks afterwards that its popup is still open.
 */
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

    /// <summary>What has become of an attachment. It also counts as left if what it gave has led the player to another scene.</summary>
    enum Outcome { Left, Taken, Gone }

    async void OnMessageItemReceipt(long objectId, MessageListPopup messagePopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Looked up at the click, since the message may have expired after the list was built.
        MessageControl.Data? message = FindRunning(objectId);
        Outcome outcome = await Take(message, messagePopup);
        if (outcome == Outcome.Left)
            return;

        messagePopup.Show();
        UpdateMessage();
        if (outcome == Outcome.Gone)
            return;

        // Only a message that was found can be Taken, so it isn't null here. If FollowUp returns
        // null, it may have left the popup hidden behind the notice about a full inventory, hence
        // the Show.
        if (await FollowUp(message!, messagePopup) is null)
            messagePopup.Show();
        else
            UpdateMessage();
    }

    async void OnMessageContentsItemReceipt(long objectId, MessageContentsPopup contentsPopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MessageControl.Data? message = FindRunning(objectId);
        Outcome outcome = await Take(message, contentsPopup);
        if (outcome == Outcome.Left)
            return;

        UpdateMessage();
        if (outcome == Outcome.Taken && await FollowUp(message!, contentsPopup) is { } isChosen)
        {
            // FindRunning has to see the updated list. If no card was chosen and the message is
            // still there, the popup stays open for another try; otherwise it is finished and
            // closed.
            await Callback.Of(UpdateMessage);
            if (!isChosen && FindRunning(objectId) != null)
                return;
        }

        contentsPopup.ReceiptComplete();
        contentsPopup.Close();
    }

    async void OnMessageItemAllReceipt(MessageListPopup messagePopup)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (MessageControl.HasReceipt())
        {
            (ResponseCode result, List<ProvideControl.Data>? items) = await Ask(MessageControl.TakeAttachmentAll);
            // An empty list means that there was nothing to take, so it is told like an expired
            // message. Null doesn't match the pattern, and then the server's result stands.
            Outcome outcome = await Tell(items is [] ? ResponseCode.HAVE_REWARD : result, items, messagePopup);
            if (outcome == Outcome.Left)
                return;

            if (outcome == Outcome.Taken && Client.exceedMaxCardInventory)
                await Callback.Of(ViewControl.OpenInventoryFullPopup);
            messagePopup.Show();
        }

        UpdateMessage();
    }

    /// <summary>Hides the popup, and shows it again if the attachment is left.</summary>
    /// <param name="message">Null if it has expired.</param>
    async Task<Outcome> Take(MessageControl.Data? message, Popup pop)
    {
        pop.Hide();
        if (message == null)
            return await Tell(ResponseCode.HAVE_REWARD, items: null, pop);
        // Refused without asking the server. The inventory may be filled exactly: with 198 of 200
        // cards, 2 more pass and 3 do not.
        if (message.IsCardProvideItem && InventoryControl.CardMapCount + message.Quantity > UserControl.CardInvenMaxCount)
            return await Tell(ResponseCode.EXCEED_MAX_CARD_INVENTORY, items: null, pop);
        if (message.CheckSelectCardFull())
            return await Tell(ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY, items: null, pop);

        // The previous message's choice may still be there, if the scene has closed before the player chose.
        Client.selectCardCode = -1;
        EventSelectCardControl.Current = null;
        (ResponseCode result, List<ProvideControl.Data>? items) =
            await Ask(answered => MessageControl.TakeAttachment(message.ObjectID, message.isLimited, answered));
        return await Tell(result, items, pop);
    }

    /// <summary>
    /// Turns the callback into something to await, and keeps the loading indicator up until the
    /// answer comes.
    /// </summary>
    static async Task<(ResponseCode Result, List<ProvideControl.Data>? Items)> Ask(Action<MessageControl.TakeAttachmentCallback> call)
    {
        LoadingIndicator.Active();
        (ResponseCode, List<ProvideControl.Data>?) answer = await Callback.Of<(ResponseCode, List<ProvideControl.Data>?)>(
            done => call((result, items) => done(((ResponseCode)result, items))));
        LoadingIndicator.Complete();
        return answer;
    }

    /// <summary>Shows what was taken, or tells why nothing was.</summary>
    async Task<Outcome> Tell(ResponseCode result, List<ProvideControl.Data>? items, Popup pop)
    {
        Outcome outcome = Outcome.Left;
        pop.Live()?.Hide();
        switch (result)
        {
            case ResponseCode.OK:
                await Callback.Of<bool>(done => ProvideControl.Show(items, ProvideControl.Param.Saying(takenNotice), done));
                outcome = Outcome.Taken;
                break;
            case ResponseCode.EXCEED_MAX_CARD_INVENTORY:
                await Callback.Of(ViewControl.OpenInventoryFullPopup);
                break;
            case ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY:
                await Callback.Of(done => ViewControl.OpenSelectCardFullPopup(done));
                break;
            case ResponseCode.HAVE_REWARD or ResponseCode.REWARD_PREDIROD_OVER:
                await Callback.Of<bool>(done => ViewControl.OpenNoticePopup(goneNotice.ToParams(), done));
                outcome = Outcome.Gone;
                break;
            // Other codes get no notice here: the popup comes back if it is open, and the list is
            // updated.
            default:
                pop.ShowIfOpen();
                UpdateMessage();
                return outcome;
        }

        // The popup that shows a reward may have led to another scene. Then nothing more is to be done here.
        if (pop.Live() is not { IsOpened: true })
            return Outcome.Left;

        // Here Left means that a full inventory has refused the attachment. After Taken and Gone,
        // the popup stays hidden, and the caller shows or closes it.
        if (outcome == Outcome.Left)
            pop.Show();
        return outcome;
    }

    /// <summary>Opens what the server has sent after a message was taken: a choice of cards, or that there was no room.</summary>
    /// <returns>Whether a card may have been chosen; null if there was nothing to choose.</returns>
    static async Task<bool?> FollowUp(MessageControl.Data message, Popup pop)
    {
        bool mayHaveChosen = true;
        // Take has set this to -1, so 0 or more is an offer that came since. The first branch that
        // fits wins, and the others are not looked at.
        if (Client.selectCardCode >= 0)
        {
            mayHaveChosen = await ChooseCard(pop, message);
        }
        else if (PointRewardControl.messageState && PointRewardControl.CurrentTheme is { Count: > 0 })
        {
            PointRewardControl.SetPointRewardMessage(true, message.ObjectID, message.isLimited);
            pop.Hide();
            await Callback.Of(done => StoreAssist.OpenPointRewardSelectPopup(isOpenFromStore: false, done));
        }
        else if (Client.exceedMaxCardInventory)
        {
            pop.Hide();
            await Callback.Of(ViewControl.OpenInventoryFullPopup);
            return null;
        }
        else if (EventSelectCardControl.Current is { } offer)
        {
            pop.Hide();
            await Callback.Of(done => StoreAssist.OpenEventSelectCard(offer, message, done));
        }
        else
        {
            return null;
        }

        pop.Show();
        return mayHaveChosen;
    }

    static async Task<bool> ChooseCard(Popup pop, MessageControl.Data message)
    {
        const PaymentCategory Ticket = PaymentCategory.SELECT_CARD;
        // An offer that is unknown or outside its period counts as not chosen, and the popup isn't
        // even hidden for it.
        if (SelectCardControl.Find(Ticket, Client.selectCardCode) is not { WithinPeriod: true })
            return false;

        pop.Hide();
        bool isTaken = await Callback.Of<bool>(done =>
            SelectGroupAssist.Open_Message(message.ObjectID, message.isLimited, Client.selectCardCode, Ticket, new(done)));
        // Cleared whether or not a card was taken, so that this offer isn't mistaken for a later
        // one.
        Client.selectCardCode = -1;
        if (isTaken)
            await Callback.Of(done => ViewControl.OpenCardBookGradeupPopup(done, showGradeUp: true));

        return isTaken;
    }
}
