using Glimmerix.Native;

namespace Glimmerix.Tests;

/// <summary>
/// A sound device made of numbers: it plays as fast or slow as it is told, asks late or in bursts,
/// and keeps what it was given together with the moment at which each frame is heard.
/// </summary>
sealed class TestDevice(AudioEngine engine, TestClock clock, int requestFrames = 384, double detour = 0)
{
    readonly Mixer mixer = engine.CreateMixer(requestFrames, detour);
    readonly float[] request = new float[requestFrames * 2];
    readonly Random random = new(7);
    double queuedUntil = clock.Seconds;

    /// <summary>How much faster than it says the device plays: 0.005 is half a per cent.</summary>
    public double Drift { get; init; }

    /// <summary>How many requests the device holds before they are heard.</summary>
    public int QueuedRequests { get; init; } = 2;

    /// <summary>By how many seconds requests come late at most.</summary>
    public double Lateness { get; init; }

    public List<float> Left { get; } = [];
    public List<float> Right { get; } = [];

    /// <summary>When the frame at the same place was heard, on the monotonic clock.</summary>
    public List<double> HeardAt { get; } = [];

    /// <summary>Called with every request's samples instead of keeping them.</summary>
    public Action<float[], double, double>? Heard { get; init; }

    double FrameSeconds => 1 / (engine.OutputRate * (1 + Drift));

    public void Run(double seconds)
    {
        double until = clock.Seconds + seconds;
        while (true)
        {
            double due = queuedUntil - (QueuedRequests - 1) * requestFrames * FrameSeconds;
            if (due > until)
                break;

            clock.Seconds = Math.Max(clock.Seconds, due + random.NextDouble() * Lateness);
            engine.FeedStreams();
            mixer.Render(request, engine.Now);
            Keep();
            queuedUntil += requestFrames * FrameSeconds;
        }

        clock.Seconds = until;
    }

    /// <summary>Time passes without a request, as when a cable is pulled.</summary>
    public void Stall(double seconds)
    {
        clock.Seconds += seconds;
        queuedUntil = Math.Max(queuedUntil, clock.Seconds);
    }

    public void Forget()
    {
        Left.Clear();
        Right.Clear();
        HeardAt.Clear();
    }

    void Keep()
    {
        if (Heard != null)
        {
            Heard(request, queuedUntil, FrameSeconds);
            return;
        }

        for (int i = 0; i < requestFrames; i++)
        {
            Left.Add(request[2 * i]);
            Right.Add(request[2 * i + 1]);
            HeardAt.Add(queuedUntil + i * FrameSeconds);
        }
    }
}
