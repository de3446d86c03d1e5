/*
 * Describes each sound as a few placed notes and turns it into Ogg data on demand. The table is
 * filled once, with the notes that Hit, Run, Chord, Wind, Crowd and Count build; Make then takes
 * one entry through recording, levelling, trimming and encoding. Nothing rendered is kept, so each
 * call of Make does the whole work again. Times are in seconds from the start of the sound.
 */
namespace Glimmerix.Sounds;

/// <summary>
/// The game's short sounds. All are in F and made of the same woods and bells as the lobby's music,
/// so that a tap never clashes with what plays behind it.
/// </summary>
static partial class Effects
{
    /// <summary>
    /// One room for all effects; how much of it a note gets is set by its own Room.
    /// </summary>
    const double RoomSeconds = 0.9;

    /// <param name="Peak">The highest level in decibels. What is heard often is quiet.</param>
    readonly record struct Effect(double Peak, PlacedNote[] Notes);

    /// <summary>
    /// The key is the name that Make takes. A key written twice would not fail: the later entry
    /// would silently replace the earlier one. Levels are below zero, from -17 for sounds that
    /// repeat quickly up to -6.
    /// </summary>
    static readonly Dictionary<string, Effect> all = new()
    {
        // Pressing things.
        ["easy"] = new(-14, [Hit("wood", "F5", velocity: 0.5)]),
        ["cancel"] = new(-14, [.. Run("wood", "A4 F4", every: 0.065, velocity: 0.5)]),
        ["decide"] = new(-12, [.. Run("wood", "C5 F5", every: 0.07, velocity: 0.4), .. Run("bells", "C5 F5", every: 0.07, velocity: 0.3)]),
        ["select_fail"] = new(-14, [.. Run("wood", "D4 D4", every: 0.11, velocity: 0.3)]),
        ["cardselect"] = new(-14, [Wind(0.14, 1800, 0.12), Hit("wood", "A5", velocity: 0.4)]),
        ["slidegrouplist"] = new(-17, [Wind(0.09, 2400, 0.1), Hit("wood", "D5", 0.02, 0.3)]),
        ["equip"] = new(-12, [Hit("wood", "F4", velocity: 0.5), .. Run("bells", "C5 A5", start: 0.05, every: 0.06, velocity: 0.3)]),
        ["heart_on"] = new(-11, [Hit("kick", "F2", velocity: 0.5), .. Run("bells", "A5 C6", start: 0.04, every: 0.08, velocity: 0.35)]),
        ["bluetooth_sync"] = new(-6, [Hit("wood", "C6", velocity: 1), Hit("rim", "C6", velocity: 0.3)]),

        // Playing a song.
        ["start"] = new(-9, [
            Wind(0.7, 2600, 0.2), .. Run("bells", "F4 A4 C5 F5 A5", start: 0.3, every: 0.07), .. Chord("keys", "F3 C4 G4 A4", 0.6, 1)]),
        ["resumebeep"] = new(-12, [.. Run("bells", "F5 F5 F5", every: 1), .. Run("wood", "F5 F5 F5", every: 1, velocity: 0.4)]),
        ["rave1"] = new(-10, [Wind(0.4, 3000, 0.15), .. Run("bells", "C5 D5 F5 A5", every: 0.055)]),
        ["rave4"] = new(-8, [
            Wind(0.6, 3200, 0.2), .. Run("bells", "C5 D5 F5 A5 C6 D6 F6", every: 0.05),
            .. Chord("choir", "F4 A4 C5", 0.3, 0.8), Hit("clap", "C5", 0.35, 0.5)]),
        ["fever"] = new(-8, [
            Wind(0.8, 3200, 0.2), .. Run("bells", "F5 A5 C6 F6", start: 0.4, every: 0.06), .. Chord("choir", "F4 A4 C5 G5", 0.4, 1)]),
        ["ravefail"] = new(-11, [.. Run("keys", "A4 F4 D4", every: 0.12, velocity: 0.35)]),
        ["gameover"] = new(-9, [.. Run("keys", "A4 G4 F4 D4", every: 0.32, velocity: 0.35), .. Chord("pad", "Bb2 F3 A3 D4", 0.9, 1.2)]),
        ["loadingcheer"] = new(-10, [Crowd(3, 0.5), .. Chord("choir", "F4 A4 C5", 0.3, 1.8)]),

        // Results.
        ["resultcheer"] = new(-9, [Crowd(3.2, 0.5), .. Chord("choir", "F4 C5 A5", 0.1, 1.8), .. Run("bells", "F5 A5 C6 F6", every: 0.09)]),
        ["resultscore1s"] = new(-16, [.. Count(1)]),
        ["resultscore2s"] = new(-16, [.. Count(2)]),
        ["exp_loop"] = new(-17, [.. Run("wood", "F5 F5 F5 F5 F5 F5 F5 F5", every: 0.125, velocity: 0.3)]),
        ["excellent"] = new(-8, [
            .. Run("bells", "C5 F5 A5 C6", every: 0.08), .. Chord("choir", "F4 A4 C5 G5", 0.28, 1.1), Hit("clap", "C5", 0.3, 0.4)]),
        ["nomiss"] = new(-8, [.. Run("bells", "A5 C6 F6", every: 0.1), .. Chord("keys", "F3 C4 A4 D5", 0.2, 1.2)]),
        ["perfectstage"] = new(-8, [
            .. Run("bells", "F5 G5 A5 C6 D6 F6", every: 0.07),
            .. Chord("choir", "Bb4 D5 F5", 0, 0.5), .. Chord("choir", "F4 A4 C5 G5", 0.5, 1.3), Crowd(1.8, 0.25)]),
        ["missionfailed"] = new(-10, [.. Run("keys", "C5 Bb4 G4", every: 0.2, velocity: 0.35), .. Chord("pad", "C3 G3 Bb3", 0.4, 0.7)]),
        ["weekly_league_top"] = new(-8, [
            .. Chord("keys", "Bb3 D4 F4", 0, 0.3), .. Chord("keys", "C4 E4 G4", 0.32, 0.3), .. Chord("keys", "F3 C4 A4", 0.64, 1.3),
            .. Run("bells", "F5 A5 C6 F6", start: 0.64, every: 0.07), .. Chord("choir", "F4 A4 C5", 0.64, 1.1)]),

        // Getting things.
        ["bonus"] = new(-10, [.. Run("bells", "F5 A5 C6 D6 F6", every: 0.06)]),
        ["star_t"] = new(-11, [.. Run("bells", "C6 F6", every: 0.05)]),
        ["rainbow_star"] = new(-9, [.. Run("bells", "F5 G5 A5 C6 D6 F6 G6 A6", every: 0.055), .. Chord("choir", "F4 C5 G5", 0.35, 0.7)]),
        ["cardreceive"] = new(-11, [Wind(0.22, 2600, 0.15), .. Run("bells", "A5 C6 F6", start: 0.1, every: 0.05)]),
        ["recivewind"] = new(-14, [Wind(0.75, 1900, 0.4)]),
        ["change_theme"] = new(-12, [Wind(0.5, 2200, 0.2), .. Run("bells", "F5 C6", start: 0.25, every: 0.12)]),
        ["normal_box"] = new(-11, [
            .. Run("wood", "F4 C4", every: 0.12, velocity: 0.5), .. Run("bells", "F5 A5 C6", start: 0.3, every: 0.07)]),
        ["premium_box"] = new(-9, [
            .. Run("wood", "F4 C4", every: 0.12, velocity: 0.5), .. Run("bells", "F5 A5 C6 D6 F6", start: 0.3, every: 0.07),
            .. Chord("choir", "F4 A4 C5", 0.5, 1)]),
        ["opennormal"] = new(-10, [
            Wind(0.5, 2400, 0.25), .. Chord("keys", "F3 C4 G4 A4", 0.35, 0.8), .. Run("bells", "C5 F5 A5", start: 0.35, every: 0.07)]),
        ["openpremium"] = new(-8, [
            Wind(0.9, 2800, 0.25), .. Chord("choir", "F4 A4 C5 G5", 0.7, 1.4),
            .. Run("bells", "F5 G5 A5 C6 D6 F6", start: 0.7, every: 0.07)]),
        ["powerupsuccess"] = new(-9, [
            .. Run("wood", "C5 D5 F5 G5 A5", every: 0.06, velocity: 0.5), .. Chord("keys", "F3 C4 A4", 0.32, 0.8),
            .. Run("bells", "C6 F6", start: 0.32, every: 0.07)]),
        ["powerupfail"] = new(-12, [.. Run("wood", "A4 G4 F4 D4", every: 0.1, velocity: 0.4)]),
    };

