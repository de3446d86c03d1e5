using Dapper;

namespace Glimmerix.Server;

/// <summary>Ranks a season's players by wins, then by draws. Battles among rivals are computed from the time.</summary>
static class BattleRanking
{
    const int EveryNthRival = 4;

    // The weakest rivals hardly play: they lose a few battles and win two at most.
    const int Dabblers = 4;

    // A season begins with so many days' battles of the rivals, so that its ranking is never empty.
    const double HeadStart = 1;

    /// <summary>The rivals that take part, weakest first.</summary>
    public static IReadOnlyList<Rival> Rivals(Call call) =>
        [.. Server.Rivals.All(call).Where(static (_, place) => place % EveryNthRival == 0)];

    public static List<BattleRecord> Of(Call call, BattleSeason season)
    {
        IEnumerable<BattleRecord> stored =
            call.Database.Query<BattleRecord>("SELECT * FROM battleRecords WHERE season = @Key", new { season.Key });
        var records = stored.Concat(Rivals(call).Select((rival, place) => AmongRivals(rival, place, season, call.Now)))
            .GroupBy(static record => record.Player, static (_, parts) => parts.Aggregate(Sum))
            .OrderByDescending(static record => record.Win).ThenByDescending(static record => record.Draw)
            .ThenBy(static record => record.ReachedAt).ThenBy(static record => record.Player)
            .ToList();
        return [.. records.Select((record, place) => record with { Rank = place + 1, Rate = (place + 1.0) / records.Count })];
    }

    static BattleRecord Sum(BattleRecord one, BattleRecord other) => one with
    {
        Win = one.Win + other.Win,
        Draw = one.Draw + other.Draw,
        Lose = one.Lose + other.Lose,
        Disconnected = one.Disconnected + other.Disconnected,
        ReachedAt = Math.Max(one.ReachedAt, other.ReachedAt),
    };

    /// <summary>A rival's battles against other rivals. They aren't stored, but computed, and are the same each time.</summary>
    static BattleRecord AmongRivals(Rival rival, int place, BattleSeason season, DateTimeOffset now)
    {
        Random luck = rival.Luck(season.Code);
        if (place < Dabblers)
            return new() { Player = rival.Player, Win = place * 2 / (Dabblers - 1), Lose = luck.Next(1, 5), ReachedAt = season.Key };

        double battlesADay = (0.5 + 4.5 * rival.Skill) * (0.7 + 0.6 * luck.NextDouble());
        double days = Math.Clamp(((now < season.End ? now : season.End) - season.Start).TotalDays, 0, 365);
        int win = 0, draw = 0, lose = 0;
        double reached = 0;
        for (double day = -HeadStart; day <= days; day += (0.5 + luck.NextDouble()) / battlesADay)
        {
            double chance = luck.NextDouble();
            if (chance < 0.03)
                (draw, reached) = (draw + 1, day);
            else if (chance < 0.3 + 0.55 * rival.Skill)
                (win, reached) = (win + 1, day);
            else
                lose++;
        }
        long reachedAt = season.Start.AddDays(Math.Max(0, reached)).ToUnixTimeMilliseconds();
        return new() { Player = rival.Player, Win = win, Draw = draw, Lose = lose, ReachedAt = reachedAt };
    }
}
