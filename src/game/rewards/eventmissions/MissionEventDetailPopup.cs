using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The missions of one event under a row of tabs, between the event's pictures. It closes when the event's time is up.</summary>
public sealed class MissionEventDetailPopup : Popup<MissionEventDetailPopup.Params>, IEachFrame
{
    const float ListHeight = 396, RowWidth = 932, TabWidth = 148, TabHeight = 44, ClockWidth = 190, GroupHeight = 60;

    public sealed record Tab(string Title, bool IsNew, bool IsLocked);

    /// <summary>Missions under a heading.</summary>
    public sealed record Group(string Title, string Detail, WWWFile.DownloadPath? Background, List<MissionItem.Params> Missions);

    /// <summary>What one tab shows.</summary>
    public sealed class Page
    {
        public required List<Tab> tabs;
        public int chosen;
        public required List<Group> groups;

        /// <summary>The pictures above and below the missions.</summary>
        public WWWFile.DownloadPath? headerPath, footerPath;
    }

    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? footerBgPath;

        /// <summary>Null for an event without an end.</summary>
        public DateTime? endTime;
        public required Action<int> clickedMenuCallback;
        public required Action clickedDetailCallback;
    }

    public ToggleGroup tabRow = null!;
    public ScrollBox list = null!;
    public RawImage fixedBackground = null!;
    public EventCountdown countdown = null!;
    public Button btnBack = null!, btnDetail = null!;

    readonly List<MissionTab> tabs = [];
    readonly List<SceneObject> rows = [];
    int shownTab;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MissionEventDetailPopup>("Custom/Popup_MissionEvent_Detail", PopupWidth.Large, Make);

    static void Make(PopupFrame frame, MissionEventDetailPopup popup)
    {
        popup.btnBack = frame.AddBack();
        popup.btnDetail = frame.AddBesideClose("BtnHelp", "Help");

        SceneObject tabRow = Pieces.Row("Tabs", 8).Sized(0, TabHeight).At(0, 0.5f);
        tabRow.Add<FitContent>().Axes = Axes.X;
        popup.tabRow = tabRow.Add<ToggleGroup>();
        SceneObject strip = Window("TabStrip", tabRow, across: true).Sized(frame.InnerWidth - ClockWidth, TabHeight).At(0, 1).Object;

        Label remained = Text.Small(align: TextAlign.Right).Named("Remained").Sized(ClockWidth - 8, 24).At(1, 1);
        Label end = Text.Caption(align: TextAlign.Right).Named("End").Sized(ClockWidth - 8, 18).At(1, 1, 0, -24);
        popup.countdown = frame.Root.Add(new EventCountdown { remainedText = remained, endText = end });

        SceneObject column = Pieces.Column("Rows", 8).Sized(frame.InnerWidth, 0).At(0.5f, 1);
        column.Get<Column>()!.Padding = new Margins(0, 12, 0, 12);
        column.Add<FitContent>().Axes = Axes.Y;
        popup.list = Window("List", column, across: false).Filling();
        popup.fixedBackground = SceneObject.WithRect("Background").Add(new RawImage { Touchable = false }).Filling();
        SceneObject stage = Spotlight.Stage(frame.InnerWidth, ListHeight, popup.fixedBackground, popup.list).At(0.5f, 0);

        frame.Buttons.Active = false;
        frame.Insert(Pieces.Box("Page", strip, remained, end, stage).Sized(frame.InnerWidth, 0).High(TabHeight + 12 + ListHeight));

        static ScrollBox Window(string name, SceneObject content, bool across)
        {
            SceneObject window = Pieces.Box(name, content);
            window.AsWindow(across);
            return window.Add(new ScrollBox { Content = content.Rect, Horizontal = across, Vertical = !across });
        }
    }

    protected override void OnAwake()
    {
        btnBack.Clicked += () =>
        {
            SoundFx.Play(AssetControl.SOUND_CLOSE);
            OnOk();
        };
        btnDetail.Clicked += () =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            Shown.clickedDetailCallback();
        };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        shownTab = -1;
        countdown.Show(Shown.endTime);
        fixedBackground.Object.Active = false;
        if (Shown.footerBgPath != null)
            URLsControl.SetCdnTexture(
                fixedBackground, Shown.footerBgPath, handleResult: (isLoaded, _) => fixedBackground.Object.Active = isLoaded);
    }

    /// <summary>Shows a page. Another tab begins at its top, while the same tab keeps its scroll position.</summary>
    public void Refresh(Page page)
    {
        RefreshTabs(page);
        rows.ForEach(static row => row.DestroyNow());
        rows.Clear();

        AddPicture("Header", page.headerPath);
        foreach (Group group in page.groups)
        {
            Add(() => Heading(group));
            foreach (MissionItem.Params mission in group.Missions)
                Add(static () => MissionItem.Build(RowWidth).Object).Get<MissionItem>()!.Refresh(mission);
        }

        AddPicture("Footer", page.footerPath);
        if (page.chosen != shownTab)
        {
            list.Stop();
            list.Content!.AnchoredPosition = default;
        }

        shownTab = page.chosen;
    }

    void RefreshTabs(Page page)
    {
        while (tabs.Count < page.tabs.Count)
        {
            int number = tabs.Count;
            tabs.Add(Templates.Make(
                () => MissionTab.Build($"Tab{number}", icon: null, TabWidth, TabHeight, tabRow,
                    ViewPieces.Pressing(() => Shown.clickedMenuCallback(number))).Object,
                tabRow.Transform).Get<MissionTab>()!);
        }

        foreach ((int number, MissionTab tab) in tabs.Index())
        {
            tab.Object.Active = number < page.tabs.Count;
            if (tab.Object.Active)
                tab.Show(page.tabs[number].Title, number == page.chosen, page.tabs[number].IsNew, page.tabs[number].IsLocked);
        }
    }

    SceneObject Add(Func<SceneObject> build)
    {
        rows.Add(Templates.Make(build, list.Content));
        return rows[^1];
    }

    /// <summary>Adds a picture that is as wide as the rows. Its height follows from its shape.</summary>
    void AddPicture(string name, WWWFile.DownloadPath? path)
    {
        if (path == null)
            return;

        SceneObject picture = Add(() => SceneObject.WithRect(name).Add(new RawImage { Touchable = false }).Object);
        picture.Get<RawImage>()!.ShowFitted(path, new Vector2(RowWidth, float.MaxValue));
    }

    static SceneObject Heading(Group group)
    {
        RawImage background = SceneObject.WithRect("Background").Add(new RawImage { Touchable = false });
        background.ShowFitted(group.Background, new Vector2(RowWidth, GroupHeight));
        return Pieces.Box("Group", background,
            Text.Button(group.Title, Palette.Paper, TextAlign.Left).Named("Title").Sized(260, GroupHeight).At(0, 0.5f, 28),
            Text.Small(group.Detail, Palette.Paper, TextAlign.Right).Named("Detail").Filling(300, 4, 28, 4)).Sized(RowWidth, GroupHeight);
    }

    /// <summary>Closes the popup after the event's end, but not while a reward or a notice is shown.</summary>
    public void EachFrame()
    {
        if (IsOpened && shownTab >= 0 && countdown.IsOver && IsInFront && !LoadingIndicator.IsActive)
            Close();
    }
}
