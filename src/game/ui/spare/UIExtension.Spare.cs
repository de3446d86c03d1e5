/*
 * Offers shortcuts that recolour graphics, build objects and place rectangles. The colour setters
 * end in Recolor, which changes just the channels it is given. The position setters take a point
 * for a corner or an edge, turn it into a place for the pivot with the help of FromBottom,
 * FromTop, FromMiddle and the like, and hand that to Move. Where a method checks IsAlive, a
 * missing or destroyed target is skipped without an error.
 */
using System.Numerics;

namespace Glimmerix.Ui;

public static partial class UIExtension
{
    public static void SetRed(this Graphic? graphic, float r) => Recolor(graphic, r: r);
    public static void SetGreen(this Graphic? graphic, float g) => Recolor(graphic, g: g);
    public static void SetBlue(this Graphic? graphic, float b) => Recolor(graphic, b: b);
    public static void SetAlpha(this Graphic? graphic, float a) => Recolor(graphic, a: a);
    public static void SetRedGreen(this Graphic? graphic, float r, float g) => Recolor(graphic, r, g);
    public static void SetRedBlue(this Graphic? graphic, float r, float b) => Recolor(graphic, r, b: b);
    public static void SetRedAlpha(this Graphic? graphic, float r, float a) => Recolor(graphic, r, a: a);
    public static void SetRGA(this Graphic? graphic, float r, float g, float a) => Recolor(graphic, r, g, a: a);

    /// <summary>Sets the colour. The alpha becomes 1.</summary>
    public static void SetRGB(this Graphic? graphic, float r, float g, float b) => Recolor(graphic, r, g, b, 1);

    public static void SetRGBA(this Graphic? graphic, float r, float g, float b, float a) => Recolor(graphic, r, g, b, a);

    /// <summary>
    /// A null keeps the channel as it is, so 0 is a real value here. SetRedAlpha with 1 and 0.5
    /// turns (0.2, 0.4, 0.6, 1) into (1, 0.4, 0.6, 0.5). The colour is read once and written once,
    /// with its four channels together.
    /// </summary>
    static void Recolor(Graphic? graphic, float? r = null, float? g = null, float? b = null, float? a = null)
    {
        if (!graphic.IsAlive())
            return;

        Color before = graphic.Color;
        graphic.Color = new Color(r ?? before.R, g ?? before.G, b ?? before.B, a ?? before.A);
    }

    /// <summary>Makes an object with one component. That wakes up after everything else is set.</summary>
    public static T CreateUIObject<T>(
        string name, Transform? parent, Vec3 anchoredPos = default, Vector2 size = default, Vector3? scale = null,
        Quaternion? rotation = null)
        where T : Component, new()
    {
        RectTransform made = SceneObject.WithRect(name, parent).Rect!;
        // Only X and Y are used, as the cast drops Z.
        made.AnchoredPosition = (Vector2)anchoredPos;
        made.SizeDelta = size;
        // Null stands for the neutral scale, because a default Vector3 is zero and would shrink
        // the object to nothing.
        made.LocalScale = scale ?? Vector3.One;
        made.LocalRotation = rotation ?? Quaternion.Identity;
        return made.Object.Add<T>();
    }

    /// <summary>Returns the nearest component on the object itself or above it.</summary>
    public static T? GetComponentInParent<T>(this Transform? transform) where T : class =>
        transform.Live()?.Object.GetInParents<T>(includeInactive: true);

    public static void SetDefaultScale(this RectTransform? rt)
    {
        if (rt.IsAlive())
            rt.LocalScale = Vector3.One;
    }

    public static void SetPivotAndAnchors(this RectTransform? rt, Vector2 v)
    {
        if (rt.IsAlive())
            (rt.Pivot, rt.AnchorMin, rt.AnchorMax) = (v, v, v);
    }

    public static void SetPivotAndAnchors(this RectTransform? rt, float x, float y) => SetPivotAndAnchors(rt, new Vector2(x, y));
    public static void SetSize(this RectTransform? rt, float width, float height) => SetSize(rt, new Vector2(width, height));
    /// <summary>
    /// The present width is read and passed back, because SetSize takes both sides.
    /// </summary>
    public static void SetHeight(this RectTransform? rt, float height) => SetSize(rt, new Vector2(GetWidth(rt), height));

    public static void SetPositionOfPivot(this RectTransform? rt, Vector2 p) => Move(rt, p.X, p.Y);

    /// <summary>
    /// Y grows upwards, so the pivot lies above a bottom edge and below a top edge. With a height
    /// of 80 and a pivot Y of 0.25, a bottom at 100 puts the pivot at 100 + 20 = 120, and a top at
    /// 100 puts it at 100 - 60 = 40.
    /// </summary>
    public static void SetLeftBottomPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X + FromLeft(rt), p.Y + FromBottom(rt));
    public static void SetLeftTopPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X + FromLeft(rt), p.Y - FromTop(rt));
    public static void SetRightBottomPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X - FromRight(rt), p.Y + FromBottom(rt));
    public static void SetRightTopPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X - FromRight(rt), p.Y - FromTop(rt));

    // These move the middle of an edge to a point.

    public static void SetLeftPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X + FromLeft(rt), p.Y + FromMiddle(rt).Y);
    /// <summary>
    /// FromMiddle has a sign. With a height of 80 and a pivot Y of 0.25 it gives -20, so the pivot
    /// goes 20 below the point and the middle of the edge meets it.
    /// </summary>
    public static void SetRightPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X - FromRight(rt), p.Y + FromMiddle(rt).Y);
    public static void SetTopPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X + FromMiddle(rt).X, p.Y - FromTop(rt));
    public static void SetBottomPosition(this RectTransform? rt, Vector2 p) => Move(rt, p.X + FromMiddle(rt).X, p.Y + FromBottom(rt));

    // These move an edge along one axis.

    public static void SetTopPosition(this RectTransform? rt, float y) => Move(rt, null, y - FromTop(rt));
    public static void SetBottomPosition(this RectTransform? rt, float y) => Move(rt, null, y + FromBottom(rt));

    /// <summary>
    /// Together with FromTop this makes up the full height. Both give 0 for a missing rectangle, so
    /// the setters can work out their argument without a check of their own.
    /// </summary>
    static float FromBottom(RectTransform? rt) => rt.IsAlive() ? rt.Pivot.Y * rt.Size.Y : 0;
    static float FromTop(RectTransform? rt) => rt.IsAlive() ? (1 - rt.Pivot.Y) * rt.Size.Y : 0;
    /// <summary>
    /// Leads from the middle to the pivot. A pivot outside 0 to 1 counts as lying on the nearest
    /// edge.
    /// </summary>
    static Vector2 FromMiddle(RectTransform? rt) =>
        rt.IsAlive() ? (Vector2.Clamp(rt.Pivot, Vector2.Zero, Vector2.One) - new Vector2(0.5f)) * rt.Size : Vector2.Zero;

    /// <summary>Where a sprite lies on its texture, from 0 to 1.</summary>
    public static Rect GetUVRect(Sprite sprite) => sprite.Uv;
}
