namespace Glimmerix.Sounds;

/// <summary>Some bars of a song.</summary>
sealed class Section(string name)
{
    readonly List<(double Beat, Chord Chord)> chords = [];

    public string Name => name;

    /// <summary>None for the song's own.</summary>
    public double? Tempo { get; set; }

    /// <summary>Semitones by which it is played higher than written.</summary>
    public int Lift { get; set; }

    public Moves Moves { get; set; }
    public int Bars { get; private set; }
    public int Beats => Bars * Song.BeatsPerBar;

    /// <summary>The chords with the beat each begins on.</summary>
    public IReadOnlyList<(double Beat, Chord Chord)> Chords => chords;

    public List<MelodyNote> Melody { get; } = [];

    /// <summary>A second tune against the melody.</summary>
    public List<MelodyNote> Counter { get; } = [];

    public IReadOnlyList<string> Parts { get; set; } = [];

    /// <summary>The parts that are louder here than elsewhere, or softer, with the decibels.</summary>
    public Dictionary<string, double> Levels { get; } = [];

    public Chord ChordAt(double beat) => chords.Last(chord => chord.Beat <= beat).Chord;

    /// <summary>Whether a longer note of the melody lies a semitone above, in whichever octave: such a chord note is left out.</summary>
    public static bool Rubs(List<MelodyNote> melody, int pitch, double start, double end) =>
        melody.Any(note => note.Beat < end && note.Beat + note.Beats > start && note.Beats >= 1 && (note.Pitch - pitch) % 12 is 1 or -11);

    /// <summary>Takes over everything of another but its tempo, lift and moves.</summary>
    public void Copy(Section other)
    {
        chords.AddRange(other.chords);
        Melody.AddRange(other.Melody);
        Counter.AddRange(other.Counter);
        foreach ((string part, double level) in other.Levels)
            Levels[part] = level;
        (Bars, Parts) = (other.Bars, other.Parts);
    }

    /// <summary>Strokes stand between bars; the chords of a bar share it evenly.</summary>
    public void AddChords(string text)
    {
        foreach (string[] names in text.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            for (int i = 0; i < names.Length; i++)
                chords.Add((Beats + (double)i * Song.BeatsPerBar / names.Length, Chord.Parse(names[i])));
            Bars++;
        }
    }

    /// <summary>Notes such as Bb4:3, three eighths long; a dash rests. Bars are checked; a last note may reach into the next.</summary>
    /// <param name="voice">The melody or the counter, to which they are added.</param>
    public void AddNotes(List<MelodyNote> voice, string text)
    {
        const int EighthsPerBar = 2 * Song.BeatsPerBar;
        int bars = voice.Count == 0 ? 0 : (int)(voice[^1].Beat / Song.BeatsPerBar) + 1;
        double eighths = 0;
        string[] written = text.Split('|');
        foreach ((int i, string bar) in written.Index())
        {
            double last = 0;
            foreach (string word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                string[] parts = word.Split(':');
                last = parts.Length > 1 ? Song.Number(parts[1]) : 1;
                int? pitch = parts[0] == "-" ? null : Pitch.Parse(parts[0]);
                voice.Add(new MelodyNote(bars * Song.BeatsPerBar + eighths / 2.0, last / 2.0, pitch));
                eighths += last;
            }

            if (eighths < EighthsPerBar || eighths - last >= EighthsPerBar || (i == written.Length - 1 && eighths > EighthsPerBar))
                throw new FormatException($"The bar \"{bar.Trim()}\" ends after {eighths} eighths instead of {EighthsPerBar}.");
            eighths -= EighthsPerBar;
            bars++;
        }

        if (bars > Bars)
            throw new FormatException($"These notes need {bars} bars of chords above them, and there are {Bars}.");
    }
}

/// <summary>What the charts may ask for in a section. All but the first keep to the melody, for lessons.</summary>
enum Moves { All, None, Taps, Holds, Slides }

/// <param name="Pitch">None for a rest.</param>
readonly record struct MelodyNote(double Beat, double Beats, int? Pitch);
