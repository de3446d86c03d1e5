/*
 * Runs one attendance flow per opening, as a chain of awaited steps. A linked sheet has its status
 * fetched first; listed sheets use the statuses at hand and follow each other as their popups
 * close. ShowSheet sets the sheet and its days, which the popup's callbacks then read to take a
 * gift, show a day's contents or refresh after a change of day. The opener's callback is used up
 * by whichever comes first, the end of the flow or a gift that can't be taken any more.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Shows the sheets of the player's type one after the other, or the one that a link names. Each opening gives one gift.</summary>
public sealed class EventAttendanceAssist
{
    bool isEvent;
    Action<bool>? completeCallback;
    AttendanceManagementControl.Data sheet = null!;
    List<EventAttendanceControl.Data> days = [];

    /// <summary>
    /// Read anew at each use, so it gives the latest reply after Fetch. In the listed flow,
    /// OpenIndex picks both sheet and status, so the two lists must have the same order.
    /// </summary>
    NewAndComebackStatus? Status => isEvent
        ? EventAttendanceControl.EventStatus
        : EventAttendanceControl.NewAndComebackStatusList?.ElementAtOrDefault(AttendanceManagementControl.OpenIndex);

    /// <summary>
    /// Null once the index is past the last sheet, which ends the loop in ShowListed.
    /// </summary>
    static AttendanceManagementControl.Data? Listed => AttendanceManagementControl.GetAttendanceList((AttendanceType)UserControl.UserType)
        .ElementAtOrDefault(AttendanceManagementControl.OpenIndex);

    /// <param name="isEvent">Whether to show only the sheet with this code. Otherwise, all from the open index on.</param>
    /// <param name="callback">Whether a sheet was shown.</param>
    public static async void Open(int code, bool isEvent, Action<bool>? callback)
    {
        var flow = new EventAttendanceAssist { isEvent = isEvent, completeCallback = callback };
        // Does nothing more if TakeReward has already completed the flow.
        flow.Complete(isEvent ? await flow.ShowLinked(code) : await flow.ShowListed());
    }

    async Task<bool> ShowLinked(int code)
    {
        if (AttendanceManagementControl.Find(code) is not { } linked)
            return false;

        sheet = linked;
        // The order matters: ShowSheet gives up without a status, and for a linked sheet Fetch is
        // what loads it.
        return await Fetch() && await ShowSheet();
    }

    async Task<bool> ShowListed()
    {
        bool isShown = false;
        while (Listed is { } next)
        {
            sheet = next;
            isShown = await ShowSheet();
            if (!isShown)
                break;

            // Moved on only after the popup has closed, because ChangeDay still reads Status by
            // this index while it is open. With two sheets and a start at 0, the index ends at 2,
            // so the next listed opening doesn't repeat them unless the index is set back.
            AttendanceManagementControl.OpenIndex++;
        }

        return isShown;
    }

    /// <summary>Tells the opener, once. A gift that is gone ends the flow while its sheet is still open.</summary>
    void Complete(bool isOk)
    {
        (Action<bool>? callback, completeCallback) = (completeCallback, null);
        // The field is already null here, so even a call from inside the callback can't tell the
        // opener twice.
        callback?.Invoke(isOk);
    }

    async Task<bool> Fetch()
    {
        int code = await LoadingIndicator.While<int>(done =>
        {
            if (isEvent)
                AttendanceSystemControl.GetEventAttendanceInfo(done, sheet.AttendanceType, sheet.AttendanceGroup);
            else
                AttendanceSystemControl.GetNewAndComebackAttendanceInfo(done);
        });
        // A good code isn't enough, since the list may have no entry at OpenIndex. ChangeDay
        // relies on this check when it passes Status on as not null.
        return code.IsOk && Status != null;
    }

    async Task<bool> ShowSheet()
    {
        if (Status is not { } status)
            return false;

        // Set before the popup opens, since OnGet uses a slot's index to look up the day here.
        days = EventAttendanceControl.Find(sheet);
        var p = new EventAttendancePopup.Params
        {
            icon = Say(ATTENDANCE_POP_ICON), title = sheet.Title, description = sheet.Description, recycle = false,
            drawing = sheet.AttendanceType == AttendanceType.NONE ? "c-gift" : "c-premium", days = days, status = status,
            onGet = OnGet, onHelp = popup => AttendanceNotices.Explain(sheet, popup), changeDay = ChangeDay,
        };
        await Callback.Of(done => AssetControl.PreloadBusy(days.Select(static day => day.HeaderIconPath).Distinct(), done));
        await ViewControl.Ask<EventAttendancePopup>(p);
        return true;
    }

    /// <summary>Updates the days after another one has begun, or after a gift was taken on another device.</summary>
    async void ChangeDay(EventAttendancePopup popup)
    {
        // The popup may have been closed during the request; the new status is then dropped.
        if (await Fetch())
            popup.Live()?.SetChangeDay(Status!);
    }

    void OnGet(EventAttendancePopup popup, int index)
    {
        if (popup.slots[index].State == GiftTicket.STATE.Ready)
        {
            // Slots count from 0 and the request from 1, so slot 0 asks for day 1.
            TakeReward(popup, index);
            return;
        }

        EventAttendanceControl.Data day = days[index];
        popup.Hide();
        // A quantity of 0 stands for one that isn't to be shown: 5 pieces whose flag is false are
        // passed as 0. Flags and gifts are paired by place.
        AttendanceRewardPopup.Open(new()
        {
            items = [.. day.Item.Select((gift, place) => (gift.EventIconPath, day.IsRewardItemQuantityShow[place] ? gift.Quantity : 0))],
        }, popup.ShowIfOpen);
    }

    async void TakeReward(EventAttendancePopup popup, int index)
    {
        (int code, List<RecentProvide>? granted) = await LoadingIndicator.While<int, List<RecentProvide>?>(done =>
            AttendanceSystemControl.NewAndComebackAttendance(done, sheet.AttendanceType, sheet.AttendanceGroup, index + 1));
        // Hidden before the code is examined, so that gifts and notices don't appear over the
        // sheet.
        popup.Live()?.Hide();
        switch ((ResponseCode)code)
        {
            case ResponseCode.OK:
                await ShowGifts(popup, index, granted);
                popup.ShowIfOpen();
                // Marked last, when the gifts have been shown and the sheet is back; if it was
                // closed meanwhile, there is nothing to mark.
                popup.Live()?.SetComplete(index);
                break;
            case ResponseCode.ATTENDANCE_HAD_REWARD:
                await Callback.Of(AttendanceNotices.TellTaken);
                // Completed while the sheet stays open, so the opener needn't wait for it to
                // close. ChangeDay then fetches the state that includes the gift taken elsewhere.
                Complete(true);
                popup.ShowIfOpen();
                ChangeDay(popup);
                break;
            case ResponseCode.EVENT_ATTENDANCE_TIME_END:
                await ViewControl.Ask(PopupCodes.SPECIAL_ATTENDANCE_TIMEEND);
                Complete(true);
                popup.Live()?.Close();
                break;
            default:
                AttendanceNotices.Fail();
                break;
        }
    }

    async Task ShowGifts(EventAttendancePopup popup, int index, List<RecentProvide>? granted)
    {
        // The server names the gifts by the sheet's type. It doesn't know whether the player has come by a link.
        (string tag, string source, string name, string day) = sheet.AttendanceType switch
        {
            AttendanceType.NEWBIE => ("new", "newUser", "NewAttendance_DayCount", $"day{index + 1}"),
            AttendanceType.COMEBACK => ("comeback", "comebackUser", "ComebackAttendance_DayCount", $"day{index + 1}"),
            _ => ("event", "eventAttendance", "EventAttendance_DayCount", $"{sheet.Code}_day{index + 1}"),
        };
        popup.Live()?.TouchLock();
        TrackingBusinessControl.SendProvideList(ProvideControl.CreateList(granted), null, source);
        // The third slot is tracked as "day3" for newcomers and comebacks. For other types the
        // sheet's code goes in front, as in "41_day3", which keeps the days of different sheets
        // apart.
        TrackingControl.TrackEvent(TrackingControl.Information, name, day, null, day, 1);
        // The await is only for the order: the result isn't looked at, and the notice follows
        // either way.
        await Callback.Of<bool>(done =>
            ProvideControl.Grant(granted, AttendanceNotices.Rewards, done, "newAndComebackAttendance-" + tag));
        await Callback.Of(AttendanceNotices.TellReceived);
        // A linked sheet uses this request too. TakeReward marks the slot only after it is done.
        await Callback.Of(static done => AttendanceNotices.Require(AttendanceSystemControl.GetNewAndComebackAttendanceInfo, done));
    }
}
