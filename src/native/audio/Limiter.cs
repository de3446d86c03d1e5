using System.Runtime.CompilerServices;

namespace Glimmerix.Native;

/// <summary>
/// Turns a mix that is too loud down for a moment instead of clipping it. It sees one block ahead,
/// so what comes out is one block late.
/// </summary>
sealed class Limiter(int blockLength, int rate)
{
    const float Ceiling = 0.97f;
    const double RecoverySeconds = 0.2;

    readonly float recovery = (float)(1 - Math.Exp(-blockLength / (rate * RecoverySeconds)));
    readonly float[] left = new float[blockLength], right = new float[blockLength];
    float gain = 1, allowedGain = 1;

    /// <summary>Takes the next block and gives the one before, limited, in its place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Process(Span<float> left, Span<float> right)
    {
        float peak = 0;
        for (int i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));

        float nextAllowedGain = peak > Ceiling ? Ceiling / peak : 1;
        float target = Math.Min(gain + (1 - gain) * recovery, Math.Min(allowedGain, nextAllowedGain));
        float step = (target - gain) / blockLength;
        for (int i = 0; i < left.Length; i++)
        {
            gain += step;
            (left[i], this.left[i]) = (this.left[i] * gain, left[i]);
            (right[i], this.right[i]) = (this.right[i] * gain, right[i]);
        }

        gain = target;
        allowedGain = nextAllowedGain;
    }
}
