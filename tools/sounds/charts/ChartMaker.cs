namespace Glimmerix.Sounds;

/// <summary>
/// Writes a chart from the notes of a song. The melody comes first: low notes to the left, high ones to the right, long ones held.
/// The hand that is free then takes the drums. Nothing is left to chance, so what the music repeats, the chart repeats.
/// </summary>
sealed class ChartMaker
{
    // In seconds.
    const double FirstNote = 4, ShortestRun = 0.51, ShortestStep = 0.26, Repeat = 0.3;

    readonly Song song;
    readonly Timeline timeline;
    readonly Difficulty difficulty;
    readonly List<Move> moves = [];

    ChartMaker(Song song, Timeline timeline, Difficulty difficulty) =>
        (this.song, this.timeline, this.difficulty) = (song, timeline, difficulty);

    /// <summary>Leaves out the least important cues, until the chart has about the number of notes that it should have.</summary>
    public static Chart Make(Song song, Difficulty difficulty)
    {
        var timeline = new Timeline(song);
        double firstBar = Math.Ceiling(timeline.TickAt(FirstNote) / Timeline.TicksPerBar - 1e-9) * Timeline.TicksPerBar;
        Cue[] cues = [.. Cue.All(song).Where(cue => song.TickOf(cue.Start + cue.Beat) >= firstBar)];
        // Whoever plays it ends with the song.
        Cue last = cues.OrderBy(cue => cue.Start + cue.Beat).ThenBy(cue => cue.Weight).Last();
        return cues.Select(cue => cue.Weight).Distinct().AsParallel().AsOrdered()
            .Select(least => new ChartMaker(song, timeline, difficulty).Write(cues.Where(cue => cue.Weight >= least || cue == last)))
            .ToArray()
            .MinBy(chart => Math.Abs(chart.Notes - difficulty.Notes * song.Density))!;
    }

    Chart Write(IEnumerable<Cue> wanted)
    {
        Cue[] cues = [.. Thin(wanted).OrderBy(SecondOf)];
        Cue[] melody = [.. cues.Where(cue => cue.Pitch != null)];
        int channel = Move.Middle;
        for (int i = 0; i < melody.Length; i++)
            channel = Sing(melody[i], i > 0 ? melody[i - 1] : null, melody.ElementAtOrDefault(i + 1), channel);
        foreach (Cue cue in cues.Where(cue => cue.Pitch == null))
            Drum(cue);
        return new Chart(song, timeline, difficulty, [.. moves.OrderBy(move => move.First.Tick).ThenBy(move => move.First.Channel)]);
    }

    /// <summary>Of cues that follow each other too quickly, the heavier stays.</summary>
    List<Cue> Thin(IEnumerable<Cue> cues)
    {
        var kept = new List<(Cue Cue, double Second)>();
        foreach (Cue cue in cues.OrderByDescending(cue => cue.Pitch != null).ThenByDescending(cue => cue.Weight))
        {
            double second = SecondOf(cue);
            bool isLesson = cue.Section.Moves != Moves.All;
            if (!(isLesson && cue.Pitch == null) && kept.TrueForAll(other => Math.Abs(other.Second - second) >= difficulty.Gap
                || (other.Second == second && difficulty.Hands == 2)))
                kept.Add((cue, second));
        }

        return [.. kept.Select(one => one.Cue)];
    }

    /// <returns>The channel that the note begins on.</returns>
    int Sing(Cue cue, Cue? before, Cue? after, int last)
    {
        int[] pitches = [.. cue.Section.Melody.Select(note => note.Pitch).OfType<int>().Distinct().Order()];
        double height = pitches.Length == 1 ? 0.5 : Array.IndexOf(pitches, cue.Pitch!.Value) / (pitches.Length - 1.0);
        int wish = (int)Math.Round(height * (difficulty.Lanes - 1)) * difficulty.Step;
        if (before?.Start == cue.Start && wish == last)
        {
            // Another pitch takes another lane; a quick repeat changes hands.
            if (before.Pitch != cue.Pitch)
                wish += Math.Sign(cue.Pitch!.Value - before.Pitch!.Value) * difficulty.Step;
            else if (SecondOf(cue) - SecondOf(before) < Repeat)
                wish = wish == Move.Middle ? wish + 2 : 2 * Move.Middle - wish;
        }

        int heading = after?.Start == cue.Start && after.Pitch > cue.Pitch ? 1 : -1;
        bool closes =
            difficulty.TwinBars > 0 && (cue.Bar == cue.Section.Bars - 1 || cue.Bar % difficulty.TwinBars == difficulty.TwinBars - 1);
        Move[] runs = [.. Around(wish).Take(4).SelectMany(channel => Runs(cue, channel, heading, closes))];
        if (closes && cue.Beats >= 2 && runs.FirstOrDefault(run => Fits(run) && run.Mirrored().Fits([.. moves, run], 2)) is { } twin)
        {
            moves.AddRange(twin, twin.Mirrored());
            return twin.First.Channel;
        }

        return Add([.. runs, .. Around(wish).Select(channel => new Move(PointAt(cue, 0, channel)))])?.First.Channel ?? last;
    }

