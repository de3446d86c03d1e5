using Dapper;

namespace Glimmerix.Server;

/// <summary>The end of a battle season: the player is told their place once, and the reward of their wins goes to the post box.</summary>
static class BattleSeasonResults
{
    /// <summary>The code of the oldest season whose result the player has yet to fetch; it may still run.</summary>
    public static int? Awaited(Call call) => Unpaid(call).FirstOrDefault()?.Code;

    /// <summary>Posts the rewards of every season that has ended, and returns the player's place in the last one.</summary>
    public static object Take(Call call)
    {
        BattleSeason[] ended = Unpaid(call).Where(season => season.End <= call.Now).ToArray();
        if (ended is [])
            throw new Refusal(HasBeenPaid(call) ? ResponseCode.BattleRewardTaken : ResponseCode.BattleRewardNotDue);

        foreach (BattleSeason season in ended)
        {
            call.Post(
                Letter.Of(LetterTexts.BattleSubject, LetterTexts.BattleBody, LetterKind.Event),
                Prizes.Pay(
                    call, PrizeKind.BattleSeason, season.Key, season.RewardsFor(call.Catalogue, Standings.Of(call, season).Win)));
        }
        BattleRecord last = Standings.Of(call, ended[^1]);
        return new { seasonCode = ended[^1].Code, rank = last.Rank, rate = last.Rate };
    }

    static IEnumerable<BattleSeason> Unpaid(Call call)
    {
        IEnumerable<long> keys = call.Database.Query<long>(
            $"SELECT season FROM battleRecords WHERE player = @Player EXCEPT {Prizes.Paid}",
            new { call.Player, kind = PrizeKind.BattleSeason });
        return BattleSeason.All(call.Catalogue).IntersectBy(keys, static season => season.Key).OrderBy(static season => season.Start);
    }

    static bool HasBeenPaid(Call call) =>
        call.Database.ExecuteScalar<bool>(
            $"SELECT EXISTS ({Prizes.Paid})", new { call.Player, kind = PrizeKind.BattleSeason });
}
