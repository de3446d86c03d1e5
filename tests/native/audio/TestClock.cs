namespace Glimmerix.Tests;

/// <summary>A monotonic clock that stands still until a test moves it.</summary>
sealed class TestClock : TimeProvider
{
    public double Seconds { get; set; } = 1000;

    public override long TimestampFrequency => 10_000_000;
    public override long GetTimestamp() => (long)(Seconds * TimestampFrequency);
}