    /// <summary>
    /// Only the sounds of this table; those of a battle are written by MakeBattle.
    /// </summary>
    public static IEnumerable<string> Names => all.Keys;

    /// <summary>
    /// Throws for a name that is not in the table.
    /// </summary>
    public static byte[] Make(string name) => Make(all[name]);

    static byte[] Make(Effect effect)
    {
        // Notes sound on after their end. This leaves time for that, and TrimEnd takes away what
        // turns out to be silent.
        const double RingsOn = 2.5;
        // The note that ends last decides, which need not be the last one in the list. "easy" has
        // one note of 0.1 seconds, so 2.6 are recorded. An effect needs at least one note, as Max
        // throws on none.
        double seconds = effect.Notes.Max(note => note.Start + note.Seconds) + RingsOn;
        (float[] left, float[] right) = Studio.Record(effect.Notes, seconds, RoomSeconds);
        // Before trimming, because TrimEnd compares with a fixed threshold, which has to apply to
        // the final level.
        Master.SetPeak(effect.Peak, left, right);
        // Both calls look at both sides and so find the same end, which keeps left and right
        // equally long. TrimEnd fades a copy, so the second call still sees the first side as it
        // was.
        return OggWriter.Encode(TrimEnd(left, right), TrimEnd(right, left), Studio.Rate, quality: 0.2f);
    }

