namespace Glimmerix.Sounds;

/// <summary>What one player plays, bar after bar: a row of sixteenths, or the melody. The README lists the signs.</summary>
/// <param name="Level">How loud it stands in the mix, in decibels; the lead has 0.</param>
sealed record Figure(string Sound, double Level, string Pattern)
{
    const int StepsPerBeat = 4, StepsPerBar = StepsPerBeat * Song.BeatsPerBar;
    const string Signs = "xoPRTFO123456-.", GuitarSigns = "P-.";

    public readonly record struct Stroke(double Beat, double Beats, char Sign);

    public bool IsMelody => Pattern is "melody" or "above" or "below" or "harmony" or "echo" or "counter";
    public bool IsLead => Pattern == "melody";
    public bool IsDrum => Drums.ByName.ContainsKey(Sound);
    public bool IsBass => !IsMelody && Pattern.Any(sign => sign is 'R');

    /// <summary>A line such as "piano -6 x--x --x- x--- ....".</summary>
    public static Figure Parse(string[] words)
    {
        if (words.Length < 3)
            throw new FormatException("A part needs a name, an instrument, a level and what it plays.");

        _ = Studio.Instrument(words[0]); // fails if there is none of this name
        var figure = new Figure(words[0], Song.Number(words[1]), string.Concat(words[2..]));
        string steps = figure.Pattern.TrimStart('<', '>');
        string signs = figure.Sound == "guitar" ? GuitarSigns : Signs;
        return figure.IsMelody || (steps.All(signs.Contains) && (steps.Length % StepsPerBar == 0 || StepsPerBar % steps.Length == 0))
            ? figure
            : throw new FormatException($"\"{figure.Pattern}\" does not fill bars of {StepsPerBar} of the signs {signs}");
    }

    public IEnumerable<Stroke> Strokes(Section section)
    {
        string steps = Pattern.TrimStart('<', '>');
        int all = section.Bars * StepsPerBar;
        (int from, int to) = Pattern[0] switch { '<' => (0, steps.Length), '>' => (all - steps.Length, all), _ => (0, all) };
        for (int step = from; step < to && !IsMelody; step++)
        {
            if (SignAt(step) is '.' or '-')
                continue;

            int length = 1;
            while (step + length < to && SignAt(step + length) == '-')
                length++;
            yield return new Stroke((double)step / StepsPerBeat, (double)length / StepsPerBeat, SignAt(step));
        }

        char SignAt(int step) => steps[(step - from) % steps.Length];
    }
}
