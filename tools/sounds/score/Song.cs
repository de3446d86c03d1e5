using System.Globalization;

namespace Glimmerix.Sounds;

/// <summary>A song as its description tells it. The README beside the program shows how one is written.</summary>
sealed class Song
{
    public const int BeatsPerBar = 4;

    readonly Dictionary<string, List<Figure>> parts = [];

    public double Tempo { get; private set; } = 100;

    /// <summary>How late the off-beats come, as a share of a quarter.</summary>
    public double Swing { get; private set; }

    /// <summary>The second eighth of each beat comes on its last third.</summary>
    public bool Shuffles { get; private set; }

    /// <summary>How many notes its charts have, as a share of what is usual.</summary>
    public double Density { get; private set; } = 1;

    /// <summary>The loudness in LUFS.</summary>
    public double Level { get; private set; } = -16;

    public double RoomSeconds { get; private set; } = 1.4;

    /// <summary>The pitch class of the major scale on which the bass leads from chord to chord.</summary>
    public int Key { get; private set; }
    public bool Loops { get; private set; }

    /// <summary>The sections in the order they are played.</summary>
    public IReadOnlyList<Section> Form { get; private set; } = [];

    /// <summary>The form with the beat that each section begins on.</summary>
    public IEnumerable<(Section Section, int Beat)> Places =>
        Form.Select((section, i) => (section, Form.Take(i).Sum(before => before.Beats)));

    public int Beats => Form.Sum(section => section.Beats);
    public double Seconds => Beats * 60 / Tempo;

    /// <summary>Plays the song into an Ogg file.</summary>
    public byte[] Play()
    {
        (float[] left, float[] right) = Studio.Record(Arranger.Arrange(this), Seconds, RoomSeconds, Loops);
        Master.SetLoudness(Level, left, right);
        return OggWriter.Encode(left, right, Studio.Rate, quality: 0.2f, Loops);
    }

    /// <summary>When a beat is played, in seconds.</summary>
    public double TimeOf(double beat) => Swung(beat) * 60 / Tempo;

    /// <summary>Where a beat stands in the song's charts.</summary>
    public int TickOf(double beat) => Timeline.SongStart + (int)Math.Round(Swung(beat) * Timeline.TicksPerBeat);

    public IReadOnlyList<Figure> FiguresOf(string part) => Known(part, parts);

    double Swung(double beat)
    {
        if (Shuffles)
            return beat + (0.5 - Math.Abs(beat % 1 - 0.5)) / 3;

        // Within every half beat the middle is late.
        double half = Math.Floor(beat * 2) / 2, rest = (beat - half) * 4;
        double late = rest < 1 ? rest * Swing : (2 - rest) * Swing;
        return beat + late;
    }

    /// <param name="band">A file whose lines count as written before the song's own.</param>
    public static Song Read(string path, string? band = null)
    {
        var song = new Song();
        if (band != null)
            song.Parse(band);
        song.Parse(path);
        return song.Form.Count > 0 ? song : throw new FormatException($"{path} has no form: a last line such as \"form A A B\".");
    }

    void Parse(string path)
    {
        string[] taken = [.. parts.Keys];
        var sections = new Dictionary<string, Section>();
        Section? section = null;
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            string[] words = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || line.StartsWith('#'))
                continue;

            try
            {
                string value = words.Length > 1 ? words[1] : "";
                switch (words[0])
                {
                    case "tempo" when section != null: section.Tempo = Number(value); break;
                    case "tempo": Tempo = Number(value); break;
                    case "swing": Swing = Number(value); break;
                    case "level" when section != null: SetLevels(section, value.Split(' ', StringSplitOptions.RemoveEmptyEntries)); break;
                    case "level": Level = Number(value); break;
                    case "room": RoomSeconds = Number(value); break;
                    case "key": Key = Pitch.ParseClass(value); break;
                    case "loops": Loops = true; break;
                    case "shuffle": Shuffles = true; break;
                    case "density": Density = Number(value); break;
                    case "part": AddPart(value.Split(' ', StringSplitOptions.RemoveEmptyEntries), taken); break;
                    case "section": sections[value] = section = new Section(value); break;
                    case "like" when section != null: section.Copy(Known(value, sections)); break;
                    case "lift" when section != null: section.Lift = (int)Number(value); break;
                    case "moves" when section != null: section.Moves = Enum.Parse<Moves>(value, ignoreCase: true); break;
                    case "chords" when section != null: section.AddChords(value); break;
                    case "melody" when section != null: section.AddNotes(section.Melody, value); break;
                    case "counter" when section != null: section.AddNotes(section.Counter, value); break;
                    case "play" when section != null: section.Parts = Players(value); break;
                    case "form": Form = [.. value.Split(' ').Select(name => Known(name, sections)).Select(Filled)]; break;
                    default: throw new FormatException($"\"{words[0]}\" means nothing here.");
                }
            }
            catch (Exception e) when (e is FormatException or ArgumentException)
            {
                throw new FormatException($"{path}, line {number}: {e.Message}", e);
            }
        }
    }

    /// <param name="taken">The names of the band's parts: what has one of them would play beside the band's.</param>
    void AddPart(string[] words, string[] taken)
    {
        string name = words.FirstOrDefault("");
        if (taken.Contains(name))
            throw new FormatException($"The band has a part \"{name}\" already: give this one a name of its own.");
        parts[name] = [.. parts.GetValueOrDefault(name) ?? [], Figure.Parse([.. words.Skip(1)])];
    }

    static Section Filled(Section section) => section.Bars > 0
        ? section
        : throw new FormatException($"The section \"{section.Name}\" lasts as long as its chords, and has none.");

    /// <param name="words">Parts, each followed by its decibels.</param>
    void SetLevels(Section section, string[] words)
    {
        foreach (string[] pair in words.Chunk(2))
        {
            FiguresOf(pair[0]);
            section.Levels[pair[0]] = pair.Length > 1 ? Number(pair[1]) : throw new FormatException($"How loud is \"{pair[0]}\"?");
        }
    }

    string[] Players(string names)
    {
        string[] players = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Without a band, the arranger's players are meant.
        string[] known = parts.Count > 0 ? [.. parts.Keys] : Arranger.Players;
        return Array.Find(players, player => !known.Contains(player)) is { } stranger ? throw Unknown(stranger, known) : players;
    }

    static T Known<T>(string name, Dictionary<string, T> all) =>
        all.TryGetValue(name, out T? named) ? named : throw Unknown(name, all.Keys);

    static FormatException Unknown(string name, IEnumerable<string> known) =>
        new($"\"{name}\" is not known here. Known are: {string.Join(' ', known)}.");

    public static double Number(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
        ? number
        : throw new FormatException($"\"{text}\" is no number such as 3 or -0.5.");
}
