namespace Glimmerix.Util;

/// <summary>Changes single coordinates of places; the others keep their values.</summary>
public static partial class OrvelExtension
{
    public static void SetLocalPositionX(this Transform t, double x) => t.LocalPosition = t.LocalPosition with { X = x };

    // For rectangles, the position is measured from the anchors.

    public static void SetAnchoredPositionX(this RectTransform t, double x) =>
        t.AnchoredPosition = t.AnchoredPosition with { X = (float)x };
}
