/*
 * Builds and runs a popup with five tabs, whose two pages lie on the same spot and are switched by
 * activity. The registered template creates all pieces with blank texts and stores them in the
 * popup's fields; OnBuild then fills them from Params and opens the first tab. From there each tab
 * press goes through ShowTab, which picks the page, loads its content and ends with MarkTab. Four
 * of the tabs share one text page, so their text is replaced on each switch.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>The arena's rules: an overview with the rewards by place, and four pages of text beside its cup.</summary>
public sealed class ArenaHelpPopup : Popup<ArenaHelpPopup.Params>
{
    /// <summary>
    /// The page gets what the tabs and a gap of 16 leave: 428 - 44 - 16 = 368.
    /// </summary>
    const float Height = 428, TabHeight = 44, PageHeight = Height - TabHeight - 16, StageWidth = 300, RewardWidth = 400, Gap = 20;

    /// <summary>
    /// The order matters: the values index tabButtons and, less one, contents, and
    /// ArenaRewardInfoAssist adds them to a locale code to find the tab names.
    /// </summary>
    public enum TabType { Union, Basic, Entry, Play, Reward }

    public new sealed class Params : Popup.Params
    {
        public string[] tabNames = [];

        /// <summary>The texts of the overview: the score that is needed, how to join, and what there is to win.</summary>
        public (string Title, string Content)[] sections = [];

        public string rewardTitle = "", rewardIcon = "";
        /// <summary>
        /// One entry for each row of the reward list, shown in this order.
        /// </summary>
        public List<ArenaRewardInfoItem.Params> bands = [];

        /// <summary>The texts of the tabs after the overview.</summary>
        public string[] contents = [];
    }

    /// <summary>
    /// The template fills these pieces, and OnBuild relies on all of them being there.
    /// </summary>
    public TicketTab[] tabButtons = [];
    public (Label Title, Label Content)[] sections = [];
    public Label rewardTitleText = null!, rewardIconText = null!, iconText = null!, contentText = null!;
    public FilledList rewards = null!;
    public SceneObject overview = null!, page = null!, cup = null!, coin = null!;
    public ScrollBox itemsScrollRect = null!;

    public TabType currentTab { get; private set; }

    /// <summary>
    /// Runs when the module is loaded, so the template is known before the popup can be asked for.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ArenaHelpPopup>("Custom/Popup_Arena_Help", PopupWidth.Large, static (frame, popup) =>
        {
            float width = frame.InnerWidth;
            // Five tabs share the width less four gaps of 8: a width of 832 gives 160 each. They
            // are made in enum order, so a tab's index equals its TabType.
            popup.tabButtons = [.. Enum.GetValues<TabType>().Select(type => popup.Tab(type, (width - 4 * 8) / 5))];
            (popup.overview, popup.page) = (popup.Overview(width), popup.TextPage(width));
            frame.AddPage(Height, Row("Tabs", 8, [.. popup.tabButtons]).Sized(width, TabHeight).At(0, 1),
                popup.overview.Sized(width, PageHeight).At(0, 0), popup.page.Sized(width, PageHeight).At(0, 0));
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Tabs are built with an empty text, and their first inked piece is the label. Zip stops
        // at the shorter side, so surplus names are ignored and tabs without a name stay blank.
        foreach ((TicketTab tab, string name) in tabButtons.Zip(Shown.tabNames))
            ((Label)tab.Inked[0]).Text = name;
        foreach (((Label title, Label content), (string heading, string text)) in sections.Zip(Shown.sections))
            (title.Text, content.Text) = (heading, text);
        rewardTitleText.Text = Shown.rewardTitle;
        rewardIconText.Text = Shown.rewardIcon;
        // The same text serves twice: above the reward list, and below the coin on the Reward tab.
        iconText.Text = Shown.rewardIcon;
        ShowTab(TabType.Union);
    }

    /// <summary>
    /// Cup and coin both belong to the text page, so their state only shows when that page is
    /// active.
    /// </summary>
    void ShowTab(TabType type)
    {
        Params p = Shown;
        currentTab = type;
        (overview.Active, page.Active) = (type == TabType.Union, type != TabType.Union);
        (coin.Active, cup.Active) = (type == TabType.Reward, type != TabType.Reward);
        if (type == TabType.Union)
        {
            // Rows are refreshed by index, so the count must come from the same list that the
            // callback reads.
            rewards.Show<ArenaRewardInfoItem>(p.bands.Count, (row, index) => row.Refresh(p.bands[index]));
        }
        else
        {
            // The overview has no entry in contents, so Basic reads index 0 and Reward index 3.
            // Four texts are needed; a shorter array throws here.
            contentText.Text = p.contents[type - TabType.Basic];
            // Without this a new text would open at the position the previous one was scrolled to.
            itemsScrollRect.VerticalPosition = 1;
        }

        MarkTab();
    }

    /// <summary>
    /// Sets every tab, not just the new one, so that the tab chosen before is cleared.
    /// </summary>
    void MarkTab()
    {
        foreach ((int index, TicketTab tab) in tabButtons.Index())
            tab.SetQuietly(index == (int)currentTab);
    }

    TicketTab Tab(TabType type, float width)
    {
        TicketTab tab = Tickets.Choice("", width, TabHeight).Named($"Tab{type}");
        tab.Changed += _ =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            // Pressing the current tab changes its own state too. MarkTab puts the mark back
            // without reloading the page, which would lose the scroll position.
            if (type == currentTab)
                MarkTab();
            else
                ShowTab(type);
        };
        return tab;
    }

    SceneObject Overview(float width)
    {
        // Three tiles and two gaps of 8 fill the page: (368 - 16) / 3 is about 117.3.
        const float Between = 8, High = (PageHeight - 2 * Between) / 3;
        // What is left for the tiles beside the reward list: a width of 832 leaves 412.
        float room = width - RewardWidth - Gap;
        SceneObject made = Box("Overview");
        // The order must match Params.sections, since OnBuild pairs the two by position.
        sections = [Section(0, Picture("Cup", LeagueArt.ArenaTrophy(72))), Section(1, Good("c-jump", 64)), Section(2, Good("c-mic", 64))];
        rewardTitleText = Text.Row().Named("RewardTitle").Sized(RewardWidth - 136, 40).At(0, 1, room + Gap + 4);
        rewardIconText = Text.Caption(align: TextAlign.Right).Named("RewardIcon").Sized(108, 40).At(1, 1, -FilledList.BarRoom - 4);
        rewards = FilledList.Make("Bands", RewardWidth, PageHeight - 44, static () =>
            ArenaRewardInfoItem.Build(RewardWidth - FilledList.BarRoom));
        return made.With(rewardTitleText, rewardIconText, rewards.At(1, 0));

        (Label, Label) Section(int place, Image drawing)
        {
            Label title = Text.Row().Sized(room - 124, 28).At(0, 1, 108, -12);
            Label content = Text.Body(lines: 3, color: Palette.InkQuiet, align: TextAlign.Left).Filling(108, 6, 16, 40);
            // Each tile hangs from the top, lower by one tile and one gap per place: place 1
            // starts about 125.3 down.
            made.With(
                Tickets.Tile("Section", room, High, drawing.MiddleAt(0, 0.5f, 56), title, content).At(0, 1, 0, -place * (High + Between)));
            return (title, content);
        }
    }

    SceneObject TextPage(float width)
    {
        // The visible height of the text: 368 - 48 = 320.
        const float Margin = 24, Window = PageHeight - 2 * Margin;
        float tile = width - StageWidth - Gap, room = tile - 2 * Margin;
        iconText = Text.Button(color: Palette.Paper).Named("Coins").Sized(StageWidth - 32, 52).At(0.5f, 0, 0, 36);
        cup = Picture("Cup", LeagueArt.ArenaTrophy(200));
        coin = Box("Coin", Good("c-arena", 160), iconText).Filling();
        contentText = Text.Body(lines: int.MaxValue).Named("Content").Sized(room - FilledList.BarRoom, 24);
        contentText.Style = contentText.Style with { Size = 20 };

        // A short text stands in the middle; a long one scrolls.
        SceneObject sheet = Column("Sheet", 20, Box("Mark", Picture("Laurel", LeagueArt.Laurel(0, hasNumber: false, scale: 1.5f)),
            Icon("star", Palette.MarigoldLip, 28)).Sized(78, 72).High(72), contentText).Sized(room - FilledList.BarRoom, Window).At(0, 1);
        (sheet.Get<Column>()!.Sizes, sheet.Get<Column>()!.Align) = (Axes.Y, new(0.5f));
        // The minimum equals the window's height, so the column has spare room to centre a short
        // text in. FitContent below lets the sheet grow past it, which gives a long text something
        // to scroll.
        sheet.Add<LayoutElement>().MinHeight = Window;
        sheet.Add<FitContent>().Axes = Axes.Y;
        itemsScrollRect = Scrolling.Upright("Text", room, Window, sheet, out SceneObject scrolling);
        return Box("TextPage", Spotlight.Stage(StageWidth, PageHeight, Spotlight.Light(170), cup, coin).At(0, 0),
            Tickets.Tile("Paper", tile, PageHeight, scrolling).At(1, 0));
    }
}
