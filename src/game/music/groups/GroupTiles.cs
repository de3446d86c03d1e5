using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;

namespace Glimmerix.Music;

/// <summary>The common parts of all group choosers. An entry is a group, or a major group that opens a chooser of its own.</summary>
static class GroupTiles
{
    public const string Chooser = "Custom/Popup_ChangeGroup", NestedChooser = "Custom/Popup_SelectSubGroup";

    /// <summary>The groups that an entry contains: the major group's, or only the group itself.</summary>
    public static IEnumerable<GroupItem> Members(this GroupItem entry) => entry.IsSubGroup ? entry.SubGroupList! : [entry];

    public static bool Holds(this GroupItem entry, int groupCode) => entry.Members().Any(member => member.Group.Code == groupCode);

    /// <summary>The entries that contain these groups, in the groups' order and without repetitions.</summary>
    public static List<GroupItem> Holding(this IEnumerable<GroupItem> entries, IEnumerable<int> groupCodes) =>
        [.. groupCodes.Select(code => entries.FirstOrDefault(entry => entry.Holds(code))).OfType<GroupItem>().Distinct()];

    public static List<GroupItem> InOrder(this IEnumerable<GroupItem> entries) => [.. entries.OrderBy(static entry => entry.Group.Index)];

    public static Profile FaceOf(SceneObject tile) => tile.FindComponent<Profile>("Profile/Profile")!;

    public static Profile Show(SceneObject tile, GroupItem entry)
    {
        Profile face = FaceOf(tile);
        face.UpdateFace(entry.GroupEmblemPath, isAllTexture: false);
        face.UpdateProfileName(entry.ProfileGroupName);
        face.UpdateMajor(entry.IsSubGroup);
        return face;
    }

    /// <summary>Frames the tile if it contains the chosen group. Without an entry, the tile stands for all groups.</summary>
    public static void Show(SceneObject tile, GroupItem? entry, int chosenGroup)
    {
        if (entry != null)
        {
            Show(tile, entry).Frame(entry.Holds(chosenGroup));
            return;
        }

        Profile face = FaceOf(tile);
        face.UpdateFace(path: null, isAllTexture: true);
        face.UpdateProfileName(Say(LocaleCodes.COMMON_ALL));
        face.UpdateMajor(false);
        face.Frame(chosenGroup == ChangeGroupAssist.NoGroup);
    }

    public static void Frame(this Profile face, bool isSelected) => face.UpdateTier(isSelected ? Profile.SelectedTier : Profile.NormalTier);

    /// <summary>Opens a chooser when its emblems are loaded. A nested one hides its parent until it is closed with X.</summary>
    /// <param name="closed">Gets the result, except when a nested chooser was closed with X.</param>
    public static void Open(
        ChangeGroupPopup.Params p, List<GroupItem> entries, Popup? parent, Action<Popup.Result> closed, string template = Chooser) =>
        AssetControl.PreloadBusy(entries.Select(static entry => entry.GroupEmblemPath), () =>
        {
            parent?.Hide();
            ViewControl.OpenPopup(parent is null ? template : NestedChooser, p, (_, result) =>
            {
                if (parent != null && result.isX)
                    parent.Show();
                else
                    closed(result);
            });
        });
}
