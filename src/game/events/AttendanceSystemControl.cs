using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;

namespace Glimmerix.Events;

/// <summary>The player's attendance as the server knows it, and all calls that ask for it or take a gift.</summary>
public static class AttendanceSystemControl
{
    /// <summary>A day of the player's calendar.</summary>
    public sealed record AttendanceItem(AttendanceControl.Data? Data, bool IsTakeReward);

    /// <summary>Today's gift of a comeback, which the server has granted and the player has yet to see.</summary>
    public sealed class ComebackAttendanceItem(ComebackStatus status, List<ProvideControl.Data> granted)
    {
        public ComebackAttendanceControl.Data? Data { get; } = ComebackAttendanceControl.Find(status.comebackAttendanceID);
        public List<ProvideControl.Data> ProvideList => granted;
        public DateTime EndTime => TimeExtension.MsToDateTime(status.endAt);

        public bool[] RewardList { get; } =
        [
            status.isTakeReward1, status.isTakeReward2, status.isTakeReward3, status.isTakeReward4, status.isTakeReward5,
            status.isTakeReward6, status.isTakeReward7,
        ];
    }

    /// <summary>A result code of the game itself: there is no comeback gift to ask for now.</summary>
    const int NoComeback = -1000;

    static Dictionary<int, AttendanceItem> map = [];

    public static bool IsOpened { get; private set; }
    public static IEnumerable<AttendanceItem> Days => map.Values;

    /// <summary>On how many days of this month the gift was taken. They needn't be in a row.</summary>
    public static short ConsecutiveCount { get; private set; }

    /// <summary>When the calendar was loaded, or last changed to a new day. It shows that day as today.</summary>
    public static DateTime LastOpenTime { get; set; }
    public static ComebackAttendanceItem? ComebackItem { get; set; }
    public static DateTime ComebackLastOpenTime { get; set; }

