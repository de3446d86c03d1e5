namespace Glimmerix.Native;

/// <summary>
/// One uninterrupted run of a sound on the monotonic clock. What is heard at any moment follows from these few numbers
/// alone, so the mixing thread needs no messages and a missing device costs no position.
/// </summary>
sealed class PlayLine(Sound sound, PlayLevel level, double start, double offset, bool loops)
{
    /// <summary>How long a run fades in and out where it begins or ends in the middle of the sound.</summary>
    public const double Fade = 0.005;

    const double EdgeFade = 0.001;

    double end = double.PositiveInfinity;
    PlayLine? previous;

    /// <summary>Kept by the mixing thread: since when the sound's samples have been there without a gap.</summary>
    public double HeardFrom = double.NegativeInfinity;

    public Sound Sound => sound;
    public PlayLevel Level => level;
    public double Start => start;
    public bool Loops => loops;

    /// <summary>When the run was cut short, in seconds on the clock.</summary>
    public double End
    {
        get => Volatile.Read(ref end);
        set => Volatile.Write(ref end, value);
    }

    /// <summary>The run that this one replaced, as long as it may still be fading.</summary>
    public PlayLine? Previous
    {
        get => Volatile.Read(ref previous);
        set => Volatile.Write(ref previous, value);
    }

    /// <summary>Seconds into the sound, counted on through every loop.</summary>
    public double At(double time) => offset + time - start;

    /// <summary>When the sound ends by itself or was cut short.</summary>
    public double EndTime => loops ? End : Math.Min(End, start + sound.Seconds - offset);

    public bool IsOver(double time) => time >= End + Fade || (!loops && At(time) >= sound.Seconds);

    /// <summary>How loud the run is at a moment, without the play's own volume. Two runs that meet add up to 1.</summary>
    public float Envelope(double time)
    {
        double gain = Math.Min((time - start) / (offset == 0 ? EdgeFade : Fade), 1 + (End - time) / Fade);
        gain = Math.Min(gain, (time - HeardFrom) / Fade);
        if (!loops)
            gain = Math.Min(gain, (sound.Seconds - At(time)) / EdgeFade);
        return (float)Math.Clamp(gain, 0, 1);
    }
}
