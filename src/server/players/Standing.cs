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
        return player.ReturnedAt is { } time && From(PlayerKind.Returned, time) is var back && now < back.Until
            ? back
            : first with { Kind = PlayerKind.Regular };
    }

    static Standing From(PlayerKind kind, long time)
    {
        var since = DateTimeOffset.FromUnixTimeMilliseconds(time);
        return new Standing(kind, since, since + Welcome);
    }
}
