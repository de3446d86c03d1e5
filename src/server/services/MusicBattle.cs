/*
 * Shows the ranking of the present battle season, and leaves the search for opponents to
 * BattleTickets and the rewards to BattleSeasonResults.
 */
namespace Glimmerix.Server;

/// <summary>The music battle: two players, one song, in seasons.</summary>
static class MusicBattle
{
    /// <summary>
    /// Limits only the list of others. The caller's own record is looked up in the full ranking.
    /// </summary>
    const int ListedPlaces = 100;

    public static readonly CallTable Calls = new("MusicBattle")
    {
        SignedIn =
        {
            ["getRank"] = GetRank,
            ["startSearch"] = BattleTickets.StartSearch,
            ["getMyRankAndReward"] = BattleSeasonResults.Take,
        },
        Season = DrawLevel,
    };

    static object GetRank(Call call)
    {
        // Season and ranking are read once, so that both halves of the answer agree.
        var season = BattleSeason.Present(call);
        List<BattleRecord> ranking = BattleRanking.Of(call, season);
        return new
        {
            myPvPRankInfo = Standings.Own(call, ranking).Show(call, season, Standings.PlaysLeft(call, season)),
            otherPvPRankInfo = ranking.Take(ListedPlaces).Select(record => record.Show(call, season)).ToArray(),
        };
    }

    /// <summary>The seasoned account has caught up with the fifth, so that its next win takes it past somebody.</summary>
    static void DrawLevel(Call call)
    {
        // Outside a season there is nothing to catch up with.
        if (BattleSeason.Running(call) is not { } season)
            return;

        // Index 4 is the fifth place, so the ranking must have at least five records. If the fifth
        // has 3 wins, 1 draw and 2 defeats, the account gets 3, 1 and 4.
        BattleRecord fifth = BattleRanking.Of(call, season)[4];
        (BattleOutcome Outcome, int Times)[] battles =
            [(BattleOutcome.Win, fifth.Win), (BattleOutcome.Draw, fifth.Draw), (BattleOutcome.Lose, fifth.Lose + 2)];
        // Each battle is counted singly through Standings.Count: wins first, then draws, then
        // defeats.
        foreach (BattleOutcome outcome in battles.SelectMany(static some => Enumerable.Repeat(some.Outcome, some.Times)))
            Standings.Count(call, season, outcome);
    }
}
