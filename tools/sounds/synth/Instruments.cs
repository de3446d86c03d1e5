using static Glimmerix.Sounds.Tone;

namespace Glimmerix.Sounds;

/// <summary>Everything that plays a pitch. All of them start softly and keep their highs down.</summary>
static class Instruments
{
    public static readonly Dictionary<string, Func<Tone, float[]>> ByName = new()
    {
        ["keys"] = Keys,
        ["pad"] = Pad,
        ["bass"] = Bass,
        ["bells"] = Bells,
        ["wood"] = Wood,
        ["flute"] = Flute,
        ["pluck"] = Pluck,
        ["choir"] = Choir,
    };

    /// <summary>An electric piano: a tone that bends itself, more so when it is struck harder.</summary>
    static float[] Keys(Tone tone)
    {
        double brightness = 1.2 + 2.4 * tone.Velocity;
        return Render(tone.Seconds + 0.4, time =>
        {
            double cycles = tone.Frequency * time;
            double bend = brightness * (0.35 + 0.65 * Decay(time, 0.3)) * Sine(cycles) / Math.Tau;
            double tine = 0.16 * Decay(time, 0.07) * Sine(cycles * 7.02);
            double ring = 0.25 + 0.75 * Decay(time, 0.9);
            return 0.6 * tone.Velocity * ring * tone.Hold(time, 0.004, 0.35) * (Sine(cycles + bend) + tine);
        });
    }

    /// <summary>Many slightly untuned strings behind a curtain.</summary>
    static float[] Pad(Tone tone)
    {
        const int Strings = 5;
        double[] starts = [.. Enumerable.Range(0, Strings).Select(_ => tone.Random.NextDouble())];
        int overtones = Math.Clamp((int)(4500 / tone.Frequency), 3, 16);
        return Render(tone.Seconds + 1.2, time =>
        {
            double sum = 0;
            for (int i = 0; i < Strings; i++)
            {
                double cycles = tone.Frequency * double.Exp2((i - Strings / 2) * 4 / 1200.0) * time + starts[i];
                for (int overtone = 1; overtone <= overtones; overtone++)
                    sum += Sine(cycles * overtone) / (overtone * (1 + overtone * tone.Frequency / 2000));
            }

            return tone.Velocity * 0.2 * tone.Hold(time, 0.5, 1.1) * sum;
        });
    }

    static float[] Bass(Tone tone) => Render(tone.Seconds + 0.12, time =>
    {
        double cycles = tone.Frequency * time;
        double overtones = 0.5 * Sine(cycles * 2) + 0.3 * Sine(cycles * 3) + 0.12 * Sine(cycles * 4);
        double body = Sine(cycles) + overtones * (0.35 + 0.65 * Decay(time, 0.15));
        return tone.Velocity * (0.5 + 0.5 * Decay(time, 0.5)) * tone.Hold(time, 0.006, 0.1) * 0.8 * Math.Tanh(1.2 * body);
    });

    /// <summary>Between a vibraphone and a music box.</summary>
    static float[] Bells(Tone tone) => Render(Math.Min(tone.Seconds + 1.6, 4), time =>
    {
        double cycles = tone.Frequency * time;
        double sum = Decay(time, 0.42) * Sine(cycles)
            + 0.3 * Decay(time, 0.3) * Sine(cycles * 2.005)
            + 0.3 * tone.Velocity * Decay(time, 0.12) * Sine(cycles * 4)
            + 0.07 * tone.Velocity * Decay(time, 0.03) * Sine(cycles * 9.2);
        return tone.Velocity * tone.Hold(time, 0.003, 1.5) * sum;
    });

    /// <summary>A wooden bar under a soft mallet.</summary>
    static float[] Wood(Tone tone) => Render(0.5, time =>
    {
        double cycles = tone.Frequency * time;
        double sum = Decay(time, 0.06) * Sine(cycles) + 0.3 * tone.Velocity * Decay(time, 0.014) * Sine(cycles * 3.93);
        return tone.Velocity * Rise(time, 0.002) * (1 - Rise(time, 0.5)) * sum;
    });

    static float[] Flute(Tone tone)
    {
        var breath = new Noise(tone.Random, tone.Frequency * 2, width: 1.5);
        double cycles = 0;
        return Render(tone.Seconds + 0.15, time =>
        {
            double vibrato = 0.004 * Rise(time - 0.25, 0.4) * Sine(time * 5.1);
            cycles += tone.Frequency * (1 + vibrato) / Studio.Rate;
            double air = breath.Next() * (0.03 + 0.05 * Decay(time, 0.04));
            double overtones =
                0.4 * Sine(cycles * 2) + 0.2 * Sine(cycles * 3) + 0.07 * Sine(cycles * 4) + 0.03 * Sine(cycles * 5);
            return 0.8 * tone.Velocity * tone.Hold(time, 0.045, 0.12) * (Sine(cycles) + overtones + air);
        });
    }

    /// <summary>A nylon string: a burst of noise that runs round and loses its highs.</summary>
    static float[] Pluck(Tone tone)
    {
        double period = Studio.Rate / tone.Frequency - 0.5;
        float[] line = new float[(int)period + 2];
        var burst = new Noise(tone.Random, 700 + 1500 * tone.Velocity, width: 2);
        for (int i = 0; i < line.Length; i++)
            line[i] = (float)burst.Next();

        int at = 0;
        float last = 0;
        return Render(Math.Min(tone.Seconds + 0.8, 2.5), time =>
        {
            float share = (float)(period - (int)period);
            int older = (at + line.Length - (int)period) % line.Length, oldest = (older + line.Length - 1) % line.Length;
            float value = line[older] * (1 - share) + line[oldest] * share;
            float next = 0.996f * (0.5f * value + 0.5f * last);
            last = value;
            line[at] = next;
            at = (at + 1) % line.Length;
            return 1.2 * tone.Velocity * tone.Hold(time, 0.002, 0.7) * next;
        });
    }

    /// <summary>A few voices on an open vowel.</summary>
    static float[] Choir(Tone tone)
    {
        const int Singers = 6;
        (double Start, double Detune, double Vibrato)[] singers = [.. Enumerable.Range(0, Singers).Select(_ =>
            (tone.Random.NextDouble(), 1 + 0.008 * (tone.Random.NextDouble() - 0.5), 4.6 + tone.Random.NextDouble()))];
        int overtones = Math.Clamp((int)(3200 / tone.Frequency), 2, 14);
        double[] levels = [.. Enumerable.Range(1, overtones).Select(overtone => Vowel(overtone * tone.Frequency) / Math.Sqrt(overtone))];
        return Render(tone.Seconds + 0.7, time =>
        {
            double sum = 0;
            foreach ((double start, double detune, double vibrato) in singers)
            {
                double cycles = start + tone.Frequency * detune * (time + 0.0006 * Sine(time * vibrato + start) / vibrato);
                for (int i = 0; i < overtones; i++)
                    sum += levels[i] * Sine(cycles * (i + 1));
            }

            return 0.25 * tone.Velocity * tone.Hold(time, 0.18, 0.6) * sum;
        });
    }

    /// <summary>How much of a frequency a mouth lets through on "ah".</summary>
    static double Vowel(double frequency) =>
        0.15 + Peak(frequency, 700, 160) + 0.6 * Peak(frequency, 1150, 200) + 0.15 * Peak(frequency, 2700, 400);

    static double Peak(double frequency, double centre, double width) => Math.Exp(-Math.Pow((frequency - centre) / width, 2));
}
