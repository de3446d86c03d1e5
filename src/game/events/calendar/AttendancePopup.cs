/*
 * Shows one month as a grid of day cells under a gauge with milestones, and lets the player take
 * today's gift. The opener supplies the date, the counts, the gifts and the handlers through
 * Params, so the popup holds no attendance data of its own and asks again whenever it redraws. A
 * tap goes to the opener, which calls PlayReceive once the gift is granted. From there the day's
 * stamp, the gauge's filling and the burst of a reached milestone run one after the other, and
 * onAutoReceive ends the chain. The enabled state of the OK button doubles as the lock that
 * ignores taps meanwhile.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>The month's days below the gauge of its milestones. While today's gift is open, any tap or key takes it.</summary>
public sealed class AttendancePopup : Popup<AttendancePopup.Params>
{
    const int Columns = 7, MostRows = 6, Milestones = 4;
    /// <summary>
    /// The gauge ends half a milestone short of the page, so that the last milestone, centred on
    /// the gauge's end, still fits within the page's width.
    /// </summary>
    const float PageHeight = 472, GridHeight = 356, CellGap = 4, GaugeWidth = GiftPages.Width - ConsecutionItemView.Width / 2;

    /// <summary>Which part of the gauge is filled in a second.</summary>
    const float FillSpeed = 0.2f;

    public new sealed class Params : Popup.Params
    {
        /// <summary>The day that it shows as today.</summary>
        public required Func<DateTime> timeFunc;
        /// <summary>
        /// PlayReceive's animation reads this count for its goal, so it must already include the
        /// new day by then.
        /// </summary>
        public required Func<int> consecutiveCount;
        public required Func<List<AttendanceConsecutiveControl.Data>> consecutiveFunc;
        /// <summary>
        /// Also asked for days of zero and below, for the cells before the 1st, so it has to accept
        /// these.
        /// </summary>
        public required Func<int, AttendanceSystemControl.AttendanceItem?> calendarFunc;
        public required Func<DateTime, string> birthdayFunc;

        /// <summary>Called before a tap is handled. If it returns true, the opener tells the player that the day has changed.</summary>
        public required Func<AttendancePopup, bool> noticeDateChanged;
        public required Action<AttendancePopup, int> onClickedItemHandler;

        /// <summary>Called after a gift was taken and the gauge has moved. The popup is still locked.</summary>
        public required Action<AttendancePopup> onAutoReceive;
    }

    /// <summary>Receives the taps that hit no button.</summary>
    sealed class TapArea(Action tapped) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent eventData) => tapped();
    }

    public Label monthValue = null!, monthText = null!, bonus = null!, count = null!, info = null!;
    public SceneObject birthdayObj = null!;
    public FlowTitle birthdayMessage = null!;
    public FillBar gauge = null!;
    public Grid grid = null!;
    public Label[] weekdays = [];
    public ConsecutionItemView[] consecutionItems = [];
    public CalendarItemView[] calendarItems = [];

    /// <summary>
    /// Asked afresh on each use. If the date moves to another month, ShowMonth has to run again, or
    /// cells are matched to days by the wrong first weekday.
    /// </summary>
    DateTime Today => Shown.timeFunc();
    /// <summary>
    /// Goes back to the 1st of the month and takes its weekday, with Sunday as 0. If the 1st is a
    /// Wednesday this is 3, so three cells stay blank before it.
    /// </summary>
    int FirstDayOfWeek => (int)Today.AddDays(1 - Today.Day).DayOfWeek;
    bool IsLocked => !BtnOkEnable;

    /// <summary>Whether there is nothing to take, so that a tap closes the popup.</summary>
    bool IsReceive => Shown.calendarFunc(Today.Day) is not { IsTakeReward: false, Data: not null };

    [ModuleInitializer]
    internal static void Register() => AddTemplate<AttendancePopup>("Custom/Popup_Attendance", PopupWidth.Large, static (frame, popup) =>
    {
        frame.Page(PageHeight, popup.BuildSide(), popup.BuildMonth());
        // A tap beside the buttons is passed on as a press of OK, so that OnClickOverride decides
        // about both in one place.
        frame.Contents.Add(new TapArea(() => popup.OnClick(popup.btnOk!.gameObject)));
    });

    SceneObject BuildSide()
    {
        const float Floor = 164;

        // The month is small, since a large number on a calendar would be read as the day.
        monthValue = Text.Number(size: 17, color: Color.White, align: TextAlign.Center).Named("Month").Filling();
        monthText = Text.Number(size: 19, align: TextAlign.Center).Named("MonthName").Sized(140, 28).At(0.5f, 0, 0, 12);
        SceneObject leaf = Pieces.Shape("Leaf", Shapes.Rounded, Palette.Paper).Sized(148, 160).Object.With(
            Pieces.Shape("Head", Shapes.Rounded, Palette.Badge).Sized(148, 42).At(0.5f, 1).Object.With(monthValue), monthText,
            Pieces.Icon("CalendarHeart", Palette.Coral, 64).MiddleAt(0.5f, 0.5f, 0, -2),
            Pieces.Shape("Ring", Shapes.Pill, Palette.Marigold).Sized(8, 18).At(0.2f, 1, 0, 9),
            Pieces.Shape("Ring", Shapes.Pill, Palette.Marigold).Sized(8, 18).At(0.8f, 1, 0, 9));
        birthdayMessage = Widgets.Title(GiftPages.SideWidth - 48, 32, Text.Small(align: TextAlign.Center)).MiddleAt(0.5f, 0.5f);
        birthdayObj = Pieces.Shape("Birthday", Shapes.Pill, Palette.Marigold).Sized(GiftPages.SideWidth - 24, 32).At(0.5f, 1, 0, -14)
            .Object.With(birthdayMessage);
        info = GiftPages.Line(Text.Body(lines: 3, color: Palette.Paper), "Info", 70);
        btnOk = new ButtonCache(Buttons.Primary(width: 200).Named("BtnOk").Object);
        return Spotlight.Stage(GiftPages.SideWidth, PageHeight,
            Spotlight.Light(132).MiddleAt(0.5f, 0.5f, 0, Floor / 2), leaf.MiddleAt(0.5f, 0.5f, 0, Floor / 2),
            Pieces.Good("c-gift", 72).MiddleAt(0.5f, 0.5f, 84, Floor / 2 - 104),
            GiftPages.Floor(Floor, info, btnOk.gameObject!), birthdayObj);
    }

    SceneObject BuildMonth()
    {
        // Seven cells have six gaps between them, hence Columns - 1.
        const float CellWidth = (GiftPages.Width - (Columns - 1) * CellGap) / Columns;
        gauge = Bars.Progress(GaugeWidth).At(0, 0, 0, 4);
        consecutionItems = [.. Enumerable.Range(0, Milestones).Select(static _ => ConsecutionItemView.Make())];
        SceneObject milestones = Pieces.Box("Milestones", [gauge, .. consecutionItems.Select(static view => view.Object)]);

        // Between the last two milestones there is most space.
        bonus = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Bonus").Sized(190, 22).At(0, 1, 420, -2);
        count = Text.Number(size: 30, color: Palette.Good, align: TextAlign.Center).Named("Count").Sized(190, 38).At(0, 1, 420, -24);

        weekdays =
        [
            .. Enumerable.Range(0, Columns).Select(static day =>
                Text.Caption(color: day == 0 ? Palette.Error : null, align: TextAlign.Center).Named("Weekday").Sized(CellWidth, 20)),
        ];
        // Six rows are enough for any month: 31 days that begin on a Saturday need 6 + 31 = 37 of
        // the 42 cells. Each cell knows only its index, and the day is worked out at the tap, so
        // the same cells serve every month.
        calendarItems = [.. Enumerable.Range(0, Columns * MostRows).Select(index => CalendarItemView.Make(index, () => OnClickDay(index)))];
        // The cell height of 56 is the one for six rows; RefreshCalendar replaces it to suit the
        // month.
        SceneObject days = GiftPages.Grid("Days", Columns, new Vector2(CellWidth, 56), CellGap)
            .With([.. calendarItems.Select(static cell => cell.Object)]);
        grid = days.Get<Grid>()!;
        return Pieces.Box("Month",
            milestones.With(bonus, count).Sized(GiftPages.Width, ConsecutionItemView.Height).At(0, 1),
            Pieces.Row("Weekdays", CellGap, [.. weekdays.Select(static label => label.Object)])
                .Sized(GiftPages.Width, 20).At(0, 0, 0, GridHeight + 2),
            days.Sized(GiftPages.Width, GridHeight).At(0, 0)).Sized(GiftPages.Width, PageHeight);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        bonus.Text = Say(ATTENDANCE_POP_CONS_TITLE);
        info.Text = Say(ATTENDANCE_POP_RECEIPT_MSG);
        // The text holds the names in one string, parted by spaces and starting with Sunday, as
        // the grid does. Zip stops at the shorter side, so missing names leave labels as they are
        // and surplus ones are dropped.
        foreach ((Label label, string name) in weekdays.Zip(Say(ATTENDANCE_POP_WEEKDAYS).Split(' ')))
            label.Text = name;
        TouchLock(false);
        ShowMonth();
    }

    protected override void OnClose() => StopRoutines();

    /// <summary>
    /// Redraws everything from the opener's functions and sets the gauge at once, without movement.
    /// PlayReceive is the animated way to the same state.
    /// </summary>
    public void ShowMonth()
    {
        monthValue.Text = $"{Today.Month}";
        monthText.Text = AttendanceSystemControl.GetMonthText(Today.Month);
        string birthday = Shown.birthdayFunc(Today);
        birthdayObj.Active = birthday.Length > 0;
        birthdayMessage.SetText(birthday);

        // Entries beyond the four views are not shown. The last entry sets the gauge's scale, so
        // the list has to be in ascending order; with a last milestone of 20, one of 5 sits at a
        // quarter of the width.
        List<AttendanceConsecutiveControl.Data> milestones = Shown.consecutiveFunc();
        foreach ((int index, ConsecutionItemView view) in consecutionItems.Index())
        {
            view.Object.Active = index < milestones.Count;
            if (view.Object.Active)
            {
                AttendanceConsecutiveControl.Data milestone = milestones[index];
                view.Refresh(milestone, GaugeWidth * PartOf(milestone.Consecutive), Shown.consecutiveCount() >= milestone.Consecutive);
            }
        }

        gauge.Part = PartOf(Shown.consecutiveCount());
        RefreshCalendar(cheers: false);
    }

    /// <summary>Where a count lies on the gauge. In a month without milestones it stays empty.</summary>
    float PartOf(int days) => Shown.consecutiveFunc() is [.., { Consecutive: > 0 } last] ? Math.Min(1, days / (float)last.Consecutive) : 0;

    void RefreshCalendar(bool cheers)
    {
        // Adding Columns - 1 before dividing rounds up to whole weeks. With three blank cells and
        // 31 days it is (3 + 31 + 6) / 7 = 5 rows; with six blank cells it is 43 / 7 = 6.
        int days = DateTime.DaysInMonth(Today.Year, Today.Month), rows = (FirstDayOfWeek + days + Columns - 1) / Columns;
        count.Text = $"{Shown.consecutiveCount()}";
        // The rows share the fixed grid height after their gaps are taken off: five rows give (356
        // - 16) / 5 = 68 each, six give 56.
        grid.CellSize = grid.CellSize with { Y = (GridHeight - (rows - 1) * CellGap) / rows };
        foreach ((int index, CalendarItemView cell) in calendarItems.Index())
        {
            // Turns a cell index into a day. With three blank cells, index 3 is the 1st and index
            // 0 gives -2, which stands for no day.
            int day = index - FirstDayOfWeek + 1;
            AttendanceSystemControl.AttendanceItem? item = day <= days ? Shown.calendarFunc(day) : null;
            // A taken day comes first, so today stops being marked as open once its gift is gone.
            // With cheers, all taken days play the animation together.
            CalendarItemView.MASK mask = item is { IsTakeReward: true }
                ? cheers ? CalendarItemView.MASK.Changed : CalendarItemView.MASK.Check
                : day == Today.Day ? CalendarItemView.MASK.Today : CalendarItemView.MASK.None;
            // Cells after the last day stay visible to complete the final week, and only the
            // unused rows are hidden.
            cell.Object.Active = index < rows * Columns;
            if (cell.Object.Active)
                cell.Refresh(day, item?.Data, mask, day == Today.Day);
        }
    }

    public void TouchLock(bool isLocked) => BtnOkEnable = !isLocked;

    /// <summary>Checks a day off and moves the gauge on.</summary>
    public void PlayReceive(int day)
    {
        // The stamp has to be seen, so the popup is shown again first in case it was hidden. The
        // lock set next is not lifted here; that is left to the opener, after onAutoReceive.
        Show();
        TouchLock(true);
        // The reverse of the sum in RefreshCalendar: with three blank cells, the 10th is at index
        // 12. The day must lie in the month that is shown.
        calendarItems[FirstDayOfWeek + day - 1].PlayCheckEffect(() => StartRoutine(FillConsecutiveGauge()));
    }

    IEnumerator FillConsecutiveGauge()
    {
        // The stamp may finish after the popup has closed, when OnClose has already stopped the
        // routines, so a new one must not go on.
        if (!IsOpened)
            yield break;

        int days = Shown.consecutiveCount();
        // Finds the first milestone that the count has reached but that is not yet checked.
        // RefreshCalendar leaves the milestones alone, so this one keeps its old look until its
        // own effect plays after the gauge.
        ConsecutionItemView? reached = Array.Find(consecutionItems, view => view.Object.Active && !view.IsChecked && view.Count <= days);
        RefreshCalendar(cheers: reached != null);
        // Fills by a fifth of the gauge per second, whatever the game's time scale: from 0.25 to
        // 0.3 takes a quarter of a second. Math.Min makes the last step land exactly on the goal,
        // and a goal at or below the present part ends the loop at once.
        for (float goal = PartOf(days); gauge.Part < goal; gauge.Part = Math.Min(goal, gauge.Part + FillSpeed * Clock.UnscaledDelta))
            yield return null;

        if (reached != null)
            reached.PlayCheckEffect(Rest);
        else
            Rest();

        void Rest()
        {
            // The milestone's effect can outlast the popup, so the opener is only called while it
            // is still open.
            if (IsOpened)
                Shown.onAutoReceive(this);
        }
    }

    void OnClickDay(int index)
    {
        if (IsLocked)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        Shown.onClickedItemHandler(this, index - FirstDayOfWeek + 1);
    }

    protected override string OkSound => IsLocked ? "" : base.OkSound;
    protected override string XSound => IsLocked ? "" : base.XSound;

    protected override bool OnClickOverride(SceneObject? go)
    {
        // The lock is tested first so that noticeDateChanged, which may open a notice, is not
        // called during an animation. The date comes before IsReceive, since that test depends on
        // what today is.
        if (IsLocked || Shown.noticeDateChanged(this))
            return false;
        if (IsReceive)
            return true;

        // The popup stays open here, because the opener still has to obtain the gift and play its
        // animation.
        Shown.onClickedItemHandler(this, Today.Day);
        return false;
    }

    public override void OnBack()
    {
        if (!IsOpened || IsLocked)
            return;

        // With a gift waiting, the back key acts like OK and goes through OnClickOverride, date
        // check included. Only without one does it take the usual way back.
        if (IsReceive)
            base.OnBack();
        else
            OnClick(btnOk!.gameObject);
    }
}
