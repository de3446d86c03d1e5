using System.Security.Cryptography;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

enum TicketStage { Unused, Searching, Playing }

/// <summary>What a search's token stands for. Its stage tells a join of the match server from one of the game server.</summary>
sealed record BattleTicket
{
    public long Player { get; init; }
    public long ExpiresAt { get; init; }
    public TicketStage Stage { get; init; }
    public long BarredUntil { get; init; }
}

/// <summary>The way from a call to the sockets: a token that names one player, for one search and its battle.</summary>
static class BattleTickets
{
    public static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(1), Bar = TimeSpan.FromSeconds(30);

    /// <summary>Costs nothing: a play is spent when a battle starts.</summary>
    public static object StartSearch(Call call)
    {
        BattleTicket? last = call.Database.QuerySingleOrDefault<BattleTicket>(
            "SELECT * FROM battleTickets WHERE player = @Player", new { call.Player });
        if (last?.Stage == TicketStage.Searching)
            throw new Refusal(ResponseCode.SearchIsOpen, new Push("waitingSearch", call.Database.ExecuteScalar<int>(
                "SELECT COUNT(*) FROM battleTickets WHERE stage = @Searching", new { TicketStage.Searching })));
        long barredFor = (last?.BarredUntil ?? 0) - call.NowMs;
        // Longer than any bar: the machine's clock was ahead.
        if (last?.Stage == TicketStage.Playing || (barredFor > 0 && barredFor <= Bar.TotalMilliseconds))
            throw new Refusal(ResponseCode.BattleDenied);
        Standings.Admit(call);

        string token = RandomNumberGenerator.GetHexString(48, lowercase: true);
        call.Database.Execute(
            "INSERT OR REPLACE INTO battleTickets (player, hash, expiresAt) VALUES (@Player, @hash, @expiresAt)",
            new { call.Player, hash = Hash(token), expiresAt = (call.Now + Lifetime).ToUnixTimeMilliseconds() });
        return new { token, matchServer = Address(call) };
    }

    /// <summary>The match server and the game server have the same one.</summary>
    public static string Address(Call call) => call.Catalogue.Address.GetLeftPart(UriPartial.Authority);

    public static BattleTicket? Find(Call call, string token) =>
        call.Database.QuerySingleOrDefault<BattleTicket>("SELECT * FROM battleTickets WHERE hash = @hash", new { hash = Hash(token) });

    public static void Move(Call call, TicketStage stage) =>
        call.Database.Execute("UPDATE battleTickets SET stage = @stage WHERE player = @Player", new { stage, call.Player });

    /// <summary>The token is worth nothing from now on.</summary>
    public static void End(Call call, bool hasLeft = false) => call.Database.Execute(
        "UPDATE battleTickets SET hash = NULL, stage = 0, barredUntil = @until WHERE player = @Player",
        new { call.Player, until = hasLeft ? (call.Now + Bar).ToUnixTimeMilliseconds() : 0 });

    /// <summary>No search and no battle outlives the server.</summary>
    public static void EndAll(Call call) => call.Database.Execute("UPDATE battleTickets SET hash = NULL, stage = 0 WHERE stage <> 0");

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
