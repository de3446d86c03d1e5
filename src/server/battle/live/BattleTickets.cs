using System.Security.Cryptography;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

enum TicketStage { Unused, Searching, Playing }

/// <summary>What is stored for a search's token. The stage shows whether a socket that joins belongs to a search or to a battle.</summary>
sealed record BattleTicket
{
    public long Player { get; init; }
    public long ExpiresAt { get; init; }
    public TicketStage Stage { get; init; }
    public long BarredUntil { get; init; }
}

/// <summary>Issues the tokens with which a player's sockets identify themselves. A token is valid for one search and its battle.</summary>
static class BattleTickets
{
    public static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(1), Bar = TimeSpan.FromSeconds(30);

    /// <summary>Starts a search. That costs nothing: a play is spent when a battle starts.</summary>
    public static object StartSearch(Call call)
    {
        BattleTicket? last = call.Database.QuerySingleOrDefault<BattleTicket>(
            "SELECT * FROM battleTickets WHERE player = @Player", new { call.Player });
        if (last?.Stage == TicketStage.Searching)
            throw new Refusal(ResponseCode.SearchIsOpen, new Push("waitingSearch", call.Database.ExecuteScalar<int>(
                "SELECT COUNT(*) FROM battleTickets WHERE stage = @Searching", new { TicketStage.Searching })));
        long barredFor = (last?.BarredUntil ?? 0) - call.NowMs;
        // A bar longer than `Bar` was set while the machine's clock was ahead, and doesn't count.
        if (last?.Stage == TicketStage.Playing || (barredFor > 0 && barredFor <= Bar.TotalMilliseconds))
            throw new Refusal(ResponseCode.BattleDenied);
        Standings.Admit(call);

        string token = RandomNumberGenerator.GetHexString(48, lowercase: true);
        call.Database.Execute(
            "INSERT OR REPLACE INTO battleTickets (player, hash, expiresAt) VALUES (@Player, @hash, @expiresAt)",
            new { call.Player, hash = Hash(token), expiresAt = (call.Now + Lifetime).ToUnixTimeMilliseconds() });
        return new { token, matchServer = Address(call) };
    }

    /// <summary>The address of the match server, which is also that of the game server.</summary>
    public static string Address(Call call) => call.Catalogue.Address.GetLeftPart(UriPartial.Authority);

    public static BattleTicket? Find(Call call, string token) =>
        call.Database.QuerySingleOrDefault<BattleTicket>("SELECT * FROM battleTickets WHERE hash = @hash", new { hash = Hash(token) });

    public static void Move(Call call, TicketStage stage) =>
        call.Database.Execute("UPDATE battleTickets SET stage = @stage WHERE player = @Player", new { stage, call.Player });

    /// <summary>Makes the player's token invalid. A player who has left a battle is barred from searching for a while.</summary>
    public static void End(Call call, bool hasLeft = false) => call.Database.Execute(
        "UPDATE battleTickets SET hash = NULL, stage = 0, barredUntil = @until WHERE player = @Player",
        new { call.Player, until = hasLeft ? (call.Now + Bar).ToUnixTimeMilliseconds() : 0 });

    /// <summary>Called at the server's start, when no search and no battle can be running.</summary>
    public static void EndAll(Call call) => call.Database.Execute("UPDATE battleTickets SET hash = NULL, stage = 0 WHERE stage <> 0");

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
