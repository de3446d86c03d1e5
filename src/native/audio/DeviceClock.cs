namespace Glimmerix.Native;

/// <summary>
/// Tells when the frames that a sound device asks for are due on the machine's monotonic clock.
/// The device's own clock runs up to a few parts in a thousand fast or slow, and its requests come late or in bursts;
/// the answer is a line so smooth that nobody hears it bend.
/// </summary>
sealed class DeviceClock(int rate)
{
    // A request may come late, but hardly ever early, so the earliest one within a window is nearest to the truth.
    const double WindowSeconds = 0.1;
    const int MinRequestsPerWindow = 4;

    // The computed line follows the device within about a second. If the device has paused for a moment, it jumps.
    const double CatchUpSeconds = 1, LargestSlew = 0.002, LargestError = 0.003;

    // No sound card's rate is further off. A device that is, is not really playing.
    const double LargestRateError = 0.01;

    /// <summary>By how much of its length a <see cref="Step"/> may differ from what the rate says.</summary>
    public const double LargestStepError = LargestRateError + LargestSlew;

    // The errors that are expected: of one window, of a card's rate, and how much both change in a second.
    const double WindowNoise = 0.0007, RateNoise = 0.004, TimeWander = 0.0002, RateWander = 0.00002;

    readonly double nominalStep = 1.0 / rate;
    double next = double.NaN, windowStart;
    double earliest = double.PositiveInfinity;
    int requests;

    // Where the device really is: how much later than the line, and how much slower than it says. With their variances.
    double lateness, slowness;
    double latenessVariance, covariance, slownessVariance = RateNoise * RateNoise;
    bool isKnown;

    /// <summary>Seconds from one frame to the next.</summary>
    public double Step { get; private set; } = 1.0 / rate;

    /// <summary>Notes a request for some frames, and returns when the first of them is due.</summary>
    /// <param name="now">When the request came, in seconds on the monotonic clock.</param>
    /// <param name="jump">How far the line had to jump, after a gap in the device's playing; usually 0.</param>
    public double Advance(double now, int frames, out double jump)
    {
        jump = 0;
        if (double.IsNaN(next))
            next = windowStart = now;

        earliest = Math.Min(earliest, now - next);
        requests++;
        double window = next - windowStart;
        if (window >= WindowSeconds && requests >= MinRequestsPerWindow)
        {
            jump = Learn(earliest, window);
            next += jump;
            windowStart = next;
            earliest = double.PositiveInfinity;
            requests = 0;
        }

        double due = next;
        next += frames * Step;
        return due;
    }

    /// <summary>Compares what a window showed with what was expected, and adjusts the line towards the device.</summary>
    double Learn(double measured, double window)
    {
        lateness += (1 + slowness - Step / nominalStep) * window;
        latenessVariance += window * (2 * covariance + window * slownessVariance + TimeWander * TimeWander);
        covariance += window * slownessVariance;
        slownessVariance += window * RateWander * RateWander;

        double surprise = measured - lateness;
        double jump = 0;
        if (!isKnown || Math.Abs(surprise) > LargestError)
        {
            isKnown = true;
            jump = measured;
            lateness = covariance = 0;
            latenessVariance = WindowNoise * WindowNoise;
        }
        else
        {
            double sum = latenessVariance + WindowNoise * WindowNoise;
            double latenessGain = latenessVariance / sum, slownessGain = covariance / sum;
            lateness += latenessGain * surprise;
            slowness = Math.Clamp(slowness + slownessGain * surprise, -LargestRateError, LargestRateError);
            slownessVariance -= slownessGain * covariance;
            covariance -= latenessGain * covariance;
            latenessVariance -= latenessGain * latenessVariance;
        }

        Step = nominalStep * (1 + slowness + Math.Clamp(lateness / CatchUpSeconds, -LargestSlew, LargestSlew));
        return jump;
    }
}