    public static bool IsTakeReward => Find(TimeControl.CurrentTime.Day) is { IsTakeReward: true };

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        map = [];
        LastOpenTime = DateTime.MinValue;
        ComebackItem = null;
    }

    public static AttendanceItem? Find(int day) => map.GetValueOrDefault(day);

    public static string GetMonthText(int month) =>
        month is >= 1 and <= 12 ? CultureInfo.InvariantCulture.DateTimeFormat.GetMonthName(month).ToUpperInvariant() : "";

    public static void GetAttendanceInfo(Action<int> callback) => Attendance.getAttendanceInfo((handle, info) =>
    {
        if (handle.isSucceed && IsOpened && info != null)
        {
            bool[] taken = info.GetTakeRewardArray();
            ConsecutiveCount = info.consecutiveCount;
            map = Enumerable.Range(1, AttendanceControl.Map.Count)
                .ToDictionary(static day => day, day => new AttendanceItem(AttendanceControl.Find(day), taken[day - 1]));
        }

        callback(handle.outcome);
    });

    /// <summary>Takes today's gift. Only the cards under the tag go into the card book.</summary>
    public static void CheckAttendance(Action<int, List<ProvideControl.Data>?> callback, string tag) =>
        Attendance.checkAttendance((handle, granted) => Register(handle.outcome, granted, "attendance", tag, callback));

    /// <summary>Asks for all sheets of the player's type, such as those for newcomers.</summary>
    public static void GetNewAndComebackAttendanceInfo(Action<int> callback)
    {
        EventAttendanceControl.StampDay();
        EventAttendanceControl.LastRequestTime = TimeControl.CurrentTime;
        Attendance.getNewAndComebackAttendanceInfo((handle, statuses) =>
        {
            if (handle.isSucceed)
                EventAttendanceControl.NewAndComebackStatusList = statuses ?? [];
            callback(handle.outcome);
        }, UserControl.UserType, GroupsOf((AttendanceType)UserControl.UserType));
    }

    /// <summary>Tells the server to count today on the sheets of events, which are for all types of players.</summary>
    public static void CheckEventAttendanceInfo(Action<int> callback) =>
        Attendance.checkEventAttendanceInfo(handle => callback(handle.outcome), GroupsOf(AttendanceType.NONE));

    /// <summary>Asks for the only sheet that a link names.</summary>
    public static void GetEventAttendanceInfo(Action<int> callback, AttendanceType attendanceType, int? attendanceGroup)
    {
        EventAttendanceControl.StampDay();
        Attendance.getEventAttendanceInfo((handle, status) =>
        {
            if (handle.isSucceed)
                EventAttendanceControl.EventStatus = status;
            callback(handle.outcome);
        }, (int)attendanceType, attendanceGroup);
    }

    /// <param name="index">The day, from 1.</param>
    public static void NewAndComebackAttendance(
        Action<int, List<RecentProvide>?> callback, AttendanceType attendanceType, int? attendanceGroup, int index) =>
        Attendance.newAndComebackAttendance(
            (handle, granted) => callback(handle.outcome, granted), (int)attendanceType, attendanceGroup, index);

    public static void ComebackAttendanceGetAndTake(Action<int> callback)
    {
        if (!Client.isComebackAttendance || TimeControl.CurrentTime > ComebackItem?.EndTime)
        {
            callback(NoComeback);
            return;
        }

        Attendance.comebackAttendanceGetAndTake((handle, status, granted) => Register(handle.outcome, granted, "return", "", (code, list) =>
        {
            if (list != null)
                ComebackItem = status == null ? null : new ComebackAttendanceItem(status, list);
            callback(code);
        }));
    }

    /// <summary>Asks twice more while the record is of another day: around midnight the two clocks may differ a little.</summary>
    /// <param name="callback">The code, the record, and whether that is today's.</param>
    public static void GetPlaytimeAttendanceInfo(Action<int, PlaytimeAttendance?, bool> callback, short playtimeCode, int popupCallCount)
    {
        if (!IsOpened)
            return;

        Attendance.getPlayTimeAttendanceInfo((handle, record) =>
        {
            bool isToday = record != null && TimeExtension.MsToDateTime(record.createdAt).DayOfYear == TimeControl.CurrentTime.DayOfYear;
            if (record == null || isToday || popupCallCount > 1)
                callback(handle.outcome, record, isToday);
            else
                Wait.Active(2, isUsingLock: false, _ => GetPlaytimeAttendanceInfo(callback, playtimeCode, popupCallCount + 1));
        }, playtimeCode);
    }

    /// <summary>Takes the gift of a step, counted from 1, and shows it.</summary>
    public static void PlaytimeAttendance_Step1(Action<int> callback, short playtimeAttendanceCode, short rewardStep)
    {
        if (!IsOpened)
            return;

        LoadingIndicator.Active();
        Attendance.playtimeAttendance((handle, granted) => Register(handle.outcome, granted, "playtime", "", (code, list) =>
        {
            LoadingIndicator.Complete();
            if (list == null)
                callback(code);
            else
                ProvideControl.Show(list, ProvideControl.Param.Standard, _ => callback(code));
        }), playtimeAttendanceCode, rewardStep);
    }

    /// <summary>
    /// Passes the server's answer on after the cards were added to the card book. If that fails, the player has them all the same.
    /// </summary>
    static void Register(
        int code, List<RecentProvide>? granted, string source, string tag, Action<int, List<ProvideControl.Data>?> callback)
    {
        if (!code.IsOk)
        {
            callback(code, null);
            return;
        }

        List<ProvideControl.Data> list = ProvideControl.CreateList(granted) ?? [];
        TrackingBusinessControl.SendProvideList(list, null, source);
        CardBookControl.RegistWithProvideList(list, _ => callback(code, list), tag, ignoreGradeup: false);
    }

    static IEnumerable<short> GroupsOf(AttendanceType kind) =>
        AttendanceManagementControl.GetAttendanceList(kind).Select(static sheet => sheet.AttendanceGroup).OfType<short>();
}
