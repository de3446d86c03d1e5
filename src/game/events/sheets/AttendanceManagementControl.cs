using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The sheets of gifts beside the calendar: of events, for newcomers, for a comeback and for play time.</summary>
public static class AttendanceManagementControl
{
    public sealed class Data(AttendanceManagementData row) : TimedRow<AttendanceManagementData>(row)
    {
        public AttendanceType AttendanceType => (AttendanceType)model.attendanceType;

        /// <summary>The sheet's code in the table of days and on the server. A play-time sheet has none.</summary>
        public short? AttendanceGroup => model.attendanceGroup;
        public short? PlaytimeAttendanceCode => model.playtimeAttendanceCode;
        public string Title => Say((int)model.attendanceTitleLocale);
        public string Description => Say((int)model.attendanceDescripLocale);
        public string Help => Say((int)model.description);
    }

    static readonly ContentTable<short, AttendanceManagementData, Data> table = new(static row => new Data(row));

    static List<Data> displayList = [];

    public static bool IsOpened => table.IsOpened;

    /// <summary>The sheet that is shown: its index among those of the player's type, or the code that a link has named.</summary>
    public static int OpenIndex { get; set; }

    public static void Open()
    {
        table.Open();
        UpdateDisplayList();
    }

    public static void UpdateDisplayList() =>
        displayList =
            [.. table.All.Where(static sheet => sheet.IsDisplayed(TimeControl.CurrentTime)).OrderBy(static sheet => sheet.StartAt)];

    /// <summary>The code may come from a link, so it needn't exist.</summary>
    public static Data? Find(int code) => table.Map.GetValueOrDefault((short)code);

    /// <summary>The sheets of a type that were running at the last update, the oldest first.</summary>
    public static List<Data> GetAttendanceList(AttendanceType type) => displayList.FindAll(sheet => sheet.AttendanceType == type);

    public static Data? FindPlaytimeTodayData()
    {
        UpdateDisplayList();
        return GetAttendanceList(AttendanceType.PLAYTIME).FirstOrDefault();
    }
}
