using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Cards;

/// <summary>Chooses the card or the theme that others see on the player's info card.</summary>
static class LeaderChoice
{
    /// <param name="chosen">Null removes the present one.</param>
    /// <param name="callback">Gets whether the server has accepted the change.</param>
    public static void Change(PlayerInfoCategory category, long? chosen, Action<bool> callback) =>
        UserControl.ChangeMyInfo(category, chosen ?? -1, "", LoadingIndicator.Until(result =>
        {
            bool isDone = result.IsOk;
            int told = chosen == null
                ? LocaleCodes.NEW_INFO_POP_UNEQUIP_REPRESENT_MESSAGE
                : LocaleCodes.NEW_INFO_POP_EQUIP_REPRESENT_MESSAGE;
            if (isDone)
                Toast.Tell(told);
            callback(isDone);
        }));
}
