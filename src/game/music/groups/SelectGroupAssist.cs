/*
 * Lets the player pick a group for a card reward, and then hands over to the step that uses the
 * reward. Both entry points fill an instance with the reward's data and call Start, which opens a
 * chooser with the groups that the reward's card list offers. A major group opens the same kind of
 * chooser nested over the first, and a plain group leads on, by payment type, to the choice of a
 * card or the use of tickets. Results go back through the popups: a nested chooser passes its
 * result to its parent, and the outermost one calls the opener's callback.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;

namespace Glimmerix.Music;

/// <summary>The first step of a reward that contains cards to choose: the player chooses their group.</summary>
public sealed class SelectGroupAssist
{
    /// <param name="isOk">Whether a card was taken, and the opener has to remove the ticket. It is false for artist and group tickets,
    /// which <see cref="SelectCardTicketAssist"/> removes.</param>
    public delegate void CompleteCallback(bool isOk);

    const long None = -1;

    /// <summary>
    /// None marks what an entry point doesn't give: Open_Message leaves storeCode and ticketCount
    /// at it, and Open_Store leaves messageID at it and isLimited at true.
    /// </summary>
    long messageID = None, storeCode = None, ticketCount = None;
    bool isLimited = true;

    /// <summary>The reward's grade, from 0 for R to 4 for C.</summary>
    int selectCardCode;
    PaymentCategory paymentType;
    StorePopup? storePopup;
    CompleteCallback? completeCallback;

    public static void Open_Message(long messageID, bool isLimited, int selectCardCode, PaymentCategory type, CompleteCallback? callback) =>
        new SelectGroupAssist
        {
            messageID = messageID, isLimited = isLimited, selectCardCode = selectCardCode, paymentType = type, completeCallback = callback,
        }.Start();

    public static void Open_Store(
        long storeCode, int selectCardCode, long ticketCount, PaymentCategory type, StorePopup? storePopup, CompleteCallback? callback) =>
        new SelectGroupAssist
        {
            storeCode = storeCode, selectCardCode = selectCardCode, ticketCount = ticketCount, paymentType = type, storePopup = storePopup,
            completeCallback = callback,
        }.Start();

    void Start()
    {
        InventoryControl.OpenGroup();
        OpenSelectGroup(
            Say(LocaleCodes.SELECT_CARD_GROUP_POP_ICON),
            Say(LocaleCodes.SELECT_CARD_GROUP_POP_TITLE),
            InventoryControl.DisplayGroupList, parent: null);
    }

    void OpenSelectGroup(string? icon, string title, IEnumerable<GroupItem> entries, Popup? parent)
    {
        // A group is offered if the reward has at least one card of it that is selectable and
        // within its period. A reward that isn't found gives a chooser without tiles.
        IEnumerable<int> offered = (SelectCardControl.Find(paymentType, selectCardCode)?.CardList ?? [])
            .Where(static card => card.IsSelectCard && card.WithinPeriod).Select(static card => card.GroupCode).Distinct();
        // Two offered groups of the same major group give one tile here. Both callbacks below
        // index this sorted list, so itemCount has to come from it too.
        List<GroupItem> tiles = entries.Holding(offered).InOrder();
        var p = new ChangeGroupPopup.Params
        {
            icon = icon, title = title, useBlind = parent != null, itemCount = tiles.Count,
            createItemCallback = (_, index, tile) => GroupTiles.Show(tile, tiles[index]),
            groupClickedCallback = (popup, index, _) => OnGroup(popup, tiles[index]),
        };
        GroupTiles.Open(p, tiles, parent, result =>
        {
            // X in a nested chooser doesn't get here, because GroupTiles.Open shows the parent
            // again instead.
            if (parent is null)
                completeCallback?.Invoke(result.isOk);
            else if (result.isOk)
                parent.OnOk();
            else
                parent.OnX();
        });
    }

    void OnGroup(Popup popup, GroupItem entry)
    {
        if (entry.IsSubGroup)
        {
            OpenSelectGroup(icon: null, entry.ProfileGroupName, entry.Members(), popup);
            return;
        }

        // The popup is hidden and not closed, so that PickCard can bring it back and its result
        // stays open until the next step ends.
        popup.Hide();
        // Types other than these two need room for one card per member: with a CardMapCount of 195
        // and a group of 5, a maximum of 200 is enough and 199 is not.
        if (paymentType == PaymentCategory.SELECT_CARD)
            PickCard(popup, entry);
        else if (paymentType == PaymentCategory.SELECT_ARTIST)
            UseTickets(popup, entry, GameConfig.SPECIAL_STORE_ARTIST_SELECT_R);
        else if (UserControl.CardInvenMaxCount >= entry.Group.MemberCount + InventoryControl.CardMapCount)
            UseTickets(popup, entry, GameConfig.SPECIAL_STORE_GROUP_SELECT_R);
        else
            TellNoRoom(popup);
    }

    void PickCard(Popup popup, GroupItem entry) =>
        SelectCardAssist.Open(messageID, storeCode, isLimited, entry.Group.Code, selectCardCode, ticketCount, (exit, success) =>
        {
            // Without exit, the player returns to the group choice, and nothing is reported yet.
            if (!exit)
            {
                popup.Show();
                return;
            }

            // IsOK is set before Close, so that closing can report it as the result.
            popup.IsOK = success;
            popup.Close();
        });

    /// <param name="priceOfR">The setting with the price for grade R. The settings for the other grades follow it.</param>
    void UseTickets(Popup popup, GroupItem entry, GameConfig priceOfR)
    {
        // Grade 2 reads the setting two places after priceOfR. A grade outside 1 to 4 reads the
        // one for R.
        int usedCount = ConfigControl.GetSafe(0, priceOfR + (selectCardCode is >= 1 and <= 4 ? selectCardCode : 0));
        SelectCardTicketAssist.Open(storeCode, paymentType, entry, usedCount, selectCardCode, ticketCount, popup.Close);
    }

    void TellNoRoom(Popup popup)
    {
        popup.Close();
        // Live is asked anew at each step, because the store popup is absent after Open_Message
        // and may be gone when the callback runs.
        storePopup.Live()?.Hide();
        ViewControl.OpenBuyFailedByInvenFullPopup(() =>
        {
            storePopup.Live()?.Show();
            storePopup.Live()?.SetState(StorePopup.TYPE.InvenExpand);
        });
    }
}
