using Dapper;

namespace Glimmerix.Server;

/// The reward calendar: one reward a day.
static class Attendance
{
    public static readonly CallTable Calls = new("Attendance")
    {
        SignedIn =
        {
            ["getNewAndComebackAttendanceInfo"] = _ => Array.Empty<object>(),
            ["checkEventAttendanceInfo"] = _ => null,
            ["getAttendanceInfo"] = GetCalendar,
            ["checkAttendance"] = TakeReward,
        },
    };

    static object? GetCalendar(Call call)
    {
        var taken = call.Database.Query<string>(
                "SELECT day FROM attendance WHERE player = @Player AND day LIKE @month",
                new { call.Player, month = $"{call.Today:yyyy-MM}-%" })
            .Select(day => DateOnly.ParseExact(day, "yyyy-MM-dd").Day)
            .ToHashSet();
        var calendar = Enumerable.Range(1, 31).ToDictionary(day => $"day{day}", day => (object)taken.Contains(day));
        calendar["consecutiveCount"] = taken.Count;
        return calendar;
    }

    static object? TakeReward(Call call)
    {
        var isNew = call.Database.Execute(
            "INSERT OR IGNORE INTO attendance (player, day) VALUES (@Player, @day)", new { call.Player, day = $"{call.Today:yyyy-MM-dd}" });
        if (isNew == 0) throw new Refusal(ResponseCode.AttendanceTaken);

        call.Report(new Deed(DeedKind.Attended));
        var today = call.Catalogue.Rows("AttendanceData")
            .First(row => row.Number("months") == call.Today.Month && row.Number("days") == call.Today.Day);
        return call.Give("attendanceReward", call.Catalogue.RewardsShown(today));
    }
}
