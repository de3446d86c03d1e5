using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The filters of the background store, in a column: the kind of sale, the group, and whether the player has it.</summary>
public sealed class MyLobbyBgStoreTopView : View
{
    public const float Width = 188;

    const float Step = 50, Height = 44, Far = 2000;

    /// <summary>Tap and Have send the chosen place.</summary>
    public enum EVENT { Group, Tap, Have }

    /// <summary>The second tab lists the limited products and the third those of events, as <see cref="MyLobbyControl.TapSortType"/> has it.</summary>
    public enum SelectTapType { ItemAll, ItemEvent, ItemLimit, ItemNormal }
    public enum SelectHaveSortType { SortAll, SortHave, SortNotHave }

    public TicketTab[] tapTypeList = [], sortTypeList = [];
    public Label groupButtonText = null!, groupName = null!, sortButtonText = null!;
    public Profile artistSort = null!;
    public SceneObject allSort = null!, sortListObj = null!;

    public static MyLobbyBgStoreTopView Make()
    {
        MyLobbyBgStoreTopView view = Pieces.Box("Filters").Sized(Width, 330).Add<MyLobbyBgStoreTopView>();
        view.tapTypeList = Tabs(view.Object, ["TabAll", "TabLimited", "TabEvent", "TabNormal"], 0, index => view.DoEvent(EVENT.Tap, index));

        (view.groupButtonText, view.groupName) = (Text.Caption().Filling(58, 32, 8, 6), Text.Small().Filling(58, 6, 8, 26));
        view.artistSort = Faces.Profile(40).MiddleAt(0, 0.5f, 30);
        view.allSort = Pieces.Icon("i-group", size: 28).MiddleAt(0, 0.5f, 30).Object;
        view.sortButtonText = Text.Small().Filling(58, 2, 32, 2);
        Image choices = Pieces.Shape("Choices", Shapes.Ticket(Bite.Medium), Palette.SandLip).Filling();
        SceneObject beside = Pieces.Box("Beside").Filling(-Far, -Far, -Far, -Far);
        beside.Add<TouchArea>();
        beside.Add(new Button { Clicked = () => view.sortListObj.Active = false });
        view.sortListObj = Pieces.Box("SortList", beside, choices).Sized(Width + 16, 3 * Step + 10).At(0, 0, Width + 4);
        view.sortTypeList = Tabs(choices.Object, ["SortAll", "SortHave", "SortNotHave"], 8, view.onClickSortType);
        view.Object.With(
            Field("BtnGroup", 60, () => view.DoEvent(EVENT.Group, null), view.artistSort, view.allSort, view.groupButtonText, view.groupName).At(0, 0, 0, Step),
            Field("BtnSort", Height, () => view.sortListObj.Active = true, Pieces.Icon("FilterVariant").MiddleAt(0, 0.5f, 30), view.sortButtonText,
                Pieces.Icon("ChevronRight").MiddleAt(1, 0.5f, -22)).At(0, 0),
            view.sortListObj);
        return view;
    }

    static TicketTab[] Tabs(SceneObject holder, string[] names, float margin, Action<int> chosen)
    {
        ToggleGroup group = holder.Add<ToggleGroup>();
        return [.. names.Select((name, index) =>
        {
            TicketTab tab = Tickets.Tab("", null, Width, Height).Named(name).At(0.5f, 1, 0, -margin - index * Step);
            holder.With(tab);
            tab.Group = group;
            tab.Changed = isOn =>
            {
                if (!isOn)
                    return;

                SoundFx.Play(AssetControl.SOUND_SELECT);
                chosen(index);
            };
            return tab;
        })];
    }

    static SceneObject Field(string name, float height, Action click, params ReadOnlySpan<SceneObject> content)
    {
        Image ground = Pieces.Shape(name, Shapes.Rounded, Palette.Sand).Sized(Width, height);
        ground.Touchable = true;
        return ground.Object.With(content).Add(new Button
        {
            TargetGraphic = ground, Clicked = (() => SoundFx.Play(AssetControl.SOUND_SELECT)) + click,
        }).Object;
    }

    public void SettingTopView(MyLobbyStorePopup.Params p)
    {
        Write(tapTypeList, p.tapAllTitle, p.tapLimitTitle, p.tapEventTitle, p.tapNormalTitle);
        Write(sortTypeList, p.sortButtonAllTitle, p.sortButtonHaveTitle, p.sortButtonNotHaveTitle);
        (groupButtonText.Text, sortButtonText.Text, sortListObj.Active) = (p.sortGroupSelectTitle, p.sortButtonAllTitle, false);

        static void Write(TicketTab[] tabs, params string[] captions)
        {
            foreach ((TicketTab tab, string caption) in tabs.Zip(captions))
                CaptionOf(tab).Text = caption;
            tabs[0].SetQuietly(true);
            foreach (TicketTab other in tabs[1..])
                other.SetQuietly(false);
        }
    }

    void onClickSortType(int index)
    {
        sortButtonText.Text = CaptionOf(sortTypeList[index]).Text;
        DoEvent(EVENT.Have, index);
        sortListObj.Active = false;
    }

    static Label CaptionOf(TicketTab tab) => (Label)tab.Inked[0];
}
