namespace Glimmerix.Native;

/// <summary>Volume and place of one play. The game sets them, the mixing thread follows smoothly.</summary>
sealed class PlayLevel
{
    const float NotBegun = -1;

    float volume = 1, panning = 0.5f;

    public float Volume
    {
        get => Volatile.Read(ref volume);
        set => Volatile.Write(ref volume, Limit(value));
    }

    /// <summary>0 is left, 0.5 the middle, 1 right.</summary>
    public float Panning
    {
        get => Volatile.Read(ref panning);
        set => Volatile.Write(ref panning, Limit(value));
    }

    /// <summary>The gains that the mixing thread has reached.</summary>
    public float Left { get; private set; } = NotBegun;
    public float Right { get; private set; } = NotBegun;

    static float Limit(float value) => value > 0 ? Math.Min(value, 1) : 0;

    float LeftTarget => Volume * Math.Min(1, 2 - 2 * Panning);
    float RightTarget => Volume * Math.Min(1, 2 * Panning);

    /// <summary>A play begins at its volume instead of rising to it.</summary>
    public void Begin()
    {
        if (Left == NotBegun)
            (Left, Right) = (LeftTarget, RightTarget);
    }

    public void Approach(float share)
    {
        Left += (LeftTarget - Left) * share;
        Right += (RightTarget - Right) * share;
    }
}
