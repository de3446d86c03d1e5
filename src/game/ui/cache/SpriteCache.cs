using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>A sprite, and which part of it is shown where a texture is drawn in its place.</summary>
public partial class SpriteCache
{
    public Sprite? sprite;

    /// <summary>How much is cut off, as <see cref="UIExtension.GetUVRect(Sprite, Vector4)"/> takes it.</summary>
    public Vector4 pixelOffset;

    public SpriteCache() { }
    public SpriteCache(Sprite? sprite, Vector4 pixelOffset = default) => (this.sprite, this.pixelOffset) = (sprite, pixelOffset);

    /// <summary>Where it lies on its texture, from 0 to 1. Painted sprites change places when the window gets another size.</summary>
    public Rect uvRect => sprite == null ? default : UIExtension.GetUVRect(sprite, pixelOffset);

    public override string ToString() => $"{{SPR:{sprite?.Name ?? "null"}, TEXTURE:{sprite?.Texture.Name ?? "null"}, UV:{uvRect}}}";
}
