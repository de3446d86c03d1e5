using System.Runtime.InteropServices;

namespace Glimmerix.Sounds;

/// <summary>
/// Recorded instruments accompany the songs of the stage. Debian's libfluidsynth3 plays them, from the files of
/// musescore-general-soundfont.
/// </summary>
static partial class Recorded
{
    const string Library = "libfluidsynth.so.3", Soundfont = "/usr/share/sounds/sf3/MuseScore_General_Full.sf3";
    const int Standard = 0, Crisp = 1, Power = 16;

    /// <summary>Each takes the place of the instrument whose name follows the dash.</summary>
    public static readonly Dictionary<string, Func<Tone, float[]>> ByName = new()
    {
        ["real-kick"] = tone => Strike(tone, Standard, 36),
        ["real-hard-kick"] = tone => Strike(tone, Power, 36),
        ["real-snare"] = tone => Strike(tone, Crisp, 38),
        ["real-big-snare"] = tone => Strike(tone, Power, 38),
        ["real-rim"] = tone => Strike(tone, Standard, 37),
        ["real-hat"] = tone => Strike(tone, Standard, 42),
        ["real-open-hat"] = tone => Strike(tone, Standard, 46, seconds: 0.25),
        ["real-crash"] = tone => Strike(tone, Standard, 49),
        ["real-tom"] = Tom,
        ["real-piano"] = tone => Play(tone, program: 0),
        ["real-pluck"] = tone => Play(tone, program: 24),
        ["real-strings"] = tone => Play(tone, program: 48),
        ["real-bass"] = Bass,
        ["real-guitar"] = PowerChord,
    };

    /// <summary>The first player lends its recordings to all others, and keeps in memory what has been used.</summary>
    static readonly Lazy<(nint Settings, nint Synth, int Font)> first = new(() =>
    {
        if (!NativeLibrary.TryLoad(Library, out _) || !File.Exists(Soundfont))
            throw new FileNotFoundException(
                "Recorded instruments need: sudo apt-get install --no-install-recommends libfluidsynth3 musescore-general-soundfont");

        nint settings = new_fluid_settings();
        fluid_settings_setint(settings, "synth.reverb.active", 0);
        fluid_settings_setint(settings, "synth.chorus.active", 0);
        fluid_settings_setint(settings, "synth.dynamic-sample-loading", 1);
        nint synth = new_fluid_synth(settings);
        int font = fluid_synth_sfload(synth, Soundfont, 0);
        return font >= 0 ? (settings, synth, font) : throw new FileLoadException($"{Soundfont} can't be read.");
    });

    static readonly List<(int Bank, int Program)> used = [];

    /// <summary>There is one recording of each drum. A soft stroke is darker than a firm one, and every stroke strays a little.</summary>
    static float[] Strike(Tone tone, int kit, int key, double seconds = 3)
    {
        const int Drums = 128;
        double stray = tone.Random.NextDouble() - 0.5, frequency = 440 * double.Exp2((key - 69 + 0.3 * stray) / 12);
        float[] drum = Play(new Tone(frequency, seconds, tone.Velocity * (1 + 0.2 * stray), tone.Random), kit, Drums);
        Master.Filter(drum, 24_000 * Math.Pow(tone.Velocity, 1.5) * (0.9 + 0.2 * tone.Random.NextDouble()), isHighPass: false);
        return [.. drum.Take((int)(seconds * Studio.Rate)).Select((sample, i) =>
            (float)(sample * (1 - Tone.Rise((double)i / Studio.Rate - seconds * 0.6, seconds * 0.4))))];
    }

    /// <summary>Without the tick of the stick: where toms play alone, it sounds like a fault.</summary>
    static float[] Tom(Tone tone)
    {
        float[] drum = Strike(tone, Power, tone.Frequency switch { < 120 => 43, < 170 => 45, < 210 => 47, _ => 50 });
        Master.Filter(drum, 3000, isHighPass: false);
        Master.Filter(drum, 4000, isHighPass: false);
        return drum;
    }

    /// <summary>The string is recorded. Its lowest octave is weak, and comes from the synthesiser.</summary>
    static float[] Bass(Tone tone)
    {
        float[] sound = Play(tone, program: 34), depth = Instruments.ByName["bass"](tone);
        for (int i = 0; i < Math.Min(sound.Length, depth.Length); i++)
            sound[i] += 0.05f * depth[i];
        return sound;
    }

