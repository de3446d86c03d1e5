using System.Numerics;

namespace Glimmerix.Play;

/// <summary>
/// The road that notes come down, in units from the middle of the screen. A place on it is an x, measured on the line, and a nearness:
/// 0 at the vanishing point behind the disc, 1 on the line. Things are as large as they are near.
/// </summary>
public static class Track
{
    /// <summary>The heights of the vanishing point and of the line on which notes are hit.</summary>
    public const float Top = 280, Line = -208;

    /// <summary>From one channel's centre to the next.</summary>
    public const float ChannelWidth = 63.6f;

    /// <summary>From the middle to the road's edge, and to the rail beside it.</summary>
    public const float Edge = 7 * ChannelWidth, Rail = Edge + 13;

    /// <summary>Where the road comes out from under the disc, and how far it goes on for the highest of windows.</summary>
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
