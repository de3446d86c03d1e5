using Dapper;

namespace Glimmerix.Server;

/// <summary>How far the result of a league week has come. The numbers are stored.</summary>
enum LeagueResult
{
    /// <summary>Nothing is paid: the week runs, or nobody has fetched its result.</summary>
    Due,

    /// <summary>Paid, but the game ended while it was shown: it comes again.</summary>
    Interrupted,
    Shown,
    Seen,
}

/// <summary>A player's part in one week of the weekly league, and what became of it.</summary>
sealed record LeagueSeat
{
    public int Week { get; init; }
    public int Class { get; init; }
    public int Squad { get; init; }

    /// <summary>Up to here, rivals who have passed the player have left their gifts.</summary>
    public long GiftsUntil { get; init; }

    public LeagueResult Result { get; init; }

    public LeagueGroup Group => new(Week, Class, Squad);

    public bool IsAwaited => Result < LeagueResult.Shown;

    /// <summary>Of the last week that is over.</summary>
    public static LeagueSeat? Last(Call call) => Find(call, "AND week < @week ORDER BY week DESC");

    /// <summary>The week that clients show: the last one until its result is fetched. None for those who have never signed in.</summary>
    public static LeagueSeat? Of(Call call) =>
        Last(call) is { IsAwaited: true } last ? last : Find(call, "ORDER BY week > @week, week DESC");

    /// <summary>In the running week. Whoever has none yet gets one in the class to which their last week has led.</summary>
    public static LeagueSeat Enter(Call call)
    {
        (LeagueSeat? seat, LeagueSeat? last) = (Find(call, "AND week = @week"), Last(call));
        int earned = last is null ? 0 : LeagueResults.ClassAfter(call, last);
        // A clock that was ahead may have drawn its class before the last week was over.
        if (seat is not null && (seat.Class >= earned || last is not { IsAwaited: true }))
            return seat;

        LeagueSeat? later = Find(call, "AND week > @week ORDER BY week DESC");
        // A clock was set back. The class stays; the week that ran ends here, and those that are still to be paid wait for their time.
        if (later is not null)
            call.Database.Execute(
                "DELETE FROM leagueWeeks WHERE player = @Player AND (week = @Week OR (week > @now AND result > @Due))",
                new { call.Player, later.Week, now = Period.Week(call.Now).Number, LeagueResult.Due });
        return Take(call, Math.Max(earned, later?.Class ?? 0));
    }

    /// <summary>Where a play counts: in the week of its start, until the next one has been entered with the class that follows.</summary>
    public static LeagueSeat EnterWith(Call call, Play play) =>
        Find(call, "AND week <= @week ORDER BY week DESC") is { } latest && latest.Week == Period.Week(play.Start).Number
            ? latest : Enter(call);

    /// <summary>In this class, in the running week.</summary>
    public static LeagueSeat Take(Call call, int leagueClass)
    {
        int week = Period.Week(call.Now).Number;
        return call.Database.QuerySingle<LeagueSeat>(
            """
            INSERT INTO leagueWeeks (player, week, class, squad, joinedAt, giftsUntil)
            VALUES (@Player, @week, @leagueClass, @Squad, @NowMs, @NowMs)
            ON CONFLICT DO UPDATE SET class = @leagueClass, squad = @Squad, joinedAt = @NowMs, giftsUntil = @NowMs
            RETURNING *
            """,
            new { call.Player, week, leagueClass, LeagueGroup.ToJoin(call, week, leagueClass).Squad, call.NowMs });
    }

    public void Mark(Call call, LeagueResult result) => call.Database.Execute(
        "UPDATE leagueWeeks SET result = @result WHERE player = @Player AND week = @Week", new { result, call.Player, Week });

    static LeagueSeat? Find(Call call, string which) => call.Database.QueryFirstOrDefault<LeagueSeat>(
        $"SELECT * FROM leagueWeeks WHERE player = @Player {which}", new { call.Player, week = Period.Week(call.Now).Number });
}
