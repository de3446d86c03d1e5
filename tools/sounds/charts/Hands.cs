namespace Glimmerix.Sounds;

/// <summary>
/// Finds lanes for what a chart asks for: low notes to the left, high ones to the right, long ones held. The hand that is free takes the
/// rhythm. What comes again is found under the same fingers.
/// </summary>
/// <param name="sung">The notes of all voices that may be asked for.</param>
sealed partial class Hands(Song song, Timeline timeline, Difficulty difficulty, Cue[] sung)
{
    // In seconds. A finger lifts so long before the next note, and a mouse that may have to go to any lane.
    const double ShortestHold = 0.51, Lift = 0.17, AnyLane = 0.6;

    // In seconds. Within these, no stroke comes to a finger again, to a hand that runs already, or to the one that is free beside a hold.
    const double Repeat = 0.3, Relief = 0.45, BesideHold = 0.22;

    readonly List<Move> moves = [];

    /// <summary>Where each cue was pressed when it came first, by its memory.</summary>
    readonly Dictionary<string, int> places = [];

    public IReadOnlyList<Move> Played => moves;

    /// <summary>
    /// Long notes choose first, and the melody before who answers it, so that they return to their lanes whatever leads to them. At last
    /// the long ones may slide.
    /// </summary>
    public void Sing(List<Cue> tune)
    {
        foreach (Cue cue in tune.OrderByDescending(cue => cue.Seconds >= difficulty.HoldFrom)
            .ThenByDescending(cue => cue.Voice == cue.Section.Melody).ThenBy(cue => cue.Second))
            Sing(cue);
        holds.ForEach(Bend);
    }

    /// <summary>Whether it was pressed when it came before.</summary>
    public bool Knows(Cue cue) => places.ContainsKey(cue.Memory);

    /// <summary>Adds what is heard beside the tune, if a hand is free.</summary>
    public void Accompany(Cue cue)
    {
        // Two hands may press at once, but not one shortly after the other.
        IEnumerable<double> gaps = moves.Select(move => Math.Abs(move.First.Second - cue.Second));
        if (gaps.Any(gap => gap < difficulty.Gap && (gap > 0 || difficulty.Hands == 1)))
            return;

        if (cue.Role == Role.Counter)
            Sing(cue);
        else
            Strike(cue);
    }

    void Sing(Cue cue)
    {
        int wish = places.TryGetValue(cue.Memory, out int place) ? place : PlaceOf(cue);
        double beats = BeatsHeld(cue);
        Move[] ways = beats == 0
            ? []
            : [.. Around(wish).Take(4).Select(channel => new Move(PointAt(cue, 0, channel), PointAt(cue, beats, channel)))];
        if (cue.IsInLastOf(difficulty.TwinBars) && cue.Beats >= 2 && IsAlone(cue)
            && Array.Find(ways, way => Fits(way) && way.Mirrored().Fits([.. moves, way], 2)) is { } hold)
        {
            Move twin = hold.Mirrored();
            moves.AddRange(hold, twin);
            holds.Add(new Hold(cue, beats, hold, twin));
            places.TryAdd(cue.Memory, hold.First.Channel);
        }
        else if (Add(cue, [.. ways, .. Taps(cue, wish)]) is { IsRun: true } run)
        {
            holds.Add(new Hold(cue, beats, run, null));
        }
    }

    /// <summary>The channel for a note that comes for the first time: by its height, and away from the note before.</summary>
    int PlaceOf(Cue cue)
    {
        // While one hand holds, the other has its own lanes; so has a second voice beside the melody.
        Cue? melody = cue.Role != Role.Counter ? null
            : sung.Where(other => other.Role == Role.Tune && other.Second < cue.Second).MaxBy(other => other.Second);
        Move? busy = moves.Find(move => move.First.Second == melody?.Second
            || (move.First.Second < cue.Second && move.Last.Second > cue.Second));
        int first = busy?.IsOnRight == false ? Move.Middle + difficulty.Step : 0;
        int last = busy?.IsOnRight == true ? Move.Middle - difficulty.Step : 2 * Move.Middle;
        int wish = first + (int)Math.Round(cue.Height!.Value * (last - first) / difficulty.Step) * difficulty.Step;
        Cue? before = sung.Where(other => other.Start == cue.Start && other.Second < cue.Second).MaxBy(other => other.Second);
        if (before == null || moves.Find(move => move.First.Second == before.Second)?.First.Channel != wish)
            return wish;

        // Another pitch takes another lane; a quick repeat changes hands.
        if (before.Pitch != cue.Pitch)
            return wish + Math.Sign(cue.Pitch!.Value - before.Pitch!.Value) * difficulty.Step;
        return cue.Second - before.Second >= Repeat ? wish : wish == Move.Middle ? wish + 2 : 2 * Move.Middle - wish;
    }

    /// <summary>Whether no other voice needs a hand until it has ended.</summary>
    bool IsAlone(Cue cue) => !Array.Exists(sung, other => other.Start == cue.Start && other.Voice != cue.Voice
        && other.Second >= cue.Second && other.Second < cue.Second + cue.Seconds + Lift);

