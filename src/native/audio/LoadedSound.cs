using System.Runtime.InteropServices;

namespace Glimmerix.Native;

/// <summary>
/// A sound decoded whole. Both channels of a mono sound are the same samples. They lie outside the collector's heap, where each song
/// would leave a hole of its size; they go when nobody holds the sound, since the mixing thread may still be fading it out.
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

    /// <summary>What all of them take together.</summary>
    public static long HeldBytes => Interlocked.Read(ref heldBytes);

    /// <summary>Good only while the sound is held.</summary>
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
