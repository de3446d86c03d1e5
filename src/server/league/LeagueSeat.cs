using Dapper;

namespace Glimmerix.Server;

/// <summary>How far the result of a league week has come. The numbers are stored.</summary>
enum LeagueResult
{
    /// <summary>Nothing is paid: the week runs, or the player hasn't fetched its result.</summary>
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

    /// <summary>Rivals who have passed the player before this time have left their gifts.</summary>
    public long GiftsUntil { get; init; }

    public LeagueResult Result { get; init; }

    public LeagueGroup Group => new(Week, Class, Squad);

    public bool IsAwaited => Result < LeagueResult.Shown;

    /// <summary>The player's seat in the latest week that is over.</summary>
    public static LeagueSeat? Last(Call call) => Find(call, "AND week < @week ORDER BY week DESC");

    /// <summary>The seat that clients show: the last one until its result is fetched. Null before the first sign-in.</summary>
    public static LeagueSeat? Of(Call call) =>
        Last(call) is { IsAwaited: true } last ? last : Find(call, "ORDER BY week > @week, week DESC");

    /// <summary>The player's seat in the running week. A new one is in the class that the last week has led to.</summary>
    public static LeagueSeat Enter(Call call)
    {
        (LeagueSeat? seat, LeagueSeat? last) = (Find(call, "AND week = @week"), Last(call));
        // Once a result has been shown, the class that it led to stays, even if an update changes the player's place in that week.
        if (seat is not null && last is not { IsAwaited: true })
            return seat;

        // If the clock is behind all weeks of the player, they keep their class.
        int earned = last is null ? Find(call, "ORDER BY week DESC")?.Class ?? 0 : LeagueResults.ClassAfter(call, last);
        // If the clock was ahead, this seat's class may have been decided before the last week was over.
        return seat?.Class >= earned ? seat : Take(call, earned);
    }

    /// <summary>
    /// Deletes seats in weeks that the player can't have seen since the last sign-in: they came while the clock was ahead. If the player
    /// has played for one, it stays, in no lower class than they have reached since.
    /// </summary>
    public static void ForgetUnseen(Call call)
    {
        var lastLogin = DateTimeOffset.FromUnixTimeMilliseconds(Players.Get(call.Database, call.Player).LastLogin);
        // If the result of the week before has been shown, the player was still signed in when the seat's week began.
        call.Database.Execute(
            """
            DELETE FROM leagueWeeks WHERE player = @Player AND week > @begun AND week <> @now
            AND NOT EXISTS (SELECT 1 FROM leagueScores AS played WHERE played.player = @Player AND played.week = leagueWeeks.week)
            AND NOT EXISTS (
                SELECT 1 FROM leagueWeeks AS ended
                WHERE ended.player = @Player AND ended.week = leagueWeeks.week - 1 AND ended.result >= @Shown);
            UPDATE leagueWeeks SET class = MAX(leagueWeeks.class, reached.class)
            FROM (SELECT class FROM leagueWeeks WHERE player = @Player AND week <= @seen ORDER BY week DESC LIMIT 1) AS reached
            WHERE player = @Player AND week > @seen
            """,
            new
            {
                call.Player, now = Period.Week(call.Now).Number, begun = Period.Week(lastLogin).Number,
                seen = Period.Week(lastLogin + Sessions.Lifetime).Number, LeagueResult.Shown,
            });
    }

    /// <summary>The seat for which a play counts: that of the week in which it began, unless the next week has been entered.</summary>
    public static LeagueSeat EnterWith(Call call, Play play) =>
        Find(call, "AND week <= @week ORDER BY week DESC") is { } latest && latest.Week == Period.Week(play.Start).Number
            ? latest : Enter(call);

    /// <summary>Gives the player a seat of this class in the running week.</summary>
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
