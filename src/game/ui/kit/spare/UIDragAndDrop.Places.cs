using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The positions that the target can have.</summary>
public sealed partial class UIDragAndDrop
{
    public Rect TargetRect => CalcTargetRect((Vector2)Moving.Position);

    public Rect BoundsRect => Bounds is { IsDestroyed: false } bounds
        ? MakeCenterRect((Vector2)bounds.Position, SizeOf(bounds), BoundsPivot)
        : MakeCenterRect(Vector2.Zero, new Vector2(2 * PavoPosition.AspectRatio, 2), UIWidget.Pivot.Center);

    /// <summary>The target's position within its bounds, from 0 at the left and lower edge to 1. For an unused axis it is 0.</summary>
    public Vector2 NormalizedPos
    {
        get
        {
            Vector2 way = TargetRect.Min - BoundsRect.Min, free = BoundsRect.Size - TargetRect.Size;
            return new Vector2(UseX ? way.X / free.X : 0, UseY ? way.Y / free.Y : 0);
        }
        set
        {
            Vector2 size = SizeOf(Moving);
            Rect bounds = BoundsRect;
            Move(bounds.Min + size / 2 + Vector2.Clamp(value, Vector2.Zero, Vector2.One) * (bounds.Size - size));
        }
    }

    public Rect CalcTargetRect(Vector2 worldPos) => MakeCenterRect(worldPos, SizeOf(Moving), TargetPivot);

    /// <summary>Moves the target, but not out of its bounds.</summary>
    public void SetWorldPosition(Vector2 worldPos)
    {
        Rect target = CalcTargetRect(worldPos), bounds = BoundsRect;
        Vector2 half = target.Size / 2;

        // A target that is larger than its bounds stays at their left and lower edge.
        Move(Vector2.Max(bounds.Min + half, Vector2.Min(bounds.Max - half, target.Center)));
    }

    /// <summary>Moves the target to a position from the lower left corner of the design.</summary>
    public void SetPosition(Vector2 pos) =>
        SetWorldPosition(PavoPosition.ConvertPavoLocalPosToWorldPos(PavoPosition.GamePosToPavoLocalPos(pos)));

    void Move(Vector2 center)
    {
        Vector2 place = CenterPosToPivotPos(center, SizeOf(Moving), TargetPivot);
        Vec3 now = Moving.Position;
        Moving.Position = new Vec3(UseX ? place.X : now.X, UseY ? place.Y : now.Y, now.Z);
    }

    static Vector2 SizeOf(Transform place) => new(place.WorldScale.X, place.WorldScale.Y);

    public static Vector2 PivotPosToCenterPos(Vector2 pos, Vector2 size, UIWidget.Pivot pivot) => pos + ToCenter(pivot) * size;
    public static Vector2 CenterPosToPivotPos(Vector2 cenPos, Vector2 size, UIWidget.Pivot pivot) => cenPos - ToCenter(pivot) * size;

    public static Rect MakeCenterRect(Vector2 pos, Vector2 size, UIWidget.Pivot pivot)
    {
        Vector2 corner = PivotPosToCenterPos(pos, size, pivot) - size / 2;
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    static Vector2 ToCenter(UIWidget.Pivot pivot) => UIWidget.OffsetOf(pivot) + new Vector2(0.5f, -0.5f);

    /// <summary>Turns a direction clockwise by an angle in radians.</summary>
    public static Vector2 VectorRotation2D(Vector2 from, float theta) => VectorRotation2D(from, MathF.Cos(theta), -MathF.Sin(theta));

    /// <summary>Turns a direction counter-clockwise by the angle with this cosine and sine.</summary>
    public static Vector2 VectorRotation2D(Vector2 from, float cosT, float sinT) =>
        new(from.X * cosT - from.Y * sinT, from.Y * cosT + from.X * sinT);
}
