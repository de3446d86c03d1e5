using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Events;

/// <summary>The milestones of a month: gifts for a number of days taken in it.</summary>
public static class AttendanceConsecutiveControl
{
    public sealed record Data(int Year, int Months, short Consecutive, PackageItem Item);

    static readonly ContentTable<short, AttendanceConsecutiveData, Data> table = new(static row =>
        new Data(row.year, row.months, row.consecutive, new PackageItem((IconType)row.iconType, row.icon, row.quantity)));

    /// <summary>The milestones of this month at the last update, the nearest first.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        UpdateDisplayList();
    }

    public static void Close()
    {
        table.Close();
        DisplayList = [];
    }

    public static void UpdateDisplayList()
    {
        DateTime now = TimeControl.CurrentTime;
        DisplayList = [.. table.All.Where(row => row.Year == now.Year && row.Months == now.Month).OrderBy(static row => row.Consecutive)];
    }
}
