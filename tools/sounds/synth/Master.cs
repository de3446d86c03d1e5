namespace Glimmerix.Sounds;

/// <summary>The last step: no rumble, no harsh highs, no peaks that stick out, and the level that was asked for.</summary>
static class Master
{
    const double LowestFrequency = 30, HighestFrequency = 11_000;

    // Peaks may stand this many decibels above the loudness before they are rounded.
    const double Headroom = 13;
    const double Ceiling = 0.7;

    public static void Clean(params ReadOnlySpan<float[]> sides)
    {
        foreach (float[] side in sides)
        {
            Filter(side, LowestFrequency, isHighPass: true);
            Filter(side, HighestFrequency, isHighPass: false);
        }
    }

    /// <summary>Some decibels less around 800 Hz, where tunes are sung.</summary>
    public static void LeaveRoom(float[] side)
    {
        const double Centre = 800, Decibels = -4;
        double turn = Math.Tau * Centre / Studio.Rate, level = Math.Pow(10, Decibels / 40), width = Math.Sin(turn) / Math.Sqrt(2);
        double a0 = 1 + width / level, a1 = -2 * Math.Cos(turn) / a0;
        Filter(side, (1 + width * level) / a0, a1, (1 - width * level) / a0, a1, (1 - width / level) / a0);
    }

    /// <summary>In LUFS: what <see cref="Weigh"/> leaves is measured, of both sides together.</summary>
    public static double Loudness(params ReadOnlySpan<float[]> sides)
    {
        const double Offset = -0.691;
        double square = 0;
        foreach (float[] side in sides)
            square += MeanSquare(Weigh(side));
        return Offset + 10 * Math.Log10(square);
    }

    public static void SetLoudness(double lufs, params ReadOnlySpan<float[]> sides)
    {
        double gain = Math.Pow(10, (lufs - Loudness(sides)) / 20);
        double top = Math.Min(Ceiling, Math.Pow(10, (lufs + Headroom) / 20));
        foreach (float[] side in sides)
            for (int i = 0; i < side.Length; i++)
                side[i] = (float)Round(side[i] * gain, top);
    }

    /// <summary>Brings a short sound to a peak level in decibels.</summary>
    public static void SetPeak(double decibels, params ReadOnlySpan<float[]> sides)
    {
        float peak = 0;
        foreach (float[] side in sides)
            peak = Math.Max(peak, side.Max(Math.Abs));

        float gain = (float)(Math.Pow(10, decibels / 20) / peak);
        foreach (float[] side in sides)
            for (int i = 0; i < side.Length; i++)
                side[i] *= gain;
    }

    /// <summary>Straight up to two thirds of the top, then bending towards it.</summary>
    static double Round(double value, double top)
    {
        double knee = top * 2 / 3, size = Math.Abs(value);
        return size <= knee ? value : Math.Sign(value) * (knee + (top - knee) * Math.Tanh((size - knee) / (top - knee)));
    }

    /// <summary>Weighs a sound as the ear does: less of the lowest notes, more of the highs.</summary>
    static float[] Weigh(float[] side)
    {
        float[] weighed = [.. side];
        Filter(weighed, 1.53084, -2.65098, 1.16907, -1.66365, 0.71260);
        Filter(weighed, 1, -2, 1, -1.98917, 0.98920);
        return weighed;
    }

    /// <summary>The loudest parts count, silence does not.</summary>
    static double MeanSquare(float[] samples)
    {
        const int Window = Studio.Rate / 5;
        double[] windows = [.. samples.Chunk(Window).Select(window => window.Average(sample => (double)sample * sample))];
        double loudest = windows.Max();
        return windows.Where(square => square > loudest / 30).Average();
    }

    /// <summary>A second-order filter, flat up to its corner.</summary>
    public static void Filter(float[] samples, double frequency, bool isHighPass)
    {
        double k = Math.Tan(Math.PI * frequency / Studio.Rate), norm = 1 / (1 + Math.Sqrt(2) * k + k * k);
        double b0 = isHighPass ? norm : k * k * norm, b1 = isHighPass ? -2 * b0 : 2 * b0;
        Filter(samples, b0, b1, b0, 2 * (k * k - 1) * norm, (1 - Math.Sqrt(2) * k + k * k) * norm);
    }

    static void Filter(float[] samples, double b0, double b1, double b2, double a1, double a2)
    {
        double z1 = 0, z2 = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            double input = samples[i], output = b0 * input + z1;
            z1 = b1 * input - a1 * output + z2;
            z2 = b2 * input - a2 * output;
            samples[i] = (float)output;
        }
    }
}
