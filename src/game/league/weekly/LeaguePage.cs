/*
 * Builds and fills the frame that a league page stands in. A derived page sets record and scroller
 * first, then calls Lay, which makes the remaining pieces, places everything in one box and
 * attaches the page to it. After that, Refresh can be called with new Params whenever the figures
 * change. Touches leave the page as EVENT.Item and EVENT.Reward, which LeaguePopup passes on to
 * its callbacks.
 */
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The parts that the league screen's pages share: the player's results and songs on one side, the ranking on the other.</summary>
public abstract class LeaguePage : View
{
    public const float Height = 456;

    /// <summary>
    /// The list's side begins at OwnWidth + Gap = 352, so a page has its width less 352 for the
    /// rows.
    /// </summary>
    protected const float OwnWidth = 336, StageHeight = 176, HeadHeight = 48, Gap = 16;

    /// <summary>Item is raised with the row's index.</summary>
    public enum EVENT { Item, Reward }

    public class Params
    {
        public string rankingHeader = "", rewardText = "", totalScoreHeader = "";
        public long totalScore;
        public Func<DateTime> timeFunc = static () => TimeControl.CurrentTime;
        public DateTime leagueEndTime;
        public required LeagueRecordView.Params recordParam;

        /// <summary>The rows, and how many of them go up and down.</summary>
        public int count, promote, degrade;

        public required WeeklyLeagueCellView.OnGetParamDelegate rankingListViewRefreshHandler;
    }

    public LeagueRecordView record = null!;
    public WeekCountdown remainingTime = null!;
    public Label listHeader = null!, totalScoreHeader = null!, totalScore = null!;
    public ButtonCache btnReward = null!;
    public FilledList scroller = null!;

    /// <summary>A figure on the stage, beside its drawing, under a caption.</summary>
    protected static (Label Caption, Label Value) Figure(string name, float top, Label value) =>
        (Text.Caption(color: Palette.PaperQuiet).Named(name + "Header").Sized(168, 16).At(0, 1, 162, -top),
            value.Named(name).Sized(168, value.Style.Size + 8).At(0, 1, 162, -top - 14));

    /// <param name="emblem">The picture on the stage, in front of a glow.</param>
    protected SceneObject Lay(string name, float width, SceneObject emblem, params ReadOnlySpan<SceneObject> figures)
    {
        (totalScoreHeader, totalScore) = Figure("Total", 68, Text.Number(size: 26, color: Palette.Marigold, align: TextAlign.Left));
        SceneObject stage = Spotlight.Stage(OwnWidth, StageHeight,
            [Picture("Glow", Shapes.Glow).Sized(240, 240).MiddleAt(0, 0.5f, 82), emblem.MiddleAt(0, 0.5f, 82), totalScoreHeader, totalScore,
                .. figures]);
        TicketButton reward = Buttons.Make(ButtonLook.Secondary, width: 136, height: 36, icon: "i-gift").Named("BtnReward")
            .At(1, 1, -FilledList.BarRoom);
        // Reward carries no argument, so its listeners take none, unlike those of Item.
        reward.Clicked = () => DoEvent(EVENT.Reward, null);
        btnReward = new ButtonCache(reward.Object);
        // The button is 136 wide, so an offset of 148 leaves 12 between it and the countdown.
        remainingTime = WeekCountdown.Make().At(1, 1, -FilledList.BarRoom - 148, -4);
        listHeader = Text.Button(align: TextAlign.Left).Named("ListHeader").Sized(270, 40).At(0, 1, OwnWidth + Gap + 26);
        return Box(name, stage.At(0, 1), record.At(0, 0), listHeader, remainingTime, reward, scroller.At(1, 0)).Sized(width, Height)
            .Add(this).Object;
    }

    /// <summary>
    /// Needs Lay to have run, since the labels and the button are null until then.
    /// </summary>
    protected void Refresh(Params p)
    {
        totalScoreHeader.Text = p.totalScoreHeader;
        totalScore.Text = p.totalScore.ToCommaSeparatedStringL();
        btnReward.Text = p.rewardText;
        record.Refresh(p.recordParam);
        // A row's zone is worked out from its index and the three counts, so count, promote and
        // degrade have to describe the same list. The cell gets the handler itself, not finished
        // row data.
        scroller.Show<WeeklyLeagueCellView>(p.count, (cell, row) => cell.SetItem(
            p.rankingListViewRefreshHandler, WeeklyLeagueCellView.ZoneOf(row, p.count, p.promote, p.degrade),
            touched => DoEvent(EVENT.Item, touched)));
        remainingTime.Start(p.timeFunc, p.leagueEndTime);
    }
}
