namespace Glimmerix.Engine;

/// <summary>Where one player stands in one of its clips.</summary>
public sealed class ClipState
{
    readonly ClipPlayer player;
    ClipWriter[]? writers;

    internal ClipState(Clip clip, ClipPlayer player)
    {
        this.player = player;
        (Clip, Wrap) = (clip, clip.Wrap);
    }

    public Clip Clip { get; }
    public string Name => Clip.Name;
    public float Length => Clip.Length;
    public ClipWrap Wrap { get; set; }

    /// <summary>A speed below 0 plays the clip backwards. Set <see cref="Time"/> to the clip's end first.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since its start. A loop goes on counting.</summary>
    public double Time { get; set; }

    /// <summary>How far it has played, in lengths of the clip: 1 is its end.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? (float)(Time / Length) : 1;
        set => Time = value * Length;
    }

    public bool IsPlaying { get; internal set; }

    /// <summary>Whether it was just started: its first frame is shown before it moves on.</summary>
    internal bool IsFresh { get; set; }

    /// <summary>Writes all its values as they are at its time.</summary>
    internal void Pose()
    {
        if (writers is null)
        {
            writers = new ClipWriter[Clip.Tracks.Count];
            for (int i = 0; i < writers.Length; i++)
                writers[i] = Clip.Tracks[i].Aim(player.Object);
        }

        float time = Wrapped(Time);
        foreach (ClipWriter writer in writers)
            writer.Write(time);
    }

    /// <summary>Moves on, applies the values, and makes the calls on the way. Returns whether the clip still plays.</summary>
    internal bool Advance(float passed)
    {
        double before = Time;
        bool isFirst = IsFresh;
        if (isFirst)
            IsFresh = false;
        else
            Time += passed * Speed;

        bool isOver = Wrap == ClipWrap.Once && (Speed < 0 ? Time <= 0 : Time >= Length);
        if (isOver)
            Time = Speed < 0 ? 0 : Length;

        double reached = Time;
        Pose();
        if (Clip.Events.Count > 0)
            Call(before, reached, isFirst);

        // One of the calls may have started the clip again.
        return !isOver || Time != reached;
    }

    void Call(double from, double to, bool isFirst)
    {
        if (Speed <= 0 || Length <= 0)
            return;

        if (Wrap is ClipWrap.Once or ClipWrap.Hold)
        {
            CallBetween(from, to, isFirst);
            return;
        }

        // A loop's time keeps growing, so the rounds already played are taken off.
        double start = Math.Floor(from / Length) * Length;
        CallBetween(from - start, to - start, isFirst);
        for (start += Length; start <= to; start += Length)
            CallBetween(0, to - start, includesStart: true);
    }

    void CallBetween(double from, double to, bool includesStart)
    {
        for (int i = 0; i < Clip.Events.Count; i++)
        {
            ClipEvent call = Clip.Events[i];
            if (call.Time <= to && (call.Time > from || (includesStart && call.Time == from)))
                Guarded.Call(player.Object, call.Call);
        }
    }

    float Wrapped(double time) => Length <= 0 ? 0 : Wrap switch
    {
        ClipWrap.Loop => (float)(time - Math.Floor(time / Length) * Length),
        ClipWrap.PingPong => Length - Math.Abs((float)(time - Math.Floor(time / (2 * Length)) * 2 * Length) - Length),
        _ => (float)Math.Clamp(time, 0, Length),
    };

    public override string ToString() => $"{Name} at {Time:0.00} of {Length:0.00} s";
}
