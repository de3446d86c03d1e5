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
    public static void OpenEventSelectCard(bool isOpenFromStore, Action? callback) =>
        ChangeGroupAssist.Open([.. EventSelectCardControl.DisplayGroupData.Keys], EventSelectCardControl.ItemCode, (isOk, group) =>
        {
            if (!isOk)
            {
                callback?.Invoke();
                return;
            }

            var p = new EventSelectCardPopup.Params
            {
                title = LocaleControl.GetString(LocaleCodes.POINT_REWARD_POPUP_TITLE), groupCode = group, recycle = false,
            };
            ViewControl.OpenPopup(EventSelectCardPopup.Template, p, (_, result) =>
            {
                // The choice is still in the post box, which is to be marked.
                if (isOpenFromStore && !result.isOk)
                    MessageControl.IsOpenMessagePopup = false;

                if (result.isOk || result.isX)
                    callback?.Invoke();
                else
                    OpenEventSelectCard(false, callback);
            });
        });
}