    /// <summary>For how many beats a note is held; 0 if it is only tapped.</summary>
    double BeatsHeld(Cue cue)
    {
        if (cue.Section.Moves == Moves.Taps || cue.Seconds < difficulty.HoldFrom)
            return 0;

        double next = sung.Where(other => (other.Voice == cue.Voice || other.Voice == other.Section.Melody) && other.Second > cue.Second)
            .Min(other => (double?)other.Second) ?? double.MaxValue;
        // The finger lifts in time for the next note; the mouse in time for any lane, or at least for the nearest.
        double[] lifts = difficulty.Hands == 1 ? [AnyLane, difficulty.Gap] : [Lift];
        foreach (double lift in lifts)
        {
            double beats = cue.Beats;
            while (beats > 0 && next - PointAt(cue, beats, 0).Second < lift)
                beats -= 0.5;
            if (PointAt(cue, beats, 0).Second - cue.Second >= ShortestHold)
                return beats;
        }

        return 0;
    }

    /// <summary>Strikes where it was struck before, or with the hand that has less to do.</summary>
    public void Strike(Cue cue)
    {
        var probe = new Move(PointAt(cue, 0, Move.Middle));
        Move? nearest = moves.Where(move => move.GapTo(probe) < 1).MinBy(move => move.GapTo(probe));
        // While one hand holds, the other needs more time.
        if (nearest?.GapTo(probe) < 0 && moves.Exists(move => move.GapTo(probe) is > 0 and < BesideHold))
            return;

        bool isLeft = nearest == null || nearest.Last.Channel == Move.Middle ? cue.Bar % 2 == 0 : nearest.Last.Channel > Move.Middle;
        int wish = cue.Role == Role.Stroke && cue.Second >= finale ? RunTo(cue)
            : places.TryGetValue(cue.Memory, out int place) ? place : PlaceOf(cue, isLeft);
        Add(cue, Taps(cue, wish).Where(tap => !Repeats(tap) && !Hurries(tap)));
    }

    /// <summary>Whether a tap hammers with the finger of a neighbour. Only what is sung may ask for that.</summary>
    bool Repeats(Move tap) =>
        moves.Exists(move => move.GapTo(tap) < Repeat && move.Points.Any(point => Move.SharesFinger(point.Channel, tap.First.Channel)));

    /// <summary>Whether a tap would keep one hand running with no help from the other.</summary>
    bool Hurries(Move tap) => moves.Count(move => move.GapTo(tap) < Relief && move.Side == tap.Side) >= 3;

    /// <summary>
    /// From the second chorus on, strokes no longer return to their places: they run over the lanes, from the far side towards the last
    /// note that was sung, and to and fro.
    /// </summary>
    int RunTo(Cue cue)
    {
        Cue? last = sung.Where(other => other.Start == cue.Start && other.Second < cue.Second).MaxBy(other => other.Second);
        Move? note = moves.Find(move => move.First.Second == last?.Second);
        // Each eighth since then takes it one of seven lanes further from the edge.
        int way = (int)Math.Round((cue.Beat - (last?.Beat ?? 0)) * 4);
        // While one hand holds, the run stays with the other.
        int width = note?.Last.Second > cue.Second ? 4 : 2 * Move.Middle;
        int channel = width - Math.Abs(width - way % (2 * width));
        return note?.IsOnRight != false ? channel : 2 * Move.Middle - channel;
    }

    /// <summary>
    /// The channel on which a hand strikes what comes for the first time: toms and chords by their height, for others the first beat
    /// outside and the backbeat inside.
    /// </summary>
    static int PlaceOf(Cue cue, bool isLeft)
    {
        int inwards = cue.Height is { } height
            ? (int)Math.Round(4 * (isLeft ? height : 1 - height))
            : (cue.Beat % 4) switch { 0 => 0, 2 => 2, 1 or 3 => 4, < 2 => 3, _ => 1 };
        return isLeft ? inwards : 2 * Move.Middle - inwards;
    }

    Move? Add(Cue cue, IEnumerable<Move> ways)
    {
        Move? move = ways.FirstOrDefault(Fits);
        if (move != null)
        {
            moves.Add(move);
            places.TryAdd(cue.Memory, move.First.Channel);
        }

        return move;
    }

    bool Fits(Move move) => move.Fits(moves, difficulty.Hands);

    IEnumerable<Move> Taps(Cue cue, int wish) => Around(wish).Select(channel => new Move(PointAt(cue, 0, channel)));

    /// <summary>The channels of all lanes, the nearest first.</summary>
    IEnumerable<int> Around(int channel) =>
        Enumerable.Range(0, difficulty.Lanes).Select(lane => lane * difficulty.Step).OrderBy(other => Math.Abs(other - Reflect(channel)));

    static int Reflect(int channel) => 2 * Move.Middle - Math.Abs(2 * Move.Middle - Math.Abs(channel));

    Point PointAt(Cue cue, double beatsLater, int channel)
    {
        int tick = song.TickOf(cue.Start + cue.Beat + beatsLater);
        return new Point(tick, timeline.SecondOf(tick), channel);
    }
}
