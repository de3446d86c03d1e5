using System.Numerics;

namespace Glimmerix.Play;

/// <summary>A flat road seen in perspective: lines from one point at the top to a row of points at the bottom.</summary>
public sealed class Perspective2dSettings
{
    /// <param name="degree">The angle at which the road's edges meet the bottom row, between 0 and 90.</param>
    /// <param name="acceleration">The power by which things speed up as they come nearer.</param>
    /// <param name="isDivide">Whether an odd number of points is spread evenly too.</param>
    public Perspective2dSettings(float top, float bottom, float degree, int count, float acceleration, bool isDivide)
    {
        (TopPos, Acceleration) = (new Vector2(0, top), acceleration);
        if (bottom == 0 || count == 0 || degree is not (> 0 and < 90))
            return;

        int half = count / 2;
        float width = (top - bottom) / MathF.Tan(float.DegreesToRadians(degree)), margin = width / (half + count % 2) * 0.5f;
        BottomPos = [.. Enumerable.Range(0, count).Select(i => new Vector2(X(i), bottom))];
        BottomCenPos = [.. BottomPos.Zip(BottomPos.Skip(1), static (left, right) => (left + right) / 2)];

        float X(int i) =>
            2 * i == count - 1 ? 0
            : isDivide ? float.Lerp(margin - width, width - margin, i / (count - 1f))
            : i < half ? margin - width * (1 - (float)i / half)
            : -X(count - 1 - i);
    }

    public Vector2 TopPos { get; }
    public float Acceleration { get; }

    /// <summary>The points of the bottom row, from left to right. Empty if the settings make no road.</summary>
    public Vector2[] BottomPos { get; } = [];

    /// <summary>The middles between neighbouring points, which are the centres of the lanes.</summary>
    public Vector2[] BottomCenPos { get; } = [];

    public float ToAcceleration(float y01) => MathF.Pow(y01, Acceleration);

    public Vector2 SampleTopToBottom(int index, float y01) => TopPos + (BottomPos[index] - TopPos) * y01;

    public Vector2 SampleTopToBottomCen(int index, float y01) => TopPos + (BottomCenPos[index] - TopPos) * y01;
}
