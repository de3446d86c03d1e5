namespace Glimmerix.Ui.Kit;

/// <summary>Lets a clip drive which part of its atlas a sprite shows.</summary>
public sealed class UIDynamicSpriteUVAnimation : Component, IEachFrame
{
    /// <summary>What a clip writes.</summary>
    public Rect OffsetRect;

    /// <summary>The one on its own object, unless it is set.</summary>
    public UIDynamicSprite? sprite;

    Rect last;

    UIDynamicSprite? Sprite => sprite = sprite.Live() ?? Get<UIDynamicSprite>();

    /// <summary>Starts from what the sprite shows now.</summary>
    public void ResetUV() => OffsetRect = Sprite?.OffsetRect ?? OffsetRect;

    public void EachFrame()
    {
        if (last == OffsetRect || Sprite is not { } target)
            return;

        target.OffsetRect = last = OffsetRect;
    }
}
