using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Sizes rectangles, and places them by a corner or an edge instead of their pivot. Points are the parent's own.</summary>
public static partial class UIExtension
{
    /// <summary>The positions of two pieces side by side: the right edge of the first one, and the left edge of the second.</summary>
    public readonly record struct CenterPositionAB(float posA, float posB);

    public static void SetAnchors(this RectTransform? rt, Vector2 v)
    {
        if (rt.IsAlive())
            (rt.AnchorMin, rt.AnchorMax) = (v, v);
    }

    public static Vector2 GetSize(this RectTransform? rt) => rt.Live()?.Size ?? Vector2.Zero;
    public static float GetWidth(this RectTransform? rt) => GetSize(rt).X;
    public static float GetHeight(this RectTransform? rt) => GetSize(rt).Y;

    /// <summary>Sets the size without moving the pivot, whatever the anchors are.</summary>
    public static void SetSize(this RectTransform? rt, Vector2 size) => rt.Live()?.Resize(size);
    public static void SetWidth(this RectTransform? rt, float width) => SetSize(rt, new Vector2(width, GetHeight(rt)));

    /// <summary>Shrinks a rectangle until it fits into <paramref name="room"/>. Its proportions stay the same.</summary>
    public static void ShrinkInto(this RectTransform? rt, Vector2 room)
    {
        Vector2 size = GetSize(rt);
        SetSize(rt, size * Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y)));
    }

    // These move an edge along one axis.

    public static void SetLeftPosition(this RectTransform? rt, float x) => Move(rt, x + FromLeft(rt), null);
    public static void SetRightPosition(this RectTransform? rt, float x) => Move(rt, x - FromRight(rt), null);

    public static CenterPositionAB CalculateCenterLeftRight(RectTransform? left, RectTransform? right, float leftPadding)
    {
        float leftWidth = ScaledWidth(left), rightWidth = ScaledWidth(right);
        float posA = leftWidth - (leftWidth + leftPadding + rightWidth) / 2;
        return new CenterPositionAB(posA, posA + leftPadding);

        static float ScaledWidth(RectTransform? rt) => rt.IsAlive() ? rt.Size.X * rt.LocalScale.X : 0;
    }

    static void Move(RectTransform? rt, float? x, float? y)
    {
        if (rt.IsAlive())
            rt.LocalPosition = rt.LocalPosition with { X = x ?? rt.LocalPosition.X, Y = y ?? rt.LocalPosition.Y };
    }

    // The distances from an edge to the pivot.

    static float FromLeft(RectTransform? rt) => rt.IsAlive() ? rt.Pivot.X * rt.Size.X : 0;
    static float FromRight(RectTransform? rt) => rt.IsAlive() ? (1 - rt.Pivot.X) * rt.Size.X : 0;
}
