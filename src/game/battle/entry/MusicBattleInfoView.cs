/*
 * Lays out the frame of the season screen and turns its buttons into events. Build creates the
 * stage, the two tabs, the reward and start buttons and the opening hours, and leaves free the
 * corner below the tabs, where MusicBattlePopup places the record or the songs. SetText gives the
 * buttons their fixed captions, RefreshButton marks the chosen tab, and Refresh fills in
 * everything that depends on the season and the time. The pill on the start button has a single
 * label, shared by the text of remaining plays and the countdown to the next opening.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Battle.MusicBattlePopup;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>
/// The season's name, dates and hours, and the buttons of its screen. Outside the hours the start button counts down to the next opening.
/// </summary>
public sealed class MusicBattleInfoView : View
{
    const float StageHeight = 164, TabHeight = 40, TextStart = 156, StartWidth = 264;

    public enum EVENT { My, MusicList, Start, Reward }

    public enum ViewState { My, MusicList }

    public sealed class Params
    {
        public bool isAvaliable;
        public string subTitle = "", remainingCount = "", period = "", playtimeTitle = "", playtime = "";
        /// <summary>
        /// DateTime.MaxValue as nextOpenDateTime stands for no known opening, and then no countdown
        /// is started.
        /// </summary>
        public DateTime nextOpenDateTime, seasonEndTime;
        /// <summary>
        /// Both countdowns get their time from this function, so replacing it moves the season's
        /// end and the next opening together.
        /// </summary>
        public Func<DateTime> timeFunc = static () => TimeControl.CurrentTime;

        /// <summary>Called when the next opening time has come.</summary>
        public Action? timeEnd;
    }

    public ButtonCache btnStart = null!, btnReward = null!;
    public TicketTab btnMy = null!, btnMusicList = null!;
    public Label subTitle = null!, period = null!, playTitle = null!, playTime = null!, btnStartText = null!;
    public WeekCountdown seasonRemaining = null!, opening = null!;

    /// <param name="lowerHeight">What is left free below the tabs.</param>
    public static MusicBattleInfoView Build(float width, float lowerHeight)
    {
        // OwnWidth and Gap come from MusicBattlePopup, so both classes share one column grid. With
        // 380 and 16, the texts on the stage are 208 wide and the hours begin at 400, just right
        // of the player's column.
        const float TextWidth = OwnWidth - TextStart - 16, Hours = OwnWidth + Gap + 4;
        var view = new MusicBattleInfoView
        {
            subTitle =
                Text.Header(color: Palette.Paper, align: TextAlign.Left).Named("Season").Sized(TextWidth, 60).At(0, 1, TextStart, -16),
            period = Text.Number(size: 14, color: Palette.PaperQuiet, align: TextAlign.Left).Named("Period").Sized(TextWidth, 20)
                .At(0, 1, TextStart, -76),
            seasonRemaining = WeekCountdown.Make().At(0, 1, TextStart, -106),
            playTitle = Text.Caption().Named("HoursTitle").Sized(80, 56).At(0, 0, Hours + 32, 6),
            playTime = Text.Body(lines: 4, align: TextAlign.Left).Named("Hours").Sized(164, 72).At(0, 0, Hours + 116, -2),
            btnStartText = Text.Number(color: Palette.Paper, align: TextAlign.Center).Named("Left").Filling(6, 0, 6),
        };
        view.playTime.Style = view.playTime.Style with { Size = 14, MinSize = 11, Weight = 700, LineSpacing = 1 };
        SceneObject stage = Spotlight.Stage(OwnWidth, StageHeight,
            Picture("Glow", Shapes.Glow).Sized(250, 250).MiddleAt(0, 0.5f, 80), SeasonArt.Emblem(124).MiddleAt(0, 0.5f, 80),
            view.subTitle, view.period, view.seasonRemaining);

        // Each tab is 380 / 2 - 4 = 186 wide and the second begins at 194, which leaves 8 between
        // them. Both stand 8 above the free corner.
        view.btnMy = view.Tab(EVENT.My, "i-rank").At(0, 0, 0, lowerHeight + 8);
        view.btnMusicList = view.Tab(EVENT.MusicList, "MusicNote").At(0, 0, OwnWidth / 2 + 4, lowerHeight + 8);

        TicketButton reward = Buttons.Make(ButtonLook.Secondary, width: 144, height: 36, icon: "i-gift").Named("BtnReward");
        view.btnReward = new ButtonCache(reward.At(1, 1, -FilledList.BarRoom).Raising(view, EVENT.Reward));

        TicketButton start = Buttons.Primary(width: StartWidth, height: 64).Named("BtnStart").At(1, 0, -FilledList.BarRoom, 4);
        start.Object.With(Shape("Plays", Shapes.Pill, Palette.Ink).Sized(116, 32).At(1, 0.5f, -16).Object.With(view.btnStartText));
        view.btnStart = new ButtonCache(start.Raising(view, EVENT.Start));
        // The caption keeps 136 free on its right, because the pill takes 116 and stands 16 from
        // the edge. Widen one only together with the other.
        view.btnStart.Label!.Filling(12, 2, 136, 2);
        // The countdown writes into the pill's label, the same one that Refresh sets directly.
        view.opening = start.Object.Add(new WeekCountdown { remainingTime = view.btnStartText });

        return Box("Info", stage.At(0, 1), view.btnMy, view.btnMusicList, reward,
            Icon("i-clock", Palette.InkQuiet).MiddleAt(0, 0, Hours + 12, 34), view.playTitle, view.playTime, start)
            .Sized(width, Height).Add(view);
    }

    /// <summary>
    /// The casts need a Label as the first inked element of each tab; another element there would
    /// throw.
    /// </summary>
    public void SetText(string info, string list, string start, string reward)
    {
        ((Label)btnMy.Inked[0]).Text = info;
        ((Label)btnMusicList.Inked[0]).Text = list;
        btnStart.Text = start;
        btnReward.Text = reward;
    }

    /// <summary>
    /// Exactly one tab is set to true, since each compares itself with the same state.
    /// </summary>
    public void RefreshButton(ViewState state)
    {
        btnMy.SetQuietly(state == ViewState.My);
        btnMusicList.SetQuietly(state == ViewState.MusicList);
    }

    public void Refresh(Params p)
    {
        subTitle.Text = p.subTitle;
        period.Text = p.period;
        playTitle.Text = p.playtimeTitle;
        playTime.Text = p.playtime;
        seasonRemaining.Start(p.timeFunc, p.seasonEndTime);
        btnStart.Interactable = p.isAvaliable;
        // Both branches below write to the pill's label, so a countdown left from an earlier
        // refresh has to stop before either text is set.
        StopWaiting();
        // Open hours show remainingCount, and so do closed hours without a next opening. Only
        // closed hours with a real date start the countdown, which is given timeEnd for the moment
        // it ends.
        if (p.isAvaliable || p.nextOpenDateTime == DateTime.MaxValue)
            btnStartText.Text = p.remainingCount;
        else
            opening.Start(p.timeFunc, p.nextOpenDateTime, p.timeEnd);
    }

    /// <summary>
    /// The popup calls this when it closes, so that a wait for the opening does not outlast the
    /// screen.
    /// </summary>
    public void StopWaiting() => opening.Stop();

    TicketTab Tab(EVENT raised, string icon)
    {
        TicketTab tab = Tickets.Tab("", icon, OwnWidth / 2 - 4, TabHeight).Named($"Btn{raised}");
        // The new value of the tab is ignored: a change raises the event whichever way the tab
        // went, and the receiver has to pick the state itself.
        tab.Changed += _ => DoEvent(raised, null);
        return tab;
    }
}