    /// <summary>The ways to hold a note, the best first. Most answering bars slide, towards the next note if there is room.</summary>
    IEnumerable<Move> Runs(Cue cue, int channel, int heading, bool closes)
    {
        double Seconds(double beats) => PointAt(cue, beats, 0).Second - SecondOf(cue);

        // The finger lifts in time for the next note.
        double beats = cue.Beats - 0.5;
        while (beats > 0 && Seconds(cue.Beats) - Seconds(beats) < Math.Max(difficulty.Gap, 0.2))
            beats -= 0.5;
        if (cue.Section.Moves == Moves.Taps || Seconds(cue.Beats) < difficulty.HoldFrom || Seconds(beats) < ShortestRun)
            yield break;

        Point start = PointAt(cue, 0, channel);
        if (cue.Section.Moves == Moves.Slides || (cue.Section.Moves == Moves.All && cue.Bar % 8 is 1 or 5 or 7))
        {
            double stride = difficulty.Flourishes && Seconds(0.5) >= ShortestStep && !song.Shuffles ? 0.5 : 1;
            int most = difficulty.Hands == 1 ? 1 : difficulty.Flourishes ? 3 : 2;
            for (int steps = Math.Min(most, (int)(beats / stride)); steps > 0; steps--)
                foreach (int way in new[] { heading, -heading }.Where(way => Stays(channel, channel + way * steps * difficulty.Step)))
                    yield return new Move([start, .. Enumerable.Range(1, steps).Select(step =>
                        PointAt(cue, beats - (steps - step) * Math.Floor(beats / steps / stride) * stride,
                            channel + way * step * difficulty.Step))]);
        }

        Point end = PointAt(cue, beats, channel);
        int outwards = channel < Move.Middle ? -1 : 1;
        if (difficulty.Flourishes && closes && Stays(channel, channel + outwards))
            yield return new Move(start, end, end with { Channel = channel + outwards });
        yield return new Move(start, end);
    }

    /// <summary>Whether a run stays on the track and, where both hands play, with its own.</summary>
    bool Stays(int from, int to) =>
        to is >= 0 and <= 2 * Move.Middle && (difficulty.Hands == 1 || (from - Move.Middle) * (to - Move.Middle) >= 0);

    /// <summary>The first beat lies outside and the backbeat inside, under the hand that has less to do.</summary>
    void Drum(Cue cue)
    {
        var probe = new Move(PointAt(cue, 0, Move.Middle));
        Move? nearest = moves.Where(move => move.GapTo(probe) < 1).MinBy(move => move.GapTo(probe));
        if (nearest?.GapTo(probe) < difficulty.Gap && difficulty.Hands == 1)
            return;

        bool isLeft = nearest == null || nearest.Last.Channel == Move.Middle ? cue.Bar % 2 == 0 : nearest.Last.Channel > Move.Middle;
        int left = (cue.Beat % 4) switch { 0 => 0, 2 => 2, 1 or 3 => 4, < 2 => 3, _ => 1 };
        Add(Around(isLeft ? left : 2 * Move.Middle - left).Select(channel => new Move(PointAt(cue, 0, channel))));
    }

    Move? Add(IEnumerable<Move> choices)
    {
        Move? move = choices.FirstOrDefault(Fits);
        if (move != null)
            moves.Add(move);
        return move;
    }

    bool Fits(Move move) => move.Fits(moves, difficulty.Hands);

    /// <summary>The channels of all lanes, the nearest first.</summary>
    IEnumerable<int> Around(int channel) =>
        Enumerable.Range(0, difficulty.Lanes).Select(lane => lane * difficulty.Step).OrderBy(other => Math.Abs(other - Reflect(channel)));

    static int Reflect(int channel) => 2 * Move.Middle - Math.Abs(2 * Move.Middle - Math.Abs(channel));

    double SecondOf(Cue cue) => PointAt(cue, 0, 0).Second;

    Point PointAt(Cue cue, double beatsLater, int channel)
    {
        int tick = song.TickOf(cue.Start + cue.Beat + beatsLater);
        return new Point(tick, timeline.SecondOf(tick), channel);
    }
}
