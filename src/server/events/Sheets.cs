using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Sheets of gifts, one for each day on which the player comes. An event's sheet begins anew for everybody as often as its
/// "~renews" says; those of newcomers and of a comeback run at each player's own time.
/// </summary>
static class Sheets
{
    const int MostDays = 30;

    /// <summary>A sheet in the round that runs for the player.</summary>
    sealed record Sheet(int Code, PlayerKind Kind, long Since, long Until, JsonObject[] Days);

    sealed record Progress(long Days, long Taken);

    /// <summary>Counts today on the sheets of these groups. Returns a status for each; one that isn't for the player has ended.</summary>
    public static object[] Visit(Call call, IEnumerable<int> groups) =>
        [.. groups.Select(group => Running(call, group) is { } sheet ? Attend(call, sheet) : Status(0, new Progress(1, 0), 0))];

    public static object Visit(Call call, int kind, int group) => Attend(call, Own(call, kind, group));

    public static List<Grant> Take(Call call, int kind, int group, int day)
    {
        Sheet sheet = Own(call, kind, group);
        // Without a visit in this round, the client still shows the sheet of the last one.
        Progress progress = ProgressOf(call, sheet) ?? throw new Refusal(ResponseCode.AttendanceOver);
        if (day < 1 || day > progress.Days)
            throw new Refusal(ResponseCode.RewardNotDue);
        if ((progress.Taken & TakenGifts.Bit(day)) != 0)
            throw new Refusal(ResponseCode.AttendanceTaken);

        call.Database.Execute(
            "UPDATE sheets SET taken = taken | @bit WHERE player = @Player AND sheet = @Code AND since = @Since",
            new { call.Player, sheet.Code, sheet.Since, bit = TakenGifts.Bit(day) });
        string source = sheet.Kind switch { PlayerKind.Newcomer => "new", PlayerKind.Returned => "comeback", _ => "event" };
        return call.Give($"newAndComebackAttendance-{source}", GiftOf(call, sheet.Days[day - 1]));
    }

    /// <summary>Takes the gifts that are left on sheets whose round is over.</summary>
    public static List<Reward> TakeUnclaimed(Call call)
    {
        var rewards = new List<Reward>();
        IEnumerable<(int, long, int, long)> left = call.Database.Query<(int, long, int, long)>(
            "SELECT sheet, since, days, taken FROM sheets WHERE player = @Player AND taken <> (1 << days) - 1 AND since <= @NowMs",
            new { call.Player, call.NowMs });
        foreach ((int code, long since, int days, long taken) in left)
        {
            if (call.Catalogue.Row("AttendanceManagementData", code)?.Number("attendanceGroup") is not { } group
                || Running(call, group)?.Since == since)
                continue;

            call.Database.Execute(
                "UPDATE sheets SET taken = (1 << days) - 1 WHERE player = @Player AND sheet = @code AND since = @since",
                new { call.Player, code, since });
            rewards.AddRange(DaysOf(call, group).Take(days).Where((_, day) => (taken & TakenGifts.Bit(day + 1)) == 0)
                .SelectMany(day => GiftOf(call, day)));
        }
        return rewards;
    }

    /// <summary>The seasoned account has come on each of the last days, and not yet taken the gifts of two.</summary>
    public static void Season(Call call)
    {
        int[] groups = call.Catalogue.Rows("AttendanceManagementData").Select(static row => row.Number("attendanceGroup")).ToArray();
        for (int ago = 4; ago >= 0; ago--)
        {
            Visit(call with { Now = call.Now.AddDays(-ago) }, groups);
            if (ago == 2)
                call.Database.Execute("UPDATE sheets SET taken = (1 << days) - 1 WHERE player = @Player", new { call.Player });
        }
    }

    static Sheet Own(Call call, int kind, int group) =>
        Running(call, group) is { } sheet && (int)sheet.Kind == kind ? sheet : throw new Refusal(ResponseCode.AttendanceOver);

    static Sheet? Running(Call call, int group)
    {
        JsonObject? row = call.Catalogue.Rows("AttendanceManagementData")
            .FirstOrDefault(row => group > 0 && row.Number("attendanceGroup") == group && row.RunsAt(call.Now));
        if (row is null)
            return null;

        var kind = (PlayerKind)row.Number("attendanceType");
        var standing = Standing.Of(call);
        if (kind != PlayerKind.Regular && kind != standing.Kind)
            return null;

        Period round = kind == PlayerKind.Regular
            ? Period.Of(call.Now, Stretch.Parse(row.Text("~renews")))
            : new Period(0, standing.Since, standing.Until);
        return new Sheet(row.Code(), kind, round.StartMs, round.EndMs, [.. DaysOf(call, group)]);
    }

    static IEnumerable<JsonObject> DaysOf(Call call, int group) =>
        call.Catalogue.Rows("EventAttendanceData").Where(day => day.Number("attendanceGroup") == group).Take(MostDays);

    /// <summary>Counts today's visit, unless an earlier call has.</summary>
    static object Attend(Call call, Sheet sheet)
    {
        call.Database.Execute(
            """
            INSERT INTO sheets (player, sheet, since, days, visits, taken) VALUES (@Player, @Code, @Since, 1, @today, 0)
            ON CONFLICT DO UPDATE SET days = MIN(days + 1, @length), visits = visits | @today WHERE visits & @today = 0
            """,
            new { call.Player, sheet.Code, sheet.Since, today = TakenGifts.Visit(call), length = sheet.Days.Length });
        return Status(sheet.Code, ProgressOf(call, sheet)!, sheet.Until);
    }

    static IEnumerable<Reward> GiftOf(Call call, JsonObject day) => call.Catalogue.RewardsShown(day, "rewardIcon", "rewardQuantity");

    static Progress? ProgressOf(Call call, Sheet sheet) => call.Database.QuerySingleOrDefault<Progress>(
        "SELECT days, taken FROM sheets WHERE player = @Player AND sheet = @Code AND since = @Since",
        new { call.Player, sheet.Code, sheet.Since });

    static Dictionary<string, object> Status(int code, Progress progress, long until) => new(TakenGifts.Flags(progress.Taken, MostDays))
    {
        ["comebackAttendanceID"] = code, ["consecutiveCount"] = progress.Days, ["endAt"] = until,
    };
}
