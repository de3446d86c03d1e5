namespace Glimmerix.Sounds;

/// <summary>Something that the band plays and that a note may be written for.</summary>
/// <param name="Start">The beat of the song on which its section begins.</param>
/// <param name="Beat">Counted from the section's start.</param>
/// <param name="Pitch">None for a stroke of the rhythm section.</param>
/// <param name="Weight">How much a player would miss it. The same bar weighs the same wherever it comes again.</param>
sealed record Cue(Section Section, int Start, double Beat, double Beats, int? Pitch, double Weight)
{
    public int Bar => (int)(Beat / Song.BeatsPerBar);

    public static IEnumerable<Cue> All(Song song)
    {
        int fullest = song.Form.Max(section => section.Parts.Count);
        return song.Places.Where(place => place.Section.Moves != Moves.None)
            .SelectMany(place => In(song, place.Section, place.Beat, energy: 1.5 * place.Section.Parts.Count / fullest));
    }

    static IEnumerable<Cue> In(Song song, Section section, int start, double energy)
    {
        List<MelodyNote> melody = section.Melody;
        foreach ((int i, MelodyNote note) in melody.Index().Where(note => note.Item.Pitch != null))
        {
            double opening = i == 0 || melody[i - 1].Pitch == null ? 1.5 : 0;
            double weight = 5 + Stress(note.Beat) + 1.6 * Math.Min(note.Beats, 3) + opening + energy;
            yield return new Cue(section, start, note.Beat, note.Beats, note.Pitch, weight);
        }

        // What is hardly heard is worth no press.
        IEnumerable<(double Beat, double Force)> strokes = section.Parts.SelectMany(song.FiguresOf).Where(figure => figure.Level > -13)
            .SelectMany(figure => figure.Strokes(section).Select(stroke => (stroke.Beat, Force: Force(figure, stroke))));
        foreach (IGrouping<double, (double Beat, double Force)> together in strokes.GroupBy(stroke => stroke.Beat))
        {
            // Doubling a note of the melody is worth less than filling one of its rests.
            (double beat, double force) = together.MaxBy(stroke => stroke.Force);
            bool isDouble = melody.Exists(note => note.Beat == beat && note.Pitch != null);
            bool isInRest = !melody.Exists(note => note.Pitch != null && note.Beat <= beat && beat < note.Beat + note.Beats);
            double weight = force + Stress(beat) + energy + (isDouble ? -1.5 : isInRest ? 3 : 0.5);
            yield return new Cue(section, start, beat, 0, null, weight);
        }
    }

    static double Force(Figure figure, Figure.Stroke stroke) =>
        (figure.IsDrum && figure.Level > -10 ? 2 : figure.Level > -10 ? 0.5 : -1) - (stroke.Sign == 'o' ? 1.5 : 0);

    /// <summary>Every place in two bars has a slightly different weight, so that a chart can be thinned note by note.</summary>
    static double Stress(double beat) =>
        (beat % 4 == 0 ? 3 : beat % 2 == 0 ? 2.3 : beat % 1 == 0 ? 1.8 : beat % 0.5 == 0 ? 0.6 : -1) - beat % 8 / 20;
}
