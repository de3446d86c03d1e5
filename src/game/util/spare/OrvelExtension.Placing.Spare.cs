/*
 * Sets or multiplies single axes of a transform's scale and position, so that callers need not
 * read, change and write back the whole vector. The per-axis multipliers pass 1 for the axes they
 * leave alone and end in the overload that takes a vector, while the setters copy the current
 * value with one or two coordinates replaced. The RectTransform variants work on the anchored
 * position, and the vector helpers return a new vector. The last members size flat objects through
 * their scale and work out how far a shape must grow to match the screen's.
 */
using System.Numerics;

namespace Glimmerix.Util;

/// <summary>Changes single coordinates of places and sizes; the others keep their values.</summary>
public static partial class OrvelExtension
{
    /// <summary>
    /// Works on the present scale, so repeated calls build up: 2 and then 3 give 6 times the first
    /// scale. After a factor of 0, no later multiplication brings the old scale back.
    /// </summary>
    public static void MultiplyLocalScale(this Transform t, float scalar) => t.LocalScale *= scalar;
    public static void MultiplyLocalScale(this Transform t, Vector3 vector) => t.LocalScale *= vector;
    public static void MultiplyLocalScale(this Transform t, float x, float y, float z) => t.LocalScale *= new Vector3(x, y, z);
    /// <summary>
    /// 1 is the neutral factor, so Y and Z come out as they were. The other axis variants rely on
    /// this too.
    /// </summary>
    public static void MultiplyLocalScaleX(this Transform t, float x) => MultiplyLocalScale(t, x, 1, 1);
    public static void MultiplyLocalScaleY(this Transform t, float y) => MultiplyLocalScale(t, 1, y, 1);
    public static void MultiplyLocalScaleZ(this Transform t, float z) => MultiplyLocalScale(t, 1, 1, z);
    public static void MultiplyLocalScaleXY(this Transform t, float x, float y) => MultiplyLocalScale(t, x, y, 1);
    public static void MultiplyLocalScaleYZ(this Transform t, float y, float z) => MultiplyLocalScale(t, 1, y, z);
    public static void MultiplyLocalScaleXZ(this Transform t, float x, float z) => MultiplyLocalScale(t, x, 1, z);

    /// <summary>
    /// Scales the offset from the parent, not the object's size: with a factor of 2, an object at
    /// (3, 0, 0) moves to (6, 0, 0).
    /// </summary>
    public static void MultiplyLocalPosition(this Transform t, double scalar) => t.LocalPosition *= scalar;
    public static void MultiplyLocalPosition(this Transform t, Vec3 vector) => t.LocalPosition = Multiply(t.LocalPosition, vector);
    public static void MultiplyLocalPosition(this Transform t, double x, double y, double z) => MultiplyLocalPosition(t, new Vec3(x, y, z));
    public static void MultiplyLocalPositionX(this Transform t, double x) => MultiplyLocalPosition(t, x, 1, 1);
    public static void MultiplyLocalPositionY(this Transform t, double y) => MultiplyLocalPosition(t, 1, y, 1);
    public static void MultiplyLocalPositionZ(this Transform t, double z) => MultiplyLocalPosition(t, 1, 1, z);
    public static void MultiplyLocalPositionXY(this Transform t, double x, double y) => MultiplyLocalPosition(t, x, y, 1);
    public static void MultiplyLocalPositionYZ(this Transform t, double y, double z) => MultiplyLocalPosition(t, 1, y, z);
    public static void MultiplyLocalPositionXZ(this Transform t, double x, double z) => MultiplyLocalPosition(t, x, 1, z);

    /// <summary>
    /// Scales the distance from the world's origin, wherever the parent stands, so an object moves
    /// unless it is at the origin or the factor is 1.
    /// </summary>
    public static void MultiplyWorldPosition(this Transform t, double scalar) => t.Position *= scalar;
    public static void MultiplyWorldPosition(this Transform t, Vec3 vector) => t.Position = Multiply(t.Position, vector);
    public static void MultiplyWorldPosition(this Transform t, double x, double y, double z) => MultiplyWorldPosition(t, new Vec3(x, y, z));
    public static void MultiplyWorldPositionX(this Transform t, double x) => MultiplyWorldPosition(t, x, 1, 1);
    public static void MultiplyWorldPositionY(this Transform t, double y) => MultiplyWorldPosition(t, 1, y, 1);
    public static void MultiplyWorldPositionZ(this Transform t, double z) => MultiplyWorldPosition(t, 1, 1, z);
    public static void MultiplyWorldPositionXY(this Transform t, double x, double y) => MultiplyWorldPosition(t, x, y, 1);
    public static void MultiplyWorldPositionYZ(this Transform t, double y, double z) => MultiplyWorldPosition(t, 1, y, z);
    public static void MultiplyWorldPositionXZ(this Transform t, double x, double z) => MultiplyWorldPosition(t, x, 1, z);

    /// <summary>
    /// Axis-by-axis product, neither a dot nor a cross product: (4, 5, 6) and (1, 2, 1) give (4,
    /// 10, 6).
    /// </summary>
    static Vec3 Multiply(Vec3 a, Vec3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);

    /// <summary>
    /// The with expression only makes a changed copy; the assignment is what moves the object.
    /// </summary>
    public static void SetWorldPositionX(this Transform t, double x) => t.Position = t.Position with { X = x };
    public static void SetWorldPositionY(this Transform t, double y) => t.Position = t.Position with { Y = y };
    public static void SetWorldPositionZ(this Transform t, double z) => t.Position = t.Position with { Z = z };
    /// <summary>
    /// Both coordinates go into one copy and one assignment. Calling the X and Y setters in turn
    /// would write the position twice, with a half-moved place in between.
    /// </summary>
    public static void SetWorldPositionXY(this Transform t, double x, double y) => t.Position = t.Position with { X = x, Y = y };
    public static void SetWorldPositionYZ(this Transform t, double y, double z) => t.Position = t.Position with { Y = y, Z = z };
    public static void SetWorldPositionXZ(this Transform t, double x, double z) => t.Position = t.Position with { X = x, Z = z };

