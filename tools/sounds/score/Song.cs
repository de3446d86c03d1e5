using System.Globalization;

namespace Glimmerix.Sounds;

/// <summary>A song as its description tells it. The README beside the program shows how one is written.</summary>
sealed class Song
{
    public const int BeatsPerBar = 4;

    public double Tempo { get; private set; } = 100;

    /// <summary>How late the off-beats come, as a share of a quarter.</summary>
    public double Swing { get; private set; }

    /// <summary>The loudness in LUFS.</summary>
    public double Level { get; private set; } = -16;

    public double RoomSeconds { get; private set; } = 1.4;

    /// <summary>The pitch class of the major scale that made-up melodies keep to.</summary>
    public int Key { get; private set; }
    public int Seed { get; private set; }
    public bool Loops { get; private set; }

    /// <summary>The sections in the order they are played.</summary>
    public IReadOnlyList<Section> Form { get; private set; } = [];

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
    public double TimeOf(double beat)
    {
        // Within every half beat the middle is late.
        double half = Math.Floor(beat * 2) / 2, rest = (beat - half) * 4;
        double late = rest < 1 ? rest * Swing : (2 - rest) * Swing;
        return (beat + late) * 60 / Tempo;
    }

    public static Song Parse(string text)
    {
        var song = new Song();
        var sections = new Dictionary<string, Section>();
        Section? section = null;
        int number = 0;
        foreach (string line in text.ReplaceLineEndings("\n").Split('\n'))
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
                    case "tempo": song.Tempo = Number(value); break;
                    case "swing": song.Swing = Number(value); break;
                    case "level": song.Level = Number(value); break;
                    case "room": song.RoomSeconds = Number(value); break;
                    case "key": song.Key = Pitch.ParseClass(value); break;
                    case "seed": song.Seed = (int)Number(value); break;
                    case "loops": song.Loops = true; break;
                    case "section": sections[value] = section = new Section(); break;
                    case "chords" when section != null: section.AddChords(value); break;
                    case "melody" when section != null: section.AddMelody(value); break;
                    case "play" when section != null: section.Parts = value.Split(' ', StringSplitOptions.RemoveEmptyEntries); break;
                    case "form": song.Form = [.. value.Split(' ').Select(name => sections[name])]; break;
                    default: throw new FormatException($"\"{words[0]}\" means nothing here.");
                }
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException)
            {
                throw new FormatException($"Line {number}: {e.Message}", e);
            }
        }

        return song.Form.Count > 0 ? song : throw new FormatException("The song has no form: a last line such as \"form A A B\".");
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
