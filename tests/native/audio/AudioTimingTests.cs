/*
 * Checks that the position a play reports and the sound that is heard both follow the clock,
 * through drifting, late, stalled and restarted devices. Most tests start a Wave, whose left and
 * right samples reveal the position being heard, and compare it with the time at which the
 * TestDevice says that frame is heard. The engine and the device must share the test's clock, and
 * the device runs before the song starts. PitchSettlesWithinASecond drives a DeviceClock directly
 * instead.
 */
using Glimmerix.Native;

namespace Glimmerix.Tests;

/// <summary>What a player hears must stay where the chart says it is, on any device and on every evening.</summary>
public class AudioTimingTests
{
    const int Rate = 8_000;
    readonly TestClock clock = new();

    [Theory]
    [InlineData(0.005, 0.0005, 2)]
    [InlineData(-0.005, 0.002, 4)]
    [InlineData(0.0001, 0.0, 1)]
    public void SongStaysWithTheClockForTenMinutes(double drift, double lateness, int queuedRequests)
    {
        const double Tolerance = 0.003;
        AudioEngine engine = NewEngine(Rate);
        double earliest = double.MaxValue, latest = double.MinValue, start = 0;
        var device = new TestDevice(engine, clock, requestFrames: 64)
        {
            Drift = drift, Lateness = lateness, QueuedRequests = queuedRequests,
            Heard = (samples, heardAt, frameSeconds) =>
            {
                // A start of 0 means that the song hasn't begun, which works because the run
                // before it has moved the clock on. The first 0.2 s are left out as well.
                if (start == 0 || heardAt < start + 0.2)
                    return;
                double delay = Wave.Difference(heardAt - start, Wave.PositionOf(samples[0], samples[1]));
                (earliest, latest) = (Math.Min(earliest, delay), Math.Max(latest, delay));
            },
        };
        device.Run(0.5);

        // Ten seconds longer than the ten measured minutes, so the song never ends during the
        // test.
        Play song = Start(engine, Wave.Make(Rate, seconds: 610));
        start = clock.Seconds;
        for (int minute = 1; minute <= 10; minute++)
        {
            device.Run(60);
            Assert.Equal(clock.Seconds - start, song.Position, Tolerance);
        }

        // A constant delay is allowed, only its spread counts. Uncorrected, even a drift of 0.0001
        // would add up to 60 ms in 600 s. If nothing was measured, the spread is negative and
        // fails.
        Assert.InRange(latest - earliest, 0, Tolerance);
    }

    [Theory]
    [InlineData(0.005)]
    [InlineData(-0.005)]
    public void PitchSettlesWithinASecond(double drift)
    {
        const int DeviceRate = 48_000, Frames = 480;
        const double ThreeCents = 0.0017, Lateness = 0.002;
        var device = new DeviceClock(DeviceRate);
        var random = new Random(5);
        double frameSeconds = 1 / (DeviceRate * (1 + drift));
        for (int request = 0; request < 1000; request++)
        {
            device.Advance(request * Frames * frameSeconds + random.NextDouble() * Lateness, Frames, out _);
            // The first 100 requests of 10 ms are the second it has to settle. A step left at the
            // nominal rate would be off by the drift, 0.005, about three times the tolerance.
            if (request > 100)
                Assert.Equal(1, device.Step / frameSeconds, ThreeCents);
        }
    }

    [Fact]
    public void DelayIsShortAndTheSameAfterEveryRestart()
    {
        var random = new Random(3);
        var delays = new List<double>();
        for (int restart = 0; restart < 20; restart++)
        {
            AudioEngine engine = NewEngine(48_000);
            var device = new TestDevice(engine, clock) { Drift = 0.002, Lateness = 0.0005 };
            // The random wait lets each start fall at another point between two requests of the
            // device.
            device.Run(0.3 + random.NextDouble());
            device.Forget();
            double start = clock.Seconds;
            Start(engine, Wave.Make(48_000, seconds: 1));
            device.Run(0.1);

            // The right channel is a cosine and begins at its crest, while the left one begins at
            // zero, so the right tells the beginning sooner. The index also fits HeardAt, which
            // has an entry for each frame.
            int first = device.Right.FindIndex(sample => Math.Abs(sample) > 0.01f);
            delays.Add(device.HeardAt[first] - start);
        }

        // Two requests of 384 frames are 16 ms, so the longest delay allowed is 26 ms.
        const double Queue = 2 * 384 / 48_000.0, OneBuffer = 0.010;
        Assert.InRange(delays.Max(), 0, Queue + OneBuffer);
        Assert.InRange(delays.Max() - delays.Min(), 0, 0.001);
    }

