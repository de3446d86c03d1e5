namespace Glimmerix.Sounds;

/// <summary>A small warm room: eight echoes that feed each other and lose their highs on the way.</summary>
sealed class Reverb(double seconds)
{
    static readonly double[] lengths = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0587, 0.0671, 0.0719];
    const float Damping = 0.45f;

    readonly float[][] lines = [.. lengths.Select(length => new float[(int)(length * Studio.Rate)])];
    readonly float[] gains = [.. lengths.Select(length => (float)Math.Pow(10, -3 * length / seconds))];
    readonly float[] damped = new float[lengths.Length];
    readonly float[] outputs = new float[lengths.Length];
    int time;

    public (float Left, float Right) Next(float left, float right)
    {
        float sum = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            float echo = lines[i][time % lines[i].Length];
            damped[i] += (echo - damped[i]) * (1 - Damping);
            outputs[i] = damped[i] * gains[i];
            sum += outputs[i];
        }

        // Each line is fed by all of them. Mixed like this (a Householder reflection), the echoes get neither louder nor softer.
        float mean = sum * 2 / lines.Length;
        for (int i = 0; i < lines.Length; i++)
            lines[i][time % lines[i].Length] = (i % 2 == 0 ? left : right) + outputs[i] - mean;
        time++;

        return (outputs[0] + outputs[2] - outputs[4] + outputs[6], outputs[1] + outputs[3] - outputs[5] + outputs[7]);
    }
}
