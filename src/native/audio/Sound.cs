using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Glimmerix.Native;

/// <summary>A sound that can be read from any frame on, by the mixing thread while others play or load it.</summary>
abstract class Sound(int rate, int channels, int bitrate, long frames, int outputRate)
{
    public int Rate => rate;
    public int Channels => channels;
    public int Bitrate => bitrate;
    public long Frames => frames;
    public double Seconds => (double)Frames / Rate;

    /// <summary>The filter that plays this sound at the output's rate.</summary>
    public SincFilter Filter { get; } = SincFilter.For(rate, outputRate);

    /// <summary>
    /// Copies samples in the range from -1 to 1. All frames have to lie within the sound. Returns false if they are not decoded yet; the
    /// target is then undefined.
    /// </summary>
    public abstract bool Read(long first, Span<float> left, Span<float> right);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    protected static void Convert(ReadOnlySpan<short> samples, Span<float> target)
    {
        const float Scale = 1f / short.MaxValue;
        int i = 0;
        if (Vector128.IsHardwareAccelerated)
        {
            for (; i <= samples.Length - 8; i += 8)
            {
                (Vector128<int> low, Vector128<int> high) = Vector128.Widen(Vector128.Create(samples[i..]));
                (Vector128.ConvertToSingle(low) * Scale).CopyTo(target[i..]);
                (Vector128.ConvertToSingle(high) * Scale).CopyTo(target[(i + 4)..]);
            }
        }

        for (; i < samples.Length; i++)
            target[i] = samples[i] * Scale;
    }
}
