/*
 * Plays computed tones and sweeps through an AudioEngine and checks the recorded samples for
 * purity, clicks, loudness, panning and gaps. The engine and its TestDevice share one TestClock,
 * and Run moves both on, so a test typically starts a play, changes it between two runs and then
 * inspects Left and Right. Tones makes the input, while Measure reduces a recording to an
 * amplitude with its remainder, or to the size of its worst jump.
 */
using Glimmerix.Native;
using Glimmerix.Sounds;

namespace Glimmerix.Tests;

/// <summary>What leaves the mixer, looked at sample by sample.</summary>
public class AudioSoundTests
{
    const int Rate = 48_000;
    /// <summary>
    /// Click limits the fourth difference, not the step itself: a lone step of h shows up as h,
    /// -3h, 3h, -h, so 0.015 lets a step of 0.005 pass.
    /// </summary>
    const float Volume = 0.5f, Click = 0.015f;
    readonly TestClock clock = new();
    readonly AudioEngine engine;
    readonly TestDevice device;

    public AudioSoundTests()
    {
        engine = new AudioEngine(bufferMax: 32, playMax: 32, Rate, clock);
        device = new TestDevice(engine, clock);
        // The device runs in silence first, and Forget drops that recording, so that index 0 of
        // Left and Right belongs to the test's own sound.
        device.Run(0.5);
        device.Forget();
    }

    [Theory]
    [InlineData(44_100, 1000)]
    [InlineData(48_000, 1000)]
    [InlineData(22_050, 1000)]
    [InlineData(96_000, 1000)]
    [InlineData(44_100, 10_000)]
    public void TonesStayPureAtAnyRate(int soundRate, double frequency)
    {
        Start(Tone(soundRate, frequency, seconds: 0.5));
        device.Run(0.4);
        // Takes 0.1 s to 0.3 s, which leaves out the soft beginning. The frequency below is
        // divided by the output rate, as these are mixed samples, whatever rate the sound had.
        List<float> steady = device.Left.GetRange(Rate / 10, Rate / 5);
        (double amplitude, double rest) = Measure.Tone(steady, frequency / Rate);
        Assert.Equal(Volume * Tones.Level, amplitude, 0.01);
        // -70 dB allows a remainder of about 0.0003 of the tone. A silent recording fails too,
        // since its ratio is no number.
        Assert.InRange(Measure.Decibels(rest / amplitude), -200, -70);
    }

    [Theory]
    [InlineData("start inside the sound")]
    [InlineData("pause and resume")]
    [InlineData("seek")]
    [InlineData("seek twice at once")]
    [InlineData("seek twice in a row")]
    [InlineData("seek and volume")]
    [InlineData("begin again at the end")]
    [InlineData("stop")]
    [InlineData("volume")]
    [InlineData("panning")]
    [InlineData("loop on and off")]
    [InlineData("device gap")]
    [InlineData("device gap and volume")]
    public void NothingClicks(string what)
    {
        // 0.2008 s is 60.24 periods of 300 Hz, close to a crest, so a start without a fade would
        // jump by nearly the whole amplitude. The first case needs no branch below, because this
        // start is what it tests.
        Play play = Start(Tone(Rate, 300, seconds: 1), seconds: 0.2008);
        device.Run(0.1);
        switch (what)
        {
            case "pause and resume": play.Pause(); device.Run(0.0333); play.Resume(); break;
            case "seek": play.Position = 0.5011; break;
            // The second seek comes 1 ms after the first here and 6 ms after it in the next case,
            // so the two catch the first change at different stages.
            case "seek twice at once": play.Position = 0.5011; device.Run(0.001); play.Position = 0.1; break;
            case "seek twice in a row": play.Position = 0.5011; device.Run(0.006); play.Position = 0.1; break;
            case "seek and volume": play.Level.Volume = 0.05f; play.Position = 0.5011; break;
            // 0.9 + 0.102 puts the clock 2 ms past the end of the one-second tone when the play
            // starts again.
            case "begin again at the end": play.Position = 0.9; device.Run(0.102); play.Start(0.2, loops: false); break;
            case "stop": play.Stop(); break;
            case "volume": play.Level.Volume = 0.05f; break;
            case "panning": play.Level.Panning = 0.9f; break;
            case "loop on and off": play.Loops = true; device.Run(0.05); play.Loops = false; break;
            case "device gap": device.Stall(0.3011); break;
            case "device gap and volume": device.Stall(0.3011); device.Run(0.09); play.Level.Volume = 0.05f; break;
        }

        device.Run(0.2);
        Assert.InRange(Measure.LargestClick(device.Left), 0, Click);
        Assert.InRange(Measure.LargestClick(device.Right), 0, Click);
    }

