/*
 * Ranks everybody who scored in a week of the star league, merging the sums of stored days with
 * results computed for rivals. The ranking is not stored: Entries builds it anew for each request,
 * and a place is an index into that list, from 0. Show only reads the ranking, while TakeReward
 * and PostRewards both pay through End, under the same prize kind. Weeks that Prizes.Paid selects
 * for that kind are left out by both, so the two ways of paying share one record.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Everybody who has scored in a week of the star league, by the sum of their days.</summary>
static class StarRanking
{
    // On each side of the player.
    const int Neighbours = 10;
    /// <summary>
    /// The chance that a rival plays on a given day of the week.
    /// </summary>
    const double RivalsOfADay = 0.85;

    sealed record Entry(long Player, long Total, long At);

    public static object Show(Call call)
    {
        int week = Period.Week(call.Now).Number;
        List<Entry> entries = Entries(call, week);
        // Without an entry the place is -1, which is sent as the rank, with a score and rate of 0.
        int place = entries.FindIndex(entry => entry.Player == call.Player);
        // First place, then the player among their neighbours. Clients see by a second row that the player takes part.
        var places = Enumerable.Range(0, entries.Count).Where(other => other == 0 || (place >= 0 && Math.Abs(other - place) <= Neighbours))
            .ToList();
        // A player alone in the ranking has no neighbours, so their own row is sent twice, as
        // places 0 and 0.
        if (place == 0 && entries.Count == 1)
            places.Add(0);
        return new
        {
            rank = place,
            totalScore = place < 0 ? 0 : entries[place].Total,
            rate = Rate(place, entries.Count),
            isReceived = IsDue(call, week - 1),
            rankList = places.Select(other =>
            {
                long player = entries[other].Player;
                Dictionary<string, object?> row = Players.Face(call, player, Cards.Leader(call.Database, player));
                row["rank"] = other;
                row["totalScore"] = entries[other].Total;
                row["shardID"] = 0;
                return row;
            }),
        };
    }

    /// <summary>Gives the reward for last week, once.</summary>
    public static object TakeReward(Call call)
    {
        int week = Period.Week(call.Now).Number - 1;
        // This must come before End, which needs the player to have an entry.
        if (!IsDue(call, week))
            throw new Refusal(ResponseCode.RewardTaken);

        (Entry own, int place, double rate, IEnumerable<Reward> rewards) = End(call, week);
        return new
        {
            turn = week, rank = place, score = own.Total, rate, leaderCard = Cards.Leader(call.Database, call.Player),
            reward = call.Give("glimLeague", rewards),
        };
    }

    /// <summary>
    /// Posts the rewards of older weeks, and from Tuesday on also last week's. On a Monday the game shows last week's result itself, unless
    /// a battle season begins: with the weekly league's result there would be too many before the lobby.
    /// </summary>
    public static void PostRewards(Call call)
    {
        (Period today, Period thisWeek) = (Period.Day(call.Now), Period.Week(call.Now));
        // In week 40 this leaves out week 39 while it is shown, so only weeks up to 38 are posted;
        // otherwise 39 is included.
        bool isShown = today.Start == thisWeek.Start && BattleSeason.Running(call)?.Start != today.Start;
        // EXCEPT also removes duplicates, so a week with several scored days is paid once.
        IEnumerable<int> unpaid = call.Database.Query<int>(
            $"SELECT week FROM starDays WHERE player = @Player AND score > 0 AND week < @shown EXCEPT {Prizes.Paid}",
            new { call.Player, shown = isShown ? thisWeek.Number - 1 : thisWeek.Number, kind = PrizeKind.StarWeek });
        call.Post(
            Letter.Of(LetterTexts.LeagueSubject, LetterTexts.LeagueBody, LetterKind.Event),
            unpaid.SelectMany(week => End(call, week).Rewards));
    }

    static (Entry Own, int Place, double Rate, IEnumerable<Reward> Rewards) End(Call call, int week)
    {
        List<Entry> entries = Entries(call, week);
        int place = entries.FindIndex(entry => entry.Player == call.Player);
        double rate = Rate(place, entries.Count);
        // The first fitting row wins, so the table's order matters. A gradeMax of 3 covers places
        // 0 to 2; a row without one compares the percentage, inclusively.
        JsonObject band = call.Catalogue.Rows("QuorvaStageRewardData")
            .First(row => row.Number("gradeMax") > 0 ? place < row.Number("gradeMax") : rate <= row.Number("rangeMax"));
        IEnumerable<Reward> rewards = JsonNode.Parse(band.Text("rewardItem"))!.AsArray().OfType<JsonObject>()
            .Where(static item => item.Flag("enable"))
            .Select(static item => Reward.OfProvidable(item.Number("id"), item.Number("quantity")));
        return (entries[place], place, rate, Prizes.Pay(call, PrizeKind.StarWeek, week, rewards));
    }

    /// <summary>
    /// The percentage from the top, so smaller is better: place 2 of 40 gives 7.5.
    /// </summary>
    static double Rate(int place, int count) => place < 0 ? 0 : Math.Round(100.0 * (place + 1) / count, 1);

    static bool IsDue(Call call, int week) => call.Database.ExecuteScalar<bool>(
        $"""
        SELECT EXISTS (SELECT 1 FROM starDays WHERE week = @week AND player = @Player AND score > 0) AND @week NOT IN ({Prizes.Paid})
        """,
        new { call.Player, week, kind = PrizeKind.StarWeek });

    /// <summary>
    /// Ties go to the earlier time, then the lower player number, which keeps places stable between
    /// calls.
    /// </summary>
    static List<Entry> Entries(Call call, int week) =>
    [
        .. call.Database.Query<(long Player, long Total, long At)>(
                "SELECT player, SUM(score), MAX(at) FROM starDays WHERE week = @week GROUP BY player", new { week })
            .Select(static entry => new Entry(entry.Player, entry.Total, entry.At))
            .Concat(Rivals.All(call).Select(rival => EntryOf(rival, Period.Week(week), call.Now)))
            .Where(static entry => entry.Total > 0)
            .OrderByDescending(static entry => entry.Total).ThenBy(static entry => entry.At).ThenBy(static entry => entry.Player),
    ];

    static Entry EntryOf(Rival rival, Period week, DateTimeOffset now)
    {
        Random luck = rival.Luck(week.Number);
        // One Random decides lazily, day by day, whether the rival plays and then the score.
        // Another draw or a buffered step in between would change the later results.
        SongScore[] days =
        [
            .. Enumerable.Range(0, StarDays.Days).Where(_ => luck.NextDouble() < RivalsOfADay)
                .Select(day => SongScore.OfRival(luck, 0, rival.Score, Period.Day(week.Start.AddDays(day)), firstWithin: 0.9, now))
                .OfType<SongScore>(),
        ];
        // A rival without days gets a total of 0, which Entries drops.
        return new Entry(rival.Player, days.Sum(static day => (long)day.Score), days.LastOrDefault()?.At ?? 0);
    }
}
