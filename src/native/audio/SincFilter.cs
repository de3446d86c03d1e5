using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Glimmerix.Native;

/// <summary>Computes a sound's value between two samples, with a windowed sinc function from a table.</summary>
sealed class SincFilter
{
    const int Steps = 128;
    const int BaseTaps = 32;
    const int LargestStretch = 8;
    public const int MaxTaps = BaseTaps * LargestStretch;

    // The filter begins to fall a little below the highest frequency, and its window keeps what is above 70 dB down.
    const double Cutoff = 0.92;
    const double WindowShape = 7;

    static readonly ConcurrentDictionary<int, SincFilter> filters = [];

    readonly float[] table;

    /// <summary>How many samples go into one value; half of them lie at or before the place that is read.</summary>
    public int Taps { get; }

    SincFilter(int taps)
    {
        Taps = taps;
        table = new float[(Steps + 1) * taps];
        double cutoff = Cutoff * BaseTaps / taps;
        for (int step = 0; step <= Steps; step++)
        {
            Span<float> row = table.AsSpan(step * taps, taps);
            double sum = 0;
            for (int tap = 0; tap < taps; tap++)
            {
                double distance = tap - (taps / 2 - 1) - (double)step / Steps;
                double x = Math.PI * distance * cutoff, edge = distance / (taps / 2);
                double window = Math.Abs(edge) >= 1 ? 0 : Bessel(WindowShape * Math.Sqrt(1 - edge * edge)) / Bessel(WindowShape);
                double value = (x == 0 ? 1 : Math.Sin(x) / x) * window;
                row[tap] = (float)value;
                sum += value;
            }

            foreach (ref float value in row)
                value /= (float)sum;
        }
    }

    /// <summary>The filter that plays a sound of one rate at another without mirrored frequencies.</summary>
    public static SincFilter For(int soundRate, int outputRate)
    {
        // A sound much faster than the output needs the same filter stretched over more samples.
        double stretch = Math.Clamp((double)soundRate / outputRate, 1, LargestStretch);
        int taps = (int)Math.Round(BaseTaps * stretch / Vector256<float>.Count) * Vector256<float>.Count;
        return filters.GetOrAdd(taps, taps => new SincFilter(taps));
    }

    /// <summary>Reads evenly spaced values from both channels.</summary>
    /// <param name="place">How far the first value lies behind the filter's middle, in samples.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(
        ReadOnlySpan<float> left, ReadOnlySpan<float> right, double place, double step, Span<float> leftTarget, Span<float> rightTarget)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(place);
        ArgumentOutOfRangeException.ThrowIfNegative(step);
        int end = (int)(place + step * (leftTarget.Length - 1)) + Taps;
        ArgumentOutOfRangeException.ThrowIfGreaterThan(end, Math.Min(left.Length, right.Length));

        ref float leftStart = ref MemoryMarshal.GetReference(left), rightStart = ref MemoryMarshal.GetReference(right);
        for (int i = 0; i < leftTarget.Length; i++, place += step)
        {
            int sample = (int)place;
            float between = (float)((place - sample) * Steps);
            // Just before the next sample, the value may have been rounded up to the next row.
            int row = Math.Min((int)between, Steps - 1);
            var share = Vector256.Create(between - row);
            ref float near = ref table[row * Taps];
            ref float far = ref table[(row + 1) * Taps];
            Vector256<float> leftSum = Vector256<float>.Zero, rightSum = Vector256<float>.Zero;
            for (int tap = 0; tap < Taps; tap += Vector256<float>.Count)
            {
                var weight = Vector256.LoadUnsafe(ref near, (nuint)tap);
                weight = Vector256.MultiplyAddEstimate(Vector256.LoadUnsafe(ref far, (nuint)tap) - weight, share, weight);
                leftSum = Vector256.MultiplyAddEstimate(Vector256.LoadUnsafe(ref leftStart, (nuint)(sample + tap)), weight, leftSum);
                rightSum = Vector256.MultiplyAddEstimate(Vector256.LoadUnsafe(ref rightStart, (nuint)(sample + tap)), weight, rightSum);
            }

            leftTarget[i] = Vector256.Sum(leftSum);
            rightTarget[i] = Vector256.Sum(rightSum);
        }
    }

    /// <summary>The modified Bessel function of order 0, which shapes the window.</summary>
    static double Bessel(double x)
    {
        double sum = 1, term = 1;
        for (int k = 1; term > sum * 1e-12; k++)
        {
            term *= x / (2 * k) * (x / (2 * k));
            sum += term;
        }

        return sum;
    }
}
