/*
 * Holds immutable points of whole numbers and of floats, compared by value. Whole points turn into
 * float points implicitly, so the two can be added together; the way back must be asked for
 * through ToPoint2.
 */
using System.Globalization;

namespace Glimmerix.Util;

/// <summary>A point of whole numbers.</summary>
public readonly record struct Point2(int x, int y)
{
    public static readonly Point2 Zero = new(0, 0);
    public static readonly Point2 One = new(1, 1);

    public static Point2 operator +(Point2 a, Point2 b) => new(a.x + b.x, a.y + b.y);
    public static Point2 operator -(Point2 a, Point2 b) => new(a.x - b.x, a.y - b.y);
    /// <summary>
    /// Exact up to 16777216; beyond that, a float cannot hold every whole number.
    /// </summary>
    public static implicit operator Point2f(Point2 pt) => new(pt.x, pt.y);

    public override string ToString() => $"{{x:{x}, y:{y}}}";
}

/// <summary>A point of floats.</summary>
public readonly record struct Point2f(float x, float y)
{
    public static readonly Point2f Zero = new(0, 0);
    public static readonly Point2f One = new(1, 1);

    public static Point2f operator +(Point2f a, Point2f b) => new(a.x + b.x, a.y + b.y);
    public static Point2f operator -(Point2f a, Point2f b) => new(a.x - b.x, a.y - b.y);

    /// <summary>Cuts the decimals off.</summary>
    public static Point2 ToPoint2(Point2f ptf) => new((int)ptf.x, (int)ptf.y);

    /// <summary>
    /// The invariant culture keeps the decimal point, 1.5 and not 1,5, on any system.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{{x:{x}, y:{y}}}");
}
