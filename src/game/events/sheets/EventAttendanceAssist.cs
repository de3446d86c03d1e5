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

    NewAndComebackStatus? Status => isEvent
        ? EventAttendanceControl.EventStatus
        : EventAttendanceControl.NewAndComebackStatusList?.ElementAtOrDefault(AttendanceManagementControl.OpenIndex);

    static AttendanceManagementControl.Data? Listed => AttendanceManagementControl.GetAttendanceList((AttendanceType)UserControl.UserType)
        .ElementAtOrDefault(AttendanceManagementControl.OpenIndex);

    /// <param name="isEvent">Whether to show only the sheet with this code. Otherwise, all from the open index on.</param>
    /// <param name="callback">Whether a sheet was shown.</param>
    public static void Open(int code, bool isEvent, Action<bool>? callback) =>
        new EventAttendanceAssist { isEvent = isEvent, completeCallback = callback }
            .Start(isEvent ? AttendanceManagementControl.Find(code) : Listed);

    void Start(AttendanceManagementControl.Data? shown)
    {
        if (shown == null)
        {
            Complete(false);
            return;
        }

        (sheet, days) = (shown, EventAttendanceControl.Find(shown));
        if (!isEvent)
        {
            OpenSheet();
            return;
        }

        Fetch(isFetched =>
        {
            if (isFetched)
                OpenSheet();
            else
                Complete(false);
        });
    }

    void Complete(bool isOk)
    {
        (Action<bool>? callback, completeCallback) = (completeCallback, null);
        callback?.Invoke(isOk);
    }

    void Fetch(Action<bool> done)
    {
        Action<int> answer = LoadingIndicator.Until(code => done(code.IsOk && Status != null));
        if (isEvent)
            AttendanceSystemControl.GetEventAttendanceInfo(answer, sheet.AttendanceType, sheet.AttendanceGroup);
        else
            AttendanceSystemControl.GetNewAndComebackAttendanceInfo(answer);
    }

    void OpenSheet()
    {
        if (Status is not { } status)
        {
            Complete(false);
            return;
        }

        var p = new EventAttendancePopup.Params
        {
            icon = Say(ATTENDANCE_POP_ICON), title = sheet.Title, description = sheet.Description, recycle = false,
            drawing = sheet.AttendanceType == AttendanceType.NONE ? "c-gift" : "c-premium", days = days, status = status,
            onGet = OnGet, onHelp = popup => AttendanceNotices.Explain(sheet, popup), changeDay = ChangeDay,
        };
        AssetControl.PreloadBusy(
            days.Select(static day => day.HeaderIconPath).Distinct(),
            () => ViewControl.OpenPopup<EventAttendancePopup>(p, OnClosed));
    }

    void OnClosed(Popup? popup, Popup.Result result)
    {
        if (!isEvent)
            AttendanceManagementControl.OpenIndex++;

        if (!isEvent && Listed is { } next)
            Start(next);
        else
            Complete(true);
    }

    /// <summary>Updates the days after another one has begun, or after a gift was taken on another device.</summary>
    void ChangeDay(EventAttendancePopup popup) => Fetch(isFetched =>
    {
        if (!isFetched)
            return;

        popup.Live()?.SetChangeDay(Status!);
    });

    void OnGet(EventAttendancePopup popup, int index)
    {
        if (popup.slots[index].State == GiftTicket.STATE.Ready)
        {
            TakeReward(popup, index);
            return;
        }

        EventAttendanceControl.Data day = days[index];
        popup.Hide();
        AttendanceRewardPopup.Open(new()
        {
            items = [.. day.Item.Select((gift, place) => (gift.EventIconPath, day.IsRewardItemQuantityShow[place] ? gift.Quantity : 0))],
        }, popup.ShowIfOpen);
    }

    void TakeReward(EventAttendancePopup popup, int index)
    {
        AttendanceSystemControl.NewAndComebackAttendance(LoadingIndicator.Until((int code, List<RecentProvide>? granted) =>
        {
            popup.Live()?.Hide();
            switch ((ResponseCode)code)
            {
                case ResponseCode.OK:
                    ShowGifts(popup, index, granted);
                    break;
                case ResponseCode.ATTENDANCE_HAD_REWARD:
                    AttendanceNotices.TellTaken(() =>
                    {
                        Complete(true);
                        popup.ShowIfOpen();
                        ChangeDay(popup);
                    });
                    break;
                case ResponseCode.EVENT_ATTENDANCE_TIME_END:
                    ViewControl.OpenLocalePopup(PopupCodes.SPECIAL_ATTENDANCE_TIMEEND, _ =>
                    {
                        Complete(true);
                        popup.Live()?.Close();
                    });
                    break;
                default:
                    AttendanceNotices.Fail();
                    break;
            }
        }), sheet.AttendanceType, sheet.AttendanceGroup, index + 1);
    }

    void ShowGifts(EventAttendancePopup popup, int index, List<RecentProvide>? granted)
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
        TrackingControl.TrackEvent(TrackingControl.Information, name, day, null, day, 1);
        ProvideControl.Grant(granted, AttendanceNotices.Rewards, _ => AttendanceNotices.TellReceived(() =>
            AttendanceNotices.Require(AttendanceSystemControl.GetNewAndComebackAttendanceInfo, () =>
            {
                popup.ShowIfOpen();
                popup.Live()?.SetComplete(index);
            })), "newAndComebackAttendance-" + tag);
    }
}
