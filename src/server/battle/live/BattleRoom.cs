using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>One battle, from the match to the result. A side's result is recorded when it leaves, or when both have finished.</summary>
sealed class BattleRoom(CallDesk desk, BattleSeason season, BattleSong song, Seat one, Seat other, DateTimeOffset matchedAt)
{
    /// <summary>The time from the event "start" to the song. Clients change scenes, show the deck and count down.</summary>
    static readonly TimeSpan lead = TimeSpan.FromSeconds(10);

    readonly Seat[] seats = [one, other];

    public DateTimeOffset MatchedAt => matchedAt;

    /// <summary>When the song starts; set once both have loaded. From then on the play counts, and a player who leaves loses.</summary>
    public DateTimeOffset? StartAt { get; private set; }

    /// <summary>Since when <see cref="Move"/> has been failing, for example because the disk is full.</summary>
    public DateTimeOffset? FailingSince { get; private set; }

    public bool IsOver { get; private set; }

    IEnumerable<Seat> Staying => seats.Where(static seat => !seat.HasLeft);
    IEnumerable<PersonSeat> People => Staying.OfType<PersonSeat>();

    public bool Seats(long player) => seats.Any(seat => seat.Player == player);
    public bool Awaits(long player) => People.Any(seat => seat.Player == player && seat.Socket is null);
    public bool Has(BattleSocket socket) => People.Any(seat => seat.Socket == socket);

    public void Join(BattleSocket socket, long player)
    {
        PersonSeat seat = People.First(seat => seat.Player == player);
        seat.Socket = socket;
        seat.Tell("players", new { players = seats.Select(static each => each.Shown) });
        if (Across(seat).HasLeft)
            seat.Tell("leavePlayer", new { owner = Across(seat).Player });
    }

    public void Hear(BattleSocket socket, string name, JsonElement argument, DateTimeOffset now) =>
        People.First(seat => seat.Socket == socket).Hear(this, name, argument, now);

    public void Loads(Seat seat, double progress)
    {
        seat.HasLoaded |= progress >= 1;
        TellBoth("loading", new { owner = seat.Player, progress });
    }

    public void Plays(Seat seat, int score, bool missed) => TellBoth("play", new { owner = seat.Player, score, missed });

    public void Uses(Seat seat, ItemUse use, DateTimeOffset now)
    {
        TellBoth("itemStatus", new { owner = seat.Player, status = use.Status, code = use.Code, level = use.Level });
        if (use.Code != BattleItem.Shield)
            Across(seat).Attacked(use, now);
    }

    /// <summary>Does what is due. If storing a leave or a result fails, the next tick tries again, and then tells the players.</summary>
    public void Move(DateTimeOffset now)
    {
        if (IsOver)
            return;

        FailingSince ??= now;
        foreach (Seat seat in Staying)
            if (!seat.Move(this, now))
                SeeOff(seat);

        if (!People.Any() || Staying.All(static seat => seat.Final is not null))
        {
            if (StartAt is not null)
                Decide(now);
            else
                IsOver = true;
        }
        else if (StartAt is null && Staying.All(static seat => seat.HasLoaded))
        {
            // The start doesn't wait until the play is recorded. If that fails, the play is free.
            StartAt = now + lead;
            TellBoth("start", new { startTime = StartAt.Value.ToUnixTimeMilliseconds() });
            foreach (PersonSeat person in People)
                desk.Do(person.Player, static call =>
                {
                    if (Exists(call))
                        Standings.SpendPlay(call);
                });
        }
        FailingSince = null;
    }

    Seat Across(Seat seat) => seat == seats[0] ? seats[1] : seats[0];

    void TellBoth(string name, object argument)
    {
        foreach (Seat seat in Staying)
            seat.Tell(name, argument);
    }

    /// <summary>Removes a side that is gone. The other one plays on alone. Only who has left by themselves has to answer for it.</summary>
    void SeeOff(Seat seat)
    {
        bool hasLeft = seat is not PersonSeat { Socket.IsDropped: true };
        desk.Do(seat.Player, call =>
        {
            BattleTickets.End(call, hasLeft);
            if (hasLeft && StartAt is not null && Exists(call))
                Standings.Settle(call, season, BattleOutcome.Left);
        });
        TellBoth("leavePlayer", new { owner = seat.Player });
        seat.HasLeft = true;
        (seat as PersonSeat)?.Socket?.Close();
    }

    /// <summary>The higher sum of score and bonus wins. A side that has left loses even against a sum of 0.</summary>
    void Decide(DateTimeOffset now)
    {
        Tally TallyOf(Seat seat) => seat is { HasLeft: false, Final: { } tally } ? tally : Tally.Nothing;
        int BonusOf(Seat seat) => song.Rules.Bonus(TallyOf(seat), TallyOf(Across(seat)));
        long TotalOf(Seat seat) => seat.HasLeft ? -1 : (long)TallyOf(seat).Score + BonusOf(seat);

        Seat? winner = seats.FirstOrDefault(seat => TotalOf(seat) > TotalOf(Across(seat)));
        var result = seats.Select(seat => (seat.Player, Tally: TallyOf(seat), Bonus: BonusOf(seat))).Select(side => new
        {
            owner = side.Player, miss = side.Tally.Miss, good = side.Tally.Good, perfect = side.Tally.Perfect,
            sperfect = side.Tally.Sperfect, score = side.Tally.Score, bonusScore = side.Bonus, time = now.ToUnixTimeMilliseconds(),
        });

        Seat[] told = [.. Staying];
        var verdicts = desk.Do(0, all =>
        {
            var outcomes = told.Where(seat => Exists(all.For(seat.Player))).ToDictionary(
                static seat => seat.Player,
                seat => winner is null ? BattleOutcome.Draw : seat == winner ? BattleOutcome.Win : BattleOutcome.Lose);
            Dictionary<long, Settlement> settled = Standings.Settle(all, season, outcomes);
            return Array.ConvertAll(told, seat =>
            {
                Call call = all.For(seat.Player);
                BattleTickets.End(call);
                if (seat is PersonSeat && Exists(call))
                    Form.Note(call, TallyOf(seat).Counts(), isBattle: true);
                (List<Grant> rewards, BattleRecord? risen, BattleRecord? overtaken) =
                    settled.GetValueOrDefault(seat.Player) ?? new Settlement([], Risen: null, Overtaken: null);
                return new
                {
                    result, winner = winner?.Player, loser = winner is null ? (long?)null : Across(winner).Player, rewards,
                    changeRankUsers = risen is null ? null : new[] { risen.ShowShort(call), overtaken!.ShowShort(call) },
                };
            });
        });
        IsOver = true;
        foreach ((Seat seat, var verdict) in told.Zip(verdicts))
            seat.Tell("result", verdict);
    }

    /// <summary>An account may be deleted from another device in the middle of a battle.</summary>
    static bool Exists(Call call) =>
        call.Database.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM players WHERE id = @Player)", new { call.Player });
}
