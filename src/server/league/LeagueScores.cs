using Dapper;

namespace Glimmerix.Server;

/// <summary>What a play changes in the weekly league. Passing a member is worth a headphone to both.</summary>
static class LeagueScores
{
    // Clients credit no gift beyond it.
    const int MostHeadphones = 9999;

    public static void Count(Call call, Clear clear)
    {
        var seat = LeagueSeat.Of(call);
        int bonus = (int)Math.Round(clear.Points * (seat.Group.Rules(call.Catalogue).Fraction("scoreRate") - 1));
        clear.Grants.AddRange(call.Give("leagueBonus", new Reward(Goods.FreeRhythmPoint, bonus)));

        CollectGifts(call, seat);
        LeagueMember[] before = Ahead(call, seat, call.Now);
        Enter(call, clear.Outcome.Play.Song, clear.Outcome.Score, clear.Outcome.Leader);
        // With last week's result still to fetch, the score waits in the new week and passes nobody.
        if (!seat.Runs(call))
            return;

        LeagueSeat.EndOffer(call);
        IEnumerable<long> stillAhead = Ahead(call, seat, call.Now).Select(static member => member.Player);
        LeagueMember[] passed = [.. before.ExceptBy(stillAhead, static member => member.Player)];
        if (passed.Length == 0)
            return;

        foreach (LeagueMember member in passed.Where(static member => !member.IsRival))
            LeaveGift(call, member.Player, call.Player);
        call.Give("", new Reward(Goods.FreeHeadphone, Math.Min(passed.Length, MostHeadphones - Headphones.Recharge(call))));
        clear.Grants.Add(new Grant("leagueGiftHeadPhone", Goods.FreeHeadphone, passed.Length));
    }

    public static void Enter(Call call, int song, int score, OwnedCard? leader) => call.Database.Execute(
        """
        INSERT INTO leagueScores VALUES (@Player, @week, @song, @score, @NowMs, @Card, @Grade, @Level)
        ON CONFLICT DO UPDATE SET score = @score, at = @NowMs, card = @Card, grade = @Grade, level = @Level WHERE score < @score
        """,
        new { call.Player, week = Period.Week(call.Now).Number, song, score, call.NowMs, leader?.Card, leader?.Grade, leader?.Level });

    public static object TakeGifts(Call call)
    {
        List<long> senders = EmptyGifts(call, LeagueSeat.Of(call));
        call.Give("", new Reward(Goods.FreeHeadphone, senders.Count));
        return senders.Select(static sender => new { senderID = sender, quantity = 1, provideItem = Goods.FreeHeadphone });
    }

    /// <summary>Answers who has left one. Giving them is the caller's business.</summary>
    public static List<long> EmptyGifts(Call call, LeagueSeat seat)
    {
        CollectGifts(call, seat);
        return call.Database.Query<long>("DELETE FROM leagueGifts WHERE player = @Player RETURNING sender", new { call.Player }).AsList();
    }

    /// <summary>
    /// Rivals play no real songs: who has passed the player is seen by comparing then and now. One without a score is not passed.
    /// </summary>
    static void CollectGifts(Call call, LeagueSeat seat)
    {
        DateTimeOffset now = seat.Runs(call) ? call.Now : seat.Group.Period.End;
        if (seat.Group.Standings(call, now).Single(member => member.Player == call.Player).Total > 0)
        {
            LeagueMember[] then = Ahead(call, seat, DateTimeOffset.FromUnixTimeMilliseconds(seat.GiftsUntil));
            IEnumerable<long> ahead = Ahead(call, seat, now).Select(static member => member.Player);
            foreach (long rival in ahead.Except(then.Select(static member => member.Player)))
                LeaveGift(call, call.Player, rival);
        }
        call.Database.Execute(
            "UPDATE leagueWeeks SET giftsUntil = @until WHERE player = @Player AND week = @Week",
            new { until = now.ToUnixTimeMilliseconds(), call.Player, seat.Week });
    }

    static LeagueMember[] Ahead(Call call, LeagueSeat seat, DateTimeOffset time) =>
        [.. seat.Group.Standings(call, time).TakeWhile(member => member.Player != call.Player)];

    static void LeaveGift(Call call, long player, long sender) =>
        call.Database.Execute("INSERT INTO leagueGifts (player, sender) VALUES (@player, @sender)", new { player, sender });
}
