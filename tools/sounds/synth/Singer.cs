using static Glimmerix.Sounds.Tone;

namespace Glimmerix.Sounds;

/// <summary>
/// One voice that sings syllables without words: "la", "mi", "ho". The pitch glides, and the mouth moves from vowel to vowel.
/// </summary>
/// <param name="Pitch">Where its phrases lie, in semitones.</param>
/// <param name="Mouth">Scales the resonances: above 1 it sounds small and bright.</param>
/// <param name="Breath">How much air goes with the tone.</param>
/// <param name="Beat">The seconds of a short syllable.</param>
sealed record Singer(double Pitch, double Mouth, double Breath, double Beat)
{
    /// <param name="Sound">A consonant, if any, and a vowel; "m" alone is hummed.</param>
    /// <param name="Step">Semitones above the singer's pitch.</param>
    public readonly record struct Syllable(string Sound, double Step, double Beats);

    const double Release = 0.12, Onset = 0.055, Highest = 4500;

    /// <summary>The two lowest resonances of the mouth, in hertz.</summary>
    static readonly Dictionary<char, (double Low, double High)> shapes = new()
    {
        ['a'] = (800, 1250), ['e'] = (520, 1950), ['i'] = (330, 2500), ['o'] = (480, 850), ['u'] = (350, 760),
        ['m'] = (260, 1000), ['n'] = (280, 1600), ['l'] = (380, 1350), ['y'] = (290, 2400), ['w'] = (310, 680), ['d'] = (250, 1750),
    };

    public float[] Sing(IReadOnlyList<Syllable> phrase, Random random)
    {
        var air = new Noise(random, 2200 * Mouth, width: 2.5);
        double length = phrase.Sum(static syllable => syllable.Beats) * Beat;
        (double low, double high) = shapes[phrase[0].Sound[^1]];
        double step = phrase[0].Step - 1, open = 0, cycles = 0, start = 0;
        int at = 0;
        return Render(length + Release, time =>
        {
            if (at + 1 < phrase.Count && time >= start + phrase[at].Beats * Beat)
                start += phrase[at++].Beats * Beat;

            string sound = phrase[at].Sound;
            char now = time - start < Onset ? sound[0] : sound[^1];
            (double Low, double High) shape = shapes.GetValueOrDefault(now, shapes[sound[^1]]);
            Approach(ref low, shape.Low, 0.015);
            Approach(ref high, shape.High, 0.02);
            Approach(ref step, phrase[at].Step, 0.022);
            Approach(ref open, now switch { 'h' or 'd' => 0.05, 'm' or 'n' or 'l' or 'w' or 'y' => 0.45, _ => 1 }, 0.01);

            double vibrato = 0.3 * Rise(time - start - 0.18, 0.2) * Sine(time * 5.6);
            double frequency = 440 * double.Exp2((Pitch + step + vibrato - 69) / 12);
            cycles += frequency / Studio.Rate;
            double tone = 0;
            for (int overtone = 1; overtone * frequency < Highest; overtone++)
            {
                double level = 0.06 + Resonances(overtone * frequency / Mouth, low, high);
                tone += level / Math.Pow(overtone, 0.8) * Sine(cycles * overtone);
            }

            return Rise(time, 0.02) * (1 - Rise(time - length, Release)) * (open * tone + (now == 'h' ? 0.2 : Breath * open) * air.Next());
        });
    }

    /// <summary>How much of a frequency a mouth lets through whose two lowest resonances lie there.</summary>
    public static double Resonances(double frequency, double low, double high) =>
        Resonance(frequency, low, 110) + 0.55 * Resonance(frequency, high, 150) + 0.2 * Resonance(frequency, 2900, 260);

    static void Approach(ref double value, double target, double seconds) => value += (target - value) / (seconds * Studio.Rate);

    static double Resonance(double frequency, double centre, double width) => 1 / (1 + Math.Pow((frequency - centre) / width, 2));
}
