/*
 * Opens the play-time popup for today's sheet and answers what the player does in it. The opening
 * and each refill go through FetchSteps, which asks the server for the taken steps and has
 * TicketsOf turn them into tickets; a null sheet or null steps select the way out. The counted
 * seconds and the taken flags live in PlaytimeAttendanceControl, which is updated here as replies
 * come in. OnReceive claims one step, and falls back on Renew if midnight has passed meanwhile.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Shows the steps of today's time in the game, and hands out those that are reached.</summary>
public static class PlaytimeAttendanceAssist
{
    /// <param name="callback">Called once, even if there was nothing to show.</param>
    public static void Open(Action? callback) => FetchSteps((sheet, steps) =>
    {
        if (sheet == null)
        {
            callback?.Invoke();
            return;
        }

        if (steps == null)
        {
            ViewControl.OpenLocalePopup(PopupCodes.GET_EVENT_DATA_FAILED, _ => callback?.Invoke());
            return;
        }

        ViewControl.OpenPopup<PlaytimePopup>(new PlaytimePopup.Params
        {
            icon = "i-clock", title = sheet.Title, description = sheet.Description, steps = steps,
            onReceive = OnReceive, onGuide = popup => AttendanceNotices.Explain(sheet, popup), refillData = Renew,
        }, (_, result) =>
        {
            // Report stores whole minutes only, so the rest would be in memory alone. With 600
            // seconds stored and 25 not, this stores 625 and leaves 0.
            if (result.isX)
                PlaytimeAttendanceControl.SetupPlayTimePrefabs(PlaytimeAttendanceControl.TotalSec);
            callback?.Invoke();
        });
    });

    /// <param name="done">Gets no sheet if none is running or the call has failed, and no steps if it is another day on the server.</param>
    static void FetchSteps(Action<AttendanceManagementControl.Data?, GiftTicket.Params[]?> done)
    {
        if (PlaytimeAttendanceControl.TodayPlaytimeData is not { } today || !PlaytimeAttendanceControl.IsEnablePlaytimeIcon
            || !AttendanceSystemControl.IsOpened)
        {
            done(null, null);
            return;
        }

        // Cleared before the request, so that the popup doesn't ask again every second, while a
        // day that begins during the request can still set it.
        PlaytimeAttendanceControl.Renew = false;
        LoadingIndicator.Active();
        AttendanceSystemControl.GetPlaytimeAttendanceInfo((_, record, isToday) =>
        {
            LoadingIndicator.Complete();
            if (record == null)
                done(null, null);
            else
                done(AttendanceManagementControl.FindPlaytimeTodayData(), isToday ? TicketsOf(today, record.GetTakeRewardArray()) : null);
        }, today.Code, 0);
    }

    static GiftTicket.Params[] TicketsOf(PlaytimeAttendanceControl.Data today, bool[] taken)
    {
        // Whole minutes: for a step of 10, 659 seconds still give Waiting and 660 give Ready.
        int minutes = PlaytimeAttendanceControl.TotalSec / 60;
        PlaytimeAttendanceControl.IsPlaytimeRewardInfo = taken;
        // A taken step proves its time, even if this device has counted less. With 5 minutes
        // counted and the step of 30 taken, the total rises to 1800 seconds; an untaken step of 20
        // still starts as Waiting, and the popup's check by seconds makes it Ready.
        if (today.Steps.Where((_, index) => taken[index]).LastOrDefault() is { } proven)
            PlaytimeAttendanceControl.Prove(proven);

        // A step of exactly these minutes becomes ready in the popup's first second.
        return
        [
            .. today.Steps.Select((step, index) => new GiftTicket.Params(
                LocaleText.Fill(PLAYTIME_ITEM_VIEW_MIN, step.RunningTime), step.Icon, step.ItemShow ? step.Quantity : 0,
                taken[index] ? GiftTicket.STATE.Taken : minutes > step.RunningTime ? GiftTicket.STATE.Ready : GiftTicket.STATE.Waiting,
                LocaleText.Fill(PLAYTIME_ITEM_VIEW_STEP, index + 1))),
        ];
    }

    static void Renew(PlaytimePopup popup) => FetchSteps((sheet, steps) =>
    {
        if (sheet == null || !popup.IsAlive())
            return;

        if (steps != null)
        {
            popup.ShowSteps(steps);
            return;
        }

        popup.Hide();
        ViewControl.OpenLocalePopup(PopupCodes.GET_EVENT_DATA_FAILED, _ => popup.Live()?.Close());
    });

    static void OnReceive(PlaytimePopup popup, int index)
    {
        // Each way out below calls this once or passes it on as a callback.
        Action<bool> show = MissionSteps.StepAside(popup);
        if (PlaytimeAttendanceControl.TodayPlaytimeData is not { } today)
        {
            ViewControl.OpenLocalePopup(PopupCodes.SPECIAL_ATTENDANCE_TIMEEND, show);
            return;
        }

        // TurnDay replaces the flags at midnight, so a reply from after it must not mark this
        // index: it would belong to the new day.
        DateTime pressed = TimeControl.CurrentTime.Date;
        AttendanceSystemControl.PlaytimeAttendance_Step1(code =>
        {
            if (code == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY)
            {
                ViewControl.OpenInventoryFullPopup(() => show(true));
                return;
            }

            show(true);
            if (!code.IsOk || !popup.IsAlive())
                return;

            string step = $"{index + 1}_step";
            TrackingControl.TrackEvent(TrackingControl.Information, "SessionReward", step, null, step, 1);
            if (TimeControl.CurrentTime.Date != pressed)
            {
                Renew(popup);
                return;
            }

            popup.items[index].SetState(GiftTicket.STATE.Taken);
            // HighestWaiting passes over the step from now on, so the waiting sign can go out.
            PlaytimeAttendanceControl.IsPlaytimeRewardInfo[index] = true;
        }, today.Code, (short)(index + 1));
    }
}
