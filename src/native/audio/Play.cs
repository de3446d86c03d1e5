namespace Glimmerix.Native;

enum PlayState { Ready, Playing, Paused, Ended }

/// <summary>
/// One sound being played. Its position depends only on the monotonic clock, so a late or missing device doesn't change it.
/// </summary>
sealed class Play(AudioEngine engine)
{
    readonly Lock gate = new();
    int id;
    PlayLine? line;
    double? pausedAt;
    bool loops;

    public int Key { get; private set; }
    public Sound Sound { get; private set; } = null!;

    /// <summary>The loaded buffer that is played; none for a stream.</summary>
    public int? BufferId { get; private set; }
    public bool IsStream => BufferId == null;
    public PlayLevel Level { get; } = new();
    public string Tag { get; set; } = "";

    public PlayState State
    {
        get
        {
            lock (gate)
                return StateAt(engine.Now);
        }
    }

    /// <summary>When a play that has ended did so, in seconds on the clock.</summary>
    public double EndTime => line?.EndTime ?? double.PositiveInfinity;

    /// <summary>Seconds into the sound. A new value takes effect at once, whether the sound is playing or paused.</summary>
    public double Position
    {
        get
        {
            lock (gate)
                return PositionAt(engine.Now);
        }

        set
        {
            lock (gate)
            {
                Prepare(value);
                if (pausedAt == null)
                    Begin(value, engine.Now);
                else
                    pausedAt = Limit(value);
            }
        }
    }

    public bool Loops
    {
        get => loops;
        set
        {
            lock (gate)
            {
                double now = engine.Now, position = PositionAt(now);
                loops = value;
                if (StateAt(now) == PlayState.Playing)
                    Begin(position, now);
            }
        }
    }

    /// <summary>Called once, before any other thread sees the play.</summary>
    public Play Set(int id, int key, Sound sound, int? bufferId)
    {
        this.id = id;
        Key = key;
        Sound = sound;
        BufferId = bufferId;
        return this;
    }

    public void Start(double seconds, bool loops)
    {
        lock (gate)
        {
            this.loops = loops;
            Prepare(seconds);
            Begin(seconds, engine.Now);
        }
    }

    public void Pause()
    {
        lock (gate)
        {
            double now = engine.Now;
            if (StateAt(now) != PlayState.Playing)
                return;

            pausedAt = PositionAt(now);
            line!.End = now;
        }
    }

    public void Resume()
    {
        lock (gate)
        {
            if (pausedAt is not { } position)
                return;

            Prepare(position);
            Begin(position, engine.Now);
        }
    }

    /// <summary>Ends the play for good.</summary>
    public void Stop()
    {
        lock (gate)
            line?.End = Math.Min(line.End, engine.Now);
    }

    PlayState StateAt(double now) =>
        pausedAt != null ? PlayState.Paused
        : line == null ? PlayState.Ready
        : now < line.EndTime ? PlayState.Playing
        : PlayState.Ended;

    double PositionAt(double now) => pausedAt ?? Limit(line?.At(now) ?? 0);

    double Limit(double seconds) =>
        !(seconds > 0) ? 0
        : loops ? seconds % Sound.Seconds
        : Math.Min(seconds, Sound.Seconds);

    /// <summary>A stream decodes its next pieces first, so that the sound can begin without a gap.</summary>
    void Prepare(double seconds) => (Sound as StreamedSound)?.Prepare(Limit(seconds));

    void Begin(double seconds, double now)
    {
        pausedAt = null;
        line = engine.TakeLine().Set(Sound, Level, now, Limit(seconds), loops);
        engine.Replace(id, line);
    }
}
