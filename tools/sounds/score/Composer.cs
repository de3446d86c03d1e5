namespace Glimmerix.Sounds;

/// <summary>
/// Makes up a melody over given chords. It speaks in phrases: a figure of two bars, its answer, something new,
/// and the figure again, coming to rest. Long and strong notes belong to the chord, the others lead from one to the next.
/// </summary>
sealed class Composer(int key, Random random)
{
    const int Lowest = 67, Highest = 82;
    const int PhraseBars = 2;
    static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    // The lengths of a bar's notes in eighths; a rest is below 0.
    static readonly int[][] openings = [[3, 1, 4], [2, 1, 1, 4], [3, 3, 2], [-1, 1, 2, 3, 1], [1, 1, 2, 4], [2, 3, 3]];
    static readonly int[][] answers = [[2, 2, 4], [3, 1, 2, 2], [1, 2, 1, 4], [-2, 1, 1, 4], [2, 6], [1, 1, 1, 1, 4]];
    static readonly int[][] endings = [[2, 6], [3, 5], [1, 1, 6], [4, 4]];

    public List<MelodyNote> Compose(Section section)
    {
        int[][] figure = [Choose(openings), Choose(answers)], contrast = [Choose(openings), Choose(answers)];
        var melody = new List<MelodyNote>();
        double pitch = 72;
        for (int bar = 0; bar < section.Bars; bar++)
        {
            int phrase = bar / PhraseBars % 4;
            bool isLast = bar == section.Bars - 1;
            int[] rhythm = isLast ? Choose(endings) : (phrase == 2 ? contrast : figure)[bar % PhraseBars];

            double beat = bar * Song.BeatsPerBar;
            foreach (int eighths in rhythm)
            {
                double beats = Math.Abs(eighths) / 2.0;
                int? next = eighths < 0 ? null : Step(section, beat, beats, pitch, Height((double)bar / section.Bars));
                pitch = next ?? pitch;
                melody.Add(new MelodyNote(beat, beats, next));
                beat += beats;
            }
        }

        return melody;
    }

    /// <summary>Where the melody wants to be: it climbs through most of a section and comes down at the end.</summary>
    static double Height(double share) => Lowest + 4 + 9 * Math.Sin(Math.PI * Math.Pow(share, 1.3));

    int Step(Section section, double beat, double beats, double from, double goal)
    {
        bool isStrong = beats >= 1 || beat % 2 == 0;
        int[] allowed = isStrong ? section.ChordAt(beat).Colour : [.. scale.Select(step => (key + step) % 12)];
        double wish = from + Math.Sign(goal - from) * (isStrong ? 2.5 : 1.7) + (random.NextDouble() - 0.5) * 3;
        return Enumerable.Range(Lowest, Highest - Lowest + 1)
            .Where(pitch => allowed.Contains(pitch % 12))
            .MinBy(pitch => Math.Abs(pitch - wish) + (pitch == from ? 1.5 : 0));
    }

    int[] Choose(int[][] rhythms) => rhythms[random.Next(rhythms.Length)];
}
