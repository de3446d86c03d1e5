/*
 * Joins the areas of widgets, all measured in one object's units, into a single rectangle that
 * culling and drag limits compare with the panel's.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Measures groups of widgets.</summary>
static class WidgetBounds
{
    /// <summary>The rectangle around widgets in the units of an object.</summary>
    public static Rect Of(IReadOnlyList<UIWidget> widgets, Transform relativeTo)
    {
        Affine toObject = relativeTo.Placement.Inverse();
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < widgets.Count; i++)
        {
            if (widgets[i].IsDestroyed)
                continue;

            Rect area = widgets[i].AreaIn(toObject);
            (min, max) = (Vector2.Min(min, area.Min), Vector2.Max(max, area.Max));
        }

        // If no live widget was measured, max.X is still below min.X, and the result is all zeros.
        return max.X < min.X ? default : Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }
}
