using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>Lets the player choose a group and then one of its cards, as a message has offered. Back leads to the groups.</summary>
    /// <param name="callback">Called once, when the player has taken a card or put off the choice.</param>
    public static void OpenEventSelectCard(EventSelectCardControl.Offer offer, MessageControl.Data message, Action callback) =>
        ChangeGroupAssist.Open(offer, (isOk, group) =>
        {
            if (!isOk)
            {
                callback();
                return;
            }

            var p = new EventSelectCardPopup.Params
            {
                title = Say(LocaleCodes.POINT_REWARD_POPUP_TITLE), offer = offer, letter = message, groupCode = group,
                recycle = false,
            };
            ViewControl.OpenPopup<EventSelectCardPopup>(p, (_, result) =>
            {
                if (result.isOk || result.isX)
                    callback();
                else
                    OpenEventSelectCard(offer, message, callback);
            });
        });
}
