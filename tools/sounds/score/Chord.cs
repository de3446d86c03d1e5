namespace Glimmerix.Sounds;

/// <summary>A chord such as Bbmaj9 or C13/Bb.</summary>
/// <param name="Root">The pitch class of its root: 0 is C, 11 is B.</param>
/// <param name="Colour">The pitch classes that make it that chord, its root last.</param>
/// <param name="Bass">The pitch class of its lowest note.</param>
sealed record Chord(int Root, int[] Colour, int Bass)
{
    // Semitones above the root; what the ear needs most comes first.
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [4, 7, 0],
        ["add9"] = [4, 2, 7, 0],
        ["6"] = [4, 9, 7, 0],
        ["69"] = [4, 9, 2, 7],
        ["maj7"] = [4, 11, 7, 0],
        ["maj9"] = [4, 11, 2, 7],
        ["7"] = [4, 10, 7, 0],
        ["9"] = [4, 10, 2, 7],
        ["13"] = [4, 10, 9, 2],
        ["7b9"] = [4, 10, 1, 7],
        ["sus4"] = [5, 7, 0],
        ["9sus4"] = [5, 10, 2, 7],
        ["m"] = [3, 7, 0],
        ["m6"] = [3, 9, 7, 0],
        ["m7"] = [3, 10, 7, 0],
        ["m9"] = [3, 10, 2, 7],
        ["m7b5"] = [3, 10, 6, 0],
        ["dim7"] = [3, 9, 6, 0],
        ["aug"] = [4, 8, 0],
    };

    public int Fifth => (Root + new[] { 7, 6, 8 }.FirstOrDefault(step => Colour.Contains((Root + step) % 12), 7)) % 12;

    public static Chord Parse(string text)
    {
        string[] parts = text.Split('/');
        int nameLength = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        int root = Pitch.ParseClass(parts[0][..nameLength]);
        if (!kinds.TryGetValue(parts[0][nameLength..], out int[]? kind))
            throw new FormatException(
                $"\"{text}\" is no chord that is known here. Known after the root are: {string.Join(' ', kinds.Keys)}.");

        return new Chord(root, [.. kind.Select(step => (root + step) % 12)], parts.Length > 1 ? Pitch.ParseClass(parts[1]) : root);
    }
}

/// <summary>Pitches in semitones; 60 is C4, 69 the A of 440 Hz.</summary>
static class Pitch
{
    const string Steps = "C D EF G A B";

    public static int ParseClass(string name) => (AboveC(name) + 12) % 12;

    /// <summary>Semitones above the C of its octave: -1 for Cb, 12 for B#.</summary>
    static int AboveC(string name)
    {
        int step = name.Length > 0 && name[0] != ' ' ? Steps.IndexOf(name[0]) : -1;
        return step < 0 || name.Length > 2 ? throw new FormatException($"\"{name}\" is no note.") : name[1..] switch
        {
            "" => step,
            "#" => step + 1,
            "b" => step - 1,
            _ => throw new FormatException($"\"{name}\" is no note."),
        };
    }

    /// <summary>A note with its octave: Bb4.</summary>
    public static int Parse(string text)
    {
        if (text.Length < 2 || !char.IsAsciiDigit(text[^1]))
            throw new FormatException($"\"{text}\" is no note with its octave, such as Bb4.");

        return 12 * (text[^1] - '0' + 1) + AboveC(text[..^1]);
    }

    /// <summary>The octave of a pitch class that lies nearest to a pitch.</summary>
    public static int Near(int pitchClass, double pitch) => pitchClass + 12 * (int)Math.Round((pitch - pitchClass) / 12);
}