    /// <summary>Ends a side where nothing can be heard any more on either, with a short fade.</summary>
    static float[] TrimEnd(float[] side, float[] other)
    {
        // About 64 decibels below a full level of 1.
        const float Inaudible = 0.0006f;
        // A fiftieth of a second, counted in samples.
        const int Fade = Studio.Rate / 50;
        // Goes back to the last sample that is audible on either side. There must be one, as
        // nothing else stops the search.
        int end = side.Length - 1;
        while (Math.Abs(side[end]) < Inaudible && Math.Abs(other[end]) < Inaudible)
            end--;

        // Keeps a fade's length from that sample on, or less if the recording ends sooner. The
        // range makes a copy, so the caller's array stays unchanged.
        float[] trimmed = side[..Math.Min(end + Fade, side.Length)];
        // Counts from the end: the last sample is multiplied by 1/Fade, the one before by 2/Fade,
        // and the first of the fade by 1. Unless the recording was too short, that first one is
        // the last audible sample, which thus keeps its level.
        for (int i = 1; i <= Fade; i++)
            trimmed[^i] *= (float)i / Fade;
        return trimmed;
    }

    /// <summary>
    /// One short note in the middle, with little room. Run builds on it and replaces its panning
    /// and room.
    /// </summary>
    static PlacedNote Hit(string sound, string pitch, double start = 0, double velocity = 0.4) =>
        new(sound, start, 0.1, Pitch.Parse(pitch), velocity, Panning: 0, Room: 0.12);

    /// <summary>
    /// Notes one after another, "every" seconds apart, by turns a little to the left and to the
    /// right. For "C5 A5" with start 0.05 and every 0.06, they begin at 0.05 and 0.11, panned -0.15
    /// and 0.15. Pitches are parted by exactly one space; a second one would make an empty pitch.
    /// </summary>
    static IEnumerable<PlacedNote> Run(string sound, string pitches, double every, double start = 0, double velocity = 0.4) =>
        pitches.Split(' ').Select((pitch, i) =>
            Hit(sound, pitch, start + i * every, velocity) with { Panning = i % 2 * 0.3 - 0.15, Room = 0.25 });

    /// <summary>
    /// Notes that begin together, spread from left to right in the order written: -0.4, -0.15, 0.1
    /// and 0.35 for four. Each is softer than a Hit usually is, since their levels add up.
    /// </summary>
    static IEnumerable<PlacedNote> Chord(string sound, string pitches, double start, double seconds) =>
        pitches.Split(' ').Select((pitch, i) =>
            new PlacedNote(sound, start, seconds, Pitch.Parse(pitch), 0.22, i * 0.25 - 0.4, Room: 0.35));

    /// <summary>
    /// Turns a frequency into a note number, where 69 is 440 Hz and an octave is 12: 880 gives 81,
    /// and 1800 about 93.4. It need not be whole. Wind begins with the sound and can't be delayed.
    /// </summary>
    static PlacedNote Wind(double seconds, double frequency, double velocity) =>
        new("wind", 0, seconds, 69 + 12 * Math.Log2(frequency / 440), velocity, Panning: 0, Room: 0.3);

    /// <summary>
    /// Begins with the sound, too, and has the same note number whatever its length.
    /// </summary>
    static PlacedNote Crowd(double seconds, double velocity) => new("crowd", 0, seconds, 60, velocity, Panning: 0, Room: 0.5);

    /// <summary>Numbers that run up: quick soft ticks that climb to the bell at the end.</summary>
    static IEnumerable<PlacedNote> Count(double seconds)
    {
        // A sixteenth of a second is exact in binary, so adding it up never drifts: one second
        // gets exactly 16 ticks, two get 32.
        const double Every = 0.0625;
        string[] steps = ["Bb4", "C5", "D5", "E5"];
        // Each pitch lasts a quarter of the time. In one second, ticks 0 to 3 are Bb4 and 12 to 15
        // are E5; the last, at 0.9375, gives 3.75 and so step 3. As time stays below seconds, the
        // index never reaches 4.
        for (double time = 0; time < seconds; time += Every)
            yield return Hit("wood", steps[(int)(steps.Length * time / seconds)], time, 0.3);
        // Falls where the next tick would have been, so the climb from E5 arrives at F5 in time.
        yield return Hit("bells", "F5", seconds, 0.35);
    }
}
