/*
 * Enters the month's best songs as this week's league scores, then takes the class where they
 * bring the player nearest to the wanted place. The scores must come first, since places are
 * worked out from them. Past star league days and song statistics follow.
 */
namespace Glimmerix.Server;

/// <summary>The seasoned account in the leagues: in the middle of its group, with a score for each day that has passed.</summary>
static class SeasonedLeagues
{
    /// <summary>
    /// Counted from 0, so this is eighth place.
    /// </summary>
    const int Place = 7;

    public static void Enter(Call call)
    {
        OwnedCard leader = Cards.Of(call.Database, call.Player).First(card => card.Id == InfoCards.LeaderCard(call));
        SongBest[] bests = SongRecords.Bests(call, RecordSpan.Month, SongRecords.MonthOf(call.Now)).ToArray();
        // Four songs, so that one slot is empty.
        foreach (SongBest best in bests.OrderByDescending(static best => best.Score).Take(LeagueGroup.Songs - 1))
            LeagueScores.Enter(call, best.Song, best.Score, leader);

        IEnumerable<int> classes = Enumerable.Range(0, LeagueGroup.HighestClass(call.Catalogue));
        LeagueSeat.Take(call, classes.MinBy(leagueClass => Math.Abs(PlaceIn(call, leagueClass) - Place)));

        var week = Period.Week(call.Now);
        // Only days that are over: on the third day, the first two get scores.
        for (DateTimeOffset day = week.Start; day.AddDays(1) <= call.Now; day = day.AddDays(1))
        {
            Call then = call with { Now = day.AddHours(20) };
            StarDays.Save(then, StarDays.Today(then) with { Score = call.Random.Next(700_000, 1_100_000), At = then.NowMs, Plays = 1 });
        }
        foreach (SongBest best in bests)
            Statistics.Count(call, new Deed(DeedKind.SongCleared, best.Score / 50_000) { Song = best.Song, Score = best.Score });
    }

    /// <summary>
    /// Trying a class really takes its seat, replacing the player's seat of this week, so the
    /// caller must take the chosen class again.
    /// </summary>
    static int PlaceIn(Call call, int leagueClass) =>
        LeagueSeat.Take(call, leagueClass).Group.Standings(call, call.Now).FindIndex(member => member.Player == call.Player);
}