    /// <summary>
    /// C# picks the overload by the declared type of the variable: through a variable of type
    /// Transform this one runs and sets LocalPosition, even if a RectTransform overload of the same
    /// name exists.
    /// </summary>
    public static void SetLocalPositionY(this Transform t, double y) => t.LocalPosition = t.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this Transform t, double z) => t.LocalPosition = t.LocalPosition with { Z = z };
    public static void SetLocalPositionXY(this Transform t, double x, double y) => t.LocalPosition = t.LocalPosition with { X = x, Y = y };
    public static void SetLocalPositionYZ(this Transform t, double y, double z) => t.LocalPosition = t.LocalPosition with { Y = y, Z = z };
    public static void SetLocalPositionXZ(this Transform t, double x, double z) => t.LocalPosition = t.LocalPosition with { X = x, Z = z };

    // For rectangles, the position is measured from the anchors.

    public static void SetLocalPositionY(this RectTransform t, double y) => SetAnchoredPositionY(t, y);
    public static void SetLocalPositionXY(this RectTransform t, double x, double y) => SetAnchoredPositionXY(t, x, y);

    /// <summary>
    /// AnchoredPosition holds floats, so the double is narrowed and keeps about seven significant
    /// digits: 16777217 becomes 16777216.
    /// </summary>
    public static void SetAnchoredPositionY(this RectTransform t, double y) =>
        t.AnchoredPosition = t.AnchoredPosition with { Y = (float)y };
    /// <summary>
    /// Both coordinates are replaced, so the old value need not be read first.
    /// </summary>
    public static void SetAnchoredPositionXY(this RectTransform t, double x, double y) =>
        t.AnchoredPosition = new Vector2((float)x, (float)y);

    public static void SetSizeDeltaWidth(this RectTransform t, float width) => t.SizeDelta = t.SizeDelta with { X = width };
    public static void SetSizeDeltaHeight(this RectTransform t, float height) => t.SizeDelta = t.SizeDelta with { Y = height };

    /// <summary>
    /// The vector is passed by value, so the caller must use the result; calling this as a bare
    /// statement changes nothing.
    /// </summary>
    public static Vector2 ScaleX(this Vector2 v, float x) => v * new Vector2(x, 1);
    public static Vector2 ScaleY(this Vector2 v, float y) => v * new Vector2(1, y);
    public static Vector2 ScaleXY(this Vector2 v, float x, float y) => v * new Vector2(x, y);
    public static Vector3 ScaleX(this Vector3 v, float x) => v * new Vector3(x, 1, 1);
    public static Vector3 ScaleY(this Vector3 v, float y) => v * new Vector3(1, y, 1);
    public static Vector3 ScaleZ(this Vector3 v, float z) => v * new Vector3(1, 1, z);
    public static Vector3 ScaleXY(this Vector3 v, float x, float y) => v * new Vector3(x, y, 1);
    public static Vector3 ScaleYZ(this Vector3 v, float y, float z) => v * new Vector3(1, y, z);
    public static Vector3 ScaleXZ(this Vector3 v, float x, float z) => v * new Vector3(x, 1, z);
    public static Vector3 ScaleXYZ(this Vector3 v, float x, float y, float z) => v * new Vector3(x, y, z);

    // For flat objects that are one unit large, so that their scale is their size.

    public static void SetSize(this Transform? trans, Vector2 newSize)
    {
        // A missing or destroyed transform is passed over silently. Otherwise all three axes are
        // written, and Z becomes 0 whatever it was.
        if (trans.IsAlive())
            trans.LocalScale = new Vector3(newSize, 0);
    }

    /// <summary>
    /// Height is read back from the present scale. The 0 stands in only when there is no live
    /// transform, and then SetSize writes nothing, so it never reaches an object.
    /// </summary>
    public static void SetWidth(this Transform? trans, float newSize) =>
        SetSize(trans, new Vector2(newSize, trans.Live()?.LocalScale.Y ?? 0));
    public static void SetHeight(this Transform? trans, float newSize) =>
        SetSize(trans, new Vector2(trans.Live()?.LocalScale.X ?? 0, newSize));

    /// <summary>How far a rectangle of this shape is stretched along each axis to get the screen's shape.</summary>
    public static Vector2 CalcExpandAspectScale(Vector2 size)
    {
        // Shape is width divided by height, so a larger number means wider. Both heights must be
        // above 0 for the comparison to make sense.
        float shape = size.X / size.Y, screen = ScreenSize.X / ScreenSize.Y;
        // Only the axis that falls short grows, and no factor is below 1. On a 1920 x 1080 screen
        // (about 1.78), a 100 x 100 rectangle gets (1.78, 1), and a 200 x 100 one gets (1, 1.125).
        return shape < screen ? new Vector2(screen / shape, 1) : new Vector2(1, shape / screen);
    }

    /// <summary>
    /// The result has the screen's shape and still covers the given size: on a 1920 x 1080 screen,
    /// 200 x 100 becomes 200 x 112.5.
    /// </summary>
    public static Vector2 CalcExpandAspectSize(Vector2 size) => size * CalcExpandAspectScale(size);

    /// <summary>In pixels.</summary>
    public static Vector2 ScreenSize => Screen.Size;
}