    [Fact]
    public void ASoundBeginsSoftlyOnTheNewDeviceOfAnEngineThatWakesUp()
    {
        Start(Tone(Rate, 300, seconds: 1));
        device.Run(0.1037);
        engine.IsAsleep = true;
        // The tone lasts one second, so the peak check below holds only if these five seconds
        // asleep don't move the play on.
        clock.Seconds += 5;
        engine.IsAsleep = false;
        var next = new TestDevice(engine, clock);
        // LargestClick begins at the fifth sample. Four zeros in front let it compare the first
        // samples of the new device with silence, so a hard beginning counts as a click.
        next.Left.AddRange(new float[4]);
        next.Run(0.2);
        Assert.Equal(Volume * Tones.Level, next.Left.Max(), 0.005);
        Assert.InRange(Measure.LargestClick(next.Left), 0, Click);
    }

    /// <summary>The sound that fades out still comes from its old place, which here lies in two decoded pieces.</summary>
    [Fact]
    public void StreamDoesNotClickWhenItLeavesAFreshPiece()
    {
        var decoder = new VorbisDecoder(Tones.EncodeSweep(Rate, seconds: 10));
        Play play = Start(new StreamedSound(decoder, Rate, pieces: 4, piecesBeforeStart: 2, pieceSeconds: 0.25));
        // Stops 5 ms past 0.5 s, the edge between the second and third piece of 0.25 s, so that
        // the fade after the seek has to reach across it.
        device.Run(0.505);
        play.Position = 1.5;
        device.Run(0.2);
        Assert.InRange(Measure.LargestClick(device.Left), 0, Click);
    }

    [Fact]
    public void LoudMixIsTurnedDownInsteadOfClipped()
    {
        // Eight equal tones add up to 8 * 0.6 = 4.8, far over full scale.
        for (int i = 0; i < 8; i++)
            Start(Tone(Rate, 300, seconds: 1), volume: 1);
        device.Run(0.6);
        Assert.InRange(device.Left.Max(Math.Abs), 0.9, 1);
        (double amplitude, double rest) = Measure.Tone(device.Left.GetRange(Rate / 2, Rate / 20), 300.0 / Rate);
        // Cutting the wave off at 1 would leave nearly a square wave, whose remainder lies around
        // -6 dB. Only a smooth reduction of the gain gets below -30 dB.
        Assert.InRange(Measure.Decibels(rest / amplitude), -200, -30);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(0.5, 1, 1)]
    [InlineData(0.75, 0.5, 1)]
    public void PanningKeepsTheNearSideFull(float panning, float left, float right)
    {
        Play play = Start(Tone(Rate, 300, seconds: 1));
        play.Level.Panning = panning;
        device.Run(0.3);
        // Only the last 0.1 s counts, when the change of panning is over. It holds 30 periods, so
        // the maximum meets a crest: for 0.75 the left side expects 0.5 * 0.5 * 0.6 = 0.15.
        Assert.Equal(left * Volume * Tones.Level, device.Left.TakeLast(Rate / 10).Max(), 0.005);
        Assert.Equal(right * Volume * Tones.Level, device.Right.TakeLast(Rate / 10).Max(), 0.005);
    }

    [Fact]
    public void LoopHasNoGap()
    {
        // 0.1 s holds exactly 44 periods, so the end joins the beginning without a jump. The
        // window below is a third of a second long and crosses at least three joints; a gap at any
        // of them would shift the phase and raise the remainder.
        Start(Tone(44_100, 440, seconds: 0.1), loops: true);
        device.Run(0.6);
        (double amplitude, double rest) = Measure.Tone(device.Left.GetRange(Rate / 10, Rate / 3), 440.0 / Rate);
        Assert.InRange(Measure.Decibels(rest / amplitude), -200, -70);
    }

    [Fact]
    public void StreamSoundsExactlyLikeTheSameFileDecodedWhole()
    {
        byte[] file = Tones.EncodeSweep(44_100, seconds: 2.3);
        var streamed = new StreamedSound(new VorbisDecoder(file), Rate, pieces: 4, piecesBeforeStart: 2, pieceSeconds: 0.25);
        Sound[] sounds = [LoadedSound.From(new VorbisDecoder(file), Rate), streamed];
        Play[] plays = [.. sounds.Select(sound => Start(sound, loops: true))];
        // Full panning puts the whole decoded sound on the left and the streamed one on the right,
        // so one recording holds both for comparison. Both plays must start and seek between the
        // same two runs to stay in step.
        plays[0].Level.Panning = 0;
        plays[1].Level.Panning = 1;
        device.Run(3);
        // From 2.2 s the run of 0.9 s passes the end at 2.3 s, so a loop soon after a seek is
        // covered as well.
        foreach (double position in new[] { 0.7, 2.2, 0.0, 1.31 })
        {
            foreach (Play play in plays)
                play.Position = position;
            device.Run(0.9);
        }

        // Two silent channels would be equal too, so this first proves that something was heard.
        Assert.InRange(device.Left.Max(), 0.2, 1);
        Assert.Equal(device.Left, device.Right);
    }

