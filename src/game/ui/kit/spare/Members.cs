/*
 * Gives several of the kit's classes small shortcuts to state that they hold. Derived values, such
 * as the triangle count, are worked out at each read, so they follow that state without being
 * updated.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class BetterList<T>
{
    /// <summary>
    /// Replaces the array too, not just the count, so the list no longer keeps its old elements
    /// alive.
    /// </summary>
    public void Release() => (buffer, size) = ([], 0);
}

public sealed partial class UIAtlas
{
    public sealed partial class Sprite
    {
        public bool hasPadding => paddingLeft != 0 || paddingRight != 0 || paddingTop != 0 || paddingBottom != 0;
    }
}

public sealed partial class UIBatchPolySprite
{
    public sealed partial class PolyCache
    {
        public float deltaTime;
    }
}

public sealed partial class UIBatchSpriteSorter
{
    /// <summary>
    /// Sets the material along with the atlas so that the two match; null clears both.
    /// </summary>
    public void SetAtlas(UIAtlas? atlas)
    {
        Atlas = atlas;
        material = atlas?.spriteMaterial;
    }
}

public sealed partial class UIButton
{
    /// <summary>Switches the button on or off without a fade.</summary>
    public bool enabledImmediate { set => Switch(value, 0); }
}

public sealed partial class UICache
{
    public void Rebuild(SceneObject? go, bool visible)
    {
        // Assigned first, so that the visibility applies to the new object.
        Assign(go);
        SetActive(visible);
    }
}

public sealed partial class UIDrawCall
{
    public int triangles => indices.Length / 3;
}

public sealed partial class UIFrameAnimationGauge
{
    /// <summary>
    /// Setting goes through the value as a fraction: 50 with a full width of 200 sets 0.25.
    /// </summary>
    public float Width { get => width; set => Value = value / WidthFull; }
}

public sealed partial class UIGaugeNormalizedAction
{
    public float ActionSecTimeEnd => ActionSecTimeStart + ActionSecTimeLength;
}

public sealed partial class UIGeometry
{
    /// <summary>
    /// False for empty geometry, although both counts are then equal.
    /// </summary>
    public bool hasTransformed => placed.size > 0 && placed.size == verts.size;
}

public sealed partial class UIPolySprite
{
    public Vector2 CurLeftTopPos => Middle + LT;
    public Vector2 CurLeftBottomPos => Middle + LB;
    public Vector2 CurRightTopPos => Middle + RT;
    public Vector2 CurRightBottomPos => Middle + RB;

    /// <summary>
    /// Relative to the parent; the object's own rotation and scale aren't applied here.
    /// </summary>
    Vector2 Middle => (Vector2)Transform.LocalPosition;
}

public abstract partial class UITweener
{
    /// <summary>A number that other code can use to group tweens.</summary>
    public int tweenGroup;
}
