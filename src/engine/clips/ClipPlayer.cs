namespace Glimmerix.Engine;

/// <summary>Plays clips on its object, one at a time.</summary>
public sealed class ClipPlayer : Component, IClipPlayer
{
    readonly List<ClipState> states = [];
    Clip? clip;

    /// <summary>The clip that <see cref="Play()"/> means.</summary>
    public Clip? Clip
    {
        get => clip;
        set
        {
            clip = value;
            if (value != null && Find(value.Name) is null)
                Add(value);
        }
    }

    /// <summary>All of them, in the order in which they were added.</summary>
    public IReadOnlyList<ClipState> States => states;

    public ClipState? this[string name] => Find(name);

    /// <summary>Whether it begins to play whenever its object is shown.</summary>
    public bool PlaysAutomatically { get; set; }

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool IgnoresTimeScale { get; set; }

    /// <summary>The clip that plays at this moment.</summary>
    public ClipState? Playing { get; private set; }

    public bool IsPlaying => Playing != null;

    /// <summary>Adds a clip. The first one becomes <see cref="Clip"/>.</summary>
    public ClipPlayer Add(Clip added)
    {
        states.Add(new ClipState(added, this));
        clip ??= added;
        return this;
    }

    /// <summary>Starts the current clip, or leaves it alone when it plays already. Answers whether it plays.</summary>
    public bool Play() => clip != null && Play(clip.Name);

    /// <summary>
    /// Starts a clip at its current time and applies its values at once, so that an object which becomes visible with it is never seen
    /// without them. Any other clip that plays stops.
    /// </summary>
    public bool Play(string name)
    {
        if (!IsLive || Find(name) is not { } state)
            return false;

        if (Playing == state)
            return true;

        Stop(Playing);
        Playing = state;
        (state.IsPlaying, state.IsFresh) = (true, true);
        state.Pose();
        return true;
    }

    /// <summary>Stops where it is. The next start is from the beginning.</summary>
    public void Stop()
    {
        Stop(Playing);
        Rewind();
    }

    /// <summary>Sets every clip to its beginning, without showing it.</summary>
    public void Rewind()
    {
        foreach (ClipState state in states)
            state.Time = 0;
    }

    /// <summary>Applies the values that the playing clip has at its current time. If none plays, it uses <see cref="Clip"/>.</summary>
    public void Sample() => (Playing ?? (clip is null ? null : Find(clip.Name)))?.Pose();

    void IClipPlayer.Advance()
    {
        // One of the clip's calls may have started another one.
        if (Playing is { } state && !state.Advance(IgnoresTimeScale ? Clock.UnscaledDelta : Clock.Delta) && Playing == state)
            Stop(state);
    }

    protected internal override void Enabling()
    {
        if (PlaysAutomatically)
            Play();
    }

    protected internal override void Disabling() => Stop();

    void Stop(ClipState? state)
    {
        if (state is null)
            return;

        state.IsPlaying = false;
        state.IsFresh = false;
        state.Time = 0;
        if (Playing == state)
            Playing = null;
    }

    ClipState? Find(string name)
    {
        foreach (ClipState state in states)
            if (state.Name == name)
                return state;

        return null;
    }
}
