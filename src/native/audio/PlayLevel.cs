namespace Glimmerix.Native;

/// <summary>Volume and place of one play, as the game wants them. The mixing thread follows smoothly.</summary>
sealed class PlayLevel
{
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

    public float Left => Volume * Math.Min(1, 2 - 2 * Panning);
    public float Right => Volume * Math.Min(1, 2 * Panning);

    static float Limit(float value) => value > 0 ? Math.Min(value, 1) : 0;
}
