using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>What every screen does with graphics and rectangles. Nothing happens to those that are missing.</summary>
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

    /// <summary>Opaque, whatever it was before.</summary>
    public static void SetRGB(this Graphic? graphic, float r, float g, float b) => Recolor(graphic, r, g, b, 1);

    public static void SetRGBA(this Graphic? graphic, float r, float g, float b, float a) => Recolor(graphic, r, g, b, a);

    static void Recolor(Graphic? graphic, float? r = null, float? g = null, float? b = null, float? a = null)
    {
        if (!graphic.IsAlive())
            return;

        Color before = graphic.Color;
        graphic.Color = new Color(r ?? before.R, g ?? before.G, b ?? before.B, a ?? before.A);
    }

    /// <summary>Gives its rectangle a size of whole pixels.</summary>
    public static void MakePixelPerfect(this Graphic? graphic)
    {
        if (graphic.IsAlive())
            SetSize(graphic.Object.Rect, graphic.PixelBounds.Size);
    }

    /// <summary>Makes an object of the interface with one component, which wakes when everything else is set.</summary>
    public static T CreateUIObject<T>(
        string name, Transform? parent, Vec3 anchoredPos = default, Vector2 size = default, Vector3? scale = null,
        Quaternion? rotation = null)
        where T : Component, new()
    {
        RectTransform made = SceneObject.WithRect(name, parent).Rect!;
        made.AnchoredPosition = (Vector2)anchoredPos;
        made.SizeDelta = size;
        made.LocalScale = scale ?? Vector3.One;
        made.LocalRotation = rotation ?? Quaternion.Identity;
        return made.Object.Add<T>();
    }

    /// <summary>The first one on the object itself or above it.</summary>
    public static T? GetComponentInParent<T>(this Transform? transform) where T : class =>
        transform.Live()?.Object.GetInParents<T>(includeInactive: true);
}
