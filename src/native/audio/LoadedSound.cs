using System.Runtime.InteropServices;

namespace Glimmerix.Native;

/// <summary>
/// A sound that was decoded as a whole. For a mono sound, both channels are the same samples. They are not in the garbage collector's heap,
/// where each song would leave a hole of its size. They are freed when nobody uses the sound any more, since the mixing thread may still be
/// fading it out.
/// </summary>
sealed unsafe class LoadedSound : Sound
{
    static long heldBytes;

    readonly short* samples;

    /// <summary>Silence, until the channels are written.</summary>
    public LoadedSound(int rate, int channels, int bitrate, int frames, int outputRate) : base(rate, channels, bitrate, frames, outputRate)
    {
        samples = (short*)NativeMemory.AllocZeroed((nuint)Bytes);
        Interlocked.Add(ref heldBytes, Bytes);
        GC.AddMemoryPressure(Bytes);
    }

    ~LoadedSound()
    {
        if (samples == null)
            return;

        NativeMemory.Free(samples);
        Interlocked.Add(ref heldBytes, -Bytes);
        GC.RemoveMemoryPressure(Bytes);
    }

    /// <summary>How much memory all loaded sounds take together.</summary>
    public static long HeldBytes => Interlocked.Read(ref heldBytes);

    /// <summary>Only valid while somebody holds a reference to the sound.</summary>
    public Span<short> Left => new(samples, (int)Frames);
    public Span<short> Right => new(samples + (Channels - 1) * Frames, (int)Frames);

    long Bytes => Frames * Channels * sizeof(short);

    public static LoadedSound From(VorbisDecoder decoder, int outputRate)
    {
        var sound = new LoadedSound(decoder.Rate, Math.Min(decoder.Channels, 2), decoder.Bitrate, (int)decoder.Frames, outputRate);
        decoder.Read(sound.Left, sound.Right);
        return sound;
    }

    public override bool Read(long first, Span<float> leftTarget, Span<float> rightTarget)
    {
        Convert(Left.Slice((int)first, leftTarget.Length), leftTarget);
        Convert(Right.Slice((int)first, rightTarget.Length), rightTarget);
        GC.KeepAlive(this);
        return true;
    }
}
