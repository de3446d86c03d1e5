/*
 * Builds the calendar's dated rows and hands out each day's gift. Fill turns the day templates and
 * the members' birthdays into one row per date, and Take later looks up today's row among those of
 * Table. What a player has taken lives in the attendance table, which Enter writes and
 * TakenThisMonth reads back for Show and Take. Take has to enter today before it counts, so that
 * today's gift counts towards the milestone.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// The gift calendar: one gift a day, and one more when the days taken in a month reach a milestone. The content has a row for each day
/// from 1 to 31 and one for birthdays. Clients need a row for each date.
/// </summary>
static class Calendar
{
    public const string Table = "AttendanceData";

    /// <summary>Makes the rows for one year, from this month on.</summary>
    public static List<JsonObject> Fill(List<JsonObject> days, List<JsonObject> members, DateOnly today)
    {
        var first = new DateOnly(today.Year, today.Month, 1);
        // Keyed by month and day, so a birthday matches in whatever year it falls. A date without
        // one yields an empty group, not an error.
        ILookup<string, int> celebrated = members
            .Where(static member => member.Flag("bonusBirthdayUse") && member.Number("artistType") == 1)
            .ToLookup(static member => $"{Call.DayOf(member.Time("bonusBirthday")!.Value):MM-dd}", static member => member.Code());

        return [.. Enumerable.Range(0, first.AddYears(1).DayNumber - first.DayNumber).Select(first.AddDays).Select(Dated)];

        JsonObject Dated(DateOnly date)
        {
            int[] names = celebrated[$"{date:MM-dd}"].ToArray();
            // A birthday replaces the ordinary gift of that date: the row is then chosen by its
            // "birthday" field, not by its day number.
            JsonObject written = days.First(day => names is [] ? day.Number("days") == date.Day : day.Has("birthday"));
            // One template serves many dates, so each needs its own copy before the date is
            // written into it.
            var row = (JsonObject)written.DeepClone();
            // 7 March becomes 307. Codes stay unique because the rows span exactly one year.
            row["code"] = date.Month * 100 + date.Day;
            row["years"] = date.Year;
            row["months"] = date.Month;
            row["days"] = date.Day;
            if (names is not [])
                row["birthdayName"] = new JsonArray([.. names.Select(static name => (JsonNode)name)]);
            return row;
        }
    }

    public static object Show(Call call)
    {
        HashSet<int> taken = TakenThisMonth(call);
        // Always 31 entries; days that a shorter month lacks stay false.
        var calendar = Enumerable.Range(1, 31).ToDictionary(static day => $"day{day}", day => (object)taken.Contains(day));
        calendar["consecutiveCount"] = taken.Count;
        return calendar;
    }

    public static List<Grant> Take(Call call)
    {
        DateOnly today = call.Today;
        if (!Enter(call, today))
            throw new Refusal(ResponseCode.AttendanceTaken);

        call.Report(new Deed(DeedKind.Attended));
        int count = TakenThisMonth(call).Count;
        JsonObject day = call.Catalogue.Rows(Table).First(row => row.Number("months") == today.Month && row.Number("days") == today.Day);
        // The count must equal the milestone exactly, so later days don't earn it again. Gaps
        // between the days don't matter.
        IEnumerable<Reward> milestones = call.Catalogue.Rows("AttendanceConsecutiveData")
            .Where(row => (row.Number("year"), row.Number("months"), row.Number("consecutive")) == (today.Year, today.Month, count))
            .Select(row => call.Catalogue.RewardOfIcon(row.Number("icon"), row.Number("quantity")));
        return
            [.. call.Give("attendanceReward", call.Catalogue.RewardsShown(day)), .. call.Give("attendanceConsecutiveReward", milestones)];
    }

    /// <summary>The seasoned account has taken today's gift, and those of most earlier days of the month.</summary>
    public static void Season(Call call)
    {
        // Leaves out every sixth day except today: on the 13th, days 6 and 12 are missing and 11
        // are entered.
        var days = Enumerable.Range(1, call.Today.Day).Where(day => day % 6 != 0 || day == call.Today.Day).ToList();
        days.ForEach(day => Enter(call, call.Today.AddDays(day - call.Today.Day)));
        Statistics.Count(call, new Deed(DeedKind.Attended) { Count = days.Count });
    }

    /// <summary>
    /// False if the day was already entered, since the ignored insert changes no row. The date
    /// format must match the one that TakenThisMonth searches and parses.
    /// </summary>
    static bool Enter(Call call, DateOnly day) => call.Database.Execute(
        "INSERT OR IGNORE INTO attendance (player, day) VALUES (@Player, @day)", new { call.Player, day = $"{day:yyyy-MM-dd}" }) > 0;

    static HashSet<int> TakenThisMonth(Call call) =>
    [
        .. call.Database.Query<string>(
                "SELECT day FROM attendance WHERE player = @Player AND day LIKE @month",
                new { call.Player, month = $"{call.Today:yyyy-MM}-%" })
            .Select(static day => DateOnly.ParseExact(day, "yyyy-MM-dd").Day),
    ];
}
