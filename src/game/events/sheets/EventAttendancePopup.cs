/*
 * Builds a sheet of day tickets beside a drawing, a description and a countdown. Register lays out
 * the frame as a template, OnBuild fills it and makes the tickets from the popup's Params, and
 * SetChangeDay gives each ticket its state from the player's progress. EachFrame keeps the
 * countdown going and calls changeDay once the day has passed; new progress comes back in through
 * SetChangeDay. Presses leave through onGet with the ticket's index, counted from 0.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>A sheet of up to 30 days, with the time that is left for it.</summary>
public sealed class EventAttendancePopup : Popup<EventAttendancePopup.Params>, IEachFrame
{
    /// <summary>
    /// OnBuild makes no ticket past this number: 31 days give 30 tickets.
    /// </summary>
    const int MostDays = 30;
    const float PageHeight = 424, Gap = 10;

    public new sealed class Params : Popup.Params
    {
        public required string description, drawing;
        public required List<EventAttendanceControl.Data> days;
        public required NewAndComebackStatus status;

        /// <summary>Called when a ready day was pressed, or a later one with several gifts.</summary>
        public required Action<EventAttendancePopup, int> onGet;
        /// <summary>
        /// EachFrame calls changeDay in each frame while IsChangeDay holds, so its handler has to
        /// move the time on with StampDay at once, or it is called again in the next frame.
        /// </summary>
        public required Action<EventAttendancePopup> onHelp, changeDay;
    }

    public Label messageContent = null!, bottomText = null!, remainingTime = null!;
    public Image drawing = null!;
    public ScrollBox list = null!;
    public GiftTicket[] slots = [];

    /// <summary>
    /// Nothing in this class clears the lock once it is set.
    /// </summary>
    bool isLocked;
    ShownSecond shownSecond;

    /// <summary>
    /// Runs when the module is loaded, so the template is known before a popup can ask for it. Only
    /// the layout is made here; texts and tickets depend on Params and wait for OnBuild.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<EventAttendancePopup>(
        "Custom/Popup_Attendance_event", PopupWidth.Large, static (frame, popup) =>
    {
        frame.AddHelp().Clicked = ViewPieces.Pressing(() => popup.Shown.onHelp(popup));
        popup.messageContent = GiftPages.Line(Text.Row(color: Palette.Paper, align: TextAlign.Center), "Description", 68);
        popup.bottomText = GiftPages.Line(Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center), "Remark", 32);
        SceneObject side = GiftPages.Side(
            PageHeight, "c-gift", 168, popup.messageContent, GiftPages.Countdown(out popup.remainingTime), popup.bottomText);
        popup.drawing = side.Transform.Find("Icon")!.Get<Image>()!;

        SceneObject days = Pieces.Box("Days"), window = Pieces.Box("Window", days).Filling();
        window.AsWindow();
        ScrollBar bar = FilledList.Bar().Filling(GiftPages.Width + 10, 0, -16);
        popup.list = window.Add(new ScrollBox { Content = days.Rect, VerticalBar = bar });
        frame.Page(PageHeight, side, Pieces.Box("Sheet", window, bar).Sized(GiftPages.Width, PageHeight));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        messageContent.Text = Shown.description;
        bottomText.Text = Say(NEW_AND_COMEBACK_ATTENDANCE_REWARD_TEXT);
        drawing.Sprite = Pieces.GoodSprite(Shown.drawing, drawing.Object.Rect!.Size.X);

        // A short sheet has large tickets, and its last one is twice as wide where there is room.
        int count = Math.Min(Shown.days.Count, MostDays), columns = count > 8 ? 6 : 4, rows = (count + columns - 1) / columns;
        // Up to 8 days make two rows that fill the page: (424 - 10 - 4) / 2 = 205 high each. With
        // 30 days there are 6 columns and 5 rows of 116, so the content is 5 * 126 - 10 + 4 = 624
        // high and scrolls by 200.
        var cell = new Vector2((GiftPages.Width - (columns - 1) * Gap) / columns, count > 8 ? 116 : (PageHeight - Gap - 4) / 2);
        SceneObject days = list.Content!.Object;
        days.Sized(GiftPages.Width, Math.Max(PageHeight, rows * (cell.Y + Gap) - Gap + 4)).At(0.5f, 1);
        slots = [.. Enumerable.Range(0, count).Select(index => MakeSlot(index, cell with { X = WidthOf(index) }, days))];
        // Tickets hang from the top left corner, so y goes down into the negative.
        foreach ((int index, GiftTicket slot) in slots.Index())
            slot.At(0, 1, index % columns * (cell.X + Gap), -(index / columns) * (cell.Y + Gap));

        SetChangeDay(Shown.status);

        // Scrolls until today's ticket is in the middle, or as near as possible.
        float above = ((Shown.status.consecutiveCount - 1) / columns + 0.5f) * (cell.Y + Gap) - PageHeight / 2;
        // 1 is the top and 0 the bottom. On day 15 of 30, above is 2.5 * 126 - 212 = 103, which
        // gives 1 - 103 / 200 = 0.485. The Max avoids a division by zero when the sheet just fits
        // the page.
        list.VerticalPosition = 1 - Math.Clamp(above / Math.Max(1, days.Rect!.Size.Y - PageHeight), 0, 1);

        // With 7 days in 4 columns the last row has 3 tickets, so the last one also covers the
        // fourth column. A full last row leaves no room for that.
        float WidthOf(int index) => index == count - 1 && count % columns != 0 ? 2 * cell.X + Gap : cell.X;
    }

    GiftTicket MakeSlot(int index, Vector2 size, SceneObject parent) => Templates
        .Make(() => GiftTicket.Make($"Day{index + 1}", size.X, size.Y, () => Shown.onGet(this, index)).Object, parent.Transform)
        .Get<GiftTicket>()!;

    /// <summary>Updates all days with the player's progress.</summary>
    public void SetChangeDay(NewAndComebackStatus status)
    {
        if (!IsOpened)
            return;

        // Stored as well as shown, because EachFrame reads the end time from here.
        Shown.status = status;
        // Needs an entry for each ticket, as it is read by the ticket's index below. A taken day
        // stays taken even though it is also within consecutiveCount; with a count of 3, indexes 0
        // to 2 are ready unless taken.
        bool[] taken = status.GetTakeRewardArray();
        foreach ((int index, GiftTicket slot) in slots.Index())
        {
            EventAttendanceControl.Data day = Shown.days[index];
            slot.HasPreview = day.Item.Count > 1;
            slot.Refresh(new GiftTicket.Params(
                LocaleText.Fill(NEW_AND_COMEBACK_ATTENDANCE_REWARD_DAY, day.Days), day.HeaderIconPath, day.HeaderQuantity,
                taken[index] ? GiftTicket.STATE.Taken
                    : index < status.consecutiveCount ? GiftTicket.STATE.Ready : GiftTicket.STATE.Waiting));
        }

        // Progress can arrive after the lock, so the lock is put back on the refreshed tickets.
        if (isLocked)
            TouchLock();
    }

    public void SetComplete(int index) => slots[index].SetState(GiftTicket.STATE.Taken);

    /// <summary>Disables all days. The popup can still be closed.</summary>
    public void TouchLock()
    {
        isLocked = true;
        Array.ForEach(slots, static slot => slot.Lock());
    }

    public void EachFrame()
    {
        if (!IsOpened || slots.Length == 0)
            return;

        if (EventAttendanceControl.IsChangeDay())
            Shown.changeDay(this);

        TimeSpan left = TimeControl.LeftUntil(TimeExtension.MsToDateTime(Shown.status.endAt));
        if (shownSecond.MovesTo(left))
            remainingTime.Text = TimeControl.GetClockString(left);
    }
}
