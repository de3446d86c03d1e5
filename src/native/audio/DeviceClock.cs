namespace Glimmerix.Native;

/// <summary>
/// Tells when the frames that a sound device asks for are due on the machine's monotonic clock.
/// The device's own clock runs up to a few parts in a thousand fast or slow, and its requests come
/// late or in bursts; the answer is a smooth line through all of them.
/// </summary>
sealed class DeviceClock(int rate)
{
    // A request can be delayed but hardly come early, so the earliest one of a while tells the truth.
    const double WindowSeconds = 0.1;
    const int MinRequestsPerWindow = 4;
    const int FirstMemory = 5, FullMemory = 100;

    // Smaller errors are made up for by playing a little faster or slower, which nobody hears.
    const double LargestSlew = 0.01;
    const double LargestFirstSlew = 0.001;

    // A device further off than this has no clock worth following.
    public const double LargestRateError = 0.1;

    double next = double.NaN;
    double earliest = double.PositiveInfinity;
    double windowStart;
    int requests;
    int memory = FirstMemory;
    double deviceStep = 1.0 / rate;

    /// <summary>Seconds from one frame to the next.</summary>
    public double Step { get; private set; } = 1.0 / rate;

    /// <summary>Takes note of a request for so many frames, and answers when the first of them is due.</summary>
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
            jump = Adjust(earliest, window);
            next += jump;
            windowStart = next;
            earliest = double.PositiveInfinity;
            requests = 0;
        }

        double due = next;
        next += frames * Step;
        return due;
    }

    /// <summary>Fits a straight line through the windows so far: with a growing memory first, then with one that fades.</summary>
    double Adjust(double error, double window)
    {
        bool isFirst = memory == FirstMemory;
        if (Math.Abs(error) > (isFirst ? LargestFirstSlew : LargestSlew))
        {
            memory = FirstMemory + 1;
            Step = deviceStep;
            return error;
        }

        double k = memory;
        double share = 2 * (2 * k - 1) / (k * (k + 1)), rateShare = 6 / (k * (k + 1));
        double errorPerSecond = error / window;
        deviceStep = Math.Clamp(deviceStep * rate + rateShare * errorPerSecond, 1 - LargestRateError, 1 + LargestRateError) / rate;
        Step = deviceStep + share * errorPerSecond / rate;
        memory = Math.Min(memory + 1, FullMemory);
        return 0;
    }
}
