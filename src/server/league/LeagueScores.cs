using Dapper;

namespace Glimmerix.Server;

/// <summary>What a play changes in the weekly league. Passing a member is worth a headphone to both.</summary>
static class LeagueScores
{
    // Clients don't add gifts beyond this number.
    const int MostHeadphones = 9999;

    public static void Count(Call call, Clear clear)
    {
        var seat = LeagueSeat.EnterWith(call, clear.Outcome.Play);
        LeagueSeat shown = LeagueSeat.Of(call)!;
        int bonus = (int)Math.Round(clear.Points * (shown.Group.Rules(call.Catalogue).Fraction("scoreRate") - 1));
        clear.Grants.AddRange(call.Give("leagueBonus", new Reward(Goods.FreeRhythmPoint, bonus)));

        // Until last week's result is fetched, clients don't know the new group, so no gifts are given for passing anybody in it.
        bool isShown = shown == seat;
        LeagueMember[] before = Ahead(call, seat, call.Now);
        if (isShown)
            CollectGift(call, seat, before);
        int paid = seat.Result > LeagueResult.Due ? LeagueResults.PlaceIn(call, seat) : 0;
        Enter(call, clear.Outcome.Play.Song, clear.Outcome.Score, clear.Outcome.Leader, seat.Week);
        // A week that is already paid was paid while the clock was ahead. If the player still rises, the better place is paid, too.
        if (paid > 0 && LeagueResults.PlaceIn(call, seat) < paid)
            seat.Mark(call, LeagueResult.Due);
        if (!isShown)
            return;

        IEnumerable<long> stillAhead = Ahead(call, seat, call.Now).Select(static member => member.Player);
        LeagueMember[] passed = [.. before.ExceptBy(stillAhead, static member => member.Player)];
        if (passed.Length == 0)
            return;

        foreach (LeagueMember member in passed.Where(static member => !member.IsRival))
            LeaveGift(call, member.Player, call.Player);
        call.Give("", new Reward(Goods.FreeHeadphone, Math.Min(passed.Length, MostHeadphones - Headphones.Recharge(call))));
        clear.Grants.Add(new Grant("leagueGiftHeadPhone", Goods.FreeHeadphone, passed.Length));
    }

    /// <param name="week">Null is the running week.</param>
    public static void Enter(Call call, int song, int score, OwnedCard? leader, int? week = null) => call.Database.Execute(
        """
        INSERT INTO leagueScores VALUES (@Player, @week, @song, @score, @NowMs, @Card, @Grade, @Level)
        ON CONFLICT DO UPDATE SET score = @score, at = @NowMs, card = @Card, grade = @Grade, level = @Level WHERE score < @score
        """,
        new
        {
            call.Player, week = week ?? Period.Week(call.Now).Number, song, score, call.NowMs, leader?.Card, leader?.Grade, leader?.Level,
        });

    public static object TakeGifts(Call call)
    {
        List<long> senders = EmptyGifts(call);
        call.Give("", new Reward(Goods.FreeHeadphone, senders.Count));
        return senders.Select(static sender => new { senderID = sender, quantity = 1, provideItem = Goods.FreeHeadphone });
    }

    /// <summary>Deletes the gifts that wait and returns their senders. The caller has to give the headphones.</summary>
    public static List<long> EmptyGifts(Call call) =>
        call.Database.Query<long>("DELETE FROM leagueGifts WHERE player = @Player RETURNING sender", new { call.Player }).AsList();

    /// <summary>
    /// Leaves the player a gift of a rival who has passed them since the last time. Rivals play no real songs, so the group is compared
    /// then and now. Each gift is a popup, so there is only one, and only for a player with a score, not after a week away.
    /// </summary>
    static void CollectGift(Call call, LeagueSeat seat, LeagueMember[] ahead)
    {
        if (seat.Group.Standings(call, call.Now).Single(member => member.Player == call.Player).Total > 0)
        {
            LeagueMember[] then = Ahead(call, seat, DateTimeOffset.FromUnixTimeMilliseconds(seat.GiftsUntil));
            LeagueMember? rival = ahead
                .ExceptBy(then.Select(static member => member.Player), static member => member.Player)
                .LastOrDefault(static member => member.IsRival);
            if (rival is not null)
                LeaveGift(call, call.Player, rival.Player);
        }
        call.Database.Execute(
            "UPDATE leagueWeeks SET giftsUntil = @NowMs WHERE player = @Player AND week = @Week",
            new { call.NowMs, call.Player, seat.Week });
    }

    static LeagueMember[] Ahead(Call call, LeagueSeat seat, DateTimeOffset time) =>
        [.. seat.Group.Standings(call, time).TakeWhile(member => member.Player != call.Player)];

    /// <summary>Leaves a gift, unless one from the same sender is still waiting.</summary>
    static void LeaveGift(Call call, long player, long sender) => call.Database.Execute(
        """
        INSERT INTO leagueGifts (player, sender)
        SELECT @player, @sender WHERE NOT EXISTS (SELECT 1 FROM leagueGifts WHERE player = @player AND sender = @sender)
        """,
        new { player, sender });
}
