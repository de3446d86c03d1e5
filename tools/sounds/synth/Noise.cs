namespace Glimmerix.Sounds;

/// <summary>Noise around a frequency, which may move; always about equally strong.</summary>
/// <param name="width">In octaves, roughly.</param>
sealed class Noise(Random random, double frequency, double width)
{
    double low, band;

    public double Frequency { get; set; } = frequency;

    public double Next()
    {
        // A state-variable filter: its middle output is the band. High bands need more than one step from sample to sample.
        int steps = Frequency > 5500 ? 3 : 1;
        double pace = 2 * Math.Sin(Math.PI * Frequency / (steps * Studio.Rate)), noise = 2 * random.NextDouble() - 1;
        for (int i = 0; i < steps; i++)
        {
            band += pace * (noise - low - width * band);
            low += pace * band;
        }

        return 0.6 * band * Math.Sqrt(width * Studio.Rate / (Math.PI * Frequency));
    }
}
