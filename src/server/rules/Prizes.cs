using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>What pays once it is over. The numbers are stored.</summary>
enum PrizeKind { Month, RecordSeason, StarWeek, BattleSeason }

/// <summary>
/// What a month, a season or a week has paid a player. If the machine's date was ahead, that came too soon: once the player has a new
/// result in such a period, its real end pays what is missing.
/// </summary>
static class Prizes
{
    /// <summary>Selects the periods that owe the player nothing.</summary>
    public const string Paid = "SELECT period FROM prizes WHERE player = @Player AND kind = @kind AND NOT isOpen";

    /// <summary>Called with each new result.</summary>
    public static void Reopen(Call call, PrizeKind kind, long period) => call.Database.Execute(
        "UPDATE prizes SET isOpen = 1 WHERE player = @Player AND kind = @kind AND period = @period AND rewards NOT NULL",
        new { call.Player, kind, period });

    /// <summary>Notes that the period is paid. Returns what the player hasn't had yet of its rewards: the caller gives that.</summary>
    public static List<Reward> Pay(Call call, PrizeKind kind, long period, IEnumerable<Reward> rewards)
    {
        string? before = call.Database.ExecuteScalar<string?>(
            "SELECT rewards FROM prizes WHERE player = @Player AND kind = @kind AND period = @period", new { call.Player, kind, period });
        Reward[] had = before is null ? [] : JsonSerializer.Deserialize<Reward[]>(before)!;
        List<Reward> due =
        [
            .. rewards.Concat(had.Select(static reward => reward with { Quantity = -reward.Quantity }))
                .GroupBy(static reward => reward with { Quantity = 0 }, static reward => reward.Quantity)
                .Select(static goods => goods.Key with { Quantity = goods.Sum() }).Where(static reward => reward.Quantity > 0),
        ];
        call.Database.Execute(
            "REPLACE INTO prizes (player, kind, period, rewards) VALUES (@Player, @kind, @period, @all)",
            new { call.Player, kind, period, all = JsonSerializer.Serialize(had.Concat(due)) });
        return due;
    }
}
