/*
 * Runs the choice of a profile picture through nested group popups that share one assist. Pressing
 * a major group opens another level for its members; pressing another group hides the popup and
 * hands over to ChangeProfileNewAssist for the pictures. When a picture was chosen, its group is
 * stored in selectGroupCode and each level, from the innermost outwards, moves its selection to
 * the tile that holds it. The result isn't passed along: it is read from UserControl.ProfileCode
 * when the outermost popup is left.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Settings;
using Glimmerix.Storage;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;

namespace Glimmerix.Music;

/// <summary>Lets the player choose their profile picture: first a group, then one of its pictures.</summary>
public sealed partial class ChangeGroupAssist
{
    const short ProfileHelp = 1;
    const int NoProfile = -1, NewProfile = 1;

    /// <summary>
    /// Unlike the constructor for plain groups, this leaves selectGroupCode to SelectProfileGroup,
    /// which sets it from the present picture.
    /// </summary>
    ChangeGroupAssist(Action complete) => this.complete = complete;

    /// <param name="isCancellable">If false, the player's present picture is removed first, and they have to choose one.</param>
    /// <param name="callback">Gets the code of the player's picture.</param>
    public static void Open(bool isCancellable, CompleteCallback? callback)
    {
        if (!isCancellable)
            UserControl.ProfileCode = NoProfile;

        // This is read after the removal above, so a forced choice counts as a change even if the
        // same picture is taken again. With picture 12, a forced choice of 12 compares 12 with -1
        // and reports true; a cancellable one compares 12 with 12 and reports false.
        int prevProfileCode = UserControl.ProfileCode;
        var assist = new ChangeGroupAssist(() => callback?.Invoke(UserControl.ProfileCode != prevProfileCode, UserControl.ProfileCode));
        assist.SelectProfileGroup(
            new ChangeGroupPopup.Params
            {
                icon = Say(LocaleCodes.SELECT_PROFILE_POP_ICON),
                title = Say(LocaleCodes.SELECT_PROFILE_POP_TITLE),
                useBtnX = isCancellable,
                backBtnLock = !isCancellable,
                helpBtn = PopupHelpControl.FindCode(ProfileHelp),
                helpClickedCallback = static popup =>
                {
                    popup.Hide();
                    ViewControl.OpenHelpPopup(ProfileHelp, popup.Show);
                },
            },
            InventoryControl.DisplayGroupList, isCancellable, parent: null, chosen: null);
    }

    /// <param name="chosen">Tells the chooser above that a picture was chosen here.</param>
    void SelectProfileGroup(ChangeGroupPopup.Params p, IEnumerable<GroupItem> entries, bool isCancellable, Popup? parent, Action? chosen)
    {
        // Only groups that have a picture in the profile map get a tile.
        List<GroupItem> tiles = entries.Holding(ProfileControl.Map.Values.Select(static profile => profile.GroupCode).Distinct()).InOrder();
        ProfileControl.Data? worn = ProfileControl.Map.GetValueOrDefault(UserControl.ProfileCode);
        // A code that the map doesn't know is replaced by NoProfile, and then no tile is selected.
        if (worn is null && UserControl.ProfileCode != NoProfile)
            UserControl.ProfileCode = NoProfile;

        selectGroupCode = worn?.GroupCode ?? NoGroup;
        (p.itemCount, p.selectedIndex) = (tiles.Count, GetMajorGroupIndex(tiles, selectGroupCode));
        p.createItemCallback = (_, index, tile) => GroupTiles.Show(tile, tiles[index]).UpdateNew(HasNewProfile(tiles[index]));
        p.selectItemCallback = static (_, _, tile) => (tile is null ? null : GroupTiles.FaceOf(tile))?.Frame(isSelected: true);
        p.deselectItemCallback = static (_, _, tile) => GroupTiles.FaceOf(tile).Frame(isSelected: false);
        p.groupClickedCallback = (popup, index, _) =>
        {
            if (tiles[index] is { IsSubGroup: true } major)
            {
                // This popup becomes the parent of the new level, and its ShowChoice becomes that
                // level's chosen callback, which is how a choice deep down reaches the top.
                SelectProfileGroup(
                    new ChangeGroupPopup.Params { title = major.ProfileGroupName }, major.Members(), isCancellable, popup, ShowChoice);
                return;
            }

            popup.Hide();
            ChangeProfileNewAssist.Open(tiles[index].Group.Code, isCancellable, (exit, groupCode) =>
            {
                // NoGroup means that nothing was chosen, so the selection stays as it was. Whether
                // this popup closes or comes back is decided separately by exit.
                if (groupCode != NoGroup)
                {
                    selectGroupCode = groupCode;
                    ShowChoice();
                }

                if (exit)
                    popup.Close();
                else
                    popup.Show();
            });

            void ShowChoice()
            {
                // On an upper level this finds the major tile that contains the group. If group 7
                // belongs to the major group at index 2, the nested level selects the tile of
                // group 7 and this level selects index 2.
                popup.SelectedIndex = GetMajorGroupIndex(tiles, selectGroupCode);
                // From the first choice on, the popup may be closed, even if it was opened without
                // an X.
                popup.BtnXVisible = true;
                chosen?.Invoke();
            }
        };
        GroupTiles.Open(p, tiles, parent, _ => Leave(parent));
    }

    /// <summary>
    /// A major group's tile also looks at its members, so a mark inside the nested level can
    /// already be seen from above.
    /// </summary>
    static bool HasNewProfile(GroupItem entry) =>
        ProfileTypeOf(entry) == NewProfile || (entry.IsSubGroup && entry.Members().Any(static member => ProfileTypeOf(member) > 0));

    /// <summary>The profile type of the group's last picture that has one.</summary>
    static int ProfileTypeOf(GroupItem entry) =>
        ProfileControl.Map.Values
            .LastOrDefault(profile => profile.GroupCode == entry.Group.Code && profile.ProfileType > 0)?.ProfileType ?? 0;
}
