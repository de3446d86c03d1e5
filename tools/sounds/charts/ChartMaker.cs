namespace Glimmerix.Sounds;

/// <summary>
/// Writes a chart from the notes of a song. Of the tune it asks the same everywhere. Then it adds rhythm: the fuller the band of a
/// section, the busier the hands. Nothing is left to chance.
/// </summary>
sealed class ChartMaker
{
    const double FirstSecond = 4;

    readonly Song song;
    readonly Timeline timeline;
    readonly Difficulty difficulty;
    readonly Cue[] cues;

    ChartMaker(Song song, Difficulty difficulty)
    {
        (this.song, this.difficulty, timeline) = (song, difficulty, new Timeline(song));
        double firstBar = Math.Ceiling(timeline.TickAt(FirstSecond) / Timeline.TicksPerBar - 1e-9) * Timeline.TicksPerBar;
        cues = [.. new Listener(song, timeline).Cues.Where(cue => cue.Second >= timeline.SecondOf(firstBar)).OrderBy(cue => cue.Second)];
    }

    double Notes => difficulty.Notes * song.Density;

    /// <summary>Makes the chart whose number of notes comes nearest to what it should be.</summary>
    public static Chart Make(Song song, Difficulty difficulty)
    {
        const int Trials = 14;
        var maker = new ChartMaker(song, difficulty);
        var charts = new List<Chart>();
        double slow = 0, quick = 16;
        while (charts.Count < Trials)
        {
            double pace = (slow + quick) / 2;
            charts.Add(maker.Write(pace));
            (slow, quick) = charts[^1].Notes < maker.Notes ? (pace, quick) : (slow, pace);
        }

        return charts.MinBy(chart => Math.Abs(chart.Notes - maker.Notes))!;
    }

    /// <param name="pace">How many presses a second a section of middling fullness asks for.</param>
    Chart Write(double pace)
    {
        // Whoever plays it ends with the song.
        Cue last = cues.OrderBy(cue => cue.Second).ThenBy(cue => cue.Weight).Last();
        List<Cue> tune = Tune(last);
        var hands = new Hands(song, timeline, difficulty, [.. tune, .. cues.Where(cue => cue.Role == Role.Counter)]);
        hands.Sing(tune);
        if (last.Role != Role.Tune)
            hands.Strike(last);

        Cue[] beside = Beside(tune);
        int fullest = song.Form.Max(section => section.Parts.Count);
        foreach ((Section section, int start) in song.Places)
        {
            double from = Math.Max(SecondOf(start), cues[0].Second), to = SecondOf(start + section.Beats);
            double presses = pace * (to - from) * (0.5 + 0.7 * section.Parts.Count / fullest);
            // What was pressed when it came before is pressed again, and toms are always answered; so is the second voice on HARD. The
            // rest fills up.
            ILookup<bool, Cue> others = beside.Where(cue => cue.Start == start).ToLookup(cue =>
                cue.Role == Role.Fill || (cue.Role == Role.Counter && difficulty.Flourishes) || hands.Knows(cue));
            foreach (Cue cue in others[true].OrderBy(cue => cue.Role))
                hands.Accompany(cue);
            foreach (Cue[] alike in Alike(others[false]))
            {
                if (hands.Played.Count(move => move.First.Second >= from && move.First.Second < to) + alike.Length / 2 > presses)
                    break;
                Array.ForEach(alike, hands.Accompany);
            }
        }

        return new Chart(song, timeline, difficulty, [.. hands.Played.OrderBy(move => move.First.Tick).ThenBy(move => move.First.Channel)]);
    }

    /// <summary>As much of the tune as has room, the heaviest notes first, and in any case the last cue if it is sung.</summary>
    List<Cue> Tune(Cue last)
    {
        List<Cue> tune = last.Role == Role.Tune ? [last] : [];
        foreach (Cue[] alike in Alike(cues.Where(cue => cue.Role == Role.Tune)))
        {
            if (NotesOf(tune) + NotesOf(alike) / 2 > Notes * difficulty.TuneShare)
                break;
            tune.AddRange(alike.Where(cue => tune.TrueForAll(other => Math.Abs(other.Second - cue.Second) >= difficulty.Gap)));
        }

        return tune;
    }

    /// <summary>
    /// What else may be asked for. While a note is sung that was left out, nothing is: whoever plays by ear presses when it begins, and
    /// would be early.
    /// </summary>
    Cue[] Beside(List<Cue> tune)
    {
        Cue[] leftOut = [.. cues.Where(cue => cue.Role == Role.Tune).Except(tune)];
        return [.. cues.Where(cue => cue.Role != Role.Tune && !Array.Exists(leftOut, cue.IsWithin))];
    }

    double NotesOf(IEnumerable<Cue> cues) => cues.Sum(cue => cue.Seconds >= difficulty.HoldFrom ? 2 : 1);

    /// <summary>The heaviest first. What weighs the same is asked for together or not at all, so that bars stay alike.</summary>
    static IEnumerable<Cue[]> Alike(IEnumerable<Cue> cues) =>
        cues.GroupBy(cue => Math.Round(cue.Weight, 3)).OrderByDescending(alike => alike.Key).Select(alike => alike.ToArray());

    double SecondOf(double beat) => timeline.SecondOf(song.TickOf(beat));
}
