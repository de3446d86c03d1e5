using Dapper;

namespace Glimmerix.Server;

/// <summary>The numbers that clients know as userType.</summary>
enum PlayerKind { Regular, Newcomer, Returned }

/// <summary>
/// Newcomers, and players who are back after a long absence, have sheets, missions and offers of their own for a time.
/// `Since` and `Until` are that time; a regular player's are those of their first days.
/// </summary>
sealed record Standing(PlayerKind Kind, DateTimeOffset Since, DateTimeOffset Until)
{
    public static readonly TimeSpan Welcome = TimeSpan.FromDays(14);
    public static readonly TimeSpan LongAbsence = TimeSpan.FromDays(14);

    public static Standing Of(Call call)
    {
        Standing first = From(PlayerKind.Newcomer, Players.Get(call.Database, call.Player).CreatedAt);
        if (call.Now < first.Until)
            return first;
        return LastReturn(call) is { } time && From(PlayerKind.Returned, time) is var back && call.Now < back.Until
            ? back
            : first with { Kind = PlayerKind.Regular };
    }

    /// <summary>When the player last came back after a long absence. Each day knows it, so a wrong date changes no other's.</summary>
    public static long? LastReturn(Call call) => call.Database.ExecuteScalar<long?>(
        "SELECT returnedAt FROM playDays WHERE player = @Player AND day <= @Number ORDER BY day DESC LIMIT 1",
        new { call.Player, Period.Day(call.Now).Number });

    /// <summary>
    /// Called for a new day and at each sign-in. Today has the return of the player's last day before it. If that is long ago, today is one
    /// itself. A day doesn't count if the next sign-in had an earlier date: one of the two was wrong.
    /// </summary>
    public static void NoteReturn(Call call) => call.Database.Execute(
        """
        UPDATE playDays SET isDoubtful = day > @today WHERE player = @Player AND day IN (@last, @today);
        UPDATE playDays SET returnedAt = IIF(playDays.createdAt - before.createdAt < @longAbsence, before.returnedAt, playDays.createdAt)
        FROM (SELECT * FROM playDays WHERE player = @Player AND day < @today AND NOT isDoubtful ORDER BY day DESC LIMIT 1) AS before
        WHERE playDays.player = @Player AND playDays.day = @today
        """,
        new
        {
            call.Player, today = Period.Day(call.Now).Number, longAbsence = (long)LongAbsence.TotalMilliseconds,
            last = Period.Day(DateTimeOffset.FromUnixTimeMilliseconds(Players.Get(call.Database, call.Player).LastLogin)).Number,
        });

    static Standing From(PlayerKind kind, long time)
    {
        var since = DateTimeOffset.FromUnixTimeMilliseconds(time);
        return new Standing(kind, since, since + Welcome);
    }
}
