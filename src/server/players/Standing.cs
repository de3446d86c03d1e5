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

    public static Standing Of(Call call) => Of(Players.Get(call.Database, call.Player), call.Now);

    public static Standing Of(Player player, DateTimeOffset now)
    {
        Standing first = From(PlayerKind.Newcomer, player.CreatedAt);
        if (now < first.Until)
            return first;
        return LastReturn(player, now) is { } time && From(PlayerKind.Returned, time) is var back && now < back.Until
            ? back
            : first with { Kind = PlayerKind.Regular };
    }

    /// <summary>
    /// When the player was last back. If that is still to come, its date was wrong, or today's is. It counts all the same if they have been
    /// away for long by today's date, too.
    /// </summary>
    public static long? LastReturn(Player player, DateTimeOffset time)
    {
        long now = time.ToUnixTimeMilliseconds();
        return player.ReturnedAt <= now || IsLong(player.AwaySince, now) ? player.ReturnedAt
            : player.ReturnedBefore <= now ? player.ReturnedBefore
            : null;
    }

    /// <summary>Notes at a sign-in whether the player is back. During one comeback there is no other.</summary>
    public static void NoteReturn(Call call, Player player)
    {
        (long last, long now, bool isToCome) = (player.LastLogin, call.NowMs, player.ReturnedAt > call.NowMs);
        if (last > 0 && IsLong(last, now) && (isToCome || IsLong(player.ReturnedAt ?? 0, now)) && !PlayTimes.WasHere(call, LongAbsence))
            Keep(now, isToCome ? player.ReturnedBefore : player.ReturnedAt, last);
        // Whoever comes on two days before their return had a wrong date then.
        else if (isToCome && last < Period.Day(call.Now).StartMs && !(last < player.AwaySince))
        {
            if (!IsLong(player.AwaySince, last))
            {
                Keep(player.ReturnedBefore, null, null);
                return;
            }

            // They were away, so the comeback goes on from today, with what it has given.
            call.Database.Execute(
                """
                UPDATE comebackGifts SET since = @now WHERE player = @Player AND since = @ReturnedAt;
                UPDATE sheets SET since = @now WHERE player = @Player AND since = @ReturnedAt;
                UPDATE missions SET period = @now WHERE player = @Player AND category = @Comeback AND period = @ReturnedAt
                """,
                new { now, call.Player, player.ReturnedAt, MissionCategory.Comeback });
            Keep(now, player.ReturnedBefore, player.AwaySince);
        }

        void Keep(long? returnedAt, long? returnedBefore, long? awaySince) => call.Database.Execute(
            "UPDATE players SET returnedAt = @returnedAt, returnedBefore = @returnedBefore, awaySince = @awaySince WHERE id = @Player",
            new { returnedAt, returnedBefore, awaySince, call.Player });
    }

    static bool IsLong(long? since, long until) => until - since >= LongAbsence.TotalMilliseconds;

    static Standing From(PlayerKind kind, long time)
    {
        var since = DateTimeOffset.FromUnixTimeMilliseconds(time);
        return new Standing(kind, since, since + Welcome);
    }
}
