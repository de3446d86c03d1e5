using Dapper;

namespace Glimmerix.Server;

/// Where a player stands in the weekly league.
sealed record LeagueSeat
{
    public int Week { get; init; }
    public int Class { get; init; }
    public int Squad { get; init; }

    /// Up to here, rivals who have passed the player have left their gifts.
    public long GiftsUntil { get; init; }

    /// From the result of a week until the first score of the next.
    public bool MayJump { get; init; }

    public LeagueGroup Group => new(Week, Class, Squad);

    public static LeagueSeat? Latest(Call call) =>
        call.Database.QueryFirstOrDefault<LeagueSeat>(
            "SELECT * FROM leagueWeeks WHERE player = @Player ORDER BY week DESC", new { call.Player });

    /// Last week's seat stays theirs until its result is fetched. Whoever comes later than that goes on in the class that they had.
    public static LeagueSeat Of(Call call)
    {
        var (seat, week) = (Latest(call), Period.Week(call.Now).Number);
        return seat is not null && seat.Week >= week - 1 && seat.Week <= week ? seat : Take(call, seat?.Class ?? 0);
    }

    /// In the running week.
    public static LeagueSeat Take(Call call, int leagueClass, bool mayJump = false)
    {
        var week = Period.Week(call.Now).Number;
        // Later weeks are left by a clock that was set back.
        call.Database.Execute("DELETE FROM leagueWeeks WHERE player = @Player AND week >= @week", new { call.Player, week });
        return call.Database.QuerySingle<LeagueSeat>(
            "INSERT INTO leagueWeeks VALUES (@Player, @week, @leagueClass, @Squad, @NowMs, @NowMs, @mayJump) RETURNING *",
            new { call.Player, week, leagueClass, LeagueGroup.ToJoin(call, week, leagueClass).Squad, call.NowMs, mayJump });
    }

    public bool Runs(Call call) => call.Now < Group.Period.End;
}
