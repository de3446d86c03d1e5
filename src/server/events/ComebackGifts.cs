/*
 * Gives a returned player the next of seven gifts, at most one per day. Announce and Take both ask
 * Obstacle, so a gift is announced under the same conditions under which it can be taken. Progress
 * is stored under the start of the player's current standing, and a later comeback therefore
 * begins at the first gift again.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Seven gifts for a player who is back after a long absence, one on each day on which they come.</summary>
static class ComebackGifts
{
    const int Days = 7;

    /// <summary>
    /// Both are long because SQLite integers arrive as such, and Dapper matches the constructor by
    /// type.
    /// </summary>
    sealed record Progress(long Days, long Visits);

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
        (long days, long visits) = ProgressOf(call, standing);
        // Between 1 and 7, as Obstacle has refused anyone with seven gifts. Missed days skip no
        // gift.
        int day = (int)days + 1;
        call.Database.Execute(
            "REPLACE INTO comebackGifts (player, since, days, visits) VALUES (@Player, @since, @day, @visits)",
            new { call.Player, since = standing.Since.ToUnixTimeMilliseconds(), day, visits = visits | TakenGifts.Visit(call) });
        // Gifts are taken in order, so the flags follow from the day alone: on day 3, Bit(4) - 1
        // is 7, which marks the first three.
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
        : ProgressOf(call, standing) is var progress && (progress.Visits & TakenGifts.Visit(call)) != 0 ? ResponseCode.AttendanceTaken
        : progress.Days >= Days ? ResponseCode.AttendanceOver
        : null;

    /// <summary>
    /// No row for this comeback means that nothing was taken yet.
    /// </summary>
    static Progress ProgressOf(Call call, Standing standing) => call.Database.QuerySingleOrDefault<Progress>(
        "SELECT days, visits FROM comebackGifts WHERE player = @Player AND since = @since",
        new { call.Player, since = standing.Since.ToUnixTimeMilliseconds() }) ?? new Progress(0, 0);
}
