namespace Glimmerix.App;

/// <summary>
/// The second that a countdown or a clock shows. It helps to write the text only when that has changed, and not in every frame.
/// </summary>
public struct ShownSecond
{
    long? second;

    /// <summary>Remembers the second of this time, and returns whether it has changed.</summary>
    public bool MovesTo(TimeSpan time)
    {
        long? before = second;
        second = time.Ticks / TimeSpan.TicksPerSecond;
        return second != before;
    }

    /// <inheritdoc cref="MovesTo(TimeSpan)"/>
    public bool MovesTo(DateTime time) => MovesTo(new TimeSpan(time.Ticks));
}
