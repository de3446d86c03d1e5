using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Gifts for the minutes that a player spends in the game on one day. The client counts, and reports the highest step it reached.
/// </summary>
static class PlayTimes
{
    const int Steps = 6;

    /// <summary>The status of a step that was reached.</summary>
    const int IsReached = 2;

    /// <summary>A client counts from midnight on, but a song can delay its first call of the day by up to this much.</summary>
    static readonly TimeSpan grace = TimeSpan.FromMinutes(5);

    /// <summary>A client's clock is never this far ahead: at a difference of TIMER_TIME_SYNC it is set right.</summary>
    static readonly TimeSpan mostAhead = TimeSpan.FromSeconds(10);

    sealed record Day(long Number, long CreatedAt, long Reached, long Taken);

    public static object Show(Call call)
    {
        Day day = OpenToday(call);
        return new Dictionary<string, object>(TakenGifts.Flags(day.Taken, Steps)) { ["createdAt"] = day.CreatedAt };
    }

    /// <summary>Today's step and status for the answer to a sign-in, so that another device can go on from there.</summary>
    public static (int Step, int Status) Reached(Call call) =>
        OpenToday(call).Reached is > 0 and var step ? ((int)step, IsReached) : (0, 0);

    public static object? Report(Call call, int step, int status)
    {
        if (step is < 1 or > Steps)
            throw new BadCallException($"{call.Name}: there is no step {step}.");

        // If the new day is too short for the step, it was reached before midnight, in a song that ended later.
        TimeSpan sinceMidnight = call.Now - Period.Day(call.Now).Start + mostAhead;
        Day day = Last(call) is { } last && sinceMidnight < TimeOf(call, last, step) ? last : OpenToday(call);
        if (status == IsReached && step > day.Reached && CanBeReached(call, day, step))
            call.Database.Execute(
                "UPDATE playDays SET reached = @step WHERE player = @Player AND day = @Number", new { call.Player, day.Number, step });
        return null;
    }

    public static List<Grant> Take(Call call, int code, int step)
    {
        if (Running(call) is not { } gifts || gifts.Code() != code)
            throw new Refusal(ResponseCode.AttendanceOver);

        Day day = OpenToday(call);
        if (step < 1 || step > day.Reached || !gifts.Has($"runningTime{step}"))
            throw new Refusal(ResponseCode.RewardNotDue);
        if ((day.Taken & TakenGifts.Bit(step)) != 0)
            throw new Refusal(ResponseCode.AttendanceTaken);

        call.Database.Execute(
            "UPDATE playDays SET taken = taken | @bit WHERE player = @Player AND day = @Number",
            new { call.Player, day.Number, bit = TakenGifts.Bit(step) });
        return call.Give("playtimeAttendance", WhenFull.Refuse, GiftOf(call, gifts, step));
    }

    /// <summary>Takes the gifts that are left of days that are over.</summary>
    public static List<Reward> TakeUnclaimed(Call call)
    {
        var rewards = new List<Reward>();
        foreach (Day day in Find(call, "day < @today AND taken <> (1 << reached) - 1"))
        {
            call.Database.Execute(
                "UPDATE playDays SET taken = (1 << reached) - 1 WHERE player = @Player AND day = @Number", new { call.Player, day.Number });
            if (Running(call.At(day.CreatedAt)) is { } gifts)
                rewards.AddRange(Enumerable.Range(1, (int)day.Reached)
                    .Where(step => (day.Taken & TakenGifts.Bit(step)) == 0 && gifts.Has($"runningTime{step}"))
                    .Select(step => GiftOf(call, gifts, step)));
        }
        return rewards;
    }

    static Reward GiftOf(Call call, JsonObject gifts, int step) =>
        call.Catalogue.RewardOfIcon(gifts.Number($"rewardIcon{step}"), gifts.Number($"rewardQuantity{step}"));

    static JsonObject? Running(Call call) => call.Catalogue.Rows("AttendanceManagementData").Where(sheet => sheet.RunsAt(call.Now))
        .Select(sheet => call.Catalogue.Row("PlaytimeAttendanceData", sheet.Number("playtimeAttendanceCode")))
        .OfType<JsonObject>().FirstOrDefault();

    /// <summary>How long a step takes, by the gifts of that day: the next day may have none.</summary>
    static TimeSpan TimeOf(Call call, Day day, int step) =>
        TimeSpan.FromMinutes(Running(call.At(day.CreatedAt))?.Number($"runningTime{step}") ?? 0);

    /// <summary>Whether the player can have played so long since midnight, or since their first sign-in of the day.</summary>
    static bool CanBeReached(Call call, Day day, int step)
    {
        var own = Period.Day(DateTimeOffset.FromUnixTimeMilliseconds(day.CreatedAt));
        long last = Players.Get(call.Database, call.Player).LastLogin;
        // The last sign-in was before midnight, or one of the two times is a wrong one.
        long since = last < day.CreatedAt || last > call.NowMs ? own.StartMs : day.CreatedAt;
        return Math.Min(call.NowMs, own.EndMs) - since + grace.TotalMilliseconds >= TimeOf(call, day, step).TotalMilliseconds;
    }

    /// <summary>Today's record. The first call of a day creates it.</summary>
    static Day OpenToday(Call call)
    {
        int today = Period.Day(call.Now).Number;
        if (Last(call) is { } day && day.Number == today)
            return day;

        Unclaimed.PostDue(call);
        call.Database.Execute(
            "INSERT INTO playDays (player, day, createdAt, reached, taken) VALUES (@Player, @today, @NowMs, 0, 0)",
            new { call.Player, today, call.NowMs });
        Standing.NoteReturn(call);
        return new Day(today, call.NowMs, 0, 0);
    }

    static Day? Last(Call call) => Find(call, "day <= @today ORDER BY day DESC LIMIT 1").SingleOrDefault();

    static IEnumerable<Day> Find(Call call, string which) => call.Database.Query<Day>(
        $"SELECT day AS number, createdAt, reached, taken FROM playDays WHERE player = @Player AND {which}",
        new { call.Player, today = Period.Day(call.Now).Number });
}
