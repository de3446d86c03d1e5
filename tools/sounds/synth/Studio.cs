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

/// <summary>Plays notes and puts them into a room.</summary>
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
        int rounds = loops ? 2 : 1, frames = (int)Math.Round(seconds * Rate), total = frames * rounds;
        float[] left = new float[total], right = new float[total], roomLeft = new float[total], roomRight = new float[total];
        const int AtOnce = 64;
        foreach ((int Index, PlacedNote Note)[] group in notes.Index().Chunk(AtOnce))
        {
            float[][] sounds = [.. group.AsParallel().AsOrdered().Select(entry => Play(entry.Note, new Random(entry.Index)))];
            for (int i = 0; i < group.Length; i++)
                for (int round = 0; round < rounds; round++)
                    Place(sounds[i], group[i].Note, round * frames);
        }

        var reverb = new Reverb(roomSeconds);
        for (int i = 0; i < total; i++)
        {
            (float echoLeft, float echoRight) = reverb.Next(roomLeft[i], roomRight[i]);
            left[i] += echoLeft;
            right[i] += echoRight;
        }

        Master.Clean(left, right);
        return (left[^frames..], right[^frames..]);

        void Place(float[] sound, PlacedNote note, int roundStart)
        {
            double angle = (note.Panning + 1) * Math.PI / 4;
            double gain = Math.Sqrt(2) * note.Gain;
            float toLeft = (float)(Math.Cos(angle) * gain), toRight = (float)(Math.Sin(angle) * gain), toRoom = (float)note.Room;
            int start = (int)(note.Start * Rate) + roundStart;
            for (int i = 0; i < sound.Length && start + i < total; i++)
            {
                left[start + i] += sound[i] * toLeft;
                right[start + i] += sound[i] * toRight;
                roomLeft[start + i] += sound[i] * toLeft * toRoom;
                roomRight[start + i] += sound[i] * toRight * toRoom;
            }
        }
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