    [Fact]
    public void MixingAllocatesNothing()
    {
        Mixer mixer = engine.CreateMixer(384);
        byte[] file = Tones.EncodeSweep(44_100, seconds: 4);
        for (int i = 0; i < 32; i++)
            Start(i % 2 == 0 ? Tone(44_100, 300, seconds: 1) : new StreamedSound(new VorbisDecoder(file), Rate, 4, 2, 0.25), loops: true);

        float[] request = new float[768];
        // The first round takes the one-time allocations. It covers 20 * 8 ms = 0.16 s, so the
        // measured round goes on over the edge of the streams' first piece at 0.25 s.
        Render();
        Assert.Equal(0, Allocations.Of(Render));

        void Render()
        {
            for (int i = 0; i < 20; i++)
                mixer.Render(request, clock.Seconds += 0.008);
        }
    }

    Play Start(Sound sound, double seconds = 0, float volume = Volume, bool loops = false)
    {
        // Value throws if the engine gives no play, which ends the test here.
        // MixingAllocatesNothing needs 32 plays at once, as many as the constructor's playMax.
        Play play = engine.FindPlay(engine.AddPlay(sound, bufferId: 0)!.Value)!;
        play.Level.Volume = volume;
        play.Start(seconds, loops);
        return play;
    }

    static LoadedSound Tone(int rate, double frequency, double seconds) => Tones.Make(rate, frequency, seconds, Rate);
}

static class Tones
{
    public const float Level = 0.6f;

    public static LoadedSound Make(int rate, double frequency, double seconds, int outputRate)
    {
        short[] samples = new short[(int)(rate * seconds)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Round(Level * short.MaxValue * Math.Sin(i * Math.Tau * frequency / rate));
        var sound = new LoadedSound(rate, channels: 1, bitrate: 0, samples.Length, outputRate);
        samples.CopyTo(sound.Left);
        return sound;
    }

    /// <summary>A sweep that is the same on both sides, so that only the panning tells two plays apart.</summary>
    public static byte[] EncodeSweep(int rate, double seconds)
    {
        float[] samples = new float[(int)(rate * seconds)];
        // The phase grows with the square of i, so the step per sample rises from 0.01 to 0.01 + 2
        // * 0.2 = 0.41 radians: at 44,100 Hz from about 70 Hz to 2,900 Hz.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = Level * (float)Math.Sin(i * (0.01 + 0.2 * i / samples.Length));
        return OggWriter.Encode(samples, samples, rate);
    }
}

static class Measure
{
    public static double Decibels(double ratio) => 20 * Math.Log10(ratio);

    /// <summary>The amplitude of one frequency, and what is left of the sound without it.</summary>
    /// <param name="frequency">Periods per sample.</param>
    public static (double Amplitude, double Remainder) Tone(List<float> samples, double frequency)
    {
        // A least-squares fit of sine and cosine.
        double ss = 0, sc = 0, cc = 0, xs = 0, xc = 0;
        for (int i = 0; i < samples.Count; i++)
        {
            (double sin, double cos) = Math.SinCos(i * Math.Tau * frequency);
            ss += sin * sin;
            sc += sin * cos;
            cc += cos * cos;
            (xs, xc) = (xs + samples[i] * sin, xc + samples[i] * cos);
        }

        // Solving for both factors together, with the mixed sum sc, keeps the result right when
        // the samples don't hold whole periods, such as 16,000 samples of 440 Hz with 146.67
        // periods. An empty list or a frequency of 0 makes the determinant 0 and the result no
        // number.
        double determinant = ss * cc - sc * sc;
        double a = (xs * cc - xc * sc) / determinant, b = (xc * ss - xs * sc) / determinant;
        double rest = 0;
        for (int i = 0; i < samples.Count; i++)
        {
            (double sin, double cos) = Math.SinCos(i * Math.Tau * frequency);
            rest += Math.Pow(samples[i] - a * sin - b * cos, 2);
        }

        // Twice the mean square turns the rest into the amplitude of an equally strong sine: a
        // leftover sine of 0.1 has a mean square of 0.005 and gives 0.1. That makes it comparable
        // with the first value.
        return (Math.Sqrt(a * a + b * b), Math.Sqrt(2 * rest / samples.Count));
    }

    /// <summary>The fourth difference is nearly nothing for a low tone, and as large as the step where the wave is torn.</summary>
    public static double LargestClick(List<float> samples)
    {
        double largest = 0;
        // Each difference needs four earlier samples, so a list of fewer than five gives 0.
        for (int i = 4; i < samples.Count; i++)
        {
            float difference = samples[i] - 4 * samples[i - 1] + 6 * samples[i - 2] - 4 * samples[i - 3] + samples[i - 4];
            largest = Math.Max(largest, Math.Abs(difference));
        }

        return largest;
    }
}
