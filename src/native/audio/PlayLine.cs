namespace Glimmerix.Native;

/// <summary>
/// One uninterrupted run of a sound. The clock and these few numbers say what is heard at any moment, so the mixing thread needs no
/// messages, and the position is right even without a device.
/// </summary>
sealed class PlayLine
{
    // How long a run fades in and out where it begins or ends in the middle of the sound, and at the sound's own edges.
    const double Fade = 0.005, EdgeFade = 0.001;

    const float NotBegun = -1;

    PlayLevel level = null!;
    double offset, end = double.PositiveInfinity;
    PlayLine? previous;

    /// <summary>Set by the mixing thread: the time since which the sound's samples have been available without a gap.</summary>
    public double HeardFrom = double.NegativeInfinity;

    /// <summary>
    /// Set by the mixing thread: by how many seconds a run that begins in the middle of its sound is ahead. That makes up for a long way to
    /// the ear, so that a song keeps to its notes. A run that begins at the sound's start is heard whole.
    /// </summary>
    public double Lead;

    /// <summary>Set by the mixing thread: the volumes that it has reached.</summary>
    public float Left { get; private set; } = NotBegun;
    public float Right { get; private set; } = NotBegun;

    public Sound Sound { get; private set; } = null!;
    public double Start { get; private set; }
    public bool Loops { get; private set; }

    /// <summary>When the run was cut short, in seconds on the clock.</summary>
    public double End
    {
        get => Volatile.Read(ref end);
        set => Volatile.Write(ref end, value);
    }

    /// <summary>The run that this one has replaced. It is kept while it may still be fading out.</summary>
    public PlayLine? Previous
    {
        get => Volatile.Read(ref previous);
        set => Volatile.Write(ref previous, value);
    }

    /// <summary>Called once, before the mixing thread sees the run.</summary>
    public PlayLine Set(Sound sound, PlayLevel level, double start, double offset, bool loops)
    {
        Sound = sound;
        this.level = level;
        Start = start;
        this.offset = offset;
        Loops = loops;
        return this;
    }

    /// <summary>The position in the sound at some time, in seconds. In a loop it keeps growing.</summary>
    public double At(double time) => offset + time - Start;

    /// <summary>What is mixed at some time, in seconds from the sound's start.</summary>
    public double PlaceAt(double time) => At(time) + (offset == 0 ? 0 : Lead);

    /// <summary>When the sound ends by itself or was cut short.</summary>
    public double EndTime => Loops ? End : Math.Min(End, Start + Sound.Seconds - offset);

    public bool IsOver(double time) => time >= End + Fade || (!Loops && PlaceAt(time) >= Sound.Seconds);

    /// <summary>Lets a run begin at its play's volume instead of rising to it.</summary>
    public void Begin()
    {
        if (Left == NotBegun)
            (Left, Right) = (level.Left, level.Right);
    }

    public void ApproachLevel(float share)
    {
        Left += (level.Left - Left) * share;
        Right += (level.Right - Right) * share;
    }

    /// <summary>
    /// How loud the run is at a moment, without the play's own volume. It fades out from wherever it had risen to,
    /// so that two runs that meet add up to 1.
    /// </summary>
    public float Envelope(double time)
    {
        double risen = Math.Min(1, (Math.Min(time, End) - Start) / (offset == 0 ? EdgeFade : Fade));
        double gain = risen - Math.Max(0, time - End) / Fade;
        gain = Math.Min(gain, (time - HeardFrom) / Fade);
        if (!Loops)
            gain = Math.Min(gain, (Sound.Seconds - PlaceAt(time)) / EdgeFade);
        return (float)Math.Clamp(gain, 0, 1);
    }
}
