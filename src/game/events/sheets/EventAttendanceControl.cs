using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Events;

/// <summary>The days of the sheets, and which of them the player has reached and taken.</summary>
public static class EventAttendanceControl
{
    public sealed class Data(EventAttendanceData row)
    {
        const short Normal = (short)IconType.NORMAL;

        public short AttendanceGroup => row.attendanceGroup;
        public short Days => row.days;
        public bool IsPopupStore => row.popupStoreType;
        public WWWFile.DownloadPath? HeaderIconPath => row.headerIcon is { } icon ? ExtraResourceControl.FindPath(icon) : null;

        /// <summary>The quantity beside this picture; 0 if none is shown.</summary>
        public int HeaderQuantity => row.headerIcon != GiftBoxCode && IsRewardItemQuantityShow[0] ? row.rewardQuantity1 ?? 0 : 0;

        public List<PackageItem> Item { get; } = PackageItem.ListOf(
            (Normal, row.rewardIcon1, row.rewardQuantity1), (Normal, row.rewardIcon2, row.rewardQuantity2),
            (Normal, row.rewardIcon3, row.rewardQuantity3), (Normal, row.rewardIcon4, row.rewardQuantity4),
            (Normal, row.rewardIcon5, row.rewardQuantity5));

        public bool[] IsRewardItemQuantityShow { get; } =
        [
            row.rewardQuantityShow1 ?? true, row.rewardQuantityShow2 ?? true, row.rewardQuantityShow3 ?? true,
            row.rewardQuantityShow4 ?? true, row.rewardQuantityShow5 ?? true,
        ];
    }

    static readonly ContentTable<short, EventAttendanceData, Data> table = new(static row => new Data(row));

    public static short GiftBoxCode { get; set; } = 1504;

    static bool hasGift;

    /// <summary>The player's progress on each sheet of their type, in the sheets' order. Null until the server has answered.</summary>
    public static List<NewAndComebackStatus>? NewAndComebackStatusList
    {
        get;
        set
        {
            field = value;
            hasGift = value?.Exists(static status => status.GetTakeRewardArray().Take(status.consecutiveCount).Contains(false)) ?? false;
            NewAndComebackEndTime = value?.Select(static status => TimeExtension.MsToDateTime(status.endAt)).DefaultIfEmpty().Max();
        }
    }

    /// <summary>When that progress was last asked for.</summary>
    public static DateTime LastRequestTime { get; set; }

    /// <summary>The player's progress on the sheet that a link has opened.</summary>
    public static NewAndComebackStatus? EventStatus { get; set; }

    /// <summary>When the last of the player's sheets ends.</summary>
    public static DateTime? NewAndComebackEndTime { get; private set; }

    /// <summary>When the progress has to be loaded again: a little after midnight, so that it is a new day on the server, too.</summary>
    public static DateTime ChangeDayTime { get; private set; }

    public static void Open() => table.Open();

    /// <summary>A sheet's days in their order.</summary>
    public static List<Data> Find(AttendanceManagementControl.Data sheet) =>
        [.. table.All.Where(day => day.AttendanceGroup == sheet.AttendanceGroup)];

    public static bool IsChangeDay() => ChangeDayTime < TimeControl.CurrentTime;

    /// <summary>Sets until when the progress is valid. Every request for it begins with this.</summary>
    public static void StampDay()
    {
        // If the machine's date was ahead at the last request, that day is far in the future.
        DateTime next = TimeControl.CurrentTime.Date.AddDays(1) + TimeControl.ResetMargin;
        if (IsChangeDay() || ChangeDayTime > next)
            ChangeDayTime = next;
    }

    /// <summary>Whether the player has reached a day and not taken its gift.</summary>
    public static bool IsNewMark() => hasGift;

    /// <summary>Whether the player has a sheet that still runs.</summary>
    public static bool IsNewAndComebackAttendance() => NewAndComebackEndTime > TimeControl.CurrentTime;

    /// <summary>Called after the sheets have closed. Shows the store's offer if today's row has one.</summary>
    /// <param name="type">The player's type, or NONE after a link.</param>
    public static void OpenPopupStore(Action? callback, AttendanceType type)
    {
        if (AttendanceManagementControl.GetAttendanceList(type) is [])
            AttendanceManagementControl.UpdateDisplayList();

        List<AttendanceManagementControl.Data> sheets = AttendanceManagementControl.GetAttendanceList(type);
        bool hasOffer = type == AttendanceType.NONE
            ? sheets.Find(static sheet => sheet.Code == AttendanceManagementControl.OpenIndex) is { } linked
                && Find(linked).Take(EventStatus?.consecutiveCount ?? 1).LastOrDefault() is { IsPopupStore: true }
            : sheets.Zip(NewAndComebackStatusList ?? [])
                .Any(static sheet => Find(sheet.First).ElementAtOrDefault(sheet.Second.consecutiveCount - 1) is { IsPopupStore: true });
        if (!hasOffer)
        {
            callback?.Invoke();
            return;
        }

        PopupListStoreAssist.Open(_ =>
        {
            PopupListStoreControl.IsBuy = false;
            callback?.Invoke();
        }, notice: true, isEndAttendance: true, type);
    }
}
