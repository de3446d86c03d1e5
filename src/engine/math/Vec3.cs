using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// A position in double precision. Objects are hidden by moving them a million units away, and must come back to the exact place.
/// </summary>
public record struct Vec3(double X, double Y, double Z = 0)
{
    public static readonly Vec3 Zero;

    public readonly double Length => Math.Sqrt(X * X + Y * Y + Z * Z);

    public static Vec3 Lerp(Vec3 from, Vec3 to, double t) => from + (to - from) * Math.Clamp(t, 0, 1);
    public static double Distance(Vec3 a, Vec3 b) => (a - b).Length;
    public static double Dot(Vec3 a, Vec3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    public static Vec3 operator +(Vec3 a, Vec3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vec3 operator -(Vec3 a, Vec3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vec3 operator -(Vec3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vec3 operator *(Vec3 a, double scale) => new(a.X * scale, a.Y * scale, a.Z * scale);

    public static implicit operator Vec3(Vector3 v) => new(v.X, v.Y, v.Z);
    public static implicit operator Vec3(Vector2 v) => new(v.X, v.Y);
    public static explicit operator Vector3(Vec3 v) => new((float)v.X, (float)v.Y, (float)v.Z);
    public static explicit operator Vector2(Vec3 v) => new((float)v.X, (float)v.Y);
}
