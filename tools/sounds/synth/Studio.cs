namespace Glimmerix.Sounds;

/// <summary>A note with everything that is needed to place it in the mix.</summary>
/// <param name="Sound">The name of an instrument or drum.</param>
/// <param name="Pitch">In semitones, 69 being the A of 440 Hz.</param>
/// <param name="Panning">-1 is left, 1 right.</param>
/// <param name="Room">How much of it goes into the reverb.</param>
/// <param name="Gain">Makes it louder without changing its tone, as the velocity does.</param>
readonly record struct PlacedNote(
    string Sound, double Start, double Seconds, double Pitch, double Velocity, double Panning, double Room, double Gain = 1)
{
    /// <summary>A panning for second takes: to both sides, but upside down on the right, so that a single speaker leaves it out.</summary>
    public const double Around = -2;
}

/// <summary>Plays notes.</summary>
static class Studio
{
    public const int Rate = 44_100;

    /// <param name="seconds">The length of the result.</param>
    /// <param name="loops">What rings on after the end is heard at the start.</param>
    /// <param name="roomSeconds">How long the room rings.</param>
    public static (float[] Left, float[] Right) Record(
        IReadOnlyList<PlacedNote> notes, double seconds, double roomSeconds, bool loops = false)
    {
        // A loop is played twice, and the second time is kept.
        int rounds = loops ? 2 : 1, frames = (int)Math.Round(seconds * Rate);
        var tape = new Tape(frames * rounds);
        const int AtOnce = 64;
        foreach ((int i, PlacedNote[] group) in notes.Chunk(AtOnce).Index())
            foreach ((PlacedNote note, float[] sound) in group.Zip(Play(group, seed: i * AtOnce)))
                for (int round = 0; round < rounds; round++)
                    tape.Add(note, sound, round * frames);

        (float[] left, float[] right) = tape.Finish(roomSeconds);
        return (left[^frames..], right[^frames..]);
    }

    /// <summary>The sounds of some notes. What comes again and again is played a few times, and these takes take turns.</summary>
    /// <param name="seed">Counts on from note to note: no two have the same noise, and their waves start elsewhere.</param>
    public static float[][] Play(IReadOnlyList<PlacedNote> notes, int seed)
    {
        const int Takes = 4;
        var counts = new Dictionary<PlacedNote, int>();
        (PlacedNote Sound, int Take)[] takes = [.. notes.Select(note =>
        {
            PlacedNote sound = note with { Start = 0, Panning = 0, Room = 0, Gain = 1 };
            counts[sound] = counts.GetValueOrDefault(sound) + 1;
            return (sound, counts[sound] % Takes);
        })];
        var sounds = takes.Index().DistinctBy(take => take.Item).AsParallel()
            .Select(take => (take.Item, Sound: Play(take.Item.Sound, new Random(seed + take.Index))))
            .ToDictionary(take => take.Item, take => take.Sound);
        return [.. takes.Select(take => sounds[take])];
    }

    static float[] Play(PlacedNote note, Random random)
    {
        var tone = new Tone(440 * double.Exp2((note.Pitch - 69) / 12), note.Seconds, note.Velocity, random);
        return Instrument(note.Sound)(tone);
    }

    public static Func<Tone, float[]> Instrument(string name) => Instruments.ByName.GetValueOrDefault(name)
        ?? Synths.ByName.GetValueOrDefault(name)
        ?? Drums.ByName.GetValueOrDefault(name)
        ?? Recorded.ByName.GetValueOrDefault(name)
        ?? throw new FormatException($"There is no instrument \"{name}\".");
}
