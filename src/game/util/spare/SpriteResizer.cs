using System.Numerics;

namespace Glimmerix.Util;

/// <summary>Makes a sprite in space fill a rectangle of the interface.</summary>
public sealed class SpriteResizer : Component
{
    public enum TYPE
    {
        Fixed,

        /// <summary>Also stretched to the screen's shape.</summary>
        Expand,
    }

    public Transform? cachedTransform;
    public RectTransform? rectTransform;
    public SpriteRenderer? spriteRenderer;
    public BoxCollider? optionalCollider;

    /// <summary>The scale that shows one pixel of the sprite as large as one unit of the rectangle.</summary>
    public float scalePerUnit = 100;

    public TYPE Type { get; set; }

    protected override void Enabling()
    {
        UpdateResize();
        UpdateCollider();
    }

    public void UpdateResize()
    {
        if (!rectTransform.IsAlive() || !cachedTransform.IsAlive() || spriteRenderer.Live()?.Sprite is not { } sprite)
            return;

        Vector2 size = rectTransform.Size, scale = size / sprite.Rect.Size * scalePerUnit;
        if (Type == TYPE.Expand)
            scale *= OrvelExtension.CalcExpandAspectScale(size);
        cachedTransform.LocalScale = new Vector3(scale, cachedTransform.LocalScale.Z);
    }

    public void UpdateCollider()
    {
        if (optionalCollider.IsAlive() && spriteRenderer.Live()?.Sprite is { } sprite)
            optionalCollider.Size = new Vector3(sprite.Size, optionalCollider.Size.Z);
    }
}
