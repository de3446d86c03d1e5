using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Turns, stretches and moves points: three axes and an origin in double precision.</summary>
public readonly struct Affine(Vector3 x, Vector3 y, Vector3 z, Vec3 origin)
{
    public static readonly Affine Identity = new(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, Vec3.Zero);

    public readonly Vector3 X = x, Y = y, Z = z;
    public readonly Vec3 Origin = origin;

    public static Affine From(Vec3 position, Quaternion rotation, Vector3 scale)
    {
        if (rotation.IsIdentity)
            return new Affine(new(scale.X, 0, 0), new(0, scale.Y, 0), new(0, 0, scale.Z), position);

        return new Affine(
            Vector3.Transform(Vector3.UnitX, rotation) * scale.X,
            Vector3.Transform(Vector3.UnitY, rotation) * scale.Y,
            Vector3.Transform(Vector3.UnitZ, rotation) * scale.Z,
            position);
    }

    public Vec3 Point(Vec3 p) => Origin + new Vec3(
        X.X * p.X + Y.X * p.Y + Z.X * p.Z,
        X.Y * p.X + Y.Y * p.Y + Z.Y * p.Z,
        X.Z * p.X + Y.Z * p.Y + Z.Z * p.Z);

    public Vector3 Direction(Vector3 d) => X * d.X + Y * d.Y + Z * d.Z;

    /// <summary>First <paramref name="inner"/>, then this.</summary>
    public Affine Apply(in Affine inner) => new(Direction(inner.X), Direction(inner.Y), Direction(inner.Z), Point(inner.Origin));

    /// <summary>The inverse. An axis of length 0 has none: coordinates along it become 0.</summary>
    public Affine Inverse()
    {
        Vector3 yz = Vector3.Cross(Y, Z), zx = Vector3.Cross(Z, X), xy = Vector3.Cross(X, Y);
        float volume = Vector3.Dot(X, yz);
        if (volume == 0)
            return Flattened();

        yz /= volume;
        zx /= volume;
        xy /= volume;
        var back = new Affine(new(yz.X, zx.X, xy.X), new(yz.Y, zx.Y, xy.Y), new(yz.Z, zx.Z, xy.Z), Vec3.Zero);
        return new Affine(back.X, back.Y, back.Z, -back.Point(Origin));
    }

    // Interface code often sets the scale of z, or of an empty gauge's width, to 0.
    Affine Flattened()
    {
        static Vector3 Row(Vector3 axis) => axis.LengthSquared() is > 0 and var square ? axis / square : Vector3.Zero;
        Vector3 x = Row(X), y = Row(Y), z = Row(Z);
        var back = new Affine(new(x.X, y.X, z.X), new(x.Y, y.Y, z.Y), new(x.Z, y.Z, z.Z), Vec3.Zero);
        return new Affine(back.X, back.Y, back.Z, -back.Point(Origin));
    }

    /// <summary>A matrix for row vectors, as <see cref="Vector3.Transform(Vector3, Matrix4x4)"/> and the shaders take it.</summary>
    public Matrix4x4 ToMatrix() => new(
        X.X, X.Y, X.Z, 0,
        Y.X, Y.Y, Y.Z, 0,
        Z.X, Z.Y, Z.Z, 0,
        (float)Origin.X, (float)Origin.Y, (float)Origin.Z, 1);
}
