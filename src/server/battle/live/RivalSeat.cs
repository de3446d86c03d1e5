namespace Glimmerix.Server;

/// <summary>
/// The side of a rival, for whom the server plays: note by note as time passes, and by the same rules as clients. The rival uses their own
/// cards and items, and plays worse during an attack. They hit the notes about as well as their opponent has lately, so that either can
/// win. Their skill only shows in how they attack and defend.
/// </summary>
sealed class RivalSeat : Seat
{
    const double ReportsEvery = 0.5, JudgedAfter = 0.1, FallsFor = 6, LandsAfter = 3;
    const int Slots = 2;

    /// <summary>How many times as good as the opponent's the rival's deck may be. The opponent may be new to the song's group.</summary>
    const double MostLead = 1.1;

    /// <summary>How much worse or better than the opponent's usual hits those of the rival may be in one battle.</summary>
    const double Moods = 0.3;

    readonly Random luck;
    readonly double skill, loadsFor, mood;
    readonly double[] form;
    readonly OwnedCard?[] order;
    readonly int[] counts = new int[4];

    /// <summary>The items in the slots. The first one comes with the first single note from `fallsAt` on.</summary>
    readonly List<ItemUse> held = [];

    /// <summary>What the rival will do, and what will happen to them, by the seconds since the match.</summary>
    readonly PriorityQueue<Action<BattleRoom, DateTimeOffset>, double> plans = new();

    readonly DateTimeOffset matchedAt;
    double score, reportedAt, fallsAt, troubledUntil, shieldedUntil;
    int next, gauge, earned, shields;
    bool hasMissed;

    /// <summary>Leaves out the rival's cards that would make their deck much better than the opponent's.</summary>
    public RivalSeat(Call call, BattleSeason season, BattleSong song, double skill, Form opponent, OwnedCard[] opponentsDeck)
        : base(call, season, song, MostLead * opponentsDeck.Sum(static card => card.Score))
    {
        form = opponent.Shares;
        this.skill = skill;
        luck = new Random(call.Random.Next());
        matchedAt = call.Now;
        shields = song.Rules.Shields;
        var emptyPlaces = new OwnedCard?[song.DeckOf(call).Length - Deck.Length];
        mood = 1 + Moods * (2 * luck.NextDouble() - 1);
        order = [.. emptyPlaces.Concat(Deck).OrderBy(_ => luck.Next())];
        loadsFor = 4 + 3 * luck.NextDouble();

        // A rival's full deck has cards of one theme, which brings a bonus at the start.
        if (Deck is not [] && emptyPlaces is [])
            score = call.Catalogue.Config(
                $"GROUP_GRADE_THEME_BONUS_{(CardGrade)Math.Ceiling(Deck.Average(static card => card.Grade) - 0.5)}3");
    }

    public override bool Move(BattleRoom room, DateTimeOffset now)
    {
        double age = Age(now);
        while (plans.TryPeek(out _, out double due) && due <= age)
            plans.Dequeue()(room, now);
        if (room.StartAt is { } start)
            for (; next < Song.Notes.Length && Song.Notes[next].Second + JudgedAfter <= (now - start).TotalSeconds; next++)
                Hit(room, Song.Notes[next], now);
        if (Final is not null || age - reportedAt < ReportsEvery)
            return true;

        reportedAt = age;
        if (!HasLoaded)
            room.Loads(this, Math.Min(1, age / loadsFor));
        else if (now >= room.StartAt)
            room.Plays(this, (int)(score + 0.5), hasMissed);
        hasMissed = false;
        if (next == Song.Notes.Length)
            Final = new Tally(counts[0], counts[1], counts[2], counts[3], (int)(score + 0.5));
        return true;
    }

    public override void Attacked(ItemUse attack, DateTimeOffset now)
    {
        double lands = Age(now) + LandsAfter;
        if (luck.NextDouble() < 0.25 + 0.5 * skill)
            plans.Enqueue(RaiseShield, lands - 0.5 - 1.5 * luck.NextDouble());
        plans.Enqueue((room, then) =>
        {
            if (lands < shieldedUntil)
                room.Uses(this, new ItemUse(0, BattleItem.Shield, 0, ItemUse.Blocked), then);
            else
                troubledUntil = lands + Song.Rules.Seconds(attack.Code, attack.Level);
        }, lands);
    }

    double Age(DateTimeOffset now) => (now - matchedAt).TotalSeconds;

    void RaiseShield(BattleRoom room, DateTimeOffset now)
    {
        if (shields == 0 || Age(now) < shieldedUntil)
            return;

        shields--;
        shieldedUntil = Age(now) + Song.Rules.Seconds(BattleItem.Shield, 0);
        room.Uses(this, new ItemUse(0, BattleItem.Shield, 0, ItemUse.Used), now);
    }

    void Hit(BattleRoom room, ChartNote note, DateTimeOffset now)
    {
        Judgement judgement = Judge(isTroubled: Age(now) < troubledUntil);
        if (held is [var item, ..] && note.IsSingle && note.Second >= fallsAt)
        {
            // An item passes if its note is missed, or if the rival lets it go. The note then counts as super perfect.
            bool passes = judgement == Judgement.Miss || (item.Level == 0 && luck.NextDouble() < 0.3 * skill);
            held.RemoveAt(0);
            if (!passes)
                room.Uses(this, item, now);
            else if (item.Level == 0)
                held.Add(item with { Level = 1 });
            if (passes)
                judgement = Judgement.SuperPerfect;
            fallsAt = note.Second + FallsFor;
        }

        counts[(int)judgement]++;
        score += Song.Score(note, judgement, order);
        hasMissed |= judgement == Judgement.Miss;
        if (held.Count == Slots || (gauge += Song.Rules.GaugePoints(judgement)) < Song.Rules.PointsForAnItem)
            return;

        if (held is [])
            fallsAt = note.Second + FallsFor;
        int index = earned++ % Items.Length;
        gauge -= Song.Rules.PointsForAnItem;
        held.Add(new ItemUse(index, Items[index], 0, ItemUse.Used));
    }

    Judgement Judge(bool isTroubled)
    {
        if (isTroubled && luck.NextDouble() < 0.3 - 0.2 * skill)
            return Judgement.Miss;

        double draw = Math.Pow(luck.NextDouble(), mood);
        Judgement judgement = Judgement.Miss;
        while (judgement < Judgement.SuperPerfect && draw >= form[(int)judgement])
            draw -= form[(int)judgement++];
        return judgement;
    }
}
