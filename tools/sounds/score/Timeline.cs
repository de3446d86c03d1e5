namespace Glimmerix.Sounds;

/// <summary>Turns a chart's ticks into seconds and back, through every change of tempo. The chart begins a bar before its song.</summary>
sealed class Timeline
{
    public const int TicksPerBeat = 48, TicksPerBar = TicksPerBeat * Song.BeatsPerBar, SongStart = TicksPerBar;

    // The game draws a note on the whole tick nearest to this long after its own, and its sound is heard a little late.
    const double DrawnLate = 0.08, HeardLate = 0.018;

    readonly List<(int Tick, double Second, double Tempo)> changes = [];

    public Timeline(Song song)
    {
        changes.Add((0, 0, song.Form[0].Tempo ?? song.Tempo));
        foreach ((Section section, int beat) in song.Places)
        {
            int tick = SongStart + beat * TicksPerBeat;
            if ((section.Tempo ?? song.Tempo) is var tempo && tempo != changes[^1].Tempo)
                changes.Add((tick, SecondOf(tick), tempo));
        }
    }

    public IEnumerable<(int Tick, double Tempo)> Tempos => changes.Select(change => (change.Tick, change.Tempo));

    public double SecondOf(double tick)
    {
        (int start, double second, double tempo) = changes.FindLast(change => change.Tick <= tick);
        return second + (tick - start) * 60 / (tempo * TicksPerBeat);
    }

    public double TickAt(double second)
    {
        (int tick, double start, double tempo) = changes.FindLast(change => change.Second <= second);
        return tick + (second - start) * tempo * TicksPerBeat / 60;
    }

    /// <summary>Where a tick's sound belongs in the song's file, so that it is heard when the tick's note is drawn on the line.</summary>
    public double PlaceInFile(int tick) => SecondOf(Math.Round(TickAt(SecondOf(tick) + DrawnLate))) - SecondOf(SongStart) - HeardLate;
}