    /// <summary>Root, fifth and octave through one amplifier: one by one they would buzz. Short ones are damped.</summary>
    static float[] PowerChord(Tone tone)
    {
        const double Drive = 150, Bias = 0.3;
        float[][] strings = [.. new[] { 1, 1.5, 2 }.Select(ratio =>
            Play(tone with { Frequency = tone.Frequency * ratio }, program: tone.Seconds < 0.2 ? 28 : 25))];
        float[] chord = new float[strings.Max(sound => sound.Length)];
        foreach (float[] sound in strings)
            for (int i = 0; i < sound.Length; i++)
                chord[i] += sound[i];

        Master.Filter(chord, 110, isHighPass: true);
        for (int i = 0; i < chord.Length; i++)
            chord[i] = (float)(tone.Velocity * (Math.Tanh(Drive * chord[i] + Bias) - Math.Tanh(Bias)));
        Master.Filter(chord, 80, isHighPass: true);
        Master.Filter(chord, 4200, isHighPass: false);
        Master.Filter(chord, 5200, isHighPass: false);
        return chord;
    }

    static float[] Play(Tone tone, int program, int bank = 0)
    {
        const int Block = 64, Semitone = 4096, Centre = 8192, Channels = 16;
        double pitch = 69 + 12 * Math.Log2(tone.Frequency / 440);
        int key = (int)Math.Round(pitch), length = 0;
        float[] left = new float[(int)((tone.Seconds + 2) * Studio.Rate) / Block * Block], right = new float[left.Length];
        lock (used)
        {
            (nint settings, nint keeper, int font) = first.Value;
            if (!used.Contains((bank, program)))
            {
                fluid_synth_program_select(keeper, used.Count, font, bank, program);
                used.Add((bank, program));
            }

            // A player that has played before sounds a trace different. So each note has its own, and is the same every time.
            nint synth = new_fluid_synth(settings);
            for (int channel = 0; channel < Channels; channel++)
                fluid_synth_unset_program(synth, channel);
            nint recordings = fluid_synth_get_sfont_by_id(keeper, font);
            fluid_synth_program_select(synth, 0, fluid_synth_add_sfont(synth, recordings), bank, program);
            fluid_synth_pitch_bend(synth, 0, Centre + (int)((pitch - key) * Semitone));
            fluid_synth_noteon(synth, 0, key, Math.Clamp((int)(tone.Velocity * 145), 1, 127));
            bool isHeld = true;
            for (; length < left.Length && fluid_synth_get_active_voice_count(synth) > 0; length += Block)
            {
                if (isHeld && length >= tone.Seconds * Studio.Rate)
                {
                    isHeld = false;
                    fluid_synth_noteoff(synth, 0, key);
                }

                fluid_synth_write_float(synth, Block, left, length, 1, right, length, 1);
            }

            fluid_synth_unset_program(synth, 0);
            fluid_synth_remove_sfont(synth, recordings);
            delete_fluid_synth(synth);
        }

        for (int i = 0; i < length; i++)
            left[i] = (left[i] + right[i]) / 2;
        return OnTime(left[..length]);
    }

    /// <summary>Recordings begin with up to 30 ms of air, bow or pick; the tone itself has to come on the beat.</summary>
    static float[] OnTime(float[] sound)
    {
        const int Attack = Studio.Rate / 10, Fade = Studio.Rate / 800;
        float loud = sound.Take(Attack).Max(Math.Abs) / 4;
        int start = Math.Max(0, Array.FindIndex(sound, sample => Math.Abs(sample) >= loud) - Fade);
        return [.. sound.Skip(start).Select((sample, i) => sample * (float)Tone.Rise(i, Fade))];
    }

    [LibraryImport(Library)]
    private static partial nint new_fluid_settings();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int fluid_settings_setint(nint settings, string name, int value);

    [LibraryImport(Library)]
    private static partial nint new_fluid_synth(nint settings);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int fluid_synth_sfload(nint synth, string path, int resets);

    [LibraryImport(Library)]
    private static partial nint fluid_synth_get_sfont_by_id(nint synth, int font);

    [LibraryImport(Library)]
    private static partial int fluid_synth_add_sfont(nint synth, nint font);

    [LibraryImport(Library)]
    private static partial int fluid_synth_remove_sfont(nint synth, nint font);

    [LibraryImport(Library)]
    private static partial int fluid_synth_unset_program(nint synth, int channel);

    [LibraryImport(Library)]
    private static partial int fluid_synth_program_select(nint synth, int channel, int font, int bank, int program);

    [LibraryImport(Library)]
    private static partial int fluid_synth_pitch_bend(nint synth, int channel, int bend);

    [LibraryImport(Library)]
    private static partial int fluid_synth_noteon(nint synth, int channel, int key, int velocity);

    [LibraryImport(Library)]
    private static partial int fluid_synth_noteoff(nint synth, int channel, int key);

    [LibraryImport(Library)]
    private static partial void delete_fluid_synth(nint synth);

    [LibraryImport(Library)]
    private static partial int fluid_synth_get_active_voice_count(nint synth);

    [LibraryImport(Library)]
    private static partial int fluid_synth_write_float(
        nint synth, int frames, float[] left, int leftStart, int leftStep, float[] right, int rightStart, int rightStep);
}
