/*
 * Stores one corner and the size, and derives the other edges on each read. The left and bottom
 * edges belong to the rectangle, the right and top ones don't, so neighbours that only touch don't
 * overlap.
 */
using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A rectangle whose position is its lower left corner; y grows upwards.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public static readonly Rect Unit = new(0, 0, 1, 1);

    public static Rect FromEdges(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);

    public readonly float Left => X;
    public readonly float Bottom => Y;
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(Right, Top);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public readonly bool Overlaps(Rect other) => other.X < Right && X < other.Right && other.Y < Top && Y < other.Top;

    public readonly Rect Intersect(Rect other)
    {
        float left = Math.Max(X, other.X), bottom = Math.Max(Y, other.Y);
        // Where the two lie apart, the far edge is raised to the near one, so the size is 0 and
        // not negative: spans 0 to 2 and 5 to 6 give left 5, width 0.
        return FromEdges(left, bottom, Math.Max(left, Math.Min(Right, other.Right)), Math.Max(bottom, Math.Min(Top, other.Top)));
    }

    /// <summary>
    /// A negative amount shrinks it, without a floor: width 10 grown by -6 becomes -2.
    /// </summary>
    public readonly Rect Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}
