using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// The reward calendar is written once, for the days 1 to 31. Clients want dated rows.
static class Calendar
{
    public const string Table = "AttendanceData";

    /// A year from this month on.
    public static List<JsonObject> Fill(List<JsonObject> days, DateOnly today)
    {
        var first = new DateOnly(today.Year, today.Month, 1);
        return [.. Enumerable.Range(0, 12).SelectMany(month => Month(days, first.AddMonths(month)))];
    }

    static IEnumerable<JsonObject> Month(List<JsonObject> days, DateOnly first)
    {
        foreach (var day in days.Where(day => day["days"]!.GetValue<int>() <= DateTime.DaysInMonth(first.Year, first.Month)))
        {
            var row = (JsonObject)day.DeepClone();
            row["code"] = first.Month * 100 + day["days"]!.GetValue<int>();
            row["years"] = first.Year;
            row["months"] = first.Month;
            yield return row;
        }
    }
}
