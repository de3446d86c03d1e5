using Dapper;

namespace Glimmerix.Server;

/// <summary>Where a player stands in the weekly league.</summary>
sealed record LeagueSeat
{
    public int Week { get; init; }
    public int Class { get; init; }
    public int Squad { get; init; }

    /// <summary>Up to here, rivals who have passed the player have left their gifts.</summary>
    public long GiftsUntil { get; init; }

    /// <summary>While the result of the week before is shown. It comes again at the next sign-in.</summary>
    public bool MayJump { get; init; }

    public LeagueGroup Group => new(Week, Class, Squad);

    public static LeagueSeat? Latest(Call call) =>
        call.Database.QueryFirstOrDefault<LeagueSeat>(
            "SELECT * FROM leagueWeeks WHERE player = @Player ORDER BY week DESC", new { call.Player });

    /// <summary>Last week's seat stays theirs until its result is fetched.</summary>
    public static LeagueSeat Of(Call call) =>
        Latest(call) is { } seat && seat.Week <= Period.Week(call.Now).Number ? seat : Take(call, Latest(call)?.Class ?? 0);

    /// <summary>In the running week.</summary>
    public static LeagueSeat Take(Call call, int leagueClass, bool mayJump = false)
    {
        int week = Period.Week(call.Now).Number;
        // Later weeks are left by a clock that was set back.
        call.Database.Execute("DELETE FROM leagueWeeks WHERE player = @Player AND week >= @week", new { call.Player, week });
        return call.Database.QuerySingle<LeagueSeat>(
            "INSERT INTO leagueWeeks VALUES (@Player, @week, @leagueClass, @Squad, @NowMs, @NowMs, @mayJump) RETURNING *",
            new { call.Player, week, leagueClass, LeagueGroup.ToJoin(call, week, leagueClass).Squad, call.NowMs, mayJump });
    }

    public static void EndOffer(Call call) =>
        call.Database.Execute("UPDATE leagueWeeks SET mayJump = 0 WHERE player = @Player", new { call.Player });

    public bool Runs(Call call) => call.Now < Group.Period.End;
}
