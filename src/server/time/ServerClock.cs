namespace Glimmerix.Server;

/// <summary>The time that every rule goes by: another clock's, and a shift that may change while the server runs.</summary>
sealed class ServerClock(TimeProvider source, TimeSpan shift) : TimeProvider
{
    long shiftTicks = shift.Ticks;

    public void Advance(TimeSpan time) => Interlocked.Add(ref shiftTicks, time.Ticks);

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow().AddTicks(Interlocked.Read(ref shiftTicks));

    // Only the date is shifted: a wait takes as long as ever.
    public override long TimestampFrequency => source.TimestampFrequency;

    public override long GetTimestamp() => source.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        source.CreateTimer(callback, state, dueTime, period);
}
