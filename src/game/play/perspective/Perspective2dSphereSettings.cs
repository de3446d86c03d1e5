using System.Numerics;

namespace Glimmerix.Play;

/// <summary>Sectors around a point. Angles are degrees, counter-clockwise from the right.</summary>
public sealed class Perspective2dSphereSettings(Vector2 center, params Perspective2dSphereSettings.DegreeInfo[] degrees)
{
    public readonly record struct DegreeInfo(float DegreeStart, float DegreeEnd);

    public Vector2 Center => center;

    /// <summary>The sectors. If none were given, it is the whole circle.</summary>
    public DegreeInfo[] Degrees { get; } = degrees.Length > 0 ? degrees : [new DegreeInfo(0, 359.99f)];

    /// <summary>Brings an angle into the range from 0 to 360.</summary>
    public static float NormalizeDegree(float degree) => (degree % 360 + 360) % 360;

    /// <summary>An angle between two others. It always goes counter-clockwise, if necessary beyond 360.</summary>
    public static float LerpDegree(float from, float to, float t)
    {
        (from, to) = (NormalizeDegree(from), NormalizeDegree(to));
        return from < to ? from + (to - from) * t : NormalizeDegree(from + (to + 360 - from) * t);
    }

    public static Vector2 DegreeToDirection(float degree) => new(float.CosPi(degree / 180), float.SinPi(degree / 180));
}
