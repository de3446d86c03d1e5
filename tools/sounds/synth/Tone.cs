namespace Glimmerix.Sounds;

/// <summary>One note as an instrument is asked to play it.</summary>
/// <param name="Seconds">How long the key is held; the sound may ring on.</param>
/// <param name="Velocity">0 is silence, 1 as hard as it goes.</param>
readonly record struct Tone(double Frequency, double Seconds, double Velocity, Random Random)
{
    const int TableLength = 4096;
    static readonly double[] sines = [.. Enumerable.Range(0, TableLength + 2).Select(i => Math.Sin(i * Math.Tau / TableLength))];

    /// <summary>Fills samples from a function of the time in seconds.</summary>
    public static float[] Render(double seconds, Func<double, double> wave)
    {
        float[] samples = new float[(int)(seconds * Studio.Rate)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (float)wave((double)i / Studio.Rate);
        return samples;
    }

    /// <summary>A sine by table: songs are made of some hundred million of them.</summary>
    public static double Sine(double cycles)
    {
        double place = (cycles - Math.Floor(cycles)) * TableLength;
        int index = (int)place;
        return sines[index] + (sines[index + 1] - sines[index]) * (place - index);
    }

    /// <summary>Halves every so many seconds.</summary>
    public static double Decay(double time, double halfLife) => double.Exp2(-time / halfLife);

    /// <summary>Rises smoothly from 0 to 1.</summary>
    public static double Rise(double time, double seconds)
    {
        double x = Math.Clamp(time / seconds, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>Rises, stays up while the key is held, and falls.</summary>
    public double Hold(double time, double attack, double release) => Rise(time, attack) * (1 - Rise(time - Seconds, release));
}
