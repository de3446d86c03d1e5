using Glimmerix.Engine;
using Glimmerix.Native;
using Microsoft.Extensions.Time.Testing;

namespace Glimmerix.Tests;

/// <summary>All clocks of the game and of its server. They move with the frames and with nothing else.</summary>
static class TestTime
{
    /// <summary>A Wednesday afternoon in Seoul, far from the end of a day, a week and a month.</summary>
    public static readonly DateTimeOffset Beginning = new(2027, 3, 10, 5, 0, 0, TimeSpan.Zero);

    /// <summary>The clock that only runs forward. Sounds, charts and time limits go by it.</summary>
    public static FakeTimeProvider Running { get; } = new();

    /// <summary>The date, on the device and on the server.</summary>
    public static FakeTimeProvider Date { get; } = new SetDate();

    static double slept;

    public static double Seconds => (Running.GetUtcNow() - Running.Start).TotalSeconds;

    public static void Install()
    {
        Workers.Clock = MiniAudio.Clock = Running;
        seq.Time = static () => Seconds + slept;
        App.DeviceClock.Use(static () => Date.GetUtcNow().UtcDateTime, testCount: null);
    }

    public static void Uninstall()
    {
        Workers.Clock = MiniAudio.Clock = TimeProvider.System;
        seq.Time = static () => Clock.Sleepless;
        App.DeviceClock.Use(testDate: null, testCount: null);
    }

    public static void PassFrame()
    {
        var frame = TimeSpan.FromTicks(TimeSpan.TicksPerSecond / Frame.PerSecond + 1);
        Running.Advance(frame);
        Date.Advance(frame);
    }

    /// <summary>The machine sleeps, as on Linux: the date and the time in a chart go on, frames and sounds notice nothing.</summary>
    public static void Sleep(TimeSpan time)
    {
        slept += time.TotalSeconds;
        Date.Advance(time);
    }

    /// <summary>Setting the date doesn't affect the clock that only runs forward.</summary>
    sealed class SetDate() : FakeTimeProvider(Beginning)
    {
        public override long GetTimestamp() => Running.GetTimestamp();
    }
}
