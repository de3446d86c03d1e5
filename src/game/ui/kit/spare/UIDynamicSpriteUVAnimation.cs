namespace Glimmerix.Ui.Kit;

/// <summary>Lets a clip drive which part of its atlas a sprite shows.</summary>
public sealed class UIDynamicSpriteUVAnimation : Component, IEachFrame
{
    /// <summary>The part that is shown. The clip changes this.</summary>
    public Rect OffsetRect;

    /// <summary>The sprite. If it isn't set, that is the one on this object.</summary>
    public UIDynamicSprite? sprite;

    Rect last;

    UIDynamicSprite? Sprite => sprite = sprite.Live() ?? Get<UIDynamicSprite>();

    /// <summary>Takes over the part that the sprite shows now.</summary>
    public void ResetUV() => OffsetRect = Sprite?.OffsetRect ?? OffsetRect;

    public void EachFrame()
    {
        if (last == OffsetRect || Sprite is not { } target)
            return;

        target.OffsetRect = last = OffsetRect;
    }
}
