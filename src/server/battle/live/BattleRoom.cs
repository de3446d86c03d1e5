using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>One battle, from its match to its verdict. Each side is settled once: when it leaves, or when both have finished.</summary>
sealed class BattleRoom(CallDesk desk, BattleSeason season, BattleSong song, Seat one, Seat other, DateTimeOffset matchedAt)
{
    /// <summary>Time to change scenes, show the deck and count down.</summary>
    static readonly TimeSpan lead = TimeSpan.FromSeconds(10);

    readonly Seat[] seats = [one, other];

    public DateTimeOffset MatchedAt => matchedAt;

    /// <summary>Named when both have loaded. With it the battle counts as played, and who leaves loses.</summary>
    public DateTimeOffset? StartAt { get; private set; }

    /// <summary>Since when a leave or the result can't be written, as while the disk is full.</summary>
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

    /// <summary>Does what is due. A leave or result that can't be written is tried again at the next beat, and told only then.</summary>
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
            // A start waits for no write: at worst, this play is free.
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

    /// <summary>The other one plays on alone.</summary>
    void SeeOff(Seat seat)
    {
        desk.Do(seat.Player, call =>
        {
            BattleTickets.End(call, hasLeft: true);
            if (StartAt is not null && Exists(call))
                Standings.Settle(call, season, BattleOutcome.Left);
        });
        TellBoth("leavePlayer", new { owner = seat.Player });
        seat.HasLeft = true;
        (seat as PersonSeat)?.Socket?.Close();
    }

    /// <summary>Score and bonus decide. One who has left has neither, and loses even to nothing.</summary>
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

        // The winner comes last, to be told the ranking as it stays.
        Seat[] told = [.. Staying.OrderBy(seat => seat == winner)];
        var verdicts = desk.Do(0, all => Array.ConvertAll(told, seat =>
        {
            BattleOutcome outcome = winner is null ? BattleOutcome.Draw : seat == winner ? BattleOutcome.Win : BattleOutcome.Lose;
            Call call = all.For(seat.Player);
            BattleTickets.End(call);
            if (seat is PersonSeat && Exists(call))
                Form.Note(call, TallyOf(seat).Counts(), isBattle: true);
            (List<Grant> rewards, BattleRecord? risen, BattleRecord? overtaken) =
                Exists(call) ? Standings.Settle(call, season, outcome) : new Settlement([], null, null);
            return new
            {
                result, winner = winner?.Player, loser = winner is null ? (long?)null : Across(winner).Player, rewards,
                changeRankUsers = risen is null ? null : new[] { risen.ShowShort(call), overtaken!.ShowShort(call) },
            };
        }));
        IsOver = true;
        foreach ((Seat seat, var verdict) in told.Zip(verdicts))
            seat.Tell("result", verdict);
    }

    /// <summary>An account may be deleted from another device in the middle of a battle.</summary>
    static bool Exists(Call call) =>
        call.Database.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM players WHERE id = @Player)", new { call.Player });
}
