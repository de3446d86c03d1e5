using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The filters of the background store, in a column: the kind of sale, the group, and whether the player has it.</summary>
public sealed class MyLobbyBgStoreTopView : View
{
    public const float Width = Filters.Width;

    /// <summary>Tap and Have are raised with the index of the choice.</summary>
    public enum EVENT { Group, Tap, Have }

    /// <summary>The second tab lists limited products, the third those of events: see <see cref="MyLobbyControl.TapSortType"/>.</summary>
    public enum SelectTapType { ItemAll, ItemEvent, ItemLimit, ItemNormal }
    public enum SelectHaveSortType { SortAll, SortHave, SortNotHave }

    public TicketTab[] tapTypeList = [];
    public DropDown sort = null!;
    public Label groupButtonText = null!, groupName = null!;
    public Profile artistSort = null!;
    public SceneObject allSort = null!;

    public static MyLobbyBgStoreTopView Make()
    {
        MyLobbyBgStoreTopView view = Pieces.Box("Filters").Sized(Width, 330).Add<MyLobbyBgStoreTopView>();
        view.tapTypeList = Filters.Tabs(
            view.Object, ["TabAll", "TabLimited", "TabEvent", "TabNormal"], 0, index => view.DoEvent(EVENT.Tap, index));

        view.groupButtonText = Text.Caption().Filling(58, 32, 8, 6);
        view.groupName = Text.Small().Filling(58, 6, 8, 26);
        view.artistSort = Faces.Profile(40).MiddleAt(0, 0.5f, 30);
        view.allSort = Pieces.Icon("i-group", size: 28).MiddleAt(0, 0.5f, 30).Object;
        view.sort = DropDown.Make(
            "BtnSort", Enum.GetNames<SelectHaveSortType>(), opensBelow: false, index => view.DoEvent(EVENT.Have, index));
        SceneObject group = Filters.Field(
            "BtnGroup", 60, () => view.DoEvent(EVENT.Group, null), view.artistSort, view.allSort, view.groupButtonText, view.groupName);
        view.Object.With(group.At(0, 0, 0, Filters.Step), view.sort.At(0, 0));
        return view;
    }

    public void SettingTopView(MyLobbyStorePopup.Params p)
    {
        Filters.Write(tapTypeList, p.tapAllTitle, p.tapLimitTitle, p.tapEventTitle, p.tapNormalTitle);
        sort.Reset(p.sortButtonAllTitle, p.sortButtonHaveTitle, p.sortButtonNotHaveTitle);
        groupButtonText.Text = p.sortGroupSelectTitle;
    }
}
