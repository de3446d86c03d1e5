/*
 * Fills an engine with 32 looping plays and times how long the mixer takes for one second of
 * output, then times a Vorbis decoder on one second of its file, and returns both medians with
 * their limits.
 */
using Glimmerix.Native;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>One second of 32 sounds at once: mixing against a twentieth of a core, decoding against a whole one.</summary>
public static class AudioBenchmark
{
    const int Rate = 48_000, Sounds = 32, RequestFrames = 384;
    const double MixMilliseconds = 50, DecodeMilliseconds = 1000;

    public static List<Measured> Run()
    {
        var clock = new TestClock();
        var engine = new AudioEngine(bufferMax: Sounds, playMax: Sounds, Rate, clock);
        byte[] file = Tones.EncodeSweep(44_100, seconds: 10);
        var sound = LoadedSound.From(new VorbisDecoder(file), Rate);
        // The starts lie 0.1 s apart, up to 3.1 s. Looping keeps the plays sounding when repeated
        // runs move the clock past the ten seconds of the sweep.
        for (int i = 0; i < Sounds; i++)
            engine.FindPlay(engine.AddPlay(sound, bufferId: i)!.Value)!.Start(i * 0.1, loops: true);

        Mixer mixer = engine.CreateMixer(RequestFrames);
        float[] request = new float[RequestFrames * 2];
        double mix = Timing.Median(40, () =>
        {
            // 48,000 / 384 makes 125 requests of 8 ms each.
            for (int frames = 0; frames < Rate; frames += RequestFrames)
                mixer.Render(request, clock.Seconds += (double)RequestFrames / Rate);
        });

        var decoder = new VorbisDecoder(file);
        short[] left = new short[decoder.Rate], right = new short[decoder.Rate];
        double decode = Sounds * Timing.Median(40, () =>
        {
            // Seeking back makes each run decode the same second instead of reading on towards the
            // end.
            decoder.Seek(decoder.Rate);
            decoder.Read(left, right);
        });

        return
        [
            Measured.OfLimit("a second of 32 sounds mixes", mix, MixMilliseconds),
            Measured.OfLimit("a second of 32 streams decodes", decode, DecodeMilliseconds),
        ];
    }
}
