using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>The choice that a message has offered: a group, then one of its cards, as often as the player goes back.</summary>
    /// <param name="callback">Called once, when a card was taken or the choice was put off.</param>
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
                title = LocaleControl.GetString(LocaleCodes.POINT_REWARD_POPUP_TITLE), offer = offer, letter = message, groupCode = group,
                recycle = false,
            };
            ViewControl.OpenPopup(EventSelectCardPopup.Template, p, (_, result) =>
            {
                if (result.isOk || result.isX)
                    callback();
                else
                    OpenEventSelectCard(offer, message, callback);
            });
        });
}
