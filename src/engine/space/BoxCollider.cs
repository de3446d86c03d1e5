using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A box that a ray can hit, in the units of its object.</summary>
public sealed class BoxCollider : Component
{
    internal static readonly List<BoxCollider> Live = [];

    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    protected internal override void Enabling() => Live.Add(this);
    protected internal override void Disabling() => Live.Remove(this);

    /// <summary>The distance along the ray where it enters the box, or null. A ray that begins inside has 0.</summary>
    internal double? Meet(Vec3 origin, Vector3 direction)
    {
        Affine toLocal = Transform.Placement.Inverse();
        Vec3 from = toLocal.Point(origin) - Center;
        Vector3 along = toLocal.Direction(direction), half = Vector3.Abs(Size) / 2;
        double enter = 0, leave = double.PositiveInfinity;
        return Narrow(from.X, along.X, half.X) && Narrow(from.Y, along.Y, half.Y) && Narrow(from.Z, along.Z, half.Z) ? enter : null;

        bool Narrow(double start, double step, double reach)
        {
            // Boxes without any depth can be hit, too.
            reach += 1e-6;
            if (Math.Abs(step) < 1e-12)
                return Math.Abs(start) <= reach;

            double a = (-reach - start) / step, b = (reach - start) / step;
            enter = Math.Max(enter, Math.Min(a, b));
            leave = Math.Min(leave, Math.Max(a, b));
            return enter <= leave;
        }
    }
}

/// <summary>The first box that a ray hits.</summary>
public readonly record struct RayHit(BoxCollider Collider, Vec3 Point);

public static class Rays
{
    /// <summary>Finds the nearest box under a pixel, on the layers of the mask.</summary>
    /// <param name="passes">Boxes for which this returns true are ignored.</param>
    public static bool Cast(
        Camera camera, Vector2 pixel, out RayHit hit, double length = double.PositiveInfinity, int mask = -1,
        Func<BoxCollider, bool>? passes = null)
    {
        hit = default;
        if (camera.Transform.Placement.X == default)
            return false;

        (Vec3 origin, Vector3 direction) = camera.Ray(pixel);
        double nearest = length;
        foreach (BoxCollider box in BoxCollider.Live)
        {
            if ((mask & camera.CullingMask & 1 << box.Object.Layer) == 0 || box.Meet(origin, direction) is not { } distance
                || distance > nearest
                || passes?.Invoke(box) == true)
                continue;

            nearest = distance;
            hit = new RayHit(box, origin + (Vec3)direction * distance);
        }

        return hit.Collider != null;
    }
}
