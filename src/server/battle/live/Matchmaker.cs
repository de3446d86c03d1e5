namespace Glimmerix.Server;

/// <summary>Pairs the players who search, two at a time. One alone gets a rival after a while, since clients wait forever.</summary>
sealed class Matchmaker(CallDesk desk)
{
    public static readonly TimeSpan RivalComesAfter = TimeSpan.FromSeconds(6);

    /// <summary>A player whose client has been silent for longer isn't matched: they may be gone, and the opponent would wait.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(2);

    /// <summary>The opponent is drawn from this many rivals, whose decks are the most similar to the player's.</summary>
    const int Choice = 4;

    readonly List<Searcher> searchers = [];

    public void Add(BattleSocket socket, BattleTicket ticket) => desk.Do(ticket.Player, call =>
    {
        if (call.NowMs >= ticket.ExpiresAt)
            throw new Rejection(RejectCode.ExpiredToken);

        BattleTickets.Move(call, TicketStage.Searching);
        searchers.Add(new Searcher(socket, ticket.Player, call.Now));
    });

    /// <summary>Ends the searches of the sockets that are closed.</summary>
    public void SeeOff()
    {
        foreach (Searcher gone in searchers.FindAll(static searcher => searcher.Socket.IsClosed))
        {
            desk.Do(gone.Player, static call => BattleTickets.End(call));
            searchers.Remove(gone);
        }
    }

    public void Clear() => searchers.Clear();

    /// <summary>Creates the next possible battle and tells its players. Null if there is none.</summary>
    /// <param name="isBusy">Whether a rival is in a battle already.</param>
    public BattleRoom? Match(DateTimeOffset now, Func<long, bool> isBusy)
    {
        Searcher[] present = searchers.Where(searcher => !searcher.Socket.IsClosed && now - searcher.Socket.LastEventAt <= longestPause)
            .Take(2).ToArray();
        if (present is [] || (present is [var alone] && now - alone.Since < RivalComesAfter))
            return null;

        (BattleRoom, int, string)? made = desk.Do<(BattleRoom, int, string)?>(0, call =>
        {
            // The hours or the season may have ended while the players waited.
            BattleSeason?[] seasons = present.Select(searcher => Admit(call, searcher)).ToArray();
            if (seasons is not [{ } season, ..] || seasons.Contains(null))
                return null;

            var song = new BattleSong(call.Catalogue, season.Songs[call.Random.Next(season.Songs.Length)]);
            List<Seat> seats = [.. present.Select(searcher => new PersonSeat(call.For(searcher.Player), season, song))];
            if (seats is [var person])
            {
                if (RivalFor(call, person, song, isBusy) is not { } rival)
                    return null;
                seats.Add(new RivalSeat(
                    call.For(rival.Player), season, song, rival.Skill, Form.InBattle(call.For(person.Player)), person.Deck));
            }

            foreach (Searcher searcher in present)
                BattleTickets.Move(call.For(searcher.Player), TicketStage.Playing);
            return (new BattleRoom(desk, season, song, seats[0], seats[1], now), song.Code, BattleTickets.Address(call));
        });
        if (made is not var (room, musicCode, serverAddress))
            return null;

        foreach (Searcher searcher in present)
        {
            searchers.Remove(searcher);
            searcher.Socket.Emit("matched", new { musicCode, serverAddress });
        }
        return room;
    }

    static BattleSeason? Admit(Call call, Searcher searcher)
    {
        try
        {
            Players.Get(call.Database, searcher.Player);
            return Standings.Admit(call.For(searcher.Player));
        }
        catch (Refusal)
        {
            searcher.Socket.Reject(new Rejection(RejectCode.NotPlayableNow), "join");
            return null;
        }
    }

    internal static Rival? RivalFor(Call call, Seat person, BattleSong song, Func<long, bool> isBusy)
    {
        Rival[] alike = BattleRanking.Rivals(call).Where(rival => !isBusy(rival.Player))
            .OrderBy(rival => Math.Abs(
                song.DeckOf(call.For(rival.Player)).Sum(static card => card.Score) - person.Deck.Sum(static card => card.Score)))
            .Take(Choice).ToArray();
        return alike is [] ? null : alike[call.Random.Next(alike.Length)];
    }

    sealed record Searcher(BattleSocket Socket, long Player, DateTimeOffset Since);
}
