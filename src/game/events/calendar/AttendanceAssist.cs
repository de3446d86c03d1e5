/*
 * Runs the daily calendar from the check of the date to the gifts. Open makes one instance per
 * call; Start completes at once or opens the popup, which calls back into this class for clicks
 * and for the milestone. A click on today leads through the preview, if there is one, to
 * TakeReward and ShowGifts, and OnAutoReceive then shows the milestone's gifts. LastOpenTime is
 * the day that the calendar stands for, so it is compared with the clock before a gift is asked
 * for.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Greets the player with the calendar once a day, and hands out the day's gift and a milestone's.</summary>
public sealed class AttendanceAssist
{
    const string DayTag = "attendanceReward", MilestoneTag = "attendanceConsecutiveReward";

    Action<bool>? completeCallback;

    /// <summary>The gifts of a milestone. They are shown when the gauge has reached it.</summary>
    List<ProvideControl.Data> milestoneGifts = [];

    /// <param name="forceUpdate">Shows the calendar even if the player has seen it today.</param>
    /// <param name="callback">Whether the day has changed since the last time.</param>
    public static void Open(bool forceUpdate, Action<bool>? callback) =>
        new AttendanceAssist { completeCallback = callback }.Start(forceUpdate);

    void Start(bool forceOpened)
    {
        // On a new day the server's answer decides, whatever forceOpened says: a gift already
        // taken completes without the calendar. LastOpenTime moves before the request, so another
        // Start during it no longer sees a turned day.
        if (TimeControl.HasDayTurnedSince(AttendanceSystemControl.LastOpenTime))
        {
            AttendanceSystemControl.LastOpenTime = TimeControl.CurrentTime;
            FetchMonth(() => (AttendanceSystemControl.IsTakeReward ? Complete : (Action<bool>)OpenCalendar)(true));
        }
        else if (forceOpened)
            OpenCalendar(isChanged: false);
        else
            Complete(isChanged: false);
    }

    /// <summary>
    /// Clears the callback before invoking it, so the caller hears only once and the first answer
    /// counts. TakeReward relies on this: it completes with true before it closes the popup, and a
    /// later call does nothing.
    /// </summary>
    void Complete(bool isChanged)
    {
        (Action<bool>? callback, completeCallback) = (completeCallback, null);
        callback?.Invoke(isChanged);
    }

    /// <summary>
    /// Rebuilds the local gifts and milestones for the current month first, so that they match the
    /// attendance info by the time fetched runs.
    /// </summary>
    static void FetchMonth(Action fetched)
    {
        AttendanceControl.Update();
        AttendanceConsecutiveControl.UpdateDisplayList();
        AttendanceNotices.Require(AttendanceSystemControl.GetAttendanceInfo, fetched);
    }

    void OpenCalendar(bool isChanged)
    {
        // Gathers the pictures of milestones and day headers. Days without data give null, as do
        // pictures that aren't icons, and Distinct loads a shared icon once.
        IEnumerable<PackageItem?> shown = AttendanceConsecutiveControl.DisplayList.Select(static milestone => milestone.Item)
            .Concat(AttendanceSystemControl.Days.Select(static day => day.Data?.Header));
        AssetControl.PreloadBusy(shown.Select(static gift => gift?.IconPath).Distinct(), () =>
        {
            VoiceControl.TryPlay(VoiceControl.VoiceType.Attendance);
            // The popup gets functions rather than values, because FetchMonth replaces DisplayList
            // and the attendance info while it is open; ShowMonth can then read the new month.
            ViewControl.OpenPopup<AttendancePopup>(AttendanceNotices.Plain.Into(new AttendancePopup.Params
            {
                timeFunc = static () => AttendanceSystemControl.LastOpenTime,
                consecutiveCount = static () => AttendanceSystemControl.ConsecutiveCount,
                consecutiveFunc = static () => AttendanceConsecutiveControl.DisplayList,
                calendarFunc = AttendanceSystemControl.Find,
                birthdayFunc = BirthDayMessage,
                noticeDateChanged = NoticeDateChanged,
                onClickedItemHandler = OnClickedItem,
                onAutoReceive = OnAutoReceive,
            }), (_, _) => Complete(isChanged));
        });
    }

    /// <summary>If the calendar shows an earlier day, tells the player and then changes it to today. Returns whether it did.</summary>
    static bool NoticeDateChanged(AttendancePopup popup)
    {
        DateTime now = TimeControl.CurrentTime;
        DateTime shown = AttendanceSystemControl.LastOpenTime;
        if (now.Date == shown.Date)
            return false;

        // From 5 March to 6 March only the shown day moves on; from 31 March to 1 April the month
        // is fetched first. The year is compared too, so the same month a year later counts as
        // new.
        bool isNewMonth = (now.Year, now.Month) != (shown.Year, shown.Month);
        NoticeTexts notice = AttendanceNotices.Plain.WithOk(ATTENDANCE_POP_MSG_BTN_OK);
        popup.Hide();
        if (isNewMonth)
            AttendanceNotices.Tell(notice.Saying(ATTENDANCE_POP_MSG_END_EVENT), () => FetchMonth(TurnToToday));
        else
            AttendanceNotices.Tell(notice.Saying(ATTENDANCE_POP_MSG_END_TODAY), TurnToToday);
        // Returned while the notice may still be open, so a caller must stop here and leave the
        // popup to TurnToToday.
        return true;

        void TurnToToday()
        {
            // The time before the fetch: the reply to a call of the day's first seconds may still be about the month before.
            AttendanceSystemControl.LastOpenTime = now;
            if (!popup.IsAlive())
                return;

            popup.ShowMonth();
            popup.Show();
        }
    }

    void OnClickedItem(AttendancePopup popup, int day)
    {
        // The date is checked first, since the day number pressed belongs to the month on show and
        // could mean another date after midnight.
        if (NoticeDateChanged(popup) || AttendanceSystemControl.Find(day)?.Data is not { } gifts)
            return;

        bool isToday = day == TimeControl.CurrentTime.Day;
        if (!isToday && !gifts.HasPreview)
            return;

        popup.Hide();
        // Another day's preview only leads back to the calendar. Today's goes on to take the gift,
        // at once if there is nothing to preview.
        Action then = !isToday ? popup.ShowIfOpen : () =>
        {
            // The day may end while the player looks at its gift.
            if (!NoticeDateChanged(popup))
                TakeReward(popup, day);
        };
        if (gifts.HasPreview)
            AttendanceRewardPopup.Open(PreviewOf(gifts), then);
        else
            then();
    }

    static AttendanceRewardPopup.Params PreviewOf(AttendanceControl.Data day) => new()
    {
        items = day.Item.ConvertAll(static gift => (gift.IconPath, gift.ShownQuantity)),
        birthday = day.Header.IconType != IconType.BIRTH_DAY
            ? null : new(day.Header.IconPath, TimeControl.MonthAndDay(day.monthAndDay), day.birthdayName),
    };

    /// <summary>
    /// Asks the server for the day's gift. A reply that it was already taken counts as a change and
    /// closes the calendar; other failures only show a notice.
    /// </summary>
    void TakeReward(AttendancePopup popup, int day)
    {
        AttendanceSystemControl.CheckAttendance(LoadingIndicator.Until((int code, List<ProvideControl.Data>? granted) =>
        {
            if (code.IsOk)
            {
                ShowGifts(popup, day, granted!);
            }
            else if (code == (int)ResponseCode.ATTENDANCE_HAD_REWARD)
            {
                AttendanceNotices.TellTaken(() =>
                {
                    Complete(isChanged: true);
                    popup.Live()?.Close();
                });
            }
            else
            {
                AttendanceNotices.Fail();
            }
        }), DayTag);
    }

    void ShowGifts(AttendancePopup popup, int day, List<ProvideControl.Data> granted)
    {
        // The lock taken here outlasts this method: OnAutoReceive releases it, on both of its
        // paths.
        popup.Live()?.TouchLock(true);
        milestoneGifts = granted.FindAll(static gift => gift.Tag == MilestoneTag);
        // The attendance info is fetched again before PlayReceive, so that the popup animates
        // towards the new count. The popup may be gone by then, hence Live.
        ProvideControl.Show(granted, AttendanceNotices.Rewards, _ => AttendanceNotices.TellReceived(() =>
            AttendanceNotices.Require(AttendanceSystemControl.GetAttendanceInfo, () => popup.Live()?.PlayReceive(day))), DayTag);
    }

    void OnAutoReceive(AttendancePopup popup)
    {
        (List<ProvideControl.Data> gifts, milestoneGifts) = (milestoneGifts, []);
        // The field was emptied along with this read, so a second call can't show the same gifts
        // again; without a milestone only the lock is released.
        if (gifts.Count == 0)
        {
            popup.TouchLock(false);
            return;
        }

        popup.Hide();
        TrackingBusinessControl.SendProvideList(gifts, null, "Attendance");

        // The player has the gifts even if the card book fails.
        CardBookControl.RegistWithProvideList(gifts, LoadingIndicator.Until(_ =>
            ProvideControl.Show(gifts, AttendanceNotices.Rewards, _ => AttendanceNotices.TellReceived(() =>
            {
                popup.Live()?.TouchLock(false);
                popup.ShowIfOpen();
            }), MilestoneTag)), "", ignoreGradeup: false);
    }

    /// <summary>
    /// Looks up by day number alone, so the date must lie in the month that AttendanceControl has
    /// loaded. A day without a row or without names gives an empty text.
    /// </summary>
    static string BirthDayMessage(DateTime date) => AttendanceControl.Find(date.Day)?.birthdayName is { Length: > 0 } names
        ? $"{TimeControl.MonthAndDay(date)} {names} {Say(ATTENDANCE_BIRTHDAY_MESSAGE)}"
        : "";
}
