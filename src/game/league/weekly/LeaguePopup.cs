/*
 * Registers the league popup's template, which builds all three pages, and shows at most one of
 * them at a time. On opening, OnBuild writes the header and SetLeagueView turns on the page for
 * Params.type and fills it from that league's own params. Touches on rows, rewards and songs come
 * back as events of the pages, which OnAwake ties to the callbacks in Params.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The league screen. It shows the page of one league, which a sign in its header names.</summary>
public sealed class LeaguePopup : Popup<LeaguePopup.Params>
{
    public enum TYPE { WeeklyLeague, GlimmerixLeague, Arena }

    public enum EVENT { Help }

    public new sealed class Params : Popup.Params
    {
        public TYPE type;
        public string leagueName = "", today = "";
        public bool isHelpActive;
        /// <summary>
        /// A callback that is left null makes its touch do nothing.
        /// </summary>
        public Action<Popup>? onWeeklyLeagueReward, onGlimmerixLeagueReward;
        public Action<Popup, int>? onWeeklyLeagueItem, onWeeklyLeagueRecord, onGlimmerixLeagueItem;
        /// <summary>
        /// Required even when another league is shown, whereas glimmerixLeagueParam may be null.
        /// </summary>
        public required WeeklyLeagueView.Params weeklyLeagueParam;
        public GlimmerixLeagueView.Params? glimmerixLeagueParam;
    }

    public Button btnHelp = null!;
    public Label leagueName = null!, today = null!;
    public WeeklyLeagueView weeklyLeague = null!;
    public GlimmerixLeagueView glimmerixLeague = null!;
    public ArenaView arenaLeague = null!;

    public TYPE LeagueType { get; private set; }

    /// <summary>
    /// Runs when the module is loaded, so the template is registered before other code here can ask
    /// for the popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeaguePopup>("Custom/Popup_League_Weekly", PopupWidth.Large, static (frame, popup) =>
        {
            popup.leagueName = Text.Row(color: Palette.Paper).Named("League").Filling(50, 2, 12, 2);
            SceneObject sign = Pieces.Shape("Sign", Shapes.Ticket(Bite.Small), Palette.Night).Sized(200, 40).At(0, 0.5f, 56, -2).Object
                .With(Pieces.Icon("i-rank", Palette.Paper).MiddleAt(0, 0.5f, 28), popup.leagueName);
            popup.today = Text.Number(size: 12, color: Palette.PaperQuiet).Named("Today").Sized(180, 20).At(1, 0.5f, -108);
            frame.Header.With(sign, popup.today);
            (popup.btnHelp = frame.AddHelp()).Raising(popup, EVENT.Help);

            popup.weeklyLeague = WeeklyLeagueView.Build(frame.InnerWidth);
            popup.glimmerixLeague = GlimmerixLeagueView.Build(frame.InnerWidth);
            popup.arenaLeague = ArenaView.Build(frame.InnerWidth);
            // The pages share one area of the same height, so changing league only means changing
            // which page is active.
            frame.AddPage(LeaguePage.Height, popup.weeklyLeague, popup.glimmerixLeague, popup.arenaLeague);
        });

    /// <summary>Shows a league's page. The arena's stays hidden, since there is no arena at present.</summary>
    public void SetLeagueView(TYPE type)
    {
        LeagueType = type;
        // For TYPE.Arena both flags in the next statement are false as well, which leaves no page
        // on show.
        arenaLeague.Object.Active = false;
        (weeklyLeague.Object.Active, glimmerixLeague.Object.Active) = (type == TYPE.WeeklyLeague, type == TYPE.GlimmerixLeague);
        // Only the page on show is filled. Without glimmerixLeagueParam, that league's page is
        // turned on but keeps the contents it had.
        if (type == TYPE.WeeklyLeague)
            weeklyLeague.Refresh(Shown.weeklyLeagueParam);
        else if (type == TYPE.GlimmerixLeague && Shown.glimmerixLeagueParam is { } star)
            glimmerixLeague.Refresh(star);
    }

    protected override void OnAwake()
    {
        // The handlers read Shown when an event comes, not when they are tied here, so they call
        // the callbacks of the params shown at that moment.
        weeklyLeague.On(LeaguePage.EVENT.Item, (int place) => Shown.onWeeklyLeagueItem?.Invoke(this, place));
        weeklyLeague.On(LeaguePage.EVENT.Reward, () => Shown.onWeeklyLeagueReward?.Invoke(this));
        weeklyLeague.record.On(LeagueRecordView.EVENT.Record, (int slot) => Shown.onWeeklyLeagueRecord?.Invoke(this, slot));
        glimmerixLeague.On(LeaguePage.EVENT.Item, (int row) => Shown.onGlimmerixLeagueItem?.Invoke(this, row));
        glimmerixLeague.On(LeaguePage.EVENT.Reward, () => Shown.onGlimmerixLeagueReward?.Invoke(this));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        leagueName.Text = Shown.leagueName;
        today.Text = Shown.today;
        btnHelp.Object.Active = Shown.isHelpActive;
        SetLeagueView(Shown.type);
    }

    /// <summary>
    /// Drops the listeners of the popup itself. Those from OnAwake belong to the pages and the
    /// record view.
    /// </summary>
    protected override void OnClose() => Events = null;
}
