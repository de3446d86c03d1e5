namespace Glimmerix.Util;

/// <summary>Frees textures by name, and makes textures from sprites.</summary>
public static partial class OrvelExtension
{
    /// <summary>Frees the memory of the named textures, even if they are still shown.</summary>
    public static void TexturesForcedUnloading(ICollection<string> texturesNamesToUnloading_)
    {
        List<SpriteRenderer> sprites = World.FindAll<SpriteRenderer>(includeInactive: true);
        List<Graphic> graphics = World.FindAll<Graphic>(includeInactive: true);
        IEnumerable<Material?> materials =
        [
            .. World.FindAll<MeshRenderer>(includeInactive: true).SelectMany(static mesh => mesh.Materials),
            .. graphics.Select(static graphic => graphic.Material),
        ];
        foreach (Material? material in materials)
        {
            if (material?.MainTexture is not { } texture || !texturesNamesToUnloading_.Contains(texture.Name))
                continue;

            material.MainTexture = null;
            texture.Unload();
        }

        IEnumerable<Texture?> textures =
        [
            .. sprites.Select(static sprite => sprite.Sprite?.Texture),
            .. graphics.Select(static graphic => graphic is Image image ? image.Sprite?.Texture : (graphic as RawImage)?.Texture),
        ];
        foreach (Texture? texture in textures)
        {
            if (texture != null && texturesNamesToUnloading_.Contains(texture.Name))
                texture.Unload();
        }
    }

    /// <summary>
    /// Makes a texture of the part that the sprite shows. First, the edges of this part are moved by <paramref name="addPixels"/>. If it is
    /// as wide as the whole texture, that texture itself is returned.
    /// </summary>
    public static Texture ToTexture2D(this Sprite sprite, Rect addPixels)
    {
        Texture source = sprite.Texture;
        var rect = Rect.FromEdges(
            sprite.Rect.Left + addPixels.Left, sprite.Rect.Bottom + addPixels.Bottom,
            sprite.Rect.Right + addPixels.Right, sprite.Rect.Top + addPixels.Top);
        if (rect.Width == source.Width)
            return source;

        (int x, int y, int width, int height) = ((int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height);
        if (x < 0 || y < 0 || width < 1 || height < 1 || x + width > source.Width || y + height > source.Height)
        {
            throw new ArgumentException(
                $"{sprite.Name}, W:{width}, H:{height}, R:{rect}, MIN:{rect.Min}, MAX:{rect.Max}\n"
                + $"E:the texture is {source.Width} x {source.Height}");
        }

        var texture = new Texture(width, height, sprite.Name);
        for (int row = 0; row < height; row++)
            source.Pixels.Slice((y + row) * source.Width + x, width).CopyTo(texture.Pixels[(row * width)..]);
        texture.Apply();
        return texture;
    }
}
