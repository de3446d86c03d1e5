using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Calculates an object's size in the units of an object above it.</summary>
public static class PavoExtension
{
    /// <summary>A widget's size in the units of its panel.</summary>
    public static Vector3 LastWidgetScale(UIWidget widget) =>
        widget.panel is { } panel ? Scale(widget.Transform, panel.Transform) : widget.Transform.LocalScale;

    /// <summary>An object's size in the units of the first root.</summary>
    public static Vector3 LastPavoScale(Transform t) => Scale(t, UIRoot.Roots[0].Transform);

    static Vector3 Scale(Transform from, Transform to)
    {
        Vector3 scale = Vector3.One;
        for (Transform? place = from; place != null && place != to; place = place.Parent)
            scale *= place.LocalScale;

        return scale;
    }
}

/// <summary>Takes two coordinates out of three or four.</summary>
public static class PavoExtension2D
{
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 yx(this Vector3 v) => new(v.Y, v.X);
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 zx(this Vector3 v) => new(v.Z, v.X);
    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 zy(this Vector3 v) => new(v.Z, v.Y);

    public static Vector2 xy(this Vector4 v) => new(v.X, v.Y);
    public static Vector2 yx(this Vector4 v) => new(v.Y, v.X);
    public static Vector2 xz(this Vector4 v) => new(v.X, v.Z);
    public static Vector2 zx(this Vector4 v) => new(v.Z, v.X);
    public static Vector2 xw(this Vector4 v) => new(v.X, v.W);
    public static Vector2 wx(this Vector4 v) => new(v.W, v.X);
    public static Vector2 yz(this Vector4 v) => new(v.Y, v.Z);
    public static Vector2 zy(this Vector4 v) => new(v.Z, v.Y);
    public static Vector2 yw(this Vector4 v) => new(v.Y, v.W);
    public static Vector2 wy(this Vector4 v) => new(v.W, v.Y);
    public static Vector2 zw(this Vector4 v) => new(v.Z, v.W);
    public static Vector2 wz(this Vector4 v) => new(v.W, v.Z);
}
