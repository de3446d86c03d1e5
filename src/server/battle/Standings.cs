using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>`Left` means that the player has left after the start: the battle is lost and brings nothing.</summary>
enum BattleOutcome { Win, Draw, Lose, Left }

/// <summary>
/// What a battle has brought one player. If they have risen in the ranking, it has their new record and that of the player just below.
/// </summary>
sealed record Settlement(List<Grant> Rewards, BattleRecord? Risen, BattleRecord? Overtaken);

/// <summary>What is stored about the battles of the call's player: the day's plays, and a record for each season.</summary>
static class Standings
{
    const string RewardTag = "musicBattleReward";

    /// <summary>The season in which the player may battle now, or a refusal.</summary>
    public static BattleSeason Admit(Call call)
    {
        var season = BattleSeason.Present(call);
        return season.IsOpenAt(call.Now) && PlaysLeft(call, season) > 0 ? season : throw new Refusal(ResponseCode.BattleDenied);
    }

    public static int PlaysLeft(Call call, BattleSeason season) => Math.Max(0, season.PlaysADay - call.Database.ExecuteScalar<int>(
        "SELECT plays FROM battleDays WHERE player = @Player AND day = @DayNumber", new { call.Player, call.Today.DayNumber }));

    public static void SpendPlay(Call call) => call.Database.Execute(
        """
        INSERT INTO battleDays VALUES (@Player, @DayNumber, 1)
        ON CONFLICT DO UPDATE SET plays = iif(day = excluded.day, plays + 1, 1), day = excluded.day
        """,
        new { call.Player, call.Today.DayNumber });

    public static BattleRecord Of(Call call, BattleSeason season) => Own(call, BattleRanking.Of(call, season));

    public static BattleRecord Own(Call call, List<BattleRecord> ranking) =>
        ranking.Find(record => record.Player == call.Player) ?? new BattleRecord { Player = call.Player };

    /// <summary>Settles a battle for the call's player alone.</summary>
    public static Settlement Settle(Call call, BattleSeason season, BattleOutcome outcome) =>
        Settle(call, season, new Dictionary<long, BattleOutcome> { [call.Player] = outcome })[call.Player];

    /// <summary>
    /// Records a battle in the season in which it began, and gives its rewards. Rivals get none. The places that players are told are those
    /// after all results.
    /// </summary>
    public static Dictionary<long, Settlement> Settle(Call call, BattleSeason season, Dictionary<long, BattleOutcome> outcomes)
    {
        List<BattleRecord> before = BattleRanking.Of(call, season);
        foreach ((long player, BattleOutcome outcome) in outcomes)
            Count(call.For(player), season, outcome);
        List<BattleRecord> ranking = BattleRanking.Of(call, season);
        return outcomes.ToDictionary(
            static side => side.Key, side => Settle(call.For(side.Key), side.Value, Own(call.For(side.Key), before).Rank, ranking));
    }

    static Settlement Settle(Call call, BattleOutcome outcome, int before, List<BattleRecord> ranking)
    {
        BattleRecord own = Own(call, ranking);
        bool hasRisen = outcome is BattleOutcome.Win or BattleOutcome.Draw && own.Rank < (before == 0 ? ranking.Count : before);

        IEnumerable<JsonObject> prizes = call.Catalogue.Rows("BattlePrizes").Where(row => row.Text("outcome") == $"{outcome}");
        bool isRival = Rivals.Find(call, call.Player) is not null;
        List<Grant> rewards = isRival ? [] : call.Give(RewardTag, prizes.SelectMany(static row => row.Rewards("rewards")));
        return hasRisen
            ? new Settlement(rewards, own, ranking.Find(record => record.Rank == own.Rank + 1))
            : new Settlement(rewards, Risen: null, Overtaken: null);
    }

    public static void Count(Call call, BattleSeason season, BattleOutcome outcome)
    {
        call.Database.Execute(
            """
            INSERT INTO battleRecords (player, season, win, draw, lose, disconnected, reachedAt)
            VALUES (@Player, @Key, @win, @draw, @lose, @left, @NowMs)
            ON CONFLICT DO UPDATE SET win = win + @win, draw = draw + @draw, lose = lose + @lose, disconnected = disconnected + @left,
                reachedAt = iif(@lose, reachedAt, @NowMs)
            """,
            new
            {
                call.Player, season.Key, call.NowMs, win = outcome == BattleOutcome.Win, draw = outcome == BattleOutcome.Draw,
                lose = outcome is BattleOutcome.Lose or BattleOutcome.Left, left = outcome == BattleOutcome.Left,
            });
        Prizes.Reopen(call, PrizeKind.BattleSeason, season.Key);
    }
}
