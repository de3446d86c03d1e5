using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Glimmerix.Native;

/// <summary>
/// Fills the device's requests with the sum of all plays. It runs on the device's thread:
/// it takes no lock, waits for nothing and allocates nothing.
/// </summary>
sealed class Mixer
{
    /// <summary>Volumes change and the limiter works in steps of this many frames.</summary>
    const int Block = 32;

    const int LongestRun = 16 * Block;
    const double LevelSeconds = 0.008;

    // The largest error that the device clock may still have.
    const double ClockMargin = 0.001;

    readonly PlayLine?[] plays;
    readonly DeviceClock clock;
    readonly Limiter limiter;
    readonly float levelShare;
    readonly double detour;
    readonly Stereo mixed = new(LongestRun), mixedBeforeJump = new(LongestRun), filtered = new(LongestRun), samples;
    int taken, ready;

    readonly struct Stereo(int length)
    {
        public readonly float[] Left = new float[length], Right = new float[length];
    }

    /// <param name="plays">What plays now, by play id. Other threads put new lines in at any time.</param>
    /// <param name="requestFrames">How many frames the device asks for at a time.</param>
    /// <param name="detour">For how many seconds longer than usual the device's sounds are on their way.</param>
    public Mixer(PlayLine?[] plays, int rate, int requestFrames, double detour = 0)
    {
        this.plays = plays;
        this.detour = detour;
        Delay = (double)(requestFrames + Block) / rate + ClockMargin;
        clock = new DeviceClock(rate);
        limiter = new Limiter(Block, rate);
        levelShare = (float)(1 - Math.Exp(-Block / (rate * LevelSeconds)));
        double fastest = (1 + DeviceClock.LargestStepError) * VorbisDecoder.MaxRate / rate;
        samples = new Stereo((int)(LongestRun * fastest) + SincFilter.MaxTaps + 2);
    }

    /// <summary>
    /// Seconds from a command to the moment its sound leaves here, the same for every command. One request long,
    /// so that a command given right after a request is still in time for the next.
    /// </summary>
    public double Delay { get; }

    /// <param name="output">Interleaved stereo samples.</param>
    /// <param name="now">Seconds on the monotonic clock.</param>
    public void Render(Span<float> output, double now)
    {
        double due = clock.Advance(now, output.Length / 2, out double jump);
        double time = due + (ready - taken) * clock.Step - Delay;
        while (true)
        {
            for (; taken < ready && output.Length > 0; taken++, output = output[2..])
            {
                output[0] = mixed.Left[taken];
                output[1] = mixed.Right[taken];
            }

            if (output.Length == 0)
                return;

            taken = 0;
            ready = Math.Min((output.Length / 2 + Block - 1) / Block * Block, LongestRun);
            if (jump == 0)
                Mix(mixed, time);
            else
                MixAcrossGap(time, jump);
            jump = 0;
            for (int i = 0; i < ready; i += Block)
                limiter.Process(mixed.Left.AsSpan(i, Block), mixed.Right.AsSpan(i, Block));
            time += ready * clock.Step;
        }
    }

    /// <summary>After a gap in the device's playing, all sounds continue at another place. This fades from one to the other.</summary>
    void MixAcrossGap(double time, double jump)
    {
        Mix(mixedBeforeJump, time - jump);
        Mix(mixed, time);
        for (int i = 0; i < ready; i++)
        {
            float share = (float)i / ready;
            mixed.Left[i] += (mixedBeforeJump.Left[i] - mixed.Left[i]) * (1 - share);
            mixed.Right[i] += (mixedBeforeJump.Right[i] - mixed.Right[i]) * (1 - share);
        }
    }

    void Mix(Stereo target, double time)
    {
        target.Left.AsSpan(0, ready).Clear();
        target.Right.AsSpan(0, ready).Clear();
        for (int i = 0; i < plays.Length; i++)
        {
            for (PlayLine? line = Volatile.Read(ref plays[i]); line != null; line = line.Previous)
                Add(line, target, time);
        }
    }

    void Add(PlayLine line, Stereo target, double time)
    {
        line.Lead = detour;
        double step = clock.Step;
        if (line.Start >= time + ready * step || line.IsOver(time))
            return;

        Sound sound = line.Sound;
        SincFilter filter = sound.Filter;
        double place = line.PlaceAt(time) * sound.Rate, pace = step * sound.Rate;
        double sample = Math.Floor(place);
        int count = (int)(place - sample + ready * pace) + filter.Taps + 1;
        if (!Fetch(line, (long)sample - filter.Taps / 2 + 1, count))
        {
            line.HeardFrom = time + ready * step;
            return;
        }

        Span<float> left = filtered.Left.AsSpan(0, ready), right = filtered.Right.AsSpan(0, ready);
        filter.Read(samples.Left.AsSpan(0, count), samples.Right.AsSpan(0, count), place - sample, pace, left, right);

        line.Begin();
        float envelope = line.Envelope(time);
        for (int i = 0; i < ready; i += Block)
        {
            time += Block * step;
            float fromLeft = line.Left * envelope, fromRight = line.Right * envelope;
            line.ApproachLevel(levelShare);
            envelope = line.Envelope(time);
            AddRamp(left.Slice(i, Block), target.Left.AsSpan(i, Block), fromLeft, line.Left * envelope);
            AddRamp(right.Slice(i, Block), target.Right.AsSpan(i, Block), fromRight, line.Right * envelope);
        }
    }

    /// <summary>Gathers the samples around a run: silence before and after the sound, or the sound again when it loops.</summary>
    bool Fetch(PlayLine line, long first, int count)
    {
        Sound sound = line.Sound;
        for (int done = 0; done < count;)
        {
            long frame = first + done;
            if (line.Loops && frame >= 0)
                frame %= sound.Frames;

            bool isInside = frame >= 0 && frame < sound.Frames;
            long untilChange = isInside ? sound.Frames - frame : frame < 0 ? -frame : count;
            int length = (int)Math.Min(count - done, untilChange);
            Span<float> left = samples.Left.AsSpan(done, length), right = samples.Right.AsSpan(done, length);
            if (!isInside)
            {
                left.Clear();
                right.Clear();
            }
            else if (!sound.Read(frame, left, right))
            {
                return false;
            }

            done += length;
        }

        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void AddRamp(ReadOnlySpan<float> source, Span<float> target, float from, float to)
    {
        var step = Vector256.Create((to - from) / Block);
        Vector256<float> gain = Vector256.Create(from) + step * Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        ReadOnlySpan<Vector256<float>> sources = MemoryMarshal.Cast<float, Vector256<float>>(source);
        Span<Vector256<float>> targets = MemoryMarshal.Cast<float, Vector256<float>>(target);
        for (int i = 0; i < sources.Length; i++, gain += step * 8)
            targets[i] += sources[i] * gain;
    }
}
