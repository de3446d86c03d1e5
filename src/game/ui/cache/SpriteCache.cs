using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A sprite. If its texture is drawn directly, this also says which part of the sprite is shown.</summary>
public partial class SpriteCache
{
    public Sprite? sprite;

    /// <summary>The pixels that are cut off, in the form that <see cref="UIExtension.GetUVRect(Sprite, Vector4)"/> expects.</summary>
    public Vector4 pixelOffset;

    public SpriteCache() { }
    public SpriteCache(Sprite? sprite, Vector4 pixelOffset = default) => (this.sprite, this.pixelOffset) = (sprite, pixelOffset);

    /// <summary>The place on the texture, from 0 to 1. It can change with the window's size, as sprites are painted again.</summary>
    public Rect uvRect => sprite == null ? default : UIExtension.GetUVRect(sprite, pixelOffset);

    public override string ToString() => $"{{SPR:{sprite?.Name ?? "null"}, TEXTURE:{sprite?.Texture.Name ?? "null"}, UV:{uvRect}}}";
}
