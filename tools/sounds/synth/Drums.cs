using static Glimmerix.Sounds.Tone;

namespace Glimmerix.Sounds;

/// <summary>Soft drums and noises. Most of them sound the same at every pitch.</summary>
static class Drums
{
    public static readonly Dictionary<string, Func<Tone, float[]>> ByName = new()
    {
        ["kick"] = Kick,
        ["snare"] = tone => Hit(tone, centre: 2100, width: 1.6, halfLife: 0.05, body: 185),
        ["rim"] = tone => Hit(tone, centre: 1700, width: 0.6, halfLife: 0.012, body: 420),
        ["clap"] = Clap,
        ["hat"] = tone => Hit(tone, centre: 7500, width: 1, halfLife: 0.018, body: 0),
        ["hard-kick"] = Recorded.ByName["real-hard-kick"],
        ["tom"] = Recorded.ByName["real-tom"],
        ["big-snare"] = Recorded.ByName["real-big-snare"],
        ["snap"] = tone => Hit(tone, centre: 2500, width: 0.5, halfLife: 0.016, body: 0),
        ["open-hat"] = Recorded.ByName["real-open-hat"],
        ["crash"] = Recorded.ByName["real-crash"],
        ["shaker"] = Shaker,
        ["wind"] = Wind,
        ["crowd"] = Crowd,
    };

    static float[] Kick(Tone tone)
    {
        double cycles = 0;
        return Render(0.4, time =>
        {
            cycles += (47 + 75 * Decay(time, 0.018)) / Studio.Rate;
            return tone.Velocity * Rise(time, 0.002) * Decay(time, 0.075) * (1 - Rise(time, 0.4)) * Math.Tanh(1.5 * Sine(cycles));
        });
    }

    static float[] Hit(Tone tone, double centre, double width, double halfLife, double body)
    {
        var noise = new Noise(tone.Random, centre, width);
        return Render(halfLife * 10, time =>
        {
            double skin = body == 0 ? 0 : 0.6 * Decay(time, halfLife * 0.8) * Sine(body * time);
            return tone.Velocity * Rise(time, 0.0015) * (1 - Rise(time, halfLife * 10)) * (Decay(time, halfLife) * noise.Next() + skin);
        });
    }

    /// <summary>A few hands that don't quite agree.</summary>
    static float[] Clap(Tone tone)
    {
        var noise = new Noise(tone.Random, 1300, width: 1);
        double[] hands = [0, 0.009, 0.019, 0.027];
        return Render(0.3, time =>
        {
            double sum = 0;
            foreach (double hand in hands)
                sum += time < hand ? 0 : Rise(time - hand, 0.001) * Decay(time - hand, hand == hands[^1] ? 0.03 : 0.004);
            return tone.Velocity * (1 - Rise(time, 0.3)) * sum * noise.Next();
        });
    }

    static float[] Shaker(Tone tone)
    {
        var noise = new Noise(tone.Random, 6200, width: 0.9);
        return Render(0.12, time =>
        {
            double swing = Rise(time, 0.018) * Decay(Math.Max(0, time - 0.018), 0.014) * (1 - Rise(time, 0.12));
            return tone.Velocity * swing * noise.Next();
        });
    }

    /// <summary>Air that rushes past and rises to the note's pitch.</summary>
    static float[] Wind(Tone tone)
    {
        var noise = new Noise(tone.Random, tone.Frequency, width: 0.5);
        return Render(tone.Seconds, time =>
        {
            double share = time / tone.Seconds;
            noise.Frequency = tone.Frequency * (0.35 + 0.65 * share);
            return tone.Velocity * Math.Pow(Math.Sin(Math.PI * Math.Pow(share, 1.4)), 2) * noise.Next();
        });
    }

    /// <summary>A hall that claps: hundreds of hands, near and far.</summary>
    static float[] Crowd(Tone tone)
    {
        float[] crowd = new float[(int)(tone.Seconds * Studio.Rate)];
        int hands = (int)(tone.Seconds * 90);
        for (int i = 0; i < hands; i++)
        {
            double start = tone.Random.NextDouble() * Math.Max(0, tone.Seconds - 0.12), distance = 0.15 + tone.Random.NextDouble();
            var noise = new Noise(tone.Random, 800 + 1100 * tone.Random.NextDouble(), width: 0.7);
            float[] clap = Render(0.1, time =>
            {
                double slap = Rise(time, 0.001) * Decay(time, 0.008 + 0.008 * distance) * (1 - Rise(time, 0.1));
                return slap * noise.Next() / (1 + distance);
            });
            int first = (int)(start * Studio.Rate);
            double swell = tone.Velocity * Math.Sin(Math.PI * Math.Pow(start / tone.Seconds, 0.7));
            for (int k = 0; k < clap.Length && first + k < crowd.Length; k++)
                crowd[first + k] += (float)(swell * clap[k]);
        }

        return crowd;
    }
}
