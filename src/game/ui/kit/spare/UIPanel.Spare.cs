using System.Numerics;

namespace Glimmerix.Ui.Kit;

public sealed partial class UIPanel
{
    /// <summary>
    /// Moves a dragged object back into the clip rectangle, immediately or gradually. Returns false if it is there already.
    /// </summary>
    public bool ConstrainTargetToBounds(Transform target, ref Rect targetBounds, bool immediate)
    {
        Vector2 middle = new(ownClipRange.X, ownClipRange.Y), half = ClipSize / 2;
        Vector2 offset = new(
            Back(targetBounds.Left, targetBounds.Right, middle.X - half.X, middle.X + half.X),
            Back(targetBounds.Bottom, targetBounds.Top, middle.Y - half.Y, middle.Y + half.Y));
        if (offset == Vector2.Zero)
            return false;

        if (immediate)
        {
            target.LocalPosition += offset;
            targetBounds = targetBounds with { X = targetBounds.X + offset.X, Y = targetBounds.Y + offset.Y };
            if (target.Get<SpringPosition>() is { } spring)
                spring.Enabled = false;
        }
        else
        {
            SpringPosition.Begin(target.Object, target.LocalPosition + offset, SpringPosition.BackStrength);
        }

        return true;

        // If the object is longer than the rectangle, no gap may be left. If it is shorter, it must be fully visible.
        static float Back(float low, float high, float least, float most) =>
            high - low > most - least == low > least ? least - low
            : high - low > most - least == high < most ? most - high
            : 0;
    }

    public bool ConstrainTargetToBounds(Transform target, bool immediate)
    {
        Rect bounds = WidgetBounds.Of(target.Object.GetAllInTree<UIWidget>(), Transform);
        return ConstrainTargetToBounds(target, ref bounds, immediate);
    }

    public Transform cachedTransform => Transform;
    public BetterList<UIWidget> widgets => widgetList;
    public bool changedLastFrame => fixedRendering || anyChanged;

    public int FindWidgetIndex(UIWidget w) => widgetList.IndexOf(w);

    public int FindWidgetIndexByTrans(Transform t)
    {
        for (int i = 0; i < widgetList.size; i++)
            if (widgetList[i].Transform == t)
                return i;

        return -1;
    }

    /// <summary>Applies a material's new texture to its draw call.</summary>
    public void UpdateTexture(Material mat) => FindDrawCallByMaterial(mat)?.UpdateTexture();

    public UIDrawCall? FindDrawCallByMaterial(Material mat)
    {
        foreach (UIDrawCall call in drawCalls.Items)
            if (call.material == mat)
                return call;

        return null;
    }
}
