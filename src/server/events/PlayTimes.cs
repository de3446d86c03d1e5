using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Gifts for the minutes that a player spends in the game on one day. The client counts, and reports the highest step it reached.
/// </summary>
static class PlayTimes
{
    const int Steps = 6;

    /// <summary>As a status: the step beside it was reached.</summary>
    const int IsReached = 2;

    /// <summary>After midnight a client counts on at once, but is heard of only when a song is over.</summary>
    static readonly TimeSpan grace = TimeSpan.FromMinutes(5);

    sealed record Day(long CreatedAt, long Reached, long Taken);

    public static object Show(Call call)
    {
        Day day = Today(call);
        return new Dictionary<string, object>(TakenGifts.Flags(day.Taken, Steps)) { ["createdAt"] = day.CreatedAt };
    }

    /// <summary>For the sign-in: another device goes on from there.</summary>
    public static (int Step, int Status) Reached(Call call) => Today(call).Reached is > 0 and var step ? ((int)step, IsReached) : (0, 0);

    public static object? Report(Call call, int step, int status)
    {
        if (step is < 1 or > Steps)
            throw new BadCallException($"{call.Name}: there is no step {step}.");
        Day day = Today(call);
        if (status != IsReached || step <= day.Reached || !CanBeReached(call, step))
            return null;

        call.Database.Execute("UPDATE playTimes SET reached = @step WHERE player = @Player", new { call.Player, step });
        if (Running(call) is not { } gifts)
            return null;

        for (int reached = (int)day.Reached + 1; reached <= step; reached++)
            if (gifts.ContainsKey($"runningTime{reached}"))
                Unclaimed.Note(call, Source(call, reached), Period.Day(call.Now).End, [GiftOf(call, gifts, reached)]);
        return null;
    }

    public static List<Grant> Take(Call call, int code, int step)
    {
        if (Running(call) is not { } gifts || gifts.Code() != code)
            throw new Refusal(ResponseCode.AttendanceOver);

        Day day = Today(call);
        if (step < 1 || step > day.Reached || !gifts.ContainsKey($"runningTime{step}"))
            throw new Refusal(ResponseCode.RewardNotDue);
        if ((day.Taken & TakenGifts.Bit(step)) != 0)
            throw new Refusal(ResponseCode.AttendanceTaken);

        call.Database.Execute(
            "UPDATE playTimes SET taken = taken | @bit WHERE player = @Player", new { call.Player, bit = TakenGifts.Bit(step) });
        Unclaimed.Settle(call, Source(call, step));
        return call.Give("playtimeAttendance", WhenFull.Refuse, GiftOf(call, gifts, step));
    }

    static Reward GiftOf(Call call, JsonObject gifts, int step) =>
        call.Catalogue.RewardOfIcon(gifts.Number($"rewardIcon{step}"), gifts.Number($"rewardQuantity{step}"));

    static string Source(Call call, int step) => $"play time {Period.Day(call.Now).Number} {step}";

    static JsonObject? Running(Call call) => call.Catalogue.Rows("AttendanceManagementData").Where(sheet => sheet.RunsAt(call.Now))
        .Select(sheet => call.Catalogue.Row("PlaytimeAttendanceData", sheet.Number("playtimeAttendanceCode")))
        .OfType<JsonObject>().FirstOrDefault();

    /// <summary>Nobody has played for longer than since midnight, or since their first sign-in of the day.</summary>
    static bool CanBeReached(Call call, int step)
    {
        (long midnight, Player player) = (Period.Day(call.Now).StartMs, Players.Get(call.Database, call.Player));
        long since = player.LastLogin < midnight ? midnight : Today(call).CreatedAt;
        return call.NowMs - since + grace.TotalMilliseconds
            >= TimeSpan.FromMinutes(Running(call)?.Number($"runningTime{step}") ?? 0).TotalMilliseconds;
    }

    /// <summary>The first look of a day makes its record.</summary>
    static Day Today(Call call) => call.Database.QuerySingle<Day>(
        """
        DELETE FROM playTimes WHERE player = @Player AND createdAt NOT BETWEEN @StartMs AND @EndMs - 1;
        INSERT OR IGNORE INTO playTimes (player, createdAt, reached, taken) VALUES (@Player, @NowMs, 0, 0);
        SELECT createdAt, reached, taken FROM playTimes WHERE player = @Player
        """,
        new { call.Player, call.NowMs, Period.Day(call.Now).StartMs, Period.Day(call.Now).EndMs });
}
