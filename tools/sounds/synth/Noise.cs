namespace Glimmerix.Sounds;

/// <summary>Noise around a frequency, which may move; always about equally strong.</summary>
/// <param name="width">In octaves, roughly.</param>
sealed class Noise(Random random, double frequency, double width)
{
    double low, band;

    public double Frequency { get; set; } = frequency;

    public double Next()
    {
        // A state-variable filter: its middle output is the band.
        double pace = 2 * Math.Sin(Math.PI * Math.Min(Frequency, 9000) / Studio.Rate);
        double high = 2 * random.NextDouble() - 1 - low - width * band;
        band += pace * high;
        low += pace * band;
        return 0.6 * band * Math.Sqrt(width * Studio.Rate / (Math.PI * Frequency));
    }
}
