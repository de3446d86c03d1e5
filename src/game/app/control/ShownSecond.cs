namespace Glimmerix.App;

/// <summary>
/// The second that a countdown or a clock shows. Whoever is asked in every frame writes its text only when that has changed; a new one
/// shows none yet.
/// </summary>
public struct ShownSecond
{
    long? second;

    /// <summary>Takes this time's second, and answers whether it is another one.</summary>
    public bool MovesTo(TimeSpan time)
    {
        long? before = second;
        second = time.Ticks / TimeSpan.TicksPerSecond;
        return second != before;
    }

    /// <inheritdoc cref="MovesTo(TimeSpan)"/>
    public bool MovesTo(DateTime time) => MovesTo(new TimeSpan(time.Ticks));
}
