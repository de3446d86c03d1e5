using static Glimmerix.Sounds.Tone;

namespace Glimmerix.Sounds;

/// <summary>
/// The instruments of the stage. They speak at once, since players press keys to them. Every wave starts elsewhere: two that start
/// alike would be louder than two players.
/// </summary>
static class Synths
{
    public static readonly Dictionary<string, Func<Tone, float[]>> ByName = new()
    {
        ["saw"] = tone => Saws(tone, voices: 5, cents: 9, attack: 0.004, release: 0.1, time => 3400 + 3000 * Decay(time, 0.12)),
        ["stab"] = tone => Saws(tone, voices: 3, cents: 11, attack: 0.002, release: 0.12, time => 700 + 4800 * Decay(time, 0.07)),
        ["brass"] = tone => Saws(tone, voices: 3, cents: 5, attack: 0.012, release: 0.08, time => 900 + 2600 * Rise(time, 0.04)),
        ["strings"] = tone => Saws(tone, voices: 5, cents: 6, attack: 0.12, release: 0.4, _ => 2400),
        ["synth-bass"] = tone => Saws(tone, voices: 1, cents: 0, attack: 0.003, release: 0.04, time => 260 + 900 * Decay(time, 0.05)),
        ["chip"] = tone => Pulse(tone, width: 0.25),
        ["square"] = tone => Pulse(tone, width: 0.5),
        ["guitar"] = Guitar,
        ["piano"] = Recorded.ByName["real-piano"],
        ["voice"] = Voice,
        ["organ"] = tone => Partials(tone, halfLife: 9, release: 0.05, [(1, 1), (2, 0.7), (3, 0.5), (4, 0.3), (6, 0.2), (8, 0.12)]),
        ["marimba"] = tone => Partials(tone, halfLife: 0.16, release: 0.4, [(1, 1), (3.98, 0.45), (9.1, 0.15)]),
        ["pan"] = tone => Partials(tone, halfLife: 0.45, release: 0.3, [(1, 1), (2.004, 0.8), (3.01, 0.35), (4.02, 0.25), (5.4, 0.08)]),
        ["music-box"] = tone => Partials(tone, halfLife: 0.7, release: 0.25, [(1, 1), (2, 0.4), (3, 0.15), (5.96, 0.2), (8.9, 0.06)]),
    };

    /// <summary>Sawtooth waves a few cents apart, behind a filter that opens and closes.</summary>
    static float[] Saws(Tone tone, int voices, double cents, double attack, double release, Func<double, double> cutoff)
    {
        double[] cycles = [.. Enumerable.Range(0, voices).Select(_ => tone.Random.NextDouble())];
        double[] steps =
            [.. Enumerable.Range(0, voices).Select(i => tone.Frequency * double.Exp2((i - voices / 2) * cents / 1200) / Studio.Rate)];
        var filter = new LowPass();
        return Render(tone.Seconds + release, time =>
        {
            double sum = 0;
            for (int i = 0; i < voices; i++)
                sum += Saw(cycles[i] += steps[i], steps[i]);
            return tone.Velocity * (0.65 + 0.35 * Decay(time, 0.1)) * tone.Hold(time, attack, release)
                * filter.Next(sum / voices, cutoff(time));
        });
    }

    static float[] Pulse(Tone tone, double width)
    {
        double cycles = tone.Random.NextDouble();
        var filter = new LowPass();
        return Render(tone.Seconds + 0.03, time =>
        {
            double step = tone.Frequency * Vibrato(time, 0.007) / Studio.Rate;
            cycles += step;
            double wave = filter.Next(Saw(cycles, step) - Saw(cycles + width, step), 5500);
            return tone.Velocity * (0.6 + 0.4 * Decay(time, 0.08)) * tone.Hold(time, 0.002, 0.03) * wave;
        });
    }

    /// <summary>A string through an amplifier that is turned up too far. Short notes are damped.</summary>
    static float[] Guitar(Tone tone)
    {
        double one = tone.Random.NextDouble(), other = tone.Random.NextDouble(), cutoff = tone.Seconds < 0.2 ? 1700 : 3200;
        LowPass pickup = new(), cabinet = new();
        return Render(tone.Seconds + 0.05, time =>
        {
            double step = tone.Frequency * Vibrato(time, 0.005) / Studio.Rate;
            double strings = pickup.Next(Saw(one += step, step) + 0.7 * Saw(other += step * 1.003, step), 900 + 2200 * Decay(time, 0.15));
            double driven = Math.Tanh(4 * (0.4 + Decay(time, 0.3)) * strings);
            return tone.Velocity * (0.7 + 0.3 * Decay(time, 0.06)) * tone.Hold(time, 0.002, 0.05) * cabinet.Next(driven, cutoff);
        });
    }

    /// <summary>
    /// One singer, who slips into the note from just below and opens the mouth on it, wider for high notes.
    /// Like a tenor's, the part is written an octave above what is sung.
    /// </summary>
    static float[] Voice(Tone tone)
    {
        double frequency = tone.Frequency / 2, cycles = tone.Random.NextDouble();
        double[] closed = Mouth(280, 1100), open = Mouth(400 + frequency, 700 + 1.3 * frequency);
        var breath = new Noise(tone.Random, 3600, width: 1.5);
        return Render(tone.Seconds + 0.09, time =>
        {
            cycles += frequency * Vibrato(time, 0.014) * (1 - 0.03 * Decay(time, 0.015)) / Studio.Rate;
            double mouth = Rise(time, 0.06), sum = 0.04 * breath.Next();
            for (int i = 0; i < open.Length; i++)
                sum += (closed[i] + (open[i] - closed[i]) * mouth) * Sine(cycles * (i + 1));
            return tone.Velocity * (0.75 + 0.25 * Decay(time, 0.12)) * tone.Hold(time, 0.012, 0.09) * sum;
        });

        double[] Mouth(double low, double high) =>
        [
            .. Enumerable.Range(1, (int)(5000 / frequency)).Select(overtone =>
                (Singer.Resonances(overtone * frequency, low, high) + 0.2 / overtone) / Math.Cbrt(overtone)),
        ];
    }

    static float[] Partials(Tone tone, double halfLife, double release, (double Ratio, double Level)[] partials)
    {
        double start = tone.Random.NextDouble();
        return Render(tone.Seconds + release, time =>
        {
            double sum = 0;
            foreach ((double ratio, double level) in partials)
                if (ratio * tone.Frequency < 12_000)
                    sum += level * Decay(time, halfLife / Math.Sqrt(ratio)) * Sine(ratio * (tone.Frequency * time + start));
            return tone.Velocity * tone.Hold(time, 0.002, release) * sum;
        });
    }

    static double Vibrato(double time, double depth) => 1 + depth * Rise(time - 0.2, 0.3) * Sine(time * 5.5);

    /// <summary>A sawtooth whose jump is rounded over two samples; a sharp one would whistle.</summary>
    static double Saw(double cycles, double step)
    {
        double phase = cycles - Math.Floor(cycles);
        double rounding = phase < step ? -Math.Pow(phase / step - 1, 2) : phase > 1 - step ? Math.Pow((phase - 1) / step + 1, 2) : 0;
        return 2 * phase - 1 - rounding;
    }

    sealed class LowPass
    {
        double first, second;

        public double Next(double sample, double cutoff)
        {
            double pace = 1 - Math.Exp(-Math.Tau * cutoff / Studio.Rate);
            first += pace * (sample - first);
            return second += pace * (first - second);
        }
    }
}