    [Fact]
    public void ADeviceThatHoldsMoreSoundMovesNoSongAndCutsOffNoBeginning()
    {
        const double Longer = 384 / 48_000.0;
        // Within a song the extra 8 ms must be made up for, so the delay stays the same. From the
        // very beginning that would cut sound off, so the next line expects it to be heard 8 ms
        // later.
        Assert.Equal(HeardDelay(0.25, 2, 0), HeardDelay(0.25, 3, Longer), 0.0002);
        Assert.Equal(HeardDelay(0, 2, 0) + Longer, HeardDelay(0, 3, Longer), 0.0002);

        double HeardDelay(double from, int queuedRequests, double detour)
        {
            AudioEngine engine = NewEngine(48_000);
            var device = new TestDevice(engine, clock, detour: detour) { QueuedRequests = queuedRequests };
            device.Run(0.5);
            // Set back by the starting position, so that the clock minus start is the position the
            // song should have.
            double start = clock.Seconds - from;
            Play song = Start(engine, Wave.Make(48_000, seconds: 1), from);
            device.Run(0.3);
            Assert.Equal(clock.Seconds - start, song.Position, 0.001);
            return Wave.Difference(device.HeardAt[^1] - start, Wave.PositionOf(device.Left[^1], device.Right[^1]));
        }
    }

    [Fact]
    public void LostDeviceCostsNoPosition()
    {
        AudioEngine engine = NewEngine(48_000);
        var device = new TestDevice(engine, clock);
        device.Run(0.5);
        double start = clock.Seconds;
        Play song = Start(engine, Wave.Make(48_000, seconds: 60));
        device.Run(1);
        double delay = HeardDelay();

        device.Stall(20);
        // The wave can't show this by itself: 20 s are exactly 100 of its periods, so a song that
        // had stood still would give the same HeardDelay.
        Assert.Equal(21, song.Position, 0.001);
        device.Run(1);
        Assert.Equal(delay, HeardDelay(), 0.003);

        double HeardDelay() => Wave.Difference(device.HeardAt[^1] - start, Wave.PositionOf(device.Left[^1], device.Right[^1]));
    }

    AudioEngine NewEngine(int rate) => new(bufferMax: 4, playMax: 4, rate, clock);

    static Play Start(AudioEngine engine, Sound sound, double seconds = 0)
    {
        Play play = engine.FindPlay(engine.AddPlay(sound, bufferId: 0)!.Value)!;
        play.Start(seconds, loops: false);
        return play;
    }
}

/// <summary>A slow wave whose two channels together tell the position within it.</summary>
static class Wave
{
    const double Period = 0.2;

    public static LoadedSound Make(int rate, double seconds)
    {
        short[] left = new short[(int)(rate * seconds)], right = new short[left.Length];
        // Sine and cosine together fix the phase; one channel alone would have the same value
        // twice in a period.
        for (int i = 0; i < left.Length; i++)
            (left[i], right[i]) = (ToShort(Math.Sin(Phase(i))), ToShort(Math.Cos(Phase(i))));
        var sound = new LoadedSound(rate, channels: 2, bitrate: 0, left.Length, rate);
        left.CopyTo(sound.Left);
        right.CopyTo(sound.Right);
        return sound;

        double Phase(int i) => i * Math.Tau / (Period * rate);
        static short ToShort(double value) => (short)(value * 0.5 * short.MaxValue);
    }

    /// <summary>
    /// The volume cancels out as long as both channels share it. The result lies between -0.1 and
    /// 0.1: at 0.05 s left is at its crest and right is 0, which gives 0.05, while 0.15 s gives
    /// -0.05.
    /// </summary>
    public static double PositionOf(float left, float right) => Math.Atan2(left, right) / Math.Tau * Period;

    /// <summary>The distance of two positions, of which only the place within a period is known.</summary>
    public static double Difference(double a, double b) => Math.IEEERemainder(a - b, Period);
}
