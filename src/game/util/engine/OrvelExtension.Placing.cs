namespace Glimmerix.Util;

/// <summary>Changes single coordinates of places; the others keep their values.</summary>
public static partial class OrvelExtension
{
    public static void SetLocalPositionX(this Transform t, double x) => t.LocalPosition = t.LocalPosition with { X = x };

    // What is known to be a rectangle counts from its anchors.

    public static void SetAnchoredPositionX(this RectTransform t, double x) =>
        t.AnchoredPosition = t.AnchoredPosition with { X = (float)x };
}
