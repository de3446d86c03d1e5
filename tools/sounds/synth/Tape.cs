namespace Glimmerix.Sounds;

/// <summary>Where sounds are put together, and into a room.</summary>
sealed class Tape(int frames)
{
    readonly float[] left = new float[frames], right = new float[frames], roomLeft = new float[frames], roomRight = new float[frames];

    /// <summary>In LUFS, without the room.</summary>
    public double Loudness => Master.Loudness(left, right);

    /// <param name="offset">The frame from which the note's start counts.</param>
    public void Add(PlacedNote note, float[] sound, int offset = 0)
    {
        double angle = (note.Panning + 1) * Math.PI / 4;
        double gain = Math.Sqrt(2) * note.Gain;
        float toLeft = (float)(Math.Cos(angle) * gain), toRight = (float)(Math.Sin(angle) * gain), toRoom = (float)note.Room;
        int start = (int)(note.Start * Studio.Rate) + offset;
        for (int i = 0; i < sound.Length && start + i < frames; i++)
        {
            left[start + i] += sound[i] * toLeft;
            right[start + i] += sound[i] * toRight;
            roomLeft[start + i] += sound[i] * toLeft * toRoom;
            roomRight[start + i] += sound[i] * toRight * toRoom;
        }
    }

    public (float[] Left, float[] Right) Finish(double roomSeconds)
    {
        var reverb = new Reverb(roomSeconds);
        for (int i = 0; i < frames; i++)
        {
            (float echoLeft, float echoRight) = reverb.Next(roomLeft[i], roomRight[i]);
            left[i] += echoLeft;
            right[i] += echoRight;
        }

        Master.Clean(left, right);
        return (left, right);
    }
}
