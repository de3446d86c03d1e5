/*
 * Shows the time played today, the time left until midnight and up to six gift tickets. The
 * template builds the labels and tickets, OnBuild fills them from the params, and a routine then
 * refreshes them every second from PlaytimeAttendanceControl. Presses and refills go out through
 * the callbacks in the params, and the opener answers a refill with ShowSteps.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Today's time in the game, with its steps beside it. Both are updated while the popup is open.</summary>
public sealed class PlaytimePopup : Popup<PlaytimePopup.Params>
{
    /// <summary>
    /// Six tickets in three columns make two rows: 2 * 188 + 12 = 388 high, which with the
    /// description's 28 fits the page of 424. More steps would need another row there.
    /// </summary>
    const int Columns = 3, Steps = 6;
    const float PageHeight = 424, Gap = 12;

    public new sealed class Params : Popup.Params
    {
        public required string description;
        public required GiftTicket.Params[] steps;
        public required Action<PlaytimePopup, int> onReceive;
        public required Action<PlaytimePopup> onGuide, refillData;
    }

    public GiftTicket[] items = [];
    public Label description = null!, todayCumulTimeTitleText = null!, todayCumulTimeText = null!,
        remainTimeText = null!, bottomText = null!;

    /// <summary>
    /// A module initializer runs before other code of its module, so the template is known before
    /// the popup can be opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<PlaytimePopup>("Custom/Popup_Playtime", PopupWidth.Large, static (frame, popup) =>
    {
        frame.AddHelp().Clicked = ViewPieces.Pressing(() => popup.Shown.onGuide(popup));

        popup.todayCumulTimeTitleText = GiftPages.Line(Text.Small(color: Palette.Paper, align: TextAlign.Center), "Played", 20);
        popup.todayCumulTimeText = GiftPages.Line(Text.Number(size: 40, color: Palette.Marigold, align: TextAlign.Center), "Total", 48);
        popup.bottomText = GiftPages.Line(Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center), "Remark", 32);
        SceneObject side = GiftPages.Side(PageHeight, "stopwatch", 176,
            popup.todayCumulTimeTitleText, popup.todayCumulTimeText, GiftPages.Countdown(out popup.remainTimeText), popup.bottomText);

        var cell = new Vector2((GiftPages.Width - (Columns - 1) * Gap) / Columns, 188);
        popup.items =
        [
            .. Enumerable.Range(0, Steps).Select(index =>
                GiftTicket.Make($"Step{index + 1}", cell.X, cell.Y, ViewPieces.Pressing(() => popup.Shown.onReceive(popup, index)))),
        ];
        popup.description = Text.Row().Named("Description").Sized(GiftPages.Width, 28).At(0, 1);
        SceneObject steps = GiftPages.Grid("Steps", Columns, cell, Gap).With([.. popup.items.Select(static step => step.Object)]);
        frame.Page(PageHeight, side,
            Pieces.Box("Gifts", popup.description, steps.Sized(GiftPages.Width, 2 * cell.Y + Gap).At(0, 0))
                .Sized(GiftPages.Width, PageHeight));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (description.Text, bottomText.Text) = (Shown.description, Say(PLAYTIME_ATTENDANCE_TIP));
        todayCumulTimeTitleText.Text = Say(PLAYTIME_ATTENDANCE_CUCMULTIME);
        ShowSteps(Shown.steps);
        StartRoutine(PlaytimeUpdateSecond());
    }

    protected override string XSound => SelectSound;
    /// <summary>
    /// Back counts as a press on X, since the opener stores the seconds only for a result with isX.
    /// </summary>
    public override void OnBack() => OnClick(btnX!.button);
    /// <summary>
    /// The routine ends by itself only when there is no sheet for today, so it has to be stopped
    /// here.
    /// </summary>
    protected override void OnClose() => StopRoutines();

    /// <summary>
    /// With four steps, tickets 0 to 3 are filled and the last two are hidden. A refill may bring
    /// another number, so each ticket is switched both ways.
    /// </summary>
    public void ShowSteps(GiftTicket.Params[] steps)
    {
        foreach ((int index, GiftTicket item) in items.Index())
        {
            item.Object.Active = index < steps.Length;
            if (item.Object.Active)
                item.Refresh(steps[index]);
        }
    }

    /// <summary>
    /// Today's data is read anew in each pass, so a change of day is followed; 605 seconds show as
    /// "10 : 05".
    /// </summary>
    IEnumerator PlaytimeUpdateSecond()
    {
        while (PlaytimeAttendanceControl.TodayPlaytimeData is { } today)
        {
            int seconds = PlaytimeAttendanceControl.TotalSec;
            todayCumulTimeText.Text = $"{seconds / 60} : {seconds % 60:00}";
            ShowRemaining(TimeSpan.FromDays(1) - TimeControl.CurrentTime.TimeOfDay);
            // The refill clears the flag as it sends its request, so one new day doesn't lead to a
            // request per second.
            if (PlaytimeAttendanceControl.Renew)
                Shown.refillData(this);
            yield return After.RealSeconds(1);

            // Zip stops at the shorter list, which leaves hidden tickets alone. Only Waiting is
            // changed, so a taken ticket never becomes ready again here.
            foreach ((GiftTicket item, PlaytimeAttendanceControl.PlaytimeStruct step) in items.Zip(today.Steps))
            {
                if (item.State == GiftTicket.STATE.Waiting && PlaytimeAttendanceControl.TotalSec >= step.Seconds)
                    item.SetState(GiftTicket.STATE.Ready);
            }
        }

        ShowRemaining(TimeSpan.Zero);
    }

    void ShowRemaining(TimeSpan left) => remainTimeText.Text = TimeControl.GetHoursString(left);
}
