using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>The filters above products that the player may own: by group, and by whether the player owns them.</summary>
/// <remarks>Its list opens over the shelf, so it comes after that among its parent's children.</remarks>
public class StoreTopView : View
{
    /// <summary>Events of the filters. Have carries a <see cref="SelectHaveSortType"/>.</summary>
    public enum EVENT { Group, Have = 2 }

    public enum SelectHaveSortType { SortAll, SortHave, SortNotHave }

    /// <summary>The height, including the gap below.</summary>
    public const float Height = Filters.Height + 10;

    public Profile artistSort = null!;
    SceneObject allSort = null!;
    Label groupButtonText = null!, artistNameText = null!;
    int allGroups;
    DropDown sort = null!;

    /// <param name="allGroups">The text that stands for all groups.</param>
    public static StoreTopView Make(float width, int allGroups)
    {
        var view = new StoreTopView { allGroups = allGroups };
        view.artistSort = Faces.Profile(34).MiddleAt(0, 0.5f, 30);
        view.allSort = Pieces.Icon("i-group").MiddleAt(0, 0.5f, 30).Object;
        view.groupButtonText = Text.Caption().Sized(Filters.Width - 66, 16).At(0, 1, 58, -6);
        view.artistNameText = Text.Small().Sized(Filters.Width - 66, 20).At(0, 0, 58, 4);
        view.sort = DropDown.Make(
            "BtnSort", Enum.GetNames<SelectHaveSortType>(), opensBelow: true, index => view.DoEvent(EVENT.Have, (SelectHaveSortType)index));
        SceneObject group = Filters.Field(
            "BtnGroup", Filters.Height, () => view.DoEvent(EVENT.Group, null), view.artistSort, view.allSort, view.groupButtonText,
            view.artistNameText);
        return Pieces.Box("Filters", group.At(0, 1), view.sort.At(0, 1, Filters.Width + 10)).Sized(width, Filters.Height).Add(view);
    }

    public void SettingTopView()
    {
        sort.Reset(Say(MYLOBBY_BG_STORE_GROUP_ALL), Say(MYLOBBY_BG_STORE_GROUP_HAVE), Say(MYLOBBY_BG_STORE_GROUP_NOT_HAVE));
        groupButtonText.Text = Say(MYLOBBY_BG_STORE_GROUP_SELECT);
        ShowGroup(null);
    }

    /// <param name="group">Null for all groups.</param>
    public void ShowGroup(InventoryControl.GroupItem? group)
    {
        (allSort.Active, artistSort.Object.Active) = (group == null, group != null);
        artistNameText.Text = group?.ProfileGroupName ?? Say(allGroups);
        if (group != null)
            artistSort.UpdateFace(group.GroupEmblemPath);
    }
}
