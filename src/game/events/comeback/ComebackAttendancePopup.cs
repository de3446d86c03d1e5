/*
 * Shows a row of gift tickets under a greeting and leads each click to one handler. Register
 * builds seven tickets, and OnBuild fills them from Params. A click on a ticket is passed on as a
 * click on the OK button, so both end in OnClickOverride.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>The seven days of a comeback. The only way out is to take today's gift.</summary>
public sealed class ComebackAttendancePopup : Popup<ComebackAttendancePopup.Params>
{
    const int Days = 7;
    const float Gap = 10, TicketHeight = 196;

    public new sealed class Params : Popup.Params
    {
        public required GiftTicket.Params[] days;
        public required Action onClickedItemHandler;
    }

    public GiftTicket[] itemList = [];
    public Label greeting = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ComebackAttendancePopup>(
        "Custom/Popup_Comeback_Attendance", PopupWidth.Large, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: false);
        popup.greeting = Text.Header(color: Palette.Paper, align: TextAlign.Left).Named("Greeting").Sized(600, 84).At(0, 0.5f, 320, 8);
        // Six gaps are taken off the width before it is shared out: an inner width of 760 would
        // give seven tickets of 100.
        popup.itemList =
        [
            .. Enumerable.Range(1, Days).Select(day =>
                GiftTicket.Make($"Day{day}", (frame.InnerWidth - (Days - 1) * Gap) / Days, TicketHeight,
                    () => popup.OnClick(popup.BtnOK!.gameObject))),
        ];
        frame.Insert(
            Spotlight.Stage(frame.InnerWidth, 140,
                Spotlight.Light(100).MiddleAt(0, 0.5f, 170), Pieces.Good("c-gift", 104).MiddleAt(0, 0.5f, 170), popup.greeting),
            Pieces.Row("Days", Gap, [.. popup.itemList.Select(static day => day.Object)])
                .Sized(frame.InnerWidth, TicketHeight).High(TicketHeight));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        // The message is shown in the greeting beside the gift instead of in its usual place.
        MessageVisible = false;
        greeting.Text = Shown.message ?? "";
        // With fewer than seven days the spare tickets are hidden. Days beyond the seventh are not
        // shown, as the loop runs over the tickets.
        foreach ((int index, GiftTicket day) in itemList.Index())
        {
            day.Object.Active = index < Shown.days.Length;
            if (day.Object.Active)
                day.Refresh(Shown.days[index]);
        }
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        Shown.onClickedItemHandler();
        return true;
    }
}
