/*
 * Opens the edit popup with the player's present nickname and picture, and binds an action to each
 * of its tiles. Four tiles hide the popup, run another flow and show it again once that flow calls
 * back. The other two set a flag and close the popup, and the flags then reach the caller through
 * the close callback.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Lists what the player can change on the info card, and opens the popup for each.</summary>
public static class EditAssist
{
    static readonly NoticeTexts texts = new(EDIT_INFO_POP_ICON, EDIT_INFO_POP_TITLE, EDIT_INFO_POP_MSG, 0);

    /// <summary>The favourite background and cards are chosen on other screens, which the opener then has to open.</summary>
    public delegate void CompleteCallback(bool goToBGStore, bool goToInven);

    public static void Open(CompleteCallback completeCallback)
    {
        // Both are shared with the lambdas below, so the close callback passes on what a tile has
        // set by then. If neither of the two leaving tiles was pressed, the caller gets false for
        // both.
        bool goToBGStore = false, goToInven = false;
        EditPopup.Params p = texts.Into(new EditPopup.Params
        {
            nickname = UserControl.Nickname, profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode),
        });
        ViewControl.OpenPopup<EditPopup>(p, (_, _) => completeCallback(goToBGStore, goToInven), hub =>
        {
            Away(EditPopup.EVENT.NicknameEdit, back => ChangeNicknameAssist.Open(UserControl.Nickname, (_, _) => back()));
            Away(EditPopup.EVENT.ProfileEdit, static back => ChangeGroupAssist.Open(isCancellable: true, (_, _) => back()));
            Away(EditPopup.EVENT.StatusEdit, static back => ChangeStatusMessageAssist.Open(UserControl.StatusMessage, back));
            Away(EditPopup.EVENT.ColorEdit, ChangeInfoPopupColorAssist.Open);
            hub.OnPress(EditPopup.EVENT.BGEdit, () => Leave(out goToBGStore));
            hub.OnPress(EditPopup.EVENT.CardAndThemeEdit, () => Leave(out goToInven));

            void Away(EditPopup.EVENT key, Action<Action> flow) => hub.OnPress(key, () =>
            {
                hub.Hide();
                flow(() =>
                {
                    hub.Show();
                    // Read again from UserControl, because the flow may have changed them since
                    // the popup's Params were filled.
                    hub.RefreshNickname(UserControl.Nickname);
                    hub.RefreshProfile(ViewControl.ToProfilePath(UserControl.ProfileCode));
                });
            });

            void Leave(out bool goal)
            {
                // Set before closing, since the close callback reads it.
                goal = true;
                hub.Close();
            }
        });
    }
}
