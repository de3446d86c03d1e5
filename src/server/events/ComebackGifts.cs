using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Seven gifts for a player who is back after a long absence, one on each day on which they come.</summary>
static class ComebackGifts
{
    const int Days = 7;

    sealed record Progress(long Days, long LastDay);

    public static void Announce(Call call)
    {
        if (Obstacle(call, Standing.Of(call)) is null)
            call.Push("comebackAttendanceAvailable");
    }

    public static object Take(Call call)
    {
        var standing = Standing.Of(call);
        if (Obstacle(call, standing) is { } code)
            throw new Refusal(code);

        JsonObject gifts = call.Catalogue.Rows("ComebackAttendanceData")[0];
        int day = (int)ProgressOf(call, standing).Days + 1;
        call.Database.Execute(
            "REPLACE INTO comebackGifts (player, since, days, lastDay) VALUES (@Player, @since, @day, @today)",
            new { call.Player, since = standing.Since.ToUnixTimeMilliseconds(), day, today = call.Today.DayNumber });
        return new
        {
            status = new Dictionary<string, object>(TakenGifts.Flags(TakenGifts.Bit(day + 1) - 1, Days))
            {
                ["comebackAttendanceID"] = gifts.Code(), ["endAt"] = standing.Until.ToUnixTimeMilliseconds(),
            },
            // Clients read the day from the tag.
            take = call.Give(
                $"comebackAttendance-{day}", call.Catalogue.RewardOfIcon(gifts.Number($"icon{day}"), gifts.Number($"quantity{day}"))),
        };
    }

    /// <summary>Why there is no gift today, if there is none.</summary>
    static ResponseCode? Obstacle(Call call, Standing standing) =>
        standing.Kind != PlayerKind.Returned ? ResponseCode.AttendanceOver
        : ProgressOf(call, standing) is var progress && progress.LastDay >= call.Today.DayNumber ? ResponseCode.AttendanceTaken
        : progress.Days >= Days ? ResponseCode.AttendanceOver
        : null;

    static Progress ProgressOf(Call call, Standing standing) => call.Database.QuerySingleOrDefault<Progress>(
        "SELECT days, lastDay FROM comebackGifts WHERE player = @Player AND since = @since",
        new { call.Player, since = standing.Since.ToUnixTimeMilliseconds() }) ?? new Progress(0, 0);
}
