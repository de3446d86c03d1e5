/*
 * Builds two pages of which one is visible at a time, the invitation or the standings, chosen in
 * Refresh by isArenaMyEnterState. Build has to come first, since it makes the controls that
 * Refresh fills. Refresh also keeps its Params, and EachFrame reads the clock and the last
 * microphone's time from them to switch the microphone button without a new Refresh. Presses, row
 * taps and changes of that button leave the view as events.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>The arena's page of the league screen: an invitation, or after entering the ranking and the daily microphone.</summary>
public sealed class ArenaView : View, IEachFrame
{
    const float Height = LeaguePage.Height, OwnWidth = 336, StageHeight = 128, HeadHeight = 48, Gap = 16;
    const int Songs = 8;

    /// <summary>Item carries the row's object, and UseReceiveMic whether the microphone can be taken.</summary>
    public enum EVENT { Item, Reward, Join, ReceiveMic, UseReceiveMic }

    public sealed class Params
    {
        public string infoMessage = "", infoBtnText = "", noRankingMessage = "", btnOKText = "";
        public string myRankHeader = "", myRank = "", micHeader = "", micReceive = "", micGiftBtnText = "";
        public string totalScoreHeader = "", totalScore = "", rewardInfoBtnText = "", arenaRankingHeader = "";
        /// <summary>
        /// SetMic writes isArenaMicRefresh, so the view changes the object it was given. The flag
        /// then holds the button's present state and no longer the caller's first value.
        /// </summary>
        public bool isArenaJoin, isArenaMyEnterState, isArenaMicRefresh;
        /// <summary>
        /// A function and not a value, because EachFrame needs the present time at each call and
        /// the countdown is started with the same clock.
        /// </summary>
        public Func<DateTime> timeFunc = static () => TimeControl.CurrentTime;

        /// <summary>When the last microphone was taken.</summary>
        public Func<DateTime> micRefreshTimeFunc = static () => ArenaControl.LastMicCharged;

        /// <summary>The arena's end, and the time from which no more microphones are given.</summary>
        public DateTime leagueEndTime, Impossible_micRefreshTime;

        public RankingItem.Params? ranking1stParam;
        public LeagueRecordView.Params? recordParam;
        public int count;
        public WeeklyLeagueCellView.OnGetParamDelegate rankingListViewRefreshHandler = static (_, _) => null;
    }

    /// <summary>What is shown before the player has entered, and what is shown after.</summary>
    public SceneObject[] enableRanking = [];

    public LeagueRecordView arenaRecord = null!;
    public Label infoMessage = null!, noRankingMessage = null!, myRankHeader = null!, myRank = null!, micHeader = null!, micReceive = null!;
    public Label totalScoreHeader = null!, totalScore = null!, rankingHeader = null!;
    public ButtonCache btnInfo = null!, btnOk = null!, btnReward = null!, btnMic = null!;
    public SceneObject newMarkMic = null!;
    public WeekCountdown remainingTime = null!;
    public FilledList scroller = null!;
    public RankingItem topItem = null!;

    /// <summary>How many rows are marked as rising, and how many as falling.</summary>
    public int promote, degrade;

    /// <summary>
    /// Null until the first Refresh, which keeps EachFrame idle until then.
    /// </summary>
    Params? shown;

    public static ArenaView Build(float width)
    {
        // The countdown belongs to neither page, so it stays visible whichever of them is active.
        var view = new ArenaView { remainingTime = WeekCountdown.Make().At(1, 1, -FilledList.BarRoom - 148, -4) };
        // Refresh relies on this order: index 0 is shown before the player has entered, index 1
        // after.
        view.enableRanking = [view.Invitation(width), view.Standings(width)];
        return Box("Arena", [.. view.enableRanking, view.remainingTime]).Sized(width, Height).Add(view);
    }

    public void Refresh(Params p)
    {
        shown = p;
        (enableRanking[0].Active, enableRanking[1].Active) = (!p.isArenaMyEnterState, p.isArenaMyEnterState);
        if (p.isArenaMyEnterState)
        {
            myRankHeader.Text = p.myRankHeader;
            myRank.Text = p.myRank;
            totalScoreHeader.Text = p.totalScoreHeader;
            totalScore.Text = p.totalScore;
            micHeader.Text = p.micHeader;
            micReceive.Text = p.micReceive;
            btnMic.Text = p.micGiftBtnText;
            (btnReward.Text, rankingHeader.Text) = (p.rewardInfoBtnText, p.arenaRankingHeader);
            SetData(p.count, p.rankingListViewRefreshHandler);
            arenaRecord.Refresh(p.recordParam);
            topItem.Refresh(p.ranking1stParam);
        }
        else
        {
            infoMessage.Text = p.infoMessage;
            btnInfo.Text = p.infoBtnText;
            noRankingMessage.Text = p.noRankingMessage;
            btnOk.Text = p.btnOKText;
            btnOk.Interactable = p.isArenaJoin;
        }
        // Runs for both pages, so each Refresh raises UseReceiveMic, even if the state is the same
        // as before.
        SetMic(p, p.isArenaMicRefresh);
        remainingTime.Start(p.timeFunc, p.leagueEndTime);
    }

    /// <summary>
    /// The zone of a row depends on maxCount, promote and degrade. The last two are read from the
    /// view when a row is filled, so they have to be set before the rows are shown.
    /// </summary>
    public void SetData(int maxCount, WeeklyLeagueCellView.OnGetParamDelegate handler) =>
        scroller.Show<WeeklyLeagueCellView>(maxCount, (cell, row) =>
        {
            cell.Object.Name = $"{row}";
            cell.SetItem(handler, WeeklyLeagueCellView.ZoneOf(row, maxCount, promote, degrade), _ => DoEvent(EVENT.Item, cell.Object));
        });

    public void EachFrame()
    {
        // Before entering, and from the very moment of leagueEndTime on, the button keeps its last
        // state. The pattern with var always matches and only names the time, so that the checks
        // below use the same moment.
        if (shown is not { isArenaMyEnterState: true } p || p.timeFunc() is var now && now >= p.leagueEndTime)
            return;

        DateTime taken = p.micRefreshTimeFunc().Date;
        // With the button off, a new day is needed: taken on Monday at 18:00, it stays off until
        // Monday ends and comes on at 00:00 on Tuesday. With the button on, the same day is enough
        // to keep it on. From Impossible_micRefreshTime on it is off in both cases.
        bool isDue = now < p.Impossible_micRefreshTime && (p.isArenaMicRefresh ? now.Date >= taken : now.Date > taken);
        // Only a change is passed on. Otherwise the event would be raised in every frame.
        if (isDue != p.isArenaMicRefresh)
            SetMic(p, isDue);
    }

    void SetMic(Params p, bool isDue)
    {
        // One value drives the flag, the button and its mark, so they can't disagree. The flag is
        // what EachFrame compares with next time.
        p.isArenaMicRefresh = btnMic.Interactable = newMarkMic.Active = isDue;
        DoEvent(EVENT.UseReceiveMic, isDue);
    }

    SceneObject Invitation(float width)
    {
        // What the stage on the left and the gap leave for the words: a width of 1000 gives 1000 -
        // 336 - 16 = 648.
        float room = width - OwnWidth - Gap;
        ArenaClassView cup = ArenaClassView.Build(220).MiddleAt(0.5f, 0.5f, 0, 16);
        cup.SetTrophy(Net.ArenaWeeklyClass.CLASS_M);
        infoMessage = Text.Header().Named("Info").Sized(room - 64, 80).MiddleAt(0.5f, 0.5f, 0, 84);
        noRankingMessage = Text.Body(color: Palette.InkQuiet).Named("NoRanking").Sized(room - 64, 52).MiddleAt(0.5f, 0.5f, 0, 10);
        btnInfo = Press(Buttons.Quiet(width: 240, height: 64).MiddleAt(0.5f, 0.5f, -128, -92), "BtnInfo", EVENT.Reward);
        btnOk = Press(Buttons.Primary(width: 240, height: 64).MiddleAt(0.5f, 0.5f, 128, -92), "BtnJoin", EVENT.Join);
        return Box("Invitation", Spotlight.Stage(OwnWidth, Height, cup).At(0, 0.5f),
            Box("Words", infoMessage, noRankingMessage, btnInfo.gameObject!, btnOk.gameObject!).Filling(OwnWidth + Gap)).Filling();
    }

    SceneObject Standings(float width)
    {
        const float Figures = 136, MicHeight = 52, TopRoom = LeaguePieces.RowHeight + 12;
        float list = width - OwnWidth - Gap;
        (myRankHeader, myRank) = Figure("Place", 12, Palette.Paper);
        (totalScoreHeader, totalScore) = Figure("Total", 66, Palette.Marigold);
        SceneObject stage = Spotlight.Stage(OwnWidth, StageHeight, Picture("Glow", Shapes.Glow).Sized(200, 200).MiddleAt(0, 0.5f, 72),
            Picture("Cup", LeagueArt.ArenaTrophy(108)).MiddleAt(0, 0.5f, 72), myRankHeader, myRank, totalScoreHeader, totalScore);
        arenaRecord = LeagueRecordView.Build(new LeagueRecordView(), OwnWidth, Height - StageHeight - 8, Songs).At(0, 0);

        rankingHeader = Text.Button(align: TextAlign.Left).Named("ListHeader").Sized(270, 40).At(0, 1, OwnWidth + Gap + 26);
        btnReward =
            Press(Buttons.Make(ButtonLook.Secondary, width: 136, height: 36).At(1, 1, -FilledList.BarRoom), "BtnReward", EVENT.Reward);
        topItem = LeaguePieces.Row(list - FilledList.BarRoom - 26, hasReward: true).At(1, 1, -FilledList.BarRoom, -HeadHeight);
        // The list gets the height that the header, the top row and the microphone strip leave
        // over. It starts 52 + 8 = 60 above the bottom, so a change to MicHeight moves and shrinks
        // it together.
        scroller =
            WeeklyLeagueCellView.List(list, Height - HeadHeight - TopRoom - MicHeight - 8, hasReward: true).At(1, 0, 0, MicHeight + 8);

        micHeader = Text.Row(color: Palette.Paper).Named("MicHeader").Sized(170, 44).At(0, 0.5f, 60);
        micReceive = Text.Small(color: Palette.PaperQuiet, align: TextAlign.Right).Named("MicReceive").Sized(170, 44).At(1, 0.5f, -152);
        btnMic = Press(Buttons.Make(ButtonLook.Primary.OnNight, width: 124, height: 36).At(1, 0.5f, -16, 2), "BtnMic", EVENT.ReceiveMic);
        btnMic.gameObject!.With(newMarkMic = Marks.Dot().MiddleAt(1, 1, -2, -2));
        SceneObject mic = Shape("Mic", Shapes.Ticket(Bite.Small), Palette.Surface).Sized(list - FilledList.BarRoom - 26, MicHeight)
            .At(1, 0, -FilledList.BarRoom).Object.With(Good("c-mic", 36).MiddleAt(0, 0.5f, 32), micHeader, micReceive, btnMic.gameObject!);
        return Box("Standings", stage.At(0, 1), arenaRecord, rankingHeader, btnReward.gameObject!, topItem, scroller, mic).Filling();

        // Makes a header and the number below it. The number starts 14 below the header's top and
        // is 34 high, so the figure at 12 ends at 60, just above the next one at 66.
        static (Label, Label) Figure(string name, float top, Color color) =>
            (Text.Caption(color: Palette.PaperQuiet).Named(name + "Header").Sized(192, 16).At(0, 1, Figures, -top),
                Text.Number(size: 26, color: color, align: TextAlign.Left).Named(name).Sized(192, 34).At(0, 1, Figures, -top - 14));
    }

    /// <summary>
    /// The events are raised on this view, which is why the pages are built by instance methods and
    /// listeners need only the view and the key.
    /// </summary>
    ButtonCache Press(TicketButton button, string name, EVENT raised) => new(button.Named(name).Raising(this, raised));
}
