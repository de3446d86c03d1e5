using System.Numerics;

namespace Glimmerix.Play;

/// <summary>
/// The road on which notes come towards the player, in units from the middle of the screen. A place on it has an x, measured on the line,
/// and a nearness: 0 is the vanishing point behind the disc, 1 is the line. The size of things is proportional to their nearness.
/// </summary>
public static class Track
{
    /// <summary>The heights of the vanishing point and of the line on which notes are hit.</summary>
    public const float Top = 280, Line = -208;

    /// <summary>The distance between the centres of two channels.</summary>
    public const float ChannelWidth = 63.6f;

    /// <summary>The distances from the middle to the road's edge, and to the rail beside it.</summary>
    public const float Edge = 7 * ChannelWidth, Rail = Edge + 13;

    /// <summary>The nearness at which the road appears from under the disc, and where it ends even in the highest window.</summary>
    public const float Farthest = 0.13f, Nearest = 1.8f;

    const float Acceleration = 3;

    public static readonly Vector2 Disc = new(0, 222);

    /// <summary>Fourteen points on the line, with the thirteen centres between them.</summary>
    public static readonly Perspective2dSettings Channels = Through(Edge, IngameView.TRACK_MAX_NUM + 1);

    /// <summary>The left rail and the right one.</summary>
    public static readonly Perspective2dSettings Rails = Through(2 * Rail, 2);

    public static float CenterOf(int channel) => Channels.BottomCenPos[channel].X;

    public static Vector2 At(float x, float nearness) => new(x * nearness, Top + (Line - Top) * nearness);

    public static float NearnessAt(float y) => (Top - y) / (Top - Line);

    /// <summary>The lane that a touch presses: the one whose centre is nearest.</summary>
    public static int ChannelAt(float x, IngameView.MODE mode)
    {
        int stride = mode.Stride(), lane = (int)MathF.Floor((x - CenterOf(0)) / (stride * ChannelWidth) + 0.5f);
        return Math.Clamp(lane * stride, 0, IngameView.TRACK_MAX_NUM - 1);
    }

    static Perspective2dSettings Through(float halfWidth, int points) =>
        new(Top, Line, float.RadiansToDegrees(MathF.Atan2(Top - Line, halfWidth)), points, Acceleration, isDivide: true);
}
