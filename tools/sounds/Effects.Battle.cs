/*
 * Renders the sounds of a battle and writes each into an .ogg file named after it. MakeBattle
 * joins the pairs from Attacks, which are built from a table of figures, with those from Cues,
 * which are written out singly. Each Effect then goes through the same Make as the game's other
 * sounds, so level, room and trimming follow the same rules.
 */
namespace Glimmerix.Sounds;

/// <summary>
/// The sounds of a battle, which the server hands out. They have no words, so all languages share them. An attack is known by its
/// figure: bells play it when it goes out, and low keys after a knock when it comes in.
/// </summary>
static partial class Effects
{
    /// <summary>
    /// The root is the repository's folder. Existing files are overwritten, but one whose name was
    /// dropped here stays.
    /// </summary>
    public static void MakeBattle(string root)
    {
        // Does nothing if the folder is already there.
        string folder = Directory.CreateDirectory(Path.Combine(root, "src", "server", "content", "battle")).FullName;
        foreach ((string name, Effect effect) in Attacks().Concat(Cues()))
            File.WriteAllBytes(Path.Combine(folder, name + ".ogg"), Make(effect));
    }

    /// <summary>
    /// Each figure gives two sounds, such as send-bomb and receive-bomb. Low holds the notes of
    /// High two octaves down, F5 F5 C6 becoming F3 F3 C4, so both are heard as the same attack.
    /// Keep them in step when changing one.
    /// </summary>
    static IEnumerable<KeyValuePair<string, Effect>> Attacks()
    {
        (string Name, string High, string Low, double Every)[] figures =
        [
            ("speed-up", "F5 A5 C6 F6", "F3 A3 C4 F4", 0.05), ("speed-down", "F6 C6 A5", "F4 C4 A3", 0.14),
            ("fade-out", "C6 D6 C6 A5", "C4 D4 C4 A3", 0.08), ("bomb", "F5 F5 C6", "F3 F3 C4", 0.09), ("shield", "C5 G5", "C3 G3", 0.07),
        ];
        foreach ((string name, string high, string low, double every) in figures)
        {
            yield return new($"send-{name}", new(-9, [Wind(0.3, 2800, 0.15), .. Run("bells", high, every)]));
            // The knocks start at 0 and 0.09 and last 0.1 each, so they are over at 0.19, just
            // before the keys set in at 0.2.
            yield return new($"receive-{name}", new(-9, [.. Run("rim", "C6 C6", every: 0.09), .. Run("keys", low, every, start: 0.2)]));
        }
    }

    /// <summary>
    /// The keys become file names. They share no name with Attacks, whose names begin with send- or
    /// receive-, so neither overwrites the other's files.
    /// </summary>
    static Dictionary<string, Effect> Cues() => new()
    {
        ["speed-up"] = new(-10, [Wind(0.5, 3400, 0.3), .. Run("wood", "C5 D5 F5 G5 A5 C6", every: 0.035)]),
        ["speed-down"] = new(-10, [Wind(0.7, 900, 0.3), .. Run("wood", "A4 F4 C4", every: 0.17)]),
        ["fade-out"] = new(-11, [Wind(0.9, 1500, 0.3), .. Chord("pad", "D4 F4 A4", 0, 0.6)]),
        ["shield"] = new(-10, [.. Chord("choir", "F4 C5 G5", 0, 0.5), Hit("bells", "C6", 0.1)]),
        ["bomb"] = new(-10, [Wind(0.5, 5200, 0.25), .. Run("wood", "D5 D5 D5", every: 0.12)]),
        ["bomb-touch"] = new(-7, [Hit("kick", "F2", velocity: 0.9), Hit("clap", "C5", velocity: 0.6), Wind(0.4, 500, 0.4)]),
        ["level-up"] = new(-10, [.. Run("bells", "C6 D6 F6 A6", every: 0.05)]),
        ["count"] = new(-12, [Hit("bells", "F5"), Hit("wood", "F5")]),
        ["finish"] = new(-8, [.. Run("clap", "C5 C5", every: 0.14), .. Chord("keys", "F3 C4 A4", 0.3, 0.9), Crowd(1.6, 0.3)]),
        ["win"] = new(-8, [.. Run("bells", "C5 F5 A5 C6 F6", every: 0.09), .. Chord("choir", "F4 A4 C5", 0.36, 1.3), Crowd(2.2, 0.35)]),
        ["lose"] = new(-10, [.. Run("keys", "C5 A4 G4 F4", every: 0.22, velocity: 0.35), .. Chord("pad", "D3 A3 F4", 0.6, 0.9)]),
        ["draw"] = new(-10, [.. Run("bells", "A5 G5 A5", every: 0.16), .. Chord("keys", "C4 G4 D5", 0.32, 0.9)]),
    };
}
