namespace Glimmerix.Native;

/// <summary>A sound decoded whole. Both channels of a mono sound are the same samples.</summary>
sealed class LoadedSound(short[] left, short[] right, int rate, int bitrate, int outputRate)
    : Sound(rate, left == right ? 1 : 2, bitrate, left.Length, outputRate)
{
    public static LoadedSound From(VorbisDecoder decoder, int outputRate)
    {
        short[] left = new short[decoder.Frames];
        short[] right = decoder.Channels == 1 ? left : new short[decoder.Frames];
        decoder.Read(left, right);
        return new LoadedSound(left, right, decoder.Rate, decoder.Bitrate, outputRate);
    }

    public override bool Read(long first, Span<float> leftTarget, Span<float> rightTarget)
    {
        Convert(left.AsSpan((int)first, leftTarget.Length), leftTarget);
        Convert(right.AsSpan((int)first, rightTarget.Length), rightTarget);
        return true;
    }
}
