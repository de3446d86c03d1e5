using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Shows sprites on all kinds of graphics that can show pictures.</summary>
public static partial class UIExtension
{
    /// <summary>The sprite's place on its texture, cut by pixels: left by x, right by x and z, bottom by y, top by y and w.</summary>
    public static Rect GetUVRect(Sprite sprite, Vector4 offset)
    {
        Rect area = sprite.Rect;
        Vector2 texture = new(sprite.Texture.Width, sprite.Texture.Height);
        Vector2 min = (area.Min + new Vector2(offset.X, offset.Y)) / texture;
        Vector2 max = (area.Max - new Vector2(offset.X + offset.Z, offset.Y + offset.W)) / texture;
        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }

    public static void SetSprite(this RawImage? rawImage, SpriteCache? spriteCache)
    {
        if (rawImage.IsAlive() && spriteCache?.sprite is { } sprite)
            (rawImage.Texture, rawImage.Uv) = (sprite.Texture, spriteCache.uvRect);
    }

    /// <summary>Returns false if this kind of graphic can't show sprites.</summary>
    public static bool TrySetSprite(this Graphic? graphic, SpriteCache? spriteCache)
    {
        if (spriteCache == null)
            return false;

        switch (graphic.Live())
        {
            case Image image:
                image.Sprite = spriteCache.sprite;
                return true;
            case RawImage rawImage:
                SetSprite(rawImage, spriteCache);
                return true;
            default:
                return false;
        }
    }
}
