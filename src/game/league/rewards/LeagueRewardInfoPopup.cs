/*
 * Shows a column of tabs beside one of two pages: the overview of the classes, or the table of a
 * tier. Register builds both pages and a tab for each TabType. OnBuild sets the texts, selects
 * initType and calls ChangeItem; after that, the tabs' Changed handlers call it. ChangeItem
 * records the tab, switches the pages and fills the list of the visible one. The tiers share one
 * details list and its headings, which are filled anew at each change.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;
using TabType = Glimmerix.League.LeagueRewardInfoAssist.TabType;

namespace Glimmerix.League;

/// <summary>The weekly league's rewards: a tab for the overview, and one for each tier.</summary>
public sealed class LeagueRewardInfoPopup : Popup<LeagueRewardInfoPopup.Params>
{
    const float Height = 456, TabWidth = 164, HeadHeight = 60;

    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// Indexed by TabType. It needs an entry for each tab, even a hidden one, as OnBuild sets
        /// the text of them all.
        /// </summary>
        public string[] tabNames = [];
        public string innerHeader1 = "", innerHeader2 = "", innerHeader3 = "";
        public TabType initType;
        /// <summary>
        /// The last tab index that is shown: 3 leaves Total, Bronze, Silver and Gold visible.
        /// </summary>
        public int totalTierCount;
        public WeeklyRewardItems.Total[] totals = [];

        /// <summary>The rewards by place, and within a place by class.</summary>
        public required Func<TabType, WeeklyRewardItems.Detail[][]> detailsOf;
    }

    public TicketTab[] tabButtons = [];

    /// <summary>The contents of the overview's tab, and of a tier's tab.</summary>
    public SceneObject[] scrollContents = [];

    public FilledList totals = null!, details = null!;
    public Label[] totalInnerHeadText = [];
    public LeagueClassView[] detailInnerHead = [];

    /// <summary>
    /// Lets the Changed handler skip a tab whose page is already shown.
    /// </summary>
    TabType currentTabType;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueRewardInfoPopup>("Custom/Popup_League_Reward_Info", PopupWidth.Large, static (frame, popup) =>
        {
            // The pages get what the tabs and a gap of 20 leave. Rows are narrower by the scroll
            // bar's room, and the columns share a row's width equally.
            float width = frame.InnerWidth - TabWidth - 20, row = width - FilledList.BarRoom,
                column = row / LeagueWeeklyRewardControl.ClassesOfTier;
            SceneObject tabs = Column("Tabs", 8).Sized(TabWidth, Height).At(0, 1);
            // The tabs join this one group, so that choosing one turns the previous one off.
            ToggleGroup group = tabs.Add<ToggleGroup>();
            popup.tabButtons = [.. Enum.GetValues<TabType>().Select(type => popup.Tab(type, group))];
            tabs.With([.. popup.tabButtons.Select(static tab => tab.Object)]);

            popup.totals = FilledList.Make("Classes", width, Height - 32, () => WeeklyRewardItems.BuildTotal(row)).At(0, 0);
            // Each heading keeps the x that TotalColumns gave it, and is only anchored anew to the
            // top of the page, so it stays in line with its column.
            popup.totalInnerHeadText = [.. WeeklyRewardItems.TotalColumns(() => Text.Small(color: Palette.InkQuiet), 24)
                .Select(static head => head.At(0, 1, head.Object.Rect!.AnchoredPosition.X))];
            popup.details = FilledList.Make("Places", width, Height - HeadHeight, () => WeeklyRewardItems.BuildDetail(row)).At(0, 0);
            popup.detailInnerHead = [.. Enumerable.Range(0, LeagueWeeklyRewardControl.ClassesOfTier).Select(index =>
            {
                LeagueClassView head = LeaguePieces.Trophy(52).At(0, 1, index * column + 12);
                // The name starts 12 + 64 = 76 into the column and is column - 84 wide, so it ends
                // 8 before the next column.
                head.Object.With(
                    head.className = Text.Button(align: TextAlign.Left).Named("ClassName").Sized(column - 84, 40).At(0, 0.5f, 64));
                return head;
            })];
            // ChangeItem relies on this order: the overview at 0, the tier's page at 1.
            popup.scrollContents =
            [
                Box("Overview", [popup.totals, .. popup.totalInnerHeadText.Select(static head => head.Object)]).Sized(width, Height)
                    .At(1, 0),
                Box("Tier", [popup.details, .. popup.detailInnerHead.Select(static head => head.Object)]).Sized(width, Height).At(1, 0),
            ];
            frame.AddPage(Height, [tabs, .. popup.scrollContents]);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach ((int index, TicketTab tab) in tabButtons.Index())
        {
            tab.Object.Active = index <= Shown.totalTierCount;
            tab.Object.FindObject("Text")!.Get<Label>()!.Text = Shown.tabNames[index];
            // Set quietly, because ChangeItem is called below in any case.
            tab.SetQuietly(index == (int)Shown.initType);
        }
        totalInnerHeadText[0].Text = Shown.innerHeader1;
        totalInnerHeadText[1].Text = Shown.innerHeader2;
        totalInnerHeadText[2].Text = Shown.innerHeader3;
        // A direct call is needed: the Changed handler does nothing while the type equals
        // currentTabType, as Total does at first, and the list would stay unfilled.
        ChangeItem(Shown.initType);
    }

    TicketTab Tab(TabType type, ToggleGroup group)
    {
        TicketTab tab = Tickets.Tab("", type == TabType.Total ? "i-rank" : null, TabWidth).Named($"Tab{type}");
        if (type != TabType.Total)
        {
            tab.Object.FindObject("Text")!.Filling(50, 2, 12, 2);
            // The tier is represented by the trophy of its last class.
            tab.Object.With(Picture("Trophy", LeagueArt.Trophy((int)LeagueRewardInfoAssist.ClassesOf(type)[^1], 34)).MiddleAt(0, 0.5f, 28));
        }
        tab.Group = group;
        tab.Pressed = static () => SoundFx.Play(AssetControl.SOUND_SELECT);
        tab.Changed += isOn =>
        {
            // The handler also runs for the tab that is turned off; only the one turned on may
            // change the page.
            if (isOn && type != currentTabType)
                ChangeItem(type);
        };
        return tab;
    }

    void ChangeItem(TabType tabType)
    {
        // The row callbacks capture this local, so rows that are filled later still come from the
        // same Params.
        Params p = Shown;
        currentTabType = tabType;
        (scrollContents[0].Active, scrollContents[1].Active) = (tabType == TabType.Total, tabType != TabType.Total);
        if (tabType == TabType.Total)
        {
            totals.Show<WeeklyRewardItems>(p.totals.Length, (row, index) => row.Refresh(p.totals[index]));
            return;
        }

        // Pairs headings and classes by position; both have ClassesOfTier entries, so none is left
        // over.
        foreach ((LeagueClassView head, LeagueWeeklyClass leagueClass) in detailInnerHead.Zip(LeagueRewardInfoAssist.ClassesOf(tabType)))
            head.ShowClass((int)leagueClass, useLight: false, LeagueWeeklyRewardControl.GetClassName(leagueClass));
        // Fetched once for each change of tab, outside the callback, as each call of detailsOf
        // builds the whole table anew.
        WeeklyRewardItems.Detail[][] places = p.detailsOf(tabType);
        details.Show<WeeklyRewardItems>(places.Length, (row, place) => row.Refresh(places[place]));
    }
}
